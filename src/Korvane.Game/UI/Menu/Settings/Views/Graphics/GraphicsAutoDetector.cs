using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.Menu.Settings.Configs;
using static Korvane.Game.UI.Menu.Settings.Configs.EGraphicsStateType;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>Guesses a preset when nobody else knows one.</summary>
public sealed class GraphicsAutoDetector
{
    private readonly Application _app;
    private GraphicsAutoDetectorConfig _config = new();

    public GraphicsAutoDetector(Application app, IConfigService configs)
    {
        _app = app;
        configs.GetOnProjectScopeLoaded<GraphicsSettingsServiceConfig>(config => _config = config.GraphicsAutoDetectorConfig);
    }

    public EGraphicsStateType DetectByRam() => ResolveStateByRam(_app.Device.MemoryMegabytes, _config.StandaloneThresholds);

    internal static EGraphicsStateType ResolveStateByRam(int megabytes, GraphicsAutoDetectThresholds limits)
    {
        var state = megabytes <= limits.LowMaxRamMb ? Low
            : megabytes <= limits.MediumMaxRamMb ? Medium
            : megabytes <= limits.HighMaxRamMb ? High
            : Ultra;
        return state < limits.MaxAllowedState ? state : limits.MaxAllowedState;
    }
}
