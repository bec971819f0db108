/*
 * Connects the parts of a car's model to its controller in one pass, which Car starts when the
 * model stands. Connect first puts each wheel in its corner and hands over body and steering
 * wheel, then initializes the controller with the parts that take damage, burn or dent. Tyre
 * traces, lights and doors follow, which need the controller or the car's state listener. Parts
 * that a model lacks are skipped.
 */
using Korvane.Game.Core.Vehicle.CarPhysics;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.MovableLights;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Core.Vehicle.Trunk;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Finds everything in a finished model that the car's controller drives, breaks or lights.</summary>
internal static class CarAssembly
{
    public static void Connect(Car car, CarTracesService traces)
    {
        var controller = car.Controller;
        foreach (var wheel in car.Object.FindAllInChildren<CarWheel>())
            Place(controller, wheel);
        var body = car.Object.FindInChildren<CarBody>();
        if (body is not null)
            (controller.Handling, controller.Grounds) = (body.Handling, body.Grounds);
        controller.SteeringWheel = car.Object.FindInChildren<CarInterior>()?.SteeringWheel;
        var exhausts = car.Object.FindAllInChildren<CarExhaust>();
        // Wheels, handling and steering wheel are assigned above, so they are in place when the
        // controller initializes.
        controller.Initialize(new CarControllerInitializeData
        {
            Damageable = car.Object.FindAllInChildren<ICarDamageable>(),
            Exhausts = exhausts,
            Metal = [.. car.Object.FindAllInChildren<DentedPanel>().Select(panel => panel.Metal)],
        });

        // The source has to run in each frame, or its slides end; as one of the car's updatables
        // it does.
        if (body?.Traces is { } look)
            car.ClientUpdatables.Add(traces.Get(look).Of(controller, exhausts));

        // The state listener of a car must implement the interface for lights too, or this cast
        // throws.
        var beams = (IVehicleLightsStateListener)car.StateListener;
        car.Object.FindInChildren<IMovableLightsController>()?.Initialize(beams);
        foreach (var headlight in car.Object.FindAllInChildren<VehicleHeadlight>())
            headlight.Follow(beams);
        foreach (var lid in car.Object.FindAllInChildren<VehicleJointDoor>())
            lid.Follow(car.StateListener);
    }

    private static void Place(CarController car, CarWheel wheel)
    {
        var place = wheel.Object.FindInParent<CarPartPlace>();
        if (place is { IsExtra: true })
        {
            car.ExtraRear = [.. car.ExtraRear, wheel];
            return;
        }

        // A wheel without a place, or at a location not listed here, stays unassigned. A second
        // wheel for the same corner replaces the first.
        switch (place?.LocationLabel.ToCarPartLocation())
        {
            case ECarPartLocation.LeftFront:
                car.FrontLeft = wheel;
                break;
            case ECarPartLocation.RightFront:
                car.FrontRight = wheel;
                break;
            case ECarPartLocation.LeftRear:
                car.RearLeft = wheel;
                break;
            case ECarPartLocation.RightRear:
                car.RearRight = wheel;
                break;
        }
    }
}
