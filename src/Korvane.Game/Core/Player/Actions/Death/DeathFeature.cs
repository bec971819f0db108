/*
 * Registers the services of a knockdown and gives the player its two network components:
 * ClientDeathService listens to the one for the victim, ReviveService sends the helper's requests
 * through the other.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.DeathScreen;
using Quillon.Scopes;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Somebody goes down, waits for help, and gets up again.</summary>
public sealed class DeathFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkDeathProvider>(39), PlayerPart.Of<NetworkReviveProvider>(40)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<ReviveService>();
        builder.RegisterService<ClientDeathService>();
        builder.RegisterService<DeathScreenPresenter>();
    }
}
