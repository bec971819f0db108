/*
 * Puts the services of this namespace into the Autofac container, where constructors get one
 * another from: DonationKeeper takes KvSales and Cases, Cases takes Presents, and Milestones takes
 * PremiumKeeper.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Donation;

/// <summary>The KV shop, cases, premium, gifts and achievements.</summary>
public sealed class DonationFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Presents>();
        builder.RegisterService<KvSales>();
        builder.RegisterService<Cases>();
        builder.RegisterService<DonationKeeper>();
        builder.RegisterService<PremiumKeeper>();
        builder.RegisterService<Milestones>();
        builder.RegisterService<GiftKeeper>();
        builder.RegisterService<Achievements>();
    }
}
