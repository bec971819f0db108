namespace Korvane.Game.UI.Menu.Settings.Views.Sounds;

/// <summary>How loud the player likes each group of sounds, 0 to 1.</summary>
public interface IAudioSettingsService
{
    event Action<EFMODBus, float>? VolumeChanged;

    void SetVolume(EFMODBus bus, float volume);
    float GetVolume(EFMODBus bus);

    /// <summary>Tells all volumes again.</summary>
    void ApplySettings();
}
