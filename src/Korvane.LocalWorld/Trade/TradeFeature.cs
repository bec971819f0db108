/*
 * Registers the one service that runs swaps and gifts of cash between people.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Trade;

/// <summary>Swaps between two people.</summary>
public sealed class TradeFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<TradeKeeper>();
}
