/*
 * Keeps the look sensitivity per axis, tells listeners of changes and hands the values over for
 * saving. OnScopeStart reads what was saved and registers the service; from then on the page sets
 * values through SetSensitivity, and ApplySettings repeats them for listeners that missed them.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using Quillon.Scopes;

namespace Korvane.Game.UI.Menu.Settings.Views.Controls;

public sealed class ControlsSettingsService(ISaveSettingsService settings, ProjectConfig<ControlsSettingsServiceConfig> config)
    : IControlsSettingsService, ISavable, IScopeStart
{
    public const float MaxSensitivity = 3;

    /// <summary>
    /// Holds only what was saved or set; an axis without a value gives null, and GetValue then
    /// takes the configured default.
    /// </summary>
    private readonly SliderValues<EControlsSliderType> _sensitivity = new(MaxSensitivity);

    public event Action<EControlsSliderType, float>? SensitivityChanged;

    public void OnScopeStart()
    {
        _sensitivity.Read(settings, nameof(ControlsSettingsService));
        settings.Register(this);
    }

    public string GetSettings() => _sensitivity.Write();

    public void SetSensitivity(EControlsSliderType type, float value)
    {
        SensitivityChanged?.Invoke(type, value);
        _sensitivity[type] = value;
    }

    public float GetValue(EControlsSliderType type) => _sensitivity[type] ?? config.Value.DefaultValues[type];

    public void ApplySettings()
    {
        // The keys of the defaults serve as the list of axes, so an axis missing there is not
        // announced.
        foreach (var type in config.Value.DefaultValues.Keys)
            SensitivityChanged?.Invoke(type, GetValue(type));
    }
}
