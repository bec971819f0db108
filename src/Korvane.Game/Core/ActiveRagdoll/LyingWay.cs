using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>
/// How a fallen body tells others the way it lies: its player faces where the clip of getting up begins, and leans a little
/// to the back or to the front, as the body has fallen.
/// </summary>
internal static class LyingWay
{
    private const float Lean = 5; // degrees; the way to others keeps half a degree
    private const float UpsideDown = 0.95f, HalfFallen = 0.5f; // cosines of the angle between the back and the vertical

    private static readonly float LeastLean = MathF.Sin(float.DegreesToRadians(Lean / 2));

    /// <summary>Towards the feet on the back, towards the head on the belly. Null for somebody who stands, sits or hangs.</summary>
    public static Quaternion? FacingOf(Transform hips)
    {
        if (hips.Up.Y is > HalfFallen or < -UpsideDown)
            return null;

        var isOnBack = hips.Forward.Y >= 0;
        return Rotations.Look((isOnBack ? -hips.Up : hips.Up).X0Z()) * Rotations.FromEuler(isOnBack ? -Lean : Lean, 0, 0);
    }

    /// <summary>How the hips of somebody lie who has come to rest before; on the back if their own machine hasn't told yet.</summary>
    public static Quaternion HipsOf(Transform player)
    {
        var (head, belly) = WayOf(player.Forward);
        return Rotations.Look(belly, head);
    }

    /// <summary>
    /// Radians by which the hips still have to turn until they lie as their own machine has told; zero as long as it hasn't.
    /// </summary>
    public static Vector3 TurnOf(Quaternion hips, Transform player)
    {
        var front = player.Forward;
        if (MathF.Abs(front.Y) < LeastLean)
            return Vector3.Zero;

        var (head, belly) = WayOf(front);
        var up = Vector3.Transform(Vector3.UnitY, hips);
        if (up.Y > HalfFallen)
            return Rotations.TurnBetween(hips, Rotations.Look(belly, head));

        // Whoever lies turns on the ground and rolls over. The shortest way could lead over the head.
        return Vector3.UnitY * AngleAbout(Vector3.UnitY, up.X0Z(), head) + up * AngleAbout(up, Vector3.Transform(Vector3.UnitZ, hips), belly);
    }

    private static (Vector3 Head, Vector3 Belly) WayOf(Vector3 front) =>
        front.Y > -LeastLean ? (-front.X0Z(), Vector3.UnitY) : (front.X0Z(), -Vector3.UnitY);

    private static float AngleAbout(Vector3 axis, Vector3 from, Vector3 to) =>
        MathF.Atan2(Vector3.Dot(axis, Vector3.Cross(from, to)), Vector3.Dot(from, to));
}
