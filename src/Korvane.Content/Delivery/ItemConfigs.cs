/*
 * Translates a catalogue item into the config that the inventory uses, starting from what the
 * item's effect configures, or from a blank config without one.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Inventory;
using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Delivery;

/// <summary>The item catalogue as the game reads it.</summary>
public static class ItemConfigs
{
    /// <summary>
    /// The values set here replace those from the effect, which keeps only what isn't listed. A
    /// load fits in neither inventory, and a StackSize of 1 doesn't stack. Ammunition shows how the
    /// two switches differ: its type is Item, but its category is Weapon.
    /// </summary>
    public static InventoryItemConfig ToConfig(this Item item) => (item.Effect?.Configure(item) ?? new InventoryItemConfig()) with
    {
        Id = (uint)item.Id,
        Weight = item.Weight,
        IsIllegal = item.IsContraband,
        IsStackable = item.StackSize > 1,
        CanBeStoredInPlayerInventory = item.Kind != ItemKind.Load,
        CanBeStoredInExternalInventory = item.Kind != ItemKind.Load,
        Type = item.Kind switch
        {
            ItemKind.Clothes => EInventoryItemType.Clothes,
            ItemKind.Weapon => EInventoryItemType.Weapon,
            _ => EInventoryItemType.Item,
        },
        Category = item.Kind switch
        {
            ItemKind.Food => EInventoryItemCategory.Food,
            ItemKind.Weapon or ItemKind.Ammunition => EInventoryItemCategory.Weapon,
            ItemKind.Clothes => EInventoryItemCategory.Clothes,
            _ => EInventoryItemCategory.None,
        },
        LocalizedKeyName = item.NameKey,
        LocalizedKeyDescription = item.InfoKey,
        SpriteRef = ItemIconAssets.ReferenceOf(item.Id),
        Asset = DroppedItems.ReferenceOf(item),
    };
}
