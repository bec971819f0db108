/*
 * Turns the driven streets of a city plan into directed lanes, one for each way along a street,
 * and links each to those a car can go on to. The constructor works in a fixed order: it lays the
 * lanes, links them, cuts dead ends, trims the open stretches and fills the cell index, each step
 * reading what earlier ones left. MouthOf decides how far a lane keeps from its nodes, and with
 * that its length and where cars may stand. Dust roads are kept apart in Tracks, without links or
 * index.
 */
using System.Numerics;
using Quillon.Collections;
using Quillon.Maths;

namespace Korvane.Plan;

/// <summary>Where cars drive, where they can go on at the next crossing, and where they may stand.</summary>
public sealed class Lanes
{
    private const float CellSize = 160;
    private const float BesideParkedCars = 1.2f; // from the middle of a street that is parked on both sides
    private const float RoomToTurn = 2.5f, BehindCrossing = 5.4f, LongestMouth = 32; // metres
    private const float TightestTurn = 2.6f, SharpestTurn = 130, GentleBend = 0.9f; // metres, degrees, cosine

    private readonly List<Lane> _all = [];
    private readonly CellIndex<Lane> _cells = new();

    public Lanes(CityPlan plan)
    {
        var streets = plan.Streets;
        // Each street gives two legs, one from either end, so both of its nodes list it. Legs that
        // get no lane stay in, because MouthOf and IsBend count them too.
        var legs = streets.Lines.Where(static line => line.Value.IsDriven)
            .SelectMany(line => (Leg[])[Leg.Of(streets, line.Key.A, line.Key.B, line.Value),
                Leg.Of(streets, line.Key.B, line.Key.A, line.Value)])
            .GroupBy(static leg => leg.From).ToDictionary(static node => node.Key, static node => node.ToArray());
        var lanes = new Dictionary<(int From, int To), Lane>();
        foreach (var leg in legs.Values.SelectMany(static node => node).Where(static leg => leg.IsForCars))
            lanes[(leg.From, leg.To)] = Lay(streets, leg, legs);

        foreach (var ((from, to), lane) in lanes)
        {
            lane.EndsInCrossing = !IsBend(legs[to]);
            // Needs all lanes laid, since the next one may come later in the dictionary. Turning
            // back is left out, and so are curves tighter than 2.6 m or sharper than 130 degrees.
            lane.Ahead = [.. legs[to].Where(leg => leg.IsForCars && leg.To != from).Select(leg => lanes[(to, leg.To)])
                .Where(next => new Turn(lane, next) is { Radius: >= TightestTurn, Angle: >= -SharpestTurn and <= SharpestTurn })];
        }

        _all.AddRange(lanes.Values);
        // Must come before the next two: KeepMouthsClear looks for a single way on, and Index
        // skips lanes that lead nowhere.
        CloseDeadEnds();
        _all.ForEach(KeepMouthsClear);
        _all.ForEach(Index);
        Tracks = [.. TracksOf(streets)];
        Bays.Mark(plan, lanes.ToDictionary(lane => (streets.Nodes[lane.Key.From], streets.Nodes[lane.Key.To]), static lane => lane.Value));
    }

    /// <summary>
    /// Dead ends are among them, with an empty Next, although CollectNear doesn't find them.
    /// </summary>
    public IReadOnlyList<Lane> All => _all;

    /// <summary>The dust roads between fields, which only strangers, farmers and taxis use.</summary>
    public IReadOnlyList<Lane> Tracks { get; }

    /// <summary>The lane whose middle is nearest to a place.</summary>
    public Lane Near(Vector2 place) => _all.MinBy(lane => lane.DistanceTo(place))!;

    /// <summary>Adds the lanes that lead somewhere, up to 160 m away and some beyond; long ones several times.</summary>
    public void CollectNear(Vector2 place, ICollection<Lane> found) => _cells.CollectNeighbours(CellOf(place), found);

    private static IEnumerable<Lane> TracksOf(StreetMap streets) => streets.Lines.Where(static line => line.Value is { Kind: StreetKind.Path, Lanes: > 0 }).Select(line =>
    {
        // One lane a line, from A to B along the middle, open over its whole length.
        var (from, to) = (streets.Nodes[line.Key.A], streets.Nodes[line.Key.B]);
        return new Lane(from, to, line.Value, line.Value.HalfWidth) { Open = (0, Vector2.Distance(from, to)) };
    });

    private static Cell CellOf(Vector2 place) => Cell.At(place.X, place.Y, CellSize);

    /// <summary>
    /// Both legs point away from the node, so straight on gives -1, turned into 1 here. More than
    /// 0.9 is a bend of less than about 26 degrees; a third leg makes it a crossing.
    /// </summary>
    private static bool IsBend(Leg[] node) => node is [var one, var other] && -Vector2.Dot(one.Direction, other.Direction) > GentleBend;

    /// <summary>
    /// Metres to the middle of the outer lane: four lanes give 3 * 3.3 / 2 = 4.95, six give 8.25 +
    /// 0.6 = 8.85.
    /// </summary>
    private static float FromMiddle(Street street) => street switch
    {
        { Lanes: > 2 } => (street.Lanes - 1) * Lane.Width / 2 + (street.Lanes > 4 ? 0.6f : 0),
        { Kind: StreetKind.Lane } or { Kind: StreetKind.Street, HalfWidth: > 4.2f and < 5 } => BesideParkedCars,
        _ => Lane.Width / 2,
    };

    private static Lane Lay(StreetMap streets, Leg leg, Dictionary<int, Leg[]> legs)
    {
        var (from, to) = (streets.Nodes[leg.From], streets.Nodes[leg.To]);
        var (first, last) = (MouthOf(leg, legs[leg.From]), MouthOf(Array.Find(legs[leg.To], back => back.To == leg.From), legs[leg.To]));
        // Keeps at least a tenth of a short street as lane, so its length stays above zero: 10 m
        // with two mouths of 7.5 m gives 9 / 15 = 0.6, and the lane runs from 4.5 to 5.5.
        var squeeze = Math.Min(1, leg.Length * 0.9f / (first.Curve + last.Curve));
        var right = -Polygon.LeftOf(leg.Direction) * FromMiddle(leg.Street);
        // Open counts from this start, not from the node. On a street of 60 m with curves of 7.5 m
        // and 10.4 m to keep clear at both ends, the lane has 45 m and is open from 2.9 to 42.1.
        var (start, end) = (first.Curve * squeeze, leg.Length - last.Curve * squeeze);
        return new Lane(from + leg.Direction * start + right, from + leg.Direction * end + right, leg.Street,
            leg.Street.HalfWidth - FromMiddle(leg.Street))
        {
            Open = (first.Clear - start, leg.Length - last.Clear - start),
            Bridge = leg.Street.Kind == StreetKind.Bridge
                ? streets.Bridges.First(bridge => (bridge.From, bridge.To) == (from, to) || (bridge.From, bridge.To) == (to, from))
                : null,
        };
    }

    /// <summary>Metres from a node to where the curves end, and to where a waiting car leaves room for cars and people.</summary>
    private static (float Curve, float Clear) MouthOf(Leg leg, Leg[] node)
    {
        var aside = FromMiddle(leg.Street);
        // A bend needs nothing kept clear, so Open reaches past the lane's end there. The curve
        // grows by twice the sideways step between both lanes: from 1.65 to 1.2 m adds 0.9 m.
        if (IsBend(node))
            return (3 + aside / 2 + 2 * MathF.Abs(FromMiddle(node[0].Street) - FromMiddle(node[1].Street)), 0);

        var (curve, reach) = (4f, 0f);
        foreach (var other in node)
        {
            reach = Math.Max(reach, other.Street.HalfWidth);
            // A street at a right angle with a half width of 5 m gives 2.5 + 5 = 7.5 m. At 45
            // degrees, with this lane 1.65 m aside, it is 2.5 + (5 + 2.65 * 0.71) / 0.71, about
            // 12.2 m.
            var (cos, sin) = (Vector2.Dot(leg.Direction, other.Direction), MathF.Abs(Polygon.Cross(leg.Direction, other.Direction)));
            // Streets that part at a sharp angle share their ground for long.
            if (other.To != leg.To && other.IsForCars)
                curve = Math.Max(curve, RoomToTurn + (cos > 0
                    ? (other.Street.HalfWidth + (aside + 1) * cos) / sin : other.Street.HalfWidth * sin));
        }

        // The division by the sine grows without bound as two streets become parallel.
        curve = Math.Min(curve, LongestMouth);
        // With more than two legs, the widest street counts, this one included: a half width of 5
        // m keeps 10.4 m clear.
        return (curve, Math.Max(curve, node.Length > 2 ? reach + BehindCrossing : 0));
    }

    private void CloseDeadEnds()
    {
        // Cutting a link can leave the lane before it without a way on, so this repeats until
        // nothing changes. It ends because links are only ever removed.
        while (_all.Exists(static lane => !Array.TrueForAll(lane.Ahead, static next => next.LeadsOn)))
            _all.ForEach(static lane => lane.Ahead = Array.FindAll(lane.Ahead, static next => next.LeadsOn));
    }

    /// <summary>Where a street bends right beside a crossing, the mouth of that reaches into the next lane.</summary>
    private static void KeepMouthsClear(Lane lane)
    {
        if (lane is not { EndsInCrossing: false, Ahead: [var next] })
            return;

        // Metres from this lane's start to the next one's, which turns positions on one into
        // positions on the other. With 9 m between, an opening at 12 m here keeps the next closed
        // up to 3 m.
        var between = lane.Length + Vector2.Distance(lane.End, next.Start);
        next.Open = (Math.Max(next.Open.From, lane.Open.From - between), next.Open.To);
        lane.Open = (lane.Open.From, Math.Min(lane.Open.To, next.Open.To + between));
    }

    private void Index(Lane lane)
    {
        // Entries lie 80 m apart, half a cell, so a long lane is found from its whole length: one
        // of 400 m is entered at 40, 120, 200, 280 and 360 m.
        for (var along = Math.Min(lane.Length, CellSize) / 4; along < lane.Length && lane.LeadsOn; along += CellSize / 2)
            _cells.Add(lane, CellOf(lane.At(along)));
    }

    /// <summary>A street as seen from one of its ends.</summary>
    private readonly record struct Leg(int From, int To, Street Street, Vector2 Direction, float Length)
    {
        /// <summary>
        /// Length is the same from both ends, so a street has lanes both ways or none.
        /// </summary>
        public bool IsForCars => Street.Kind != StreetKind.Path && Length > 0.5f;

        public static Leg Of(StreetMap streets, int from, int to, Street street)
        {
            var way = streets.Nodes[to] - streets.Nodes[from];
            return new Leg(from, to, street, Vector2.Normalize(way), way.Length());
        }
    }
}
