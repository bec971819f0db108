namespace Quillon.Rendering.World;

/// <summary>Fades something in and out by the clock when it crosses its draw distance, so that nobody who stands still sees it half there.</summary>
internal struct Arrival
{
    private const float Seconds = 0.7f;

    private float _share;
    private long _frame; // in which it was last in view; the first is 1

    /// <summary>What wasn't in view in the frame before has nothing to fade from.</summary>
    /// <returns>How much of it is drawn, 0..1.</returns>
    public float Step(bool isNear, long frame, float delta)
    {
        var step = _frame > 0 && _frame == frame - 1 && delta > 0 ? delta / Seconds : 1;
        _frame = frame;
        return _share = Math.Clamp(_share + (isNear ? step : -step), 0, 1);
    }
}
