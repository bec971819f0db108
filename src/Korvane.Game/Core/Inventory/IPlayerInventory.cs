using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Core.Inventory;

/// <summary>What a player wears, as the one who keeps it sees it.</summary>
public interface IPlayerInventory
{
    /// <summary>Something was put on or taken off.</summary>
    event Action? ClothesChanged;

    bool TryGetClothes(EGeometry geometry, out ItemData item);
    bool TryRemoveClothes(EGeometry geometry, out ItemData item);

    /// <summary>Notes wear and tear of what stays on.</summary>
    void ChangeClothesMeta(EGeometry geometry, InventoryCellMetadata metadata);
}
