/*
 * Plugs homes and the realtor into the game: offers for markers and points, a private player part,
 * two services and two presenters. Both presenters take RealEstateService in their constructors,
 * so it has to be registered along with them.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.RealEstate;

/// <summary>Homes and the realtor.</summary>
public sealed class RealEstateFeature : Feature
{
    public override IEnumerable<TriggerTypeSprite> Offers => [TriggerTypeSprite.Of<RealEstateTriggerMarker>(MaterialIconKind.ExitRun, "_offerLeave")];

    /// <summary>
    /// The store point uses the marker's own StoreKey, so both name the same offer, and a changed
    /// key reaches both.
    /// </summary>
    public override IEnumerable<PointOffer> PointOffers =>
    [
        new("home_store", MaterialIconKind.Wardrobe, RealEstateTriggerMarker.StoreKey), new("realtor_", MaterialIconKind.HomeSearch, "_offerHomes"),
    ];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkRealEstateProvider>(30, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<RealEstateService>();
        builder.RegisterService<HouseOutsidePresenter>();
        builder.RegisterService<HouseInsidePresenter>();
        builder.RegisterService<RealtorService>();
    }
}
