namespace Korvane.Game.UI.Map.Configs;

/// <summary>All kinds of marker.</summary>
public sealed record MapSystemConfig
{
    public IReadOnlyList<MapTargetConfig> IconConfigs { get; init; } = [];

    /// <summary>Null when the content has none of exactly this class.</summary>
    public MapTargetConfig? GetConfig<T>() where T : MapTargetConfig => IconConfigs.FirstOrDefault(static config => config.GetType() == typeof(T));

    public MapTargetConfig? GetConfig(string? id) => IconConfigs.FirstOrDefault(config => config.ID == id);
}
