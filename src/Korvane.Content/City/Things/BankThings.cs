using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>What stands on the walls of river and sea. The water lies ahead.</summary>
internal static class BankThings
{
    /// <summary>Width of the gap in the railing, and of the flight below it.</summary>
    public const float Landing = 2.2f;

    /// <summary>Lower walls have none, and hide nothing from a swimmer.</summary>
    public const float ArrowRoom = 1.1f;

    private const float Riser = 0.2f, Tread = 0.36f;

    /// <summary>The lowest step lies deeper than a swimmer's feet.</summary>
    private const float Submerged = 1.8f;

    /// <summary>The ground that carries feet is a grid, which falls to the bed within so many metres of a wall. Slabs cover that.</summary>
    private const float Gap = 1.9f;

    public static float LengthOfSteps(float drop) => (drop + Submerged) / Riser * Tread;

    /// <summary>From its upper end to where it meets the water.</summary>
    public static float ToWater(float drop) => drop / Riser * Tread;

    /// <summary>Where the grid of the ground has to be low, or its slope would reach out over the flight.</summary>
    public static Vector2[] HollowBehind(Prop steps) => Array.ConvertAll(Outlines.Oblong(LengthOfSteps(steps.Length) / 2, 0, LengthOfSteps(steps.Length) + Landing, Gap * 2),
        at => steps.Place + steps.Facing * at.Y - Polygon.LeftOf(steps.Facing) * at.X);

    public static void Railing(Sketch s, float length, int seed)
    {
        const float Tall = 1.08f, Back = -0.18f, Span = 2.2f;
        var (left, right) = (new Vector3(-length / 2, s.GroundAt(-length / 2, 0), Back), new Vector3(length / 2, s.GroundAt(length / 2, 0), Back));
        s.Large(Skin.Paint, Hues.Iron).Rod(left + Vector3.UnitY * Tall, right + Vector3.UnitY * Tall, 0.045f, 4).Barrier(left, right, 0.2f, Tall + 0.05f);
        s.Small(Skin.Paint, Hues.Iron).Rod(left + Vector3.UnitY * 0.72f, right + Vector3.UnitY * 0.72f, 0.024f, 3).Rod(left + Vector3.UnitY * 0.38f, right + Vector3.UnitY * 0.38f, 0.024f, 3);
        for (int i = 1, spans = (int)(length / Span) + 1; i < spans; i++)
            s.Rod(Vector3.Lerp(left, right, (float)i / spans), Vector3.Lerp(left, right, (float)i / spans) + Vector3.UnitY * Tall, 0.04f, 4);
        s.Small(Skin.Kerb, Hues.White).Ridge(new(left.X, Back), new(right.X, Back), 0.6f, 0.1f);
        Pillar(s, left);
        Edge(s, left, right, Gap, 1);
        if (seed % 7 == 0 && length > 6)
            s.Part(0, 0.7f, Back - 0.08f, 0, Lifebuoy);
    }

    /// <summary>Down along the wall to the right, and on below the water.</summary>
    public static void Steps(Sketch s, float drop)
    {
        const float Half = Landing / 2, Bed = 4.5f;
        s.Large(Skin.Stone, Hues.White).Box(0, -drop - Bed, Half, Landing, drop + Bed, Landing).Solid().Floor();
        for (var step = 1; step * Riser < drop + 0.6f; step++)
            s.Large(Skin.Stone, step * Riser > drop - 0.5f ? "8FA088" : Hues.White).Box(Half + (step - 0.5f) * Tread, -drop - 1, Half, Tread, drop + 1 - step * Riser, Landing);

        // A swimmer takes no steps, but is lifted by a slope.
        var (top, foot) = (new Vector3(Half, 0, Half), new Vector3(Half + LengthOfSteps(drop), -drop - Submerged, Half));
        s.Barrier(top - Vector3.UnitY * (drop + Bed), foot - Vector3.UnitY * (drop + Bed), Landing, drop + Bed - Riser / 2).Floor();

        // Who meets the higher steps gets onto a ledge, and walks along that to the lower ones. A pier closes its other end.
        const float Ledge = 0.7f, AboveWater = 0.2f, Pier = 1.2f; // so wide that nobody slips round it
        var toWater = ToWater(drop);
        s.Large(Skin.Stone, "8FA088").Box((toWater + Ledge) / 2, -drop - Submerged, Landing + Ledge / 2, toWater + Ledge + Landing, Submerged + AboveWater, Ledge).Solid().Floor()
            .Large(Skin.Stone, Hues.White).Box(0.2f - Half, -drop - Submerged, Landing + Pier / 2, 0.4f, drop + Submerged, Pier).Solid();
        Edge(s, new(-Half - Gap, s.GroundAt(-Half - Gap, 0), 0), new(foot.X + Gap, s.GroundAt(foot.X + Gap, 0), 0), Gap * 2, drop + Bed);
        Pillar(s, new(-Half, 0, -0.18f));
        s.Large(Skin.Stone, Hues.White).Box(Half, 0, -0.18f, 0.36f, 1.2f, 0.36f);

        Vector3[] rail = [new(-Half, 0, 0), new(-Half, 0, Landing - 0.1f), new(Half, 0, Landing - 0.1f), new(Half + toWater - 1, 0.55f - drop, Landing - 0.1f)];
        for (var i = 1; i < rail.Length; i++)
        {
            s.Large(Skin.Paint, Hues.Iron).Rod(rail[i - 1] + Vector3.UnitY, rail[i] + Vector3.UnitY, 0.04f).Barrier(rail[i - 1], rail[i], 0.1f, 1.05f);
            s.Small(Skin.Paint, Hues.Iron).Rod(rail[i] - Vector3.UnitY * 0.2f, rail[i] + Vector3.UnitY, 0.04f);
        }

        StreetThings.SmallLantern(s, -Half, 1.28f, -0.18f).Light(LampKind.Window, -Half, 2.4f, 0.4f);
    }

    /// <summary>At the height of a swimmer's eyes.</summary>
    /// <param name="way">1 to the right of whoever looks at the water, -1 to the left.</param>
    public static void Arrow(Sketch s, float drop, int way)
    {
        const float Half = 0.75f, Head = 0.5f, Wide = 0.36f, Shaft = 0.13f, Frame = 0.14f;
        var up = Math.Min(0.75f, drop / 2) - drop;
        var arrow = Outlines.Of(-Half, -Shaft, Half - Head, -Shaft, Half - Head, -Wide, Half, 0, Half - Head, Wide, Half - Head, Shaft, -Half, Shaft);
        var (wide, tall) = (Half + Frame, Wide + Frame / 2);
        s.Small(Skin.Paint, Hues.Iron).Box(0, up - tall, 0.02f, wide * 2, tall * 2, 0.1f);
        s.Small(Skin.Paint, Hues.White).Plate(Array.ConvertAll(arrow, at => new Vector2(at.X * way, at.Y + up)), 0.05f, 0.1f);
    }

    private static void Pillar(Sketch s, Vector3 foot) =>
        s.Large(Skin.Stone, Hues.White).Box(foot.X, foot.Y, foot.Z, 0.34f, 1.18f, 0.34f).Small(Skin.Plaster, Hues.Stone).Turn(foot.X, foot.Z, 4, 0.31f, foot.Y + 1.16f, 0.31f, foot.Y + 1.23f, 0, foot.Y + 1.34f);

    private static void Edge(Sketch s, Vector3 left, Vector3 right, float deep, float tall) =>
        s.Barrier(new(left.X, left.Y - tall, -deep / 2), new(right.X, right.Y - tall, -deep / 2), deep, tall).Floor();

    private static void Lifebuoy(Sketch s)
    {
        for (var part = 0; part < 8; part++)
            s.Small(Skin.Paint, part % 2 == 0 ? Hues.Coral : Hues.White).Rod(new(Outlines.Around(part * 45 - 3) * 0.28f, 0), new(Outlines.Around(part * 45 + 48) * 0.28f, 0), 0.065f, 5);
    }
}
