namespace Korvane.Game.UI.Map.Configs;

/// <summary>How much a territory covers of the map below it.</summary>
public sealed record GangRegionConfig
{
    public float DefaultAlphaTransparency { get; init; } = 0.2f;

    /// <summary>In every other second while it is fought for.</summary>
    public float FlickeringAlphaTransparency { get; init; } = 0.5f;
}
