using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Jobs;

/// <summary>Honest work: loads, guests and deliveries.</summary>
public sealed class JobsFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<CarryJobs.ClientCarryJobsSystem>();
        builder.RegisterService<Taxi.TaxiService>();
        builder.RegisterService<Taxi.TaxiPlaces>();
        builder.RegisterService<Taxi.TaxiPresenter>();
        builder.RegisterService<Taxi.TaxiPricePresenter>();
        builder.RegisterService<Truck.TruckJobService>();
    }
}
