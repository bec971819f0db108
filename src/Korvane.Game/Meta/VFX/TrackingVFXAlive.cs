using Quillon.Rendering;
using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Meta.VFX;

/// <summary>Tells when an effect has played out, so that it can go back into its pool. For effects that many shots share.</summary>
public sealed class TrackingVFXAlive : Component
{
    private Timer? _timer; // null until the first start

    public event Action? EffectFinished;

    public ParticleSystem Effect => field ??= Object.Get<ParticleSystem>();

    /// <summary>Seconds.</summary>
    public float EffectDuration { get; init; } = 1.5f;

    protected override void OnEnabled()
    {
        if (_timer is null)
        {
            _timer = new(EffectDuration);
            _timer.Elapsed += () => EffectFinished?.Invoke();
        }

        _timer.Start();
    }

    protected override void OnDisabled() => _timer?.Stop();
}
