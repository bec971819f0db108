/*
 * Moves garments between the bag's Cells and the Clothes slots. Each slot belongs to one place on
 * the body and is found by its Type, so an emptied slot must keep that Type or the place could
 * never be found again. Methods that return a result check everything before they change anything,
 * and the events follow once both sides are in their new state.
 */
using Korvane.Game.Core.Inventory.Item;
using Korvane.Game.Meta.CharacterCustomization;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Core.Inventory;

public sealed partial class PlayerInventory
{
    /// <summary>
    /// Only for a place where nothing is worn; otherwise the result is WrongOperation.
    /// </summary>
    public EInventoryChangeResult TryEquipClothesItem(int indexFrom, EGeometry type, EGender gender) =>
        PutOn(indexFrom, type, gender, isOccupied: false);

    /// <summary>
    /// Only for a place where something is worn, which then goes into the cell that the new garment
    /// leaves.
    /// </summary>
    public EInventoryChangeResult TrySwapClothes(int indexFrom, EGeometry type, EGender gender) =>
        PutOn(indexFrom, type, gender, isOccupied: true);

    public EInventoryChangeResult TryUnequipClothesItem(int indexTo, EGeometry type)
    {
        if (!IsValidIndex(indexTo) || !Cells[indexTo].IsEmpty)
            return InvalidIndex;

        var slot = FindClothes(type);
        if (slot < 0 || Clothes[slot].IsEmpty)
            return WrongOperation;
        // The bag takes the garment first, and the slot is emptied only on success, so a refusal
        // leaves it worn.
        if (TryAddItem(indexTo, Clothes[slot].ToItemData()) is var result and not Success)
            return result;

        Clothes[slot] = ClothesInventorySlot.Empty with { Type = type };
        ClothesChanged?.Invoke();
        return Success;
    }

    /// <summary>
    /// Looks for room before it looks at the slot: with a full bag the answer is NoSpace even if
    /// nothing is worn there.
    /// </summary>
    public EInventoryChangeResult TryUnequipClothesItem(EGeometry type) =>
        FindFreeCell() is var free and >= 0 ? TryUnequipClothesItem(free, type) : NoSpace;

    /// <summary>
    /// Takes the garment off without putting it in the bag; the caller gets it in removeData. An
    /// empty place is a Success too, with Id 0 but Count 1, so go by the Id.
    /// </summary>
    public EInventoryChangeResult TryRemoveClothes(EGeometry type, out ItemData removeData)
    {
        removeData = default;
        var slot = FindClothes(type);
        if (slot < 0)
            return ItemNotFound;

        removeData = Clothes[slot].ToItemData();
        Clothes[slot] = ClothesInventorySlot.Empty with { Type = type };
        ChangedInvoke();
        ClothesChanged?.Invoke();
        return Success;
    }

    /// <summary>
    /// Puts a garment on directly, replacing what is worn without returning it to the bag. An
    /// unknown place or an item that doesn't belong there is ignored without a sign.
    /// </summary>
    public void EquipClothesItem(EGeometry type, uint id, InventoryCellMetadata metadata, uint? ownerId)
    {
        var slot = FindClothes(type);
        if (slot < 0 || Items.GetInventoryItemConfig(id) is not ClothesInventoryItemConfig clothes || clothes.ClothesType != type)
            return;

        // Only vests are completed with OfNew, so one without armour metadata starts at full
        // durability.
        Clothes[slot] = new(id, type, clothes is ArmorClothesInventoryItemConfig ? metadata.OfNew(clothes) : metadata, ownerId);
        ClothesChanged?.Invoke();
    }

    public EInventoryChangeResult ChangeClothesMeta(EGeometry type, InventoryCellMetadata metadata)
    {
        var slot = FindClothes(type);
        if (slot < 0)
            return ItemNotFound;

        Clothes[slot] = Clothes[slot] with { Metadata = metadata };
        ClothesChanged?.Invoke();
        return Success;
    }

    /// <summary>
    /// A worn item hides the face unless its config is a mask that reveals identity, so an item
    /// without a config hides it too.
    /// </summary>
    public bool HasIdentityHidingMask() => FindClothes(EGeometry.Mask) is var slot and >= 0 && !Clothes[slot].IsEmpty
        && Items.GetInventoryItemConfig(Clothes[slot].ItemId) is not MaskInventoryItemConfig { RevealIdentity: true };

    private int FindClothes(EGeometry type) => Array.FindIndex(Clothes, slot => slot.Type == type);

    private EInventoryChangeResult PutOn(int indexFrom, EGeometry type, EGender gender, bool isOccupied)
    {
        if (!IsValidIndex(indexFrom) || Cells[indexFrom].IsEmpty)
            return InvalidIndex;

        var (cell, slot) = (Cells[indexFrom], FindClothes(type));
        // With isOccupied false a worn garment is refused (false == false), with true an empty
        // slot is (true == true).
        if (slot < 0 || Clothes[slot].IsEmpty == isOccupied
            || Items.GetInventoryItemConfig(cell.Id) is not ClothesInventoryItemConfig clothes || clothes.ClothesType != type)
            return WrongOperation;
        // Has its own result, so that a garment without an outfit for this gender can be told from
        // a wrong place.
        if (!clothes.OutfitConfigs.ContainsKey(gender))
            return AdditionalWrongOperation;

        // Must be read before the slot is overwritten, as it goes back into the cell below.
        var worn = Clothes[slot];
        Clothes[slot] = new(cell.Id, type, cell.Metadata, cell.OwnerId);
        Cells[indexFrom] = worn.IsEmpty ? InventoryCell.Empty : new(worn.ItemId, 1, worn.Metadata, worn.OwnerId);
        ChangedInvoke();
        ClothesChanged?.Invoke();
        return Success;
    }
}
