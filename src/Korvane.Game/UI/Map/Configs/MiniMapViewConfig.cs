using Korvane.Game.UI.Map.MapViews;

namespace Korvane.Game.UI.Map.Configs;

public sealed record MiniMapViewConfig : BaseMapViewConfig
{
    public MiniMapFragmentScalerConfig MiniMapFragmentScalerConfig { get; init; } = new();
}

/// <summary>The small map shows more of the city to those who drive.</summary>
public sealed record MiniMapFragmentScalerConfig
{
    /// <summary>Canvas units for a metre.</summary>
    public IReadOnlyDictionary<MapScaleState, float> MapScale { get; init; } =
        new Dictionary<MapScaleState, float> { [MapScaleState.Default] = 0.8f, [MapScaleState.Decreased] = 0.45f };

    /// <summary>Seconds from one to the other.</summary>
    public float ScaleDuration { get; init; } = 0.7f;
}
