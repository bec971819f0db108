/*
 * Puts the lease, auction and business keeper services of this namespace into the container, which
 * creates and connects them.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Enterprise;

/// <summary>Businesses and their auctions.</summary>
public sealed class EnterpriseFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Leases>();
        builder.RegisterService<Auctions>();
        builder.RegisterService<BusinessKeeper>();
    }
}
