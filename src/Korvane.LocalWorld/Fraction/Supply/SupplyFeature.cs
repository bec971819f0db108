/*
 * Registers SupplyRuns as a service in the container, which is all this feature adds.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction.Supply;

/// <summary>Supply runs of the factions.</summary>
public sealed class SupplyFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<SupplyRuns>();
}
