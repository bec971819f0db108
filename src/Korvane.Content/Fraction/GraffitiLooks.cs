/*
 * Draws one mural for each of the five gangs and packs them into an object to hang on a wall.
 * Meshes runs once: for each entry in Motifs it lays a cloud in the gang's colour, a paler one on
 * top, and then calls the motif's method. Draw only forces that work ahead of time; Build does it
 * itself when nothing has, and reuses the meshes and materials for every object it makes. Motifs
 * draw through Shape and Line, where a layer number decides what covers what.
 */
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Content.Map;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Fraction;

/// <summary>What the gangs leave on walls: flat shapes, one sprayed over the other.</summary>
internal static class GraffitiLooks
{
    /// <summary>
    /// A shape is 0.4 thick and layers are 0.5 apart, so neighbours leave a gap of 0.1 and don't
    /// cut into each other.
    /// </summary>
    private const float Layer = 0.5f, DrawDistance = 140, OffWall = 0.3f; // centimetres; metres; and at most so many
    private const string Ink = "241C22", White = "FFF8EA";

    private static readonly Lazy<Material[]> Materials = new(ItemMaterials.Create);
    /// <summary>
    /// The keys decide which gangs get a mesh, and they also look up GangColors, so a new gang
    /// needs an entry in both.
    /// </summary>
    private static readonly Dictionary<EFraction, Action<Modeller>> Motifs = new()
    {
        [EFraction.Gang1] = Loaf, [EFraction.Gang2] = Crow, [EFraction.Gang3] = Tram, [EFraction.Gang4] = Knot, [EFraction.Gang5] = Moth,
    };

    /// <summary>
    /// Lazy runs this once even when two threads ask together; the later one waits for the result.
    /// </summary>
    private static readonly Lazy<Dictionary<EFraction, Mesh>> Meshes = new(static () => Motifs.ToDictionary(static motif => motif.Key, static motif =>
    {
        var (m, color) = (new Modeller(), Territories.Gangs.GangColors[motif.Key]);
        // A cloud of the gang's colour first, with drips.
        Shape(m, 0, color, Outline.Of((-128, -34), (-104, 44), (-40, 78), (36, 84), (112, 50), (132, -22), (84, -74), (0, -84), (-92, -72)).Smooth(4));
        // Six drips, 41 apart from x = -104 to 101. Remainders vary them without chance, so each
        // run gives the same picture: the heights go 14, 21, 28, 17, 24, 31. They share layer 0
        // and the cloud's colour, so the overlap doesn't show.
        for (var i = 0; i < 6; i++)
            Shape(m, 0, color, Outline.Circle(2.6f, 8, 14 + i * 7 % 18, i * 41 - 104, -80 - i * 5 % 12));
        Shape(m, 1, Color.Lerp(color, Color.White, 0.35f), Outline.Of((-112, -26), (-92, 34), (-36, 64), (34, 70), (98, 40), (114, -18), (72, -60), (0, -70), (-80, -58)).Smooth(4));
        // The clouds take layers 0 and 1, so a motif has to start at 2 or higher.
        motif.Value(m);
        return m.ToMesh($"Graffiti{motif.Key}");
    }));

    /// <summary>For a worker, so that no frame has to when the first of them comes into sight.</summary>
    public static void Draw() => _ = Meshes.Value;

    /// <summary>Its middle lies at the origin, and it looks ahead.</summary>
    public static GameObject Build()
    {
        var all = new GameObject("Graffiti");
        var drawings = Meshes.Value.ToDictionary(static mesh => mesh.Key, mesh =>
        {
            // Layers rise towards -z, so half a turn brings the top one to face +z.
            var drawing = new GameObject($"{mesh.Key}") { Transform = { LocalEuler = new(0, 180, 0) } };
            drawing.Add(new MeshRenderer(mesh.Value, Materials.Value) { DrawDistance = DrawDistance, CastsShadow = false, HouseOverhang = OffWall });
            all.Add(drawing);
            return drawing;
        });
        all.Add(new Graffiti(drawings));
        return all;
    }

    /// <param name="layer">Higher ones lie on top.</param>
    private static void Shape(Modeller m, int layer, Color color, Outline outline) => m.In(color).At(0, 0, -layer * Layer).Slab(outline, 0.4f, 0.05f);

    private static void Shape(Modeller m, int layer, string color, Outline outline) => Shape(m, layer, Color.FromHex(color), outline);

    private static void Line(Modeller m, int layer, string color, float width, params ReadOnlySpan<(float X, float Y)> path)
    {
        // A span can't be captured by the lambda below, so the points are copied to an array, with
        // a depth of 0.
        var points = new (float, float, float)[path.Length];
        for (var i = 0; i < path.Length; i++)
            points[i] = (path[i].X, path[i].Y, 0);
        m.In(color).At(0, 0, -layer * Layer).Here(line => line.At(scale: 1).Bent(width, 6, 4, points));
    }

    private static void Loaf(Modeller m)
    {
        // The inner ends, at 44 and 48, lie within the loaf's half width of 64 and are covered by
        // it from layer 4 on.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Shape(m, 2, Ink, Outline.Of((side * 44, 4), (side * 70, 46), (side * 112, 58), (side * 104, 34), (side * 112, 20), (side * 96, 4), (side * 98, -12), (side * 52, -16)).Smooth(3));
            Shape(m, 3, White, Outline.Of((side * 48, 4), (side * 72, 40), (side * 104, 52), (side * 96, 32), (side * 104, 20), (side * 88, 4), (side * 90, -8), (side * 54, -11)).Smooth(3));
        }

        Shape(m, 4, Ink, Outline.Circle(64, 26, 38, 0, -6));
        Shape(m, 5, "D98E3E", Outline.Circle(59, 26, 33, 0, -6));
        Shape(m, 6, "F0B765", Outline.Circle(48, 22, 22, 0, 1));
        foreach (var x in (ReadOnlySpan<float>)[-28, 0, 28])
            Line(m, 7, "8A4E1E", 2.6f, (x - 9, -8), (x, 4), (x + 9, 18));
        Face(m, 0, -14);
    }

    private static void Crow(Modeller m)
    {
        Shape(m, 2, Ink, Outline.Of((-88, -30), (-58, 10), (-44, 44), (-18, 50), (0, 34), (-2, 4), (-26, -30), (-62, -42)).Smooth(4));
        Shape(m, 3, "3E4652", Outline.Of((-72, -26), (-46, 8), (-24, 2), (-30, -22), (-58, -34)).Smooth(3));
        Shape(m, 3, "F2A33A", Outline.Of((-6, 40), (26, 30), (-4, 24)));
        Shape(m, 4, White, Outline.Circle(7, 14, null, -20, 34));
        Shape(m, 5, Ink, Outline.Circle(3.4f, 10, null, -17, 34));
        Line(m, 3, "F2A33A", 2, (-46, -38), (-46, -58));
        Line(m, 3, "F2A33A", 2, (-32, -36), (-32, -58));
        // Ink reaches 4 further than the fill in both directions, 21 and 29 against 17 and 25,
        // which leaves an even outline.
        Shape(m, 2, Ink, Outline.Circle(21, 20, 29, 78, 26));
        Shape(m, 3, "DCE6EC", Outline.Circle(17, 20, 25, 78, 26));
        Shape(m, 4, White, Outline.Circle(7, 14, 13, 72, 32));
        Line(m, 3, "DCE6EC", 4.5f, (78, 2), (78, -24), (76, -56));
        Heart(m, 4, "E0434F", 36, 48, 15);
    }

    private static void Tram(Modeller m)
    {
        Line(m, 2, Ink, 2.4f, (-18, 46), (0, 70), (18, 46));
        Line(m, 2, Ink, 2.4f, (-40, 71), (40, 71));
        Shape(m, 2, Ink, Outline.Of((-72, -44), (72, -44), (72, 46), (-72, 46)).Round(16));
        Shape(m, 3, "E0434F", Outline.Of((-67, -39), (67, -39), (67, 41), (-67, 41)).Round(13));
        Shape(m, 4, "FFE3B0", Outline.Of((-60, 6), (60, 6), (60, 33), (-60, 33)).Round(8));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Shape(m, 5, White, Outline.Circle(11, 18, 13, side * 26, 19));
            // The + 3 isn't multiplied by side, so both pupils shift the same way and the eyes
            // look to one side.
            Shape(m, 6, Ink, Outline.Circle(5, 12, 6, side * 26 + 3, 18));
            Shape(m, 4, Ink, Outline.Circle(13, 18, null, side * 42, -46));
            Shape(m, 5, "9AA5AC", Outline.Circle(6, 12, null, side * 42, -46));
        }

        Line(m, 5, White, 3.4f, (-34, -10), (-18, -22), (0, -26), (18, -22), (34, -10));
    }

    private static void Knot(Modeller m)
    {
        (float, float)[] heart = [(0, -58), (-44, -16), (-62, 20), (-44, 50), (-16, 46), (0, 22), (16, 46), (44, 50), (62, 20), (44, -16), (0, -58)];
        // The path ends on its first point, (0, -58), to close the loop.
        Line(m, 3, Ink, 12, heart);
        // Strokes have depth as well as width. The pale one is thinner, so it sits 13 layers
        // higher, 6.5 nearer, to come out in front of the ink instead of staying inside it.
        Line(m, 16, "F0DDB4", 8.5f, heart);
        Line(m, 19, Ink, 11, (-30, -66), (-10, -44), (12, -30), (34, -38));
        Line(m, 34, "E2C68E", 8, (-30, -66), (-10, -44), (12, -30), (34, -38));
    }

    private static void Moth(Modeller m)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Shape(m, 2, Ink, Outline.Of((side * 6, 12), (side * 50, 50), (side * 96, 46), (side * 92, 8), (side * 50, -10), (side * 74, -40), (side * 46, -60), (side * 8, -26)).Smooth(4));
            Shape(m, 3, "8E3A6E", Outline.Of((side * 10, 10), (side * 50, 44), (side * 89, 41), (side * 85, 11), (side * 42, -8), (side * 66, -38), (side * 45, -53), (side * 12, -22)).Smooth(4));
            Shape(m, 4, "FFD27A", Outline.Circle(12, 16, null, side * 62, 24));
            Shape(m, 5, Ink, Outline.Circle(5, 12, null, side * 62, 24));
        }

        Shape(m, 5, Ink, Outline.Circle(15, 18, 42, 0, -12));
        Shape(m, 6, "F3D9E6", Outline.Circle(11, 18, 37, 0, -12));
        Face(m, 0, 8);
        Shape(m, 7, Ink, Outline.Of((-34, 26), (34, 26), (18, 62), (-18, 62)));
        Shape(m, 8, "FFC94A", Outline.Of((-28, 30), (28, 30), (15, 58), (-15, 58)));
        Shape(m, 7, "FFF0B8", Outline.Circle(9, 14, null, 0, 24));
    }

    /// <summary>Two eyes and a grin.</summary>
    private static void Face(Modeller m, float x, float y)
    {
        // Layer 9 is fixed here, so callers must keep what lies under the face below it; Loaf goes
        // up to 7 and Moth to 8.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            Shape(m, 9, Ink, Outline.Circle(2.6f, 10, 4, x + side * 6, y));
        Line(m, 9, Ink, 1.2f, (x - 6, y - 8), (x, y - 11), (x + 6, y - 8));
    }

    /// <summary>
    /// Scaling comes before the move, so x and y aren't multiplied: for Crow, a half width of 1
    /// becomes 15, and then the shape goes to (36, 48).
    /// </summary>
    private static void Heart(Modeller m, int layer, string color, float x, float y, float size) => Shape(m, layer, color,
        Outline.Mirrored((0, 0.35f), (0.5f, 0.85f), (1, 0.6f), (0.95f, 0.1f), (0, -0.95f)).Moved(0, 0, size).Moved(x, y).Smooth(3));
}
