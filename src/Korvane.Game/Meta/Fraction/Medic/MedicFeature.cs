/*
 * Adds the medic faction to the game: its network provider becomes a player part, and
 * MedicFractionService is registered to show the calls.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Medic;

public sealed class MedicFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkMedicFractionProvider>(36)];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<MedicFractionService>();
}
