/*
 * Defines the scene in which a trunk is opened: a store room, a trunk with a separate lid, a light
 * inside and a camera. Define registers a builder that creates the objects, hangs them under one
 * root and hands the camera, its shake, the trunk and the lid to CaseStage. The Draw methods work
 * in centimetres and the transforms in metres, so sizes are divided by 100 on the way.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Game.UI.DonationShop.Case;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Donation;

/// <summary>A corner of a dark store below the city, in which a trunk falls and opens.</summary>
internal static class CaseStageScene
{
    private const float Width = 78, Depth = 52, Body = 38; // centimetres of the trunk
    private const float Hall = 12, HallHeight = 6; // metres

    /// <summary>
    /// Place moves the whole stage 500 metres down, away from anything near the origin. Eye and
    /// LooksAt are relative to it; the look point lies just above the trunk's 0.38 metre rim.
    /// </summary>
    private static readonly Vector3 Place = new(0, -500, 0), Eye = new(0.9f, 1.35f, 2.5f), LooksAt = new(0, 0.42f, 0);

    public static void Define(Host host) => host.Scenes.Define(CaseOpeningService.StageAddress, static scene =>
    {
        var materials = ItemMaterials.Create();
        var light = new Material("CaseLight") { BaseColor = Color.FromHex("FFD98A"), Emission = Color.FromHex("FFB454") * 2.2f };
        var root = new GameObject("Stage");
        root.Transform.LocalPosition = Place;
        root.Add(new InteriorAtmosphere(new(Hall, HallHeight, Hall), "event:/Place/Interior", "snapshot:/Hall"));
        root.Add(new MeshRenderer(Model("Store", DrawStore), materials) { IsStatic = true });

        // The lid is a child of the trunk, so it falls along with it and can still turn by itself.
        // The glowing plate is 8 centimetres smaller each way to fit between the 4 centimetre
        // walls.
        var (trunk, lid) = (new GameObject("Trunk"), new GameObject("Lid"));
        trunk.Add(new MeshRenderer(Model("Trunk", DrawBody), materials));
        trunk.Add(new MeshRenderer(Model("Light in the trunk", static m => m.Box(Width - 8, 1, Depth - 8, 0, y: Body - 3)), [light]) { CastsShadow = false });
        // Puts the hinge at the top of the back edge: 38 / 100 = 0.38 up and 52 / 200 = 0.26
        // behind the middle, on the side away from the camera.
        lid.Transform.LocalPosition = new(0, Body / 100, -Depth / 200);
        lid.Add(new MeshRenderer(Model("Lid", DrawLid), materials));
        trunk.Add(lid);
        root.Add(trunk);

        // The stand holds the aimed pose and the camera sits under it with its own transform, so
        // shaking the camera needn't touch the aim.
        var (stand, eye) = (new GameObject("Stand"), new GameObject("Camera"));
        stand.Transform.SetLocalPose(Eye, Rotations.Look(LooksAt - Eye));
        var camera = eye.Add(new Camera { FieldOfView = 42, Far = 40, ShowSky = false, UsesOcclusionCulling = false });
        var shake = eye.Add(new CameraShake { Strength = 0.06f });
        stand.Add(eye);
        root.Add(stand);
        root.Add(new CaseStage { Camera = camera, Shake = shake, Case = trunk.Transform, Lid = lid.Transform });
        scene.Add(root);
    });

    /// <summary>Modellers look at what they draw from −z; the camera stands at the other side.</summary>
    private static Mesh Model(string name, Action<Modeller> draw)
    {
        // The half turn brings the side drawn at −z round to +z, where the camera stands.
        var modeller = new Modeller();
        modeller.At(yaw: 180).Here(turned => draw(turned.At()));
        return modeller.ToMesh(name);
    }

    private static void DrawStore(Modeller m)
    {
        // Boards 96 wide are laid 97 apart, which leaves a dark gap of one centimetre between
        // them.
        m.In("3A322B").Box(Hall * 100, 10, Hall * 100, 0, y: -10);
        m.In("2A2F36").Box(Hall * 100, HallHeight * 100, 20, 0, z: 260);
        for (var i = -4; i <= 4; i++)
            m.In(i % 2 == 0 ? "4A3F35" : "443A31").Box(96, 0.6f, 500, 0.2f, x: i * 97);
        m.In("5B4630").Box(150, 70, 46, 1, x: -175, z: 190).In("6B5238").Box(90, 54, 50, 1, x: -190, y: 70, z: 192);
        m.At(x: 165, z: 180).In("6A4A30").Turned(24, (28, 0), (34, 30), (34, 58), (28, 88), (0, 88));
        m.At(x: 165, y: 44, z: 180).In("8C8F94", Finish.Metal).Ring(34.5f, 1.2f, 28, 6).At();
    }

    private static void DrawBody(Modeller m)
    {
        // The core stops 5 centimetres below the rim while the walls go all the way up, leaving a
        // shallow hollow for the light plate.
        m.In("7A4A2C").Box(Width, Body - 5, Depth, 1.2f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.Box(4, Body, Depth, 0.6f, x: side * (Width / 2 - 2)).Box(Width, Body, 4, 0.6f, z: side * (Depth / 2 - 2));
        m.In("C99A4A", Finish.Metal);
        foreach (var x in (ReadOnlySpan<float>)[-Width / 2 + 4, 0, Width / 2 - 4])
            m.Box(5, Body - 2, 1.2f, 0.4f, x, z: -Depth / 2 - 0.2f).Box(5, Body - 2, 1.2f, 0.4f, x, z: Depth / 2 + 0.2f);
        m.Box(Width + 1.2f, 4, Depth + 1.2f, 0.4f).Box(9, 10, 2, 0.6f, y: Body - 11, z: -Depth / 2 - 0.8f);
    }

    /// <summary>Its hinge is its origin.</summary>
    private static void DrawLid(Modeller m)
    {
        // The wood is shifted by half its depth so that it runs from the hinge at 0 to the front
        // edge at −52. Centred on the origin instead, it would swing about its middle.
        m.In("8A5632").Box(Width, 9, Depth, 1.2f, z: -Depth / 2).Box(Width - 3, 5, Depth - 10, 2, y: 8, z: -Depth / 2);
        m.In("C99A4A", Finish.Metal);
        foreach (var x in (ReadOnlySpan<float>)[-Width / 2 + 4, 0, Width / 2 - 4])
            m.Box(5, 9.1f, Depth + 1.2f, 0.4f, x, y: 0.3f, z: -Depth / 2); // from below only the wood is seen
        m.Box(7, 7, 2, 0.6f, y: -1, z: -Depth - 0.8f);
    }
}
