using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.Traffic;

/// <summary>Ways across yards and quays, round crates, lamps and corners, for distances of some hundred metres. Any thread may ask.</summary>
public sealed class YardWays(CityPlan plan)
{
    private const float Shoulders = 0.75f, Elbows = 0.3f, Straight = 0.45f, Squeeze = 3, Shore = 0.5f, Stride = 0.7f; // metres, the fourth from the start
    private const float Tight = 3; // metres that a step between things counts more
    private const int MostCells = 80_000; // before it gives up
    private const int LeastAhead = 3; // metres: who leans on a wall sees nothing of the way, and a sign at their feet tells nothing

    private readonly Dictionary<int, Furnishing> _blocks = [];
    private readonly Dictionary<(int X, int Y), bool> _free = []; // nothing moves there, and whoever asks asks again soon
    private readonly Lock _lock = new();

    /// <returns>Metre by metre, from the start to the goal; only the goal when no way leads there.</returns>
    public List<Vector2> Find(Vector2 from, Vector2 to)
    {
        lock (_lock)
            return Search(from, to);
    }

    /// <returns>The farthest place of the way to which one can walk straight, or one some metres ahead; often the goal itself.</returns>
    public Vector2 FindNext(Vector2 from, Vector2 to)
    {
        lock (_lock)
        {
            var way = Search(from, to);
            var next = Math.Min(LeastAhead, way.Count - 1);
            while (next < way.Count - 1 && IsOpen(from, way[next + 1]))
                next++;
            return way[next];
        }
    }

    /// <param name="to">Null for the first place at which one has got out.</param>
    /// <returns>The corners, from the start on; none when no way leads there.</returns>
    public Vector2[] FindCorners(Vector2 from, Vector2? to, Func<Vector2, bool> isOut)
    {
        lock (_lock)
        {
            var way = Search(from, to, isOut);
            if (way.Count < 2)
                way = Search(from, to, isOut, float.PositiveInfinity); // by a narrow gate
            if (way.Count < 2 && to != null)
                return to is { } near && Cell(near) == Cell(from) ? [from, near] : [];

            List<Vector2> corners = [from];
            for (var next = 1; next < way.Count; next++)
            {
                // The last step may lead up to a wall, and is short.
                while (next < way.Count - 1 && (next == way.Count - 2 || IsOpen(corners[^1], way[next + 1])))
                    next++;
                corners.Add(way[next]);
            }

            return [.. corners];
        }
    }

    private List<Vector2> Search(Vector2 from, Vector2? to, Func<Vector2, bool>? isOut = null, float squeeze = Squeeze)
    {
        var start = Cell(from);
        (int X, int Y)? end = to is { } goal ? Cell(goal) : null;
        var (open, cost, cameFrom) = (new PriorityQueue<(int X, int Y), float>(), new Dictionary<(int X, int Y), float> { [start] = 0 }, new Dictionary<(int X, int Y), (int X, int Y)>());
        open.Enqueue(start, 0);
        while (open.TryDequeue(out var cell, out _) && cell != end && cost.Count < MostCells)
        {
            if (to is null && isOut!(new(cell.X, cell.Y)))
            {
                end = cell;
                break;
            }

            for (var i = 0; i < 9; i++)
            {
                var next = (X: cell.X + i % 3 - 1, Y: cell.Y + i / 3 - 1);
                var spent = cost[cell] + Vector2.Distance(new(cell.X, cell.Y), new(next.X, next.Y)) + (IsFree(next) ? 0 : Tight);
                if (next == cell || spent >= cost.GetValueOrDefault(next, float.MaxValue) || (next != end && !MayStep(cell == start ? from : new(cell.X, cell.Y), next)))
                    continue;

                (cost[next], cameFrom[next]) = (spent, cell);
                open.Enqueue(next, spent + Vector2.Distance(new(next.X, next.Y), to ?? new(next.X, next.Y)));
            }
        }

        if (end is not { } last)
            return [];

        List<Vector2> way = [to ?? new(last.X, last.Y)];
        for (var cell = last; cameFrom.TryGetValue(cell, out var before); cell = before)
            way.Add(new(before.X, before.Y));
        way.Reverse();
        return way;

        // Who leans on a wall or stands between barrels gets out, and not through the wall.
        bool MayStep(Vector2 place, (int X, int Y) next) => new Vector2(next.X, next.Y) is var other && Vector2.Distance(from, other) < squeeze
            ? IsFree(other, Elbows) && !IsHidden(place, other)
            : IsFree(next);
    }

    private bool IsOpen(Vector2 from, Vector2 to)
    {
        var steps = (int)(Vector2.Distance(from, to) / Stride) + 1;
        for (var i = 2; i <= steps; i++) // the first leads away from the wall on which somebody leans
        {
            if (!IsFree(Vector2.Lerp(from, to, (float)i / steps), Straight))
                return false;
        }

        return true;
    }

    private bool IsHidden(Vector2 from, Vector2 to)
    {
        var steps = (int)(Vector2.Distance(from, to) / 8) + 1;
        for (var (i, last) = (0, -1); i <= steps; i++)
        {
            if (plan.BlockAt(Vector2.Lerp(from, to, (float)i / steps)) is not { } block || block.Number == last)
                continue;

            last = block.Number;
            if (FurnishingOf(block).Divides(from, to))
                return true;
        }

        return false;
    }

    private bool IsFree((int X, int Y) cell)
    {
        if (!_free.TryGetValue(cell, out var isFree))
            _free[cell] = isFree = IsFree(new Vector2(cell.X, cell.Y), Shoulders);
        return isFree;
    }

    private bool IsFree(Vector2 place, float metres)
    {
        if (plan.Terrain.LandAt(place) <= Shore)
            return false;
        if (plan.BlockAt(place) is not { } block)
            return true; // a street
        return FurnishingOf(block).IsFree(place, metres);
    }

    private Furnishing FurnishingOf(Block block)
    {
        if (!_blocks.TryGetValue(block.Number, out var furnishing))
            _blocks[block.Number] = furnishing = new(plan, block);
        return furnishing;
    }

    private static (int X, int Y) Cell(Vector2 place) => ((int)MathF.Round(place.X), (int)MathF.Round(place.Y));
}
