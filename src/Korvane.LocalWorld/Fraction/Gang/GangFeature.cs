/*
 * Registers the services for captures, drawings, territories and the commands of gangs, so that
 * the container can hand them to each other.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction.Gang;

/// <summary>Territories, fights and drawings.</summary>
public sealed class GangFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Captures>();
        builder.RegisterService<Drawings>();
        builder.RegisterService<GangKeeper>();
        builder.RegisterService<Turf>();
    }
}
