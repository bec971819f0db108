/*
 * Draws the city's playful sights, a method for each, into a Sketch with y up and z ahead. Part
 * and Beside hand their callbacks a sketch for another place and turn, so numbers inside a
 * callback count from there. Visible shapes and the barriers that stand for them are often
 * separate calls, so whoever moves a wall must move its Barrier too. Large sets the material for
 * the shapes that follow it, which makes the order within a chain matter.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>The sights that somebody built for the joy of it.</summary>
internal static class Follies
{
    /// <summary>
    /// Measured along z and not up the slope: 312 steps of 0.6 m make 187.2 m.
    /// </summary>
    public const float StepsLength = Steps * Tread;
    private const int Steps = 312;
    private const float Tread = 0.6f;

    /// <summary>From the lane up to the top of the hill, where the goat stands.</summary>
    public static void GoatSteps(Sketch s)
    {
        const float Half = 2.6f;
        for (var step = 0; step < Steps; step++)
        {
            var z = step * Tread;
            // Takes the higher ground of the step's near edge and the point "level" metres on, so
            // with Tread the surface is not buried at either edge. Both edges then get the same
            // height, which makes the tread flat from front to back, and 0.04 m lifts it clear of
            // the soil.
            Vector3 On(float x, float ahead, float level) => new(x, Math.Max(s.GroundAt(x, z + level), s.GroundAt(x, z)) + 0.04f, z + ahead);
            var paint = Hues.Cloth(step / 2);
            s.Large(Skin.Plaster, Color.Lerp(paint, Color.White, step % 2 * 0.3f)).Face(On(-Half, 0, Tread), On(-Half, Tread, Tread), On(Half, Tread, Tread), On(Half, 0, Tread), new(0, -999, z));
            // The riser starts 0.2 m under the ground at the near edge and ends at the height of
            // this tread, which closes the gap below it on a climb.
            s.Large(Skin.Paint, paint).Face(On(-Half, 0, 0) - Vector3.UnitY * 0.2f, On(-Half, 0, Tread), On(Half, 0, Tread), On(Half, 0, 0) - Vector3.UnitY * 0.2f, new(0, 0, z + 999));
            // Half a metre thick and set half a metre down, so its top meets the tread at the
            // middle of the stairs.
            s.Barrier(0, On(0, 0, Tread).Y - 0.5f, z + Tread / 2, Half * 2, 0.5f, Tread).Floor();
            // Leaves steps 3, 29, 55 and so on up to 289: twelve dressed places, 15.6 m apart.
            if (step % 26 != 3)
                continue;

            s.Beside(0, z, 0, flags => StreetThings.Bunting(flags, 6.4f, step | 1));
            foreach (var x in (ReadOnlySpan<float>)[-3.2f, 3.2f])
                s.Beside(x, z, 0, lamp => StreetThings.Lantern(lamp, new(step))).Beside(x * 1.05f, z + 7, 90, tub => GardenThings.Planter(tub, new(step)));
        }

        // Stands 3 m past the last step, turned by 180 so that the head, at positive z in its own
        // frame, looks back down the stairs.
        s.Beside(0, StepsLength + 3, 180, goat =>
        {
            goat.Large(Skin.Stone, Hues.Stone).Box(0, -1, 0, 2, 2.4f, 3).Solid().Large(Skin.Metal, "E0B050").Ball(0, 3, 0, new Vector3(0.55f, 0.6f, 1.1f)).Rod(new(0, 3.2f, 0.8f), new(0, 4, 1.2f), 0.25f).Ball(0, 4.05f, 1.45f, new Vector3(0.22f, 0.25f, 0.48f));
            // The corners serve as legs, which start at 1.4 m, the top of the plinth. The horns
            // use leg.X alone, so the four corners yield two horns.
            foreach (var leg in Outlines.Oblong(0, 0, 0.6f, 1.4f))
                goat.Post(leg.X, 1.4f, leg.Y, 0.09f, 1.4f, 0.15f).Rod(new(leg.X * 0.4f, 4.2f, 1.3f), new(leg.X, 4.9f, 0.8f), 0.06f);
        });
    }

    /// <summary>A felt one with a bobble, size nine hundred.</summary>
    public static void Slipper(Sketch s, float height) => s.Large(Skin.Sand, Color.White).Patch(Outlines.Oval(0, 0, 22, 15)).Part(0, 0, 0, 90, shoe =>
    {
        const int Ribs = 10;
        var sole = Outlines.Of(-2, -13, 2, -13, 4, -11, 4.2f, -5, 5.2f, 2, 5.4f, 8, 3.8f, 12, 0, 13.6f, -3.8f, 12, -5.4f, 8, -5.2f, 2, -4.2f, -5, -4, -11);
        shoe.Large(Skin.Plaster, "8A5A3C").Slab(sole, -0.3f, 0.8f).Large(Skin.Carpet, Hues.Cream).Slab(Array.ConvertAll(sole, at => at * 0.95f), 0.5f, 0.3f).Barrier(0, 0, 0, 8, 0.8f, 24).Barrier(0, 0, 7.5f, 8.5f, 4.5f, 8);
        (float Z, float Half, float High)[] arches = [(0, 5, height - 2.2f), (2.5f, 5.2f, height - 2.6f), (5, 5.3f, height - 3.2f), (7.5f, 5.3f, height - 4), (10, 4.6f, height - 5), (12, 3.5f, height - 6.4f), (13.5f, 0.3f, 0.6f)];
        // Places a point on a half ring: the rib picks one of eleven angles, 18 degrees apart, and
        // the arch gives half width, height and z. The arches shrink towards the toe and nearly
        // close at 13.5. The one at 12 is height - 6.4 high, so the slipper needs a height well
        // above 6.4 to keep its shape.
        Vector3 On(int arch, int rib) => new(Outlines.Around(rib * 180f / Ribs) * new Vector2(arches[arch].Half, arches[arch].High) + new Vector2(0, 0.4f), arches[arch].Z);
        for (var rib = 0; rib < Ribs; rib++)
        {
            // Starts at 1 because a panel joins an arch to the one before it. The sum of the two
            // parities gives a check in three colours: 0 when both are even, 2 when both are odd,
            // and 1 on the squares between.
            for (var arch = 1; arch < arches.Length; arch++)
                shoe.Large(Skin.Carpet, (rib % 2 + arch % 2) switch { 0 => "E86A50", 1 => "B83C38", _ => "6A2A38" }).Sheet(On(arch - 1, rib), On(arch - 1, rib + 1), On(arch, rib + 1), On(arch, rib));
        }

        shoe.Large(Skin.Carpet, Hues.White).Ball(0, height - 1.8f, 5.5f, 1.9f, 8).Light(LampKind.Flood, 8, 10, 0);
        // Runs to Ribs inclusive, since ten panels have eleven edges; this trims the opening at z
        // = 0 from one side of the sole to the other.
        for (var bobble = 0; bobble <= Ribs; bobble++)
            shoe.Ball(On(0, bobble).X, On(0, bobble).Y, 0, 1.1f, 7);
    });

    /// <summary>The whale swims upwards over the whole southern wall.</summary>
    public static void Whale(Sketch s, float height)
    {
        // Half the building's depth, and so the z of the wall that carries the picture.
        const float Wall = 7;
        s.Large(Skin.Panel, Hues.White).Walls(Outlines.Oblong(0, 0, 46, Wall * 2), -1, height + 1, 3, 18).Barrier(0, -1, 0, 46, height, Wall * 2).Large(Skin.RoofFlat, Color.White).Box(0, height, 0, 46.6f, 0.5f, 14.6f);
        s.Large(Skin.Waves, "C8E4F0").Patch(0, 22, 46, 30, tile: 7).Light(LampKind.Flood, -12, 30, 12).Light(LampKind.Flood, 12, 30, 12);
        // Counts the coats of the mural, which must be laid from back to front. Coat raises it
        // before use and sets the plate 0.05 m further out, so the sky lies at 7.05 and the next
        // coat at 7.10; equal depths would flicker where outlines overlap.
        var layer = 0;
        Coat("F6D8A8", Outlines.Oblong(0, height / 2, 46, height));
        Coat("F29A5A", Outlines.Oval(13, 42, 6.5f, 6.5f, 20));
        // The tops fall from 35 to 12, so a later sea covers just the lower part of the one
        // before. Adding top to the phase keeps the crests from lining up. The 25 points run from
        // x = 23 to -23, and two corners at y = 0 close the shape.
        foreach (var (paint, top) in (ReadOnlySpan<(string, float)>)[("9CD4D4", 35), ("5FB0C0", 24), ("3A88A8", 12)])
            Coat(paint, [new(23, 0), .. Enumerable.Range(0, 25).Select(i => new Vector2(23 - i * 46 / 24f, top + MathF.Sin(i * 0.9f + top) * 1.2f)), new(-23, 0)]);
        Coat("24466B", Outlines.Of(10, 12, 12, 7, 11, 2, 15, 5, 17, 8, 21, 8.5f, 22, 12, 17, 12, 14, 14, 13, 20, 11, 27, 7, 34, 1, 40, -5, 43.5f, -11, 44.5f, -15, 43, -17, 39, -16.5f, 33, -13, 27, -7, 21, 0, 17, 6, 14));
        Coat("F4EFE2", Outlines.Of(6, 14, 1, 20, -4, 27, -8, 33, -12, 37.5f, -17, 39, -16.5f, 33, -13, 27, -7, 21, 0, 17));
        Coat("1A3452", Outlines.Of(-3, 28, -6, 22, -7, 15, -2, 18, 1, 25));
        Coat("F4EFE2", Outlines.Oval(-6, 36, 1.2f, 1.2f));
        Coat("10202F", Outlines.Oval(-6.3f, 36.2f, 0.7f, 0.7f));
        // Taking layer back after each turn keeps these nine at one depth, which works because
        // their outlines don't touch. They reach up to 49.5 m whatever the height is, so a lower
        // wall would leave the upper ones in the air.
        for (var i = 0; i < 9; i++, layer--)
            Coat(i < 4 ? "FFFFFF" : "F2B13E", i < 4 ? Outlines.Oval(-3 + i * 1.8f, 45.5f + i % 2 * 2.5f, 0.8f, 1.5f) : Outlines.Oval(-32 + i * 3, 3 + i % 3 * 3, 1.4f, 0.6f, 6));

        void Coat(string paint, Vector2[] outline) => s.Large(Skin.Plaster, paint).Plate(outline, Wall + ++layer * 0.05f, Wall + layer * 0.05f);
    }

    public static void Pear(Sketch s, float height)
    {
        // The legs take the lower 36 percent. The fruit above has a fixed height of 18.6 m, so the
        // stalk, from y + 18 to the full height, needs a height of more than about 29 m to show.
        // At 40 m, y is 14.4, the fruit ends at 33 and the stalk at 40.
        var y = height * 0.36f;
        s.Large(Skin.Gravel, Color.White).Patch(Outlines.Oval(0, 0, 14, 14)).Large(Skin.Metal, Hues.White).Post(0, -1, 0, 0.8f, y + 2, sides: 8).Solid();
        // Turning a leg's position by a sixth of a circle gives its neighbour, so the brace climbs
        // from 3 m on one leg to y on the next.
        foreach (var leg in Outlines.Oval(0, 0, 6, 6, 6))
            s.Post(leg.X, -1, leg.Y, 0.34f, y + 3).Solid().Rod(new(leg.X, 3, leg.Y), Pen.At(Vector2.Transform(leg, Matrix3x2.CreateRotation(MathF.Tau / 6)), y), 0.08f, 3);
        s.Large(Skin.Paint, "C4C850").Turn(0, 0, 20, 0, y + 0.4f, 3.5f, y, 6.4f, y + 1.6f, 7.8f, y + 4.4f, 7.7f, y + 7.2f, 6.4f, y + 10, 4.6f, y + 12.6f, 3.7f, y + 15, 3, y + 17.2f, 1.7f, y + 18.6f, 0, y + 18.6f);
        s.Large(Skin.Bark, Color.White).Drum(new(0, y + 18, 0), new(1.2f, height, 0), 0.45f, 6).Large(Skin.Paint, "5A8A3C").Plate(Outlines.Of(0.9f, height - 1.5f, 3, height - 2.2f, 6.5f, height - 0.2f, 3, height + 0.6f), -0.1f, 0.1f);
        // The gallery floor is 0.2 m thick from y + 3.4, where the railing begins. Its radius of
        // 8.6 must stay above 7.8, the widest point of the fruit, to leave room to walk.
        s.Large(Skin.Fence, Color.White).Walls(Outlines.Oval(0, 0, 8.6f, 8.6f), y + 3.6f, 1.1f, 2).Large(Skin.Metal, Hues.White).Slab(Outlines.Oval(0, 0, 8.6f, 8.6f), y + 3.4f, 0.2f).Light(LampKind.Flood, 0, y + 8, 9);
        // A turn of 90 minus the bench's own angle gives them all the same stance to the middle: 0
        // for one at (0, 11) and 90 for one at (11, 0).
        foreach (var at in Outlines.Oval(0, 0, 11, 11, 4))
            s.Beside(at.X, at.Y, 90 - float.RadiansToDegrees(MathF.Atan2(at.Y, at.X)), Seaside.SolidBench);
    }

    public static void Bandstand(Sketch s, float height)
    {
        var eaves = height * 0.6f;
        // The two boxes end at 0.4 and 0.2 m and the platform at 0.6 m, which makes three equal
        // rises of 0.2 m at the open side.
        s.Large(Skin.Gravel, Color.White).Patch(Outlines.Oval(0, 0, 15, 15), 0.04f).Large(Skin.Stone, Hues.White).Turn(0, 0, 12, 6.2f, -1, 6.2f, 0.6f, 0, 0.6f).Solid().Box(0, -1, 6.3f, 3, 1.4f, 1).Solid().Box(0, -1, 7, 3, 1.2f, 0.6f).Solid();
        s.Large(Skin.Metal, Hues.Copper).Turn(0, 0, 8, 0, eaves + 0.4f, 7, eaves, 7, eaves + 0.3f, 3, eaves + 1.5f, 1, height - 0.8f, 0.1f, height, 0, height + 1.2f).Light(LampKind.Street, 0, eaves - 0.2f, 0);
        for (var side = 0; side < 8; side++)
        {
            // Side 0 faces the steps. It goes without railing, barrier, bench and planter, so the
            // way in stays clear.
            var isOpen = side == 0;
            s.Part(0, 0, 0, side * 45, bay =>
            {
                // The post stands 22.5 degrees off the bay's middle, on the corner shared with the
                // next bay, so one post for each bay is enough.
                bay.Large(Skin.Paint, Hues.White).Post(2.2f, 0.6f, 5.3f, 0.12f, eaves - 0.5f).Solid().Part(0, eaves - 3.7f, 5.6f, 0, flags => StreetThings.Bunting(flags, 4.6f, 1));
                if (!isOpen)
                    bay.Large(Skin.Fence, Color.White).Panel(new(2.2f, 0.6f, 5.3f), new(-2.2f, 0.6f, 5.3f), 0.95f, 1.5f).Barrier(0, 0.6f, 5.3f, 4.4f, 0.95f, 0.1f).Beside(0, 12, 180, Seaside.SolidBench).Beside(0, 7.2f, 0, tub => GardenThings.Planter(tub, new(5)));
            });
        }
    }

    /// <summary>Before the beds in the open air beside City Hospital, to be read from where people wake up.</summary>
    public static void WardSign(Sketch s)
    {
        const float Wide = 3.6f;
        s.Large(Skin.Paint, Hues.White).Post(-Wide / 2, 0, 0, 0.06f, 2.75f).Solid().Post(Wide / 2, 0, 0, 0.06f, 2.75f).Solid();
        Signs.Board(s, "Fresh-Air Ward", "Палата на свежем воздухе", Color.FromHex("2E6A5C"), 1.85f, 0.08f, Wide, 0.85f);
        Signs.Board(s, "Lie down. The sea wind is on duty.", "Ложитесь. Дежурит морской ветер.", Color.FromHex("2A4A46"), 1.2f, 0.08f, Wide, 0.6f);
        s.Light(LampKind.Window, 0, 2.9f, 0.8f);
    }

    public static void Hut(Sketch s)
    {
        const float Floor = 2.4f;
        ShoreThings.StiltHut(s, new(3), Floor);
        // Starts at 1 because the floor itself is the top step. A board's upper face lies at Floor
        // - step * 0.19, which leaves the twelfth 0.12 m above the ground; a depth of 0.32 on a
        // run of 0.3 lets the boards overlap.
        for (var step = 1; step < 13; step++)
            s.Large(Skin.Planks, Hues.Wood).Box(2.5f, Floor - step * 0.19f - 0.08f, 7.65f + step * 0.3f, 1.3f, 0.08f, 0.32f).Solid();
        s.Beside(-7, 6, 30, boat => ShoreThings.Dinghy(boat, new(1))).Beside(8, 0, 80, GardenThings.WashingLine);
    }

    /// <summary>It has shown the same film for years.</summary>
    public static void DriveIn(Sketch s)
    {
        s.Large(Skin.Asphalt, Color.White).Patch(0, 2, 56, 58).Part(0, 0, -24, 0, screen =>
        {
            screen.Large(Skin.Corrugated, Hues.Teal).Box(0, -1, -0.6f, 27, 17, 1).Solid().Light(LampKind.Flood, 0, 10, 8).Large(Skin.Glow, "FF8F6B").Text("Drive-in", 0, 16.4f, 0, 2.2f);
            // The layers of the film step forward from 0 through 0.05, 0.1 and 0.15 to the gull at
            // 0.3, so a later one shows in front of an earlier one.
            screen.Large(Skin.Glow, "7A6A5A").Plate(Outlines.Oblong(0, 9.4f, 25, 11.4f), 0, 0).Large(Skin.Glow, "B87A40").Plate(Outlines.Oval(-5, 9, 3.6f, 3.6f, 20), 0.05f, 0.05f);
            screen.Large(Skin.Glow, "24506A").Plate(Outlines.Oblong(0, 5.7f, 25, 4), 0.1f, 0.1f).Large(Skin.Glow, "C8C0B0").Text("The Third Gull Returns", 0, 5, 0.15f, 1.1f);
            screen.Moving(0, 11.5f, 0.3f, Mover.Slide(new(9, 1.2f, 0), 14), gull => gull.Large(Skin.Glow, Color.White).Plate(Outlines.Of(-2.4f, 0.8f, -1, 0.9f, 0, 0.2f, 1, 0.9f, 2.4f, 0.8f, 1, 0.4f, 0, -0.4f, -1, 0.4f), 0, 0));
        });
        for (var place = 0; place < 24; place++)
        {
            // A for variable is shared by the lambdas that capture it, so the car gets a copy of
            // its own, which stays right even if the callback runs later.
            var seed = place;
            // Leaves gaps in a pattern of five: places 0, 1 and 3 are taken, 2 and 4 empty. Rows
            // hold eight, so the pattern shifts from row to row.
            if (place * 7 % 5 < 3)
                s.Beside(place % 8 * 5.5f - 19, place / 8 * 11 - 4, 180, car => CarShapes.Park(car, seed));
        }

        s.Beside(23, 26, -90, kiosk => SquareThings.Kiosk(kiosk, 0));
    }
}
