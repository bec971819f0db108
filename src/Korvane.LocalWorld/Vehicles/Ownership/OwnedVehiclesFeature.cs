/*
 * Registers the services of vehicle ownership with the container, which joins them through their
 * constructors. OwnedCarWords, for one, takes Garages and ParkingRents, and OwnershipKeeper takes
 * Dealers, TestDrives and CarSales, so a service removed here has to be looked for in the
 * constructors of the others.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Buying, keeping, lending, parking, losing and selling vehicles.</summary>
public sealed class OwnedVehiclesFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<ParkingLots>();
        builder.RegisterService<Garages>();
        builder.RegisterService<StrayNumbers>();
        builder.RegisterService<OwnersLists>();
        builder.RegisterService<ParkingRents>();
        builder.RegisterService<CarKeys>();
        builder.RegisterService<CarSales>();
        builder.RegisterService<Towing>();
        builder.RegisterService<ImpoundLotAction>();
        builder.RegisterService<Dealers>();
        builder.RegisterService<TestDrives>();
        builder.RegisterService<OwnershipKeeper>();
        builder.RegisterService<DeveloperVehicles>();
        builder.RegisterService<OwnedCarWords>();
    }
}
