/*
 * Finds the vehicle around a player by searching from the root of the player's object, and moves a
 * vehicle through its physics body.
 */
using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle;
using Quillon.Physics;

namespace Korvane.Game.Core.Teleport;

public static class VehicleTeleportUtils
{
    /// <summary>The vehicle that somebody sits in.</summary>
    public static bool TryGetVehicle(IPlayer player, [NotNullWhen(true)] out IVehicle? vehicle) =>
        (vehicle = player.Transform.Object.Root.Find<IVehicle>()) is not null;

    /// <summary>It arrives standing still.</summary>
    public static void SetPositionAndRotation(IVehicle vehicle, Vector3 position, Quaternion rotation)
    {
        // Both speeds are cleared, or the body would go on from the new place with its old motion.
        var body = vehicle.Transform.Object.Get<Body>();
        (body.Velocity, body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        body.Teleport(position, rotation);
    }
}
