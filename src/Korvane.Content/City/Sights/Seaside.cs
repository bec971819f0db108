/*
 * Draws the sights at the water's edge, from a lighthouse on its mole to a rock with a bench.
 * Sights lists the big ones, and Sight.Draw calls their methods with a Sketch that already has its
 * place and facing, so the numbers here are local metres: x across, y up from the foot, z ahead.
 * Still parts go straight into the Sketch, while whatever turns is handed to Moving with a mover
 * and a drawing of its own. Rings are laid out through Outlines.Around, which takes degrees, with
 * 90 straight ahead.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What stands in the water or looks at it.</summary>
internal static class Seaside
{
    /// <summary>
    /// Sights uses these as the Pier's Level and Length, so the deck's top, at local y 0, lies 2.7
    /// above the sea, and the head has to end at z 190.
    /// </summary>
    public const float PierHeight = 2.7f, PierLength = 190;

    private const float ToMole = -15.5f; // degrees

    /// <summary>The mole lies ahead.</summary>
    public static void Lighthouse(Sketch s, float height)
    {
        s.Large(Skin.Rock, "B8B0A4").Mound(9, 31.4f, -5.5f, 24, 0).Large(Skin.Stone, Hues.Stone).Box(0, -6, 37, 22, 6, 34).Solid().Large(Skin.Court, Color.White).Turn(0, 0, 12, 24, 0.02f, 0, 0.02f).Box(0, 0, 37, 20, 0.01f, 34, tile: 6);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Large(Skin.Stone, Hues.Stone).Box(side * 10.8f, 0, 38, 0.4f, 1.05f, 31).Solid();
        // This piece overlaps the straight one, whose top is at y 0. At 5.99 high from -6 it ends
        // at -0.01, so the two tops do not flicker in one plane.
        s.Part(0, 0, 51, ToMole, end => // which comes aslant
        {
            end.Large(Skin.Stone, Hues.Stone).Box(0, -6, -1.5f, 24, 5.99f, 5).Solid();
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                end.Large(Skin.Stone, Hues.Stone).Box(side * 11.8f, 0, -1.5f, 0.4f, 1.05f, 5).Solid();
        });
        s.Large(Skin.Stone, Hues.White).Turn(0, 0, 16, 6.2f, 0, 6, 2.6f, 4.4f, 3).Solid().Large(Skin.Planks, Hues.Teal).Box(0, 0, 6, 1.3f, 2.2f, 0.5f).Barrier(0, 0, 0, 7, height, 7);
        // Five bands share height - 10.4 from y 3 up, each starting where the one below ends; at
        // height 40 a band is 5.92 tall. The radius falls by 0.34 a band, from 4.4 to 2.7. The
        // gallery starts with that radius 0.4 below the last band's top, so no gap shows.
        for (var band = 0; band < 5; band++)
        {
            var (y, radius) = (3 + band * (height - 10.4f) / 5, 4.4f - band * 0.34f);
            s.Large(Skin.Plaster, band % 2 == 0 ? Hues.White : Hues.Coral).Turn(0, 0, 16, radius, y, radius - 0.34f, y + (height - 10.4f) / 5).Large(Skin.Glow, "5A4A30").Box(0, y + 2, radius - 0.3f, 0.7f, 1.2f, 0.5f);
        }

        s.Large(Skin.Metal, Hues.Coral).Turn(0, 0, 16, 2.7f, height - 7.8f, 3.9f, height - 7, 0, height - 6.9f).Turn(0, 0, 12, 0, height - 3.3f, 2.6f, height - 3.2f, 0.2f, height - 0.8f, 0, height + 1);
        s.Large(Skin.Fence, Color.White).Walls(Outlines.Oval(0, 0, 3.8f, 3.8f), height - 6.9f, 1.1f, 1.6f).Large(Skin.Glow, "FFE2A8").Post(0, height - 6.9f, 0, 1.5f, 3.7f, sides: 10).Light(LampKind.Flood, 0, height - 5, 0);
        s.Moving(0, height - 6.8f, 0, Mover.Spin(Vector3.UnitY, 8), shade => shade.Large(Skin.Metal, Hues.Iron).Box(0, 0, -1, 3.3f, 3.5f, 1.6f));
        // Runs from 130 to 410, which leaves 50 to 130 open for the mole at 90. Multiples of 20
        // get a boulder at radius 28, the tens between them something at radius 20: 130 % 60 = 10
        // is a lantern, 150 % 60 = 30 a bench, 170 % 60 = 50 a telescope.
        for (var degrees = 130; degrees < 420; degrees += 10)
        {
            var at = Outlines.Around(degrees);
            if (degrees % 20 == 0) // with ways up between them
                s.Large(Skin.Rock, "B8B0A4").Boulder(at.X * 28, -2.9f, at.Y * 28, 2 + degrees % 7 * 0.2f, tile: 5);
            else
                s.Part(at.X * 20, 0, at.Y * 20, 90 - degrees, degrees % 60 == 10 ? lamp => StreetThings.Lantern(lamp, new(1)) : degrees % 60 == 30 ? SolidBench : HarbourThings.Telescope);
        }
    }

    public static void Wheel(Sketch s, float height)
    {
        const int Cabins = 20;
        const float Period = 150;
        // Puts the rim's lowest point 6 above the ground and its top at height - 1. At 60 the
        // radius is 26.5 and the hub is at 32.5. Cabins hang 3.3 below the rim, so they pass 2.7
        // above the ground.
        var (radius, hub) = (height / 2 - 3.5f, height / 2 + 2.5f);
        s.Large(Skin.Court, Color.White).Patch(Outlines.Oval(0, 0, 33, 24), tile: 6).Large(Skin.Planks, Hues.White).Patch(0, 0, 14, 8, 0.04f);
        foreach (var leg in Outlines.Oblong(0, 0, 28, 10))
            s.Large(Skin.Stone, Hues.Stone).Box(leg.X, -0.5f, leg.Y, 3, 2, 3).Solid().Large(Skin.Metal, Hues.White).Rod(new(leg.X, 1, leg.Y), new(0, hub, leg.Y * 0.6f), 0.65f, 7);
        s.Large(Skin.Metal, Hues.Coral).Drum(new(0, hub, -3.8f), new(0, hub, 3.8f), 1.8f).Light(LampKind.Flood, 0, 14, 6);
        s.Moving(0, hub, 0, Mover.Spin(Vector3.UnitZ, Period), wheel =>
        {
            for (var i = 0; i < Cabins; i++)
            {
                var (here, next) = (Outlines.Around(i * 360f / Cabins) * radius, Outlines.Around((i + 1) * 360f / Cabins) * radius);
                foreach (var z in (ReadOnlySpan<float>)[-1.7f, 1.7f])
                {
                    wheel.Large(Skin.Glow, i % 2 == 0 ? "B08850" : "B06850").Rod(new(here, z), new(next, z), 0.22f).Rod(new(here * 0.6f, z), new(next * 0.6f, z), 0.14f, 3);
                    wheel.Large(Skin.Paint, Hues.White).Rod(new(0, 0, z * 1.6f), new(here, z), 0.12f, 3);
                }
            }
        });
        // Cabins stay out of the spinning part, which would tip them over. Each follows its point
        // on the rim by the same Period, and Identity keeps it upright; another period would let
        // it drift off the wheel. start and paint are locals of the loop body because the mover
        // runs later, when a captured i would have reached 20.
        for (var i = 0; i < Cabins; i++)
        {
            var (start, paint) = (i * 360f / Cabins, Hues.Cloth(i));
            s.Moving(0, hub, 0, (seconds, _) => (new(Outlines.Around(start + float.RadiansToDegrees(Mover.AngleAt(seconds, Period))) * radius, 0), Quaternion.Identity), cabin => cabin
                .Large(Skin.Paint, paint).Turn(0, 0, 8, 0, -3.3f, 1.2f, -3.2f, 1.5f, -2.2f, 0, -2.2f).Turn(0, 0, 8, 0, -1, 1.6f, -1, 0.1f, -0.3f, 0.1f, 0).Large(Skin.Glow, "6A5A40").Post(0, -2.2f, 0, 1.2f, 1.2f, sides: 8));
        }

        s.Beside(-9, 13, 0, kiosk => SquareThings.Kiosk(kiosk, 0)).Beside(9, 13, 0, kiosk => SquareThings.Kiosk(kiosk, 2));
    }

    public static void Pier(Sketch s)
    {
        // Head is 176, and the platform there, 28 deep, covers 162 to 190. It overlaps the
        // walkway, so its top is 0.01 higher. Railings end at 162 to leave it open.
        const float Half = 4, Head = PierLength - 14;
        s.Large(Skin.Planks, Hues.White).Box(0, -0.4f, Head / 2, Half * 2, 0.4f, Head).Solid().Box(0, -0.4f, Head, 28, 0.41f, 28).Solid();
        for (var step = 1; step < 9; step++)
            s.Box(0, -3, 0.2f - step * 0.4f, Half * 2, 3 - step * 0.16f, 0.4f).Solid();
        foreach (var x in (ReadOnlySpan<float>)[-Half, Half])
        {
            s.Large(Skin.Fence, Color.White).Panel(new(x, 0, 0), new(x, 0, Head - 14), 1.05f, 2).Barrier(x, 0, Head / 2 - 7, 0.15f, 1.05f, Head - 14);
            for (var z = 6f; z < Head + 14; z += 12)
                s.Large(Skin.Paint, Hues.White).Post(z > Head - 14 ? x * 3.2f : x, -7, z, 0.3f, 6.7f);
        }

        // An arch every 22, from z 3 to 157. The division gives its number, 0 to 7, and even ones
        // are pink.
        for (var z = 3f; z < Head - 14; z += 22)
        {
            var isPink = (int)(z / 22) % 2 == 0;
            s.Large(Skin.Paint, Hues.White).Post(-Half, 0, z, 0.1f, 4.2f).Post(Half, 0, z, 0.1f, 4.2f).Large(Skin.Glow, isPink ? "FF5FA2" : "4FE0D0").Light(isPink ? LampKind.PinkNeon : LampKind.GreenNeon, 0, 4, z);
            for (var degrees = 0; degrees < 180; degrees += 20)
                s.Rod(new(Outlines.Around(degrees) * new Vector2(Half, 1.8f) + new Vector2(0, 4.2f), z), new(Outlines.Around(degrees + 20) * new Vector2(Half, 1.8f) + new Vector2(0, 4.2f), z), 0.08f);
            s.Part(Half - 0.8f, 0, z + 9, -90, SolidBench);
        }

        s.Part(0, 0, 3, 180, gate => gate.Large(Skin.Glow, "FFE9C4").Text("Old Pier", 0, 4.3f, 0, 0.7f));
        s.Part(0, 0, Head + 2, 0, Carousel);
    }

    public static void Jetty(Sketch s)
    {
        s.Large(Skin.Planks, Hues.White).Box(0, -0.2f, 14, 3, 0.2f, 34).Solid().Box(0, -0.2f, 31, 16, 0.21f, 4).Solid();
        for (var z = 2; z < 32; z += 5)
            s.Large(Skin.Bark, Color.White).Post(-1.5f, -4, z, 0.13f, 4.6f).Post(1.5f, -4, z, 0.13f, 4.6f);
        // The remainder changes sides: 3 and 19 leave 3 and go to negative x, 11 and 27 leave 11
        // and go to positive x.
        for (var z = 3; z < 30; z += 8)
            s.Part(z % 16 == 3 ? -1.3f : 1.3f, 0, z, 0, lamp => StreetThings.Lantern(lamp, new(z)));
        s.Part(-7, 0, 30, 0, lamp => StreetThings.Lantern(lamp, new(4))).Part(7, 0, 30, 0, lamp => StreetThings.Lantern(lamp, new(5))).Part(3, -1, 18, 90, boat => ShoreThings.Dinghy(boat, new(2)));
    }

    // One bench, a perfect view, no ferry.
    public static void GullRock(Sketch s)
    {
        s.Large(Skin.Rock, "D0C8BC").Mound(9, 46, -4, 36, 3, 26, 9, 22, 10.6f).Large(Skin.Grass, Color.White).Mound(3, 22, 10.6f, 19, 11, 0, 11);
        for (var degrees = 0; degrees < 360; degrees += 25)
            s.Large(Skin.Rock, "D0C8BC").Boulder(Outlines.Around(degrees).X * 34, 2, Outlines.Around(degrees).Y * 34, 4 + degrees % 4, tile: 9);
        s.Part(0, 11, 6, 0, SolidBench);
    }

    /// <summary>One that is bolted down.</summary>
    public static void SolidBench(Sketch s) => StreetThings.Bench(s.Barrier(0, 0, 0, 1.7f, 0.8f, 0.5f));

    private static void Carousel(Sketch s)
    {
        // One round obstacle, as wide as the platform of radius 5.6 and 4 high, stands for the
        // whole ride and keeps people off the turning part.
        s.Large(Skin.Paint, Hues.Coral).Post(0, 0, 0, 5.6f, 0.35f, sides: 12).Obstacles.Add(new(s.At(0, 0, 0), Vector2.UnitY, new(11.2f, 4, 11.2f), IsRound: true));
        s.Light(LampKind.Street, 0, 3.6f, 0).Moving(0, 0.35f, 0, Mover.Spin(Vector3.UnitY, 16), ride =>
        {
            ride.Large(Skin.Glow, "8A7040").Post(0, 0, 0, 1.2f, 4, sides: 8);
            for (var i = 0; i < 12; i++)
            {
                // Two neighbouring points on the roof's edge. Giving the tip (0, 7, 0) twice below
                // folds a four-cornered sheet into a triangle.
                var (a, b, paint) = (Pen.At(Outlines.Around(i * 30) * 6, 4), Pen.At(Outlines.Around(i * 30 + 30) * 6, 4), Hues.Cloth(i));
                ride.Large(Skin.Paint, i % 2 == 0 ? Hues.Coral : Hues.White).Sheet(a, new(0, 7, 0), new(0, 7, 0), b).Sheet(a, b, b - Vector3.UnitY * 0.5f, a - Vector3.UnitY * 0.5f).Large(Skin.Glow, Hues.Bulb).Lump(a.X, 3.4f, a.Z, 0.14f);
                ride.Part(a.X * 0.72f, 0.9f + i % 2 * 0.5f, a.Z * 0.72f, 90 - i * 30, fish => fish.Large(Skin.Metal, Hues.Amber).Post(0, -1.4f, 0, 0.04f, 4.2f)
                    .Large(Skin.Paint, paint).Ball(0, 0, 0, new Vector3(0.75f, 0.36f, 0.24f)).Plate(Outlines.Of(0.6f, 0, 1.1f, 0.4f, 1.1f, -0.4f), -0.04f, 0.04f));
            }
        });
    }
}
