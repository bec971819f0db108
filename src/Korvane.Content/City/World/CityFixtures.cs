/*
 * Builds, cell by cell around the target, the moving and spraying parts of houses and props. Where
 * the host has a physics world, it also makes obstacles of their steps, pots and shades. Draw
 * gathers shapes and obstacles for one square, Build shows the shapes, and AddSolids hangs each
 * group of obstacles beneath them on a layer of its own. Cells are therefore solid only as far as
 * they are shown.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Shows what turns, swings and blinks in the streets around the target, and makes steps, pots and wares solid there.</summary>
public sealed class CityFixtures(CityArt art) : CityLayer(reach: Sight, Parts), IUpdate
{
    /// <summary>Metres, with all details.</summary>
    internal const float Sight = 100;

    private const int Parts = 5;
    private const float Overhang = 10; // metres that a house may reach out of its cell

    private bool _isSolid;

    /// <summary>
    /// The bias is held between 0.3 and 1, so the reach runs from 100 * 0.3 + 10 = 40 m to 110 m,
    /// however low or high the quality is set.
    /// </summary>
    public void Update(float delta) => Reach = Sight * Math.Clamp(Host.Get<RenderWorld>().Quality.DetailBias, 0.3f, 1) + Overhang;

    protected override void OnCreated()
    {
        // Has to be known before the base class starts, since Build reads it for every cell and a
        // finished cell is not given its solids later.
        _isSolid = Host.TryGet<PhysicsWorld>(out _);
        base.OnCreated();
    }

    protected override GameObject Build(int cell)
    {
        var (shapes, solids, shades) = Draw(art.Plan, CornerOf(cell), CellSize);
        var shown = shapes.Show(art.Materials);
        if (_isSolid)
        {
            AddSolids(shown, "Doorsteps", Layers.Props, solids.FindAll(static solid => !solid.IsPlant));
            AddSolids(shown, "Pots", Layers.Plants, solids.FindAll(static solid => solid.IsPlant));
            AddSolids(shown, "Shades", Layers.CameraCollider, shades);
        }

        return shown;
    }

    /// <summary>
    /// A house belongs to the square that holds the middle of its first outline edge, a prop to the
    /// one that holds its place. The square leaves out its upper borders, so what lies exactly on a
    /// border goes to one neighbour only.
    /// </summary>
    internal static (CellShapes Shapes, List<Obstacle> Solids, List<Obstacle> Shades) Draw(CityPlan plan, Vector2 corner, float size)
    {
        // Two pens, because what hangs on houses is added with an overhang and what stands on the
        // ground is not.
        var (walls, things) = (new Pen(), new Pen());
        var (ofHouses, ofThings) = (new Sketch(walls, walls) { Land = plan.Terrain }, new Sketch(things, things) { Land = plan.Terrain });
        var blocks = plan.BlocksNear(CityPlan.CellAt(corner + new Vector2(size / 2))).ToArray();
        var houses = blocks.SelectMany(block => plan.Houses[block]).Where(house => IsInside((house.Outline[0] + house.Outline[1]) / 2)).ToList();
        houses.ForEach(house => Fixtures.Draw(ofHouses, house));
        var props = blocks.SelectMany(block => plan.Props[block]).Where(prop => IsInside(prop.Place)).ToList();
        props.ForEach(prop => Fixtures.Draw(ofThings.Stand(plan.FootOf(prop), prop.Facing), prop));

        var shapes = new CellShapes($"Fixtures at {corner:0}");
        shapes.Add(walls, "Brackets", Sight, castsShadow: false, patchMetres: 12, CellShapes.Overhang);
        shapes.Add(things, "Stands", Sight, castsShadow: false, patchMetres: 12);
        shapes.Movers.AddRange(ofHouses.Movers.Select(static mover => mover with { Sight = Sight, HouseOverhang = CellShapes.Overhang }));
        shapes.Movers.AddRange(ofThings.Movers.Select(static mover => mover with { Sight = Sight }));
        shapes.Sprays.AddRange([.. ofHouses.Sprays, .. ofThings.Sprays]);
        return (shapes, Doorsteps.ObstaclesOf(houses, plan.Terrain), ShadesOf(plan, houses, props));

        bool IsInside(Vector2 place) => place - corner is { X: >= 0, Y: >= 0 } at && at.X < size && at.Y < size;
    }

    private static List<Obstacle> ShadesOf(CityPlan plan, List<Building> houses, List<Prop> props)
    {
        // These drawings serve only to collect shades; nothing drawn here is shown.
        var (details, sketch) = (new HouseDetails(Pen.Dry()), Sketch.Blind(plan.Terrain));
        houses.ForEach(details.Draw);
        houses.ForEach(house => HouseFeatures.Draw(sketch, house));
        foreach (var prop in props.Where(static prop => !LooseProps.Has(prop.Kind))) // parasols that fall bring their own
            PropShapes.Draw(sketch, prop, plan.FootOf(prop));
        return [.. details.Shades, .. sketch.Shades];
    }

    internal static void AddSolids(GameObject shown, string name, int layer, List<Obstacle> solids)
    {
        // An empty group leaves no object behind.
        if (solids.Count == 0)
            return;

        var geometry = new StaticGeometry();
        solids.ForEach(solid => solid.AddTo(geometry));
        var things = new GameObject(name) { Layer = layer };
        things.Add(geometry);
        shown.Add(things);
    }
}
