using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>Stairs in the paths of a hillside.</summary>
internal static class Slopes
{
    /// <summary>Metres that stay smooth where paths meet.</summary>
    private const float Landing = 2.4f;

    /// <summary>A path belongs to the block that has it climbing counter-clockwise.</summary>
    public static void AddStairs(List<Prop> props, Block block, Terrain terrain)
    {
        for (var side = 0; side < block.Outline.Length; side++)
        {
            if (StairsOn(block, side, terrain) is { } stairs && Vector2.Dot(stairs.Facing, block.Outline[side] - stairs.Place) < 0)
                props.Add(stairs);
        }
    }

    /// <summary>They face uphill, whichever block they belong to. Null where a side of a block has none.</summary>
    public static Prop? StairsOn(Block block, int side, Terrain terrain)
    {
        if (block.District.Style != DistrictStyle.Hillside || block.Sides[side].Kind != StreetKind.Path)
            return null;

        var next = (side + 1) % block.Outline.Length;
        var along = Vector2.Normalize(block.Outline[next] - block.Outline[side]);
        var (from, to) = (block.Outline[side] + along * RoomAt(block.Corners[side]), block.Outline[next] - along * RoomAt(block.Corners[next]));
        var (length, rise) = (Vector2.Dot(to - from, along), terrain.LandAt(to) - terrain.LandAt(from));
        return length > 2 && MathF.Abs(rise) > length * Flight.LeastSlope / 2
            ? new(PropKind.Stairs, (from + to) / 2, along * MathF.Sign(rise), block.Number + side, length)
            : null;
    }

    private static float RoomAt(Crossing corner) => corner.HasRoad ? corner.Reach * 2 + Landing : Landing;
}
