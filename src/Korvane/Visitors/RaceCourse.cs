using System.Numerics;
using Korvane.Plan;

namespace Korvane.Visitors;

/// <summary>The straightest streets from the south-western edge of the city through its densest districts to the north-east.</summary>
public sealed class RaceCourse
{
    private const float Spacing = 4; // metres

    /// <summary>The detour, in metres, that a degree of turning is worth, and what a metre of a narrow lane is.</summary>
    private const float PerDegree = 1, PerNarrowMetre = 4;

    private static readonly District[] Through = [Districts.SaltPans, Districts.Saltgate, Districts.OldQuay, Districts.Exchange, Districts.PineHeights];

    private readonly List<Vector3> _points = [];

    public RaceCourse(CityPlan plan, Lanes lanes)
    {
        var middles = Through.Select(static district => district.Border.Aggregate(Vector2.Add) / district.Border.Count).ToArray();
        List<Lane> way = [lanes.All.Where(static lane => lane is { IsNarrow: false, LeadsOn: true }).MinBy(lane => lane.DistanceTo(middles[0]))!];
        foreach (var middle in middles[1..])
            way.AddRange(Towards(middle, way[^1]));

        // On the middle line, between the two streams of traffic.
        Vector2? last = null;
        foreach (var lane in way)
        {
            var aside = new Vector2(-lane.Direction.Y, lane.Direction.X) * (lane.Street.HalfWidth - lane.ToKerb);
            foreach (var corner in (Vector2[])[lane.Start + aside, lane.End + aside])
            {
                while (Vector2.Distance(last ??= corner, corner) >= Spacing)
                {
                    var place = last.Value + Vector2.Normalize(corner - last.Value) * Spacing;
                    _points.Add(plan.ArrivalAt(place) + Vector3.UnitY * lane.LiftAt(place, plan.Terrain));
                    last = place;
                }
            }
        }
    }

    public float Length => (_points.Count - 1) * Spacing;

    /// <summary>On the road, so many metres from the start.</summary>
    public Vector3 At(float metres)
    {
        var point = Math.Clamp(metres / Spacing, 0, _points.Count - 1.001f);
        return Vector3.Lerp(_points[(int)point], _points[(int)point + 1], point % 1);
    }

    /// <summary>The lanes after the first one, up to one that passes the goal.</summary>
    private static IEnumerable<Lane> Towards(Vector2 goal, Lane first)
    {
        const float Near = 200;
        var before = new Dictionary<Lane, Lane>();
        var open = new PriorityQueue<(Lane Lane, Lane From), float>([((first, first), 0)]);
        while (open.TryDequeue(out var step, out var cost))
        {
            if (!before.TryAdd(step.Lane, step.From))
                continue;
            if (step.Lane.DistanceTo(goal) < Near && step.Lane.LeadsOn)
                break;

            foreach (var next in step.Lane.Next)
                open.Enqueue((next, step.Lane), cost + next.Length * (next.IsNarrow ? PerNarrowMetre : 1) + MathF.Abs(step.Lane.AngleTo(next)) * PerDegree);
        }

        var way = new Stack<Lane>();
        for (var lane = before.Keys.Where(static lane => lane.LeadsOn).MinBy(lane => lane.DistanceTo(goal))!; lane != first; lane = before[lane])
            way.Push(lane);
        return way;
    }
}
