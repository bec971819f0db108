/*
 * Puts the crate run, the car loans, the booth shows and their keeper into the container, which
 * connects them.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fair;

/// <summary>Ten booths on Fair Lane.</summary>
public sealed class FairFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<CrateRun>();
        builder.RegisterService<FairCar>();
        builder.RegisterService<FairShows>();
        builder.RegisterService<FairKeeper>();
    }
}
