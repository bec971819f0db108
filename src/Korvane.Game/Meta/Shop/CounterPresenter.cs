/*
 * Closes the screens of business when the local player loses the Shop possibility. It waits for
 * the player to spawn, follows the changes of the possibility set from then on, and hands the
 * whole list of screens to the view service.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.ViewService.Providers.Shop;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Shop;

/// <summary>Whoever may do no more business, such as in handcuffs, is taken away from the counter, the mirror or the desk.</summary>
public sealed class CounterPresenter(IViewService views, ILocalPlayerProvider players) : IScopeStart
{
    /// <summary>
    /// A new screen where business is done has to be added here, or it stays open when the
    /// possibility goes.
    /// </summary>
    private static readonly Type[] Screens =
    [
        typeof(ShopViewProvider), typeof(BlackShopViewProvider), typeof(DetailShopViewProvider), typeof(SaleShopViewProvider),
        typeof(ClothesShopViewProvider), typeof(AppearanceViewProvider), typeof(VehicleShopViewProvider), typeof(FractionWorkshopViewProvider),
        typeof(CashMachineViewProvider), typeof(HouseOutsideInfoViewProvider), typeof(RealtorViewProvider), typeof(WrittenExamViewProvider),
        typeof(ImpoundLotViewProvider), typeof(BusinessInfoViewProvider), typeof(BusinessOwnerViewProvider), typeof(BusinessAuctionViewProvider),
    ];

    public void OnScopeStart() => players.GetPlayerOnSpawned(player => player.Possibility.Possibilities.Changed += (change, possibility) =>
    {
        // Giving Shop back reopens nothing, and the removal of another possibility closes nothing.
        if (change == SyncSetOperation.OP_REMOVE && possibility == EPossibility.Shop)
            views.HideProviders(Screens);
    });
}
