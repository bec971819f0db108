/*
 * Draws what farmers put up between the fields: poles with wires, a greenhouse, hives, a pasture,
 * a cabin and a tractor at work. Most of it is still, and larger scenes are put together from
 * smaller ones, as when Cabin places Logs and Pasture places a hay bale. Ploughing is the one that
 * moves: it draws the tractor and its Driver once, and a function of time then answers where they
 * are and which way they face.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What farmers build between their fields.</summary>
internal static class FarmyardThings
{
    /// <summary>With the wires as far as the next pole to its right, unless "length" is 0, and a lamp over the way ahead.</summary>
    public static void Pole(Sketch s, float length)
    {
        const float Tall = 7;
        s.Large(Skin.Bark, "D8D0C8").Post(0, -0.3f, 0, 0.13f, Tall + 0.7f, 0.09f, 5).Solid().Rod(new(0, Tall, -0.8f), new(0, Tall, 0.8f), 0.06f, 3);
        s.Small(Skin.Metal, Hues.Green).Rod(new(0, 5, 0), new(0, 5.4f, 1), 0.025f, 3).Turn(0, 1, 6, 0.3f, 5.2f, 0.04f, 5.42f).Large(Skin.Glow, Hues.Bulb).Box(0, 5.06f, 1, 0.18f, 0.16f, 0.18f).Light(LampKind.Pole, 0, 5.1f, 1);
        // The ground at the foot of the next pole, so that the wires end at its crossbar on a
        // slope too.
        var rise = s.GroundAt(length, 0);
        // Eight pieces make two wires of four: halving the number gives the quarter of the span,
        // and odd or even picks the wire. Piece 5 is the third quarter of the second wire.
        for (var piece = 0; piece < 8 && length > 0; piece++)
            s.Small(Skin.Paint, "30343A").Rod(On(piece / 2, piece), On(piece / 2 + 1, piece), 0.016f, 3);

        // The sag is a parabola that is 0 at both poles: 0.66 after one quarter, 0.88 in the
        // middle and 0.66 again. The wires run 0.7 to either side of the pole.
        Vector3 On(int quarter, int wire) => new(length * quarter / 4, Tall + rise * quarter / 4 - quarter * (4 - quarter) * 0.22f, wire % 2 * 1.4f - 0.7f);
    }

    /// <summary>The tomatoes never sleep, so it shines all night.</summary>
    public static void Greenhouse(Sketch s)
    {
        const float Half = 9;
        s.Large(Skin.Brick, Color.White).Box(0, -1, 0, 7.2f, 1.6f, Half * 2 + 0.2f).Barrier(0, 0, 0, 7.2f, 3.4f, Half * 2);
        s.Large(Skin.Hothouse, Color.White).Walls(Outlines.Oblong(0, 0, 7, Half * 2), 0.6f, 2.1f, 3.5f);
        s.Large(Skin.Glow, "7C8874").Plate(Outlines.Of(-3.5f, 2.7f, 3.5f, 2.7f, 0, 4.5f), -Half, Half).Large(Skin.Paint, Hues.White).Rod(new(0, 4.5f, -Half), new(0, 4.5f, Half), 0.09f);
        // Ten frames from -9 to 9. Whole steps are exact in a float, so the last one does land on
        // the far gable. The bars lie slightly outside the glass, which ends at 3.5 and 4.5, to
        // stay visible.
        for (var z = -Half; z <= Half; z += 2)
            s.Small(Skin.Paint, Hues.White).Rod(new(-3.55f, 2.7f, z), new(0, 4.53f, z), 0.06f, 3).Rod(new(3.55f, 2.7f, z), new(0, 4.53f, z), 0.06f, 3)
                .Box(-3.53f, 0.6f, z, 0.12f, 2.1f, 0.1f).Box(3.53f, 0.6f, z, 0.12f, 2.1f, 0.1f);
        s.Small(Skin.Paint, Hues.White).Box(0, 2.64f, 0, 7.3f, 0.14f, Half * 2 + 0.3f).Small(Skin.Planks, Hues.Green).Box(0, 0, Half, 1.5f, 2.4f, 0.3f);
        s.Light(LampKind.Wash, 5, 4, 0).Light(LampKind.Wash, -5, 4, 0);
    }

    public static void Scarecrow(Sketch s, Chance chance)
    {
        var coat = Hues.Cloth(chance.Below(7));
        s.Small(Skin.Bark, Color.White).Post(0, 0, 0, 0.04f, 2, sides: 4).Solid().Large(Skin.Plaster, coat).Box(0, 1.05f, 0, 0.5f, 0.8f, 0.2f).Rod(new(-0.85f, 1.7f, 0), new(0.85f, 1.78f, 0), 0.09f);
        // The lantern hangs from the left hand at 1.1, but its light is placed higher and further
        // forward, away from the coat and the arm.
        s.Large(Skin.Paint, Hues.Iron).Rod(new(-0.85f, 1.7f, 0), new(-0.85f, 1.45f, 0), 0.012f, 3).Large(Skin.Glow, "FFB050").Post(-0.85f, 1.1f, 0, 0.12f, 0.34f).Light(LampKind.Lantern, -0.85f, 2.2f, 0.4f);
        s.Small(Skin.Plaster, Hues.Cream).Ball(0, 2.04f, 0, 0.18f).Small(Skin.Plaster, Hues.Amber).Turn(0, 0, 7, 0, 2.13f, 0.42f, 2.13f, 0.17f, 2.2f, 0.12f, 2.4f, 0, 2.42f);
        s.Small(Skin.Cloth, Hues.White).Cloth(new(0.85f, 1.75f, 0), new(0.7f, 1.75f, 0), new(0.15f, -0.8f, 0.1f), 0.5f, 3).Cloth(new(-0.85f, 1.68f, 0), new(-0.7f, 1.68f, 0), new(0.1f, -0.7f, 0.1f), 0.5f, 3);
    }

    public static void Beehives(Sketch s, Chance chance)
    {
        // Four hives, from -1.8 to 1.8. The limit of 2 leaves room for rounding in the sum.
        for (var x = -1.8f; x < 2; x += 1.2f)
        {
            var paint = Color.Lerp(Hues.Cloth(chance.Below(7)), Color.White, 0.25f);
            s.Beside(x, 0, 0, hive => hive.Large(Skin.Paint, paint).Box(0, 0, 0, 0.55f, 0.85f, 0.55f).Solid().Small(Skin.Paint, Hues.White).Box(0, 0.85f, 0, 0.68f, 0.08f, 0.68f).Small(Skin.Paint, Hues.Iron).Box(0, 0.2f, 0.27f, 0.3f, 0.04f, 0.04f));
        }
    }

    /// <summary>A shelter and a trough. The animals come with <see cref="CountryLife"/>.</summary>
    public static void Pasture(Sketch s)
    {
        s.Large(Skin.Grass, "F4ECC8").Patch(Outlines.Oval(0, 0.5f, 10.5f, 10, 11), 0.03f, 6);
        s.Large(Skin.Planks, "B8A088").Box(0, -0.4f, -7.6f, 5, 2.6f, 0.15f).Solid().Post(-2.4f, -0.4f, -5.2f, 0.08f, 2.9f, sides: 4).Post(2.4f, -0.4f, -5.2f, 0.08f, 2.9f, sides: 4);
        // The roof climbs from 2.15 at the back to 2.55 in front, which passes the top of the wall
        // at 2.2 and of the posts at 2.5. Move them together.
        s.Large(Skin.Corrugated, "A8705A").Sheet(new(-2.8f, 2.15f, -7.9f), new(-2.8f, 2.55f, -4.9f), new(2.8f, 2.55f, -4.9f), new(2.8f, 2.15f, -7.9f));
        s.Small(Skin.Metal, "9AA3A6").Box(1, 0, -6.6f, 2, 0.45f, 0.6f).Small(Skin.Glow, Hues.Bulb).Box(0, 2.2f, -5.2f, 0.14f, 0.2f, 0.14f).Light(LampKind.Lantern, 0, 2.3f, -4).Beside(-1.2f, -6.6f, 0, FarmThings.HayBale);
    }

    /// <summary>Up the strip and down again, all day and with its lamps on all night. "length" is that of the strip.</summary>
    public static void Ploughing(Sketch s, float length, Chance chance)
    {
        // The lap is two straights joined by two half circles of this radius, driven at 1.9 metres
        // a second. The tractor keeps 3 away from the middle line and from the ends, so "length"
        // has to be more than 12.
        const float Radius = 3, Speed = 1.9f;
        var (straight, start, rise) = (length - Radius * 4, chance.Range(0, 200), (s.GroundAt(0, length / 2) - s.GroundAt(0, -length / 2)) / length);
        // Half a lap is one straight and one bend. A strip of 60 gives 48 + 9.42 = 57.42, so a
        // whole lap takes about a minute.
        var half = straight + MathF.PI * Radius;
        s.Large(Skin.Berries, "8C786C").Patch(0, 0, FarmThings.CropSize.X, length, 0.04f, 5).Moving(0, 0, 0, (seconds, _) =>
        {
            // The remainder is taken before the cast to float, so the tractor does not start to
            // jerk as the seconds add up.
            var gone = (float)((seconds * Speed + start) % (half * 2));
            // The second half of the lap is the first one turned by 180 degrees. "bend" stays 0 on
            // the straight and then grows to pi.
            var (leg, bend) = (Quaternion.CreateFromAxisAngle(Vector3.UnitY, gone < half ? 0 : MathF.PI), Math.Max(gone % half - straight, 0) / Radius);
            // On the straight x is -3 and z runs from one end to the other. In the bend the cosine
            // takes x to 3 while the sine swings z out by 3 and back, which is just where the
            // turned half begins, so there is no jump.
            var place = Vector3.Transform(new(-Radius * MathF.Cos(bend), 0, Math.Min(gone % half, straight) - straight / 2 + Radius * MathF.Sin(bend)), leg);
            // Height follows one even slope between the ends of the strip instead of asking for
            // the ground in every frame. The bend doubles as the heading, and the sine rocks the
            // tractor by less than a degree.
            return (place with { Y = place.Z * rise }, leg * Quaternion.CreateFromYawPitchRoll(bend, 0, 0.015f * MathF.Sin(gone * 3)));
        }, tractor =>
        {
            FarmThings.Tractor(tractor, chance);
            tractor.Part(0, 1.21f, -0.75f, 0, Driver);
            tractor.Large(Skin.Glow, Color.White).Box(-0.3f, 1.15f, 1.56f, 0.2f, 0.2f, 0.06f).Box(0.3f, 1.15f, 1.56f, 0.2f, 0.2f, 0.06f).Large(Skin.Paint, Hues.Rust).Drum(new(-1.3f, 0.3f, -2.4f), new(1.3f, 0.3f, -2.4f), 0.3f, 6).Rod(new(0, 0.7f, -1), new(0, 0.4f, -2.4f), 0.07f);
        });
    }

    /// <summary>The grass around a farmhouse, whose door is the foot, with flowers along its front.</summary>
    public static void Green(Sketch s, Chance chance)
    {
        s.Large(Skin.Grass, "F0F0C8").Patch(Outlines.Oval(0, -8, 21, 16, 14), 0.012f, 6);
        // Clumps would stand at -7, -4.7, -2.4, -0.1, 2.2, 4.5 and 6.8. The test below drops the
        // one at -0.1 and so keeps the way to the door free.
        for (var x = -7f; x < 8; x += 2.3f)
        {
            if (MathF.Abs(x) > 2)
                GardenThings.Flowers(s, x, s.GroundAt(x, 3.2f) + 0.4f, 3.2f, chance.Range(0.38f, 0.5f), chance.Below(6));
        }
    }

    /// <summary>Somebody in a hat, who sits at the foot.</summary>
    public static void Driver(Sketch s) =>
        s.Large(Skin.Paint, Hues.Navy).Ball(0, 0.34f, 0, new Vector3(0.24f, 0.34f, 0.18f), 3).Rod(new(-0.22f, 0.5f, 0), new(-0.14f, 0.32f, 0.45f), 0.055f).Rod(new(0.22f, 0.5f, 0), new(0.14f, 0.32f, 0.45f), 0.055f)
            .Large(Skin.Paint, "D8A888").Ball(0, 0.77f, 0.03f, 0.12f).Large(Skin.Paint, Hues.Amber).Turn(0, 0.03f, 7, 0, 0.84f, 0.22f, 0.84f, 0, 0.96f);

    public static void Logs(Sketch s)
    {
        s.Large(Skin.Bark, Color.White).Barrier(0, 0, 0, 2, 1.1f, 3.4f);
        // These are the middles of nine logs in rows of 4, 3 and 2, not an outline. A row is
        // shifted by 0.25 and raised by 0.42, about one thickness of 0.5 away from the logs below,
        // so they touch. The pale drums are thinner and 0.01 longer, which leaves a ring of bark
        // around the cut.
        foreach (var end in Outlines.Of(-0.75f, 0.2f, -0.25f, 0.2f, 0.25f, 0.2f, 0.75f, 0.2f, -0.5f, 0.62f, 0, 0.62f, 0.5f, 0.62f, -0.25f, 1.04f, 0.25f, 1.04f))
            s.Large(Skin.Bark, Color.White).Rod(new(end, -1.7f), new(end, 1.7f), 0.25f, 6).Small(Skin.Plaster, "E0C090").Drum(new(end, -1.71f), new(end, 1.71f), 0.23f, 6);
    }

    public static void Cabin(Sketch s, Chance chance)
    {
        s.Large(Skin.Timber, Color.Lerp(Hues.Cloth(chance.Below(7)), Color.White, 0.7f)).Walls(Outlines.Oblong(0, 0, 7, 5), 0.2f, 2.7f, 2.3f).Barrier(0, 0, 0, 7, 3, 5);
        // Roof and floor reach about 2 beyond the front wall at 2.5 and form a porch, carried by
        // the posts at 4.1.
        s.Large(Skin.RoofSlates, "5A7A66").Roof(0, 2.9f, 0.7f, 8, 2.2f, 7.6f).Large(Skin.Stone, Hues.Stone).Box(0, -1, 0.9f, 7.2f, 1.2f, 7).Solid().Floor().Box(2.4f, 3, -0.8f, 0.7f, 2.6f, 0.7f);
        s.Large(Skin.Bark, Color.White).Post(-3.3f, 0.2f, 4.1f, 0.1f, 2.7f).Post(3.3f, 0.2f, 4.1f, 0.1f, 2.7f).Small(Skin.Planks, Hues.Green).Box(0, 0.2f, 2.5f, 1, 2.05f, 0.1f);
        // The smoke starts 0.1 above the chimney, which ends at 5.6. Move both together.
        s.Large(Skin.Glow, Hues.Bulb).Box(1, 2.2f, 2.7f, 0.16f, 0.24f, 0.16f).Light(LampKind.Lantern, 0, 2.6f, 4.6f).Murmur(MurmurKind.Fire, 1).Spray(Smoke.Fire, new(2.4f, 5.7f, -0.8f), Vector3.UnitY, 140).Beside(-5.2f, 0, 0, Logs);
    }
}
