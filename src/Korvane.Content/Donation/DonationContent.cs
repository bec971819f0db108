/*
 * Registers the shop and the case opening with their texts, screens and tuning, and takes its
 * previews from KvScreens. The services come from KvTable and the achievements from
 * AchievementTable, so changes to those belong in the tables.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.Meta.Achievements.Configs;
using Korvane.Game.Meta.Donation;
using Korvane.Game.Meta.Gifts;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.DonationShop.Case;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.Donation;

/// <summary>The KV shop, its cases, gifts and achievements.</summary>
public sealed class DonationContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => KvTexts.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<DonationViewProvider, DonationView>(EViewSortingOrder.UpperCenter, Window),
        Screen<CaseOpeningViewProvider, CaseOpeningView>(EViewSortingOrder.LowerTop, new() { IsFullscreen = true, IsDisplayIgnore = true, IsAlwaysCached = true }),
    ];

    /// <summary>
    /// The reel shares add up to 60 + 25 + 10 + 5 = 100, so each can be read as a percentage; keep
    /// the sum when changing one.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        KvTable.Services,
        new GiftsServiceConfig(),
        new AchievementsServiceConfig { Achievements = AchievementTable.All },
        new CaseOpeningConfig
        {
            ReelShares = new Dictionary<ELotRarity, float> { [ELotRarity.Common] = 60, [ELotRarity.Rare] = 25, [ELotRarity.Epic] = 10, [ELotRarity.Legendary] = 5 },
        },
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => KvScreens.All;
}
