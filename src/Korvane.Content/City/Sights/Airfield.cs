/*
 * Builds the airfield from separate pieces, each drawn into a Sketch around its own origin, with
 * Beside and Part setting smaller sketches into larger ones. Apron sets out hangars and parked
 * planes, and a hangar brings a plane of its own; Aircraft draws every plane, from the parked ones
 * to the airliner and those in the air. On the runway three planes follow Circuit, which works out
 * place and attitude from the time alone. Nothing is kept between calls: variety comes from a
 * Chance handed in or seeded with a position.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Kestrel Field: hangars, small aircraft and one sleepy terminal.</summary>
internal static class Airfield
{
    private const string Yellow = "E0A030";

    public static void Parked(Sketch s, Chance chance)
    {
        var paint = Hues.Cloth(chance.Below(7));
        // The barrier is as wide as the body, 1.3, so the wings, which reach 5 to either side, do
        // not block the way.
        s.Part(0, 0, 0, chance.Range(-40, 40), plane => Aircraft(plane.Barrier(0, 0, 0, 1.3f, 2, 6.6f), paint));
    }

    public static void Hangar(Sketch s, Chance chance)
    {
        // Half an ellipse in steps of 18 degrees, raised by 1.5 and carried down to -1, below the
        // ground. For a half width of 11 and a height of 7 the crown is at 8.5.
        static Vector2[] Vault(float half, float high) => [new(half, -1), .. Enumerable.Range(0, 11).Select(i => Outlines.Around(i * 18) * new Vector2(half, high) + new Vector2(0, 1.5f)), new(-half, -1)];
        var paint = chance.Pick(HarbourThings.Paints);
        s.Large(Skin.Paving, Color.White).Patch(0, 15, 24, 18, 0.05f).Large(Skin.Corrugated, "D0D8DC").Plate(Vault(11, 7), -16, 6).Barrier(0, -1, -5, 21, 7.5f, 22);
        // Each layer of the front lies slightly ahead of the last, so that none coincide: shell to
        // 6, wall at 6.05, door to 6.1, lettering at 6.12.
        s.Large(Skin.Container, paint).Plate(Vault(10.4f, 6.4f), 6.05f, 6.05f).Large(Skin.Paint, "20282E").Box(0, -0.5f, 6, 9, 5, 0.2f).Large(Skin.Paint, Hues.White).Text(chance.Pick((string[])["Flying Club", "Gliders", "Repairs", "Air Mail", "Lessons"]), 0, 5.2f, 6.12f, 0.9f);
        s.Large(Skin.Glow, "FFE9C4").Box(0, 4.6f, 6.3f, 3, 0.15f, 0.3f).Light(LampKind.Street, 0, 5, 10).Beside(2, 15, 0, plane => Parked(plane, chance)).Beside(-10, 9, 0, cargo => HarbourThings.Cargo(cargo, chance));
        s.Beside(13, 18, 0, Windsock);
    }

    /// <summary>Begins 90 metres ahead. At night its lamps are the airfield: white at the edges, green where it begins, red at the end.</summary>
    public static void Runway(Sketch s)
    {
        const float From = 90, Length = 1600, Half = 23;
        // Patches are placed by their middle, hence the 50. Sixteen of them, from 140 to 1640,
        // cover the runway from 90 to 1690 without a gap.
        for (var z = From + 50; z < From + Length; z += 100)
        {
            s.Large(Skin.Asphalt, Color.White).Patch(0, z, Half * 2, 100, 0.08f).Large(Skin.RoadPaint, Color.White).Patch(1 - Half, z, 0.8f, 100, 0.14f).Patch(Half - 1, z, 0.8f, 100, 0.14f);
            // Dashes of 26 every 50 along the middle, left out on the first and last patch, where
            // the bars of the threshold lie.
            if (z is > From + 100 and < From + Length - 100)
                s.Patch(0, z - 25, 1, 26, 0.14f).Patch(0, z + 25, 1, 26, 0.14f);
        }

        for (var x = -18; x <= 18; x += 4)
        {
            s.Large(Skin.RoadPaint, Color.White).Patch(x, From + 26, 2, 32, 0.14f).Patch(x, From + Length - 26, 2, 32, 0.14f);
            s.Beside(x, From, 0, lamp => Beacon(lamp, LampKind.GreenNeon, "4FE0A0")).Beside(x, From + Length, 0, lamp => Beacon(lamp, LampKind.PinkNeon, "FF5A4A"));
        }

        // The end is included: 41 pairs of lamps, one metre outside the asphalt.
        for (var z = From; z <= From + Length; z += 40)
            s.Beside(-Half - 1, z, 0, lamp => Beacon(lamp, LampKind.Lantern, "FFE9C4")).Beside(Half + 1, z, 0, lamp => Beacon(lamp, LampKind.Lantern, "FFE9C4"));

        const float Middle = From + Length / 2;
        // The slope of the ground near the middle, per metre. Circuit tilts its whole course by
        // it, so that planes on the ground follow the runway.
        var rise = (s.GroundAt(0, Middle + 200) - s.GroundAt(0, Middle - 200)) / 400;
        for (var pilot = 0; pilot < 3; pilot++)
        {
            // One round is about 4234 metres, at 34 a second some 124.5 seconds, and a third of
            // that is 41.5: the three stay evenly spread. A change to the course, the speed or the
            // number of pilots needs a new delay.
            var (late, paint) = (pilot * 41.5, Hues.Cloth(pilot * 2));
            s.Moving(0, s.GroundAt(0, Middle) + 0.1f, Middle, (seconds, _) => Circuit(seconds + late, rise), plane =>
            {
                Aircraft(plane, paint, 1.5f);
                // The lamps sit at the wing tips and on the fin, so they go with the size of 1.5:
                // 5 * 1.5 is 7.5.
                plane.Large(Skin.Glow, Color.White).Lump(-7.5f, 3.1f, 1.2f, 0.35f).Lump(7.5f, 3.1f, 1.2f, 0.35f).Lump(0, 4.5f, -5.6f, 0.3f);
            });
        }
    }

    /// <summary>Reaches ahead from its southern end; the runway lies to the left.</summary>
    /// <summary>A row of blue lamps, and here and there a board that only pilots understand.</summary>
    public static void GuideLights(Sketch s, float length, int seed)
    {
        const float Step = 8;
        // Starts half a step inside the end, which centres the row: a length of 40 gives lamps at
        // -16, -8, 0, 8 and 16. Each takes its own height from the ground.
        for (var x = (Step - length) / 2; x < length / 2; x += Step)
            s.Large(Skin.Paint, Hues.Amber).Post(x, s.GroundAt(x, 0) - 0.1f, 0, 0.06f, 1, sides: 3).Large(Skin.Glow, "4F8CFF").Post(x, s.GroundAt(x, 0) + 0.9f, 0, 0.16f, 0.26f, 0.08f, 5);
        if (seed % 3 > 0)
            return;

        // Only multiples of three get here, so seed / 3 counts the boards: six letters, then the
        // next digit. Seed 21 gives B2, and names repeat after 162.
        var name = $"{(char)('A' + seed / 3 % 6)}{seed / 18 % 9 + 1}";
        s.Large(Skin.Paint, "20242A").Box(2, s.GroundAt(2, -1) + 0.35f, -1, 2.3f, 1.15f, 0.3f).Small(Skin.Paint, Hues.Iron).Box(2, s.GroundAt(2, -1) - 0.2f, -1, 1.6f, 0.6f, 0.1f);
        s.Large(Skin.Glow, "E0A030").Text(name, 2, s.GroundAt(2, -1) + 0.55f, -0.83f, 0.75f);
    }

    /// <summary>Each was somebody's aeroplane once, and now tells the way to the terminal.</summary>
    public static void TailFin(Sketch s, Chance chance)
    {
        const float Weathered = 0.62f; // fresh paint would glow in the low sun
        var (paint, motif, tall) = (Hues.Cloth(chance.Below(7)) * Weathered, chance.Pick((Motif[])[Motifs.Gull, Motifs.Fish, Motifs.Orange, Motifs.Tomcat, Motifs.Anchor, Motifs.Cup]), chance.Range(0.9f, 1.25f));
        // Scales outlines in both directions by the height drawn above, but not the thickness
        // given to Plate.
        Vector2[] Scaled(params float[] pairs) => Outlines.Of(Array.ConvertAll(pairs, number => number * tall));
        s.Large(Skin.Metal, "C4CCD0").Plate(Scaled(-2.3f, -0.5f, 1.5f, -0.5f, 1.4f, 0.5f, 0.6f, 0.8f, -2.5f, 0.7f), -0.3f, 0.3f).Barrier(-0.4f, -0.3f, 0, 3.8f * tall, 1.2f, 0.6f);
        // The white band is a little thicker than the fin, 0.1 against 0.09, so it shows on both
        // faces.
        s.Large(Skin.Paint, paint).Plate(Scaled(-2.2f, 0.7f, 0.6f, 0.7f, -1.1f, 4.2f, -2.4f, 4.2f), -0.09f, 0.09f).Large(Skin.Paint, Color.FromHex(Hues.White) * Weathered).Plate(Scaled(-2.24f, 1, 0.42f, 1, 0.28f, 1.3f, -2.26f, 1.3f), -0.1f, 0.1f);
        // Half a turn also flips x, so the opposite sign brings the second motif to the same spot
        // of the fin. Its colour is drawn anew and may differ.
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
            s.Part(0, 0, 0, turn, side => motif.Paint(side, motif.ColorOf(chance.Below(3)), new(turn == 0 ? -1.3f * tall : 1.3f * tall, 1.7f * tall, 0.1f), 1.2f * tall));
        s.Small(Skin.Glow, "FF6A4A").Lump(-1.8f * tall, 4.3f * tall, 0, 0.12f);
    }

    public static void Apron(Sketch s)
    {
        for (var z = -40; z < 420; z += 46)
        {
            // Seeded by the section's position, so each of the ten sections has its own sequence
            // and looks the same on every build.
            var chance = new Chance(z, 5);
            s.Large(Skin.Kerb, "C4C6C8").Patch(0, z, 170, 46, 0.03f, 16).Large(Skin.RoadPaint, Yellow).Patch(-30, z, 0.4f, 46, 0.07f).Patch(-5, z, 50, 0.3f, 0.07f);
            foreach (var (x, ahead) in (ReadOnlySpan<(float, float)>)[(24, 0), (24, 16), (-8, 14), (-8, 30), (-55, 12)])
            {
                // The sums of x and ahead differ among the five stands, which gives each its own
                // plane. A new stand with a sum already used would repeat one in its section.
                var own = new Chance(z, (int)(x + ahead));
                s.Beside(x, z + ahead, x < -30 ? 90 : -90, plane => Parked(plane, own));
            }

            // Hangars stand along the last four sections, from 236 on.
            if (z > 210)
                s.Beside(92, z, -90, hangar => Hangar(hangar, chance));
            // Steps of 46 make this true for every second section, so the floodlights change
            // sides, and below a lorry takes turns with a luggage cart.
            s.Beside(z % 92 == 6 ? 46 : -36, z + 20, 0, WorkThings.Floodlight).Beside(-86, z, 0, lamp => Beacon(lamp, LampKind.GreenNeon, "4F90FF")).Beside(-86, z + 23, 0, lamp => Beacon(lamp, LampKind.GreenNeon, "4F90FF"));
            s.Beside(chance.Range(5, 12), z + 8, chance.Range(0, 360), z % 92 == 6 ? meals => CarShapes.Park(meals, z, Fleet.Lorry) : cart => HarbourThings.Luggage(cart, chance));
        }

        // The taxiway ends at -83, two metres inside the apron's edge at -85, and lies a little
        // higher than the apron.
        s.Large(Skin.Asphalt, Color.White).Patch(-190, 49, 214, 18, 0.06f).Beside(-100, 75, 0, Windsock);
        // The barrier is that of a parked plane, enlarged like the plane itself by about 3.2.
        s.Beside(66, -10, -70, airliner => Aircraft(airliner.Barrier(0, 0, 0, 4, 6, 21), Color.FromHex(Yellow), 3.2f));
    }

    public static void Terminal(Sketch s)
    {
        s.Large(Skin.Asphalt, Color.White).Patch(20, 56, 130, 84, 0.04f).Large(Skin.Court, Color.White).Patch(0, -24, 70, 76, 0.05f, 6);
        s.Large(Skin.Shop, Color.White).Walls(Outlines.Oblong(0, 0, 54, 16), -0.2f, 5, 4.5f).Barrier(0, -1, 0, 54, 9, 16).Large(Skin.Ribbon, Hues.White).Walls(Outlines.Oblong(0, 0, 54, 16), 4.8f, 3.4f, 3);
        s.Large(Skin.Paint, Yellow).Plate(Outlines.Of(-31, 10.5f, -16, 8.4f, 0, 7.9f, 16, 8.4f, 31, 10.5f, 31, 11, 16, 9.2f, 0, 8.8f, -16, 9.2f, -31, 11), -11, 13);
        // Drawn twice, half a turn apart, so that the name can be read from the road and from the
        // field.
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
            s.Part(0, 0, 0, turn, side => side.Large(Skin.Glow, "3F7FC8").Text("Kestrel Field", 0, 9.4f, 10.5f, 2).Light(LampKind.Street, -14, 7, 11).Light(LampKind.Street, 14, 7, 11));
        for (var i = 0; i < 7; i++)
        {
            // A copy for the lambda, which would otherwise share the loop's own variable and see
            // its later values.
            var seed = i;
            s.Beside(i * 8 - 24, 17, 0, i % 2 == 0 ? bed => GardenThings.TreeBed(bed, 0, new(seed)) : Seaside.SolidBench);
        }

        // The car park, with a way left free from the road to the door.
        for (var bay = 0; bay < 60; bay++)
        {
            // Three rows of twenty, at 30, 47 and 64. The first ten bays of a row shift left and
            // the others right, so bay 9 is at -8.8 and bay 10 at 8, with the way between them.
            var (x, z, seed) = (bay % 20 * 2.8f - 28 + (bay % 20 < 10 ? -6 : 8), 30 + bay / 20 * 17, bay);
            s.Small(Skin.RoadPaint, Color.White).Patch(x - 1.4f, z, 0.12f, 5, 0.08f);
            // A fixed scatter: as 7 and 11 share no factor, any eleven bays in a row hold exactly
            // four cars.
            if (bay * 7 % 11 < 4)
                s.Beside(x, z, 180, car => CarShapes.Park(car, seed));
            if (bay % 10 is 0 or 9)
                s.Beside(x, z + 4.5f, 180, bay % 10 == 0 ? StreetThings.Lamp : bed => GardenThings.TreeBed(bed, 0, new(seed)));
        }

        for (var z = 18; z < 90; z += 9)
        {
            var flag = Hues.Cloth(z / 9);
            s.Tree(z % 2 == 0 ? PropKind.Cypress : PropKind.Plane, -49, z).Beside(46, z, 0, pole => StreetThings.Flagpole(pole, flag));
        }

        // The plane's belly is 0.78 above its origin at this size, so 3.8 rests it on the post,
        // 4.6 high.
        s.Beside(-16, 80, 40, first => first.Large(Skin.Stone, Hues.Stone).Post(0, 0, 0, 1.2f, 4.6f, 0.35f).Solid().Light(LampKind.Flood, 0, 11, 5).Part(0, 3.8f, 0, 0, plane => Aircraft(plane, Color.FromHex(Hues.Coral), 1.3f)));

        s.Beside(-4, 11, 60, cart => HarbourThings.Luggage(cart, new(7)));
    }

    public static void ControlTower(Sketch s, float height)
    {
        // Six tapering bands, each beginning where the last ended, up to height - 7.2. The height
        // must be well over 7, or the shaft has no length. The flare above starts 0.2 lower,
        // inside the last band.
        for (var band = 0; band < 6; band++)
            s.Large(Skin.Plaster, band % 2 == 0 ? Hues.White : Yellow).Turn(0, 0, 10, 3.2f - band * 0.1f, band * (height - 7) / 6 - 0.2f, 3.1f - band * 0.1f, (band + 1) * (height - 7) / 6 - 0.2f).Solid();
        s.Large(Skin.Paint, Hues.White).Turn(0, 0, 10, 2.6f, height - 7.4f, 6.2f, height - 5.5f, 0, height - 5.5f).Turn(0, 0, 10, 0, height - 2, 6.4f, height - 2, 6, height - 1.2f, 0, height - 0.8f);
        s.Large(Skin.Cabins, "A8C0CC").Walls(Outlines.Oval(0, 0, 5.2f, 5.2f, 10), height - 5.5f, 3.5f).Large(Skin.Glow, "FF6A4A").Post(2, height - 1, 0, 0.08f, 5).Light(LampKind.Flood, 0, height - 8, 7);
        s.Moving(0, height - 0.8f, 0, Mover.Spin(Vector3.UnitY, 4), radar => radar.Large(Skin.Paint, Hues.Coral).Post(0, 0, 0, 0.15f, 1.4f).Box(0, 1.3f, 0, 3.4f, 0.6f, 0.25f)
            .Large(Skin.Glow, Color.White).Box(0, 2, 0.2f, 0.9f, 0.7f, 0.2f));
    }

    /// <summary>Balloons that drift.</summary>
    public static void Skies(Sketch s)
    {
        for (var i = 0; i < 6; i++)
        {
            // Turns of 137.5 degrees with growing distance, 150 to 700, keep the balloons from
            // lining up.
            var (at, color) = (Outlines.Around(i * 137.5f) * (150 + i * 110), i);
            s.Moving(at.X, 70 + i % 3 * 35, at.Y, Mover.Slide(new(60, 18, 30), 170 + i * 23), balloon =>
            {
                float[] profile = [1.2f, 3, 4.5f, 7.5f, 7.2f, 12, 7.8f, 15.5f, 6.4f, 19.5f, 3.4f, 22, 0, 22.6f];
                // The profile holds pairs of radius and height. Each band takes two pairs and
                // shares one with the next, so six bands need seven pairs.
                for (var band = 0; band < 6; band++)
                    balloon.Large(Skin.Paint, band % 2 == 0 ? Hues.Cloth(color) : band == 3 ? Hues.Cloth(color + 2) : Color.FromHex(Hues.White)).Turn(0, 0, 14, profile.AsSpan(band * 2, 4));
                balloon.Large(Skin.Planks, Hues.Wood).Turn(0, 0, 4, 0, 0, 1, 0, 1.1f, 1.2f).Large(Skin.Glow, "FFB050").Post(0, 1.8f, 0, 0.5f, 1.6f, 0.9f);
            });
        }
    }

    public static void Beacon(Sketch s, LampKind kind, string color) =>
        s.Small(Skin.Paint, Yellow).Post(0, 0, 0, 0.14f, 0.5f, 0.07f, 4).Large(Skin.Glow, color).Box(0, 0.5f, 0, 0.32f, 0.32f, 0.32f).Light(kind, 0, 1, 0);

    /// <summary>Lands, rolls, takes off again and comes round over the terminal. Seen from the middle of the runway.</summary>
    private static (Vector3, Quaternion) Circuit(double seconds, float rise)
    {
        // A round is two equal halves, each a straight of 1300 and a half circle; the second is
        // the first turned by 180 degrees.
        const float Straight = 1300, Radius = 260, Speed = 34, Height = 95, Rolling = 190;
        const float Half = Straight + MathF.PI * Radius;
        var gone = (float)(seconds * Speed % (Half * 2));
        var (leg, bend) = (Quaternion.CreateFromAxisAngle(Vector3.UnitY, gone < Half ? 0 : MathF.PI), Math.Max(gone % Half - Straight, 0) / Radius);
        // The added Radius puts the first straight at x = 0, over the runway, and the way back at
        // 520.
        var place = Vector3.Transform(new(-Radius * MathF.Cos(bend), 0, Math.Min(gone % Half, Straight) - Straight / 2 + Radius * MathF.Sin(bend)), leg) + Vector3.UnitX * Radius;
        // The signed distance along the course to the middle of the runway, negative before it,
        // taken the shorter way round. Up to 190 either way the plane is on the ground, and it is
        // at full height from 1090.
        var fromMiddle = float.Ieee754Remainder(gone - Straight / 2, Half * 2);
        var up = Terrain.Ease((MathF.Abs(fromMiddle) - Rolling) / 900);
        // The pitch changes sign at the middle and is none on the ground and at full height. The
        // bank comes and goes with the bend; Max keeps the root from a sine that rounding makes
        // slightly negative at the end of the half circle, which would give NaN.
        return (place with { Y = up * Height + place.Z * rise }, leg * Quaternion.CreateFromYawPitchRoll(bend, -MathF.CopySign(up * (1 - up), fromMiddle) * 0.55f, -0.45f * MathF.Sqrt(Math.Max(MathF.Sin(bend), 0))));
    }

    private static void Windsock(Sketch s) => s.Large(Skin.Metal, Hues.White).Post(0, 0, 0, 0.06f, 6).Solid().Moving(0, 5.8f, 0, Mover.Rock(Vector3.UnitY, 16, 4.4f), sock =>
    {
        for (var band = 0; band < 5; band++)
            sock.Large(Skin.Paint, band % 2 == 0 ? "F06A2A" : Hues.White).Drum(new(band * 0.5f, -band * 0.07f, 0), new(band * 0.5f + 0.5f, -band * 0.07f - 0.07f, 0), 0.36f - band * 0.05f, 7);
    });

    /// <summary>
    /// Stands with its wheels on height 0 and its nose towards positive Z. All measures grow with
    /// size, so callers need only enlarge their own barriers and lamps.
    /// </summary>
    private static void Aircraft(Sketch s, Color paint, float size = 1)
    {
        Vector2[] Scaled(params float[] pairs) => Outlines.Of(Array.ConvertAll(pairs, number => number * size));
        s.Large(Skin.Paint, Hues.White).Ball(0, 1.3f * size, 0.9f * size, new Vector3(0.65f, 0.7f, 2.3f) * size, 5).Ball(0, 1.45f * size, -1.4f * size, new Vector3(0.36f, 0.4f, 2.6f) * size);
        s.Large(Skin.Metal, "24384A").Ball(0, 1.68f * size, 1.3f * size, new Vector3(0.56f, 0.42f, 1) * size);
        s.Large(Skin.Paint, paint).Slab(Scaled(-5, 0.3f, 0, 0, 5, 0.3f, 5, 1.3f, 0, 1.6f, -5, 1.3f), 2 * size, 0.12f * size).Slab(Scaled(-1.6f, -3.9f, 1.6f, -3.9f, 1.6f, -3.3f, 0, -2.9f, -1.6f, -3.3f), 1.5f * size, 0.08f * size);
        // The fin is drawn flat and turned by 90 degrees, which brings its positive x to the tail.
        s.Ball(0, 1.3f * size, 2.9f * size, 0.4f * size).Part(0, 0, 0, 90, fin => fin.Plate(Scaled(2.5f, 1.6f, 3.9f, 1.5f, 4, 2.9f, 3.4f, 2.9f), -0.05f * size, 0.05f * size));
        s.Large(Skin.Paint, "24282A").Rod(new Vector3(-0.7f, 0.7f, 3.3f) * size, new Vector3(0.7f, 1.9f, 3.3f) * size, 0.06f * size, 3);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Drum(new Vector3(x * 0.9f, 0.28f, 1.3f) * size, new Vector3(x * 1.08f, 0.28f, 1.3f) * size, 0.28f * size, 7).Rod(new Vector3(x * 0.9f, 0.3f, 1.3f) * size, new Vector3(x * 0.3f, 1, 1.3f) * size, 0.04f * size, 3);
            s.Rod(new Vector3(x * 0.5f, 1, 0.9f) * size, new Vector3(x * 2.6f, 2, 0.9f) * size, 0.03f * size, 3);
        }
    }
}
