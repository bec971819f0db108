/*
 * Works out for one block what stands in the way of walkers and where they can stay a while. The
 * constructor does all the laying: it gathers walls, solid things and doorsteps as footprints,
 * then places haunts by the props, along the kerbs and on open land. Each haunt passes through
 * AddGroup, which tests it against those footprints, so they have to be complete before the first
 * is placed. Afterwards the public methods only search what was laid.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Plan;

namespace Korvane.Content.Traffic;

/// <summary>A block as those know it who walk there: what is in their way, and where they can stay.</summary>
public sealed class Furnishing
{
    private const float StepToSeat = 0.62f, Elbows = 0.4f;
    private const float Corners = 0.35f; // how much longer a round end has to be to cover most of a square one
    private const float BetweenCircles = 11, BetweenPairs = 21, LeastPavement = 2;

    private readonly FootprintGroups _obstacles, _kerbs;
    private readonly List<Haunt> _haunts = [];

    public Furnishing(CityPlan plan, Block block)
    {
        var (shape, props, obstacles) = (plan.ShapeOf(block.Number), plan.Props[block.Number], new List<Footprint>());
        // Walls are lines of radius 0 from corner to corner, by which Divides knows them. The
        // remainder joins the last corner to the first.
        foreach (var house in plan.Houses[block.Number])
            obstacles.AddRange(house.Outline.Select((corner, i) => new Footprint(corner, house.Outline[(i + 1) % house.Outline.Length], 0)));
        // Floors are walked on, so they don't count as obstacles.
        obstacles.AddRange(plan.ObstaclesOf(block.Number).Where(static solid => !solid.IsFloor)
            .Concat(props.Where(static prop => LooseProps.Has(prop.Kind)).Select(LooseProps.ObstacleOf)).Select(FootprintOf));
        obstacles.AddRange(Doorsteps.ObstaclesOf(plan.Houses[block.Number], plan.Terrain).Select(FootprintOf));
        _obstacles = new(obstacles);
        foreach (var prop in props)
            AddHaunts(prop);

        // One chance goes by reference through the pavements and then the circles, so an extra
        // draw in the first moves what the second lays.
        var chance = new Chance(block.Centre, 53);
        _kerbs = new(AddPavements(shape, ref chance));
        if ((block.Use is BlockUse.Square or BlockUse.Park or BlockUse.Beach || LandProps.HasCourt(block) || IsBeforeClub(block)) && shape.Inside is { } inside)
            AddCircles(block, inside.Points, plan.Houses[block.Number], ref chance);
        // A copy, so it is taken after the last haunt has been laid.
        Posts = [.. _haunts.Where(static haunt => haunt.IsPost)];
    }

    public IReadOnlyList<Haunt> Haunts => _haunts;

    /// <summary>Those of them where somebody is at work.</summary>
    public IReadOnlyList<Haunt> Posts { get; }

    /// <summary>Adds what stands within so many metres.</summary>
    public void CollectObstacles(Vector2 place, float metres, List<Footprint> found) => _obstacles.Collect(metres, place, found);

    /// <summary>Adds the edges of the pavements, which lie to the left of them.</summary>
    public void CollectKerbs(Vector2 place, float metres, List<Footprint> found) => _kerbs.Collect(metres, place, found);

    /// <summary>Nothing stands within so many metres.</summary>
    public bool IsFree(Vector2 place, float metres) => _obstacles.Find(metres, place) < 0;

    /// <summary>A wall or a hedge stands between two places.</summary>
    public bool Divides(Vector2 one, Vector2 other)
    {
        foreach (var thing in _obstacles.All)
        {
            // Walls count at any length, other things only if their line is longer than 3 m, whose
            // square is 9.
            if ((thing.Radius == 0 || Vector2.DistanceSquared(thing.From, thing.To) > 9) && thing.Divides(one, other))
                return true;
        }

        return false;
    }

    /// <summary>Where more are out by night than by day, they stand before the doors.</summary>
    private static bool IsBeforeClub(Block block) => block.District.ShareAtNight > 1 && Plots.In(block.Outline) is not null;

    /// <summary>
    /// Looks at the solid from above. A box becomes a line along its longer side with the shorter
    /// half as radius: halves of 2 and 0.5 give 2 + 0.5 * 0.35 = 2.175 and a radius of 0.5.
    /// </summary>
    private static Footprint FootprintOf(Obstacle solid)
    {
        var (place, half) = (new Vector2(solid.Foot.X, solid.Foot.Z), solid.Size / 2);
        return solid.IsRound ? new Footprint(place, half.X)
            : half.X > half.Z ? Footprint.Along(place, Polygon.LeftOf(solid.Ahead), half.X + half.Z * Corners, half.Z)
            : Footprint.Along(place, solid.Ahead, half.Z + half.X * Corners, half.X);
    }

    private void AddHaunts(Prop prop)
    {
        // A booth's seed is its index in FairLane.Booths, which knows the places of keeper and
        // visitor. Other props get their places from Spot.At.
        if (prop.Kind == PropKind.Booth)
        {
            // The middle of the counter is left to players.
            var (booth, aside) = (FairLane.Booths[prop.Seed], Polygon.LeftOf(prop.Facing) * 1.1f);
            AddGroup(HauntAt(new(SpotKind.Keeper, booth.Keeper, booth.Facing), prop),
                new Haunt(HauntKind.Customer, booth.Visitor + aside, -booth.Facing),
                new Haunt(HauntKind.Customer, booth.Visitor - aside, -booth.Facing));
        }
        else
        {
            AddGroup([.. Spot.At(prop).Select(spot => HauntAt(spot, prop))]);
        }
    }

    private static Haunt HauntAt(Spot spot, Prop prop)
    {
        var (kind, place, front) = spot;
        // Points away from the middle of the prop, so that people leave by the nearer end. A seat
        // 0.5 to the right gives -0.5 and turns right; one within 0.1 of the middle goes left.
        var side = Polygon.LeftOf(front) * (Polygon.Cross(front, place - prop.Place) < -0.1f ? -1 : 1);
        // Before is the place that AddGroup tests for room: in front of a bench, beside a chair at
        // a table, behind a seller.
        return kind switch
        {
            SpotKind.Seat => new(HauntKind.Bench, place, front) { Before = place + front * StepToSeat,
                Around = place + side + front * StepToSeat },
            SpotKind.TableSeat => new(HauntKind.Chair, place, front) { Before = place + side * (StepToSeat + 0.15f) },
            SpotKind.Keeper => new(HauntKind.Seller, place, front) { Before = place - front * 0.4f,
                Around = place + side * 2.2f - front * 0.7f },
            SpotKind.Customer => new(HauntKind.Customer, place, front),
            _ => new(prop.Kind switch { PropKind.TramStop => HauntKind.Wait, PropKind.SentryBox => HauntKind.Sentry, _ => HauntKind.View }, place, front),
        };
    }

    /// <returns>Their edges.</returns>
    private List<Footprint> AddPavements(BlockShape shape, ref Chance chance)
    {
        var kerbs = new List<Footprint>();
        for (var i = 0; i < shape.KerbArcs.Length; i++)
        {
            var (pavement, arc) = (shape.PavementAt(i), shape.KerbArcs[i]);
            // Here neither the corner nor the side gets an edge, and no chance is drawn.
            if (pavement < 1)
                continue;

            // The straight side runs from the end of this corner's arc to the start of the next.
            var (from, to) = (arc[^1], shape.KerbArcs[(i + 1) % shape.KerbArcs.Length][0]);
            // Pairs each point with the one after it, and the last with the start of the next arc,
            // so the edge has no gap between them.
            kerbs.AddRange(arc.Zip(arc.Skip(1).Append(to), static (a, b) => new Footprint(a, b, 0)));
            var (length, along) = (Vector2.Distance(from, to), Vector2.Normalize(to - from));
            // Two who have met stand by the kerb, and others pass along the wall.
            for (var at = chance.Range(6, BetweenPairs); at < length - 6 && pavement >= LeastPavement; at += BetweenPairs)
            {
                // The block lies to the left, so the pair stands 0.75 m in from the kerb, 1.1 m
                // apart and face to face.
                var middle = from + along * at + Polygon.LeftOf(along) * 0.75f;
                if (IsFree(middle, 1.1f))
                    AddGroup(new Haunt(HauntKind.Circle, middle - along * 0.55f, along),
                        new Haunt(HauntKind.Circle, middle + along * 0.55f, -along));
            }
        }

        return kerbs;
    }

    /// <summary>
    /// Lays groups on a grid over the block's bounds, each middle shifted by up to 3 m both ways.
    /// Neighbours 11 m apart thus keep at least 5 m between them.
    /// </summary>
    private void AddCircles(Block block, Vector2[] land, IReadOnlyList<Building> houses, ref Chance chance)
    {
        var middles = new List<Vector2>();
        for (var y = block.Min.Y; y < block.Max.Y; y += BetweenCircles)
        {
            for (var x = block.Min.X; x < block.Max.X; x += BetweenCircles)
            {
                var middle = new Vector2(x + chance.Range(-3, 3), y + chance.Range(-3, 3));
                // IsFree knows only the walls of a house, so a middle deep inside one has to be
                // ruled out by its outline.
                if (Polygon.Contains(land, middle) && IsFree(middle, 1.9f) && !houses.Any(house => Polygon.Contains(house.Outline, middle)))
                    middles.Add(middle);
            }
        }

        var centre = FerrySquare.Is(block) ? FerrySquare.Fountain : block.Centre;
        // Only a square gets a stage: the middle nearest to the centre with 3.4 m free around it,
        // as the audience stands 2.8 m out. If there is none, null equals no middle and all become
        // circles.
        var stage = block.Use == BlockUse.Square
            ? middles.Where(middle => IsFree(middle, 3.4f)).OrderBy(middle => Vector2.Distance(middle, centre)).Cast<Vector2?>().FirstOrDefault()
            : null;
        foreach (var middle in middles)
        {
            // More people need a wider ring: two stand 0.56 m from the middle, four 0.82 m.
            var count = 2 + chance.Below(3);
            if (middle == stage)
                AddStage(middle, Vector2.Normalize(centre - middle));
            else
                AddGroup([.. Ring(count, chance.Below(100)).Select(outward => new Haunt(HauntKind.Circle,
                    middle + outward * (0.3f + 0.13f * count), -outward))]);
        }
    }

    /// <summary>
    /// The audience stands in an arc before the stage, up to about 58 degrees to either side, and
    /// looks back at it. Nobody is put straight ahead.
    /// </summary>
    private void AddStage(Vector2 middle, Vector2 front) => AddGroup(
    [
        new Haunt(HauntKind.Stage, middle, front),
        .. ((float[])[-1.6f, -0.65f, 0.75f, 1.5f]).Select(aside => Vector2.Normalize(front + Polygon.LeftOf(front) * aside))
            .Select(outward => new Haunt(HauntKind.Audience, middle + outward * 2.8f, -outward)),
    ]);

    private void AddGroup(params Haunt[] group)
    {
        // Drops whoever lacks room before the group is shared, so members never refer to somebody
        // left out. One of a pair may remain alone. Sellers are kept untested.
        group = Array.FindAll(group, haunt => haunt.Kind == HauntKind.Seller || IsFree(haunt.Before, Elbows / 2));
        foreach (var haunt in group)
            haunt.Group = group;
        _haunts.AddRange(group);
    }

    /// <summary>
    /// Directions of length 1, evenly spread over a full turn; the turn is in radians.
    /// </summary>
    private static IEnumerable<Vector2> Ring(int count, float turn) =>
        Enumerable.Range(0, count).Select(i => MathF.SinCos(turn + i * MathF.Tau / count)).Select(static at => new Vector2(at.Sin, at.Cos));
}
