/*
 * Builds monuments, playgrounds, car parks, a tram and a fishing boat out of simple shapes, drawn
 * into the Sketch that the caller hands in. Each public method draws one thing around the sketch's
 * own origin and leaves the placing to the caller. Skin and colour are chosen first and hold for
 * the shapes that follow in the chain, so the order of calls matters. What varies comes from the
 * Chance passed in, so adding, dropping or reordering a draw changes the later ones too. Nested
 * parts get a sketch of their own through a lambda and measure from their own origin.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What fills the larger plots of the inner districts.</summary>
internal static class TownThings
{
    private const string Bronze = "4F9484";

    /// <summary>On wide steps the city honours what it loves: soup, an orange, an anchor.</summary>
    public static void Monument(Sketch s, Chance chance)
    {
        // Honour is placed at Steps * Rise, so both numbers move the pedestal along with the
        // stairs.
        const int Steps = 4;
        const float Rise = 0.16f;
        // Each box starts at -1, in the ground, and its height makes up for that: the tops come
        // out at 0.16, 0.32, 0.48 and 0.64 while the widths shrink from 9.6 to 6. The tint
        // alternates between 0.9 and 1 so that neighbouring steps stand out from each other.
        for (var step = 0; step < Steps; step++)
            s.Large(Skin.Stone, Color.White * (0.9f + step % 2 * 0.1f)).Box(0, -1, 0, 9.6f - step * 1.2f, 1 + (step + 1) * Rise, 9.6f - step * 1.2f).Solid();
        s.Light(LampKind.Wash, 0, 5, 0).Part(0, Steps * Rise, 0, 0, top => Honour(top, chance));
    }

    private static void Honour(Sketch s, Chance chance)
    {
        // The numbers after the side count are pairs of radius and height. The last pair closes
        // the top at 2.35, the height from which the figures below are measured.
        s.Large(Skin.Stone, Hues.Cream).Turn(0, 0, 4, 2.2f, 0, 2.2f, 0.4f, 1.5f, 0.4f, 1.35f, 2, 1.65f, 2.15f, 1.65f, 2.35f, 0, 2.35f).Solid();
        // One draw decides both the inscription and the figure, so the two switches must keep the
        // same numbering.
        var kind = chance.Below(3);
        var (english, russian) = kind switch { 0 => ("To soup", "Супу"), 1 => ("To the orange", "Апельсину"), _ => ("To those who wait", "Тем, кто ждёт") };
        // The same board goes on two opposite sides. Its sketch is built from the small pen twice,
        // and has to be stood at the side's place and direction because it starts without them.
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
            s.Part(0, 0, 0, turn, side => Signs.Board(new Sketch(side.SmallPen, side.SmallPen).Stand(side.At(0, 0, 0), side.Ahead), english, russian, Color.FromHex("2E4A44"), 1, 1.08f, 1.6f, 0.55f));
        switch (kind)
        {
            case 0:
                // The profile climbs to the rim at 4, then turns inwards and down to 3.8, which
                // leaves a shallow surface inside the bowl.
                s.Large(Skin.Metal, Bronze).Turn(0, 0, 14, 0.8f, 2.35f, 0.7f, 2.55f, 1.3f, 2.9f, 1.7f, 3.5f, 1.8f, 4, 1.65f, 4, 1.6f, 3.8f, 0, 3.8f);
                // The spoon starts at 3.7, just under that surface, so its end is hidden; the
                // steam rises from just above it.
                s.Large(Skin.Metal, Hues.Amber).Drum(new(0.4f, 3.7f, 0), new(2, 5.8f, 0), 0.11f, 6).Murmur(MurmurKind.Fire, 1).Spray(Smoke.Fire, new(0, 3.9f, 0), Vector3.UnitY, 70);
                break;
            case 1:
                // Centre 3.8 less radius 1.5 gives 2.3, so the ball sinks 0.05 into the pedestal
                // instead of touching it at a point. The stalk likewise starts inside the ball,
                // whose top is at 5.3.
                s.Large(Skin.Plaster, "FF9A28").Ball(0, 3.8f, 0, 1.5f, 7).Large(Skin.Metal, Bronze).Post(0, 5.2f, 0, 0.09f, 0.5f).Plate(Outlines.Of(0, 5.5f, 0.7f, 5.4f, 1.6f, 6.1f, 0.6f, 6.2f), -0.04f, 0.04f);
                break;
            default:
                s.Part(0, 2.35f, 0, 0, top =>
                {
                    // The motif's own colours are dropped for bronze, and its flat outlines are
                    // enlarged 3.6 times before they get their thickness.
                    foreach (var (_, outline) in Motifs.Anchor.Shapes(default))
                        top.Large(Skin.Metal, Bronze).Plate(Array.ConvertAll(outline, at => at * 3.6f), -0.14f, 0.14f);
                });
                break;
        }
    }

    /// <summary>A slide like a lighthouse, a sandpit, and a roundabout that somebody has just left.</summary>
    public static void Playground(Sketch s, Chance chance)
    {
        // The first index is 0 or 1 and the second 2 or 3, so the two can't coincide.
        var (paint, other) = (Hues.Cloth(chance.Below(2)), Hues.Cloth(2 + chance.Below(2)));
        s.Large(Skin.Sand, Color.White).Patch(Outlines.Oval(0, 0, 6.2f, 5.4f), 0.035f);
        s.Beside(-2.6f, -1, 20, tower =>
        {
            tower.Large(Skin.Planks, Hues.White).Turn(0, 0, 6, 1.05f, -0.3f, 0.9f, 1.7f, 0, 1.7f).Solid().Large(Skin.Paint, paint).Turn(0, 0, 6, 0, 3, 1.25f, 3, 0, 4);
            // The posts stand on the deck at 1.7 and are 1.3 tall, which brings them to the roof's
            // edge at 3.
            foreach (var post in Outlines.Oval(0, 0, 0.85f, 0.85f, 6))
                tower.Small(Skin.Paint, Hues.White).Post(post.X, 1.7f, post.Y, 0.05f, 1.3f, sides: 4);
            // The slide is a side view given a width of 0.7, then turned to run along the tower's
            // z axis. The barrier belongs to the unturned tower, hence its offset in z, from 0.8
            // to 2.8.
            tower.Part(0, 0, 0, -90, side => side.Large(Skin.Metal, other).Plate(Outlines.Of(0.7f, 1.5f, 3, 0, 3.9f, 0, 3.9f, 0.22f, 3.1f, 0.25f, 0.7f, 1.8f), -0.35f, 0.35f)).Barrier(0, 0, 1.8f, 0.7f, 0.8f, 2);
        });
        // The hub stays still and is solid; what is drawn inside the lambda turns with the ring.
        s.Beside(2.8f, 1.2f, 0, hub => hub.Large(Skin.Metal, Hues.Iron).Post(0, -0.2f, 0, 1.2f, 0.35f, sides: 10).Solid().Moving(0, 0.2f, 0, Mover.Spin(Vector3.UnitY, 9), ring =>
        {
            ring.Large(Skin.Paint, paint).Post(0, 0, 0, 1.35f, 0.1f, sides: 12).Large(Skin.Metal, other).Post(0, 0.1f, 0, 0.09f, 0.85f);
            foreach (var end in Outlines.Oval(0, 0, 1.2f, 1.2f, 4))
                ring.Rod(new(0, 0.85f, 0), Pen.At(end, 0.8f), 0.03f).Rod(Pen.At(end, 0.8f), Pen.At(end, 0.1f), 0.03f);
        }));
        s.Beside(1.4f, -3, 0, ball => ball.Small(Skin.Paint, other).Ball(0, 0.2f, 0, 0.18f, 4));
    }

    /// <summary>Bays side by side; the seed is the number of the place whose cars they are.</summary>
    public static void CarPark(Sketch s, int seed, Chance chance)
    {
        // The seed is used as an index, so it must lie within Places.All.
        var place = Places.All[seed];
        s.Large(Skin.Asphalt, Color.White).Patch(0, 0, CarParks.Length + 0.6f, 6, 0.03f);
        // Runs once more than there are bays, because the last bay needs a line on its far side
        // too.
        for (var bay = 0; bay <= CarParks.Bays; bay++)
        {
            // Drawn on each pass, even where no car will stand, so an empty bay doesn't shift the
            // draws of the next.
            var (x, car) = (bay * CarParks.BayWidth - CarParks.Length / 2, chance.Below(1000));
            s.Small(Skin.RoadPaint, Color.White).Patch(x, 0, 0.12f, 5, 0.055f);
            // One number settles several things: 126 ends in 6, below 7, so the bay is taken, and
            // it divides by 3, so the car faces the other way. Seven numbers in ten fill a bay.
            if (bay < CarParks.Bays && car % 10 < 7 && !place.Look.HasOwnFleet)
                s.Beside(x + CarParks.BayWidth / 2, 0, car % 3 == 0 ? 180 : 0, parked => CarShapes.Park(parked, car, place.Kind == "taxi" ? Fleet.Taxi : null));
        }
    }

    /// <summary>It no longer runs.</summary>
    public static void Tram(Sketch s, Chance chance)
    {
        var (paint, outline) = (chance.Pick((string[])["D9A441", "C0503A", "4F8F88"]), Outlines.Of(-1.15f, -4.6f, -0.6f, -5.6f, 0.6f, -5.6f, 1.15f, -4.6f, 1.15f, 4.6f, 0.6f, 5.6f, -0.6f, 5.6f, -1.15f, 4.6f));
        s.Large(Skin.Gravel, "9A9088").Patch(0, 0, 3.4f, 14, 0.03f).Large(Skin.Metal, Hues.Rust).Patch(-0.72f, 0, 0.1f, 14, 0.07f).Patch(0.72f, 0, 0.1f, 14, 0.07f);
        s.Large(Skin.Paint, Hues.Iron).Box(0, -0.3f, 0, 1.9f, 0.9f, 7).Barrier(0, 0, 0, 2.3f, 3.2f, 11);
        // The painted walls reach from 0.5 to 1.6 and overlap the cream ones, which begin at 1.1.
        // Enlarging the outline by 1% keeps the two surfaces from lying in the same plane.
        s.Large(Skin.Oriel, Hues.Cream).Walls(outline, 1.1f, 1.9f, 1.15f).Large(Skin.Metal, paint).Walls(Array.ConvertAll(outline, at => at * 1.01f), 0.5f, 1.1f);
        s.Large(Skin.Metal, "8A9094").Slab(Array.ConvertAll(outline, at => at * 1.03f), 3, 0.15f).Box(0, 3.15f, 0, 1.3f, 0.3f, 7).Large(Skin.Metal, Hues.Iron).Rod(new(0, 3.4f, 0), new(0, 5, -2.6f), 0.04f);
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
        {
            s.Part(0, 0, 0, turn, end => end.Small(Skin.Metal, "FFF8E0").Drum(new(0, 1.05f, 5.6f), new(0, 1.05f, 5.75f), 0.16f).Small(Skin.Paint, Hues.White).Box(0, 3.15f, 5.3f, 0.5f, 0.5f, 0.08f).Small(Skin.Paint, Hues.Iron).Text("7", 0, 3.24f, 5.36f, 0.32f));
            // Turned by 90 to reach the long sides. At 1.19 the picture lies just outside the
            // painted wall, which ends at about 1.16.
            s.Part(0, 0, 0, turn + 90, side => side.Small(Skin.Graffiti, Color.White).Picture(Posters.Tag(chance.Below(99)), chance.Range(-2.5f, 2.5f), 0.52f, 1.19f, 2.5f, 1.05f));
        }
    }

    /// <summary>Lies along the quay and rocks.</summary>
    public static void FishingBoat(Sketch s, Chance chance)
    {
        var (paint, length) = (chance.Pick(HarbourThings.Paints), chance.Range(7, 10));
        // The whole boat is drawn inside the moving part, so hull, cabin and mast rock together
        // about the long axis.
        s.Moving(0, 0, 0, Mover.Rock(Vector3.UnitX, 3, chance.Range(3.5f, 5.5f)), boat =>
        {
            Hulls.Draw(boat, new(length, 1.2f, 2.9f), (paint, 0.75f), (Color.White, 1));
            // Cabin and boom are placed by the drawn length and the mast is not: at length 7 the
            // cabin's middle is at -1.4, at length 10 at -2.
            boat.Large(Skin.Cabins, Color.White).Walls(Outlines.Oblong(-length * 0.2f, 0, 2.2f, 1.7f), 1.2f, 1.9f, 1.1f).Large(Skin.Paint, paint).Box(-length * 0.2f, 3.1f, 0, 2.6f, 0.12f, 2);
            boat.Large(Skin.Planks, Hues.Wood).Post(0.8f, 1.2f, 0, 0.08f, 5.6f, 0.04f, 4).Rod(new(0.8f, 2.2f, 0), new(length * 0.42f, 4.6f, 0), 0.05f).Box(2, 1.2f, 0.4f, 0.8f, 0.4f, 0.6f);
            boat.Large(Skin.Cloth, paint).Cloth(new(0.8f, 6.7f, 0), new(0.8f, 6.3f, 0), new(-1, -0.1f, 0.2f), 1, 2).Large(Skin.Glow, Hues.Bulb).Lump(0.8f, 6.9f, 0, 0.12f);
        });
    }
}
