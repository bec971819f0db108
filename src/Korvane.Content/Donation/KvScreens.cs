/*
 * Builds previews of the shop's tabs and of the case opening from the real tables plus invented
 * names, balances and dates. Show fills every page and then picks a tab, ShowOpening plays or
 * skips the reel, and both take their lots from Lots.
 */
using Korvane.Content.Interface.Gallery;
using Korvane.Game.Meta.Donation;
using Korvane.Game.Meta.Premium;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.DonationShop.Case;
using Korvane.Game.UI.DonationShop.Tabs;
using Quillon.Interface;

namespace Korvane.Content.Donation;

/// <summary>The pages of the shop with made-up data.</summary>
internal static class KvScreens
{
    /// <summary>
    /// Matched to the lots of the first case by position, so there must be at least as many names
    /// as lots, or Lots throws.
    /// </summary>
    private static readonly string[] Names = ["$3,000", "Carnival mask", "Painkillers x5", "Star shades", "Pocket watch", "120 KV", "Whisk", "Biscuit"];

    public static IEnumerable<(string Name, Func<Canvas> Build)> All =>
    [
        ("kv", static () => Show(EDonationTab.Main)),
        ("kv-cases", static () => Show(EDonationTab.Case)),
        ("kv-services", static () => Show(EDonationTab.Services)),
        ("kv-packs", static () => Show(EDonationTab.CurrencyPacks)),
        ("kv-premium", static () => Show(EDonationTab.Premium)),
        ("kv-reel", static () => ShowOpening(isAnimated: true)),
        ("kv-prize", static () => ShowOpening(isAnimated: false)),
    ];

    /// <summary>
    /// Built anew on each read. Lot types without an icon of their own fall back to the mask.
    /// </summary>
    private static CaseLotView[] Lots =>
    [
        .. KvTable.Cases[0].Lots!.Select(static (lot, i) => new CaseLotView(0, lot, ELotTakeBlock.None, Names[i], "Thing", Icons.Get(lot.Type switch
        {
            ELotType.Money => MaterialIconKind.CashMultiple,
            ELotType.HardCurrency => MaterialIconKind.DiamondStone,
            ELotType.Vehicle => MaterialIconKind.Car,
            _ => MaterialIconKind.DominoMask,
        }), 10)),
    ];

    /// <summary>
    /// All pages get their data whichever tab is asked for, so one builder serves five previews.
    /// </summary>
    private static Canvas Show(EDonationTab tab) => HudScreens.Show(HudScreens.Fill(new DonationView(), view =>
    {
        view.SetHardCurrency(1_000);
        view.GetPage<CurrencyPacksTabPageView>().ShowPacks(KvTable.Packs);
        view.GetPage<ServicesTabPageView>().ShowServices(KvTable.Services.Services.Select(static info => new DonationServicePurchaseData(info.Id, info.Price, true, false)), KvTable.Services, null!);
        var page = view.GetPage<CaseTabPageView>();
        // The copy with one in stock leaves the case in the table unchanged.
        page.SetCases(KvTable.Cases, KvTable.Cases[0] with { StockCount = 1 });
        page.SetPrices(0, 160);
        page.SetContent(Lots);
        // A fixed time keeps the preview the same on every run: premium always has 20 days left,
        // with the first reward available and the rest locked.
        var now = new DateTime(2030, 5, 4, 12, 0, 0, DateTimeKind.Utc);
        view.GetPage<PremiumTabPageView>().ShowCatalog(new(new(true, now.AddDays(20).Ticks, 10), [.. PremiumTable.Rewards.Select(static (reward, i) => reward with
        {
            State = i == 0 ? EPremiumRewardState.Available : EPremiumRewardState.Locked,
        })]), now);
        // Comes last, when the page it shows is already filled.
        view.ShowTabInstant(tab);
    }));

    private static Canvas ShowOpening(bool isAnimated) => HudScreens.Show(HudScreens.Fill(new CaseOpeningView(), view =>
    {
        // The view gets its lots before the spin. The prize is Lots[6], so the first case needs at
        // least seven lots.
        view.Prepare("Lost Property", Lots);
        view.Spin(Lots[6], isAnimated, more: 2);
    }));
}
