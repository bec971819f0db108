using Quillon.Audio;
using Quillon.Physics;

namespace Korvane.Game.Infrastructure.Audio;

/// <summary>
/// Plays the events of the game's banks. One that isn't loaded gives the invalid instance, which ignores every call. Given
/// a body, an attached sound also takes its speed and so has a Doppler effect.
/// </summary>
public interface IAudioService
{
    /// <summary>Who subscribes too late is called at once.</summary>
    event Action BanksLoaded;

    bool IsBanksLoaded { get; }

    SoundInstance CreateInstance(string path, params ReadOnlySpan<ParameterValue> data);
    SoundInstance CreateAttachedInstance(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data);
    SoundInstance PlayInstance(string path, Vector3 position = default, params ReadOnlySpan<ParameterValue> data);
    SoundInstance PlayAttachedInstance(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data);

    /// <summary>Plays to its end; nobody has to release it.</summary>
    void PlayInstanceOnce(string path, Vector3 position = default, params ReadOnlySpan<ParameterValue> data);

    /// <inheritdoc cref="PlayInstanceOnce"/>
    void PlayAttachedInstanceOnce(string path, Transform attachTo, Body? body, params ReadOnlySpan<ParameterValue> data);

    void StopAndRelease(SoundInstance instance, bool fade = true);
}

public static class HostAudio
{
    extension(Host host)
    {
        /// <summary>For screens and scenery, which no container builds. Null where no game runs, as in a gallery.</summary>
        public IAudioService? Audio => host.TryGet<IAudioService>(out var audio) ? audio : null;
    }
}
