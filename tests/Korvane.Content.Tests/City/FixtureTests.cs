/*
 * Checks the small things that furnish the city: moving parts, wares, roofs, and props that can be
 * knocked over. Most tests let CityFixtures.Draw fill a square of the shared plan, given by its
 * lower corner and its width, and look at the shapes, solids or shades that come back. Where
 * cameras, pushes or animation matter, a test builds a small scene in its own host and lets frames
 * pass before it measures, since added objects and forces only show after that.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Props.Destructible;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Content.Tests.City;

public sealed class FixtureTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private const float Neighbourhood = 150; // metres across

    [Theory]
    [InlineData("Old Quay")]
    [InlineData("Saltgate")]
    [InlineData("Patchwork")]
    [InlineData("Linden Bank")]
    [InlineData("Exchange")]
    [InlineData("Assembly")]
    [InlineData("Lyceum")]
    [InlineData("Eastgate")]
    [InlineData("Brickworks")]
    public void Many_kinds_of_things_move_around_any_house_and_share_their_meshes(string district)
    {
        var houses = HousesOf(district);
        // Eight houses are taken evenly from the list: of 20 they are numbers 0, 2, 5, 7, 10, 12,
        // 15 and 17. A district name without houses fails on the index.
        for (var i = 0; i < 8; i++)
        {
            var movers = CityFixtures.Draw(city.Plan, houses[houses.Count * i / 8].Centre - new Vector2(Neighbourhood / 2), Neighbourhood).Shapes.Movers;
            Assert.InRange(movers.DistinctBy(mover => mover.Mesh.Name).Count(), 5, 30);
            // Things of the same name must also have the same mesh; a mesh made anew for each fan
            // would give more than one here.
            Assert.All(movers.Where(mover => mover.Mesh.Name is "fan" or "pinwheel").GroupBy(mover => mover.Mesh.Name), kind => Assert.Single(kind.DistinctBy(mover => mover.Mesh)));
        }
    }

    [Fact]
    public void Inhabitants_know_the_wares_and_steps_that_stop_a_player()
    {
        var house = HousesOf("Saltgate").First(house => house.Look.HasShops);
        var solids = CityFixtures.Draw(city.Plan, house.Centre - new Vector2(25), 50).Solids;

        Assert.NotEmpty(solids);
        // What is drawn as solid must also be taken in the Furnishing of its block, which is
        // worked out separately; if they differ, inhabitants walk through things that stop a
        // player.
        Assert.All(solids.Select(solid => new Vector2(solid.Foot.X, solid.Foot.Z)), place =>
            Assert.False(new Furnishing(city.Plan, city.Plan.BlockAt(place)!).IsFree(place, 0.05f)));
    }

    [Fact]
    public void A_camera_stays_below_the_roof_that_shades_whoever_it_follows()
    {
        var stall = city.Plan.Props[city.Plan.BlockAt(FerrySquare.Fountain)!.Number].First(prop => prop.Kind == PropKind.Stall);
        using var test = new TestHost();
        var world = test.Host.Add(new PhysicsWorld(test.Host));
        var geometry = new StaticGeometry();
        CityFixtures.Draw(city.Plan, stall.Place - new Vector2(4), 8).Shades.ForEach(shade => shade.AddTo(geometry));
        // The layer decides who is stopped by the cloth: the camera's sweep below has to hit it,
        // while the plain ray has to pass.
        var shades = new GameObject("Shades") { Layer = Layers.CameraCollider };
        shades.Add(geometry);
        test.Scene.Add(shades);
        test.Frames();

        // Two metres above the stall's foot stands for the head of whoever is followed, below the
        // cloth but close to it.
        var head = city.Plan.FootOf(stall) + Vector3.UnitY * 2;
        Assert.InRange(((ICameraObstacles)world).Sweep(head, Vector3.UnitY, 3, 0.2f, null), 0, 0.6f);
        Assert.False(world.Ray(head, Vector3.UnitY, out _, 3), "people can stand on cloth");
    }

    [Theory]
    [InlineData(PropKind.PetrolPumps)]
    [InlineData(PropKind.TramStop)]
    [InlineData(PropKind.Stall)]
    [InlineData(PropKind.Arch)]
    [InlineData(PropKind.Tram)]
    public void It_is_dry_below_a_roof(PropKind kind)
    {
        var props = city.Plan.Props.SelectMany(block => block).Where(prop => prop.Kind == kind).ToList();

        Assert.NotEmpty(props);
        // Takes at most ten props, spread over the list: of 95 every tenth, and of fewer than ten
        // each one.
        Assert.All(props.Where((_, i) => i % (props.Count / 10 + 1) == 0), prop =>
            Assert.Contains(CityFixtures.Draw(city.Plan, prop.Place - new Vector2(4), 8).Shades, shade =>
                shade.DistanceTo(prop.Place) < 0.01f && shade.Foot.Y - city.Plan.FootOf(prop).Y is > 1.9f and < 10));
    }

    [Fact]
    public void What_has_been_run_over_leaves_its_place_free()
    {
        foreach (var block in city.Plan.Streets.Blocks)
        {
            // Feet are compared exactly, so this relies on an obstacle having the very coordinates
            // of the prop it was made from. A loose prop found here would go on blocking its place
            // after it had fallen.
            var solid = city.Plan.ObstaclesOf(block.Number).Select(static thing => new Vector2(thing.Foot.X, thing.Foot.Z)).ToHashSet();
            Assert.DoesNotContain(city.Plan.Props[block.Number], prop => LooseProps.Has(prop.Kind) && solid.Contains(prop.Place));
        }
    }

    [Fact]
    public void A_camera_stays_below_a_parasol_and_sees_through_its_pole_until_that_falls()
    {
        using var test = new TestHost();
        var world = test.Host.Add(new PhysicsWorld(test.Host));
        test.Host.Add(new RenderWorld(test.Host));
        var service = new PropActivationService();
        var prop = new Prop(PropKind.CafeTable, default, Vector2.UnitY, 0);
        var loose = new LooseProps([], service);
        // The table is built at the origin, and the points in the two helpers at the end are
        // measured from there.
        var table = loose.Build(prop, Vector3.Zero);
        table.Add(service);
        test.Scene.Add(table);
        test.Frames();
        Assert.InRange(RoomAbove(), 0.2f, 0.8f);
        Assert.True(IsPoleBetween());

        // The push knocks the table over, after which neither parasol nor pole may hold the
        // camera: the sweep goes its full 3 metres.
        table.Get<PropProxy>().ApplyForce(Vector3.UnitX * 50);
        test.Frames();
        Assert.Equal(3, RoomAbove());
        Assert.False(IsPoleBetween());

        // Measured a metre beside the middle, so that the sweep goes up under the cloth and not
        // along the pole.
        float RoomAbove() => ((ICameraObstacles)world).Sweep(new(1, 1.7f, 0), Vector3.UnitY, 3, 0.2f, null);

        // The line runs from x = 2 to x = -1 and so crosses the pole at the middle.
        bool IsPoleBetween() => ((ICameraObstacles)world).FindProp(new(2, 1.7f, 0), new(-1, 1.5f, 0), out _, out _);
    }

    [Fact]
    public void A_blowfish_of_paper_grows_and_shrinks_while_other_things_keep_their_size()
    {
        var sketch = new Sketch(new Pen(), new Pen());
        // The order matters: the sizes are read by index at the end, the blowfish first and the
        // balloons second.
        ShopFixtures.Puffer(sketch, new(1));
        ShopFixtures.Balloons(sketch, new(1));
        using var test = new TestHost();
        test.Host.Add(new RenderWorld(test.Host));
        var parts = sketch.Movers.ConvertAll(static mover => mover.Show([.. Enum.GetValues<Skin>().Select(static skin => new Quillon.Rendering.Material($"{skin}"))]));
        parts.ForEach(test.Scene.Add);
        // Each part gets a set of the sizes it was seen with, looked at 30 times, 0.2 seconds
        // apart. A part that never changes ends with the single value 1.
        var sizes = parts.ConvertAll(static _ => new HashSet<float>());
        for (var look = 0; look < 30; look++)
        {
            test.Run(0.2f);
            for (var i = 0; i < parts.Count; i++)
                sizes[i].Add(parts[i].Transform.LocalScale.X);
        }

        Assert.InRange(sizes[0].Min(), 0.5f, 0.8f);
        Assert.InRange(sizes[0].Max(), 1.2f, 1.5f);
        Assert.Equal([1], sizes[1]);
    }

    /// <summary>
    /// Joins the houses of all blocks in the district, in the order of the blocks, so the picks
    /// above stay the same for the same plan.
    /// </summary>
    private List<Building> HousesOf(string district) =>
        [.. city.Plan.Streets.Blocks.Where(block => block.District.Name == district).SelectMany(block => city.Plan.Houses[block.Number])];
}
