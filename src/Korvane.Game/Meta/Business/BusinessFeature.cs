/*
 * Plugs businesses into the game: the offers shown at business and auction points, the network
 * part each player carries for them, and the services of the game scope.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Business;

/// <summary>Businesses, for visitors, owners and bidders.</summary>
public sealed class BusinessFeature : Feature
{
    public override IEnumerable<PointOffer> PointOffers =>
    [
        new("business_", MaterialIconKind.Storefront, "_offerBusiness"), new("auction_", MaterialIconKind.Gavel, "_offerAuction"),
    ];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkBusinessProvider>(31, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        // The three presenters below take this service in their constructors, so it must be
        // registered in the same container.
        builder.RegisterService<BusinessService>();
        builder.RegisterService<BusinessInfoPresenter>();
        builder.RegisterService<BusinessOwnerPresenter>();
        builder.RegisterService<BusinessAuctionPresenter>();
    }
}
