/*
 * Registers the vehicle services with the Autofac container, which hands them to each other
 * through their constructors. VehicleWords, for example, asks for WorldVehicles, Seating and
 * Roadside, so taking one of those out of this list breaks the console commands as well.
 */
using Autofac;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Cars that players drive, open, fill and park.</summary>
public sealed class VehiclesFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        // One ready object with its default values, shared by whoever asks for this type.
        builder.RegisterInstance(new ServerVehicleRadialInteractionConfig());
        builder.RegisterService<WorldVehicles>();
        builder.RegisterService<Loans>();
        builder.RegisterService<Seating>();
        builder.RegisterService<Roadside>();
        builder.RegisterService<VehicleLocks>();
        builder.RegisterService<Pumps>();
        builder.RegisterService<FuelCans>();
        builder.RegisterService<Shifts>();
        builder.RegisterService<VehicleKeeper>();
        builder.RegisterService<VehicleBodyKeeper>();
        builder.RegisterService<FuelTanks>();
        builder.RegisterService<ParkedVehicles>();
        builder.RegisterService<VehicleWords>();
    }
}
