using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Owned vehicles: buying, selling, lending, finding them. A newer request completes the one before that still waits.</summary>
public interface INetworkVehicleOwnershipProvider : INetworkProvider, INetworkParkingLotProvider
{
    event Action<CoOwnersData[]?>? CoOwnersReceived;

    /// <summary>A vehicle of another player is this one's now.</summary>
    event Action? BuyFromPlayerReplied;

    /// <summary>With the number of the person who looks after the lot.</summary>
    event Action<uint>? ImpoundLotShowed;

    event Action<string, VehicleShopStockData[]?>? ShopEntered;

    SyncList<VehicleSyncData> VehiclesSyncData { get; }

    /// <summary>False for a vehicle that isn't the player's.</summary>
    bool TryGetVehicleSyncData(uint vehicleId, out VehicleSyncData vehicleData);

    void RequestSpawnAtImpoundLot(uint npcId, uint vehicleId, EBalanceType balanceType, Action? callback);
    void RequestExitShop(Action? callback);

    /// <summary>The answer carries the KV that are left, or <see cref="NetworkVehicleOwnershipProvider.UnknownHardCurrency"/>.</summary>
    void RequestBuy(string currentShopId, uint modelId, EShopPayment payment, Color color, Action<bool, long>? callback);

    void RequestSellToServer(uint vehicleId);
    void RequestSellToPlayer(uint vehicleId, uint targetPlayerOrderedId, long price);

    /// <param name="onExit">The player leaves the showroom for the drive.</param>
    void RequestTestDrive(string shopId, uint modelId, Color color, Action? onExit);

    /// <summary>The answer is zero for a vehicle that stands nowhere.</summary>
    void RequestFind(uint vehicleId, Action<Vector3>? callback);

    void RequestCoOwners();
    void RequestAddCoOwner(uint vehicleId, string targetNickname);
    void RequestRemoveCoOwner(uint vehicleId, string targetNickname);
}

/// <summary>Places to which the player can have vehicles brought.</summary>
public interface INetworkParkingLotProvider
{
    event Action<bool, string>? ResponseRentParkingLotReceived;
    event Action<bool>? ResponseSellParkingLotReceived;

    SyncList<ParkingLotSyncData> ParkingLotSyncData { get; }

    bool TryGetParkingLotData(string? id, out ParkingLotSyncData data);

    /// <summary>Calls back at once for a place that the player doesn't have.</summary>
    void RequestEvacuate(uint vehicleId, string parkingLotId, Action? spawnCallback);
}
