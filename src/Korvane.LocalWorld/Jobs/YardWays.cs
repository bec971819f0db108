/*
 * Searches a grid of one-metre cells by A*, with the straight distance to the goal as its
 * estimate. Find spreads from the start's cell, asks IsFree about cells it could enter more
 * cheaply than before, then follows the predecessors back from the goal. The furnishing of a block
 * is built once and kept for later searches.
 */
using System.Numerics;
using Korvane.Content.City;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Ways across yards and quays, round crates, lamps and corners, for distances of some hundred metres.</summary>
public sealed class YardWays(CityPlan plan)
{
    private const float Shoulders = 0.75f; // metres

    private readonly Dictionary<int, Furnishing> _blocks = [];

    /// <returns>Metre by metre, from the start to the goal; only the goal when no way leads there.</returns>
    public List<Vector2> Find(Vector2 from, Vector2 to)
    {
        var (start, end) = (Cell(from), Cell(to));
        var (open, cost, cameFrom) = (new PriorityQueue<(int X, int Y), float>(), new Dictionary<(int X, int Y), float> { [start] = 0 }, new Dictionary<(int X, int Y), (int X, int Y)>());
        open.Enqueue(start, 0);
        while (open.TryDequeue(out var cell, out _) && cell != end)
        {
            for (var i = 0; i < 9; i++)
            {
                // Offsets run from -1 to 1 on both axes: i = 5 gives (1, 0), and i = 4 the cell
                // itself, skipped below.
                var next = (X: cell.X + i % 3 - 1, Y: cell.Y + i / 3 - 1);
                var spent = cost[cell] + Vector2.Distance(new(cell.X, cell.Y), new(next.X, next.Y));
                // The goal's own cell needn't be free, so a way can end against a crate.
                if (next == cell || spent >= cost.GetValueOrDefault(next, float.MaxValue) || (next != end && !IsFree(new(next.X, next.Y))))
                    continue;

                (cost[next], cameFrom[next]) = (spent, cell);
                open.Enqueue(next, spent + Vector2.Distance(new(next.X, next.Y), to));
            }
        }

        List<Vector2> way = [to];
        // The goal has no predecessor when it wasn't reached or shares the start's cell; the way
        // is then the goal alone.
        for (var cell = end; cameFrom.TryGetValue(cell, out var before); cell = before)
            way.Add(new(before.X, before.Y));
        way.Reverse();
        return way;
    }

    private bool IsFree(Vector2 place)
    {
        if (plan.BlockAt(place) is not { } block)
            return false;
        if (!_blocks.TryGetValue(block.Number, out var furnishing))
            _blocks[block.Number] = furnishing = new(plan, block);
        return furnishing.IsFree(place, Shoulders) && plan.Terrain.LandAt(place) > 0.5f;
    }

    private static (int X, int Y) Cell(Vector2 place) => ((int)MathF.Round(place.X), (int)MathF.Round(place.Y));
}
