using System.Numerics;
using Quillon.Collections;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>A place on a pavement from which people walk on.</summary>
public sealed class FootwayPoint(Vector2 place, Block block)
{
    private Footway[] _ways = [];

    public Vector2 Place => place;
    public Block Block => block;

    /// <summary>In a courtyard, which no street leads to.</summary>
    public bool IsInCourt { get; init; }

    public IReadOnlyList<Footway> Ways => _ways;

    /// <param name="roadFrom">Metres from this point to where the road begins on the way, and then to where it ends.</param>
    internal void Join(FootwayPoint other, float roadFrom, float roadTo, Flight? stairs = null)
    {
        var length = Vector2.Distance(place, other.Place);
        if (length < 0.1f)
            return;

        var forth = new Footway(this, roadFrom, roadTo) { Stairs = stairs };
        forth.Back = new Footway(other, length - roadTo, length - roadFrom) { Stairs = stairs, Back = forth };
        (_ways, other._ways) = ([.. _ways, forth], [.. other._ways, forth.Back]);
    }
}

/// <summary>The straight line on which people walk from one point to the next. The city has 200,000, so each keeps only what nothing else tells.</summary>
public sealed class Footway
{
    private const float KerbRamp = 0.3f;

    private readonly float _roadFrom, _roadTo;

    internal Footway(FootwayPoint from, float roadFrom, float roadTo) => (From, _roadFrom, _roadTo) = (from, roadFrom, roadTo);

    public FootwayPoint From { get; }
    public FootwayPoint To => Back.From;
    public float Length => Vector2.Distance(From.Place, To.Place);
    public Vector2 Direction => (To.Place - From.Place) / Length;

    /// <summary>Leads from one pavement to another.</summary>
    public bool IsCrossing => float.IsFinite(_roadFrom);

    /// <summary>Null where it has no steps.</summary>
    internal Flight? Stairs { get; init; }

    /// <summary>Metres of a crossing that lie on the far pavement.</summary>
    public float AfterRoad => Length - _roadTo;

    /// <summary>The same way in the other direction.</summary>
    public Footway Back { get; internal set; } = null!; // both are made together

    /// <summary>Metres along the way to the point beside a place.</summary>
    public float AlongOf(Vector2 place) => Vector2.Dot(place - From.Place, Direction);

    /// <summary>The point of the way that is nearest to a place.</summary>
    public Vector2 Nearest(Vector2 place) => From.Place + Direction * Math.Clamp(AlongOf(place), 0, Length);

    /// <summary>How high the ground lies above the land: a kerb, or nothing on the road.</summary>
    internal float KerbAt(Vector2 place)
    {
        var along = AlongOf(place);
        var fromRoad = Math.Max(_roadFrom - along, along - _roadTo);
        return GroundShapes.KerbHeight * Math.Clamp(fromRoad / KerbRamp, 0, 1);
    }
}

/// <summary>
/// Where people walk: round each block, over the streets near its corners, and along paths. Trees, lamps and benches
/// stand beside the lines.
/// </summary>
public sealed class Footways
{
    public const float KerbHeight = GroundShapes.KerbHeight;

    private const float BeforeBooths = 0.5f; // on Fair Lane nobody walks behind the counters
    private const float CellSize = 110, LeastPavement = 1, ShortestCrossed = 30;

    /// <summary>From the width of the cross street to the middle of a painted crossing.</summary>
    private const float ToCrossing = 3.7f;

    private readonly CityPlan _plan;
    private readonly CellIndex<FootwayPoint> _points = new();

    /// <summary>Ends of crossings whose other half is still to come, by both ends of the street, the near one first.</summary>
    private readonly Dictionary<(Vector2, Vector2), (FootwayPoint Point, float FromKerb)> _halfCrossings = [];

    public Footways(CityPlan plan)
    {
        _plan = plan;
        foreach (var block in plan.Streets.Blocks)
            Add(plan.ShapeOf(block.Number));
        _halfCrossings.Clear();
    }

    /// <summary>Adds all points up to 110 m away, some beyond, and the first ones of long ways that pass there.</summary>
    public void CollectNear(Vector2 place, ICollection<FootwayPoint> found) => _points.CollectNeighbours(CellOf(place), found);

    /// <summary>The courtyard at a place, by the block that it belongs to. Who stands in a doorway is still in the street.</summary>
    public Block? CourtAt(Vector2 place)
    {
        const float Doorway = 3;
        return _plan.BlockAt(place) is { } block && LandProps.HasCourt(block) && _plan.ShapeOf(block.Number).Inside is { } inside
            && Polygon.Contains(inside.Points, place) && Polygon.DistanceToBorder(inside.Points, place) > Doorway ? block : null;
    }

    /// <summary>Lays the ways across a courtyard. Few are ever looked into, so whoever needs them keeps them.</summary>
    public FootwayPoint[] LayInCourt(Block block) => _plan.ShapeOf(block.Number).Inside is { } inside
        ? [.. new LandWays(_plan, block, inside.Points).Lay([]).Where(static point => point.Ways.Count > 0)]
        : [];

    /// <summary>It never rains there, as in the tunnel.</summary>
    public static bool HasRoofAt(Vector2 place) => RoadWorks.HasVaultAt(place);

    /// <summary>Where the feet are of somebody who walks there.</summary>
    public Vector3 GroundAt(Vector2 place, Footway way) => Pen.At(place,
        Math.Max(_plan.Terrain.LandAt(place) + way.KerbAt(place), way.Stairs?.TopAt(place) ?? float.NegativeInfinity));

    private static Cell CellOf(Vector2 place) => new((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize));

    private void Add(BlockShape shape)
    {
        if (shape.Kerb is not { } kerb || Inset.Of(kerb.Points, side => shape.StreetAt(side) == FairLane.Street ? BeforeBooths : FromKerb(shape.PavementAt(side))) is not { } line)
            return;

        var corners = Array.ConvertAll(line.Points, place => new FootwayPoint(place, shape.Block));
        for (var i = 0; i < corners.Length; i++)
        {
            var (at, end, side) = (corners[i], corners[(i + 1) % corners.Length], line.Sides[i]);
            var isPavement = shape.PavementAt(side) >= LeastPavement;
            if (!isPavement && shape.StreetAt(side).Kind != StreetKind.Path)
                continue;

            var stairs = Slopes.StairsOn(shape.Block, kerb.Sides[side], _plan.Terrain) is { } prop ? new Flight(prop, _plan.Terrain) : null;
            foreach (var next in (FootwayPoint?[])[Cross(shape, side, at, end, isStart: true), Cross(shape, side, at, end, isStart: false), end])
            {
                if (next is null)
                    continue;

                at.Join(next, isPavement ? float.PositiveInfinity : float.NegativeInfinity, float.PositiveInfinity, stairs);
                FindAlong(at, next.Place);
                at = next;
                if (next != end)
                    _points.Add(next, CellOf(next.Place));
            }
        }

        var land = LandWays.AreIn(_plan, shape.Block) && shape.Inside is { } inside
            ? new LandWays(_plan, shape.Block, inside.Points).Lay(corners)
            : [];
        foreach (var point in corners.Concat(land))
        {
            if (point.Ways.Count > 0)
                _points.Add(point, CellOf(point.Place));
        }
    }

    /// <summary>In the country a way may run for a kilometre. Who is beside its middle finds it by its first point.</summary>
    private void FindAlong(FootwayPoint from, Vector2 to)
    {
        var steps = (int)(Vector2.Distance(from.Place, to) / CellSize);
        for (var step = 1; step < steps; step++)
            _points.Add(from, CellOf(Vector2.Lerp(from.Place, to, (float)step / steps)));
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

        var point = new FootwayPoint(place, block);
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
