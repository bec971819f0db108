using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Owned vehicles and their parking places.</summary>
public interface INetworkVehicleOwnershipProvider : INetworkProvider
{
    SyncList<VehicleSyncData> VehiclesSyncData { get; }

    /// <summary>False for a vehicle that isn't the player's.</summary>
    bool TryGetVehicleSyncData(uint vehicleId, out VehicleSyncData vehicleData);
}

public sealed partial class NetworkVehicleOwnershipProvider : NetworkComponent, INetworkVehicleOwnershipProvider
{
    // In this order on the wire.
    public readonly SyncList<VehicleSyncData> VehiclesSyncData = new();
    public readonly SyncList<ParkingLotSyncData> ParkingLotSyncData = new();

    SyncList<VehicleSyncData> INetworkVehicleOwnershipProvider.VehiclesSyncData => VehiclesSyncData;

    public bool TryGetVehicleSyncData(uint vehicleId, out VehicleSyncData vehicleData)
    {
        var at = VehiclesSyncData.FindIndex(vehicle => vehicle.Id == vehicleId);
        vehicleData = at >= 0 ? VehiclesSyncData[at] : default;
        return at >= 0;
    }
}
