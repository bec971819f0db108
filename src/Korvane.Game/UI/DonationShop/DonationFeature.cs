/*
 * Ties the donation shop into the game. It lists the network parts that a player gets for
 * achievements, gifts, premium and donations, and registers the services and the case presenter
 * with the game's container, which then builds them and hands them their dependencies.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.Achievements;
using Korvane.Game.Meta.Gifts;
using Korvane.Game.UI.DonationShop.Case;
using Quillon.Scopes;

namespace Korvane.Game.UI.DonationShop;

/// <summary>The KV shop with its cases, and what the phone shows of gifts and achievements.</summary>
public sealed class DonationFeature : Feature
{
    /// <summary>
    /// Achievements and gifts are marked private, premium and donations are not. Each part has a
    /// number of its own.
    /// </summary>
    public override IEnumerable<PlayerPart> PlayerParts =>
    [
        PlayerPart.Of<NetworkAchievementProvider>(18, isPrivate: true), PlayerPart.Of<NetworkGiftsProvider>(19, isPrivate: true),
        PlayerPart.Of<NetworkPremiumProvider>(20), PlayerPart.Of<NetworkDonationProvider>(27),
    ];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<AchievementsService>();
        builder.RegisterService<GiftsService>();
        builder.RegisterService<DonationService>();
        builder.RegisterService<GameDonationService>();
        builder.RegisterService<PremiumShopService>();
        builder.RegisterService<CaseCatalogService>();
        builder.RegisterService<CaseOpeningService>();
        builder.RegisterService<CaseTabPresenter>();
    }
}
