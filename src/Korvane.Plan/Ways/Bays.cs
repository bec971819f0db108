using System.Numerics;

namespace Korvane.Plan;

/// <summary>Finds for each lane a gap at the kerb that a car can drive into and out of.</summary>
public static class Bays
{
    /// <summary>Metres before and behind its middle in which a car leaves its lane.</summary>
    public const float Reach = 10;

    private const float HalfCar = 2.6f, HalfWidth = 1.25f, FromKerb = 1.12f, Step = 3;
    private const float OnPavement = 7.5f; // metres each way in which a car reaches over the kerb
    private const float LeastAside = 2.3f; // so that others get past

    /// <summary>False for a car on the pavement that would stand on a tree or a flower box, or with its nose against one.</summary>
    public static bool HasRoom(CityPlan plan, Vector2 place, Vector2 facing)
    {
        const float Ahead = 7;
        return plan.BlockAt(place) is { } block && !plan.Props[block.Number].Any(prop =>
            prop.Kind != PropKind.ParkingPlace && Polygon.Distance(prop.Place, place - facing * HalfCar, place + facing * Ahead) < HalfWidth);
    }

    /// <param name="lanes">By both ends of their street.</param>
    internal static void Mark(CityPlan plan, Dictionary<(Vector2, Vector2), Lane> lanes)
    {
        foreach (var block in plan.Streets.Blocks)
        {
            // A block lies to the left of its outline, and so to the right of who drives the other way.
            for (var i = 0; i < block.Outline.Length; i++)
            {
                if (!block.IsWater && lanes.TryGetValue((block.Outline[(i + 1) % block.Outline.Length], block.Outline[i]), out var lane))
                    lane.Bay = Find(lane, plan.Props[block.Number]);
            }
        }
    }

    private static (float, float)? Find(Lane lane, IReadOnlyList<Prop> props)
    {
        if (!lane.IsNarrow && lane.Street is not { Kind: StreetKind.Street, HalfWidth: > 4.2f })
            return null;

        var aside = lane.IsNarrow ? lane.ToKerb : Math.Max(lane.ToKerb - FromKerb, LeastAside);
        var right = -Polygon.LeftOf(lane.Direction) * aside;
        var needed = lane.IsNarrow ? OnPavement : Reach + HalfCar;
        var (first, last) = (Math.Max(lane.Open.From, 0) + Reach + 1, Math.Min(lane.Open.To, lane.Length) - Reach - 1);
        for (var along = first; along <= last; along += Step)
        {
            var (from, to) = (lane.At(along - needed) + right, lane.At(along + needed) + right);
            if (!props.Any(prop => prop.Kind != PropKind.ParkingPlace && Polygon.Distance(prop.Place, from, to) < HalfWidth))
                return (along, aside);
        }

        return null;
    }
}
