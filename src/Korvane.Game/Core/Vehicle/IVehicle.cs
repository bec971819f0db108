using Korvane.Game.Core.Intersection;
using Korvane.Game.Core.Radio;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Sound;
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Update;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle;

/// <summary>A car or a motorcycle, as the rest of the game sees it. It can be used once it is initialized.</summary>
public interface IVehicle : IInteriorSoundSource
{
    /// <summary>Its model stands and all its components work.</summary>
    bool IsInitialized { get; }

    Transform Transform { get; }
    Body Rigidbody { get; }

    /// <summary>What others bump into. Null until its model stands.</summary>
    Collider? Collider { get; }

    BoxBounds BoxBounds { get; }
    IVehicleStateListener StateListener { get; }
    IVehicleModel Model { get; }
    IVehicleFuel Fuel { get; }
    NetworkVehicle NetworkVehicle { get; }
    NetworkSeatsController NetworkSeats { get; }
    NetworkDoorsController NetworkDoors { get; }
    IEmissionLightController EmissionLightController { get; }
    IOwnershipStreamable OwnershipStreamable { get; }

    /// <summary>Finds what the vehicle drives through.</summary>
    TriggerDetector TriggerDetector { get; }

    /// <summary>By which people on foot find it. Null until it is initialized.</summary>
    VehicleTriggerMarker? TriggerMarker { get; }

    VehicleCameraFollow CameraFollow { get; }

    /// <summary>Null for a vehicle without one.</summary>
    RadioBehaviour? RadioBehaviour { get; }

    /// <summary>Called once a frame with the vehicle, which spares them a place of their own in the update service.</summary>
    List<IUpdatable> ClientUpdatables { get; }

    event Action? Initialized;

    /// <summary>Whoever holds the vehicle lets go of it now.</summary>
    event Action? Destroying;

    /// <summary>Calls back once: now, or when the vehicle is initialized.</summary>
    void GetInitialized(Action<IVehicle>? callback);

    /// <summary>The local player takes or leaves the controls.</summary>
    void SetCanControl(bool canControl);

    /// <summary>The tag tells others that the local player is inside.</summary>
    void SetColliderTag(string tag);

    /// <summary>The vehicle has gone under, or is out of the water again.</summary>
    void SetSink(bool isActive);

    /// <summary>Steps the headlights: off, low, low and high.</summary>
    void TurnLight();
    void TurnHazard();
}
