/*
 * Plugs trading into the game: it lists NetworkTradeProvider as a player part under the number 29
 * and registers TradeService with the game's container.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Trade;

/// <summary>Swaps between two people who stand together.</summary>
public sealed class TradeFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkTradeProvider>(29)];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<TradeService>();
}
