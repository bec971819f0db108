/*
 * Builds the game object of a crop, with a young and a ripe model side by side under one visual.
 * Build asks its local Part for each of them; Part looks in a cache keyed by crop and ripeness and
 * has Draw model the mesh on the first request. Parts built by one instance are handed the same
 * materials and meshes. Both parts then go to FarmPlantVisual, and nothing here hides either.
 */
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Game.Core.Farm;
using Korvane.Game.Infrastructure.GroundRaycast;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Farm;

/// <summary>The seven crops, young and ripe.</summary>
internal sealed class PlantModels
{
    private const string Green = "5E9A46", Dark = "3F7A38", Wood = "7A5A40";

    private readonly Material[] _materials = ItemMaterials.Create();
    private readonly Dictionary<(ECropType, bool), Mesh> _meshes = [];

    public GameObject Build(ECropType crop)
    {
        var (plant, visual) = (new GameObject($"Plant {crop}"), new GameObject("Visual"));
        var (young, ripe) = (Part("Young", isRipe: false), Part("Ripe", isRipe: true));
        visual.Add(young);
        visual.Add(ripe);
        plant.Add(visual);
        plant.Add(new GroundAligner { AlignOnAwake = false, AlignRotation = false, RayHeight = 3, MaxGroundDistance = 4 });
        plant.Add(new FarmPlantVisual { CropType = crop, Visual = visual, PlantedVisual = young, GrownVisual = ripe });
        return plant;

        GameObject Part(string name, bool isRipe)
        {
            // Modelling is the costly step and happens once for each key, so seven crops need at
            // most 14 meshes, however many plants are built.
            if (!_meshes.TryGetValue((crop, isRipe), out var mesh))
                _meshes[(crop, isRipe)] = mesh = Draw(crop, isRipe);
            var part = new GameObject(name);
            part.Add(new MeshRenderer(mesh, _materials) { DrawDistance = 160 });
            return part;
        }
    }

    /// <summary>
    /// Ripe only adds to young: leaves, trunk and crown are drawn alike for both, so the plant
    /// keeps its shape when one takes the place of the other.
    /// </summary>
    private static Mesh Draw(ECropType crop, bool isRipe)
    {
        var m = new Modeller(detail: 0.7f);
        // The edge of the mound goes down to -12, below the plant's foot, so no gap opens where
        // the ground falls away a little.
        m.In("6E5442").At().Turned(9, (0, 9), (30, 7), (46, 0), (46, -12)); // what somebody has dug up
        switch (crop)
        {
            case ECropType.Strawberry:
                Tuft(m, 9, 34, 26);
                Hang(m, isRipe, "E0352E", 8, 30, 13, 5.5f);
                break;
            case ECropType.Carrot:
                for (var i = 0; i < 9; i++)
                    m.In(i % 2 == 0 ? Green : Dark).At(yaw: i * 40).Tube(1.1f, 4, (0, 7, 0), (3, 34, 4), (6, 48, 15)).Ball(6, 48, 15, 7, 4, 9, sides: 6);
                if (isRipe)
                    m.In("EF8A32").At().Ball(0, 8, 0, 8, 9);
                break;
            case ECropType.Cabbage:
                for (var i = 0; i < 8; i++)
                    m.In(i % 2 == 0 ? "7DB35E" : "6BA050").At(yaw: i * 45, pitch: 32).Ball(0, 16, 20, 17, 22, 4, sides: 8);
                if (isRipe)
                    m.In("A8D284").At().Ball(0, 25, 0, 23, 20).In("C4E6A0").Ball(0, 31, 0, 15, 16);
                break;
            case ECropType.Apple:
            case ECropType.Orange:
                m.In(Wood).At().Tube(6.5f, 7, (0, 0, 0), (3, 60, 2), (0, 125, 0));
                m.In(crop == ECropType.Apple ? "5E9A46" : "3F7F3E").Ball(0, 175, 0, 68, 58, sides: 10).Ball(34, 150, 18, 42, 36, sides: 8).Ball(-32, 152, -16, 44, 38, sides: 8);
                Hang(m, isRipe, crop == ECropType.Apple ? "D8382E" : "F2953A", 14, 66, 152, 10);
                break;
            // Raspberry and blueberry share this bush. A crop without a case of its own lands here
            // too and gets the blueberry's colour.
            default:
                m.In(Dark).At().Ball(0, 52, 0, 48, 46, sides: 10).In(Green).Ball(24, 62, 12, 32, 30, sides: 8).Ball(-22, 58, -16, 34, 32, sides: 8);
                Hang(m, isRipe, crop == ECropType.Raspberry ? "D23C6A" : "4A5FB8", 18, 50, 58, 6);
                break;
        }

        return m.ToMesh($"{crop} {(isRipe ? "ripe" : "young")}");
    }

    private static void Tuft(Modeller m, int leaves, float length, float high)
    {
        // A leaf rises to high at half its length and droops to 0.85 of that at the tip: 26
        // becomes 22.1.
        for (var i = 0; i < leaves; i++)
            m.In(i % 2 == 0 ? Green : Dark).At(yaw: i * 360f / leaves).Tube(0.9f, 4, (0, 6, 0), (0, high, length * 0.5f), (0, high * 0.85f, length)).Ball(0, high * 0.85f, length, 10, 3, 11, sides: 7);
    }

    /// <summary>Fruits all around, as far out as the leaves reach.</summary>
    private static void Hang(Modeller m, bool isRipe, string color, int count, float reach, float high, float size)
    {
        m.In(color, Finish.Gloss).At();
        // On a young plant the condition fails at once, so no fruit is drawn.
        for (var i = 0; i < count && isRipe; i++)
        {
            // 2.4 radians are about 137.5 degrees, which keeps fruits from lining up in columns.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // up stays between -0.675 and 0.825; fruit 0 gets (0 - 0.45) * 1.5 = -0.675. There the
            // factor 1 - up * up * 0.4 draws it in to 0.82 of reach, which rounds the crown.
            var up = (i * 0.618f % 1 - 0.45f) * 1.5f;
            m.Ball(sin * reach * (1 - up * up * 0.4f), high + up * reach * 0.55f, cos * reach * (1 - up * up * 0.4f), size, sides: 7);
        }
    }
}
