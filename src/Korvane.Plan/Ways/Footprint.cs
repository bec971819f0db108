using System.Numerics;

namespace Korvane.Plan;

/// <summary>Something on the map to keep away from: all that lies within a radius of the line between two points.</summary>
public readonly record struct Footprint(Vector2 From, Vector2 To, float Radius)
{
    public Footprint(Vector2 place, float radius) : this(place, place, radius) { }

    /// <summary>A long thing, by its middle and half its measures.</summary>
    public static Footprint Along(Vector2 middle, Vector2 direction, float halfLength, float halfWidth)
    {
        var half = direction * Math.Max(halfLength - halfWidth, 0);
        return new Footprint(middle - half, middle + half, halfWidth);
    }

    /// <summary>The point of its line that is nearest to a place.</summary>
    public Vector2 Nearest(Vector2 place)
    {
        var line = To - From;
        var square = line.LengthSquared();
        return square < 1e-6f ? From : From + line * Math.Clamp(Vector2.Dot(place - From, line) / square, 0, 1);
    }

    public bool IsWithin(float metres, Vector2 place) =>
        Vector2.DistanceSquared(Nearest(place), place) < (Radius + metres) * (Radius + metres);

    /// <summary>Its line runs between two places.</summary>
    public bool Divides(Vector2 one, Vector2 other) =>
        Polygon.Cross(other - one, From - one) * Polygon.Cross(other - one, To - one) < 0
            && Polygon.Cross(To - From, one - From) * Polygon.Cross(To - From, other - From) < 0;

    /// <summary>So near to another one that doesn't cross it.</summary>
    public bool IsWithin(float metres, in Footprint other) => IsWithin(metres + other.Radius, other.From) || IsWithin(metres + other.Radius, other.To)
        || other.IsWithin(metres + Radius, From) || other.IsWithin(metres + Radius, To);
}
