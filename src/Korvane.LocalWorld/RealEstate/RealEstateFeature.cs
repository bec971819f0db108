/*
 * Registers Homes and HomeKeeper with the container, which can then hand the first to the second.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.RealEstate;

/// <summary>Homes and the realtor.</summary>
public sealed class RealEstateFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Homes>();
        builder.RegisterService<HomeKeeper>();
    }
}
