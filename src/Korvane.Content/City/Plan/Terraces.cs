using System.Numerics;

namespace Korvane.Content.City;

/// <summary>Cuts the streets that run along a slope into it, so that they are level from kerb to kerb and the plots take the fall.</summary>
internal static class Terraces
{
    /// <summary>Streets that lean less are left alone.</summary>
    private const float Tolerated = 0.02f;

    private const int Rounds = 3;

    public static void Cut(HeightField land, StreetMap map)
    {
        var streets = map.Lines.Where(line => line.Value is { IsDriven: true, Kind: not StreetKind.Bridge })
            .Select(line => (From: map.Nodes[line.Key.A], To: map.Nodes[line.Key.B], line.Value.Width))
            .Where(street => LeanOf(land, street.From, street.To) > Tolerated && Waters.DistanceToRiver(street.From) > Waters.RiverWidth && Waters.DistanceToSea(street.From) > Waters.BeachWidth).ToArray();
        var sums = new Vector2[land.Heights.Length];
        for (var round = 0; round < Rounds; round++)
        {
            foreach (var (from, to, width) in streets)
                Collect(land, sums, from, to, width);
            for (var i = 0; i < sums.Length; i++)
            {
                if (sums[i] is { X: var height, Y: > 0 and var weight })
                    (land.Heights[i], sums[i]) = (float.Lerp(land.Heights[i], height / weight, Math.Min(weight * 40, 1)), default);
            }
        }
    }

    /// <summary>Rise from one side to the other per metre, half way along.</summary>
    public static float LeanOf(HeightField land, Vector2 from, Vector2 to)
    {
        var (middle, aside) = ((from + to) / 2, Polygon.LeftOf(Vector2.Normalize(to - from)) * 2);
        return MathF.Abs(land.At(middle + aside) - land.At(middle - aside)) / 4;
    }

    // Each point of the land that a street rests on asks for the height of the street's middle; the nearest street counts most.
    private static void Collect(HeightField land, Vector2[] sums, Vector2 from, Vector2 to, float width)
    {
        var reach = width + land.Spacing * 1.2f;
        var (min, max) = ((Vector2.Min(from, to) - new Vector2(reach) - land.Origin) / land.Spacing, (Vector2.Max(from, to) + new Vector2(reach) - land.Origin) / land.Spacing);
        for (var row = Math.Max((int)min.Y, 0); row <= Math.Min((int)max.Y + 1, land.Rows - 1); row++)
        {
            for (var column = Math.Max((int)min.X, 0); column <= Math.Min((int)max.X + 1, land.Columns - 1); column++)
            {
                var nearest = Polygon.Nearest(land.PositionOf(column, row), from, to);
                var distance = Vector2.Distance(nearest, land.PositionOf(column, row));
                if (distance < reach && nearest != from && Vector2.DistanceSquared(nearest, to) > 0.01f)
                    sums[column + row * land.Columns] += new Vector2(land.At(nearest), 1) * (Terrain.Ease((reach - distance) / 6) / (1 + distance));
            }
        }
    }
}
