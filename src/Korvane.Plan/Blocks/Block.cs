using System.Numerics;

namespace Korvane.Plan;

/// <summary>A piece of ground between the middles of the streets around it.</summary>
public sealed class Block
{
    internal Block(int number, Vector2[] outline, Street[] sides, Crossing[] corners, District district, BlockUse use)
    {
        (Number, Outline, Sides, Corners, District, Use) = (number, outline, sides, corners, district, use);
        Centre = Polygon.Centroid(outline);
        (Min, Max) = Polygon.Bounds(outline);
    }

    public int Number { get; }

    /// <summary>Counter-clockwise.</summary>
    public Vector2[] Outline { get; }

    /// <summary>The street along each side; side n begins at point n.</summary>
    public Street[] Sides { get; }

    /// <summary>What meets at each point of the outline.</summary>
    internal Crossing[] Corners { get; }

    public District District { get; }
    public BlockUse Use { get; }
    public Vector2 Centre { get; }
    public Vector2 Min { get; }
    public Vector2 Max { get; }
    public bool IsWater => Use is BlockUse.River or BlockUse.Lake;
    public override string ToString() => $"{District} {Number} ({Use})";
}
