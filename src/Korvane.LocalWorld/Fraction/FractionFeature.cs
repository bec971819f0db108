/*
 * Registers the services of factions with the container; those that implement IScopeStart, such as
 * FactionStores, FactionKeeper and FactionWords, set up their points, answers and console words
 * when the scope starts.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction;

/// <summary>Membership, ranks, working days and common stores of the nine factions.</summary>
public sealed class FractionFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Memberships>();
        builder.RegisterService<Rosters>();
        builder.RegisterService<Duties>();
        builder.RegisterService<FactionStores>();
        builder.RegisterService<Workshops>();
        builder.RegisterService<FactionKeeper>();
        builder.RegisterService<FactionWords>();
    }
}
