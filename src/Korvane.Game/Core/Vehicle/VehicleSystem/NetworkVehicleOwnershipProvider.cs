/*
 * Holds the synchronised lists of the player's vehicles and parking places and sends the requests
 * about them. Requests with a callback park it in a pending slot, which the server's answer
 * completes; other answers arrive as events. A slot holds one callback, and a newer request on the
 * same slot ends the older wait with a failure value. While the client isn't active, a request is
 * dropped without a command and without calling back.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Core.Vehicle.Shop;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

public sealed partial class NetworkVehicleOwnershipProvider : NetworkComponent, INetworkVehicleOwnershipProvider
{
    /// <summary>
    /// Takes the place of the balance when a purchase is given up for a newer one. Test for it
    /// before showing the number as money.
    /// </summary>
    public const long UnknownHardCurrency = -1;

    // In this order on the wire.
    public readonly SyncList<VehicleSyncData> VehiclesSyncData = new();
    public readonly SyncList<ParkingLotSyncData> ParkingLotSyncData = new();

    /// <summary>
    /// Each slot serves two requests: _spawn the impound lot and the evacuation, _exitShop the exit
    /// and the test drive. Starting one therefore ends the wait of the other.
    /// </summary>
    private readonly PendingCallback<bool> _spawn = new(), _exitShop = new(); // their answers carry nothing
    private readonly PendingCallback<(bool IsSuccess, long HardCurrency)> _buy = new();
    private readonly PendingCallback<Vector3> _find = new();

    public event Action<CoOwnersData[]?>? CoOwnersReceived;
    public event Action? BuyFromPlayerReplied;
    public event Action<uint>? ImpoundLotShowed;
    public event Action<string, VehicleShopStockData[]?>? ShopEntered;
    public event Action<bool, string>? ResponseRentParkingLotReceived;
    public event Action<bool>? ResponseSellParkingLotReceived;

    /// <summary>
    /// A class can't have a field and a property of the same name, so the interface properties are
    /// implemented explicitly and hand out the fields.
    /// </summary>
    SyncList<VehicleSyncData> INetworkVehicleOwnershipProvider.VehiclesSyncData => VehiclesSyncData;
    SyncList<ParkingLotSyncData> INetworkParkingLotProvider.ParkingLotSyncData => ParkingLotSyncData;

    public bool TryGetVehicleSyncData(uint vehicleId, out VehicleSyncData vehicleData)
    {
        // FindIndex gives -1 for no match, and 0 is a valid hit, hence the test for at least zero.
        // With ids 4 and 9 in the list, 9 gives index 1 and true, while 5 gives -1, default data
        // and false.
        var at = VehiclesSyncData.FindIndex(vehicle => vehicle.Id == vehicleId);
        vehicleData = at >= 0 ? VehiclesSyncData[at] : default;
        return at >= 0;
    }

    public bool TryGetParkingLotData(string? id, out ParkingLotSyncData data)
    {
        var at = ParkingLotSyncData.FindIndex(place => place.Id == id);
        data = at >= 0 ? ParkingLotSyncData[at] : default;
        return at >= 0;
    }

    public void RequestSpawnAtImpoundLot(uint npcId, uint vehicleId, EBalanceType balanceType, Action? callback)
    {
        // The callback goes into its slot before the command goes out, so it is already waiting
        // when the answer comes.
        if (Replace(_spawn, callback))
            CmdRequestSpawnImpoundLot(npcId, vehicleId, balanceType);
    }

    public void RequestEvacuate(uint vehicleId, string parkingLotId, Action? spawnCallback)
    {
        // Replace tests this too, but the branch for an unknown place doesn't go through it and
        // would call back even with an inactive client.
        if (!ClientActive())
            return;

        // An unknown place sends nothing and leaves the slot alone, so an earlier spawn request
        // goes on waiting. For a known one the Id can't be null, because it has just equalled
        // parkingLotId.
        if (!TryGetParkingLotData(parkingLotId, out var place))
            spawnCallback?.Invoke();
        else if (Replace(_spawn, spawnCallback))
            CmdRequestEvacuate(vehicleId, place.Id!);
    }

    public void RequestExitShop(Action? callback)
    {
        if (Replace(_exitShop, callback))
            CmdRequestExitShop();
    }

    public void RequestTestDrive(string shopId, uint modelId, Color color, Action? onExit)
    {
        // Shares the slot of RequestExitShop because the drive also begins with leaving the
        // showroom, and TargetExitShop reports both.
        if (Replace(_exitShop, onExit))
            CmdRequestTestDrive(shopId, modelId, color);
    }

    public void RequestBuy(string currentShopId, uint modelId, EShopPayment payment, Color color, Action<bool, long>? callback)
    {
        if (!ClientActive())
            return;

        // The failure value goes to the older callback, not to this one: if a second purchase
        // starts while the first waits, the first gets false and -1. That says nothing about the
        // purchase itself, whose command had already gone out. A null callback still ends the
        // older wait.
        _buy.FailAndReplace(callback is null ? null : answer => callback(answer.IsSuccess, answer.HardCurrency), (false, UnknownHardCurrency));
        CmdRequestBuy(currentShopId, modelId, payment, color);
    }

    public void RequestFind(uint vehicleId, Action<Vector3>? callback)
    {
        if (!ClientActive())
            return;

        // A search that is replaced gets the zero vector, the same as for a vehicle that stands
        // nowhere, so the callback can't tell the two apart.
        _find.FailAndReplace(callback, default);
        CmdRequestFind(vehicleId);
    }

    public void RequestSellToServer(uint vehicleId)
    {
        if (ClientActive())
            CmdRequestSellToServer(vehicleId);
    }

    public void RequestSellToPlayer(uint vehicleId, uint targetPlayerOrderedId, long price)
    {
        if (ClientActive())
            CmdRequestSellToPlayer(vehicleId, targetPlayerOrderedId, price);
    }

    /// <summary>
    /// Asks without naming a vehicle or taking a callback; the answer reaches whoever listens to
    /// CoOwnersReceived.
    /// </summary>
    public void RequestCoOwners()
    {
        if (ClientActive())
            CmdRequestCoOwners();
    }

    public void RequestAddCoOwner(uint vehicleId, string targetNickname)
    {
        if (ClientActive())
            CmdRequestAddCoOwner(vehicleId, targetNickname);
    }

    public void RequestRemoveCoOwner(uint vehicleId, string targetNickname)
    {
        if (ClientActive())
            CmdRequestRemoveCoOwner(vehicleId, targetNickname);
    }

    /// <summary>
    /// The shared path for slots whose answers carry nothing. False means that the slot is
    /// untouched and the caller must not send its command.
    /// </summary>
    private bool Replace(PendingCallback<bool> slot, Action? callback)
    {
        if (!ClientActive())
            return false;

        // The wrapper drops the flag, so the callback runs alike for a real answer and for a wait
        // that was replaced.
        slot.FailAndReplace(callback is null ? null : _ => callback(), false);
        return true;
    }

    [Command] private partial void CmdRequestEvacuate(uint vehicleId, string parkingLotId);
    [Command] private partial void CmdRequestSpawnImpoundLot(uint npcId, uint vehicleId, EBalanceType balanceType);
    [Command] private partial void CmdRequestExitShop();
    [Command] private partial void CmdRequestBuy(string shopId, uint modelId, EShopPayment payment, Color color);
    [Command] private partial void CmdRequestSellToServer(uint vehicleId);
    [Command] private partial void CmdRequestSellToPlayer(uint vehicleId, uint targetPlayerOrderedId, long price);
    [Command] private partial void CmdRequestTestDrive(string shopId, uint modelId, Color color);
    [Command] private partial void CmdRequestFind(uint vehicleId);
    [Command] private partial void CmdRequestCoOwners();
    [Command] private partial void CmdRequestAddCoOwner(uint vehicleId, string targetNickname);
    [Command] private partial void CmdRequestRemoveCoOwner(uint vehicleId, string targetNickname);

    [TargetRpc] private void TargetResponseFind(Vector3 position) => _find.Complete(position);
    /// <summary>
    /// Renting names the place in its answer, while selling below returns just the flag, so a
    /// seller has to remember which place it was.
    /// </summary>
    [TargetRpc] private void TargetResponseRentParkingLot(bool isSuccess, string parkingLotId) => ResponseRentParkingLotReceived?.Invoke(isSuccess, parkingLotId);
    [TargetRpc] private void TargetResponseSellParkingLot(bool isSuccess) => ResponseSellParkingLotReceived?.Invoke(isSuccess);
    /// <summary>
    /// Completes whichever request holds the slot, be it from the impound lot or an evacuation.
    /// </summary>
    [TargetRpc] private void TargetResponseSpawnVehicle() => _spawn.Complete(true);
    /// <summary>
    /// The number is the one that RequestSpawnAtImpoundLot wants back as npcId.
    /// </summary>
    [TargetRpc] private void TargetShowImpoundLot(uint npcId) => ImpoundLotShowed?.Invoke(npcId);
    [TargetRpc] private void TargetEnterShop(string shopId, VehicleShopStockData[] stock) => ShopEntered?.Invoke(shopId, stock);
    [TargetRpc] private void TargetExitShop() => _exitShop.Complete(true);
    /// <summary>
    /// The two values are packed into one because a slot completes with a single answer; RequestBuy
    /// unpacks them for its callback.
    /// </summary>
    [TargetRpc] private void TargetResponseBuy(bool isSuccess, long hardCurrency) => _buy.Complete((isSuccess, hardCurrency));
    [TargetRpc] private void TargetResponseBuyFromPlayer() => BuyFromPlayerReplied?.Invoke();
    [TargetRpc] private void TargetResponseCoOwners(CoOwnersData[] data) => CoOwnersReceived?.Invoke(data);
}
