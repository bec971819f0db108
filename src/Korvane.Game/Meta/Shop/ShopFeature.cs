/*
 * Adds shops and buyers to the game: what their points offer, the network part of the player and
 * the services behind the screens. Presenters such as ShopPresenter take ShopService in their
 * constructors, so it is registered along with them. CounterPresenter joins them to close the
 * screens when business is no longer allowed.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Shop.Detail;
using Korvane.Game.UI.Shop.Sale;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Shop;

/// <summary>Shops that sell, and buyers.</summary>
public sealed class ShopFeature : Feature
{
    public override IEnumerable<PointOffer> PointOffers =>
    [
        new("till_", MaterialIconKind.Basket, "_offerBuy"),
        new("buyer_", MaterialIconKind.CashPlus, "_offerSell"),
    ];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkShopProvider>(28)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<ShopService>();
        builder.RegisterService<ShopPresenter>();
        builder.RegisterService<BlackShopPresenter>();
        builder.RegisterService<DetailShopPresenter>();
        builder.RegisterService<SaleShopPresenter>();
        builder.RegisterService<CounterPresenter>();
    }
}
