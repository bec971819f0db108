/*
 * Writes volumes to the mixer's buses as the settings service tells them, from scope start until
 * disposal, and has them all told again once the banks are loaded.
 */
using Korvane.Game.Infrastructure.Audio;
using Quillon.Audio;
using Quillon.Scopes;

namespace Korvane.Game.UI.Menu.Settings.Views.Sounds;

/// <summary>Brings the player's volumes to the mixer.</summary>
public sealed class BusVolumes(AudioSystem mixer, IAudioService audio, IAudioSettingsService settings) : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        settings.VolumeChanged += SetVolume;
        audio.BanksLoaded += settings.ApplySettings;
    }

    public void Dispose()
    {
        settings.VolumeChanged -= SetVolume;
        audio.BanksLoaded -= settings.ApplySettings;
    }

    /// <summary>
    /// Radio goes to the master path with "Radio" appended. A bus the mixer can't find is skipped
    /// without an error.
    /// </summary>
    private void SetVolume(EFMODBus bus, float volume) =>
        mixer.Buses.Find(bus == EFMODBus.Master ? AudioBuses.Master : $"{AudioBuses.Master}{bus}")?.Volume = volume;
}
