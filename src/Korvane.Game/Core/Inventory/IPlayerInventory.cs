using Korvane.Game.API.Request.Data;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Core.Inventory;

/// <summary>A bag with what its owner wears and has at hand.</summary>
public interface IPlayerInventory : IInventory
{
    event Action? WeaponsChanged;

    /// <summary>Something was put on or taken off.</summary>
    event Action? ClothesChanged;

    PlayerEquipInventoryData EquipData { get; }

    /// <summary>Into a free place; the whole stack leaves the bag.</summary>
    EInventoryChangeResult TryEquipClothesItem(int indexFrom, EGeometry type, EGender gender);

    EInventoryChangeResult TryUnequipClothesItem(int indexTo, EGeometry type);

    /// <summary>Changes what is worn for what lies in the cell.</summary>
    EInventoryChangeResult TrySwapClothes(int indexFrom, EGeometry type, EGender gender);

    EInventoryChangeResult TryUnequipClothesItem(EGeometry type);

    /// <summary>Without putting it anywhere. Succeeds also with nothing worn; then the id is 0.</summary>
    EInventoryChangeResult TryRemoveClothes(EGeometry type, out ItemData removeData);

    EInventoryChangeResult TrySwapInventoryAndWeapon(int indexInventory, int indexWeapons);
    EInventoryChangeResult TryEquipWeapon(int indexFromInventory);

    /// <summary>Past the bag. What was worn there is lost, and what doesn't belong there is ignored.</summary>
    void EquipClothesItem(EGeometry type, uint id, InventoryCellMetadata metadata, uint? ownerId);

    EInventoryChangeResult TryUnequipWeapon(int indexFromWeapons);
    EInventoryChangeResult TrySwapWeapons(int indexFromWeapons, int indexToWeapons);
    EInventoryChangeResult TryRemoveWeapon(uint id, out ItemData removeData);

    /// <summary>One round was fired.</summary>
    EInventoryChangeResult TrySpendWeaponAmmo(uint weaponItemId);

    EInventoryChangeResult ChangeWeaponMeta(int index, InventoryCellMetadata metadata);

    /// <summary>Notes wear and tear of what stays on.</summary>
    EInventoryChangeResult ChangeClothesMeta(EGeometry type, InventoryCellMetadata metadata);

    PlayerInventoryUpdate CreatePlayerApiData();
    bool IsValidIndex(int index, EUsableItemInventoryCategory category);
    bool TryGetItemId(int index, EUsableItemInventoryCategory category, out uint itemId);

    /// <summary>Takes contraband away.</summary>
    /// <param name="includeWeaponCategory">And everything that shoots or is shot.</param>
    void RemoveIllegalInInventory(bool includeWeaponCategory);

    void RemoveIllegalInEquip(bool includeWeaponCategory);

    /// <summary>Only what is worn in these places stays.</summary>
    void Clear(EGeometry[] keepClothesTypes);

    int GetWeaponAmmo(uint weaponId);
    WeaponInventorySlot GetWeaponSlot(uint weaponId);

    /// <summary>Nobody sees who it is.</summary>
    bool HasIdentityHidingMask();
}
