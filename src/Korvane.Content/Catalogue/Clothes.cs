using Korvane.Content.CharacterCustomization.Apparel;
using Korvane.Game.Core.Inventory;
using Quillon;

namespace Korvane.Content.Catalogue;

public enum Wearer
{
    Anyone,
    Women,
    Men,
}

/// <param name="Design">Id of the garment, or of one for each colour; for hair the name of its style, for faces their number.</param>
public sealed record Clothes(ClothesSlot Slot, string Design, IReadOnlyList<Color> Colors) : IItemEffect
{
    public Wearer Wearer { get; init; }

    /// <summary>Points of damage that it takes instead of the wearer.</summary>
    public int Armor { get; init; }

    public string DesignOf(int color) => Design.Split(' ') is { Length: > 1 } each ? each[color] : Design;

    public InventoryItemConfig Configure(Item item) => ClothesConfigs.Of(item, this);
}
