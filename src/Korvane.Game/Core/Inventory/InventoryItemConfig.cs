using Quillon.Assets;

namespace Korvane.Game.Core.Inventory;

public enum EInventoryItemType
{
    Item = 0,
    Clothes = 1,
    Weapon = 2,
}

public enum EInventoryItemCategory
{
    None = 0,
    Food = 1,
    Weapon = 2,
    Clothes = 3,
}

/// <summary>What the game knows about one kind of item. Cells and messages carry only its id.</summary>
public record InventoryItemConfig
{
    /// <summary>Never 0, which is an empty cell.</summary>
    public uint Id { get; init; }

    /// <summary>Kilograms of one piece.</summary>
    public float Weight { get; init; }

    public bool IsIllegal { get; init; }
    public bool IsStackable { get; init; }
    public bool CanBeStoredInPlayerInventory { get; init; } = true;
    public bool CanBeStoredInExternalInventory { get; init; } = true;
    public EInventoryItemType Type { get; init; }
    public EInventoryItemCategory Category { get; init; }

    /// <summary>How many one inventory may hold; 0 is no limit.</summary>
    public uint MaxCount { get; init; }

    public string LocalizedKeyName { get; init; } = "";
    public string LocalizedKeyDescription { get; init; } = "";

    /// <summary>How it lies in the world.</summary>
    public AssetReference Asset { get; init; }

    public AssetReference SpriteRef { get; init; }

    /// <summary>How this very thing lies in the world.</summary>
    public virtual AssetReference AssetOf(InventoryCellMetadata metadata) => Asset;
}
