/*
 * Moves its object around a stored resting place for a short time, then puts it back and sleeps
 * until TriggerShake wakes it.
 */
using Quillon.Maths;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>Trembles for a moment, and rests again exactly where it was.</summary>
public sealed class CameraShake : Component, IUpdate
{
    private Vector3 _resting;
    /// <summary>
    /// Infinity counts as a shake long over, so the first Update goes straight to rest.
    /// </summary>
    private float _elapsed = float.PositiveInfinity;

    public float Seconds { get; init; } = 0.4f;

    /// <summary>Metres.</summary>
    public float Strength { get; init; } = 0.3f;

    public void TriggerShake()
    {
        _elapsed = 0;
        Resume();
    }

    public void Update(float delta)
    {
        if (_elapsed >= Seconds)
        {
            Transform.LocalPosition = _resting;
            Rest();
            return;
        }

        _elapsed += delta;
        // Falls from 1 to 0: after 0.1 of 0.4 seconds it is 0.75.
        var fading = 1 - Math.Min(_elapsed / Seconds, 1);
        var way = Strength * Smooth.Ease(fading);
        Transform.LocalPosition = _resting + new Vector3(Host.RandomFor(nameof(CameraShake)).Range(-way, way), Host.RandomFor(nameof(CameraShake)).Range(-way, way), 0);
    }

    protected override void OnStarted() => _resting = Transform.LocalPosition;
}
