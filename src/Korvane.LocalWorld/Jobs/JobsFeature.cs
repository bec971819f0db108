/*
 * Registers the services behind the jobs, so that the container can build them and pass them to
 * one another, as it does with JobKeeper for EndJobAction. JobKeeper holds the table of jobs, and
 * beginning a type that was not added there is refused.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Honest work and what it pays.</summary>
public sealed class JobsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Wages>();
        builder.RegisterService<JobKeeper>();
        builder.RegisterService<StartJobAction>();
        builder.RegisterService<EndJobAction>();
        builder.RegisterService<PorterKeeper>();
        builder.RegisterService<PortHand>();
        builder.RegisterService<Kerbs>();
        builder.RegisterService<Taxi.TaxiCalls>();
        builder.RegisterService<Taxi.Cabs>();
        builder.RegisterService<Taxi.TaxiGuests>();
        builder.RegisterService<Taxi.ResidentRides>();
        builder.RegisterService<Taxi.PlayerRides>();
        builder.RegisterService<Taxi.CityTaxis>();
        builder.RegisterService<Taxi.TaxiKeeper>();
        builder.RegisterService<Jobs.Truck.LorryKeeper>();
    }
}
