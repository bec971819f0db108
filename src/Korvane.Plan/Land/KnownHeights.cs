/*
 * Supplies Terrain with what is fixed before the land exists. All yields lines and single points
 * of known height, to which the coarse cloth is pinned. DistanceToRoadAround then tells how far
 * hills and waves must stay from roads, and Profile smooths the finished land along each line of
 * Roads so that the roads can be levelled. In the 3D points Y is the height and Z points north,
 * while in the flat ones Y points north.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>Where the height of the land is given: along roads, borders, banks and shores.</summary>
internal static class KnownHeights
{
    private const float BankHeight = 4.6f;
    private const float FreeOfBridges = 190;

    public static readonly Vector2[][] Roads = Array.ConvertAll(Road.All.ToArray(), road =>
        Lines.Rounded(SurveyPoints.Outline(road.Route), road.CornerRadius));

    /// <summary>
    /// Straight legs between survey points, without the rounded corners that Roads has.
    /// </summary>
    private static readonly (Vector2 From, Vector2 To)[] Flat = Road.All.Where(road => !road.HasHairpins)
        .Select(road => SurveyPoints.Outline(road.Route)).SelectMany(route => route.Zip(route.Skip(1))).ToArray();

    /// <summary>
    /// Metres to the next road, for places within so many metres of a centre: only few roads can be the nearest there.
    /// The hairpins climb the hill, so they don't count.
    /// </summary>
    public static Func<Vector2, float> DistanceToRoadAround(Vector2 centre, float metres)
    {
        // If the nearest road is 100 m from the centre, a place 160 m away has one within 260 m,
        // and that one is at most 420 m from the centre. Farther roads can be dropped; beyond the
        // given radius the answer may be too large.
        var most = Nearest(Flat, centre) + 2 * metres;
        var near = Array.FindAll(Flat, road => Polygon.Distance(centre, road.From, road.To) <= most);
        return at => Nearest(near, at);

        static float Nearest((Vector2 From, Vector2 To)[] roads, Vector2 at)
        {
            var nearest = float.MaxValue;
            foreach (var (from, to) in roads)
                nearest = Math.Min(nearest, Polygon.Distance(at, from, to));
            return nearest;
        }
    }

    public static IEnumerable<(Vector3 From, Vector3 To)> All()
    {
        var routes = Road.All.Select(road => road.Route)
            .Append("a0 k1 b0 k2 c0 k3 k4 r0 k5 d0 k6 e0 f0 f1 f2 f4 f5 d5 c5 a5 a4 a2 a1 a0").Append("b1 a1").Append("e1 f1").Append("a4 b4").Append("f4 e4").Append("d4 d5");
        foreach (var route in routes)
        {
            var points = SurveyPoints.Route(route);
            for (var i = 1; i < points.Length; i++)
            {
                // A bare "x,z" point has no height, so both legs that touch it are left out. A NaN
                // let through would spoil the averages of the cloth.
                if (!float.IsNaN(points[i - 1].Y) && !float.IsNaN(points[i].Y))
                    yield return (points[i - 1], points[i]);
            }
        }

        var bridges = SurveyPoints.Outline("r1 r2 r3 r4");
        foreach (var side in (float[])[-75, 75])
        {
            // 75 m from the middle is 20 m beyond the river's edge, since half its width is 55 m.
            var bank = Lines.Beside(Waters.River, side);
            for (var i = 0; i < bank.Length; i++)
            {
                // Near r1 to r4 the survey points are 11 to 14 m high, and banks of 4.6 m would
                // drag the cloth down there. Bank points at sea are dropped too.
                if (bridges.All(bridge => Vector2.Distance(bridge, bank[i]) > FreeOfBridges) && Waters.DistanceToSea(bank[i]) > 0)
                {
                    var point = new Vector3(bank[i].X, Waters.IsAboveWeir(bank[i]) ? Waters.LakeLevel + 1.5f : BankHeight, bank[i].Y);
                    // A line of no length, which Terrain pins twice at the same spot.
                    yield return (point, point);
                }
            }
        }

        foreach (var shore in Waters.LakeShore)
            yield return (new(shore.X, Waters.LakeLevel + 0.8f, shore.Y), new(shore.X, Waters.LakeLevel + 0.8f, shore.Y));
    }

    /// <summary>Points every few metres along a road, with a height that follows the land without its bumps.</summary>
    public static List<(Vector2 At, float Height)> Profile(Vector2[] line, Func<Vector2, float> land)
    {
        const float Step = 8;
        const int Window = 7;
        var points = new List<Vector2>();
        for (var i = 1; i < line.Length; i++)
        {
            // Rounds down, so points are 8 m apart or a little more: a leg of 20 m gets two steps
            // of 10 m, and one of 5 m a single step.
            var steps = Math.Max((int)(Vector2.Distance(line[i - 1], line[i]) / Step), 1);
            for (var j = 0; j < steps; j++)
                points.Add(Vector2.Lerp(line[i - 1], line[i], (float)j / steps));
        }

        // Legs add their start but not their end, which the next leg repeats; the last end is
        // still missing here.
        points.Add(line[^1]);
        var heights = points.ConvertAll(point => land(point));
        return points.Select((point, i) =>
        {
            // The window shrinks evenly towards the ends: the third point averages 5 heights, the
            // middle of a long road 15. The end points keep the land's own height, so roads that
            // end at the same place agree there.
            var reach = Math.Min(Window, Math.Min(i, points.Count - 1 - i));
            var sum = 0f;
            for (var j = i - reach; j <= i + reach; j++)
                sum += heights[j];
            return (point, sum / (2 * reach + 1));
        }).ToList();
    }
}
