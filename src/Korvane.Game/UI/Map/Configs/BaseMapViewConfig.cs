using Korvane.Game.UI.Design;
using Korvane.Game.UI.Map.PathService;
using Path = Korvane.Game.UI.Map.PathService.Path;

namespace Korvane.Game.UI.Map.Configs;

/// <summary>How a map looks. Sizes are canvas units.</summary>
public record BaseMapViewConfig
{
    public MapConfig MapConfig { get; init; } = new();
    public GangRegionConfig GangRegionConfig { get; init; } = new();
    public InteractiveMarkerConfig InteractiveMarkerConfig { get; init; } = new();

    /// <summary>Texts speak of an amber line where a feature leads somewhere.</summary>
    public IReadOnlyList<PathConfig> PathConfigs { get; init; } = [new(typeof(AutoPath), Palette.Info), new(typeof(NavigationPath), Palette.Accent)];

    /// <summary>Width of a sign.</summary>
    public float DefaultMarkerScale { get; init; } = 20;

    /// <summary>A class that isn't listed looks like the first.</summary>
    public PathConfig GetPathConfig(Path path)
    {
        for (var i = 1; i < PathConfigs.Count; i++)
        {
            if (PathConfigs[i].Route == path.GetType())
                return PathConfigs[i];
        }

        return PathConfigs[0];
    }

    /// <summary>The line of one class of routes.</summary>
    public sealed record PathConfig(Type Route, Color Color, float Thickness = 5);
}
