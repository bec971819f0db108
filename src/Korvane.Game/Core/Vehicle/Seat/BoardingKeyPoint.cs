using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.EmptySpaceFinder;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Seat;

/// <summary>Where somebody stands before getting in and after getting out.</summary>
public sealed class BoardingKeyPoint : Component
{
    private const float Clearance = 0.1f; // above the ground, and below the top of the head
    private const float EyesAboveSeat = 0.5f;

    public required ESitSide SitSide { get; init; }

    /// <summary>A standing person fits, and nothing lies between here and the seat.</summary>
    /// <param name="included">The vehicle and the person: they are never in the way.</param>
    public bool IsSpaceEmpty(Transform seat, PlayerColliderData collider, params IReadOnlyList<GameObject> included)
    {
        var world = Host.Get<PhysicsWorld>();
        var feet = Transform.Position + Vector3.UnitY * Clearance;
        var bottom = feet + Vector3.UnitY * collider.Radius;
        var top = feet + Vector3.UnitY * (collider.Height - 2 * Clearance - collider.Radius);
        return world.CapsuleCheck(bottom, top, collider.Radius, included)
            && world.RaycastCheck(seat.Position + seat.Up * EyesAboveSeat, feet + Vector3.UnitY * EyesAboveSeat, included);
    }
}
