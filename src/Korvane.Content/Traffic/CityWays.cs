/*
 * Build walks through the blocks of the plan and gives the mesh polygons with a cost, where a
 * lower cost draws paths to it. Each block adds what lies within its own outline: its half of the
 * streets around it, then the pavement, then either open ground or narrow ways to the places
 * inside. Bridges are added by the water blocks beside them, and the mole comes last, from its own
 * line. Neighbouring polygons are built from the same corner points so that their edges meet, and
 * heights come from the terrain.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Plan;
using Quillon.Physics.Navigation;

namespace Korvane.Content.Traffic;

/// <summary>Makes the net of ways for people and cars out of streets, pavements and squares.</summary>
public static class CityWays
{
    // Drivers are led by the same net as people on foot.
    private const float Track = 2.5f, OnFoot = 10, Grass = 25, Pavement = 1.5f;

    // Metres from the kerb to the middle of a car that passes trees and lamps, and of one that passes parked cars.
    private const float BesideKerb = 1.5f, BesideCars = 2.8f;

    // On a hill the border of a long polygon cuts through the ground that its neighbours follow.
    private const float LevelHeight = 2.5f;

    public static NavigationMesh Build(CityPlan plan)
    {
        var builder = new NavigationMeshBuilder { StepHeight = LevelHeight };
        foreach (var block in plan.Streets.Blocks)
            Add(builder, plan, plan.ShapeOf(block.Number));
        AddMole(builder, plan);
        return builder.Build();
    }

    /// <summary>
    /// Works from the outside in. A block without a kerb adds nothing, and one without an inside
    /// adds only its streets.
    /// </summary>
    private static void Add(NavigationMeshBuilder builder, CityPlan plan, BlockShape shape)
    {
        if (shape.Kerb is not { } kerb)
            return;

        var outline = shape.Block.Outline;
        for (var i = 0; i < outline.Length; i++)
        {
            var next = (i + 1) % outline.Length;
            // AddBridge relies on this check, since it uses the inside without asking. The next
            // condition keeps the same side from also being laid as a common road.
            if (shape.Block.IsWater && shape.Block.Sides[i].Kind == StreetKind.Bridge && shape.Inside is not null)
                AddBridge(builder, plan, shape, i);
            if (!shape.Block.Sides[i].IsDriven || (shape.Block.IsWater && shape.Block.Sides[i].Kind == StreetKind.Bridge))
                continue;

            PutRoad(shape.Block.Sides[i], outline[i], outline[next], kerb.Points[kerb.CornerOf[next]], kerb.Points[kerb.CornerOf[i]]);
        }

        if (shape.Inside is not { } inside)
            return;

        for (var i = 0; i < kerb.Points.Length; i++)
        {
            var next = (i + 1) % kerb.Points.Length;
            var (from, to) = (inside.CornerOf[i], inside.CornerOf[next]);
            // Where the inset has merged two corners into one, a triangle is laid, since a quad
            // would have the same corner twice. Pavement costs 1.5 times its street: beside a lane
            // that is 1.5 * 1.6 = 2.4.
            if (shape.PavementAt(i) > 0.5f)
                Put(from == to ? [kerb.Points[i], kerb.Points[next], inside.Points[to]]
                    : [kerb.Points[i], kerb.Points[next], inside.Points[to], inside.Points[from]], Pavement * CostOf(shape.StreetAt(i)));
        }

        // Blocks of other uses are open ground all over, dear to cross but passable. Among houses
        // and on water only the ways to places are laid.
        if (shape.Block.Use is not (BlockUse.Houses or BlockUse.River or BlockUse.Lake))
        {
            foreach (var ground in FerrySquare.Is(shape.Block) ? FerrySquare.OpenGround(inside.Points) : [inside.Points])
                Put(ground, Grass);
            return;
        }

        var ways = Places.All.Where(place => Polygon.Contains(inside.Points, place.Position)).Select(place => WayTo(place, plan, shape, inside)).ToArray();
        foreach (var way in ways)
            Put(way, 1);
        if (ways is [var only]) // parts of the net may not overlap
        {
            foreach (var part in YardBeside(only, plan, shape, inside))
                Put(part, Grass);
        }

        // From the middle of the street to its kerb, at which nobody drives.
        void PutRoad(Street street, Vector2 from, Vector2 to, Vector2 kerbTo, Vector2 kerbFrom)
        {
            var driven = DrivenShare(street);
            var (edgeFrom, edgeTo) = (Vector2.Lerp(from, kerbFrom, driven), Vector2.Lerp(to, kerbTo, driven));
            Put([from, to, edgeTo, edgeFrom], CostOf(street));
            if (driven < 1)
                Put(kerbFrom == kerbTo ? [edgeFrom, edgeTo, kerbTo] : [edgeFrom, edgeTo, kerbTo, kerbFrom], Pavement * CostOf(street));
        }

        void Put(Vector2[] corners, float cost)
        {
            // Drops slivers, and also the empty array by which WayTo says that it found no way.
            // The sign of the area depends on the direction of the corners, hence Abs.
            if (corners.Length > 2 && MathF.Abs(Polygon.Area(corners)) > 0.5f)
                builder.Add(Array.ConvertAll(corners, corner => Pen.At(corner, plan.Terrain.LandAt(corner))), cost);
        }
    }

    // Good ways keep to the roads, and turn into a lane only at their ends or where it saves much.
    private static float CostOf(Street street) => street switch
    {
        { Lanes: 0 } => OnFoot,
        { Kind: StreetKind.Path } => Track,
        { Kind: StreetKind.Lane } => 1.6f,
        { Kind: StreetKind.Street } => 1.25f,
        _ => 1,
    };

    /// <summary>
    /// The part of the half width, counted from the middle, that cars use. With parked cars and a
    /// half width of 7 it is 1 - 2.8 / 7 = 0.6. The cap leaves at least 0.4 on narrow streets, and
    /// a street without lanes is not divided.
    /// </summary>
    private static float DrivenShare(Street street) => street.Lanes == 0 ? 1
        : 1 - Math.Min((StreetProps.HasParkedCars(street) ? BesideCars : BesideKerb) / street.HalfWidth, 0.6f);

    // Along its forecourt, or else from the nearest pavement with nothing built on the way, or else from the nearest.
    private static Vector2[] WayTo(Place goal, CityPlan plan, BlockShape shape, Inset inside)
    {
        const float Half = 2.5f, Detour = 1_000, Paved = 20, Step = 8;
        var (place, forecourt) = (goal.Position, PlaceProps.ForecourtEnd(goal, plan.Houses[shape.Block.Number], inside.Points));
        var (nearest, way) = (float.MaxValue, Array.Empty<Vector2>());
        for (var i = 0; i < inside.Points.Length; i++)
        {
            var (from, to) = (inside.Points[i], inside.Points[(i + 1) % inside.Points.Length]);
            var length = Vector2.Distance(from, to);
            // A way is 5 m wide, and Clamp below throws if its lower limit exceeds the upper one,
            // so sides under 7.5 m are left out.
            if (length < 3 * Half || !shape.StreetInFront(i).IsDriven)
                continue;

            var along = (to - from) / length;
            Try(Vector2.Dot(place - from, along));
            for (var metre = Half; metre < length; metre += Step)
                Try(metre);
            if (forecourt is { } end && Polygon.Distance(end, from, to) < 0.1f)
                Try(Vector2.Dot(end - from, along), isPaved: true);

            void Try(float metre, bool isPaved = false)
            {
                var at = from + along * Math.Clamp(metre, Half, length - Half);
                var distance = Vector2.Distance(at, place) - (isPaved ? Paved : 0);
                // The costly test for houses runs only for a start that could still win. A blocked
                // start gets 1,000 m added, so one at 15 m counts as 1,015 and loses to a clear
                // one at 40, but is still taken if there is nothing better. YardBeside relies on
                // the order of the corners: the first two lie at the pavement, the last two at the
                // place.
                if (distance < nearest && (!IsBuiltOver(at) || (distance += Detour) < nearest))
                    (nearest, way) = (distance, [at - along * Half, at + along * Half, place + along * Half, place - along * Half]);
            }
        }

        return way;

        bool IsBuiltOver(Vector2 start)
        {
            const float Step = 2;
            // Up to a sight one looks from its foot; other places have a house of their own behind them.
            var (length, ahead) = (Vector2.Distance(start, place) - (goal.Kind == "mark" ? 0 : goal.Reach), Vector2.Normalize(place - start));
            // Looks every 2 m, as this Step hides the outer one of 8. A place 30 m away with a
            // reach of 10 is checked up to 18 m. If the start lies within reach, nothing is
            // checked and the way counts as clear.
            for (var metre = 0f; metre < length; metre += Step)
            {
                var at = start + ahead * metre;
                if (plan.Houses[shape.Block.Number].Any(house => Polygon.Contains(house.Outline, at)))
                    return true;
            }

            return false;
        }
    }

    // Whoever comes out of a door in a yard would otherwise be led from the street behind the next house.
    private static IEnumerable<Vector2[]> YardBeside(Vector2[] way, CityPlan plan, BlockShape shape, Inset inside)
    {
        const float Width = 4, Deepest = 50, Least = 6, Step = 1;
        if (way.Length == 0)
            yield break;

        var (along, ahead) = (Vector2.Normalize(way[1] - way[0]), Vector2.Normalize(way[2] - way[1]));
        foreach (var (start, aside) in ((Vector2, Vector2)[])[(way[1], along), (way[0], -along)])
        {
            // Lays strips 4 m wide side by side, away from the way. Each is as deep as the
            // shallower of its two borders: 14 and 9 give 9. The first with 6 m or less ends that
            // direction, as does the end of the block, where the depth is 0.
            for (var (from, to) = (start, start + aside * Width); Math.Min(DepthAt(from + aside * 0.1f), DepthAt(to)) is > Least and var depth; (from, to) = (to, to + aside * Width))
                yield return [from, to, to + ahead * depth, from + ahead * depth];
        }

        // Free ground in a line from the pavement.
        float DepthAt(Vector2 border)
        {
            var depth = 0f;
            while (depth < Deepest && border + ahead * (depth + Step) is var at && Polygon.Contains(inside.Points, at)
                && !plan.Houses[shape.Block.Number].Any(house => Polygon.Contains(house.Outline, at)))
                depth += Step;
            return depth;
        }
    }

    // Each side of a bridge belongs to the water on that side, from wall to wall.
    private static void AddBridge(NavigationMeshBuilder builder, CityPlan plan, BlockShape water, int side)
    {
        var (kerb, inside) = (water.Kerb!, water.Inside!);
        var count = inside.Points.Length;
        // CornerOf leads from the outline to the kerb, and that of the inside from the kerb to the
        // inside, so both are needed in this order.
        var from = inside.CornerOf[kerb.CornerOf[side]];
        var to = inside.CornerOf[kerb.CornerOf[(side + 1) % water.Block.Outline.Length]];
        var (a, b) = (inside.Points[from], inside.Points[to]);
        // Adding count - 1 steps back by one without a negative index: from 0 in a ring of 8 it
        // gives 7.
        var (before, after) = (inside.Points[(from + count - 1) % count], inside.Points[(to + 1) % count]);
        var half = water.Block.Sides[side].HalfWidth;
        var (wideA, wideB, driven) = (Vector2.Normalize(before - a) * half, Vector2.Normalize(after - b) * half, DrivenShare(water.Block.Sides[side]));
        Put([a, b, b + wideB * driven, a + wideA * driven], 1);
        Put([a + wideA * driven, b + wideB * driven, b + wideB, a + wideA], Pavement);

        void Put(Vector2[] corners, float cost) => builder.Add(Array.ConvertAll(corners, corner => Pen.At(corner, plan.Terrain.LandAt(corner))), cost);
    }

    private static void AddMole(NavigationMeshBuilder builder, CityPlan plan)
    {
        // Found by name, and at least one bridge must bear it, or the indexing below throws.
        var mole = plan.Streets.Bridges.Where(bridge => bridge.Name == "The Mole").OrderByDescending(bridge => bridge.At(0.5f).Y).ToArray();
        // Takes the end with the larger Y of each piece, then the other end of the last: three
        // pieces give four points. This holds only while the pieces join end to end along falling
        // Y.
        var line = mole.Select(bridge => bridge.From.Y > bridge.To.Y ? bridge.From : bridge.To)
            .Append(mole[^1].From.Y < mole[^1].To.Y ? mole[^1].From : mole[^1].To).ToArray();
        var half = mole[0].Street.HalfWidth;
        var (left, right) = (Lines.Beside(line, half), Lines.Beside(line, -half));
        (left[0], right[0]) = (OnShore(plan, left), OnShore(plan, right));
        for (var i = 1; i < line.Length; i++)
        {
            Vector2[] corners = [line[i - 1], right[i - 1], right[i], line[i]];
            // Land lower than 2.6 is replaced by that height, so the mesh doesn't sink to the sea
            // bed. Both halves list their corners in the same turning direction.
            builder.Add(Array.ConvertAll(corners, corner => Pen.At(corner, Math.Max(plan.Terrain.LandAt(corner), 2.6f))));
            corners = [left[i - 1], line[i - 1], line[i], left[i]];
            builder.Add(Array.ConvertAll(corners, corner => Pen.At(corner, Math.Max(plan.Terrain.LandAt(corner), 2.6f))));
        }
    }

    // Where the edge of the mole meets the quay.
    private static Vector2 OnShore(CityPlan plan, Vector2[] edge)
    {
        var along = Vector2.Normalize(edge[1] - edge[0]);
        // Only a shore within 6 m counts; without one the edge keeps its start.
        var (nearest, result) = (6f, edge[0]);
        foreach (var ((a, b), street) in plan.Streets.Lines)
        {
            if (street.Kind != StreetKind.None)
                continue;

            var (from, to) = (plan.Streets.Nodes[a], plan.Streets.Nodes[b]);
            var turn = Polygon.Cross(along, to - from);
            // Nearly parallel lines are passed over, since their crossing would be far off and the
            // division below would explode.
            if (MathF.Abs(turn) < 0.1f || Polygon.Distance(edge[0], from, to) > nearest)
                continue;

            nearest = Polygon.Distance(edge[0], from, to);
            // Where the edge, made longer or shorter, crosses the shore line. From (0, 0) along
            // (1, 0), a shore from (3, -5) to (3, 5) gives 30 / 10 = 3, hence (3, 0).
            result = edge[0] + along * (Polygon.Cross(from - edge[0], to - from) / turn);
        }

        return result;
    }
}
