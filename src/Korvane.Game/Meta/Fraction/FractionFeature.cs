/*
 * Gives each player a private faction part, and registers the game's faction service together with
 * the presenter that asks about clothes at the end of a shift.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction;

/// <summary>Membership in a faction, and its working day.</summary>
public sealed class FractionFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkFractionProvider>(32, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<FractionService>();
        builder.RegisterService<AlternativeClothesPresenter>();
    }
}
