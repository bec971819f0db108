using System.Numerics;
using Quillon.Maths;

namespace Quillon.Rendering;

/// <summary>
/// Places from which a camera can see a point, from straight behind it up to nearly above. Beside walls, below roofs and between
/// vehicles it tells from how high there is room.
/// </summary>
/// <param name="View">The direction in which the camera looks as long as nothing is in the way.</param>
internal readonly record struct Lookout(ICameraObstacles? Obstacles, Vector3 Point, Quaternion View, float Distance, GameObject? Target)
{
    public const float Radius = 0.2f; // of a camera, in metres

    private const float Apart = Radius + 0.1f; // metres from what a camera must not begin in

    private const float Trifle = 0.02f; // in the cosine of the angle to the wall of a house

    private const float Steepest = 85, Step = 10, Precision = 0.1f; // degrees
    private const float RiseSpeed = 500, SinkSpeed = 60, UnseenSpeed = 240, Unseen = 45; // degrees in a second, also from where the target isn't in the picture

    /// <summary>With less room it stands inside of the house behind; 0 keeps out of houses.</summary>
    public float Cramped { get; init; }

    /// <summary>How squarely the house must lie behind for that: the cosine of the angle to its wall.</summary>
    public float LeastFacing { get; init; }

    /// <summary>It was inside the last time, and doesn't come out for a trifle.</summary>
    public bool WasInHouse { get; init; }

    private float Highest => Steepest - Smooth.DeltaAngle(0, Rotations.ToEuler(View).X);

    /// <param name="lift">Degrees by which it looks from higher up than the view.</param>
    public Vector3 BackAt(float lift) => -Vector3.Transform(Vector3.UnitZ, View * Rotations.FromEuler(lift, 0, 0));

    /// <summary>What has sunk is looked for where it went under.</summary>
    /// <param name="surface">Minus infinity where there is no water.</param>
    public static Vector3 OutOfWater(ICameraObstacles? obstacles, Vector3 point, out float surface)
    {
        surface = obstacles?.WaterLevelAt(point) ?? float.NegativeInfinity;
        return point with { Y = Math.Max(point.Y, surface + Apart) };
    }

    /// <summary>What lies on the ground is looked for from just above: a ball doesn't feel what it begins in, and the camera would sink into it.</summary>
    public static Vector3 OffGround(ICameraObstacles? obstacles, Vector3 point, GameObject? target)
    {
        var above = point + Vector3.UnitY * Apart;
        return above - Vector3.UnitY * (obstacles?.Sweep(above, -Vector3.UnitY, Apart, Apart, target) ?? Apart);
    }

    /// <summary>Metres, up to the distance.</summary>
    public float RoomAt(float lift)
    {
        var free = RoomOutdoorsAt(lift);
        return free < Cramped && lift == 0
            ? Math.Max(free, Obstacles!.SweepIntoHouse(Point, BackAt(0), Distance, Radius, Target, WasInHouse ? LeastFacing - Trifle : LeastFacing, out _))
            : free;
    }

    /// <summary>The same for one that is still on its way out of a house.</summary>
    public float RoomInHouseAt(float lift) =>
        Math.Max(RoomAt(lift), Obstacles!.SweepIntoHouse(Point, BackAt(lift), Distance, Radius, Target, leastFacing: 0, out _));

    /// <summary>The wall of the house that lies behind; null when something else does.</summary>
    public Plane? FrontAt(float lift)
    {
        Obstacles!.SweepIntoHouse(Point, BackAt(lift), Distance, Radius, Target, leastFacing: 0, out var front);
        return front == default ? null : front;
    }

    /// <summary>The same without houses that one could look out of.</summary>
    public float RoomOutdoorsAt(float lift) => Obstacles?.Sweep(Point, BackAt(lift), Distance, Radius, Target) ?? Distance;

    /// <summary>The next lift on the way to where there is that much room: up at once, down softly.</summary>
    /// <param name="turned">Degrees by which the player has turned the view meanwhile: it follows that at once, either way.</param>
    public float Approach(float lift, float room, float delta, float turned = 0)
    {
        var goal = FindLift(room);
        if (goal == 0 && RoomOutdoorsAt(0) < Math.Min(room, Distance))
            return 0; // the way into a house begins below
        return Math.Min(Smooth.MoveTowards(lift, goal, (goal > lift ? RiseSpeed : lift > Unseen ? UnseenSpeed : SinkSpeed) * delta + turned), Highest);
    }

    /// <summary>The lowest one that leaves that much room, or else the one with the most.</summary>
    public float FindLift(float room)
    {
        room = Math.Min(room, Distance);
        var (best, most) = (0f, RoomAt(0));
        if (most >= room)
            return 0;

        var end = Highest;
        for (var lift = 0f; lift < end;)
        {
            var last = lift;
            lift = Math.Min(lift + Step, end);
            var free = RoomAt(lift);
            if (free >= room)
                return FindFirst(room, last, lift);
            if (free > most)
                (best, most) = (lift, free);
        }

        return FindMost(Math.Max(best - Step, 0), Math.Min(best + Step, end));
    }

    private float FindFirst(float room, float low, float high)
    {
        while (high - low > Precision) // or the view would rise in jerks
        {
            var middle = (low + high) / 2;
            (low, high) = RoomAt(middle) < room ? (middle, high) : (low, middle);
        }

        return high;
    }

    private float FindMost(float low, float high)
    {
        while (high - low > Precision)
        {
            var (one, other) = (low + (high - low) / 3, high - (high - low) / 3);
            (low, high) = RoomAt(one) < RoomAt(other) ? (one, high) : (low, other);
        }

        return (low + high) / 2;
    }
}
