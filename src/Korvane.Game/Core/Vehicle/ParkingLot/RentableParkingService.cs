/*
 * Connects networked parkings with their labels and marks those places that the local player
 * rents. Parkings come and go through the Add and Remove methods, called by NetworkRentableParking
 * on the client, while Initialize ties the labels to the ownership provider.
 */
using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.Vehicle.ParkingLot;

public sealed record RentableParkingServiceConfig
{
    public RentablePointsLabelData RentablePointsLabelData { get; init; } = new(0, "_occupied", "_vacant", "_ownParking");
}

/// <summary>Labels the places of parkings.</summary>
public sealed class RentableParkingService(
    GameConfig<RentableParkingServiceConfig> config, RentablePointsLabelPresenter labels, Own<INetworkVehicleOwnershipProvider> owner) : IGameScopeInitializable
{
    public void Initialize()
    {
        labels.SetData(config.Value.RentablePointsLabelData);
        owner.Follow(ownership =>
        {
            // Indexes count from 0 but the numbers in ids from 1, so index 0 of "quay" is looked
            // up as "quay 1". Set before ShowAll, which needs it to tell own places.
            labels.IsOwn = (parking, index) => ownership.TryGetParkingLotData($"{parking} {index + 1}", out _);
            labels.ShowAll();
            // Renting or giving up a place changes whose it is, so the labels are shown anew.
            ownership.ParkingLotSyncData.Changed += (_, _, _, _) => labels.ShowAll();
        });
    }

    public void AddNetworkParking(NetworkRentableParking parking) => labels.AddPointsProvider(parking);
    public void RemoveNetworkParking(NetworkRentableParking parking) => labels.RemovePointsProvider(parking);
}
