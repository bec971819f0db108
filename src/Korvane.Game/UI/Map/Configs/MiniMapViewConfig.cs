using Korvane.Game.UI.Map.MapViews;

namespace Korvane.Game.UI.Map.Configs;

public sealed record MiniMapViewConfig : BaseMapViewConfig
{
    public MiniMapFragmentScalerConfig MiniMapFragmentScalerConfig { get; init; } = new();
}

/// <summary>The small map shows more of the city to those who drive, and less to those who look for the last corner before their goal.</summary>
public sealed record MiniMapFragmentScalerConfig
{
    /// <summary>Canvas units for a metre.</summary>
    public IReadOnlyDictionary<MapScaleState, float> MapScale { get; init; } =
        new Dictionary<MapScaleState, float> { [MapScaleState.Default] = 0.8f, [MapScaleState.Decreased] = 0.45f };

    /// <summary>The largest one, for the last metres on foot.</summary>
    public float ClosestScale { get; init; } = 2.5f;

    /// <summary>Canvas units from the player to a goal, so that the line between can be seen beside the signs at its ends.</summary>
    public float LastWalkLength { get; init; } = 60;

    /// <summary>Seconds from one to the other.</summary>
    public float ScaleDuration { get; init; } = 0.7f;
}
