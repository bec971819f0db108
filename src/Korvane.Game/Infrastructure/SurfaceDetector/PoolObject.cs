using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.SurfaceDetector;

/// <summary>An effect that gives itself back when its time is over.</summary>
/// <param name="seconds">Since it was switched on. One that begins anew elsewhere keeps its old end.</param>
public sealed class PoolObject(float seconds) : Component, IUpdate
{
    private Action<PoolObject> _release = static _ => { };
    private double _end;

    public void Init(Action<PoolObject> release) => _release = release;

    /// <summary>The cloud bursts once more.</summary>
    public void Replay() => Object.FindInChildren<ParticleSystem>()?.Restart();

    public void Update(float delta)
    {
        var left = _end - Host.Time.ScaledTime;
        if (left > 0)
            Rest((float)left);
        else
            _release(this);
    }

    protected override void OnEnabled()
    {
        _end = Host.Time.ScaledTime + seconds;
        Resume();
    }
}
