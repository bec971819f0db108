/*
 * Builds cars and motorcycles in two stages. The public builders choose a model, an input sync and
 * a network transform, and the private Build adds them to the parts that both kinds share. Dress
 * then adds the client's own parts, and it reads the input sync to learn what kind of vehicle it
 * was given, so the networked parts have to be there first.
 */
using Korvane.Game.Core.Intersection;
using Korvane.Game.Core.Radio;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.Game.Core.Vehicle.PaintColor;
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Infrastructure.Camera;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle;

/// <summary>A vehicle as it arrives: its networked parts, in the order that client and server share.</summary>
public static class VehicleObject
{
    private const float CameraHeight = 1.3f;

    public static GameObject BuildCar() => BuildCar<NetworkImpartialCarModel>();

    /// <summary>Put together from parts.</summary>
    public static GameObject BuildPartialCar() => BuildCar<NetworkPartialCarModel>();

    /// <summary>
    /// Both motorcycles have the same name, model and transform. They differ in the input sync
    /// alone, which Dress later uses to choose the controller.
    /// </summary>
    public static GameObject BuildMotorcycle() =>
        Build<NetworkImpartialMotoModel, ArcadeMotoInputSync>("Motorcycle", new ReconcilingMotoNetworkTransform());

    public static GameObject BuildJointMotorcycle() =>
        Build<NetworkImpartialMotoModel, CustomMotoInputSync>("Motorcycle", new ReconcilingMotoNetworkTransform());

    /// <summary>What only a client needs to drive, light and hear it. The visible model follows later.</summary>
    public static void Dress(GameObject vehicle)
    {
        vehicle.Layer = Layers.Vehicles;
        vehicle.Add(new Body { IsKinematic = true, Interpolate = true, SolverIterations = 6 }); // it would fall before it has wheels
        vehicle.Add<BoxBounds>();
        vehicle.Add<VehiclePaint>();
        vehicle.Add<VehicleEmissionLightController>();
        vehicle.Add<RadioBehaviour>();
        vehicle.Add(TriggerDetector.Build(new BoxCollider()));
        vehicle.Add(CameraPoint());
        // The input sync decides the kind. Whatever lacks CarInputSync is dressed as a motorcycle,
        // so a third kind of vehicle needs a branch of its own here.
        if (vehicle.Find<CarInputSync>() is not null)
        {
            vehicle.Add(new CarController { UpdatesItself = false });
            vehicle.Add<CarStateListener>();
            vehicle.Add<Car>();
        }
        else
        {
            // The type argument is needed: the two controllers are siblings, and the conditional
            // has no common type of its own to infer. Without a CustomMotoInputSync the arcade
            // controller is taken.
            vehicle.Add<BaseMotoController>(vehicle.Find<CustomMotoInputSync>() is null ? new ArcadeMotoController() : new CustomMotoController());
            vehicle.Add<VehicleLightsInputController>();
            vehicle.Add<MotoStateListener>();
            vehicle.Add<Motorcycle>();
        }
    }

    /// <summary>The player looks around with the point, and reversing turns what it stands on.</summary>
    private static GameObject CameraPoint()
    {
        // The outer object holds the height and the turn, the inner one the follow behaviour, so
        // the two rotations don't overwrite each other.
        var (turn, point) = (new GameObject("Camera turn"), new GameObject("Camera point"));
        turn.Transform.LocalPosition = new(0, CameraHeight, 0);
        turn.Add(point);
        point.Add(new VehicleCameraFollow { Parent = turn.Transform });
        return turn;
    }

    private static GameObject BuildCar<TModel>() where TModel : NetworkCarModel, new()
    {
        // The damage comes after everything that Build adds, so the places of the shared parts are
        // the same for cars and motorcycles.
        var car = Build<TModel, CarInputSync>("Car", new ReconcilingVehicleNetworkTransform());
        car.Add<NetworkCarDamage>();
        return car;
    }

    private static GameObject Build<TModel, TInput>(string name, NetworkTransform transform)
        where TModel : NetworkVehicleModel, new() where TInput : NetworkComponent, new()
    {
        // The order of these calls is the order of the parts. The model is seventh, the input
        // eighth and the transform ninth for either kind, and a car's damage is tenth. A part put
        // in between moves all that follow, so client and server must change together.
        var vehicle = new GameObject(name);
        vehicle.Add<NetworkObject>();
        vehicle.Add<NetworkVehicle>();
        vehicle.Add<NetworkVehicleFuel>();
        vehicle.Add<NetworkSeatsController>();
        vehicle.Add<NetworkDoorsController>();
        vehicle.Add<NetworkOwnershipStreamable>();
        vehicle.Add<TModel>();
        vehicle.Add<TInput>();
        vehicle.Add(transform);
        return vehicle;
    }
}
