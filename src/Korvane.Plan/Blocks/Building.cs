using System.Numerics;

namespace Korvane.Plan;

/// <summary>A house as a footprint with floors on it.</summary>
public sealed class Building
{
    /// <summary>Metres from a flat roof to the top of the low wall around it.</summary>
    internal const float ParapetHeight = 0.85f;

    internal Building(Vector2[] front, Vector2[] back, float ground, BuildingLook look, int seed)
    {
        Outline = [.. front, .. back.Reverse()];
        (FrontCount, Ground, Look, Seed) = (front.Length, ground, look, seed);
        Centre = Polygon.Centroid(Outline);
    }

    /// <summary>Counter-clockwise, beginning on the street; the last <see cref="FrontCount"/> points mirror the first ones behind the house.</summary>
    public Vector2[] Outline { get; }

    /// <summary>Whether neighbours may lean on that wall of the outline, so that it has no windows.</summary>
    internal bool IsBlank(int wall) => Look.IsAttached && (wall == FrontCount - 1 || wall == Outline.Length - 1);

    /// <summary>Points along the street: two, or three around a corner.</summary>
    public int FrontCount { get; }

    /// <summary>Height of the door step above the sea.</summary>
    public float Ground { get; }

    /// <summary>From the door step to the eaves.</summary>
    public float Height => Look.GroundFloorHeight + Look.UpperFloors * Look.FloorHeight;

    public float Top => Ground + Height;
    public Vector2 Centre { get; }

    /// <summary>What it is known for, if anything.</summary>
    public Place? Place { get; internal set; }

    /// <summary>The middle of the front, and the direction away from the house.</summary>
    internal (Vector2 Middle, Vector2 Facing) Doorway
    {
        get
        {
            var (from, to) = FrontSide(0);
            return ((from + to) / 2, -Polygon.LeftOf(Vector2.Normalize(to - from)));
        }
    }

    /// <summary>The same of the door that people live behind. Only a house with a name has it in the middle.</summary>
    internal (Vector2 Middle, Vector2 Facing) HouseDoor
    {
        get
        {
            var (from, to) = FrontSide(0);
            var bays = Math.Max((int)MathF.Round(Vector2.Distance(from, to) / Look.BayWidth), 1);
            return Place is null ? (Vector2.Lerp(from, to, (DoorBay(bays) + 0.5f) / bays), Doorway.Facing) : Doorway;
        }
    }

    internal BuildingLook Look { get; set; }

    /// <summary>Its roof slopes to all four sides.</summary>
    internal bool IsHipped => Look.Roof == RoofKind.Hip && FrontCount == 2;

    /// <summary>The way to the courtyard that it has made room for.</summary>
    public Passageway? Passage { get; internal init; }

    internal int Seed { get; }

    /// <summary>Which of the window bays of a front holds the house door.</summary>
    internal int DoorBay(int bays) => Place is null ? Seed % bays : bays / 2;

    /// <summary>The two ends of a piece of the front.</summary>
    internal (Vector2 From, Vector2 To) FrontSide(int index) => (Outline[index], Outline[index + 1]);

    /// <summary>The point behind the house that belongs to a point of the front.</summary>
    internal Vector2 Behind(int frontPoint) => Outline[^(frontPoint + 1)];

    /// <summary>The line in which a pitched roof ends, with a point for each one of the front, and how steep it rises to there.</summary>
    internal (Vector3[] Points, float Slope) Ridge()
    {
        const float Pitch = 0.52f, Lowest = 0.8f, Highest = 5, LongestHip = 0.42f;
        var depth = Enumerable.Range(0, FrontCount).Min(i => Vector2.Distance(Outline[i], Behind(i)));
        var rise = Math.Clamp(depth / 2 * Pitch, Lowest, Highest);
        var points = new Vector3[FrontCount];
        for (var i = 0; i < points.Length; i++)
            points[i] = new((Outline[i].X + Behind(i).X) / 2, Top + rise, (Outline[i].Y + Behind(i).Y) / 2);
        if (IsHipped)
        {
            var inward = (points[1] - points[0]) * Math.Min(depth / 2 / Math.Max(Vector3.Distance(points[0], points[1]), 1), LongestHip);
            (points[0], points[1]) = (points[0] + inward, points[1] - inward);
        }

        return (points, rise / Math.Max(depth / 2, 0.5f));
    }

    /// <summary>The low walls around a flat roof, by the two ends of each.</summary>
    internal IEnumerable<(Vector2 From, Vector2 To)> Parapets()
    {
        for (var i = 0; i < Outline.Length && Look.Roof is RoofKind.Flat or RoofKind.Saw; i++)
            yield return (Outline[i], Outline[(i + 1) % Outline.Length]);
    }

    /// <summary>Boxes with four corners that together fill the footprint.</summary>
    internal IEnumerable<Vector2[]> Parts() => Parts(Outline);

    /// <summary>The same of a footprint whose walls have moved.</summary>
    internal IEnumerable<Vector2[]> Parts(Vector2[] outline)
    {
        for (var i = 0; i + 1 < FrontCount; i++)
            yield return [outline[i], outline[i + 1], outline[^(i + 2)], outline[^(i + 1)]];
    }
}
