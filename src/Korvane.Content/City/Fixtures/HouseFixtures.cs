/*
 * Draws what turns, swings or travels on the walls and roofs of houses. Fixtures.Draw picks one of
 * a district's WallFixture delegates and calls it with a sketch set at the wall, with y up and z
 * pointing away from the house; other fixture classes call some of these methods directly. Many
 * hang from Bracket: still parts go into the sketch, and moving parts go through Moving, which
 * takes the point to move about, a Mover or a lambda for the pose, and a lambda that draws around
 * that point. Nothing is kept between calls, and variety comes from chance alone.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What moves on the walls of houses; each is a <see cref="WallFixture"/>.</summary>
internal static class HouseFixtures
{
    private const string Brass = "E0B050";

    /// <summary>Cools a room.</summary>
    public static void Fan(Sketch s, Chance chance)
    {
        // The layers are stacked by depth so that none lies in the plane of another: the box ends
        // at z = 0.4, the dark opening is at 0.405, the grille at 0.41 and the blades start at
        // 0.42.
        s.Small(Skin.Paint, "E4E2DA").Box(0, 0.3f, 0.2f, 1, 0.76f, 0.4f).Small(Skin.Paint, "2A3034").Plate(Outlines.Oval(0.12f, 0.68f, 0.32f, 0.32f), 0.405f, 0.405f);
        s.Small(Skin.Metal, "7C8484").Rod(new(-0.4f, 0.3f, 0.35f), new(-0.4f, 0, 0), 0.02f, 3).Rod(new(0.4f, 0.3f, 0.35f), new(0.4f, 0, 0), 0.02f, 3).Relief(-0.43f, -0.27f, 0.42f, 0.94f, 0.41f);
        s.Moving(0.12f, 0.68f, 0.42f, Mover.Spin(Vector3.UnitZ, chance.Range(0.7f, 1.2f)), static fan => Blades(fan, 3, 0.3f, static _ => Color.FromHex("C8D0D0")));
    }

    /// <summary>In a box of flowers.</summary>
    public static void Pinwheel(Sketch s, Chance chance)
    {
        s.Small(Skin.Paint, "B06A48").Relief(-0.4f, 0.4f, 0, 0.24f, 0.34f).Small(Skin.Paint, Hues.White).Rod(new(0, 0.2f, 0.2f), new(0, 1, 0.62f), 0.018f, 3);
        // Chance is asked anew for each of the two bunches, so they may differ.
        foreach (var x in (ReadOnlySpan<float>)[-0.2f, 0.2f])
            GardenThings.Flowers(s, x, 0.36f, 0.24f, 0.24f, chance.Below(6));
        // Turned 55 degrees to one side, the wheel faces people who come along the street rather
        // than the house opposite.
        s.Part(0, 1, 0.66f, chance.Is(0.5f) ? 55 : -55, stick =>
            stick.Moving(0, 0, 0, Mover.Spin(Vector3.UnitZ, chance.Range(1, 1.8f)), static pinwheel => Blades(pinwheel, 6, 0.42f, Hues.Cloth)));
    }

    /// <summary>A canary is out for some air.</summary>
    public static void Cage(Sketch s, Chance chance)
    {
        const float Radius = 0.3f, Out = 0.7f;
        Bracket(s, 1.25f, Out).Small(Skin.Metal, Brass).Turn(0, Out, 8, 0, 0.16f, Radius, 0.2f, Radius, 0.26f, 0, 0.26f).Turn(0, Out, 8, 0, 0.86f, Radius, 0.86f, Radius * 0.6f, 1.06f, 0.02f, 1.13f, 0, 1.25f);
        // Ten bars between the tray, which ends at 0.26, and the roof, which begins at 0.86.
        foreach (var at in Outlines.Oval(0, Out, Radius, Radius, 10))
            s.Rod(Pen.At(at, 0.26f), Pen.At(at, 0.86f), 0.007f, 3);
        // Drawn here and not in the lambda, which is asked for a pose again and again and must
        // work with the same period each time.
        var period = chance.Range(2.4f, 3.6f);
        s.Moving(0, 0.45f, Out, (seconds, _) =>
        {
            // Three times the sine, cut off at 1, keeps the canary on one perch while the sine is
            // beyond a third, and lets it hop in the remaining fifth or so of the cycle. At side =
            // -1 it sits at z = -0.14 with no turn, at 1 it sits at 0.14 after half a turn, so it
            // looks towards its next hop each time. Halfway, at side = 0, it is 0.2 up.
            var side = Math.Clamp(MathF.Sin(Mover.AngleAt(seconds, period)) * 3, -1, 1);
            return (new(0, (1 - side * side) * 0.2f, side * 0.14f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, (side + 1) * MathF.PI / 2));
        }, static canary => canary.Small(Skin.Paint, "FFD828").Ball(0, 0, 0, new Vector3(0.06f, 0.07f, 0.1f), 3).Ball(0, 0.09f, 0.06f, 0.05f).Rod(default, new(0, -0.06f, -0.19f), 0.02f, 3));
    }

    /// <summary>Bread goes up, money comes down.</summary>
    public static void Basket(Sketch s, Chance chance)
    {
        const float Top = 4.6f, Low = -0.6f, Out = 1.3f;
        Bracket(s, Top, Out).Small(Skin.Paint, Hues.Cream).Rod(new(0, Top, Out), new(0, Low, Out), 0.012f, 3).Rod(new(0, Low, Out), new(0, Low + 0.2f, 0), 0.012f, 3);
        var period = chance.Range(16, 24);
        // The middle is at 1.6 and the way 2.1 up and down, so the basket's floor goes from -0.5,
        // just above the rope's low end at -0.6, to 3.7. Its handle then reaches 4.42, still under
        // the bracket at 4.6. Cutting 1.2 times the sine off at 1 makes it wait at both ends.
        // While time is below 0.24 it stays at the top.
        s.Moving(0, (Top + Low) / 2 - 0.4f, Out, (seconds, time) => (Vector3.UnitY * 2.1f * (time < 0.24f ? 1 : Math.Clamp(MathF.Sin(Mover.AngleAt(seconds, period)) * 1.2f, -1, 1)), Quaternion.Identity), static basket =>
        {
            basket.Small(Skin.Paint, "C8985A").Turn(0, 0, 8, 0, 0, 0.22f, 0, 0.32f, 0.3f, 0, 0.26f).Rod(new(0, 0.3f, -0.3f), new(0, 0.72f, 0), 0.015f, 3).Rod(new(0, 0.3f, 0.3f), new(0, 0.72f, 0), 0.015f, 3);
            basket.Small(Skin.Paint, "E8B868").Drum(new(0, 0.2f, 0), new(0.2f, 0.68f, 0.16f), 0.05f, 5).Small(Skin.Paint, "F08A1C").Ball(-0.1f, 0.33f, -0.1f, 0.09f).Ball(0.1f, 0.33f, -0.13f, 0.09f);
        });
    }

    /// <summary>Of paper, one above the other.</summary>
    public static void Lanterns(Sketch s, Chance chance) => Bracket(s, 1.9f, 1).Moving(0, 1.9f, 0.95f, Mover.Rock(Vector3.UnitZ, 11, chance.Range(2.4f, 3.2f)), chance.Is(0.5f)
        ? static lanterns => PaperBalls(lanterns, "F09838") : static lanterns => PaperBalls(lanterns, "E85A40"));

    /// <summary>Wooden fish that swim in a ring.</summary>
    public static void Shoal(Sketch s, Chance chance) => Bracket(s, 1.7f, 1).Moving(0, 1.7f, 0.95f, Mover.Spin(Vector3.UnitY, chance.Range(6, 10)), static shoal =>
    {
        for (var fish = 0; fish < 5; fish++)
        {
            var y = -0.55f - fish * 0.2f;
            // Steps of 144 degrees spread five fish evenly, 72 degrees apart, yet keep those next
            // to each other in height from being neighbours in the ring. Each plate lies across
            // its arm, so the fish points along the ring, and its thickness of 0.44 to 0.46
            // encloses the thread at 0.45.
            shoal.Part(0, 0, 0, fish * 144, arm => arm.Small(Skin.Paint, Hues.Cream).Rod(default, new(0, -0.2f, 0.45f), 0.012f, 3).Rod(new(0, -0.2f, 0.45f), new(0, y, 0.45f), 0.007f, 3)
                .Small(Skin.Paint, Hues.Cloth(fish)).Plate(Outlines.Of(0.28f, y, 0.08f, y + 0.11f, -0.16f, y + 0.02f, -0.3f, y + 0.11f, -0.3f, y - 0.11f, -0.16f, y - 0.02f, 0.08f, y - 0.11f), 0.44f, 0.46f));
        }
    });

    /// <summary>A gull that looks for the wind.</summary>
    public static void Vane(Sketch s, Chance chance)
    {
        Bracket(s, 0.5f, 1).Rod(new(0, 0.4f, 1), new(0, 1.4f, 1), 0.02f, 3).Small(Skin.Metal, Brass).Ball(0, 0.85f, 1, 0.07f);
        // The arrow swings to and fro about the mast instead of going round. The mast runs on to
        // 1.4, through the pivot at 1.2, so the arrow stays threaded on it.
        s.Moving(0, 1.2f, 1, Mover.Rock(Vector3.UnitY, 50, chance.Range(5, 8)), static vane =>
        {
            vane.Small(Skin.Metal, Brass).Plate(Outlines.Of(0.7f, 0, 0.48f, 0.1f, 0.48f, 0.02f, -0.45f, 0.02f, -0.65f, 0.13f, -0.55f, 0, -0.65f, -0.13f, -0.45f, -0.02f, 0.48f, -0.02f, 0.48f, -0.1f), -0.012f, 0.012f);
            vane.Small(Skin.Paint, Hues.White).Plate(Outlines.Of(0.46f, 0.42f, 0.26f, 0.52f, 0.14f, 0.38f, -0.1f, 0.78f, -0.14f, 0.36f, -0.46f, 0.34f, -0.05f, 0.16f, 0.24f, 0.24f, 0.32f, 0.38f), -0.02f, 0.02f);
        });
    }

    /// <summary>Tied to a roof.</summary>
    public static void Kite(Sketch s, Chance chance) => ShoreThings.Kite(s, chance);

    /// <summary>Somebody cooks.</summary>
    public static void Stovepipe(Sketch s, Chance _) => s.Small(Skin.Metal, "A8B0B0").Rod(new(0, 0.1f, 0), new(0, 0.2f, 0.45f), 0.09f, 6).Post(0, 0.1f, 0.45f, 0.09f, 1).Post(0, 1.18f, 0.45f, 0.2f, 0.12f, 0.02f)
        .Spray(Smoke.Kitchen, new(0, 1.2f, 0.5f), new(0.2f, 1, 0.35f), 45);

    /// <summary>Read from both ends of the street, and as late as all the others.</summary>
    public static void Clock(Sketch s, Chance _)
    {
        // The case lies along x, so its two ends look up and down the street. It ends at 0.1 on
        // each side, and the dials sit at 0.11 to stay in front of it.
        Bracket(s, 1.75f, 1.3f).Drum(new(-0.1f, 1.1f, 0.9f), new(0.1f, 1.1f, 0.9f), 0.62f, 16);
        foreach (var turn in (ReadOnlySpan<float>)[90, -90])
            s.Part(0, 1.1f, 0.9f, turn, static face => Monuments.Dial(face, 0.11f, 0.5f));
    }

    /// <summary>
    /// The rod rises 0.65 from the coin's middle at 1.25 and so meets the bracket at 1.9. Orange
    /// and Orrery keep the same rule with 1.2 + 0.8 = 2; change one of the three heights and the
    /// thing hangs loose.
    /// </summary>
    public static void Coin(Sketch s, Chance chance) => Bracket(s, 1.9f, 1).Moving(0, 1.25f, 0.9f, Mover.Spin(Vector3.UnitY, chance.Range(4, 6)), static coin =>
    {
        // The last paint set here is the one the figures on both faces use. They stand at 0.06,
        // just off the disc, which ends at 0.05.
        coin.Small(Skin.Glow, "8A6418").Drum(new(0, 0, -0.05f), new(0, 0, 0.05f), 0.58f, 16).Rod(default, new(0, 0.65f, 0), 0.02f, 3).Small(Skin.Paint, "5A3A10");
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
            coin.Part(0, 0, 0, turn, static face => face.Text("1", 0, -0.3f, 0.06f, 0.6f));
    });

    /// <summary>The city's arms.</summary>
    public static void Orange(Sketch s, Chance chance) => Bracket(s, 2, 1).Moving(0, 1.2f, 0.9f, Mover.Spin(Vector3.UnitY, chance.Range(6, 9)), static orange =>
    {
        orange.Small(Skin.Glow, "A85410").Ball(0, 0, 0, 0.4f, 5).Small(Skin.Paint, Hues.Green).Rod(default, new(0, 0.8f, 0), 0.025f, 3);
        orange.Plate(Outlines.Of(0, 0.44f, 0.36f, 0.42f, 0.68f, 0.66f, 0.26f, 0.68f), -0.02f, 0.02f).Plate(Outlines.Of(0, 0.44f, -0.16f, 0.62f, -0.44f, 0.56f, -0.24f, 0.4f), -0.02f, 0.02f);
    });

    public static void Orrery(Sketch s, Chance chance) => Bracket(s, 2, 1.2f).Moving(0, 1.2f, 1.15f, Mover.Spin(Vector3.UnitY, chance.Range(7, 11)), static orrery =>
    {
        orrery.Small(Skin.Glow, "F0B040").Ball(0, 0, 0, 0.22f).Small(Skin.Metal, Brass).Rod(new(0, -0.6f, 0), new(0, 0.8f, 0), 0.02f, 3);
        for (var planet = 0; planet < 4; planet++)
        {
            // Each planet is 0.16 further out than the one before, and its arm 0.09 lower, so arms
            // do not cross. The lowest is at -0.57, still on the axis, which ends at -0.6. All
            // planets are level with the sun and turn with it as one piece.
            var (at, low) = (Outlines.Around(planet * 137) * (0.42f + planet * 0.16f), -0.3f - planet * 0.09f);
            orrery.Small(Skin.Metal, Brass).Rod(new(0, low, 0), Pen.At(at, low), 0.014f, 3).Rod(Pen.At(at, low), Pen.At(at, 0), 0.014f, 3).Small(Skin.Paint, Hues.Cloth(planet)).Ball(at.X, 0, at.Y, 0.08f + planet * 0.02f);
        }
    });

    /// <summary>Runs up the outside of offices, and stops at both ends.</summary>
    public static void Lift(Sketch s, Chance chance)
    {
        const float Way = 11;
        s.Small(Skin.Metal, "3A444C").Relief(-0.7f, -0.55f, 0, Way + 3, 0.4f).Relief(0.55f, 0.7f, 0, Way + 3, 0.4f).Box(0, Way + 2.9f, 0.6f, 1.9f, 0.5f, 1.2f);
        var period = chance.Range(18, 26);
        // The car's middle goes from 0.3 to 11.3. Its top is 2.5 above that, so it stops at 13.8,
        // just below the housing at 13.9. As with the basket, cutting off 1.2 times the sine gives
        // it a rest at both ends.
        s.Moving(0, Way / 2 + 0.3f, 0.95f, (seconds, _) => (Vector3.UnitY * (Way / 2 * Math.Clamp(MathF.Sin(Mover.AngleAt(seconds, period)) * 1.2f, -1, 1)), Quaternion.Identity), static lift =>
        {
            lift.Small(Skin.Glow, "88B4C0").Post(0, 0.5f, 0, 0.78f, 1.5f, sides: 8).Small(Skin.Metal, Brass).Turn(0, 0, 8, 0, -0.35f, 0.86f, 0.1f, 0.86f, 0.55f, 0, 0.55f).Turn(0, 0, 8, 0, 2, 0.86f, 2, 0.86f, 2.15f, 0, 2.5f);
            foreach (var at in Outlines.Oval(0, 0, 0.8f, 0.8f, 8))
                lift.Rod(Pen.At(at, 0.5f), Pen.At(at, 2), 0.035f, 3);
        });
    }

    /// <summary>All that is left of the works, and it still runs.</summary>
    public static void Cogs(Sketch s, Chance chance) => Bracket(s, 2.2f, 1.4f).Rod(new(0, 2.2f, 1), new(0, 1.2f, 1), 0.04f).Part(0, 1.2f, 1, 90, hub =>
        hub.Moving(0, 0, 0.08f, Mover.Spin(Vector3.UnitZ, chance.Range(6, 9)), static cog => cog.Small(Skin.Metal, Hues.Amber)
            .Plate([.. Enumerable.Range(0, 40).Select(static i => Outlines.Around(i * 9) * (i % 4 < 2 ? 0.8f : 0.62f))], -0.04f, 0.04f).Small(Skin.Paint, Hues.Iron).Drum(new(0, 0, -0.06f), new(0, 0, 0.06f), 0.3f)));

    /// <summary>A light that runs down to a door.</summary>
    public static void Arrow(Sketch s, Chance chance)
    {
        const float Step = 0.5f;
        s.Small(Skin.Paint, "24202A").Box(0, 0, 0.7f, 0.12f, 2.3f, 1).Part(0, 0, 0.7f, 90, board =>
        {
            // Four unlit tubes at 0.15, 0.65, 1.15 and 1.65. They are 0.14 thick and the board
            // 0.12, so they show on both of its sides.
            for (var i = 0; i < 4; i++)
                board.Part(0, 0.15f + i * Step, 0, 0, static tube => Chevron(tube.Small(Skin.Paint, "5A4A60"), 0.07f));
            // One lit chevron jumps down over the unlit ones, by offsets of 1.5, 1, 0.5, 0 and 0;
            // the repeated last step holds it at the bottom for two beats. It is thicker than the
            // tubes, 0.09 against 0.07 to each side, and so covers the one it is on.
            board.Moving(0, 0.15f, 0, Mover.Jump(chance.Range(0.22f, 0.3f), new(0, 3 * Step, 0), new(0, 2 * Step, 0), new(0, Step, 0), default, default), chance.Is(0.5f)
                ? static arrow => Chevron(arrow.Small(Skin.Glow, "FF5FA2"), 0.09f) : static arrow => Chevron(arrow.Small(Skin.Glow, "4FE0D0"), 0.09f));
        });
    }

    /// <summary>Of iron, with a strut above it.</summary>
    public static Sketch Bracket(Sketch s, float y, float reach) =>
        s.Small(Skin.Metal, Hues.Iron).Rod(new(0, y, 0), new(0, y, reach + 0.05f), 0.025f).Rod(new(0, y + 0.35f, 0), new(0, y, reach * 0.6f), 0.016f, 3);

    /// <summary>
    /// The point is at the bottom, at the sketch's origin.
    /// </summary>
    private static void Chevron(Sketch s, float half) => s.Plate(Outlines.Of(0, 0, 0.4f, 0.3f, 0.4f, 0.5f, 0, 0.2f, -0.4f, 0.5f, -0.4f, 0.3f), -half, half);

    /// <summary>The candle shines through the middle of each; towards its ends the paper grows dark.</summary>
    private static void PaperBalls(Sketch s, string paint)
    {
        const int Folds = 6;
        s.Small(Skin.Paint, Hues.Iron).Rod(default, new(0, -1.75f, 0), 0.012f, 3);
        for (var ball = 0; ball < 3; ball++)
        {
            var (size, middle) = (1 - ball * 0.1f, -0.42f - ball * 0.52f);
            for (var fold = 0; fold < Folds; fold++)
            {
                // Half a turn is cut into six bands of 30 degrees, which Turn sweeps into a ball
                // 0.27 wide and 0.21 high from its middle, before size shrinks it.
                var (low, high) = (Outlines.Around(fold * 180f / Folds), Outlines.Around((fold + 1) * 180f / Folds));
                // Taken at 0.4 of each band, not at its half, so the two halves are not lit alike:
                // the share of candle colour is about 3% in the first band, 77% in the fourth and
                // 8% in the last.
                var shine = MathF.Sin((fold + 0.4f) / Folds * MathF.PI);
                s.Small(Skin.Glow, Color.Lerp(Color.FromHex(paint) * 0.45f, Color.FromHex("FFD488"), shine * shine * 0.8f))
                    .Turn(0, 0, 8, low.X * 0.27f * size, middle - low.Y * 0.21f * size, high.X * 0.27f * size, middle - high.Y * 0.21f * size);
            }

            // The lids follow the tops of the shrinking balls, at -0.21, -0.75 and -1.29. That is
            // why they are 0.54 apart while the middles are 0.52 apart.
            s.Small(Skin.Paint, Hues.Iron).Post(0, -0.24f - ball * 0.54f, 0, 0.1f, 0.05f);
        }
    }

    /// <summary>
    /// Each blade is a triangle from the hub to a tip at full radius and a second corner 45 degrees
    /// on, at three quarters of it. Six blades stand 60 degrees apart and leave gaps of 15; more
    /// than eight would overlap. The paint is asked for by the blade's number, and a count of zero
    /// draws nothing.
    /// </summary>
    public static void Blades(Sketch s, int count, float radius, Func<int, Color> paint)
    {
        for (var blade = 0; blade < count; blade++)
        {
            var angle = blade * 360f / count;
            s.Small(Skin.Paint, paint(blade)).Plate([default, Outlines.Around(angle) * radius, Outlines.Around(angle + 45) * radius * 0.75f], 0, 0.01f);
        }
    }
}
