/*
 * Carries a player's wishes about bag, clothes and weapons to the server and brings the news back.
 * Each request method hands its arguments unchanged to one Command, and each of the four TargetRpc
 * methods raises one event. Nothing is stored or checked on the way: indices and counts leave as
 * the caller gave them, and a changed bag becomes visible only through the events.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Network;

namespace Korvane.Game.Core.Inventory;

/// <summary>What a player carries and wears. Requests have no answer of their own: news about the bag follow in any case.</summary>
public interface INetworkPlayerInventoryProvider : INetworkProvider
{
    /// <summary>
    /// The only event with bag and equipment together. Either array in the equipment may be null,
    /// which readers such as CreateClothesStacks treat as no slots at all.
    /// </summary>
    event Action<InventoryData, PlayerEquipInventoryData>? Refreshed;
    /// <summary>
    /// This and the next two events bring one part each, so a subscriber must keep the other parts
    /// as they were.
    /// </summary>
    event Action<InventoryData>? InventoryRefreshed;
    event Action<ClothesInventorySlot[]>? ClothesRefreshed;
    event Action<WeaponInventorySlot[]>? WeaponsRefreshed;

    /// <summary>Asks for everything, with clothes and weapons.</summary>
    void RequestRefresh();

    /// <summary>
    /// Both indices are cells of the bag; weapon slots have their own indices and their own
    /// requests below.
    /// </summary>
    void RequestSwapCells(int indexFrom, int indexTo);
    void RequestSort(EInventorySortType sortType);

    /// <summary>Onto the ground.</summary>
    void RequestDrop(int index, uint count);

    /// <summary>
    /// Names the stack and a number of pieces but no goal, so the caller can't choose where the new
    /// stack will lie.
    /// </summary>
    void RequestSplit(int index, uint count);
    void RequestMerge(int indexFrom, int indexTo);
    /// <summary>
    /// Clothes are addressed by the place on the body, not by an index; only the bag's side of the
    /// move has one.
    /// </summary>
    void RequestEquipClothes(int indexFrom, EGeometry clothesType);
    /// <summary>
    /// For a drop onto a certain cell. PlayerInventory.TryUnequipClothesItem has the same two
    /// forms, and there the cell must be empty.
    /// </summary>
    void RequestUnequipClothes(int indexTo, EGeometry clothesType);
    /// <summary>
    /// For taking off without choosing a cell.
    /// </summary>
    void RequestUnequipClothes(EGeometry clothesType);
    /// <summary>
    /// The first index counts cells of the bag, the second weapon slots. Both are plain ints, so
    /// the compiler won't notice when they are exchanged.
    /// </summary>
    void RequestSwapInventoryAndWeapons(int indexInventory, int indexWeapons);
    void RequestSwapWeapons(int indexFromWeapons, int indexToWeapons);
    /// <summary>
    /// Unlike RequestSwapInventoryAndWeapons it names no weapon slot, so the caller leaves that
    /// choice open.
    /// </summary>
    void RequestEquipWeapon(int indexFromInventory);
    void RequestUnequipWeapon(int indexFromWeapons);
    /// <summary>
    /// Takes the network id of the dropped object, as a thing on the ground has no cell to point
    /// at.
    /// </summary>
    void RequestCollectDrop(uint dropNetId);

    /// <summary>For developers: servers grant it to admins only.</summary>
    void RequestForceAddItem(ItemData item);

    void RequestInventoryRefresh();

    /// <summary>On a server.</summary>
    void SendInventoryChanged();
}

/// <inheritdoc cref="INetworkPlayerInventoryProvider"/>
public sealed partial class NetworkPlayerInventoryProvider : NetworkComponent, INetworkPlayerInventoryProvider
{
    /// <summary>
    /// The events keep nothing for latecomers: whoever subscribes after news has arrived must call
    /// RequestRefresh to learn the present state.
    /// </summary>
    public event Action<InventoryData, PlayerEquipInventoryData>? Refreshed;
    public event Action<InventoryData>? InventoryRefreshed;
    public event Action<ClothesInventorySlot[]>? ClothesRefreshed;
    public event Action<WeaponInventorySlot[]>? WeaponsRefreshed;

    public void RequestRefresh() => CmdRequestRefresh();
    public void RequestSwapCells(int indexFrom, int indexTo) => CmdRequestSwapCells(indexFrom, indexTo);
    public void RequestSort(EInventorySortType sortType) => CmdRequestSort(sortType);
    public void RequestDrop(int index, uint count) => CmdRequestDrop(index, count);
    public void RequestSplit(int index, uint count) => CmdRequestSplit(index, count);
    public void RequestMerge(int indexFrom, int indexTo) => CmdRequestMerge(indexFrom, indexTo);
    /// <summary>
    /// From here on the commands say Cloth where the public methods say Clothes; the arguments are
    /// the same and in the same order.
    /// </summary>
    public void RequestEquipClothes(int indexFrom, EGeometry clothesType) => CmdRequestEquipCloth(indexFrom, clothesType);
    public void RequestUnequipClothes(int indexTo, EGeometry clothesType) => CmdRequestUnequipCloth(indexTo, clothesType);
    public void RequestUnequipClothes(EGeometry clothesType) => CmdRequestUnequipCloth(clothesType);

    public void RequestSwapInventoryAndWeapons(int indexInventory, int indexWeapons) =>
        CmdRequestSwapInventoryAndWeapons(indexInventory, indexWeapons);

    public void RequestSwapWeapons(int indexFromWeapons, int indexToWeapons) => CmdRequestSwapWeapons(indexFromWeapons, indexToWeapons);
    public void RequestEquipWeapon(int indexFromInventory) => CmdRequestEquipWeapon(indexFromInventory);
    public void RequestUnequipWeapon(int indexFromWeapons) => CmdRequestUnequipWeapon(indexFromWeapons);
    public void RequestCollectDrop(uint dropNetId) => CmdRequestCollectDrop(dropNetId);
    public void RequestForceAddItem(ItemData item) => CmdRequestForceAddItem(item);
    public void RequestInventoryRefresh() => CmdRequestInventoryRefresh();

    [ServerOnly] public partial void SendInventoryChanged();

    [Command] private partial void CmdRequestRefresh();
    [Command] private partial void CmdRequestInventoryRefresh();
    [Command] private partial void CmdRequestSwapCells(int indexFrom, int indexTo);
    [Command] private partial void CmdRequestSort(EInventorySortType sortType);
    [Command] private partial void CmdRequestDrop(int index, uint count);
    [Command] private partial void CmdRequestSplit(int index, uint count);
    [Command] private partial void CmdRequestMerge(int indexFrom, int indexTo);
    [Command] private partial void CmdRequestEquipCloth(int indexFrom, EGeometry clothesType);
    [Command] private partial void CmdRequestUnequipCloth(int indexTo, EGeometry clothesType);
    /// <summary>
    /// Shares its name with the command above and differs only in its parameters, so a call that
    /// leaves out the index silently becomes this other request.
    /// </summary>
    [Command] private partial void CmdRequestUnequipCloth(EGeometry clothesType);
    [Command] private partial void CmdRequestSwapInventoryAndWeapons(int indexInventory, int indexWeapons);
    [Command] private partial void CmdRequestSwapWeapons(int indexFromWeapons, int indexToWeapons);
    [Command] private partial void CmdRequestEquipWeapon(int indexFromInventory);
    [Command] private partial void CmdRequestUnequipWeapon(int indexFromWeapons);
    [Command] private partial void CmdRequestCollectDrop(uint dropNetId);
    [Command] private partial void CmdRequestForceAddItem(ItemData item);

    /// <summary>
    /// Bag and equipment arrive in one call, so subscribers never see a new bag beside old clothes
    /// from this event.
    /// </summary>
    [TargetRpc] private void TargetRefresh(InventoryData data, PlayerEquipInventoryData equipData) => Refreshed?.Invoke(data, equipData);
    [TargetRpc] private void TargetInventoryRefresh(InventoryData data) => InventoryRefreshed?.Invoke(data);
    [TargetRpc] private void TargetClothesRefresh(ClothesInventorySlot[] clothSlots) => ClothesRefreshed?.Invoke(clothSlots);
    [TargetRpc] private void TargetWeaponsRefresh(WeaponInventorySlot[] weaponSlots) => WeaponsRefreshed?.Invoke(weaponSlots);
}
