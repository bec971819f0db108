/*
 * Declares what owned vehicles add to the game: a networked parking object, the offers to refuel,
 * park and rent, a player part for ownership, and the services behind them. The properties only
 * describe and hold no state, as each read builds its list anew. RegisterGame fills the container
 * and resolves nothing itself, so the order of its lines does not decide which service is created
 * first.
 */
using Autofac;
using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle.GasStation;
using Korvane.Game.Core.Vehicle.ImpoundLot;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Choosing, buying, filling, parking, lending and selling vehicles.</summary>
public sealed class OwnedVehiclesFeature : Feature
{
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkRentableParking>()];

    public override IEnumerable<TriggerTypeSprite> Offers =>
        [TriggerTypeSprite.Of<GasStationTriggerMarker>(MaterialIconKind.GasStation, "_offerRefuel", EInteractionController.Vehicle)];

    public override IEnumerable<PointOffer> PointOffers =>
        [new("park_", MaterialIconKind.Parking, "_offerPark"), new("rent_", MaterialIconKind.CarKey, "_rentTitle")];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkVehicleOwnershipProvider>(46, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        // Each consumer gets a presenter of its own, so the label data and the ownership test that
        // RentableParkingService sets on its presenter don't reach labels held by another
        // consumer.
        builder.RegisterType<RentablePointsLabelPresenter>().InstancePerDependency();
        builder.RegisterScoped<VehicleViewItemDataFactory>();
        builder.RegisterService<VehicleOwnershipService>();
        builder.RegisterService<ParkingLotService>();
        builder.RegisterService<RentableParkingService>();
        builder.RegisterService<VehiclesManagementService>();
        builder.RegisterService<GasStationService>();
        builder.RegisterService<GasStationPresenter>();
        builder.RegisterService<ImpoundLotService>();
        builder.RegisterService<ImpoundLotPresenter>();
        builder.RegisterService<VehicleShopService>();
        builder.RegisterService<VehicleShopPresenter>();
    }
}
