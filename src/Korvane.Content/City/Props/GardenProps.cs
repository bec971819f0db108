using System.Numerics;

namespace Korvane.Content.City;

/// <summary>Hedges along the pavement, open where a door is, and bushes on the lawns behind them.</summary>
internal static class GardenProps
{
    /// <summary>Metres of hedge in one piece.</summary>
    public const float HedgeLength = 4;

    private const float Gap = 0.2f, FromPavement = 0.55f, PathHalfWidth = 3;

    public static void AddHedges(List<Prop> props, Vector2[] land, IReadOnlyList<Building> houses, ref Chance chance)
    {
        for (var i = 0; i < land.Length; i++)
        {
            var (from, to) = (land[i], land[(i + 1) % land.Length]);
            var length = Vector2.Distance(from, to);
            var along = (to - from) / Math.Max(length, 0.01f);
            for (var at = 1 + HedgeLength / 2; at + HedgeLength / 2 < length - 1; at += HedgeLength + Gap)
            {
                var place = from + along * at + Polygon.LeftOf(along) * FromPavement;
                if (!chance.Is(0.06f) && Polygon.Contains(land, place + Polygon.LeftOf(along)) && !houses.Any(house => IsOnPath(house, place) || Polygon.DistanceToBorder(house.Outline, place) < 1))
                    props.Add(new(PropKind.Hedge, place, along, chance.Below(1000)));
            }
        }
    }

    /// <summary>Between the door and the street.</summary>
    private static bool IsOnPath(Building house, Vector2 place)
    {
        const float LongestPath = 22;
        var (door, ahead) = house.Doorway;
        var way = place - door;
        return Vector2.Dot(way, ahead) is > 0 and < LongestPath && MathF.Abs(Vector2.Dot(way, Polygon.LeftOf(ahead))) < PathHalfWidth;
    }
}
