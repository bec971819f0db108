using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Core.Inventory.Item;

/// <summary>Something to wear; hair and faces are items too.</summary>
public record ClothesInventoryItemConfig : InventoryItemConfig
{
    public EGeometry ClothesType { get; init; }
}
