/*
 * Declares what the staff's panel adds to the game: a network part for the player, and the
 * container registrations for the tabs, their helpers and the panel itself. The presenters receive
 * each other and the cheat services through their constructors, so a type missing here fails when
 * something that needs it is resolved.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.AdminPanel.Cheats;
using Quillon.Scopes;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>The staff's panel with its tabs, and the keys of the staff.</summary>
public sealed class AdminFeature : Feature
{
    /// <summary>
    /// The number and the private flag are passed on with the part; change them only together with
    /// whatever relies on them.
    /// </summary>
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkAdminProvider>(26, isPrivate: true)];

    /// <summary>
    /// Autofac looks up constructor parameters on resolving, so a type may be registered after one
    /// that needs it, as long as both are here.
    /// </summary>
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterScoped<PictureCheats>();
        builder.RegisterScoped<PositionCheats>();
        builder.RegisterScoped<StoryCheats>();
        builder.RegisterScoped<BodyCheats>();
        builder.RegisterScoped<WorldCheats>();
        // AdminConsolePresenter takes this service as the last handler before the server.
        builder.RegisterScoped<LocalAdminCommandService>();
        builder.RegisterService<AdminBindsPresenter>();
        builder.RegisterService<AdminGiveItemPresenter>();
        builder.RegisterService<AdminFractionInvitePresenter>();
        builder.RegisterService<AdminGiveLicensePresenter>();
        builder.RegisterService<AdminBusinessSalePresenter>();
        builder.RegisterService<AdminGangZonePresenter>();
        builder.RegisterService<AdminConsolePresenter>();
        builder.RegisterService<AdminChatPresenter>();
        builder.RegisterService<AdminPenaltyPopupPresenter>();
        builder.RegisterScoped<AdminPenaltyHistoryPresenter>();
        builder.RegisterService<AdminPlayerPresenter>();
        builder.RegisterService<AdminReportsPresenter>();
        builder.RegisterService<AdminTeleportPresenter>();
        builder.RegisterService<AdminVehiclePresenter>();
        builder.RegisterService<AdminLogsPresenter>();
        builder.RegisterService<AdminTestPresenter>();
        builder.RegisterService<AdminCodePresenter>();
        builder.RegisterService<AdminPanelPresenter>();
        builder.RegisterService<SpectateIntentPresenter>();
    }
}
