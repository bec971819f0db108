using System.Numerics;
using System.Runtime.InteropServices;
using Korvane.Content.City;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Storage;

namespace Korvane.Content.Traffic;

/// <summary>
/// Where people walk: round each block, over the streets near its corners, and along paths. Trees, lamps and benches
/// stand beside the lines.
/// </summary>
public sealed class Footways
{
    public const float KerbHeight = Terrain.KerbHeight;

    private const float BeforeBooths = 0.5f; // on Fair Lane nobody walks behind the counters
    private const float CellSize = 110, LeastPavement = 1, ShortestCrossed = 30;

    /// <summary>From the width of the cross street to the middle of a painted crossing.</summary>
    private const float ToCrossing = 3.7f;

    private readonly CityPlan _plan;
    private readonly FootwayNet _net;
    private readonly Dictionary<Cell, List<int>> _cells = []; // with the numbers of points

    /// <summary>Ends of crossings whose other half is still to come, by both ends of the street, the near one first.</summary>
    private readonly Dictionary<(Vector2, Vector2), (FootwayPoint Point, float FromKerb)> _halfCrossings = [];

    public Footways(CityPlan plan)
    {
        (_plan, _net) = (plan, new(plan.Streets));
        foreach (var block in plan.Streets.Blocks)
            Add(plan.ShapeOf(block.Number));
        _halfCrossings.Clear();
    }

    /// <inheritdoc cref="FootwayNet.LeaveIn"/>
    internal void LeaveIn(DiskRoom room) => _net.LeaveIn(room);

    /// <summary>Adds all points up to 110 m away, some beyond, and the first ones of long ways that pass there.</summary>
    public void CollectNear(Vector2 place, ICollection<FootwayPoint> found)
    {
        var middle = CellOf(place);
        for (var i = 0; i < 9; i++)
        {
            if (!_cells.TryGetValue(new(middle.X + i / 3 - 1, middle.Z + i % 3 - 1), out var points))
                continue;

            foreach (var point in points)
                found.Add(new(_net, point));
        }
    }

    /// <summary>Of all that begin at the points, the one that passes nearest and crosses no street.</summary>
    public static Footway? FindNearest(List<FootwayPoint> points, Vector2 place)
    {
        var (best, least) = (default(Footway?), float.MaxValue);
        foreach (var point in points)
        {
            foreach (var way in point.Ways)
            {
                if (!way.IsCrossing && Vector2.DistanceSquared(way.Nearest(place), place) is var distance && distance < least)
                    (best, least) = (way, distance);
            }
        }

        return best;
    }

    /// <summary>The courtyard at a place, by the block that it belongs to. Who stands in a doorway is still in the street.</summary>
    public Block? CourtAt(Vector2 place)
    {
        const float Doorway = 3;
        return _plan.BlockAt(place) is { } block && LandProps.HasCourt(block) && _plan.ShapeOf(block.Number).Inside is { } inside
            && Polygon.Contains(inside.Points, place) && Polygon.DistanceToBorder(inside.Points, place) > Doorway ? block : null;
    }

    /// <summary>Lays the ways across a courtyard. Few are ever looked into, so whoever needs them keeps them.</summary>
    public FootwayPoint[] LayInCourt(Block block) => _plan.ShapeOf(block.Number).Inside is { } inside
        ? [.. new LandWays(_plan, block, inside.Points).Lay(new(_plan.Streets), []).Where(static point => point.Ways.Count > 0)]
        : [];

    /// <summary>It never rains there, as in the tunnel.</summary>
    public static bool HasRoofAt(Vector2 place) => Tunnel.HasVaultAt(place);

    /// <summary>Where the feet are of somebody who walks there.</summary>
    public Vector3 GroundAt(Vector2 place, Footway way) => Pen.At(place,
        Math.Max(_plan.Terrain.LandAt(place) + (IsBeyondKerb(place, way) ? 0 : way.KerbAt(place)), way.Stairs?.TopAt(place) ?? float.NegativeInfinity));

    /// <summary>Who goes round something steps onto the road, although their way lies on the pavement.</summary>
    private bool IsBeyondKerb(Vector2 place, Footway way)
    {
        const float Beside = 0.5f; // metres, within which nobody has left it
        return !way.IsCrossing && Vector2.DistanceSquared(place, way.Nearest(place)) > Beside * Beside
            && _plan.ShapeOf(way.To.Block.Number).Kerb is { } kerb && !Polygon.Contains(kerb.Points, place);
    }

    private static Cell CellOf(Vector2 place) => new((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize));

    private void Add(BlockShape shape)
    {
        if (shape.Kerb is not { } kerb || Inset.Of(kerb.Points, FromEdge) is not { } line)
            return;

        var corners = Array.ConvertAll(line.Points, place => _net.Add(place, shape.Block));
        for (var i = 0; i < corners.Length; i++)
        {
            var (at, end, side) = (corners[i], corners[(i + 1) % corners.Length], line.Sides[i]);
            var isPavement = shape.PavementAt(side) >= LeastPavement;
            if (!isPavement && shape.StreetAt(side).Kind != StreetKind.Path)
                continue;

            var stairs = Slopes.StairsOn(shape.Block, kerb.Sides[side], _plan.Terrain) is { } prop ? new Flight(prop, _plan.Terrain) : null;
            foreach (var next in (FootwayPoint?[])[Cross(shape, side, at, end, isStart: true), Cross(shape, side, at, end, isStart: false), end])
            {
                if (next is not { } point)
                    continue;

                at.Join(point, isPavement ? float.PositiveInfinity : float.NegativeInfinity, float.PositiveInfinity, stairs);
                FindAlong(at, point.Place);
                at = point;
                if (point != end)
                    Note(point, point.Place);
            }
        }

        var land = LandWays.AreIn(_plan, shape.Block) && shape.Inside is { } inside
            ? new LandWays(_plan, shape.Block, inside.Points).Lay(_net, corners)
            : [];
        foreach (var point in corners.Concat(land))
        {
            if (point.Ways.Count > 0)
                Note(point, point.Place);
        }

        // Along the river people turn back before a bridge, whose road they would else walk on.
        float FromEdge(int side) => shape.StreetAt(side) switch
        {
            { Kind: StreetKind.Bridge } street when shape.Block.IsWater => Bridge.HalfWidthOf(street),
            var street => street == FairLane.Street ? BeforeBooths : FromKerb(shape.PavementAt(side)),
        };
    }

    /// <summary>Who is near the place finds the point.</summary>
    private void Note(FootwayPoint point, Vector2 place)
    {
        ref var points = ref CollectionsMarshal.GetValueRefOrAddDefault(_cells, CellOf(place), out _);
        (points ??= []).Add(point.Number);
    }

    /// <summary>In the country a way may run for a kilometre. Who is beside its middle finds it by its first point.</summary>
    private void FindAlong(FootwayPoint from, Vector2 to)
    {
        var steps = (int)(Vector2.Distance(from.Place, to) / CellSize);
        for (var step = 1; step < steps; step++)
            Note(from, Vector2.Lerp(from.Place, to, (float)step / steps));
    }

    /// <summary>Where people turn off to the other side of a street, near one of its ends. Null where nobody would.</summary>
    private FootwayPoint? Cross(BlockShape shape, int kerbSide, FootwayPoint from, FootwayPoint to, bool isStart)
    {
        var (block, side, street) = (shape.Block, shape.Kerb!.Sides[kerbSide], shape.StreetAt(kerbSide));
        var next = (side + 1) % block.Outline.Length;
        var (near, far, corner) = isStart
            ? (block.Outline[side], block.Outline[next], block.Corners[side])
            : (block.Outline[next], block.Outline[side], block.Corners[next]);
        if (street.Lanes is < 1 or > 4 || street.Kind == StreetKind.Bridge || corner.Legs < 3 || Vector2.Distance(near, far) < ShortestCrossed)
            return null;

        var fromKerb = FromKerb(shape.PavementAt(kerbSide));
        var onStreet = near + Vector2.Normalize(far - near) * (corner.Reach + ToCrossing);
        var place = Polygon.Nearest(onStreet, from.Place, to.Place);
        if (Vector2.Distance(place, from.Place) < 1 || Vector2.Distance(place, to.Place) < 1)
            return null;

        var point = _net.Add(place, block);
        if (_halfCrossings.Remove((near, far), out var other))
            point.Join(other.Point, fromKerb, Vector2.Distance(place, other.Point.Place) - other.FromKerb);
        else
            _halfCrossings.Add((near, far), (point, fromKerb));
        return point;
    }

    /// <summary>Past the trees, before the walls and their wares. Where there is no pavement, people walk on the path itself.</summary>
    private static float FromKerb(float pavement) =>
        pavement < LeastPavement ? -0.8f : Math.Min(pavement - (pavement > 2 ? 0.78f : 0.45f), 1.6f + 0.2f * pavement);
}
