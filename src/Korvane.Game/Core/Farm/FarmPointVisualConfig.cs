using Quillon.Assets;

namespace Korvane.Game.Core.Farm;

/// <summary>What each crop looks like: templates with a <see cref="FarmPlantVisual"/>.</summary>
public sealed record FarmPointVisualConfig
{
    public IReadOnlyDictionary<ECropType, AssetReference> PlantVisuals { get; init; } = new Dictionary<ECropType, AssetReference>();
}
