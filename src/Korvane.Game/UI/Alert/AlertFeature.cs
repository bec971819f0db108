/*
 * Registers the alert service and the message broker for the game, and adds two network providers
 * to the parts of a player.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.UI.Alert;

/// <summary>Announcements over the whole screen.</summary>
public sealed class AlertFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts =>
    [
        PlayerPart.Of<NetworkNotificationProvider>(13), PlayerPart.Of<NetworkPopUpProvider>(14),
    ];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<AlertService>();
        // AlertService takes its ISubscriber of AlertMessage from the container, so the two
        // registrations belong together.
        builder.RegisterBroker<AlertMessage>();
    }
}
