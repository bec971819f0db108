/*
 * Plugs the jobs into the game: PlayerParts lists the network components that go on a player,
 * RegisterGame the services that work with them.
 */
using Autofac;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Jobs;

/// <summary>Honest work: loads, guests and deliveries.</summary>
public sealed class JobsFeature : Feature
{
    /// <summary>
    /// ClientCarryJobsSystem looks up its provider on the player's object, and the taxi provider
    /// reads the job from NetworkJobsSystem there, so leaving out a part breaks its users.
    /// </summary>
    public override IEnumerable<PlayerPart> PlayerParts =>
    [
        PlayerPart.Of<NetworkJobsSystem>(10, isPrivate: true), PlayerPart.Of<NetworkCarryJobsProvider>(51),
        PlayerPart.Of<NetworkTaxiJobProvider>(52), PlayerPart.Of<NetworkTruckJobProvider>(53),
    ];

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
