/*
 * Builds the wall sections and crates of the camp, with their meshes, colliders and triggers. A
 * section holds three looks, whole, cracked and cut, and hands them with its touch area to an
 * ArmyWall; ArmyWalls gets all sections. Meshes and materials are made on first use and then
 * shared, while the game objects are new for each wall and crate. Meshes are drawn in centimetres,
 * but colliders and positions are in metres, so a change of shape has to be made in both.
 */
using System.Numerics;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Rendering;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Fraction.Army;

/// <summary>What can be cut, mended and emptied at Gannet Camp.</summary>
internal static class CampLooks
{
    private const string Concrete = "B8B09A", Pale = "D2CBB8", Steel = "5A5E58", Olive = "6B7A4B";
    private const float DrawDistance = 180; // metres

    private static readonly Lazy<Material[]> Materials = new(ItemMaterials.Create);

    private static readonly Lazy<Mesh> Whole = new(static () => Wall(static m => Slab(m, 0)));
    private static readonly Lazy<Mesh> Cracked = new(static () => Wall(static m =>
    {
        // The slab is 15 deep around z = -3, so its faces lie at -10.5 and 4.5. The second place
        // below turns by 180 degrees and shifts by -6, which mirrors z around -3: the cracks at
        // -11.5 come out at 5.5, again 1 in front of the face. Move the slab, and the -6 must
        // become twice its new z.
        m.In(Pale).At(0, 8, -3, roll: 2.5f).Box(186, 216, 15, 1);
        // Seen from both sides.
        m.Each([Items.Modelling.Place.At(), Items.Modelling.Place.At(z: -6, yaw: 180)], static side =>
        {
            side.In("3A3630").Each([CrackAt(-40, 205), CrackAt(10, 160), CrackAt(30, 90)], static crack => crack.At()
                .Tube(1.3f, 4, (0, 0, 0), (14, -22, 0), (4, -40, 0), (22, -66, 0)));
            // The two crossed bands differ by 0.6 in depth, so their fronts don't share a plane
            // and flicker where they cross.
            side.In("E0B23A").At(0, 120, -12, roll: -18).Box(210, 9, 1, 0.2f).At(0, 120, -12.6f, roll: 14).Box(210, 9, 1, 0.2f);
        });
    }));

    private static readonly Lazy<Mesh> Cut = new(static () => Wall(static m =>
    {
        // The stumps end at -71 and 71, which leaves an opening of 142 between them.
        m.In(Concrete).At(-82, 0, 0).Box(22, 90, 16, 2).At(80, 0, 0, roll: 4).Box(18, 140, 16, 2);
        m.In(Steel, Metal).At(-70, 60).Bent(1, 5, 3, (0, 0, 0), (18, 6, -6), (30, 2, -20)).At(70, 120).Bent(1, 5, 3, (0, 0, 0), (-20, -4, 6), (-34, -16, 14));
        // The rubble looks scattered but uses no chance, so it is the same on every machine. Piece
        // 2 lies at x = 74 - 75 = -1 and z = 106 % 90 - 50 = -34, and measures 34 by 18.
        for (var i = 0; i < 9; i++)
            m.In(i % 2 == 0 ? Concrete : Pale).At(i * 37 % 150 - 75, 0, i * 53 % 90 - 50, yaw: i * 40).Box(20 + i % 3 * 7, 10 + i % 4 * 4, 18, 3);
    }));

    private static readonly Lazy<Mesh> CrateBody = new(static () =>
    {
        var m = new Modeller();
        m.In(Olive).At().Box(110, 52, 66, 1.5f).In("4E5A38").Each([Items.Modelling.Place.At(-40, 0, 0), Items.Modelling.Place.At(40, 0, 0)], static band => band.At().Box(9, 53, 68, 0.6f));
        m.In("E8E2C8").At(0, 16, -33.4f).Box(46, 18, 0.6f, 0.1f);
        return m.ToMesh("GarrisonCrate");
    });

    /// <summary>
    /// Drawn from z = -67 to 1, so that the origin lies near the back edge. The lid turns around
    /// its origin, and would spin around its middle if it were centred like the body.
    /// </summary>
    private static readonly Lazy<Mesh> CrateLid = new(static () =>
    {
        var m = new Modeller();
        m.In("7D8C5A").At(0, 0, -33).Box(112, 8, 68, 1.5f).In("4E5A38").At(-40, 0, -33).Box(9, 9, 70, 0.6f).At(40, 0, -33).Box(9, 9, 70, 0.6f);
        return m.ToMesh("GarrisonCrateLid");
    });

    /// <summary>All sections, each where the plan of the city has left room for it.</summary>
    public static GameObject BuildWalls(CityPlan plan)
    {
        var all = new GameObject("ArmyWalls");
        // The spread runs the Select at once, and exactly once. That matters because the lambda
        // also adds each wall to the parent; a second run would build every section twice.
        all.Add(new ArmyWalls([.. CampPoints.Find(plan, "wall").Select(place =>
        {
            var wall = new GameObject(place.Point.Id);
            wall.Transform.SetPose(place.Foot, Rotations.Look(new(place.Facing.X, 0, place.Facing.Y)));
            var (whole, cracked, cut) = (Look(Whole), Look(Cracked), Look(Cut, hasHole: true));
            var touch = new GameObject("Touch") { Layer = Layers.Trigger };
            // Reaches 2.2 metres to either side of the wall, so the section can be used from the
            // front and from behind.
            touch.Add(new BoxCollider { IsTrigger = true, Size = new(3, 2, 4.4f), Center = new(0, 1, 0) });
            touch.Add(SelectionMarkerPlace.Above(touch, 1.7f));
            touch.Add<ArmyWallTriggerMarker>();
            foreach (var part in (ReadOnlySpan<GameObject>)[whole, cracked, cut, touch])
                wall.Add(part);
            var section = new ArmyWall(whole, cracked, cut, touch);
            wall.Add(section);
            all.Add(wall);
            return section;
        })]));
        return all;
    }

    /// <summary>Goes to its place by itself, since only the plan of the city knows it.</summary>
    public static GameObject BuildCrate()
    {
        var crate = new GameObject("GarrisonCrate") { Layer = Layers.Trigger };
        // A child of its own, because a layer belongs to a whole object: the crate is a trigger,
        // while its body has to be solid.
        var body = new GameObject("Body") { Layer = Layers.Props };
        body.Add(new MeshRenderer(CrateBody.Value, Materials.Value) { DrawDistance = DrawDistance });
        // The height of 0.6 is the body of 0.52 and the closed lid of 0.08 together.
        body.Add(new BoxCollider { Size = new(1.1f, 0.6f, 0.66f), Center = new(0, 0.3f, 0) });
        // The hinge sits on top of the body at its back edge. With the lid drawn around z = -33,
        // the 0.33 brings it exactly over the body.
        var lid = new GameObject("Lid") { Transform = { LocalPosition = new(0, 0.52f, 0.33f) } };
        lid.Add(new MeshRenderer(CrateLid.Value, Materials.Value) { DrawDistance = DrawDistance });
        crate.Add(body);
        crate.Add(lid);
        crate.Add(new SphereCollider { IsTrigger = true, Radius = 1.8f, Center = new(0, 0.5f, 0) });
        crate.Add(SelectionMarkerPlace.Above(crate, 1.1f));
        crate.Add(new ArmyStealTriggerMarker(lid.Transform, new(100, 0, 0)));
        crate.Add<CratePlace>();
        return crate;
    }

    private static Matrix4x4 CrackAt(float x, float y) => Items.Modelling.Place.At(x, y, -11.5f);

    /// <summary>
    /// The pale panel stands out by 1 on the side of negative z only, so a slab has a front and a
    /// back.
    /// </summary>
    private static void Slab(Modeller m, float x) => m.In(Concrete).At(x).Box(186, 224, 16, 1.2f).In(Pale).At(x, 60, -8.2f).Box(150, 110, 1.6f, 0.4f);

    /// <summary>Three slabs between posts, of which the middle one differs.</summary>
    private static Mesh Wall(Action<Modeller> middle)
    {
        // Posts stand 196 apart. A slab of 186 reaches 93 from its middle, and the post beside it
        // begins at 88, so each end is hidden 5 deep in a post.
        var m = new Modeller();
        foreach (var x in (ReadOnlySpan<float>)[-294, -98, 98, 294])
            m.In(Concrete).At(x).Box(20, 246, 24, 1.5f).In(Pale).At(x, 246).Box(26, 7, 30, 1.5f);
        Slab(m, -196);
        Slab(m, 196);
        middle(m);
        m.In(Steel, Metal);
        // Wire runs over the outer slabs only. The middle has none, so nothing is left hanging in
        // the air when it is cut.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.At(side * 196, 252).Bent(1.1f, 5, 4, (-90, 0, 0), (-60, 12, 4), (-30, 0, -4), (0, 12, 4), (30, 0, -4), (60, 12, 4), (90, 0, 0));
        return m.ToMesh("ArmyWall");
    }

    /// <summary>
    /// Without a hole one box covers the full 6.1 metres. With one, two boxes of 2.1 around -1.98
    /// and 1.98 leave 1.86 metres free, from -0.93 to 0.93, to walk through.
    /// </summary>
    private static GameObject Look(Lazy<Mesh> mesh, bool hasHole = false)
    {
        var look = new GameObject("Look");
        look.Add(new MeshRenderer(mesh.Value, Materials.Value) { DrawDistance = DrawDistance });
        if (!hasHole)
        {
            look.Add(new BoxCollider { Size = new(6.1f, 2.5f, 0.25f), Center = new(0, 1.25f, 0) });
            return look;
        }

        foreach (var x in (ReadOnlySpan<float>)[-1.98f, 1.98f])
        {
            var side = new GameObject("Side") { Transform = { LocalPosition = new(x, 0, 0) } };
            side.Add(new BoxCollider { Size = new(2.1f, 2.5f, 0.25f), Center = new(0, 1.25f, 0) });
            look.Add(side);
        }

        return look;
    }

    /// <summary>
    /// Moves a crate beside its heap in the first update, when the marker has its Id, and then
    /// switches itself off.
    /// </summary>
    private sealed class CratePlace : Component, IUpdate
    {
        public void Update(float delta)
        {
            // The Id has to be that of a "steal" point. For another one Find gives null, and Value
            // throws.
            Transform.Position = CampCrates.Find(SharedCity.GetPlanAsync().Result, Object.Get<ArmyStealTriggerMarker>().Id)!.Value;
            Enabled = false;
        }
    }
}
