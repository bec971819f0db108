/*
 * Builds and fits a handful of fleet cars, with and without sirens, and checks that the animator
 * for emergency lights is found on a car exactly when its siren text isn't empty.
 */
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Core.Vehicle.EmissionLight;

namespace Korvane.Content.Tests.Vehicles;

public sealed class SirenTests
{
    [Fact]
    public void Blue_lights_flash_on_those_vehicles_that_have_a_siren()
    {
        var meshes = new VehicleMeshes();
        FleetCar[] cars = [Fleet.Police, Fleet.PoliceOffRoad, Fleet.Ambulance, Fleet.Taxi, Fleet.Lorry, Fleet.All[0]];
        Assert.All(cars, car => Assert.Equal(car.Siren.Length > 0,
            VehicleFitter.Fit(new VehicleBuilder(meshes).Build(car.Model, car.Livery)).FindInChildren<EmergencyLightsAnimator>() is not null));
    }
}
