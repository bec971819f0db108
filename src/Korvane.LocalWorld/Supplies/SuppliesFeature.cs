/*
 * Puts SupplyRuns into the container as a service when the feature is registered.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Supplies;

/// <summary>Supply runs of the factions.</summary>
public sealed class SuppliesFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<SupplyRuns>();
}
