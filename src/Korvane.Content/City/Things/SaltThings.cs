/*
 * Draws the salt pans: ponds and heaps, the machines that work them, and the scrap yard with its
 * fence and tin crow. Things that move are drawn inside a callback of Moving, in coordinates that
 * start at the pivot, so whatever must move along has to be drawn there. Heap and Conveyor write
 * their round obstacles straight into the sketch's list. TinFence puts up its sheets first and
 * then lets Adorn decorate them over the same length. Most methods use up the Chance they get in a
 * fixed order, so a new draw in the middle changes what follows.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Pink ponds, white heaps and what the Tin Crows have sorted by colour.</summary>
internal static class SaltThings
{
    public const float PondSide = 22;

    /// <summary>
    /// English first, then Russian; Adorn takes the pairs apart in that order.
    /// </summary>
    private static readonly (string, string)[] Notes =
        [("Sorted by colour", "Разложено по цветам"), ("The gull bites", "Чайка кусается"), ("Salt and bumpers", "Соль и бамперы"), ("Knock on tin", "Стучать в жесть")];

    public static void Pond(Sketch s, Chance chance)
    {
        const float Half = PondSide / 2;
        s.Large(Skin.Plaster, "F8F0F0").Patch(0, 0, PondSide, PondSide, 0.02f);
        // The brine is a square of 9.6 to each side with its corners cut, which leaves a white rim
        // of 1.4 inside the pond's 11. Red stays at 1 while green and blue may fall, so the tint
        // differs from pond to pond but keeps to pink.
        s.Large(Skin.Brine, new Color(1, chance.Range(0.8f, 1), chance.Range(0.75f, 1))).Patch(Outlines.Of(-8, -9.6f, 8, -9.6f, 9.6f, -8, 9.6f, 8, 8, 9.6f, -8, 9.6f, -9.6f, 8, -9.6f, -8), 0.07f);
        // Only the -x and -z sides get a bank. Ponds laid PondSide apart borrow the other two from
        // their neighbours, and none is doubled.
        s.Large(Skin.Gravel, "FFF0EC").Ridge(new(-Half, -Half), new(Half, -Half), 1.3f, 0.22f).Ridge(new(-Half, -Half), new(-Half, Half), 1.3f, 0.22f);
        // The count runs down to 2, so 0 and 1 give no heaps and 4 gives three, at x = 3.6, 1.2
        // and -1.2 along the edge.
        for (var heap = chance.Below(5); heap > 1; heap--)
            s.Beside(heap * 2.4f - 6, 10.4f, 0, at => at.Large(Skin.Plaster, Color.White).Post(0, 0, 0, 1, 1, 0.05f, 7));
    }

    public static void Heap(Sketch s, Chance chance)
    {
        var (radius, height) = (chance.Range(4, 6), chance.Range(3, 5));
        s.Large(Skin.Plaster, "E6E0E0").Turn(0, 0, 11, radius, -0.4f, radius * 0.8f, height * 0.14f, 0.5f, height * 0.94f, 0, height);
        // The obstacle follows the random size but not the full shape: a radius of 5 and a height
        // of 4 give it a size of 7, 2.4 and 7.
        s.Obstacles.Add(new(s.At(0, 0, 0), Vector2.UnitY, new(radius * 1.4f, height * 0.6f, radius * 1.4f), IsRound: true));
    }

    public static void WindPump(Sketch s, Chance chance)
    {
        s.Large(Skin.Metal, "8A9094").Barrier(0, 0, 0, 1.8f, 7, 1.8f);
        // The four legs meet at height 8. Each brace goes from a point on one leg to a higher
        // point on the next, found by the quarter turn (x, y) to (-y, x).
        foreach (var leg in Outlines.Oblong(0, 0, 2, 2))
            s.Rod(new(leg.X, -0.3f, leg.Y), new(0, 8, 0), 0.06f, 3).Rod(new(leg.X * 0.7f, 2.3f, leg.Y * 0.7f), new(-leg.Y * 0.45f, 4.4f, leg.X * 0.45f), 0.035f, 3);
        s.Large(Skin.Paint, Hues.Coral).Sheet(new(0, 8, 0), new(0, 8.6f, -2.2f), new(0, 7.4f, -2.2f), new(0, 7.9f, 0));
        s.Moving(0, 8, 0.4f, Mover.Spin(Vector3.UnitZ, chance.Range(2.5f, 4)), wheel =>
        {
            // Twelve blades, each 20 degrees wide with a gap of 10. One edge lies 0.1 forward and
            // the other 0.1 back, which gives them their pitch. Those at 0, 90, 180 and 270 are
            // coral.
            for (var blade = 0; blade < 360; blade += 30)
                wheel.Large(Skin.Paint, blade % 90 == 0 ? Hues.Coral : Hues.White).Sheet(default, new(Outlines.Around(blade) * 1.8f, 0.1f), new(Outlines.Around(blade + 20) * 1.8f, -0.1f), default);
        });
    }

    public static void Scrap(Sketch s, Chance chance)
    {
        // One colour for the whole call, drawn towards rust; each car below only varies it. That
        // is what makes the piles look sorted.
        var paint = Color.Lerp(chance.Pick(HarbourThings.Paints), Color.FromHex(Hues.Rust), 0.3f);
        for (var pile = -1; pile <= 1; pile++)
        {
            // At least one car, so the barrier below never has a height of 0. It goes up to four,
            // which makes it 3.8 high.
            var cars = 1 + chance.Below(4);
            for (var car = 0; car < cars; car++)
            {
                var (shade, model) = (Looks.Vary(paint, ref chance) * chance.Range(0.75f, 1), LocalCars.Pick(Districts.SaltPans, ref chance));
                s.Part(pile * 2.3f, car * 0.95f - 0.2f, chance.Range(-0.4f, 0.4f), chance.Range(-12, 12), wreck => CarShapes.Wreck(wreck, model, shade));
            }

            s.Barrier(pile * 2.3f, 0, 0, 1.9f, cars * 0.95f, 4);
        }
    }

    /// <summary>A belt that lifts salt onto a heap, under a lamp that makes it shine at night.</summary>
    public static void Conveyor(Sketch s)
    {
        var (foot, head) = (new Vector3(0, 0.8f, -9.5f), new Vector3(0, 9, 3));
        // The heap is centred on z = 3, right under the belt's head, and its tip at 6.7 stays
        // below the head's 9. Move them together, or the salt falls beside it.
        s.Large(Skin.Plaster, "E6E0E0").Turn(0, 3, 12, 7, -0.5f, 5.8f, 0.9f, 0.6f, 6.4f, 0, 6.7f).Obstacles.Add(new(s.At(0, 0, 3), Vector2.UnitY, new(11, 4, 11), IsRound: true));
        // Both props meet at (0, 5.5, -2), just under the middle line of the belt, which is at
        // about 5.7 there, so they seem to carry it.
        s.Large(Skin.Metal, Hues.Coral).Rod(foot, head, 0.5f).Rod(new(-2, -0.3f, -4), new(0, 5.5f, -2), 0.12f).Rod(new(2, -0.3f, -4), new(0, 5.5f, -2), 0.12f);
        // The funnel's rim is at 2.2, but its last point is in the middle at 2, so the surface
        // dips and it looks filled.
        s.Large(Skin.Corrugated, Hues.Teal).Turn(0, -9.5f, 4, 0.8f, -0.3f, 1.9f, 2.2f, 0, 2).Solid().Large(Skin.Glow, "FFE9C4").Box(0, 9.6f, 2.4f, 0.9f, 0.3f, 0.5f).Light(LampKind.Flood, 0, 13, 2);
        s.Spray(Smoke.Salt, head, new(0, -1, 0.2f), 120);
    }

    /// <summary>It has lifted the same wreck since spring.</summary>
    public static void Magnet(Sketch s, Chance chance)
    {
        var (paint, tip) = (chance.Pick(HarbourThings.Paints), new Vector3(0, 11, 7));
        // The pivot is at 1, the top of the base. Heights in the callback count from there, so the
        // tip at 11 is 12 above the ground.
        s.Large(Skin.Paint, Hues.Iron).Box(0, -0.3f, 0, 3.4f, 1.3f, 4.4f).Solid().Light(LampKind.Street, 0, 7, 4).Moving(0, 1, 0, Mover.Rock(Vector3.UnitY, 70, chance.Range(16, 24)), crane =>
        {
            crane.Large(Skin.Paint, Hues.Amber).Box(0, 0, -0.4f, 2.6f, 1.9f, 3.2f).Rod(new(-0.5f, 1, 1), tip, 0.16f).Rod(new(0.5f, 1, 1), tip, 0.16f).Large(Skin.Glow, Color.White).Box(0.6f, 1, 1.2f, 1.1f, 0.7f, 0.06f).Lump(0, 11.3f, 7, 0.22f);
            // The rope ends at 6.5, the top of the magnet, and the wreck hangs under the magnet's
            // lower side at 6.1. Being part of the crane, they swing with it.
            crane.Large(Skin.Paint, Hues.Iron).Rod(new(0, 1.9f, -1.8f), tip, 0.04f, 3).Rod(tip, new(0, 6.5f, 7), 0.04f, 3).Box(0, 6.1f, 7, 1.3f, 0.4f, 1.3f).Part(0, 5.05f, 7, 110, wreck => CarShapes.Wreck(wreck, 4, paint));
        });
    }

    /// <summary>Welded from what was left over: a crow as tall as a house, with headlamps for eyes.</summary>
    public static void TinCrow(Sketch s, Chance chance)
    {
        s.Large(Skin.Metal, Hues.Rust).Post(-0.6f, -0.3f, 0, 0.13f, 3.3f).Solid().Post(0.6f, -0.3f, 0, 0.13f, 3.3f).Solid();
        // After the number of sides, Body takes rings of four numbers: height, z and two extents.
        // They run from a flat tail at z = -3.6 to the neck at 5.6, 1.4, just below the pivot of
        // the head.
        s.Large(Skin.Corrugated, "586068").Body(7, 2.6f, -3.6f, 0.7f, 0.05f, 3.3f, -1.6f, 0.8f, 0.6f, 4, 0, 1.25f, 1.25f, 5, 1.1f, 0.75f, 0.75f, 5.6f, 1.4f, 0.4f, 0.4f);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        {
            // Each further feather starts 0.5 lower and ends 0.6 less far back, so they overlap
            // like a folded wing. The paints are drawn afresh for each.
            for (var feather = 0f; feather < 3; feather++)
                s.Large(Skin.Container, chance.Pick(HarbourThings.Paints)).Sheet(new(x * 1.25f, 4.9f - feather * 0.5f, 0.7f), new(x * 1.35f, 4.35f - feather * 0.5f, 0.7f), new(x * 1.5f, 3.3f - feather * 0.3f, feather * 0.6f - 2.8f), new(x * 1.3f, 3.7f - feather * 0.3f, feather * 0.6f - 2.8f));
        }

        // A single drum goes right through the head, and its two ends stick out as eyes.
        s.Light(LampKind.Wash, 0, 5, 3).Moving(0, 5.9f, 1.4f, Mover.Rock(Vector3.UnitY, 40, chance.Range(7, 11)), head => head.Large(Skin.Metal, "485058").Ball(0, 0, 0, 0.75f, 4)
            .Large(Skin.Paint, Hues.Amber).Body(4, 0, 0.5f, 0.35f, 0.35f, -0.2f, 1.9f, 0.01f, 0.01f).Large(Skin.Glow, Color.White).Drum(new(-0.72f, 0.2f, 0.3f), new(0.72f, 0.2f, 0.3f), 0.2f, 8));
    }

    /// <summary>Where the shift warms its hands: a barrel with a fire in it, and bulbs between two poles.</summary>
    public static void Brazier(Sketch s, Chance chance)
    {
        s.Large(Skin.Corrugated, Hues.Rust).Post(0, 0, 0, 0.32f, 0.9f, sides: 8).Solid().Large(Skin.Glow, "FF8A30").Post(0, 0.9f, 0, 0.26f, 0.5f, 0.02f, 5).Light(LampKind.Lantern, 0, 3, 0).Murmur(MurmurKind.Fire, 1).Spray(Smoke.Fire, new(0, 1.2f, 0), Vector3.UnitY, 80);
        // The poles stand at -2.8 and 2.8, so the bunting is 5.6 long and shares their z of -1.
        s.Large(Skin.Bark, Color.White).Post(-2.8f, -0.3f, -1, 0.07f, 4, sides: 4).Post(2.8f, -0.3f, -1, 0.07f, 4, sides: 4).Part(0, 0, -1, 0, flags => StreetThings.Bunting(flags, 5.6f, 1));
        s.Beside(1.7f, 0.9f, -120, Seaside.SolidBench).Beside(-1.9f, 0.6f, 0, crates => HarbourThings.Cargo(crates, chance));
    }

    /// <summary>The only tree that likes the salt. It is as pink as the ponds.</summary>
    public static void Tamarisk(Sketch s, Chance chance)
    {
        s.Large(Skin.Bark, Color.White).Post(0, -0.2f, 0, 0.17f, 1.4f, 0.12f, 5).Solid();
        for (var cloud = 0; cloud < 5; cloud++)
        {
            // Steps of 137.5 degrees keep the clouds from lining up: without the jitter they point
            // to 0, 137.5, 275, 52.5 and 190. The first sits nearly over the trunk at height 4 and
            // takes no draw for its height; the others spread lower around it.
            var (at, size) = (Pen.At(Outlines.Around(cloud * 137.5f + chance.Range(0, 40)) * (cloud == 0 ? 0.2f : 1.4f), cloud == 0 ? 4 : chance.Range(2.5f, 3.3f)), chance.Range(2.2f, 2.9f));
            // The branch starts at height 1, inside the trunk that ends at 1.2, and goes to the
            // middle of the tuft, which hides its end.
            s.Large(Skin.Plumes, Color.White * chance.Range(0.88f, 1)).Tuft(at.X, at.Y, at.Z, size).Small(Skin.Bark, Color.White).Rod(new(0, 1, 0), at, 0.06f, 3);
        }
    }

    public static void TinFence(Sketch s, float length, Chance chance)
    {
        // The first sheet is centred half its width from the end. A length of 6.6 gives sheets at
        // -2.2, 0 and 2.2 and is filled exactly. Each starts 0.4 in the ground, so its top is 1.2
        // to 1.7 above it.
        for (var x = 1.1f - length / 2; x < length / 2; x += 2.2f)
            s.Large(Skin.Corrugated, Color.Lerp(chance.Pick(HarbourThings.Paints), Color.White, 0.3f)).Box(x, s.GroundAt(x, 0) - 0.4f, 0, 2.2f, chance.Range(1.6f, 2.1f), 0.05f);
        s.Barrier(0, 0, 0, length, 1.5f, 0.2f);
        Adorn(s, length, chance);
    }

    /// <summary>The Tin Crows hang out what is too good for the heap.</summary>
    private static void Adorn(Sketch s, float length, Chance chance)
    {
        // A random start for the colours, counted up from piece to piece so that neighbours
        // differ; Hues.Cloth wraps it.
        var (first, step) = (chance.Below(99), 1.8f);
        // The number 4 has no case, so about one fence in five stays bare.
        switch (chance.Below(5))
        {
            case 0: // hubcaps
                // Here step is only the distance from the left end; the spacing is drawn anew
                // after each cap. The last metre stays free.
                for (var x = step - length / 2; x < length / 2 - 1; x += chance.Range(0.8f, 1.5f))
                {
                    var (y, radius) = (s.GroundAt(x, 0) + chance.Range(0.45f, 0.95f), chance.Range(0.2f, 0.32f));
                    // The painted middle reaches to 0.1 and the metal to 0.08, so the paint stays
                    // visible.
                    s.Small(Skin.Metal, "C8D0D4").Drum(new(x, y, 0.03f), new(x, y, 0.08f), radius).Small(Skin.Paint, Hues.Cloth(first++)).Drum(new(x, y, 0.03f), new(x, y, 0.1f), radius * 0.45f, 8);
                }

                break;
            case 1: // signs of shops that are gone
                for (var x = step - length / 2; x < length / 2 - 1; x += step)
                {
                    var (motif, y) = (chance.Pick((Motif[])[Motifs.Gull, Motifs.Fish, Motifs.Anchor, Motifs.Cup, Motifs.Key, Motifs.Boot, Motifs.Loaf]), s.GroundAt(x, 0) + chance.Range(0.15f, 0.4f));
                    s.Small(Skin.Paint, Color.Lerp(Hues.Cloth(first++), Color.White, 0.55f)).Box(x, y, 0.05f, 1.15f, 1.15f, 0.05f);
                    // By now first has gone up by one, so the motif's number differs from its
                    // board's. At 0.09 it is in front of the board's face at 0.075.
                    motif.Paint(s, motif.ColorOf(first), new(x, y + 0.1f, 0.09f), 0.95f);
                }

                break;
            case 2: // a crow that was a kettle
                foreach (var x in (ReadOnlySpan<float>)[-length * 0.3f, length * 0.16f])
                {
                    // A height between the lowest and highest sheet tops. The perch starts 0.6
                    // below it, so it reaches down to the tin even where a sheet is short.
                    var top = s.GroundAt(x, 0) + 1.55f;
                    s.Small(Skin.Metal, "3C444C").Rod(new(x, top - 0.6f, 0.04f), new(x, top, 0.04f), 0.03f).Ball(x, top + 0.2f, 0, new Vector3(0.34f, 0.22f, 0.2f)).Ball(x + 0.32f, top + 0.48f, 0, 0.14f);
                    s.Small(Skin.Paint, Hues.Amber).Rod(new(x + 0.4f, top + 0.48f, 0), new(x + 0.66f, top + 0.44f, 0), 0.035f, 3).Small(Skin.Metal, "3C444C").Rod(new(x - 0.28f, top + 0.22f, 0), new(x - 0.72f, top + 0.08f, 0), 0.07f, 3);
                }

                break;
            case 3:
                var (english, russian) = chance.Pick(Notes);
                // The board covers 0.25 to 1.35 above the ground, with the English line in its
                // upper half and the smaller Russian one below.
                s.Small(Skin.Paint, Hues.Cream).Box(0, s.GroundAt(0, 0) + 0.25f, 0.05f, 5, 1.1f, 0.05f).Small(Skin.Paint, Hues.Navy).Text(english, 0, s.GroundAt(0, 0) + 0.85f, 0.09f, 0.32f).Text(russian, 0, s.GroundAt(0, 0) + 0.4f, 0.09f, 0.28f);
                break;
        }
    }
}
