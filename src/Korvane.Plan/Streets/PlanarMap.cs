/*
 * Keeps numbered nodes and the lines between them, and cuts lines so that they meet in nodes. Add
 * does the cutting: it takes the lines apart, finds where they touch and builds them anew through
 * NodeAt, the one place where nodes are made. Nodes are not deleted, so a number stays valid even
 * when its lines are gone. FindFaces walks around the finished lines and needs them cut and in one
 * piece, so Add and RemoveIslands come before it.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>Lines on the ground that meet only at their ends, and the faces between them.</summary>
internal sealed class PlanarMap
{
    /// <summary>Ends closer than this become one.</summary>
    private const float Snap = 0.6f;

    private readonly List<Vector2> _nodes = [];
    /// <summary>
    /// Numbers of nodes by square metre, so that NodeAt needn't search them all.
    /// </summary>
    private readonly Dictionary<(int, int), List<int>> _nearby = [];
    private Dictionary<(int A, int B), Street> _lines = [];

    public IReadOnlyList<Vector2> Nodes => _nodes;

    /// <summary>By the numbers of both ends, the lower one first.</summary>
    public IReadOnlyDictionary<(int A, int B), Street> Lines => _lines;

    public Street? Between(int a, int b) => _lines.GetValueOrDefault((Math.Min(a, b), Math.Max(a, b)));

    /// <summary>
    /// The lines at the node follow it, since they hold its number. Nothing is cut again until the
    /// next Add.
    /// </summary>
    public void Move(int node, Vector2 position) => _nodes[node] = position;

    /// <summary>
    /// The lower number must come first, as it isn't sorted here; Between wouldn't find the line
    /// otherwise.
    /// </summary>
    public void Replace((int A, int B) line, Street street) => _lines[line] = street;

    public void Remove(IEnumerable<(int A, int B)> lines)
    {
        foreach (var line in lines)
            _lines.Remove(line);
    }

    /// <summary>Adds lines and cuts old and new ones where they touch.</summary>
    public void Add(IEnumerable<(Vector2 From, Vector2 To, Street Street)> lines)
    {
        // Old lines are cut again together with the new ones. FindCuts relies on the order by
        // western end to stop early.
        var all = _lines.Select(line => (From: _nodes[line.Key.A], To: _nodes[line.Key.B], Street: line.Value)).Concat(lines)
            .OrderBy(line => Math.Min(line.From.X, line.To.X)).ToArray();
        var cuts = new List<Vector2>[all.Length];
        // Each run writes to its own slot and just reads the lines. Nodes are made afterwards, one
        // by one, because NodeAt changes shared lists and the order decides their numbers.
        Parallel.For(0, all.Length, i => cuts[i] = FindCuts(all, i));

        _lines = [];
        for (var i = 0; i < all.Length; i++)
        {
            var (from, to, street) = all[i];
            var last = NodeAt(from);
            // Cuts come in no order, so they are sorted from the start of the line: cuts at 7 and
            // 3 on a line of 10 give 0–3, 3–7 and 7–10.
            foreach (var cut in cuts[i].OrderBy(cut => Vector2.DistanceSquared(cut, from)).Append(to))
            {
                var next = NodeAt(cut);
                // Points within Snap share a node, and a line from a node to itself would spoil
                // the faces.
                if (next == last)
                    continue;

                var key = (Math.Min(last, next), Math.Max(last, next));
                Keep(key, street);
                last = next;
            }
        }
    }

    /// <summary>Loops of nodes, counter-clockwise. The outside is left out.</summary>
    public List<int[]> FindFaces()
    {
        var around = SortedNeighbours();
        var used = new HashSet<(int, int)>();
        var faces = new List<int[]>();
        var loop = new List<int>();
        // Each line is walked once in each direction, as it has a face on either side.
        foreach (var (a, b) in _lines.Keys.SelectMany(line => (IEnumerable<(int, int)>)[line, (line.B, line.A)]))
        {
            loop.Clear();
            // Stops at the first step already taken: either the loop has closed, or this step
            // belongs to an earlier face and the loop stays empty.
            for (var (from, to) = (a, b); used.Add((from, to));)
            {
                loop.Add(from);
                // The sharpest turn to the left follows the face.
                var neighbours = around[to];
                // Neighbours are sorted counter-clockwise, so the one before the way back is the
                // sharpest left. Coming from the west to a crossing of south, east, north and
                // west, it goes from index 3 to 2, north. Adding the length keeps index 0 from
                // becoming -1, and at a dead end the walk turns back.
                var back = Array.IndexOf(neighbours, from);
                (from, to) = (to, neighbours[(back + neighbours.Length - 1) % neighbours.Length]);
            }

            // The outside is walked clockwise and so has a negative area. Slivers of up to one
            // square metre go too.
            if (loop.Count > 2 && Polygon.Area([.. loop.Select(node => _nodes[node])]) > 1)
                faces.Add([.. loop]);
        }

        return faces;
    }

    /// <summary>Takes away lines that end in nothing, for as long as there are any.</summary>
    public void RemoveDeadEnds(Func<Street, bool> mayGo)
    {
        // Taking a line away can loosen the one behind it, so the ends are counted anew each
        // round. Lines that mayGo refuses stay and hold up what joins them.
        for (var removed = true; removed;)
        {
            var degrees = new int[_nodes.Count];
            foreach (var (a, b) in _lines.Keys)
                (degrees[a], degrees[b]) = (degrees[a] + 1, degrees[b] + 1);
            var loose = _lines.Where(line => mayGo(line.Value) && (degrees[line.Key.A] == 1 || degrees[line.Key.B] == 1)).ToArray();
            Remove(loose.Select(line => line.Key));
            removed = loose.Length > 0;
        }
    }

    /// <summary>Joins crossings that lie closer together than a car is long.</summary>
    public void JoinCrossings(float distance)
    {
        var degrees = new int[_nodes.Count];
        var widths = new float[_nodes.Count];
        foreach (var ((a, b), street) in _lines)
        {
            (degrees[a], degrees[b]) = (degrees[a] + 1, degrees[b] + 1);
            // The extra 1 puts any main line, even one without width, above local streets.
            var width = street.IsLocal ? 0 : 1 + street.Width;
            (widths[a], widths[b]) = (Math.Max(widths[a], width), Math.Max(widths[b], width));
        }

        var joined = new Dictionary<int, int>();
        var kept = new HashSet<int>();
        foreach (var (one, two) in _lines.Keys.Where(line => Vector2.Distance(_nodes[line.A], _nodes[line.B]) < distance).ToArray())
        {
            // The point on the wider road stays, so that roads run straight on.
            var (stays, goes) = widths[one] >= widths[two] ? (one, two) : (two, one);
            // Both must be real crossings, so the short pieces of an arc stay. A node that has
            // gone can't take part again, and one that was kept can't go later. So no chains
            // arise, and one lookup below finds the final node.
            if (degrees[stays] > 2 && degrees[goes] > 2 && !joined.ContainsKey(stays) && !joined.ContainsKey(goes) && !kept.Contains(goes))
            {
                joined.Add(goes, stays);
                kept.Add(stays);
            }
        }

        var lines = _lines;
        _lines = [];
        foreach (var ((a, b), street) in lines)
        {
            var (from, to) = (joined.GetValueOrDefault(a, a), joined.GetValueOrDefault(b, b));
            var key = (Math.Min(from, to), Math.Max(from, to));
            // The short line between the two now starts and ends in the same node and is dropped.
            // Where two lines fall together, Keep chooses.
            if (from != to)
                Keep(key, street);
        }

        // The shifted ends may have brought lines across others, so everything is cut once more.
        Add([]);
    }

    /// <summary>Takes away what no line joins to the rest, since a face can't have holes.</summary>
    public void RemoveIslands()
    {
        var around = SortedNeighbours();
        var reached = new bool[_nodes.Count];
        var open = new Stack<int>();
        // Starts on the widest line and keeps what can be reached from there. MaxBy throws if
        // there are no lines.
        open.Push(_lines.MaxBy(line => line.Value.Width).Key.A);
        while (open.TryPop(out var node))
        {
            if (reached[node])
                continue;

            reached[node] = true;
            foreach (var other in around[node])
                open.Push(other);
        }

        // One end is enough to test, since a line's two ends are either both reached or both not.
        Remove(_lines.Keys.Where(line => !reached[line.A]).ToArray());
    }

    // Of two on the same way the more important one stays.
    private void Keep((int, int) key, Street street)
    {
        // False sorts before true and widths are negated, so the smaller pair matters more: a main
        // line of width 4 replaces a local one of width 5. In a tie the earlier line stays.
        if (!_lines.TryGetValue(key, out var other) || (other.IsLocal, -other.Width).CompareTo((street.IsLocal, -street.Width)) > 0)
            _lines[key] = street;
    }

    private int[][] SortedNeighbours()
    {
        var lists = new List<int>?[_nodes.Count];
        foreach (var (a, b) in _lines.Keys)
        {
            (lists[a] ??= []).Add(b);
            (lists[b] ??= []).Add(a);
        }

        // Counter-clockwise by Angle, on which the turn in FindFaces depends. Nodes without lines
        // get an empty array.
        return [.. lists.Select((list, node) => list is null ? [] : list.OrderBy(other => Angle(_nodes[other] - _nodes[node])).ToArray())];
    }

    // Grows with the angle like an arc tangent, but is the same on every machine.
    private static float Angle(Vector2 d)
    {
        var slope = d.Y / (MathF.Abs(d.X) + MathF.Abs(d.Y));
        // East gives 0, north 1 and west 2; the south-west goes on towards 3, and the south-east
        // lies between -1 and 0.
        return d.X < 0 ? 2 - slope : slope;
    }

    private static List<Vector2> FindCuts((Vector2 From, Vector2 To, Street Street)[] lines, int index)
    {
        var (a, b, _) = lines[index];
        var cuts = new List<Vector2>();
        var right = Math.Max(a.X, b.X) + Snap;
        for (var i = 0; i < lines.Length; i++)
        {
            var (c, d, _) = lines[i];
            // Lines are sorted by their western end, so all further ones begin too far east as
            // well.
            if (Math.Min(c.X, d.X) > right)
                break;
            if (i == index || Math.Max(c.X, d.X) < Math.Min(a.X, b.X) - Snap
                || Math.Max(c.Y, d.Y) < Math.Min(a.Y, b.Y) - Snap || Math.Min(c.Y, d.Y) > Math.Max(a.Y, b.Y) + Snap)
                continue;

            var touches = false;
            foreach (var end in (ReadOnlySpan<Vector2>)[c, d])
            {
                // An end of the other line that lies on this one cuts it there, as at a
                // T-junction.
                if (Polygon.Distance(end, a, b) < Snap)
                {
                    touches = true;
                    cuts.Add(end);
                }
            }

            var turn = Polygon.Cross(b - a, d - c);
            // Nearly parallel lines have no usable crossing point. If an end of this line lies on
            // the other, the cut belongs to the other and is found on its turn.
            if (touches || MathF.Abs(turn) < 1e-3f || Polygon.Distance(a, c, d) < Snap || Polygon.Distance(b, c, d) < Snap)
                continue;

            // Shares of each line's length at the crossing. For (0, 0)–(10, 0) and (4, -5)–(4, 5),
            // turn is 100, along 0.4 and across 0.5, so the cut is at (4, 0).
            var along = Polygon.Cross(c - a, d - c) / turn;
            var across = Polygon.Cross(c - a, b - a) / turn;
            if (along is > 0 and < 1 && across is > 0 and < 1)
                cuts.Add(a + (b - a) * along);
        }

        return cuts;
    }

    /// <summary>
    /// Returns the first node found within Snap, or makes one. Snap is shorter than a cell, so the
    /// cell and its eight neighbours are enough.
    /// </summary>
    private int NodeAt(Vector2 position)
    {
        var (column, row) = ((int)MathF.Floor(position.X), (int)MathF.Floor(position.Y));
        for (var x = column - 1; x <= column + 1; x++)
        {
            for (var y = row - 1; y <= row + 1; y++)
            {
                foreach (var known in _nearby.GetValueOrDefault((x, y)) ?? [])
                {
                    if (Vector2.DistanceSquared(_nodes[known], position) < Snap * Snap)
                        return known;
                }
            }
        }

        if (!_nearby.TryGetValue((column, row), out var here))
            _nearby[(column, row)] = here = [];
        // Must come before the node is added, while Count is still the number it will get.
        here.Add(_nodes.Count);
        // Whole sixteenths of a metre, so that every later step starts from the same numbers everywhere.
        _nodes.Add(new(MathF.Round(position.X * 16) / 16, MathF.Round(position.Y * 16) / 16));
        return _nodes.Count - 1;
    }
}
