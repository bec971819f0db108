/*
 * Draws the furniture of a street, from lamps, benches and signs to bunting, washing and bicycles.
 * Most methods are a single chain on a Sketch, where a choice of skin and colour holds for the
 * shapes after it, even across statements and into loops. Variety comes from a Chance or a seed
 * where a method takes one; the rest look the same each time. SmallLantern and Lantern are also
 * used by other classes, and the baskets on Lantern are filled by GardenThings. Small panels and
 * letters lie a few millimetres before what they are fixed to, because surfaces on one plane would
 * flicker.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What stands on every pavement.</summary>
internal static class StreetThings
{
    /// <summary>
    /// Rings of four numbers, a position on the wheel's circle and two radii of 0.025. There are 17
    /// for 16 segments, since the last, at 360 degrees, repeats the first and closes the tyre. With
    /// 0.32 + 0.025 it just reaches the ground from an axle at 0.34.
    /// </summary>
    private static readonly float[] Tyre = [.. Enumerable.Range(0, 17).Select(i => Outlines.Around(i * 22.5f) * 0.32f).SelectMany(at => (float[])[at.X, at.Y, 0.025f, 0.025f])];

    public static void Lamp(Sketch s)
    {
        // The arm carries the head 1.1 m ahead of the post; glow and light below use the same
        // offset and have to move with it.
        s.Large(Skin.Metal, Hues.Iron).Post(0, -0.1f, 0, 0.09f, 6.3f, 0.05f, 4).Solid().Rod(new(0, 6.1f, 0), new(0, 6.4f, 0.9f), 0.04f, 3).Box(0, 6.35f, 1.1f, 0.28f, 0.12f, 0.7f);
        s.Small(Skin.Metal, Hues.Iron).Post(0, 0, 0, 0.14f, 0.9f, 0.1f);
        s.Small(Skin.Glow, "FFD9A0").Box(0, 6.28f, 1.1f, 0.2f, 0.07f, 0.58f).Light(LampKind.Street, 0, 6.2f, 1.1f);
    }

    /// <summary>The lamp of the old town, most often with flowers.</summary>
    public static void Lantern(Sketch s, Chance chance)
    {
        s.Large(Skin.Metal, Hues.Iron).Post(0, -0.1f, 0, 0.07f, 3.8f, 0.04f, 5).Solid().Post(0, 4.15f, 0, 0.32f, 0.26f, 0.03f, 6);
        s.Large(Skin.Glow, "FFE2B0").Post(0, 3.72f, 0, 0.13f, 0.44f, 0.23f, 6).Light(LampKind.Lantern, 0, 3.95f, 0);
        s.Small(Skin.Metal, Hues.Iron).Body(7, -0.1f, 0, 0.18f, 0.18f, 0.25f, 0, 0.16f, 0.16f, 0.35f, 0, 0.11f, 0.11f, 0.95f, 0, 0.1f, 0.1f, 1.05f, 0, 0.05f, 0.05f).Post(0, 3.55f, 0, 0.05f, 0.18f, 0.15f);
        // Three in ten stay bare and draw nothing more from chance.
        if (!chance.Is(0.7f))
            return;

        // Still in the iron chosen for the foot above.
        s.Rod(new(-0.55f, 3.2f, 0), new(0.55f, 3.2f, 0), 0.02f);
        // Drawn once, before the loop, so both baskets match.
        var flower = chance.Below(3);
        foreach (var x in (ReadOnlySpan<float>)[-0.5f, 0.5f])
        {
            s.Small(Skin.Metal, Hues.Iron).Rod(new(x, 3.2f, 0), new(x, 2.8f, 0), 0.008f, 3);
            GardenThings.Flowers(s, x, 2.68f, 0, 0.27f, flower);
        }
    }

    /// <summary>On an arm beside a door, "z" metres from the wall.</summary>
    public static void WallLantern(Sketch s, float x, float y, float z) => SmallLantern(s.Small(Skin.Metal, Hues.Iron).Rod(new(x, y + 0.38f, 0), new(x, y + 0.38f, z), 0.02f), x, y, z);

    /// <summary>
    /// Here y is the lowest tip: the glass reaches from y + 0.06 to y + 0.32 and the cap ends at y
    /// + 0.48. It adds no light itself but returns the sketch, so that a caller can chain one on,
    /// as BeachHuts does.
    /// </summary>
    public static Sketch SmallLantern(Sketch s, float x, float y, float z) => s.Small(Skin.Metal, Hues.Iron).Turn(x, z, 4, 0, y, 0.1f, y + 0.06f)
        .Turn(x, z, 4, 0.19f, y + 0.32f, 0, y + 0.48f).Small(Skin.Glow, Hues.Bulb).Turn(x, z, 4, 0.09f, y + 0.06f, 0.14f, y + 0.32f);

    public static void Bench(Sketch s)
    {
        s.Small(Skin.Paint, "A8703F");
        // Each round lays one slat of the seat and one of the back; those of the back go up by
        // 0.125 and lean out by 0.025, along the iron that rises to 0.9 below.
        for (var slat = 0; slat < 3; slat++)
            s.Box(0, 0.43f, slat * 0.155f - 0.14f, 1.7f, 0.04f, 0.13f).Box(0, 0.55f + slat * 0.125f, -0.24f - slat * 0.025f, 1.7f, 0.1f, 0.035f);
        s.Small(Skin.Metal, Hues.Iron);
        foreach (var x in (ReadOnlySpan<float>)[-0.8f, 0.8f])
        {
            // The rear leg bends at the seat and goes on as the support of the back.
            s.Rod(new(x, 0, -0.3f), new(x, 0.43f, -0.24f), 0.028f).Rod(new(x, 0.43f, -0.24f), new(x, 0.9f, -0.33f), 0.028f);
            s.Rod(new(x, 0, 0.24f), new(x, 0.64f, 0.2f), 0.028f).Rod(new(x, 0.64f, 0.22f), new(x, 0.64f, -0.28f), 0.028f).Rod(new(x, 0.41f, 0.2f), new(x, 0.41f, -0.24f), 0.028f);
        }
    }

    /// <summary>Gull-proof.</summary>
    public static void Bin(Sketch s)
    {
        s.Small(Skin.Metal, Hues.Green).Turn(0, 0, 9, 0.23f, 0, 0.28f, 0.82f, 0.31f, 0.84f, 0.26f, 0.98f, 0, 1.05f);
        s.Small(Skin.Metal, Hues.Amber).Post(0, 0.62f, 0, 0.28f, 0.07f, 0.285f, 9);
    }

    /// <summary>Pennants and bulbs from left to right, tied to whatever stands at both ends. Odd ones hang low, between lanterns.</summary>
    public static void Bunting(Sketch s, float length, int seed)
    {
        // A length under 0.55 gives no pieces, and then nothing is drawn.
        var (pieces, high) = ((int)(length / 0.55f), seed % 2 == 0 ? 6.2f : 3.6f);
        // The sag grows with the length but is capped at a fifth of the height, so long ones stay
        // clear of the street: 20 m sag by 1 m when high, but only by 0.72 when low.
        var sag = Math.Min(length * 0.05f, high * 0.2f);
        Vector3 On(float piece) => new((piece / pieces - 0.5f) * length, high - MathF.Sin(piece / pieces * MathF.PI) * sag, 0);
        for (var i = 0; i < pieces; i++)
        {
            // The cord is straight over four pieces at a time, and the last stretch is cut off at
            // the end.
            if (i % 4 == 0)
                s.Small(Skin.Paint, Hues.Iron).Rod(On(i), On(Math.Min(i + 4, pieces)), 0.012f, 3);
            // Every fourth place, 2, 6, 10 and so on, has a bulb instead of a pennant. Pennants 4,
            // 12, 20 are white, and the others take their colour from place and seed.
            if (i % 4 == 2)
                s.Small(Skin.Glow, Hues.Bulb).Lump(On(i + 0.5f).X, On(i + 0.5f).Y - 0.06f, 0, 0.06f);
            else
                s.Small(Skin.Cloth, i % 8 == 4 ? Color.White : Hues.Cloth(i + seed)).Cloth(On(i + 0.1f), On(i + 0.9f), new(0, -0.5f, 0), taper: 1);
        }
    }

    public static void Washing(Sketch s, float length)
    {
        const float High = 5.3f, Sag = 0.3f;
        // Each half is a straight cord from its end down to the middle.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Small(Skin.Paint, Hues.Cream).Rod(new(side * length / 2, High, 0), new(0, High - Sag, 0), 0.01f, 3);
            // The outer edge hangs at 0.4 of the length, four fifths of the way out, where the
            // cord has dropped by only a fifth of Sag. Taking off the cloth's 1.3 m puts its upper
            // edge exactly on the cord.
            s.Small(Skin.Laundry, Color.White).Panel(new(side * length * 0.4f, High - Sag * 0.2f - 1.3f, 0), new(0, High - Sag - 1.3f, 0), 1.3f, 6, isHanging: true);
        }
    }

    /// <summary>
    /// The slot is a box 0.46 deep through a body 0.44 across, so it shows at front and back.
    /// </summary>
    public static void PostBox(Sketch s) => s.Small(Skin.Metal, Hues.Amber).Turn(0, 0, 9, 0.26f, 0, 0.22f, 0.15f, 0.22f, 1.15f, 0.28f, 1.2f, 0, 1.38f).Solid()
        .Small(Skin.Paint, Hues.Iron).Box(0, 0.98f, 0, 0.24f, 0.04f, 0.46f);

    /// <summary>
    /// One bar through the body makes both side nozzles; the second box is the one in front.
    /// </summary>
    public static void Hydrant(Sketch s) => s.Small(Skin.Metal, Hues.Coral).Turn(0, 0, 9, 0.15f, 0, 0.15f, 0.06f, 0.1f, 0.09f, 0.1f, 0.56f, 0.14f, 0.58f, 0.12f, 0.68f, 0, 0.76f).Solid()
        .Small(Skin.Metal, Hues.Iron).Box(0, 0.42f, 0, 0.34f, 0.09f, 0.09f).Box(0, 0.4f, 0.12f, 0.12f, 0.12f, 0.08f);

    public static void ParkingMeter(Sketch s) => s.Small(Skin.Metal, Hues.Iron).Post(0, 0, 0, 0.035f, 1.05f).Solid().Box(0, 1.04f, 0, 0.2f, 0.32f, 0.14f)
        .Small(Skin.Paint, Hues.Cream).Box(0, 1.2f, 0.07f, 0.13f, 0.1f, 0.02f).Small(Skin.Paint, Hues.Navy).Text("P", 0, 1.07f, 0.075f, 0.1f);

    public static void RoadSign(Sketch s) => s.Small(Skin.Metal, Hues.Iron).Post(0, 0, 0, 0.035f, 2.3f).Solid()
        .Small(Skin.Paint, Hues.Navy).Box(0, 1.78f, 0.05f, 0.5f, 0.5f, 0.03f).Small(Skin.Paint, Hues.White).Text("P", 0, 1.87f, 0.07f, 0.32f);

    /// <summary>
    /// The white band is a second, slightly wider cone: 0.115 at a height of 0.26, where the orange
    /// one has about 0.106.
    /// </summary>
    public static void TrafficCone(Sketch s) => s.Small(Skin.Paint, Hues.Iron).Box(0, 0, 0, 0.38f, 0.04f, 0.38f).Solid()
        .Small(Skin.Paint, Hues.Coral).Turn(0, 0, 9, 0.15f, 0.04f, 0.035f, 0.62f, 0, 0.62f).Small(Skin.Paint, Hues.White).Turn(0, 0, 9, 0.115f, 0.26f, 0.08f, 0.42f);

    public static void TramStop(Sketch s)
    {
        // Each post is followed by its own Solid, and the roof and the board above it are left
        // without.
        s.Large(Skin.Metal, Hues.Green).Box(0, 2.4f, 0, 3.8f, 0.12f, 1.4f).Post(-1.75f, 0, -0.5f, 0.05f, 2.4f).Solid().Post(1.75f, 0, -0.5f, 0.05f, 2.4f).Solid().Box(0, 2.5f, 0.6f, 3.4f, 0.36f, 0.06f);
        s.Small(Skin.Glow, Hues.Cream).Text("Tram 7 is due", 0, 2.58f, 0.64f, 0.2f).Light(LampKind.Window, 0, 2.3f, 0);
        s.Small(Skin.Paint, Hues.Cream).Box(1.2f, 0.9f, -0.5f, 0.9f, 1.2f, 0.05f).Solid().Small(Skin.Paint, Hues.Iron).Text("Soon", 1.2f, 1.7f, -0.46f, 0.16f).Text("Скоро", 1.2f, 1.4f, -0.46f, 0.15f);
    }

    /// <summary>Stands on Ferry Square and is read from the north.</summary>
    public static void Signpost(Sketch s)
    {
        s.Large(Skin.Metal, Hues.Iron).Post(0, 0, 0, 0.06f, 3.3f).Solid().Ball(0, 3.35f, 0, 0.1f);
        (string Name, string RussianName, float Turn, string Paint)[] arms =
            [("Fair Lane", "Ярмарка", -78, Hues.Coral), ("The Third Gull", "Третья чайка", -118, Hues.Teal), ("Ferry", "Паром", 100, Hues.Navy), ("Fish Market", "Рыбный рынок", 8, Hues.Green)];
        // Arms are 0.27 apart and 0.22 high, so they never touch, whatever their turns.
        for (var i = 0; i < arms.Length; i++)
        {
            var (name, russianName, turn, paint) = arms[i];
            // The name is written on both faces by turning an inner part about the arm's own
            // middle, at 0.78; turned about the post, the second name would land on the far side
            // of it.
            s.Part(0, 2.95f - i * 0.27f, 0, turn, arm =>
            {
                arm.Small(Skin.Paint, paint).Plate(Outlines.Of(0.05f, 0, 1.45f, 0, 1.6f, 0.11f, 1.45f, 0.22f, 0.05f, 0.22f), -0.015f, 0.015f);
                foreach (var side in (ReadOnlySpan<float>)[0, 180])
                    arm.Part(0.78f, 0, 0, side, face => face.Small(Skin.Paint, Hues.White).Text(name, 0, 0.115f, 0.02f, 0.08f).Text(russianName, 0, 0.025f, 0.02f, 0.055f));
            });
        }
    }

    public static void PosterColumn(Sketch s, Chance chance)
    {
        // Six flat sides of radius 0.68 are 0.589 from the middle, so the bills at 0.6 lie just
        // before them.
        s.Large(Skin.Paint, Hues.Cream).Turn(0, 0, 6, 0.68f, 0, 0.68f, 2.7f).Solid();
        s.Large(Skin.Metal, Hues.Green).Turn(0, 0, 12, 0.74f, 0, 0.72f, 0.45f, 0.6f, 0.5f).Turn(0, 0, 12, 0.6f, 2.6f, 0.9f, 2.8f, 0.6f, 3.1f, 0.12f, 3.35f, 0, 3.8f);
        for (var side = 0; side < 6; side++)
        {
            // Rows of 0.92 m bills, 0.98 apart, end at 2.52, below the cap at 2.6. Each of the
            // twelve is drawn by itself, so a bill may turn up twice.
            for (var row = 0; row < 2; row++)
                s.Part(0, 0.62f + row * 0.98f, 0, side * 60, face => face.Small(Skin.Bills, Color.White).Picture(Posters.Bill(chance.Below(99)), 0, 0, 0.6f, 0.92f * Posters.BillAspect, 0.92f));
        }
    }

    public static void Flagpole(Sketch s, Color color)
    {
        s.Large(Skin.Metal, Hues.White).Post(0, 0, 0, 0.08f, 9, 0.04f).Solid();
        s.Small(Skin.Metal, Hues.Amber).Ball(0, 9.05f, 0, 0.09f);
        // The second strip starts at 8.1, where the first one ends, so the two make one flag of
        // two stripes.
        for (var tail = 0; tail < 2; tail++)
            s.Large(Skin.Cloth, tail == 0 ? color : Color.FromHex(Hues.Cream)).Cloth(new(0, 8.8f - tail * 0.7f, 0), new(0, 8.1f - tail * 0.7f, 0), new(2.6f, -0.35f, 0.4f), 0.6f, 7);
    }

    public static void Hopscotch(Sketch s)
    {
        // The outline's outer edge is at 0.46 * 0.45 + 0.0175 = 0.2245, just within half a field,
        // 0.225. Neighbouring fields therefore keep their lines apart and do not overlap in two
        // colours.
        const float Side = 0.45f, Line = 0.035f, Lift = 0.045f;
        (float X, int Row)[] fields = [(0, 0), (0, 1), (-0.5f, 2), (0.5f, 2), (0, 3), (-0.5f, 4), (0.5f, 4), (0, 5)];
        foreach (var (x, row) in fields)
        {
            // Coloured by row, so the two fields of a pair match.
            s.Small(Skin.RoadPaint, Color.Lerp(Hues.Cloth(row), Color.White, 0.5f));
            foreach (var edge in (ReadOnlySpan<float>)[-0.46f, 0.46f])
                s.Patch((x + edge) * Side, row * Side, Line, Side, Lift).Patch(x * Side, (row + edge) * Side, Side, Line, Lift);
        }
    }

    public static void Bicycles(Sketch s, Chance chance)
    {
        for (var i = -1; i <= 1; i++)
        {
            var x = i * 0.75f;
            foreach (var z in (ReadOnlySpan<float>)[-0.52f, 0.52f])
                s.Small(Skin.Paint, "22262A").Part(x, 0.34f, z, 0, wheel => wheel.Body(3, Tyre)).Rod(new(x - 0.06f, 0.34f, z), new(x + 0.06f, 0.34f, z), 0.035f, 5);

            // Saddle and handlebars come before the frame's colour is chosen and keep the black of
            // the tyres.
            s.Box(x, 0.92f, -0.26f, 0.14f, 0.05f, 0.26f).Rod(new(x - 0.26f, 1.03f, 0.33f), new(x + 0.26f, 1.03f, 0.33f), 0.018f);
            Vector3[] frame = [new(x, 0.34f, 0.52f), new(x, 1.03f, 0.33f), new(x, 0.82f, 0.38f), new(x, 0.3f, -0.08f), new(x, 0.34f, -0.52f), new(x, 0.82f, -0.23f), new(x, 0.3f, -0.08f)];
            // The top tube and the saddle's post are drawn apart, because the path below does not
            // pass along them.
            s.Small(Skin.Metal, Hues.Cloth(chance.Below(7))).Rod(frame[2], frame[5], 0.02f, 3).Rod(frame[5], new(x, 0.94f, -0.265f), 0.022f, 3);
            // The points form one path from the front axle over the handlebars, down to the
            // pedals, back to the rear axle, up to the saddle and down to the pedals again. The
            // order of the array is therefore the shape of the frame.
            for (var tube = 1; tube < frame.Length; tube++)
                s.Rod(frame[tube - 1], frame[tube], 0.022f, 3);
        }

        // One barrier for all three, as wide as the row and as long as a bicycle.
        s.Barrier(0, 0, 0, 1.8f, 0.9f, 1.6f);
    }

    public static void CashMachine(Sketch s)
    {
        s.Large(Skin.Metal, "2F5D62").Box(0, 0, 0, 0.9f, 1.95f, 0.55f).Solid();
        // Screen and sign stand about 0.015 out of the front, which is at 0.275.
        s.Small(Skin.Glow, "BFE8F0").Box(0, 1.15f, 0.26f, 0.55f, 0.4f, 0.06f).Small(Skin.Glow, "FFB454").Box(0, 1.72f, 0.26f, 0.8f, 0.14f, 0.06f);
        s.Small(Skin.Metal, "C9D2D4").Box(0, 0.92f, 0.32f, 0.62f, 0.1f, 0.2f).Small(Skin.Paint, "1E2A2E").Box(0, 0.74f, 0.27f, 0.45f, 0.05f, 0.05f);
    }
}
