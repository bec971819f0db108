using Korvane.Game.Core.Vehicle.Model;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>What a driver's client tells of pedals and speed. Nothing impossible gets from there into anybody's physics.</summary>
public abstract class VehicleInputSync : NetworkComponent
{
    private const float MostTurn = 50; // radians a second

    private NetworkVehicleModel Model => field ??= Object.Get<NetworkVehicleModel>();

    /// <summary>Each frame, before the controller's own update.</summary>
    public abstract void BatchedUpdate();

    /// <summary>Pedals, levers and steering go from -1 to 1.</summary>
    protected static float CheckLever(float value) => float.IsFinite(value) ? Math.Clamp(value, -1, 1) : 0;

    protected static Vector3 CheckTurn(Vector3 velocity) => Limit(velocity, MostTurn);

    protected Vector3 CheckVelocity(Vector3 velocity) => Limit(velocity, VehicleMotionCheck.MostSpeed(Model.MaxSpeed));

    private static Vector3 Limit(Vector3 value, float most)
    {
        var length = value.Length();
        return !float.IsFinite(length) ? Vector3.Zero : length > most ? value * (most / length) : value;
    }
}
