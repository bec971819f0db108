/*
 * Builds the city's street network once, in the constructor, and then offers it read-only as
 * nodes, lines, blocks and bridges. Main lines go in first and are fitted to the water; the faces
 * between them are then filled with local streets, which are thinned where blocks come out too
 * small. These steps all work on the one _map and each builds on what the last one left there, so
 * their order matters. FindFaces runs twice: first to find room for local streets, and at the end
 * for the blocks that are kept.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>All streets and the blocks between them.</summary>
public sealed class StreetMap
{
    private readonly PlanarMap _map = new();

    internal StreetMap()
    {
        _map.Add(MainLines.All());
        SortOutWater();
        StraightenBridges();
        _map.JoinCrossings(9);
        _map.RemoveDeadEnds(street => street.Road is null);

        _map.Add(FindFaces().SelectMany(LocalStreets.Between));
        _map.JoinCrossings(9);
        // Listed in full before the call, since the query reads the very lines that Remove takes
        // away.
        _map.Remove(_map.Lines.Where(line => line.Value.IsLocal && IsBlocked(_map.Nodes[line.Key.A], _map.Nodes[line.Key.B])).Select(line => line.Key).ToArray());
        KeepEdgesClear();
        _map.RemoveDeadEnds(street => street.IsLocal);
        // One pass joins a block at most once, so small ones may need several. It ends early when
        // a pass joins nothing, and after five some may still be small.
        for (var round = 0; round < 5 && JoinBlocks(Room); round++)
            _map.RemoveDeadEnds(street => street.IsLocal);
        // Size doesn't count here: a draw that depends on the first node gives 0, which joins the
        // block to a neighbour, or 1, which leaves it.
        JoinBlocks(face => new Chance(_map.Nodes[face[0]], 9).Is(0.16f) ? 0 : 1);
        _map.RemoveDeadEnds(street => street.Kind != StreetKind.Bridge);
        _map.RemoveIslands();

        LocalStreets.Bend(_map);
        // Only after the bending, so that outlines and lines agree.
        Blocks = FindFaces();
        Bridges = [.. Lines.Where(line => line.Value.Kind == StreetKind.Bridge).Select(line => new Bridge(Nodes[line.Key.A], Nodes[line.Key.B], line.Value))];
        foreach (var bridge in Bridges)
        {
            foreach (var other in Bridges)
                bridge.Join(other);
        }
    }

    public IReadOnlyList<Bridge> Bridges { get; }

    /// <summary>
    /// A block's number is its index here. FootwayNet stores it as a ushort, so there is room for
    /// 65,536 at most.
    /// </summary>
    public IReadOnlyList<Block> Blocks { get; }
    public IReadOnlyList<Vector2> Nodes => _map.Nodes;

    /// <summary>By the numbers of the nodes at both ends.</summary>
    public IReadOnlyDictionary<(int A, int B), Street> Lines => _map.Lines;

    /// <summary>No side street ends in the wall of the tunnel.</summary>
    private static bool IsBlocked(Vector2 from, Vector2 to) => Plots.IsCrossed(from, to) || Enumerable.Range(0, 9).Any(step => Tunnel.IsInGallery(Vector2.Lerp(from, to, step / 8f)));

    private void SortOutWater()
    {
        var lines = _map.Lines.Select(line => (line.Key, line.Value, Middle: (_map.Nodes[line.Key.A] + _map.Nodes[line.Key.B]) / 2)).ToArray();
        foreach (var (key, street, middle) in lines)
        {
            // Distances to the sea are negative in it. Only the middle of a line is tested, so one
            // that merely touches water with an end stays as it is.
            var atSea = Waters.DistanceToSea(middle) < -1;
            var inRiver = Waters.DistanceToRiver(middle) < Waters.RiverWidth / 2 && Waters.DistanceToSea(middle) > -1;
            if (street.Road is not null && (atSea || inRiver))
                _map.Replace(key, street with { Kind = StreetKind.Bridge });
            else if (atSea || (inRiver && middle.Y > 3400) || (Waters.IsLake(middle) && middle.Y < 3900 && street != Street.None))
                _map.Remove([key]);
        }
    }

    /// <summary>A road bends in the middle of the river, but its bridge is one piece from bank to bank.</summary>
    private void StraightenBridges()
    {
        var pieces = _map.Lines.Where(line => line.Value.Kind == StreetKind.Bridge && Waters.DistanceToSea(Nodes[line.Key.A]) > 100).ToArray();
        _map.Remove(pieces.Select(static piece => piece.Key));
        foreach (var bridge in pieces.GroupBy(piece => Bridge.NameAt(Nodes[piece.Key.A])))
        {
            // The banks are the nodes that only one piece touches: of (4, 9) and (9, 12) they are
            // 4 and 12, and the new line is (4, 12). The pieces of one name must form an open
            // chain, for without ends Min would throw.
            var banks = bridge.SelectMany(static piece => (int[])[piece.Key.A, piece.Key.B]).CountBy(static node => node).Where(static node => node.Value == 1).ToArray();
            _map.Replace((banks.Min(static bank => bank.Key), banks.Max(static bank => bank.Key)), bridge.First().Value);
        }
    }

    /// <summary>No footpaths meet in the lanes of a road, and no lane runs along the very edge of the quay.</summary>
    private void KeepEdgesClear()
    {
        var roads = _map.Lines.Where(static line => line.Value.Road is not null).ToArray();
        // Holds the nodes of all lines that aren't local, borders and seams too, not just those of
        // roads.
        var onRoad = _map.Lines.Where(static line => !line.Value.IsLocal).SelectMany(static line => (int[])[line.Key.A, line.Key.B]).ToHashSet();
        // A lane on the quay turns into a border instead of going, so the blocks beside it stay
        // apart. Since None isn't local, JoinBlocks can't take it away later.
        foreach (var ((a, b), street) in _map.Lines.Where(static line => line.Value is { IsLocal: true, IsDriven: true }).ToArray())
        {
            if (street.Lanes == 0 && (IsInLanes(a) || IsInLanes(b)))
                _map.Remove([(a, b)]);
            else if (street.Kind == StreetKind.Lane && IsOnCoast(a) && IsOnCoast(b))
                _map.Replace((a, b), Street.None);
        }

        bool IsOnCoast(int node) => onRoad.Contains(node) && MathF.Abs(Waters.DistanceToSea(Nodes[node])) < 5;

        bool IsInLanes(int node) => !onRoad.Contains(node)
            && Array.Exists(roads, road => Polygon.Distance(Nodes[node], Nodes[road.Key.A], Nodes[road.Key.B]) < road.Value.Width + 1);
    }

    private List<Block> FindFaces()
    {
        var blocks = new List<Block>();
        // Sums up for each node the lines that meet there; a node without lines keeps the default.
        var crossings = new Crossing[_map.Nodes.Count];
        foreach (var ((a, b), street) in _map.Lines)
        {
            foreach (var node in (ReadOnlySpan<int>)[a, b])
            {
                var (known, legs) = (crossings[node], street.IsDriven ? 1 : 0);
                crossings[node] = new(known.Legs + legs, Math.Max(known.Reach, street.HalfWidth), known.HasRoad || street.Road is not null, known.HasBridge || street.Kind == StreetKind.Bridge,
                    known.HasTrack || street is { Kind: StreetKind.Path, Lanes: > 0 });
            }
        }

        foreach (var face in _map.FindFaces())
        {
            var outline = Array.ConvertAll(face, node => _map.Nodes[node]);
            var sides = new Street[face.Length];
            for (var i = 0; i < face.Length; i++)
                sides[i] = _map.Between(face[i], face[(i + 1) % face.Length])!;

            var inside = PointInside(outline);
            // Faces outside any district are dropped. Numbering by blocks.Count leaves no gaps for
            // them.
            if (Districts.At(inside) is { } district)
                blocks.Add(new(blocks.Count, outline, sides, Array.ConvertAll(face, node => crossings[node]), district, LandUse.Of(outline, inside, district)));
        }

        return blocks;
    }

    // Gives each block whose "room" is below 1 to a neighbour.
    private bool JoinBlocks(Func<int[], float> room)
    {
        var faces = _map.FindFaces();
        // Two neighbours run along their common line in opposite directions, so looking up a side
        // backwards finds the block behind it.
        var owners = new Dictionary<(int, int), int>();
        for (var i = 0; i < faces.Count; i++)
        {
            for (var j = 0; j < faces[i].Length; j++)
                owners[(faces[i][j], faces[i][(j + 1) % faces[i].Length])] = i;
        }

        // Once a border is gone, the outlines of both blocks are out of date, so neither is
        // touched again in this pass.
        var changed = new HashSet<int>();
        // The tightest blocks choose first. Sorting measures them all before any line is removed.
        foreach (var (i, _) in faces.Select((face, i) => (i, room(face))).Where(face => face.Item2 < 1).OrderBy(face => face.Item2))
        {
            var face = faces[i];
            // The neighbour with the longest common border, all of which goes.
            var shared = face.Select((node, j) => (From: node, To: face[(j + 1) % face.Length]))
                .Where(side => _map.Between(side.From, side.To) is { IsLocal: true } && owners.TryGetValue((side.To, side.From), out var other) && other != i)
                .GroupBy(side => owners[(side.To, side.From)])
                .MaxBy(sides => sides.Sum(side => Vector2.Distance(_map.Nodes[side.From], _map.Nodes[side.To])));
            if (shared is null || changed.Contains(i) || changed.Contains(shared.Key))
                continue;

            changed.Add(i);
            changed.Add(shared.Key);
            // Lines are kept under the smaller node number first, whichever way the face runs.
            _map.Remove(shared.Select(side => (Math.Min(side.From, side.To), Math.Max(side.From, side.To))));
        }

        return changed.Count > 0;
    }

    // Below 1 a block is too small or too narrow for the houses of its district.
    private float Room(int[] face)
    {
        var outline = Array.ConvertAll(face, node => _map.Nodes[node]);
        if (Districts.At(Polygon.Centroid(outline)) is not { } district)
            return 1;

        var length = 0f;
        for (var i = 0; i < outline.Length; i++)
            length += Vector2.Distance(outline[i], outline[(i + 1) % outline.Length]);
        // Four times the area by the length of the outline is the side of a square, and less for
        // narrow shapes. With a BlockSize of 100 by 60, a block of 200 by 15 has area enough (3000
        // / 2700 = 1.11) but is too narrow (27.9 / 33 = 0.85), so 0.85 counts.
        var (area, size) = (Polygon.Area(outline), district.BlockSize);
        return Math.Min(area / (0.45f * size.X * size.Y), 4 * area / length / (0.55f * Math.Min(size.X, size.Y)));
    }

    private static Vector2 PointInside(Vector2[] outline)
    {
        var centre = Polygon.Centroid(outline);
        if (Polygon.Contains(outline, centre))
            return centre;

        // The centroid of a bent outline can lie outside it, so the middle of the largest triangle
        // serves instead.
        var triangles = Polygon.Triangulate(outline);
        var (best, largest) = (centre, 0f);
        for (var i = 0; i < triangles.Count; i += 3)
        {
            var (a, b, c) = (outline[triangles[i]], outline[triangles[i + 1]], outline[triangles[i + 2]]);
            var area = Polygon.Cross(b - a, c - a);
            // Twice the true area, which is enough to compare. If no triangle is above 0, the
            // centroid is returned after all.
            if (area > largest)
                (best, largest) = ((a + b + c) / 3, area);
        }

        return best;
    }
}
