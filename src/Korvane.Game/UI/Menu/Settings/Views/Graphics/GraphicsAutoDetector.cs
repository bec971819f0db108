/*
 * Picks a graphics preset from the machine's memory for a first launch. The constructor only hands
 * Settle to the config service; Settle then stores the limits, decides whether a guess is needed
 * and makes it. Until Settle has run, NeedDetectStartupGraphics is false and DetectByRam works
 * with the limits a new config has.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using static Korvane.Game.UI.Menu.Settings.Configs.EGraphicsStateType;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>Guesses a preset when nobody else knows one.</summary>
public sealed class GraphicsAutoDetector
{
    private readonly Application _app;
    private readonly ISaveSettingsService _settings;
    private GraphicsAutoDetectorConfig _config = new();

    public GraphicsAutoDetector(Application app, ISaveSettingsService settings, IConfigService configs)
    {
        (_app, _settings) = (app, settings);
        configs.GetOnProjectScopeLoaded<GraphicsSettingsServiceConfig>(Settle);
    }

    /// <summary>Nothing was saved when the program started.</summary>
    public bool NeedDetectStartupGraphics { get; private set; }

    /// <summary>What this machine begins with. It says something only if <see cref="NeedDetectStartupGraphics"/>.</summary>
    public EGraphicsStateType StartupState { get; private set; } = Ultra;

    public EGraphicsStateType DetectByRam() => ResolveStateByRam(_app.Device.MemoryMegabytes,
        _app.Device.HasSoftwareGraphics ? _config.SoftwareThresholds : _config.StandaloneThresholds);

    /// <summary>
    /// Each limit is inclusive: with the usual limits 8192 MB gives Medium and 8193 MB gives High.
    /// </summary>
    internal static EGraphicsStateType ResolveStateByRam(int megabytes, GraphicsAutoDetectThresholds limits)
    {
        var state = megabytes <= limits.LowMaxRamMb ? Low
            : megabytes <= limits.MediumMaxRamMb ? Medium
            : megabytes <= limits.HighMaxRamMb ? High
            : Ultra;
        // Relies on the enum running from the weakest preset to the strongest. With software
        // graphics and the usual limits, 32768 MB first gives Ultra and is then cut to Low.
        return state < limits.MaxAllowedState ? state : limits.MaxAllowedState;
    }

    private void Settle(GraphicsSettingsServiceConfig config)
    {
        // Has to come before DetectByRam, which reads its limits from this field.
        _config = config.GraphicsAutoDetectorConfig;
        // Any saved entry under the service's name counts, whether or not it can be read, since
        // only its presence is tested.
        NeedDetectStartupGraphics = _config.AutoDetectOnFirstLaunch && !_settings.TryGetSettingsByType(nameof(GraphicsSettingsService), out _);
        if (NeedDetectStartupGraphics)
            StartupState = DetectByRam();
    }
}
