namespace Korvane.LocalWorld.Traffic;

/// <summary>A pause at the wheel: after a blow, or in a bay.</summary>
internal sealed class Rest
{
    private const float ShockSeconds = 5;

    private float _seconds;

    public bool IsOn => _seconds > 0;
    public bool IsParked { get; private set; }

    /// <summary>A long time at whoever has hit the car.</summary>
    public bool IsHonking => !IsParked && _seconds is < ShockSeconds - 0.5f and > ShockSeconds - 1.7f;

    public void Recover() => _seconds = ShockSeconds;
    public void Park(float seconds) => (IsParked, _seconds) = (true, seconds);
    public void End() => (IsParked, _seconds) = (false, 0);

    public void GoOn(float delta)
    {
        _seconds -= delta;
        IsParked &= IsOn;
    }
}
