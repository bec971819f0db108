using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Assets;

namespace Korvane.Game.Core.Inventory.Item;

/// <summary>Something to wear; hair and faces are items too.</summary>
public record ClothesInventoryItemConfig : InventoryItemConfig
{
    public EGeometry ClothesType { get; init; }

    /// <summary>One icon for each colour.</summary>
    public IReadOnlyList<AssetReference> MaterialIconsReference { get; init; } = [];
}
