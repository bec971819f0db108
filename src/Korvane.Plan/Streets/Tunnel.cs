using System.Numerics;

namespace Korvane.Plan;

/// <summary>The ring road runs through it below the spur of a hill.</summary>
internal static class Tunnel
{
    public static readonly (Vector2 From, Vector2 To) Gallery = (new(-250, 2678), new(150, 2523));

    // Of the vault, from one foot over the top to the other: metres from the middle and above the road.
    public static readonly (float Aside, float Up)[] Inner = [(14.6f, 0), (14.2f, 5), (10, 8.2f), (0, 9.4f), (-10, 8.2f), (-14.2f, 5), (-14.6f, 0)];
    public static readonly (float Aside, float Up)[] Outer = [(17, -1), (16.4f, 6), (11, 10), (0, 11.4f), (-11, 10), (-16.4f, 6), (-17, -1)];

    public static float Length => Vector2.Distance(Gallery.From, Gallery.To);

    /// <summary>Or nearer to the foot of a wall than so many metres.</summary>
    public static bool IsInWall(Vector2 place, float metres)
    {
        var (ahead, from) = (Vector2.Normalize(Gallery.To - Gallery.From), place - Gallery.From);
        var (along, aside) = (Vector2.Dot(from, ahead), Vector2.Dot(from, Polygon.LeftOf(ahead)));
        return along > 0 && along < Length && MathF.Abs(aside) > Inner[0].Aside - metres && MathF.Abs(aside) < Outer[0].Aside + metres;
    }

    /// <summary>Under the vault or in its walls, or nearer to them than so many metres.</summary>
    public static bool IsInGallery(Vector2 place, float metres = 0) => Polygon.Distance(place, Gallery.From, Gallery.To) < Outer[0].Aside + metres;

    /// <summary>Somebody there stays dry. Cheap enough to be asked for each piece of ground.</summary>
    public static bool HasVaultAt(Vector2 place)
    {
        if (place.X < Gallery.From.X - Outer[0].Aside || place.X > Gallery.To.X + Outer[0].Aside || place.Y < Gallery.To.Y - Outer[0].Aside || place.Y > Gallery.From.Y + Outer[0].Aside)
            return false;

        var (ahead, from) = (Vector2.Normalize(Gallery.To - Gallery.From), place - Gallery.From);
        return Vector2.Dot(from, ahead) is var along && along > 0 && along < Length && MathF.Abs(Vector2.Dot(from, Polygon.LeftOf(ahead))) < Inner[0].Aside;
    }
}
