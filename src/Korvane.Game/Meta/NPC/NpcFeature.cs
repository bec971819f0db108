/*
 * Plugs the city's people into the game: NetworkNpc as a networked object, the offer to talk for
 * an NpcTriggerMarker, the interaction provider as a part of the player, and NpcService, which
 * runs the talks.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.NPC;

public sealed class NpcFeature : Feature
{
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkNpc>()];

    public override IEnumerable<TriggerTypeSprite> Offers => [TriggerTypeSprite.Of<NpcTriggerMarker>(MaterialIconKind.MessageText, "_offerTalk")];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkNpcInteractionProvider>(22)];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<NpcService>();
}
