/*
 * Adds faction supply to the game: point offers for ordering, loading and unloading, a network
 * provider as a player part, and SupplyOrderService, which shows the order screen and marks the
 * places on the map.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Supply;

public sealed class SupplyFeature : Feature
{
    public override IEnumerable<PointOffer> PointOffers =>
    [
        new("supply_order_", MaterialIconKind.TruckFast, "_offerSupply"), new("supply_load_", MaterialIconKind.PackageUp, "_offerSupplyLoad"),
        new("supply_unload_", MaterialIconKind.PackageDown, "_offerSupplyUnload"),
    ];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkSupplyProvider>(38)];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<SupplyOrderService>();
}
