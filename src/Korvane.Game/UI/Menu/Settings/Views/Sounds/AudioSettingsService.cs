/*
 * Keeps the volumes the player has set and raises VolumeChanged for whoever applies them.
 * OnScopeStart reads the stored values before it registers the service for saving. GetSettings
 * hands the current values back as text.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using Quillon.Scopes;

namespace Korvane.Game.UI.Menu.Settings.Views.Sounds;

public sealed class AudioSettingsService(ISaveSettingsService settings, ProjectConfig<AudioSettingsServiceConfig> config)
    : IAudioSettingsService, ISavable, IScopeStart
{
    private readonly SliderValues<EFMODBus> _currentVolumes = new(max: 1);

    public event Action<EFMODBus, float>? VolumeChanged;

    public void OnScopeStart()
    {
        _currentVolumes.Read(settings, nameof(AudioSettingsService));
        settings.Register(this);
    }

    public string GetSettings() => _currentVolumes.Write();

    public void SetVolume(EFMODBus bus, float volume)
    {
        _currentVolumes[bus] = volume;
        VolumeChanged?.Invoke(bus, volume);
    }

    /// <summary>
    /// A bus without a value of its own takes the configured default.
    /// </summary>
    public float GetVolume(EFMODBus bus) => _currentVolumes[bus] ?? config.Value.DefaultVolumes[bus];

    public void ApplySettings()
    {
        // ToList copies the buses first, so a handler may call SetVolume during the loop.
        foreach (var bus in config.Value.DefaultVolumes.Keys.Union(_currentVolumes.Items).ToList())
            VolumeChanged?.Invoke(bus, GetVolume(bus));
    }
}
