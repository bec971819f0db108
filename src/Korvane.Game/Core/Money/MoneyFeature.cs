/*
 * Plugs money into the game: a point offer, the player's network component for money, and the
 * services. The hard currency is registered for the whole project, while the sounds and the cash
 * machine belong to a game.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.CashMachine;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Core.Money;

/// <summary>Money that comes, goes and is heard.</summary>
public sealed class MoneyFeature : Feature
{
    public override IEnumerable<PointOffer> PointOffers => [new("cash_", MaterialIconKind.CashMultiple, "_offerCash")];

    /// <summary>
    /// Marked private, unlike the part that carries the name over a head.
    /// </summary>
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkMoneyProvider>(15, isPrivate: true)];

    public override void RegisterProject(ContainerBuilder builder) => builder.RegisterService<HardCurrencyService>();

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<MoneySounds>();
        builder.RegisterService<CashMachineService>();
    }
}
