/*
 * Makes the sights of the harbour and draws them. Afloat and Cranes are iterators that Sights.All
 * runs through once; what they yield holds a lambda, so Freighter, Sailing and Crane do their work
 * only when a sight is drawn. Random looks come from a Chance seeded with the index or the place,
 * and the order in which values are taken from it decides what a ship gets. In the drawings of
 * ships x runs to the bow, while a crane has its arm along z.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Freighters, sailing boats, and the cranes that wait for them.</summary>
internal static class Ships
{
    public static IEnumerable<Sight> Afloat()
    {
        (float X, float Z, float Turn, float Length)[] freighters = [(-1050, -2210, -24, 150), (-260, -2560, -29, 170), (-1900, -3700, 17, 160), (600, -4300, -11, 190), (-3900, -3900, 29, 120)];
        foreach (var (x, z, turn, length) in freighters)
            yield return new("Freighter", new(x, z), Outlines.Around(turn + 90), 0, s => Freighter(s, length, new((int)x, (int)z))) { Level = 0 };

        for (var i = 0; i < 44; i++)
        {
            var chance = new Chance(i, 91);
            var place = new Vector2(chance.Range(-4700, -2150), chance.Range(-2450, -1830));
            // A place that fails is not drawn again, so fewer than 44 boats may come out. The
            // margins allow for the circle of 45 and half a boat's length, about 51 in all. The
            // 140 around x -4420 keeps boats off the Pier, which runs from x -4480 to about -4390.
            var isClear = Waters.DistanceToSea(place) < -70 && Vector2.Distance(place, FerrySquare.Berth) > 110 && Polygon.Distance(place, new(-3130, -1900), new(-2700, -2750)) > 70 && MathF.Abs(place.X + 4420) > 140;
            if (isClear)
                yield return new("Sailing boat", place, Vector2.UnitY, 0, s => Sailing(s, chance, circle: 45)) { Level = 0 };
        }
    }

    public static IEnumerable<Sight> Cranes()
    {
        for (var i = 0; i < 9; i++)
        {
            var (x, paint) = (-1330 + i * 165, HarbourThings.Paints[i % 3]);
            // Finds the stretch of coast that spans x; First throws if there is none. As from.X <=
            // x < to.X, the division below cannot be by zero: a stretch from -1400 to -1200 gives
            // 0.35 for x -1330. The 13 inland leaves room for the front legs, which stand 10.4
            // ahead of the middle at height 52.
            var (from, to) = Waters.Coast.Zip(Waters.Coast.Skip(1)).First(line => line.First.X <= x && line.Second.X > x);
            var seaward = -Polygon.LeftOf(Vector2.Normalize(to - from));
            yield return new("Crane", Vector2.Lerp(from, to, (x - from.X) / (to.X - from.X)) - seaward * 13, seaward, 15, s => Crane(s, 52, paint, null));
        }
    }

    /// <summary>Sails round and round, "circle" metres from where it was put.</summary>
    public static void Sailing(Sketch s, Chance chance, float circle)
    {
        // A wider circle brings a longer boat and a slower round: at 45 the length is 9.75 to
        // 11.75 and the period 220 to 310. start is in radians.
        var (length, paint, period, start) = (chance.Range(6, 8) + circle / 12, chance.Pick(HarbourThings.Paints), circle * chance.Range(4, 6) + 40, chance.Range(0, 6));
        s.Moving(0, 0, 0, (seconds, _) =>
        {
            // The same turn moves the boat round and aims it, so its bow, along x, stays tangent
            // to the circle. The heel, multiplied in on the right, acts first, about the boat's
            // own length. It sways between 0.02 and 0.1 radians and so keeps to one side.
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Mover.AngleAt(seconds, period) + start);
            return (Vector3.Transform(Vector3.UnitZ * circle, turn), turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.06f + 0.04f * MathF.Sin(Mover.AngleAt(seconds, 4.3f))));
        }, boat =>
        {
            Hulls.Draw(boat, new(length, 0.8f, length * 0.3f), (paint, 0.7f), (Color.White, 1));
            var top = new Vector3(0.5f, length * 1.2f, 0);
            boat.Large(Skin.Paint, Hues.White).Box(-0.4f, 0.8f, 0, length * 0.3f, 0.45f, length * 0.18f).Rod(new(0.5f, 0.8f, 0), top, 0.06f).Sheet(new(0.4f, 1.7f, 0), top, top, new(-length * 0.42f, 1.8f, 0.7f));
            boat.Large(Skin.Paint, Color.Lerp(paint, Color.White, 0.3f)).Sheet(new(0.7f, 1.3f, 0.5f), top, top, new(length * 0.48f, 1.1f, 0)).Large(Skin.Glow, Hues.Bulb).Lump(top.X, top.Y, 0, 0.14f);
        });
    }

    /// <summary>On four legs, with its arm ahead. A box travels to and fro below it.</summary>
    public static void Crane(Sketch s, float height, Color paint, string? name)
    {
        // The main sizes follow from height. At 52 the deck is at 27, the legs stand 10.4 fore and
        // aft and 7.3 to the sides, and the beams are 1.14 thick.
        var (deck, span, half, thick) = (height * 0.52f, height * 0.2f, height * 0.14f, height * 0.022f);
        foreach (var x in (ReadOnlySpan<float>)[-half, half])
        {
            foreach (var z in (ReadOnlySpan<float>)[-span, span])
                s.Large(Skin.Paint, Hues.Iron).Box(x, -0.5f, z, thick * 1.8f, 2.2f, thick * 3.5f).Solid().Large(Skin.Metal, paint).Box(x, 1.7f, z, thick, deck - 1.7f, thick).Solid();
            s.Box(x, deck * 0.4f, 0, thick, thick, span * 2).Box(x, deck - thick, 0, thick, thick, span * 2).Rod(new(x, deck * 0.42f, span), new(x, deck, -span), thick * 0.35f);
            s.Rod(new(x, deck, span), new(0, height, 0), thick * 0.45f).Rod(new(x, deck, -span), new(0, height, 0), thick * 0.3f).Box(x * 0.3f, deck, height * 0.22f, thick * 0.7f, thick * 1.4f, height * 1.12f);
            foreach (var end in (ReadOnlySpan<float>)[0.74f, 0.42f, -0.32f])
                s.Rod(new(0, height, 0), new(x * 0.3f, deck + thick, height * end), thick * 0.14f, 3);
        }

        s.Box(0, deck - thick * 2.4f, span, half * 2, thick * 2.4f, thick).Box(0, deck - thick * 2.4f, -span, half * 2, thick * 2.4f, thick);
        s.Large(Skin.Corrugated, Color.White).Box(0, deck + thick, -height * 0.22f, half, height * 0.08f, height * 0.17f);
        s.Large(Skin.Glow, "FF7A5A").Lump(0, height + 0.5f, 0, 0.7f).Lump(0, deck + thick * 2, height * 0.78f, 0.6f).Light(LampKind.Flood, 0, deck - thick * 3, 0);
        if (name is not null)
            s.Part(0, 0, 0, 0, Sign).Part(0, 0, 0, 180, Sign);
        s.Moving(0, deck, height * 0.36f, Mover.Slide(Vector3.UnitZ * height * 0.3f, 40 + paint.G * 30), load =>
        {
            load.Large(Skin.Paint, Hues.White).Box(0, -2.2f, 0, half * 0.6f, 2.2f, 4).Large(Skin.Paint, Hues.Iron).Rod(new(-2, -2, 0), new(-4, -deck * 0.35f, 0), 0.08f, 3).Rod(new(2, -2, 0), new(4, -deck * 0.35f, 0), 0.08f, 3);
            // The box has its foot at 2 and is 2.6 high, so going 4.6 down puts its top just where
            // the ropes end.
            load.Part(0, -deck * 0.35f - 4.6f, 0, 0, box => box.Large(Skin.Container, Hues.Teal).Box(0, 2, 0, 11, 2.6f, 2.44f));
        });

        void Sign(Sketch side) => side.Large(Skin.Glow, Hues.White).Text(name, 0, deck - thick * 1.8f, span + thick * 0.55f, thick * 1.15f);
    }

    private static void Freighter(Sketch s, float length, Chance chance)
    {
        const float Deck = 9;
        Hulls.Draw(s, new(length, Deck, 24), (Color.FromHex("8C3B2E"), 0.2f), (chance.Pick(HarbourThings.Paints) * 0.8f, 1));
        s.Large(Skin.Cabins, Color.White).Walls(Outlines.Oblong(-length * 0.38f, 0, 11, 19), Deck, 16, 3, 5).Large(Skin.Paint, Hues.White).Box(-length * 0.38f, Deck + 16, 0, 12, 0.5f, 24);
        s.Large(Skin.Paint, Hues.Amber).Post(-length * 0.44f, Deck, 0, 2.4f, 20, 2, 10);
        // Rows 12 long every 13, clear of the cabins astern. At length 150 they are centred from
        // -40.5 to 37.5, seven in all. The four lanes lie 2.55 and 7.65 to either side, and a
        // stack is a single box, some multiple of 2.6 high.
        for (var x = -length * 0.27f; x < length * 0.28f; x += 13)
        {
            for (var lane = -1.5f; lane < 2; lane++)
                s.Large(Skin.Container, Looks.Vary(chance.Pick(HarbourThings.Paints), ref chance)).Box(x, Deck, lane * 5.1f, 12, 2.6f * (1 + chance.Below(4)), 5, tile: 4);

            // At night a ship is a string of lights.
            s.Large(Skin.Glow, Hues.Bulb).Lump(x, Deck + 1.4f, -12, 0.5f).Lump(x, Deck + 1.4f, 12, 0.5f);
        }
    }
}
