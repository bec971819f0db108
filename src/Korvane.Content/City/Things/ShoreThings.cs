/*
 * Draws the set pieces of beach, lake shore and wood into a Sketch, in metres around the sketch's
 * own origin. Chained calls first choose size class, skin and colour and then add shapes; the
 * choice holds until the next one, so the order within a chain matters. Colours and sizes are
 * drawn from the Chance passed in, so reordering those draws changes the result. Landing reuses
 * Dinghy and the lantern from StreetThings, and PineLights sets a table from GardenThings. What
 * floats is placed by the lake's level relative to the sketch.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What is found by the sea, by the lake and in the woods around it.</summary>
internal static class ShoreThings
{
    /// <summary>
    /// The deck starts 1 m behind the origin, so it ends at z = 11.
    /// </summary>
    public const float LandingLength = 12;

    public static void BeachHuts(Sketch s, Chance chance)
    {
        StreetThings.SmallLantern(s, 0, 1.95f, 1.2f).Light(LampKind.Lantern, 0, 2.3f, 1.3f);
        // Three huts, at -2.5, 0 and 2.5; the next step, 5, is past the bound.
        for (var x = -2.5f; x < 3; x += 2.5f)
        {
            var paint = Color.Lerp(Hues.Cloth(chance.Below(7)), Color.White, 0.2f);
            s.Part(x, 0, 0, 0, hut => hut.Large(Skin.Container, paint).Plate(Outlines.Of(-1, -0.4f, 1, -0.4f, 1, 2.1f, 0, 2.8f, -1, 2.1f), -1, 1).Barrier(0, 0, 0, 2, 2.4f, 2)
                .Large(Skin.Paint, Hues.White).Plate(Outlines.Of(-1.2f, 1.95f, 0, 2.8f, 1.2f, 1.95f, 1.2f, 2.08f, 0, 2.93f, -1.2f, 2.08f), -1.15f, 1.25f).Box(0, 0, 1, 0.8f, 1.85f, 0.06f));
        }
    }

    public static void LifeguardTower(Sketch s)
    {
        s.Large(Skin.Paint, Hues.White);
        // The legs start 0.3 m below ground and end at 4.7, just inside the roof, which begins at
        // 4.6.
        foreach (var leg in Outlines.Oblong(0, 0, 2, 2))
            s.Post(leg.X, -0.3f, leg.Y, 0.08f, 5, sides: 4).Solid();
        s.Large(Skin.Container, Hues.Coral).Box(0, 2.3f, 0, 2.4f, 1.1f, 2.4f).Large(Skin.Paint, Hues.Amber).Turn(0, 0, 4, 0, 4.6f, 2.1f, 4.6f, 0, 5.4f).Post(0, 5.3f, 0, 0.03f, 1.4f).Light(LampKind.Street, 0, 4.4f, 0);
        s.Large(Skin.Cloth, Hues.Coral).Cloth(new(0, 6.7f, 0), new(0, 6.1f, 0), new(1.2f, -0.1f, 0.2f), 1, 4);
    }

    public static void Dinghy(Sketch s, Chance chance)
    {
        Hulls.Draw(s, new(4.2f, 0.6f, 1.5f), (Color.White, 0.6f), (Hues.Cloth(chance.Below(7)), 1));
        s.Small(Skin.Paint, Hues.Wood).Rod(new(-1.6f, 0.66f, 0.3f), new(0.9f, 0.7f, -0.2f), 0.03f);
    }

    public static void Kite(Sketch s, Chance chance)
    {
        var (top, color) = (new Vector3(chance.Range(8, 14), chance.Range(14, 24), 0), chance.Below(7));
        s.Small(Skin.Paint, Hues.Wood).Post(0, 0, 0, 0.04f, 0.5f);
        // Line, sail and tail are drawn inside one moving part, so they swing together about the
        // peg; a piece drawn outside it would come apart from the rest.
        s.Moving(0, 0.4f, 0, Mover.Rock(Vector3.UnitX, 14, chance.Range(5, 8)), kite =>
        {
            kite.Large(Skin.Paint, Hues.White).Rod(default, top, 0.015f, 3);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                kite.Large(Skin.Paint, Hues.Cloth(color + side + 1)).Sheet(top + new Vector3(-0.5f, 1.2f, 0), top + new Vector3(0.3f, 0.3f, side * 1.3f), top + new Vector3(0.9f, -1.9f, 0), top);
            // Seven bows carry on from the sail's lowest corner, each 0.6 further out and 0.35
            // lower than the one before. Sin takes the number as radians, which scatters them up
            // to 0.4 to either side.
            for (var bow = 1; bow < 8; bow++)
                kite.Large(Skin.Paint, Hues.Cloth(color + bow)).Lump(top.X + 0.9f + bow * 0.6f, top.Y - 1.9f - bow * 0.35f, MathF.Sin(bow) * 0.4f, 0.18f);
        });
    }

    public static void Rocks(Sketch s, Chance chance)
    {
        s.Large(Skin.Rock, "C8C4BC").Lump(0, 0.2f, 0, chance.Range(0.7f, 1.3f), 0.7f, 3).Solid();
        s.Small(Skin.Rock, "B8B4AC").Lump(1.1f, 0.05f, 0.4f, chance.Range(0.3f, 0.5f), 0.7f, 3);
    }

    public static void Reeds(Sketch s, Chance chance)
    {
        for (var tuft = 0; tuft < 22; tuft++)
        {
            // Tufts sink as z grows: not at all up to z = -1, and by 0.9 m from z = 2 on. One of
            // size 2 at z = 1 is centred at 0.72 - 0.6 = 0.12.
            var (x, z, size) = (chance.Range(-10, 10), chance.Range(-1.5f, 3.5f), chance.Range(1.6f, 2.6f));
            (tuft % 3 == 0 ? s.Large(Skin.Reeds, Color.White) : s.Small(Skin.Reeds, Color.White)).Tuft(x, size * 0.36f - Math.Clamp(z + 1, 0, 3) * 0.3f, z, size);
        }

        // Lilies, on the water.
        for (var leaf = 0; leaf < 14; leaf++)
        {
            // The lake's height is fixed in the world while the sketch may stand at any height, so
            // the sketch's own height is subtracted to get the water in local terms. Leaves 0, 4,
            // 8 and 12 bear a flower, of kinds 1, 3, 1 and 3.
            var (x, z, level) = (chance.Range(-5, 5), chance.Range(4.5f, 9), Waters.LakeLevel - s.At(0, 0, 0).Y);
            s.Small(Skin.Paint, "5C8048").Post(x, level, z, chance.Range(0.25f, 0.45f), 0.02f);
            if (leaf % 4 == 0)
                s.Small(Skin.Paint, Hues.Flower(1 + leaf % 8 / 2)).Post(x, level, z, 0.05f, 0.14f, 0.14f, 5);
        }
    }

    public static void Campsite(Sketch s, Chance chance)
    {
        s.Large(Skin.Earth, "D8CCBC").Patch(Outlines.Oval(0, 0, 7.5f, 6.5f, 9));
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-4.6f, 1, 100), (4.4f, 2, -110)])
        {
            var paint = Hues.Cloth(chance.Below(7));
            // The glowing front has no depth and lies at 1.32, just before the tent's end at 1.3;
            // on the same plane the two would flicker.
            s.Beside(x, z, turn, tent => tent.Large(Skin.Paint, paint).Plate(Outlines.Of(-1.3f, -0.1f, 1.3f, -0.1f, 0, 1.6f), -1.3f, 1.3f).Barrier(0, 0, 0, 1.8f, 1.2f, 2.6f)
                .Small(Skin.Glow, "5A4020").Plate(Outlines.Of(-0.45f, 0, 0.45f, 0, 0, 1.25f), 1.32f, 1.32f));
        }

        var stripe = Hues.Cloth(chance.Below(7));
        // Stripe and window are boxes 2.04 deep through a body 2 deep, so one box shows on both
        // sides of the van. The wheel is likewise a single drum right through.
        s.Beside(0, -4.5f, 0, van => van.Large(Skin.Paint, Hues.White).Plate(Outlines.Of(-2.2f, 0.4f, 2.2f, 0.4f, 2.4f, 1.2f, 2, 2.2f, 1.2f, 2.5f, -1.5f, 2.5f, -2.3f, 1.7f), -1, 1).Barrier(0, 0, 0, 4.6f, 2.4f, 2)
            .Large(Skin.Paint, stripe).Box(0, 0.5f, 0, 4.5f, 0.6f, 2.04f).Small(Skin.Glow, "6A5230").Box(-0.5f, 1.45f, 0, 1.8f, 0.55f, 2.04f).Small(Skin.Paint, "1E2022").Drum(new(0, 0.35f, -1.06f), new(0, 0.35f, 1.06f), 0.35f));
        // Seven stones 51 degrees apart reach 306, which leaves a last gap of 54, so the ring
        // looks even.
        for (var stone = 0; stone < 7; stone++)
            s.Small(Skin.Rock, "A8A49C").Lump(Outlines.Around(stone * 51).X * 0.6f, 0.08f, Outlines.Around(stone * 51).Y * 0.6f, 0.17f);
        s.Small(Skin.Glow, "FF8A30").Post(0, 0, 0, 0.3f, 0.6f, 0.02f, 5).Light(LampKind.Window, 0, 1.5f, 0).Murmur(MurmurKind.Fire, 1).Spray(Smoke.Fire, new(0, 0.5f, 0), Vector3.UnitY, 90);
        s.Small(Skin.Bark, Color.White).Drum(new(-1, 0.2f, 2), new(1, 0.2f, 2.2f), 0.22f, 7);
    }

    public static void Landing(Sketch s, Chance chance)
    {
        const float Floor = 0.25f;
        s.Large(Skin.Planks, Hues.White).Box(0, Floor - 0.2f, LandingLength / 2 - 1, 1.8f, 0.2f, LandingLength).Solid().Large(Skin.Bark, Color.White);
        // Four pairs of piles, at z = 1, 4.2, 7.4 and 10.6, reach from -4 to 0.9, which is 0.65
        // above the deck. Their bark is chosen at the end of the chain above.
        for (var z = 1f; z < LandingLength; z += 3.2f)
            s.Post(-0.9f, -4, z, 0.11f, 4.9f).Post(0.9f, -4, z, 0.11f, 4.9f);
        s.Part(0.55f, Floor, LandingLength - 1.5f, 0, lamp => StreetThings.Lantern(lamp, chance));
        // The quarter turn lays the hull alongside the deck. It sits 0.15 below the water line,
        // found as for the lilies in Reeds.
        s.Part(-2, Waters.LakeLevel - s.At(0, 0, 0).Y - 0.15f, LandingLength - 4, 90, boat => Dinghy(boat, chance));
    }

    /// <summary>What was caught by day is eaten here by night, and whoever comes past may sit down.</summary>
    public static void PineLights(Sketch s, Chance chance)
    {
        const float High = 4.2f;
        ReadOnlySpan<Vector2> pines = [new(-6, 1.5f), new(6, 1.5f), new(0, -5.5f)];
        for (var i = 0; i < pines.Length; i++)
        {
            // The remainder leads the last pine back to the first, which closes the triangle. Only
            // "from" gets a tree, or each pine would be planted twice.
            var (from, to) = (pines[i], pines[(i + 1) % pines.Length]);
            s.Tree(PropKind.Pine, from.X, from.Y);
            // About one bulb a metre: 12 m between the front pines give 12, and the 9.2 m to the
            // rear one give 9.
            var bulbs = (int)Vector2.Distance(from, to);
            var last = new Vector3(from.X, High, from.Y);
            for (var bulb = 1; bulb <= bulbs; bulb++)
            {
                var at = Vector2.Lerp(from, to, (float)bulb / bulbs);
                // Half a sine wave: no sag at the trunks, 0.7 m in the middle. The last bulb is at
                // the next pine, with the rope back at High.
                var next = new Vector3(at.X, High - MathF.Sin(MathF.PI * bulb / bulbs) * 0.7f, at.Y);
                s.Large(Skin.Paint, Hues.Iron).Rod(last, next, 0.015f, 3).Large(Skin.Glow, Hues.Bulb).Box(next.X, next.Y - 0.22f, next.Z, 0.15f, 0.2f, 0.15f);
                last = next;
            }

            // One light for each rope, at its lowest point, does for all its bulbs.
            s.Light(LampKind.Lantern, (from.X + to.X) / 2, High - 0.7f, (from.Y + to.Y) / 2);
        }

        s.Beside(0, -1, 0, table => GardenThings.Table(table, chance));
    }

    /// <summary>With its porch ahead, over the water where there is any.</summary>
    public static void StiltHut(Sketch s, Chance chance, float floor = 0.25f)
    {
        s.Large(Skin.Bark, Color.White);
        // The feet stay at -4 whatever the floor, and the tops end 1 m above it, so the legs also
        // carry the rail at 0.95.
        foreach (var leg in Outlines.Oblong(0, 3, 6, 9))
            s.Post(leg.X, -4, leg.Y, 0.17f, floor + 5).Solid();
        s.Large(Skin.Planks, Hues.White).Box(0, floor - 0.2f, 2.6f, 6.6f, 0.2f, 10.4f).Solid();
        // Walls and barrier share centre and size. The glowing boxes below are 4.9 long against
        // walls of 4.6, so each shows 0.15 as a window on two opposite sides; they must follow
        // when the walls change.
        s.Large(Skin.Timber, Color.Lerp(Hues.Cloth(chance.Below(7)), Color.White, 0.6f)).Walls(Outlines.Oblong(-0.6f, 2.5f, 4.6f, 4.6f), floor, 2.7f, 2.3f).Barrier(-0.6f, floor, 2.5f, 4.6f, 2.7f, 4.6f);
        s.Large(Skin.RoofSlates, "5A7A66").Roof(-0.6f, floor + 2.7f, 2.9f, 5.6f, 1.8f, 6.6f).Large(Skin.Glow, Hues.Bulb).Lump(2, floor + 2.4f, 5, 0.14f).Light(LampKind.Lantern, 2, floor + 2.4f, 5);

        // Somebody is always at home, and the lake shows it once more.
        s.Large(Skin.Glow, "C89850").Box(-1.7f, floor + 0.95f, 2.5f, 1.1f, 1.15f, 4.9f).Box(-0.6f, floor + 0.95f, 2.5f, 4.9f, 1.15f, 1.3f);
        // Seven bulbs along the front edge of the roof, which lies at 2.9 + 3.3 = 6.2.
        for (var x = -3.2f; x < 2.2f; x += 0.86f)
            s.Large(Skin.Glow, Hues.Bulb).Box(x, floor + 2.5f, 6.25f, 0.13f, 0.17f, 0.13f);
        s.Small(Skin.Planks, Hues.Wood).Rod(new(-3, floor + 0.95f, 7.5f), new(3, floor + 0.95f, 7.5f), 0.05f).Rod(new(-3, floor + 0.95f, 7.5f), new(-3, floor + 0.95f, -1.5f), 0.05f);
    }
}
