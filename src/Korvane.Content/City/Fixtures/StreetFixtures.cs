/*
 * Models small things of the street on a Sketch: traffic lights, falling leaves or petals, a blown
 * newspaper and a smoking drain. Still parts are drawn straight into the sketch, while moving ones
 * go through Moving, which pairs a motion with a function that draws the shape. Chance is asked
 * before the motion is made, so a pose follows from the seconds alone and nothing is remembered
 * between calls. TrafficLight and Blinker draw one fixture between them and meet at AmberHeight.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What moves on the pavement and above it.</summary>
internal static class StreetFixtures
{
    private const float AmberHeight = 3;

    public static void TrafficLight(Sketch s)
    {
        // The housing runs from 2.48 to 3.52, so it is centred on AmberHeight and hides the top of
        // the post at 2.6.
        s.Large(Skin.Metal, Hues.Iron).Post(0, -0.1f, 0, 0.06f, 2.7f, sides: 5).Solid().Large(Skin.Paint, "262C30").Box(0, AmberHeight - 0.52f, 0, 0.38f, 1.04f, 0.28f);
        s.Small(Skin.Paint, Hues.Cream).Box(0, AmberHeight - 0.6f, 0, 0.56f, 1.2f, 0.04f).Small(Skin.Paint, Hues.Amber).Box(0, AmberHeight - 0.64f, 0, 0.4f, 0.05f, 0.3f);
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
            s.Part(0, AmberHeight, 0, turn, Lenses);
    }

    /// <summary>
    /// Heights count from the amber lens, where the part has its origin. The lenses lie at 0.145,
    /// just clear of the housing, which is 0.14 deep to each side.
    /// </summary>
    private static void Lenses(Sketch s)
    {
        foreach (var (y, paint) in (ReadOnlySpan<(float, string)>)[(0.32f, "A03A2C"), (0, "6A5020"), (-0.32f, "2A7850")])
            s.Small(Skin.Paint, paint).Plate(Outlines.Oval(0, y, 0.12f, 0.12f, 8), 0.145f, 0.145f).Small(Skin.Paint, "262C30").Box(0, y + 0.13f, 0.2f, 0.3f, 0.02f, 0.14f);
    }

    /// <summary>All of the city's lights blink amber, to both sides in turn: who goes first is agreed by looking.</summary>
    public static void Blinker(Sketch s, Chance chance) => s.Moving(0, AmberHeight, 0, Mover.Jump(chance.Range(0.6f, 0.7f), Vector3.UnitZ * 0.14f, Vector3.UnitZ * -0.14f),
        static blinker => blinker.Small(Skin.Glow, "FFB020").Ball(0, 0, 0, 0.13f));

    /// <summary>They leave the crown, circle down and vanish in the ground.</summary>
    public static void Falling(Sketch s, Chance chance, bool isBlossom)
    {
        var (high, period) = (isBlossom ? 3.6f : 6.5f, chance.Range(7, 10));
        s.Moving(0, 0, 0, (seconds, _) =>
        {
            var angle = Mover.AngleAt(seconds, period);
            // Over one turn of the angle the height falls from high to -1.4. The topmost leaf of
            // Strew rides 1 above the origin and so ends at about -0.4, which hides the jump back
            // to the crown.
            return (new(MathF.Sin(angle * 4) * 0.3f, high - angle / MathF.Tau * (high + 1.4f), 0), Quaternion.CreateFromYawPitchRoll(angle * 1.5f, MathF.Sin(angle * 7) * 0.25f, MathF.Cos(angle * 4) * 0.2f));
        }, isBlossom ? static falling => Strew(falling, "FFF4EC", 0.03f, 0.9f) : static falling => Strew(falling, "E8B840", 0.055f, 1.6f), from: 3);
    }

    /// <summary>Caught in an eddy.</summary>
    public static void Newspaper(Sketch s, Chance chance)
    {
        var period = chance.Range(8, 12);
        s.Moving(0, 0, 0, (seconds, _) =>
        {
            var angle = Mover.AngleAt(seconds, period);
            // The gust swells from 0 to 1 and back. The heading changes at four times the gust, so
            // the paper rests when the air does, and it gains two whole rounds per period, which
            // lets the end meet the start.
            var (gust, round) = (0.5f - 0.5f * MathF.Cos(angle), (angle - MathF.Sin(angle)) * 2);
            return (new(MathF.Sin(round) * 1.5f, 0.04f + gust * gust * 1.9f, MathF.Cos(round) * 1.1f - 0.2f), Quaternion.CreateFromYawPitchRoll(round, MathF.Sin(round * 2) * gust, MathF.Sin(round * 3) * gust));
        }, static newspaper =>
        {
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                newspaper.Small(Skin.Paint, Hues.White).Sheet(new(0, 0.07f, -0.2f), new(0, 0.07f, 0.2f), new(side * 0.27f, 0, 0.2f), new(side * 0.27f, 0, -0.2f));
                Print(newspaper.Small(Skin.Paint, "4A4C50"), side, 0.14f, 0.03f);
                newspaper.Small(Skin.Paint, "B4B6B8"); // thin lines, which turn grey a few steps away
                // The right page stops before 0 to leave room for the picture from 0.01 to 0.12;
                // the left one goes on to just below the headline at 0.14.
                for (var z = -0.17f; z < (side > 0 ? 0 : 0.12f); z += 0.026f)
                    Print(newspaper, side, z, 0.01f);
            }

            Print(newspaper.Small(Skin.Paint, "7C98A2"), 1, 0.01f, 0.11f); // a picture of the sea
        });

        static void Print(Sketch newspaper, float side, float low, float tall)
        {
            // The pages slope from 0.07 at the fold to 0 at 0.27. These heights keep the print
            // about 0.006 above the paper; change them together with the sheets.
            const float Inner = 0.03f, Outer = 0.24f, AtInner = 0.068f, AtOuter = 0.014f;
            newspaper.Canopy(new(side * Inner, AtInner, low), new(side * Inner, AtInner, low + tall), new(side * Outer, AtOuter, low + tall), new(side * Outer, AtOuter, low));
        }
    }

    /// <summary>Beside a lamp, in the gutter.</summary>
    public static void Drain(Sketch s) => s.Small(Skin.Metal, "3A3C3E").Post(1.6f, s.GroundAt(1.6f, 1.1f) - Terrain.KerbHeight - 0.1f, 1.1f, 0.36f, 0.13f, sides: 10)
        .Spray(Smoke.Kitchen, new(1.6f, 0, 1.1f), new(0.15f, 1, 0), 45);

    private static void Strew(Sketch s, string paint, float size, float radius)
    {
        for (var leaf = 0; leaf < 6; leaf++)
        {
            s.Small(Skin.Paint, Color.FromHex(paint) * (1 - leaf % 3 * 0.12f)).Part(0, leaf * 0.2f, 0, leaf * 137, arm =>
            {
                // Multiplying by 5 modulo 6 gives 0, 5, 4, 3, 2, 1, so each leaf has a distance of
                // its own, from 0.45 to 1 of the radius.
                var at = new Vector3(0, 0, radius * (0.45f + leaf * 5 % 6 * 0.11f));
                foreach (var half in (ReadOnlySpan<float>)[-0.5f, 0.5f])
                    arm.Sheet(at + new Vector3(-size, -size / 2, 0), at + new Vector3(-size * 0.4f, size * 0.1f, size * half), at + new Vector3(size * 0.3f, size * 0.4f, size * half * 0.9f), at + new Vector3(size, size / 2, 0));
            });
        }
    }
}
