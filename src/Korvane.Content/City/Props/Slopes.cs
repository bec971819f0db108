using System.Numerics;

namespace Korvane.Content.City;

/// <summary>Stairs in the paths of a hillside.</summary>
internal static class Slopes
{
    /// <summary>Metres that stay smooth where paths meet.</summary>
    private const float Landing = 2.4f;

    /// <summary>A path belongs to the block that has it climbing counter-clockwise.</summary>
    public static void AddStairs(List<Prop> props, Block block, Terrain terrain)
    {
        for (var i = 0; i < block.Outline.Length; i++)
        {
            var next = (i + 1) % block.Outline.Length;
            if (block.District.Style != DistrictStyle.Hillside || block.Sides[i].Kind != StreetKind.Path)
                continue;

            var along = Vector2.Normalize(block.Outline[next] - block.Outline[i]);
            var (from, to) = (block.Outline[i] + along * RoomAt(block.Corners[i]), block.Outline[next] - along * RoomAt(block.Corners[next]));
            var length = Vector2.Dot(to - from, along);
            if (length > 2 && terrain.LandAt(to) - terrain.LandAt(from) > length * SlopeThings.LeastSlope / 2)
                props.Add(new(PropKind.Stairs, (from + to) / 2, along, block.Number + i, length));
        }
    }

    private static float RoomAt(Crossing corner) => corner.HasRoad ? corner.Reach * 2 + Landing : Landing;
}
