using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.StateListener;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>The one camera of the game, and the ways it can look at things.</summary>
public interface ICameraService
{
    ECameraType CurrentCameraType { get; }

    /// <summary>Null until the game's configuration has arrived.</summary>
    Quillon.Rendering.Camera? Camera { get; }

    /// <summary>Null until the game's configuration has arrived.</summary>
    Transform? Transform { get; }

    void SetFollowTarget(ECameraType type, Transform? target);
    void SwitchTo(ECameraType type);
    void SwitchToPrevious();

    /// <summary>Jumps behind the player, for somebody who has just been put elsewhere.</summary>
    void LookAhead();

    /// <summary>Shakes the picture.</summary>
    void AddImpulse(Vector3 direction, float power);

    /// <summary>Turns the view, as a weapon does when it kicks.</summary>
    void AddInputAxesValues(float x, float y);

    void SetOrbit(ECameraType type, VehicleCameraOrbit orbit);

    /// <summary>The camera widens its view and moves back with the speed of this vehicle.</summary>
    void SetVehicleStateListener(IVehicleStateListener listener);

    void ClearVehicleStateListener();

    /// <summary>The virtual camera of a type, such as the orbit of <see cref="ECameraType.Ragdoll"/>.</summary>
    T GetCameraComponent<T>(ECameraType type) where T : class;
}
