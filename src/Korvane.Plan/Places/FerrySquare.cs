using System.Numerics;

namespace Korvane.Plan;

/// <summary>
/// Where everybody arrives: a long square between two rows of cafés, with the ferry at one end and the gate to Fair Lane at the
/// other. It is laid out by hand, in metres east and north of the fountain, along the line that its two streets share.
/// </summary>
public static class FerrySquare
{
    internal static readonly Vector2 North = new(-0.1564f, 0.9877f), East = -Polygon.LeftOf(North);

    public static Vector2 Fountain { get; } = new(-2847, -1694);

    /// <summary>Newcomers look over the fountain to the ferry from here. Nothing stands within six metres.</summary>
    public static Vector2 Arrival => At(0, 14);

    internal static Vector2 Berth => new(-2836, -1801.5f);

    /// <summary>Away from the edge of the quay.</summary>
    internal static Vector2 Inland => new(-0.0919f, 0.9958f);

    /// <summary>The land of the houses that make the square narrow, with a passage through each side.</summary>
    internal static IEnumerable<Vector2[]> Wings => ((float[][])
    [
        [-41.5f, -44, -19, -38, -19, 20, -46.5f, 20], [-47, 27, -19, 27, -15, 84, -44, 80],
        [19, -38, 47.2f, -42, 44.2f, 20, 19, 20], [19, 27, 44.2f, 27, 44, 94, 15, 88],
    ]).Select(wing => Array.ConvertAll(Outlines.Of(wing), corner => At(corner.X, corner.Y)));

    /// <summary>What of its land is free of houses: the quay, the square, and the two passages.</summary>
    internal static IEnumerable<Vector2[]> OpenGround(Vector2[] land)
    {
        const float Side = 17, Quay = -45, PassageFrom = 20, PassageTo = 27;
        var (east, north) = (Vector2.Dot(Fountain, East), Vector2.Dot(Fountain, North));
        yield return Keep(land, -North, -(north + Quay));
        var town = Keep(land, North, north + Quay);
        yield return Keep(Keep(town, East, east - Side), -East, -(east + Side));
        foreach (var side in (int[])[-1, 1])
            yield return Keep(Keep(Keep(town, East * side, east * side + Side), North, north + PassageFrom), -North, -(north + PassageTo));

        static Vector2[] Keep(Vector2[] shape, Vector2 normal, float border)
        {
            var kept = new Vector2[shape.Length * 2 + 2];
            return kept[..Polygon.Clip(shape, kept, normal, border)];
        }
    }

    internal static bool Is(Block block) => Polygon.Contains(block.Outline, Fountain);

    /// <summary>The square and the quay before it.</summary>
    internal static bool Covers(Vector2 place) => Vector2.Dot(place - Fountain, East) is > -46 and < 46 && Vector2.Dot(place - Fountain, North) is > -100 and < 90;

    internal static Vector2 At(float east, float north) => Fountain + East * east + North * north;
}
