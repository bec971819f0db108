using Korvane.Game.Core.Vehicle.Door;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.StateListener;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Finds everything in a finished model that the car's controller drives, breaks or lights.</summary>
internal static class CarAssembly
{
    public static void Connect(Car car)
    {
        var controller = car.Controller;
        foreach (var wheel in car.Object.FindAllInChildren<CarWheel>())
            Place(controller, wheel);
        if (car.Object.FindInChildren<CarBody>() is { } body)
            (controller.Handling, controller.Grounds) = (body.Handling, body.Grounds);
        controller.SteeringWheel = car.Object.FindInChildren<CarInterior>()?.SteeringWheel;
        controller.Initialize(new CarParts
        {
            Damageable = car.Object.FindAllInChildren<ICarDamageable>(),
            Exhausts = car.Object.FindAllInChildren<CarExhaust>(),
            Metal = [.. car.Object.FindAllInChildren<DentedPanel>().Select(panel => panel.Metal)],
        });

        foreach (var headlight in car.Object.FindAllInChildren<VehicleHeadlight>())
            headlight.Follow((IVehicleLightsStateListener)car.StateListener);
        foreach (var lid in car.Object.FindAllInChildren<VehicleLid>())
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
