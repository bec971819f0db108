using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Core.Vehicle.ParkingLot;

public sealed record RentableParkingServiceConfig
{
    public RentablePointsLabelData RentablePointsLabelData { get; init; } = new(-1.2f, "_occupied", "_vacant");
}

/// <summary>Labels the places of parkings.</summary>
public sealed class RentableParkingService(GameConfig<RentableParkingServiceConfig> config, RentablePointsLabelPresenter labels) : IGameScopeInitializable
{
    public void Initialize() => labels.SetData(config.Value.RentablePointsLabelData);

    public void AddNetworkParking(NetworkRentableParking parking) => labels.AddPointsProvider(parking);
    public void RemoveNetworkParking(NetworkRentableParking parking) => labels.RemovePointsProvider(parking);
}
