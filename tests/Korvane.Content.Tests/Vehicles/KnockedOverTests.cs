/*
 * Drives simulated vehicles into fences, a garden gate, loose street props, a market stall and
 * cafe tables, and checks how far, how fast and how high they go. A test builds a TestTrack,
 * brings the vehicle to its starting state with Drive, and then puts the obstacles down, because
 * their places are reckoned from where the body is at that moment. Place builds the loose props
 * and returns their proxies, whose state tells whether they were hit; the gate and the stall go
 * straight into the active scene. The callback given to Drive samples the body and ends the drive
 * early by returning true.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Core.Props.Destructible;
using Korvane.Plan;
using Quillon;
using Quillon.Desktop;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Content.Tests.Vehicles;

/// <summary>Real vehicles among the loose things of the streets.</summary>
public sealed class KnockedOverTests(ITestOutputHelper output)
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so the field has to be static for the
    /// cases to share one set of meshes.
    /// </summary>
    private static readonly VehicleMeshes Meshes = new();

    /// <param name="angle">0 hits the fence squarely, 80 nearly drives along it.</param>
    [Theory]
    [InlineData("Biscuit", 20, 0)]
    [InlineData("Biscuit", 50, 80)]
    [InlineData("Dumpling", 90, 30)]
    [InlineData("Dumpling", 90, 80)]
    [InlineData("Dumpling", 50, 83)]
    [InlineData("Biscuit", 50, 89)]
    [InlineData("Cauldron", 90, 60)]
    [InlineData("Biscuit", 40, 0, PropKind.RailFence)]
    [InlineData("Dumpling", 90, 80, PropKind.RailFence)]
    public void Cars_break_through_fences_and_stay_on_their_way(string name, float kmh, float angle, PropKind kind = PropKind.Pickets)
    {
        using var track = new TestTrack(Meshes, VehicleModels.Get(name));
        track.Drive(40, new CarInput(1, 0, 0), () => track.SpeedKmh >= kmh);
        var ahead = new Vector2(track.Body.Forward.X, track.Body.Forward.Z);
        // At 0 the fence runs straight across the way. The rotation swings it round, so that at 80
        // just 10 degrees are left between the fence and the line of travel.
        var along = Vector2.Transform(Polygon.LeftOf(ahead), Matrix3x2.CreateRotation(angle * MathF.PI / 180));
        // Three rows stand 8, 20 and 32 m ahead. Pieces -12 to 12 at 4.2 m put the outermost
        // centres 50.4 m to either side, a long run for the shallow angles.
        var fence = Place(track, from row in Enumerable.Range(0, 3)
            from piece in Enumerable.Range(-12, 25)
            select new Prop(kind, ahead * (8 + row * 12) + along * (piece * 4.2f), along, Seed: 0));
        var (spin, rise) = (0f, 0f);
        // The callback is there to sample the peaks: it returns false, so the drive runs its full
        // length.
        track.Drive(5, new CarInput(0.6f, 0, 0), () =>
        {
            (spin, rise) = (Math.Max(spin, track.Body.AngularVelocity.Length()), Math.Max(rise, track.Body.Position.Y));
            return false;
        });

        // A car that missed the fence would pass the limits below without proving anything, so at
        // least one piece must have been touched.
        Assert.Contains(fence, static piece => piece.State != EPropState.Dormant);
        Assert.True(spin < 2, $"It turns at {spin:0.0} radians a second");
        Assert.True(rise < 0.3f, $"It jumps {rise:0.0} m high");
        Assert.InRange(track.SpeedKmh, kmh * 0.6f, 110);
    }

    /// <param name="aside">From the middle of the gate, in metres.</param>
    [Theory]
    [InlineData("Kettle", 0)]
    [InlineData("Saffron", 1.4f)]
    [InlineData("Saffron", -1.4f)]
    [InlineData("Saffron", 4)]
    public void A_car_that_stands_at_a_fence_pushes_through_it(string name, float aside)
    {
        using var track = new TestTrack(Meshes, VehicleModels.Get(name));
        track.Drive(1, default);
        var (ahead, start) = (new Vector2(track.Body.Forward.X, track.Body.Forward.Z), track.Body.Position);
        var along = Polygon.LeftOf(ahead);
        // A positive aside moves the gate to the left. With 4, the nearest piece on its right is
        // centred 4 - 2.95 = 1.05 m from the car's middle line, so the car has to push against the
        // fence and not the middle of the gate.
        var gate = ahead * 2.8f + along * aside;
        Place(track, from side in (int[])[-1, 1] from piece in Enumerable.Range(0, 4) select new Prop(PropKind.Pickets, gate + along * (side * (2.95f + piece * 4.2f)), along, Seed: 0));
        // Place adds the body's position to its props, but the gate doesn't go through Place, so
        // start is added here. The Y of the flat vector becomes the Z of the world.
        track.Vehicle.Host.Scenes.Active.Add(SwingDoors.BuildGardenGate(new(start.X + gate.X, 0, start.Z + gate.Y), -ahead, [], new PropActivationService()));
        track.Drive(6, new CarInput(1, 0, 0));

        Assert.True(Vector3.Distance(start, track.Body.Position) > 10, $"It came {Vector3.Distance(start, track.Body.Position):0.0} m far, at {track.SpeedKmh:0} km/h");
    }

    /// <summary>The weakest car has the least push.</summary>
    [Theory]
    [InlineData("Kettle", PropKind.Hydrant)]
    [InlineData("Kettle", PropKind.PostBox)]
    [InlineData("Kettle", PropKind.Bench)]
    [InlineData("Kettle", PropKind.Swing)]
    [InlineData("Kettle", PropKind.Signpost)]
    [InlineData("Kettle", PropKind.GardenTable)]
    [InlineData("Cauldron", PropKind.Hydrant)]
    internal void A_car_that_stands_before_a_loose_thing_pushes_it_over(string name, PropKind kind)
    {
        using var track = new TestTrack(Meshes, VehicleModels.Get(name));
        track.Drive(1, default);
        var (ahead, start) = (new Vector2(track.Body.Forward.X, track.Body.Forward.Z), track.Body.Position);
        // The prop is first made at no particular place, since its obstacle has to be measured
        // before the distance is known; the copy below gets the real place.
        var prop = new Prop(kind, default, Polygon.LeftOf(ahead), Seed: 0);
        // From the car's middle to its front end, plus half the obstacle: the two begin in touch,
        // so the car has no run-up and must move the thing by push alone.
        var touching = VehicleFitter.BoundsOf(VehicleModels.Get(name)).Max.Z + LooseProps.ObstacleOf(prop).Size.X / 2;
        Place(track, [prop with { Place = ahead * touching + Polygon.LeftOf(ahead) * 0.4f }]);
        track.Drive(7, new CarInput(1, 0, 0));

        Assert.True(Vector3.Distance(start, track.Body.Position) > 10, $"It came {Vector3.Distance(start, track.Body.Position):0.0} m far, at {track.SpeedKmh:0} km/h");
    }

    [Theory]
    [InlineData("Kettle")]
    [InlineData("Dumpling")]
    public void What_comes_to_lie_below_a_fast_car_does_not_throw_it_up(string name)
    {
        using var track = new TestTrack(Meshes, VehicleModels.Get(name));
        track.Drive(40, new CarInput(1, 0, 0), () => track.SpeedKmh >= 115);
        var ahead = new Vector2(track.Body.Forward.X, track.Body.Forward.Z);
        var hydrant = Place(track, [new(PropKind.Hydrant, ahead * 6, ahead, Seed: 0)])[0];
        var rise = 0f;
        // The assignment keeps the highest point and its value is compared at once, so a car
        // thrown above 1 m ends the drive and still fails the limit below. Height counts from the
        // world's zero, not from where the car began.
        track.Drive(3, new CarInput(0.5f, 0, 0), () => (rise = Math.Max(rise, track.Body.Position.Y)) > 1);

        Assert.Equal(EPropState.Knocked, hydrant.State);
        Assert.True(rise < 0.3f, $"It jumps {rise:0.0} m high");
    }

    [Theory]
    [InlineData("Walnut", PropKind.RoadSign)]
    [InlineData("Kettle", PropKind.Hydrant)]
    internal void A_letter_box_and_what_stands_close_behind_it_neither_stop_a_car_nor_throw_it_up(string name, PropKind behind)
    {
        const float Kmh = 40;
        using var track = new TestTrack(Meshes, VehicleModels.Get(name));
        track.Drive(40, new CarInput(1, 0, 0), () => track.SpeedKmh >= Kmh);
        var ahead = new Vector2(track.Body.Forward.X, track.Body.Forward.Z);
        // The second thing stands 1.2 m behind the letter box, so the car reaches it while still
        // busy with the first.
        Place(track, [new(PropKind.PostBox, ahead * 6, ahead, Seed: 0), new(behind, ahead * 7.2f, ahead, Seed: 0)]);
        // The lowest speed starts at 40 and can but fall, so a car that only gains speed leaves it
        // at 40. The limit below is 40 * 0.6 = 24 km/h.
        var (rise, slowest) = (0f, Kmh);
        track.Drive(2, new CarInput(0.5f, 0, 0), () =>
        {
            (rise, slowest) = (Math.Max(rise, track.Body.Position.Y), Math.Min(slowest, track.SpeedKmh));
            return false;
        });

        Assert.True(rise < 0.3f, $"It jumps {rise:0.0} m high");
        Assert.True(slowest > Kmh * 0.6f, $"{slowest:0} km/h are left");
    }

    /// <param name="higher">Metres from the stall's foot to the lorry's wheels: a kerb, or sloping ground.</param>
    /// <param name="turn">0 hits the counter squarely.</param>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25f, 0)]
    [InlineData(0.25f, 45)]
    [InlineData(0.25f, 90)]
    [InlineData(0.25f, -90)]
    [InlineData(0.25f, -135)]
    public void A_market_stall_stops_a_lorry_and_is_no_ramp(float higher, float turn)
    {
        using var track = new TestTrack(Meshes, VehicleModels.Get("Cauldron"));
        track.Drive(20, new CarInput(1, 0, 0), () => track.SpeedKmh >= 20);
        var (start, ahead) = (track.Body.Position, track.Body.Forward);
        // The stall faces back towards the lorry before the turn is applied.
        var facing = Vector2.Transform(new(-ahead.X, -ahead.Z), Matrix3x2.CreateRotation(turn * MathF.PI / 180));
        // The stall is sunk by the given height instead of raising the lorry, which gives the same
        // step between them while the lorry keeps its ground. The sketch is wanted for its
        // obstacles, not for a picture.
        var sketch = new Sketch(Pen.Dry(), Pen.Dry()).Stand((start + ahead * 10) with { Y = -higher }, facing);
        Stalls.Draw(sketch, seed: 0);
        var (stall, solids) = (new GameObject("Stall") { Layer = Layers.Props }, new StaticGeometry());
        sketch.Obstacles.ForEach(part => part.AddTo(solids));
        stall.Add(solids);
        track.Vehicle.Host.Scenes.Active.Add(stall);

        var rise = 0f;
        track.Drive(5, new CarInput(0.6f, 0, 0), () => (rise = Math.Max(rise, track.Body.Position.Y)) > 1);
        // The stall's foot is 10 m from the start, so staying under 10 m means that the middle of
        // the lorry never got as far as that.
        Assert.True(rise < 0.3f && Vector3.Distance(start, track.Body.Position) < 10, $"It rises {rise:0.0} m and comes {Vector3.Distance(start, track.Body.Position):0.0} m far");
    }

    [Fact]
    public void No_chair_stops_a_lorry_on_a_cafe_terrace()
    {
        using var track = new TestTrack(Meshes, VehicleModels.Get("Cauldron"));
        var tables = DriveThroughTerrace(track);

        // Both ends count: at least 20 tables must have been touched, or the lorry missed the
        // terrace, and at least one of the 300 must still be dormant.
        Assert.InRange(tables.Count(static table => table.State != EPropState.Dormant), 20, 299);
        Assert.True(track.SpeedKmh > 35, $"{track.SpeedKmh:0} km/h are left");
    }

    /// <summary>Run it by name, in a release build.</summary>
    [Fact(Explicit = true)]
    public void What_a_step_takes_while_a_lorry_is_on_a_cafe_terrace()
    {
        for (var round = 0; round < 3; round++) // the compiler has done its work by the last
        {
            using var track = new TestTrack(Meshes, VehicleModels.Get("Cauldron"));
            var (steps, began, loop) = (new List<double>(), 0.0, track.Vehicle.Host.Loop);
            // The lowest order in the physics phase starts the clock and the highest in the events
            // phase stops it, so a sample spans what both phases do in between. Disposing of the
            // two at the end of a round takes them out of the loop.
            using var first = loop.Add(FramePhase.Physics, () => began = ThreadClock.Milliseconds, int.MinValue);
            using var last = loop.Add(FramePhase.PhysicsEvents, () => steps.Add(ThreadClock.Milliseconds - began), int.MaxValue);
            DriveThroughTerrace(track);
            steps.Sort();
            // The figures are read by index and need the sorted list: with 600 samples the median
            // is at 300 and the 99 of 100 mark at 594. Steps of the run-up, before there are
            // tables, are counted too.
            output.WriteLine($"300 tables: median {steps[steps.Count / 2]:0.00} ms, 99 of 100 under {steps[steps.Count * 99 / 100]:0.00} ms, at most {steps[^1]:0.00} ms");
        }
    }

    private static List<PropProxy> DriveThroughTerrace(TestTrack track)
    {
        track.Drive(40, new CarInput(1, 0, 0), () => track.SpeedKmh >= 40);
        var ahead = new Vector2(track.Body.Forward.X, track.Body.Forward.Z);
        // Whole-number division makes 30 rows of 10, from 8 to 95 m ahead, and the remainder
        // spreads a row from 11.7 m right to 11.7 m left. Table 57 is in row 5 and column 7: 23 m
        // ahead and 6.5 m to the left.
        var tables = Place(track, Enumerable.Range(0, 300).Select(i =>
            new Prop(PropKind.CafeTable, ahead * (8 + i / 10 * 3f) + Polygon.LeftOf(ahead) * (i % 10 * 2.6f - 11.7f), Outlines.Around(i * 40), i)));
        track.Drive(8, new CarInput(0.5f, 0, 0));
        return tables;
    }

    /// <param name="props">Their places count from the vehicle.</param>
    private static List<PropProxy> Place(TestTrack track, IEnumerable<Prop> props)
    {
        // The service joins the scene before the props that are built with it. Things are set at
        // height 0 whatever the body's height, and the proxies come back in the order of the
        // props, which callers rely on when they pick one by index.
        var scene = track.Vehicle.Host.Scenes.Active;
        var service = new PropActivationService();
        var holder = new GameObject("service");
        holder.Add(service);
        scene.Add(holder);
        var (loose, at) = (new LooseProps([], service), track.Body.Position);
        return [.. props.ToList().Select(prop =>
        {
            var thing = loose.Build(prop, new(at.X + prop.Place.X, 0, at.Z + prop.Place.Y));
            scene.Add(thing);
            return thing.Get<PropProxy>();
        })];
    }
}
