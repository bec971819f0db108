/*
 * Follows computed ways through the whole city and checks that they arrive, keep out of houses and
 * walls, and use the streets. Some tests drive an AutoPath frame by frame, moving a pretend player
 * along its line so that the line is worked out again from where he now stands. The others ask a
 * Navigator for a finished path and measure it at even steps with Walk. Plan, ways and lanes come
 * from SharedCity, and journeys are drawn from seeded Random objects, so a failure can be
 * repeated. Most tests gather complaints and assert at the end, which shows the bad journeys
 * together.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.City.Maps;
using Korvane.Content.Traffic;
using Korvane.Game.UI.Map.PathService;
using Korvane.Plan;
using Quillon;
using Quillon.Collections;
using Quillon.Maths;
using Quillon.Physics.Navigation;
using Quillon.Testing;
using Way = Quillon.Physics.Navigation.NavigationPath;

namespace Korvane.Content.Tests.City;

public sealed class CityRouteTests
{
    private static readonly MapPathServiceConfig Config = new();

    private const int Journeys = 500;
    private const float StepMetres = 12; // in half a second, as at the wheel
    private const float LookMetres = 2; // a corner of a house is wider

    [Fact]
    public async Task Whoever_follows_the_line_arrives_and_never_comes_through_a_house()
    {
        var (plan, ways, random) = (await SharedCity.GetPlanAsync(), await SharedCity.GetWaysAsync(), new Random(26));
        // The journeys are drawn before any worker starts, because Random must not be used by
        // several threads at once and the set should not depend on their timing.
        var journeys = new ConcurrentQueue<(Place From, Place To)>();
        while (journeys.Count < Journeys)
        {
            var (from, to) = (Places.All[random.Next(Places.All.Count)], Places.All[random.Next(Places.All.Count)]);
            // Short trips are drawn again, which also drops those from a place to itself.
            if (Vector2.Distance(from.Position, to.Position) > 200)
                journeys.Enqueue((from, to));
        }

        var complaints = new ConcurrentBag<string>();
        // Between one and four workers empty the same queue. Each has its own host and sampler,
        // while plan and ways are shared and so must only be read here.
        await Task.WhenAll(Enumerable.Range(0, Math.Clamp(Environment.ProcessorCount / 2, 1, 4)).Select(_ => Task.Run(() =>
        {
            using var test = new TestHost(options => options with { WaitsForWorkers = true });
            var sampler = new NavmeshSampler(Config, place => plan.Terrain.LandAt(new(place.X, place.Z)));
            sampler.Use(ways);
            while (journeys.TryDequeue(out var journey))
            {
                if (Travel(test, plan, sampler, journey.From, journey.To) is { } complaint)
                    complaints.Add($"from {journey.From.Id} to {journey.To.Id}: {complaint}");
            }
        })));
        Assert.Empty(complaints);
    }

    [Fact]
    public async Task Ways_out_of_the_yard_before_the_café_begin_in_the_yard()
    {
        var (plan, corner) = (await SharedCity.GetPlanAsync(), new Vector2(-2999, -1419));
        Assert.True(new Navigator(await SharedCity.GetWaysAsync()).Sample(new Vector3(corner.X, plan.Terrain.LandAt(corner), corner.Y), Config.PlayerSnapRadius, out var start));
        // Twenty points on the straight line from the corner to the snapped start, from 0 to 19/20
        // of the way, must lie outside the outline of each house. A start snapped through a wall
        // to the street would fail.
        Assert.DoesNotContain(plan.Houses.SelectMany(static block => block), house =>
            Enumerable.Range(0, 20).Any(step => Polygon.Contains(house.Outline, Vector2.Lerp(corner, new(start.X, start.Z), step / 20f))));
    }

    [Fact]
    public async Task Whoever_follows_the_line_on_foot_leaves_each_yard_and_comes_to_each_door_without_a_wall_between()
    {
        const float Step = 1.5f, Sight = 45; // metres in half a second, and around a door
        var (plan, mesh, random, complaints, walks) = (await SharedCity.GetPlanAsync(), await SharedCity.GetWaysAsync(), new Random(8), new List<string>(), 0);
        using var test = new TestHost(options => options with { WaitsForWorkers = true });
        var (ways, feet, yards) = (new CityMapWays(plan), new YardWays(plan), new Dictionary<int, Furnishing>());
        var city = new GameObject("City");
        city.Add(ways);
        test.Scene.Add(city);
        // The limits are cut to 15 metres for walking, where the other test with an AutoPath keeps
        // the defaults.
        var config = Config with { MaxLineLength = 15, MaxDistanceToCalculatePath = 15, OffsetToTarget = 15 };
        var sampler = new NavmeshSampler(config, place => plan.Terrain.LandAt(new(place.X, place.Z)));
        sampler.Use(mesh);
        var doors = plan.Houses.SelectMany(static block => block).Select(static house => house.Place).OfType<Place>().Where(place => plan.FindDoor(place) is not null).ToArray();
        while (walks < 60)
        {
            // Even walks start around one fixed shop and odd ones around a random door. A start
            // that is no yard is thrown away without counting, so the next try keeps the same
            // kind.
            var (near, door) = (walks % 2 == 0 ? Places.Named("shop_1") : doors[random.Next(doors.Length)], doors[random.Next(doors.Length)]);
            var start = near.Position + new Vector2(random.Next(-40, 41), random.Next(-40, 41));
            if (!IsYard(start))
                continue;

            walks++;
            // The count has already been raised here, so walks 3, 6, 9 and so on go back to the
            // door they started near.
            if (walks % 3 == 0)
                door = near; // from behind the house
            var (player, goal) = (OnGround(start), plan.StepOf(door));
            // The path asks for the position through a closure over the variable, so assigning to
            // player below is what moves him. Replacing the closure by a fixed value would leave
            // him standing.
            using var path = new AutoPath(new(config, sampler, Probe, () => player, test.Host.Tasks, test.Host.Time, () => ways), goal, TargetHeightState.Confirmed);
            path.Begin();
            test.Frames(6, 0.25);
            // At most 60 steps of 1.5 metres, 90 metres in all, are followed; two frames of a
            // quarter second go with each step.
            for (var steps = 0; path.IsRoadExist && steps < 60; steps++)
            {
                // The player is put before the points, so that the stretch from him to the first
                // point is measured and checked too.
                var next = Follow([player, .. path.Points], Step);
                Check(player, next, $"after {steps} steps");
                player = OnGround(new(next.X, next.Z));
                test.Frames(2, 0.25);
                // After 45 metres of walking, a player still farther than that from the door is
                // set down 45 metres from it, on the straight line between them, provided that
                // spot is a yard. The last pattern always matches and only gives the spot a name
                // for the test after it.
                if (steps == 30 && Vector3.Distance(player, goal) > Sight && Flat(goal) + Vector2.Normalize(Flat(player) - Flat(goal)) * Sight is var beside && IsYard(beside))
                {
                    player = OnGround(beside); // the streets between are followed by others
                    test.Frames(4, 0.25);
                }
            }

            // Where no line is left, the player is expected to go straight to the door, so that
            // stretch must be free of walls as well.
            if (!path.IsRoadExist)
                Check(player, goal, "without a line");

            void Check(Vector3 from, Vector3 to, string when)
            {
                // The last twentieth of the stretch is left out, so a wall right at its far end,
                // as beside a door, does not count. Only walls of the block where the stretch
                // begins are looked at.
                if (plan.BlockAt(Flat(from)) is { } block && YardOf(block).Divides(Flat(from), Vector2.Lerp(Flat(from), Flat(to), 0.95f)))
                    complaints.Add($"from {start} to {door.Id}: a wall between {from:0.0} and {to:0.0} {when}");
            }
        }

        Assert.True(complaints.Count == 0, string.Join('\n', complaints));

        // A start counts as a yard if it has half a metre free around it, lies in no house, has no
        // mesh within 2 metres and has a way of more than one point to the street. Without the
        // mesh test the walk could start on the street and prove nothing about yards.
        bool IsYard(Vector2 place) => plan.BlockAt(place) is { } block && YardOf(block).IsFree(place, 0.5f)
            && !plan.Houses[block.Number].Any(house => Polygon.Contains(house.Outline, place)) && !mesh.Sample(OnGround(place), 2, out _)
            && feet.Find(place, Flat(OnStreet(place))).Count > 1; // some gardens have no gate

        Vector3 OnStreet(Vector2 place) => mesh.Sample(OnGround(place), 200, out var street) ? street : default;

        // Furnishings are kept by block number, because the same yards are asked for at every step
        // and again while starts are drawn.
        Furnishing YardOf(Block block)
        {
            if (!yards.TryGetValue(block.Number, out var yard))
                yards[block.Number] = yard = new(plan, block);
            return yard;
        }

        Vector3 OnGround(Vector2 place) => new(place.X, plan.Terrain.LandAt(place), place.Y);

        static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

        static bool Probe(Vector3 place, out Vector3 ground)
        {
            ground = place;
            return false;
        }
    }

    [Fact]
    public async Task A_way_to_a_garage_goes_up_its_drive()
    {
        const float Drive = 4, Yard = 20; // metres: half its width, and where it ends
        var (plan, path) = (await SharedCity.GetPlanAsync(), new Way());
        var garage = plan.Houses.SelectMany(static block => block).First(static house => house.Place?.Id == "garage_2");
        var (door, ahead) = garage.Doorway;
        Assert.True(new Navigator(await SharedCity.GetWaysAsync()) { Reach = 500 }.CalculatePath(
            plan.ArrivalAt(Places.Named("gunshop_1").Position), plan.ArrivalAt(garage.Place!.Position), path));

        // Takes the part of the way inside the garage's block that lies 20 to 55 metres in front
        // of the door, measured along the direction it faces.
        var drive = Walk(path, 2).Where(place => Polygon.Contains(plan.BlockAt(door)!.Outline, place) && Vector2.Dot(place - door, ahead) is > Yard and < 55).ToArray();

        // Assert.All passes on an empty list, so a way that misses the stretch altogether must be
        // caught first.
        Assert.NotEmpty(drive);
        Assert.All(drive, place => Assert.InRange(Polygon.Distance(place, door, door + ahead * 100), 0, Drive));
    }

    [Fact]
    public async Task Drivers_are_led_along_streets_for_cars_and_seldom_turn()
    {
        const float Beside = 14, Ends = 300, Step = 60; // metres
        var (terrain, lanes, random) = ((await SharedCity.GetPlanAsync()).Terrain, await SharedCity.GetLanesAsync(), new Random(4));
        var (navigator, path) = (new Navigator(await SharedCity.GetWaysAsync()) { Reach = 500 }, new Way());
        var (points, onStreets, turns, length, direct) = (0, 0, 0, 0f, 0f);
        for (var journey = 0; journey < 40; journey++)
        {
            var (from, to) = (Places.All[random.Next(Places.All.Count)].Position, Places.All[random.Next(Places.All.Count)].Position);
            Assert.True(navigator.CalculatePath(OnGround(from), OnGround(to), path));
            (length, direct) = (length + path.Length, direct + Vector2.Distance(from, to));
            for (var i = 1; i < path.CornerCount; i++)
            {
                var way = path[i] - path[i - 1];
                // A dot product below 0.7 means a bend of more than about 45 degrees. Two corners
                // on the same spot give NaN, which compares as false and counts as no turn.
                if (i > 1 && Vector3.Dot(Vector3.Normalize(way), Vector3.Normalize(path[i - 1] - path[i - 2])) < 0.7f)
                    turns++;
                // Sampling starts anew at each corner, so a leg shorter than 60 metres still gives
                // one point.
                for (var metre = 0f; metre < way.Length(); metre += Step)
                {
                    var at = path[i - 1] + way * (metre / way.Length());
                    var place = new Vector2(at.X, at.Z);
                    // The first and last 300 metres are left out, since a place may lie far from
                    // any street for cars.
                    if (Vector2.Distance(place, from) < Ends || Vector2.Distance(place, to) < Ends)
                        continue;

                    points++;
                    onStreets += lanes.Near(place).DistanceTo(place) < Beside ? 1 : 0;
                }
            }
        }

        // With no points at all this fails too, as 0 is not greater than 0.
        Assert.True(onStreets > 0.93f * points, $"{onStreets} of {points}");
        Assert.InRange(length / direct, 1, 1.4f);
        Assert.InRange(turns / length * 1000, 0, 3); // in a kilometre

        Vector3 OnGround(Vector2 place) => new(place.X, terrain.LandAt(place), place.Y);
    }

    [Fact]
    public async Task Nobody_is_led_over_fields_or_stairs_where_a_street_goes()
    {
        const float CellSize = 50, Step = 5, Shortcut = 60, Detour = 2; // metres, and times the way to the nearest street
        var (plan, random) = (await SharedCity.GetPlanAsync(), new Random(5));
        var (navigator, path) = (new Navigator(await SharedCity.GetWaysAsync()) { Reach = 500 }, new Way());
        var streets = plan.Streets.Lines.Where(static line => line.Value.Lanes > 0)
            .Select(line => new Line(plan.Streets.Nodes[line.Key.A], plan.Streets.Nodes[line.Key.B], line.Value.Width)).ToArray();
        var (index, near) = (new CellIndex<Line>(), new List<Line>());
        foreach (var street in streets)
        {
            // Each street is entered every 25 metres, half a cell, so that no cell along it is
            // passed over by more than a neighbour. The loop runs 25 metres past the end and the
            // fraction is held at 1, which brings in the end itself: 60 metres give 0, 25, 50 and
            // 60.
            for (var metre = 0f; metre < Vector2.Distance(street.From, street.To) + CellSize / 2; metre += CellSize / 2)
                index.Add(street, CellOf(Vector2.Lerp(street.From, street.To, Math.Min(metre / Vector2.Distance(street.From, street.To), 1))));
        }

        // The way allowed to or from a street is worked out once for each place: 60 metres plus
        // twice the distance to the nearest one. A place 50 metres off may take 160.
        var ends = Places.All.ToDictionary(static place => place, place => Shortcut + Detour * streets.Min(line => Polygon.Distance(place.Position, line.From, line.To)));
        var complaints = new List<string>();
        for (var journey = 0; journey < Journeys; journey++)
        {
            var (from, to) = (Places.All[random.Next(Places.All.Count)], Places.All[random.Next(Places.All.Count)]);
            Assert.True(navigator.CalculatePath(plan.ArrivalAt(from.Position), plan.ArrivalAt(to.Position), path));
            var way = Walk(path, Step).ToArray();
            var isOnStreet = Array.ConvertAll(way, IsOnStreet);
            // Everything before the first sample on a street and after the last belongs to the
            // ends, which have their own limits; only what lies between is searched for shortcuts.
            var (first, last) = (Array.IndexOf(isOnStreet, true), Array.LastIndexOf(isOnStreet, true));
            if (first < 0)
                continue; // both on the same hill, or next door

            var (longest, off, at) = (0, 0, first);
            for (var i = first; i < last; i++)
            {
                // Counts samples in a row off the street and starts again at each one on it.
                // Twelve in a row are 60 metres and pass, thirteen are 65 and are reported.
                off = isOnStreet[i] ? 0 : off + 1;
                if (off > longest)
                    (longest, at) = (off, i);
            }

            if (first * Step > ends[from] || (isOnStreet.Length - last) * Step > ends[to] || longest * Step > Shortcut)
                complaints.Add($"from {from.Id} to {to.Id}: {first * Step} m to a street, {longest * Step} m beside one until {way[at]:0}, {(isOnStreet.Length - last) * Step} m from the last");
            for (var i = 2; i < path.CornerCount; i++)
            {
                // Below -0.8 the way bends by more than about 143 degrees, which is going back
                // rather than rounding a corner.
                if (Vector3.Dot(Vector3.Normalize(path[i] - path[i - 1]), Vector3.Normalize(path[i - 1] - path[i - 2])) < -0.8f)
                    complaints.Add($"from {from.Id} to {to.Id}: turns back at {path[i - 1]}");
            }
        }

        Assert.True(complaints.Count == 0, string.Join('\n', complaints));

        bool IsOnStreet(Vector2 place)
        {
            // The list is shared between calls to spare a new one for each sample, so it has to be
            // emptied first.
            near.Clear();
            index.CollectNeighbours(CellOf(place), near);
            return near.Exists(street => Polygon.Distance(place, street.From, street.To) < street.Width + 1);
        }

        static Cell CellOf(Vector2 place) => Cell.At(place.X, place.Y, CellSize);
    }

    [Fact]
    public async Task Whoever_drives_along_the_line_meets_hardly_a_parked_car_or_a_tree()
    {
        const float HalfCar = 0.9f, Ends = 150, Step = 2; // metres
        var (plan, random, metres) = (await SharedCity.GetPlanAsync(), new Random(7), 0);
        var (navigator, path) = (new Navigator(await SharedCity.GetWaysAsync()) { Reach = 500 }, new Way());
        var (solids, met) = (new Dictionary<int, List<Obstacle>>(), new HashSet<Vector3>());
        for (var journey = 0; journey < 40; journey++)
        {
            var (from, to) = (Places.All[random.Next(Places.All.Count)], Places.All[random.Next(Places.All.Count)]);
            Assert.True(navigator.CalculatePath(plan.ArrivalAt(from.Position), plan.ArrivalAt(to.Position), path));
            foreach (var place in Walk(path, Step))
            {
                // The pattern both drops places outside every block and takes the number of the
                // block for the lines below.
                if (Vector2.Distance(place, from.Position) < Ends || Vector2.Distance(place, to.Position) < Ends || plan.BlockAt(place) is not { Number: var block })
                    continue;

                metres += (int)Step;
                if (!solids.ContainsKey(block))
                    solids[block] = plan.ObstaclesOf(block);
                // The set holds each thing by its foot, so one that is met by several samples or
                // journeys counts once.
                met.UnionWith(solids[block].Where(solid => !solid.IsFloor && solid.DistanceTo(place) < HalfCar).Select(static solid => solid.Foot));
            }
        }

        // Fewer things than whole kilometres may be met: 45,600 metres allow at most 44.
        Assert.True(met.Count < metres / 1000, $"{met.Count} in {metres / 1000} km: {string.Join(' ', met.Select(static foot => $"{foot:0}"))}");
    }

    [Fact]
    public async Task No_sight_is_walled_in()
    {
        var plan = await SharedCity.GetPlanAsync();
        var (navigator, path) = (new Navigator(await SharedCity.GetWaysAsync()) { Reach = 500 }, new Way());
        foreach (var sight in Places.All.Where(static place => place.Kind == "mark"))
        {
            // All ways start from the fountain, so one sight cut off from it is enough to fail.
            Assert.True(navigator.CalculatePath(plan.ArrivalAt(FerrySquare.Fountain), plan.ArrivalAt(sight.Position), path), $"no way to {sight}");
            foreach (var place in Walk(path, 1))
            {
                var isInHouse = plan.BlockAt(place) is { Use: BlockUse.Houses } block && plan.Houses[block.Number].Any(house => Polygon.Contains(house.Outline, place));
                Assert.False(isInHouse, $"to {sight} through a house at {place}");
            }
        }
    }

    private sealed record Line(Vector2 From, Vector2 To, float Width);

    /// <summary>
    /// Gives points along the path at the given step, seen from above. It starts again at each
    /// corner: a leg of 5 metres with step 2 gives 0, 2 and 4, then the next corner. The last
    /// corner is not given, and legs without length give nothing. Points are worked out only as
    /// they are read, so the path must not be calculated anew until the loop is over.
    /// </summary>
    private static IEnumerable<Vector2> Walk(Way path, float step)
    {
        for (var i = 1; i < path.CornerCount; i++)
        {
            var length = Vector3.Distance(path[i - 1], path[i]);
            for (var metre = 0f; metre < length; metre += step)
            {
                var at = Vector3.Lerp(path[i - 1], path[i], metre / length);
                yield return new(at.X, at.Z);
            }
        }
    }

    /// <summary>Returns what went wrong.</summary>
    private static string? Travel(TestHost test, CityPlan plan, NavmeshSampler ways, Place from, Place to)
    {
        var goal = OnGround(to.Position);
        // The player starts on the mesh, at the nearest spot found within 500 metres, since a
        // place itself may lie off it.
        ways.TrySample(OnGround(from.Position), 500, out var player);
        using var path = new AutoPath(new(Config, ways, Probe, () => player, test.Host.Tasks, test.Host.Time), goal, TargetHeightState.Confirmed);
        path.Begin();
        test.Frames(4, 0.25);
        if (!path.IsRoadExist)
            return "no line";

        for (var steps = 0; path is { IsRoadExist: true, IsCompleted: false }; steps++)
        {
            // At 12 metres a step this allows 30 kilometres before the journey is given up, so a
            // line that leads in circles cannot hang the test.
            if (steps > 2_500)
                return "the way never ends";

            // Looks at 2, 4 and so on up to 12 metres along the line before moving. Testing only
            // where the player lands would miss a house crossed in between.
            for (var metres = LookMetres; metres <= StepMetres; metres += LookMetres)
            {
                var seen = Follow(path.Points, metres);
                if (IsInHouse(new(seen.X, seen.Z)))
                    return $"through a house at {seen}";
            }

            player = Follow(path.Points, StepMetres);
            // Follow gives the height of the line, so the player is set back on the land before
            // the path sees him again.
            player = OnGround(new(player.X, player.Z));
            test.Frames(2, 0.25);
        }

        var left = PathMath.FlatDistance(player, goal);
        return left > 120 ? $"ends {left:0} m before it" : null; // some lie in the middle of large plots

        // A landmark may stand on the very place that it marks.
        bool IsInHouse(Vector2 at) => plan.BlockAt(at) is { Use: BlockUse.Houses } block
            && Vector2.Distance(at, from.Position) > from.Reach + 10 && Vector2.Distance(at, to.Position) > to.Reach + 10
            && plan.Houses[block.Number].Any(house => Polygon.Contains(house.Outline, at));

        Vector3 OnGround(Vector2 place) => new(place.X, plan.Terrain.LandAt(place), place.Y);

        static bool Probe(Vector3 place, out Vector3 ground)
        {
            ground = place;
            return false;
        }
    }

    /// <summary>
    /// Finds the point a given length along the line by taking off whole legs until the rest fits
    /// into one. With legs of 5 and 15 metres, 12 leaves 7, which is 7/15 of the second. Beyond the
    /// end it gives the last point. The line must have at least one point.
    /// </summary>
    private static Vector3 Follow(IReadOnlyList<Vector3> line, float metres)
    {
        var left = metres;
        for (var i = 1; i < line.Count; i++)
        {
            var length = Vector3.Distance(line[i - 1], line[i]);
            if (length > left)
                return Vector3.Lerp(line[i - 1], line[i], left / length);
            left -= length;
        }

        return line[^1];
    }
}
