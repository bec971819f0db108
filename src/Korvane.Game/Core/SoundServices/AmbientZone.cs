using Korvane.Game.Infrastructure.Audio;
using Quillon.Audio;
using Quillon.Maths;

namespace Korvane.Game.Core.SoundServices;

/// <summary>A place that sounds by itself, such as a fountain. It fades in for whoever comes near, and costs nothing while nobody is.</summary>
public sealed class AmbientZone(string eventPath) : Component, IUpdate
{
    private const float SecondsBetweenFarLooks = 0.5f;

    private SoundInstance _instance; // the invalid one while nobody is near
    private float _volume;

    /// <summary>Of the recording, which is as loud as it shall be.</summary>
    public float TargetVolume { get; init; } = 1;

    public float FadeInTime { get; init; } = 1.5f;
    public float FadeOutTime { get; init; } = 2;

    /// <summary>In full up to here.</summary>
    public float MinDistance { get; init; } = 8;

    public float MaxDistance { get; init; } = 50;

    public void Update(float delta)
    {
        var isHeard = Host.TryGet<AudioSystem>(out var system) && Vector3.Distance(system.Listener.Position, Transform.Position) < MaxDistance;
        if (!_instance.IsValid && !(isHeard && TryStart()))
        {
            Rest(SecondsBetweenFarLooks);
            return;
        }

        var (goal, seconds) = isHeard ? (TargetVolume, FadeInTime) : (0, FadeOutTime);
        _instance.Volume = _volume = Smooth.MoveTowards(_volume, goal, TargetVolume * delta / Math.Max(seconds, 1e-4f));
        if (_volume <= 0 && !isHeard)
            Stop(isFading: false);
    }

    protected override void OnDisabled() => Stop(isFading: true);

    /// <summary>False as long as its bank is on the way.</summary>
    private bool TryStart()
    {
        _instance = Host.Audio?.CreateInstance(eventPath) ?? default;
        _instance.SetSpace(new SoundSpace(MinDistance, MaxDistance));
        _instance.SetPose(Transform.Position);
        _instance.Volume = 0;
        _instance.Start();
        return _instance.IsValid;
    }

    private void Stop(bool isFading)
    {
        _instance.Stop(isFading);
        _instance.Release();
        (_instance, _volume) = (default, 0);
    }
}
