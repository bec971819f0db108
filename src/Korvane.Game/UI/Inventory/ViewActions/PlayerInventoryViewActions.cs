/*
 * Adds requests for clothes, weapons, use and sorting to the plain bag actions. The Try methods
 * look at the kinds of the two cells, raise at most one event and return whether the drop is dealt
 * with, so a caller can go on to the next on false. The other methods pass their arguments
 * straight on.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.UI.Inventory.ViewActions;

/// <summary>For a player's own bag, with clothes and weapons.</summary>
public sealed class PlayerInventoryViewActions : InventoryViewActions
{
    public event Action<int, EGeometry>? RequestEquipCloth;

    /// <summary>Into any free cell.</summary>
    public event Action<EGeometry>? RequestQuickUnequipCloth;

    public event Action<int, EGeometry>? RequestUnequipCloth;
    public event Action<int, int>? RequestSwapInventoryAndWeapons;
    public event Action<int, int>? RequestSwapWeapons;
    public event Action<int>? RequestEquipWeapon;
    public event Action<int>? RequestUnequipWeapon;
    public event Action<int>? RequestUseItem;
    public event Action<EInventorySortType>? RequestSort;

    /// <summary>
    /// Claims every drop that touches a weapon slot, whatever the cells hold, so slot numbers don't
    /// reach the merge and swap of bag cells.
    /// </summary>
    public bool TryToSwapInventoryAndWeapon(InventoryItemUIElement from, InventoryItemUIElement to)
    {
        switch (from, to)
        {
            case (WeaponInventoryUIElement, WeaponInventoryUIElement):
                RequestSwapWeapons?.Invoke(from.Index, to.Index);
                return true;
            case (WeaponInventoryUIElement, _):
                // The bag cell goes first whichever way the drag went: slot 1 onto cell 7 sends
                // (7, 1), just as cell 7 onto slot 1 does.
                RequestSwapInventoryAndWeapons?.Invoke(to.Index, from.Index);
                return true;
            case (_, WeaponInventoryUIElement):
                RequestSwapInventoryAndWeapons?.Invoke(from.Index, to.Index);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Any place on the body will do: the garment knows its own.</summary>
    public bool TryToEquipCloth(InventoryItemUIElement from, InventoryItemUIElement to)
    {
        if (to is not ClothesInventoryUIElement || from.Data?.Item is not ClothesInventoryItemConfig clothes)
            return false;

        if (from.Index >= 0) // else it is worn already
            RequestEquipCloth?.Invoke(from.Index, clothes.ClothesType);
        // True even if nothing was requested: a garment moved between places on the body is dealt
        // with and must not go on to the other actions.
        return true;
    }

    public bool TryToUnequipCloth(InventoryItemUIElement from, InventoryItemUIElement to)
    {
        // Only an empty target takes the garment off, since there is no exchange with a thing
        // lying there.
        if (from is not ClothesInventoryUIElement worn || to.Data is not null)
            return false;

        RequestUnequipCloth?.Invoke(to.Index, worn.Type);
        return true;
    }

    /// <summary>
    /// The slot comes from the caller, whereas a drop takes it from the garment's ClothesType.
    /// </summary>
    public void EquipCloth(InventoryItemUIElement cell, EGeometry slot) => RequestEquipCloth?.Invoke(cell.Index, slot);
    public void QuickUnequipCloth(EGeometry slot) => RequestQuickUnequipCloth?.Invoke(slot);
    public void QuickEquipWeapon(int inventoryIndex) => RequestEquipWeapon?.Invoke(inventoryIndex);
    public void QuickUnequipWeapon(int weaponIndex) => RequestUnequipWeapon?.Invoke(weaponIndex);
    public void UseItem(int inventoryIndex) => RequestUseItem?.Invoke(inventoryIndex);
    public void Sort(EInventorySortType sortType) => RequestSort?.Invoke(sortType);
}
