/*
 * Plugs the army's parts into the game: the networked wall, the offer shown at a wall section, the
 * soldier's own player part, and the services for guard duty, walls and guard reports.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Army;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Army;

public sealed class ArmyFeature : Feature
{
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkArmyWall>()];

    /// <summary>
    /// The key given here is the one for cutting. ArmyWallTriggerMarker overrides OfferKey and
    /// answers with "_offerMendWall" while its section is broken.
    /// </summary>
    public override IEnumerable<TriggerTypeSprite> Offers =>
        [TriggerTypeSprite.Of<ArmyWallTriggerMarker>(MaterialIconKind.Wall, "_offerCutWall")];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkArmyFractionProvider>(37, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<ArmyGuardService>();
        builder.RegisterService<ArmyWallService>();
        builder.RegisterService<ArmyGuardReportViewPresenter>();
    }
}
