using System.Numerics;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Pink ponds, white heaps and what the Tin Crows have sorted by colour.</summary>
internal static class SaltThings
{
    public const float PondSide = 22;

    public static void Pond(Sketch s, Chance chance)
    {
        const float Half = PondSide / 2;
        s.Large(Skin.Plaster, "F8F0F0").Patch(0, 0, PondSide, PondSide, 0.02f);
        s.Large(Skin.Brine, new Color(1, chance.Range(0.8f, 1), chance.Range(0.75f, 1))).Patch(Outlines.Of(-8, -9.6f, 8, -9.6f, 9.6f, -8, 9.6f, 8, 8, 9.6f, -8, 9.6f, -9.6f, 8, -9.6f, -8), 0.07f);
        s.Large(Skin.Earth, "E8DCD0").Ridge(new(-Half, -Half), new(Half, -Half), 1.3f, 0.22f).Ridge(new(-Half, -Half), new(-Half, Half), 1.3f, 0.22f);
        for (var heap = chance.Below(5); heap > 1; heap--)
            s.Beside(heap * 2.4f - 6, 10.4f, 0, at => at.Large(Skin.Plaster, Color.White).Post(0, 0, 0, 1, 1, 0.05f, 7));
    }

    public static void Heap(Sketch s, Chance chance)
    {
        var (radius, height) = (chance.Range(4, 6), chance.Range(3, 5));
        s.Large(Skin.Plaster, "FFFAF8").Turn(0, 0, 11, radius, -0.4f, radius * 0.8f, height * 0.14f, 0.5f, height * 0.94f, 0, height);
        s.Obstacles.Add(new(s.At(0, 0, 0), Vector2.UnitY, new(radius * 1.4f, height * 0.6f, radius * 1.4f), IsRound: true));
    }

    public static void WindPump(Sketch s, Chance chance)
    {
        s.Large(Skin.Metal, "8A9094").Barrier(0, 0, 0, 1.8f, 7, 1.8f);
        foreach (var leg in Outlines.Oblong(0, 0, 2, 2))
            s.Rod(new(leg.X, -0.3f, leg.Y), new(0, 8, 0), 0.06f, 3).Rod(new(leg.X * 0.7f, 2.3f, leg.Y * 0.7f), new(-leg.Y * 0.45f, 4.4f, leg.X * 0.45f), 0.035f, 3);
        s.Large(Skin.Paint, Hues.Coral).Sheet(new(0, 8, 0), new(0, 8.6f, -2.2f), new(0, 7.4f, -2.2f), new(0, 7.9f, 0));
        s.Moving(0, 8, 0.4f, Mover.Spin(Vector3.UnitZ, chance.Range(2.5f, 4)), wheel =>
        {
            for (var blade = 0; blade < 360; blade += 30)
                wheel.Large(Skin.Paint, blade % 90 == 0 ? Hues.Coral : Hues.White).Sheet(default, new(Outlines.Around(blade) * 1.8f, 0.1f), new(Outlines.Around(blade + 20) * 1.8f, -0.1f), default);
        });
    }

    public static void Scrap(Sketch s, Chance chance)
    {
        var paint = Color.Lerp(chance.Pick(HarbourThings.Paints), Color.FromHex(Hues.Rust), 0.3f);
        for (var pile = -1; pile <= 1; pile++)
        {
            var cars = 1 + chance.Below(4);
            for (var car = 0; car < cars; car++)
            {
                var shade = Looks.Vary(paint, ref chance) * chance.Range(0.75f, 1);
                s.Part(pile * 2.3f, car * 0.95f - 0.1f, chance.Range(-0.4f, 0.4f), 90 + chance.Range(-12, 12), wreck => wreck
                    .Large(Skin.Plaster, shade).Plate(Outlines.Of(-2, 0.15f, 2, 0.15f, 1.9f, 0.6f, 0.9f, 0.7f, 0.4f, 1.05f, -1.2f, 1.05f, -1.9f, 0.65f), -0.8f, 0.8f)
                    .Small(Skin.Paint, "22262A").Box(-0.35f, 0.7f, 0, 1.6f, 0.26f, 1.63f).Drum(new(1.2f, 0.25f, -0.85f), new(1.2f, 0.25f, 0.85f), 0.3f, 6));
            }

            s.Barrier(pile * 2.3f, 0, 0, 1.9f, cars * 0.95f, 4);
        }
    }

    public static void TinFence(Sketch s, float length, Chance chance)
    {
        for (var x = 1.1f - length / 2; x < length / 2; x += 2.2f)
            s.Large(Skin.Corrugated, Color.Lerp(chance.Pick(HarbourThings.Paints), Color.White, 0.3f)).Box(x, -0.4f, 0, 2.2f, chance.Range(1.9f, 2.4f), 0.05f);
        s.Barrier(0, 0, 0, length, 1.7f, 0.2f);
    }
}
