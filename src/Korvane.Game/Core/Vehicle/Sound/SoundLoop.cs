using Korvane.Game.Infrastructure.Audio;
using Quillon.Audio;

namespace Korvane.Game.Core.Vehicle.Sound;

/// <summary>
/// A lasting sound that goes along with something. It exists only while it can be heard, and starts by itself when its
/// event has been loaded after the vehicle.
/// </summary>
internal sealed class SoundLoop(IAudioService audio, string path, Transform at, Func<Vector3>? velocity) : IDisposable
{
    private const float Silent = 0.01f, LeastChange = 0.005f;

    private SoundInstance _sound;
    private (float Volume, float Pitch) _sent;

    public bool IsPlaying => _sound.IsValid;

    /// <summary>Volume 0 stops it.</summary>
    public void Set(float volume, float pitch = 1)
    {
        if (volume < Silent)
        {
            Dispose(fade: true);
            return;
        }

        if (_sound.State != SoundState.Playing)
            Start();
        if (MathF.Abs(volume - _sent.Volume) < LeastChange && MathF.Abs(pitch - _sent.Pitch) < LeastChange)
            return;

        _sent = (volume, pitch);
        (_sound.Volume, _sound.Pitch) = _sent;
    }

    public void SetParameter(string name, float value) => _sound.SetParameter(name, value);

    public void Dispose() => Dispose(fade: false);

    private void Start()
    {
        _sound.Release();
        _sound = audio.CreateInstance(path);
        _sound.Attach(at, velocity);
        _sound.Start();
        _sent = default;
    }

    private void Dispose(bool fade)
    {
        if (!_sound.IsValid)
            return;

        _sound.Stop(fade);
        _sound.Release();
        _sound = default;
    }
}
