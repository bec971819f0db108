using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Core.Inventory;

/// <summary>
/// The local player's bag. Whatever is asked of it shows at once and goes to the server, whose news have the last word.
/// </summary>
public interface IPlayerInventoryService
{
    /// <summary>Another object after each news: don't keep it. Null before the first.</summary>
    IPlayerInventory? PlayerInventory { get; }

    bool IsInventoryReady { get; }

    /// <summary>The player wants to see the bag.</summary>
    event Action? Opened;

    event Action? InventoryRefreshed;
    event Action? WeaponsRefreshed;
    event Action? ClothesRefreshed;

    void SwapCells(int indexFrom, int indexTo);
    void SortInventory(EInventorySortType sortType);
    void Merge(int indexFrom, int indexTo);

    /// <summary>Onto the ground.</summary>
    void Drop(int index, uint count);

    void Split(int index, uint count);
    void UnequipCloth(int indexTo, EGeometry clothesType);
    void UnequipCloth(EGeometry clothesType);
    void EquipClothes(int indexFrom, EGeometry clothesType);
    void SwapInventoryAndWeapons(int indexFromInventory, int indexToWeapons);
    void SwapWeapons(int indexFromWeapons, int indexToWeapons);
    void EquipWeapon(int indexFromInventory);
    void UnequipWeapon(int indexFromWeapons);

    /// <summary>Picks up as much as fits.</summary>
    void TryCollectDrop(ITriggerMarker triggerMarker);

    void UseItem(int index);
    void OpenInventory();
}
