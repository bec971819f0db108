/*
 * Draws what stands on fields into the sketch a caller hands over, from crop beds and fences to a
 * barn, a tractor and a windmill. No state is kept between calls: sizes are metres around the foot
 * of the thing, and random looks come from the Chance passed in. A skin and tint picked by Large
 * or Small hold for the shapes after it, so the order within a chain matters. Windbreak and Verge
 * share Weeds, while FarmyardThings borrows the tractor, the hay bale and the width of a bed.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

internal enum Crop { None, Wheat, Sunflowers, Berries, Lavender, Cabbages, Tunnels, Soil }

/// <summary>What grows and stands on fields.</summary>
internal static class FarmThings
{
    /// <summary>Width and greatest length of a bed.</summary>
    public static readonly Vector2 CropSize = new(11, 60);

    /// <summary>People wade through all that grows, except berry bushes.</summary>
    public static void Bed(Sketch s, Crop crop, float length)
    {
        var (half, end) = (CropSize.X / 2, length / 2);
        if (crop == Crop.Soil)
        {
            s.Large(Skin.Berries, "8C786C").Patch(0, 0, CropSize.X, length, 0.04f, 5);
            return;
        }

        if (crop is Crop.Wheat or Crop.Sunflowers)
        {
            // From afar it is a closed top; from near, stalks stand around it and out of it, low enough to see a car between them.
            var (skin, tint, tall, picture) = crop == Crop.Wheat ? (Skin.Stalks, "E2BE6C", 1.05f, 1.5f) : (Skin.Sunflowers, "FFFFFF", 1.25f, 2.1f);
            // The closed top lies at 0.4, well below the stalks, and stops 0.2 short of the bed on
            // all sides, so the fringes at the edge hide its rim.
            s.Large(crop == Crop.Wheat ? Skin.Wheat : Skin.Leafage, crop == Crop.Wheat ? "F4E8D4" : "66783C").Patch(0, 0, CropSize.X - 0.4f, length - 0.4f, 0.4f, 1.4f);
            s.Large(skin, tint).Fringe(new(-half, -end), new(half, -end), tall, picture).Fringe(new(-half, end), new(half, end), tall, picture);
            // Small comes last here on purpose: the four edges are still drawn large, and the rows
            // in the two loops below are drawn small.
            s.Fringe(new(-half, -end), new(-half, end), tall, picture).Fringe(new(half, -end), new(half, end), tall, picture).Small(skin, tint);
            // With half at 5.5 the rows stand at -4.5, -2.7, -0.9, 0.9, 2.7 and 4.5.
            for (var x = 1 - half; x < half; x += 1.8f)
                s.Fringe(new(x, -end), new(x, end), tall, picture);
            for (var z = 1 - end; z < end; z += 4)
                s.Fringe(new(-half, z), new(half, z), tall, picture);
            return;
        }

        var (step, wide, high, paint) = crop switch
        {
            Crop.Berries => (2.75f, 1.1f, 1.25f, "6A8C48"),
            Crop.Lavender => (2.2f, 1.4f, 0.65f, "9484D8"),
            Crop.Cabbages => (1.6f, 0.8f, 0.35f, "9CC488"),
            _ => (5.5f, 4.4f, 2.2f, "E4ECE8"),
        };
        // Starting half a step inside the edge centres the rows when the step divides the width:
        // berries get 11 / 2.75 = 4 rows, from -4.125 to 4.125, and tunnels get 2. Cabbages do not
        // divide evenly and get 7, from -4.7 to 4.9.
        for (var x = step / 2 - half; x < half; x += step)
        {
            s.Large(crop == Crop.Tunnels ? Skin.Corrugated : Skin.Leafage, paint).Ridge(new(x, -end), new(x, end), wide, high, crop == Crop.Tunnels ? 22 : 1.5f);
            if (crop == Crop.Lavender)
                s.Small(Skin.Stalks, "A488E0").Fringe(new(x, -end), new(x, end), high + 0.35f, 1.3f);
            // The crop is tested in the loop condition, so for other crops the loop ends before
            // its first tuft.
            for (var z = 0.5f - end; z < end && crop == Crop.Berries; z += 2.4f)
                s.Small(Skin.OrangeCrown, "F8C8D0").Tuft(x, s.GroundAt(x, z) + 0.85f, z, 1.7f);
            // The barrier starts 0.5 below the ground at either end and is 0.4 higher than the
            // row, so its top stays 0.1 under the crest while its foot leaves no gap on uneven
            // ground.
            if (crop is Crop.Berries or Crop.Tunnels)
                s.Barrier(new(x, s.GroundAt(x, -end) - 0.5f, -end), new(x, s.GroundAt(x, end) - 0.5f, end), wide * 0.8f, high + 0.4f).Leafy();
        }
    }

    public static void Barn(Sketch s, Chance chance)
    {
        s.Large(Skin.Container, chance.Is(0.7f) ? "B8543E" : "8A9C8A").Plate(Outlines.Of(-5, -1, 5, -1, 5, 4.5f, 3.4f, 7.2f, 0, 8.6f, -3.4f, 7.2f, -5, 4.5f), -7.5f, 7.5f).Barrier(0, -1, 0, 10, 8, 15);
        // The outline runs over the outside of the roof and back along the top points of the wall
        // outline above, which makes a thin shell. Change those points in both places. It is 16
        // long against 15, so it juts out 0.5 at either gable.
        s.Large(Skin.Corrugated, "8A7A6E").Plate(Outlines.Of(5.4f, 4, 5.6f, 4.1f, 3.55f, 7.4f, 0, 8.85f, -3.55f, 7.4f, -5.6f, 4.1f, -5.4f, 4, -3.4f, 7.2f, 0, 8.6f, 3.4f, 7.2f), -8, 8);
        s.Large(Skin.Paint, Hues.White).Box(0, 5.4f, 7.5f, 1.3f, 1.3f, 0.1f);
        // One unbroken line draws the door frame and its cross: up, over, down, a diagonal, over
        // again, and the other diagonal. It runs 0.05 in front of the gable at 7.5.
        Vector3[] brace = [new(-2, 0, 7.55f), new(-2, 3.8f, 7.55f), new(2, 3.8f, 7.55f), new(2, 0, 7.55f), new(-2, 3.8f, 7.55f), new(2, 3.8f, 7.55f), new(-2, 0, 7.55f)];
        for (var i = 1; i < brace.Length; i++)
            s.Rod(brace[i - 1], brace[i], 0.1f);
        s.Large(Skin.Corrugated, "D4D8D8").Turn(7.6f, -3, 10, 2.2f, -1, 2.2f, 10, 1.5f, 11.3f, 0, 11.8f).Solid().Large(Skin.Glow, Hues.Bulb).Lump(0, 4.5f, 7.8f, 0.16f).Light(LampKind.Lantern, 0, 4.4f, 8.4f);
    }

    public static void Tractor(Sketch s, Chance chance)
    {
        s.Large(Skin.Metal, Hues.Cloth(chance.Below(3))).Box(0, 0.7f, 0.6f, 0.9f, 0.75f, 1.9f).Box(0, 0.7f, -0.7f, 1.2f, 0.6f, 1).Box(0, 2.3f, -0.7f, 1.4f, 0.08f, 1.3f).Barrier(0, 0, 0, 1.9f, 1.5f, 3.1f);
        // The height of an axle equals the radius of its wheels, 0.75 behind and 0.42 in front, so
        // the tyres just touch the ground. The thin posts at the back rise from 1.3 to 2.3, where
        // the roof lies.
        s.Large(Skin.Paint, "1E2022").Drum(new(-1, 0.75f, -0.7f), new(1, 0.75f, -0.7f), 0.75f).Drum(new(-0.8f, 0.42f, 1.1f), new(0.8f, 0.42f, 1.1f), 0.42f).Post(0.25f, 1.4f, 1, 0.05f, 0.8f)
            .Post(-0.55f, 1.3f, -1.15f, 0.04f, 1).Post(0.55f, 1.3f, -1.15f, 0.04f, 1);
        // The hubs are 0.02 wider than the tyres on either side, or they would vanish inside them.
        s.Small(Skin.Paint, Hues.Amber).Drum(new(-1.02f, 0.75f, -0.7f), new(1.02f, 0.75f, -0.7f), 0.38f);
    }

    public static void Grove(Sketch s, Chance chance)
    {
        for (var tree = 0; tree < 5; tree++)
        {
            // Turning 137.5 degrees per tree while moving out by 1.5 keeps the trees from lining
            // up: the third stands at 275 degrees, 4 metres out.
            var at = Outlines.Around(tree * 137.5f) * (1 + tree * 1.5f);
            s.Tree(chance.Is(0.7f) ? PropKind.Plane : PropKind.Cypress, at.X, at.Y);
        }
    }

    public static void Windbreak(Sketch s, float length, Chance chance)
    {
        // Half a gap is left at either end, so strips laid end to end keep the spacing of 6 if
        // their length is a multiple of it. A length of 60 gives 10 trees, from -27 to 27.
        for (var x = 3 - length / 2; x < length / 2; x += 6)
            s.Tree(PropKind.Cypress, x, 0);
        Weeds(s, length, chance);
    }

    /// <summary>Two rails and the post at their end, see <see cref="LooseProps"/>.</summary>
    public static void Fence(Sketch s)
    {
        const float Half = GardenProps.HedgeLength / 2;
        s.Small(Skin.Paint, Hues.Cream).Post(0, -0.2f, Half, 0.07f, 1.35f, sides: 4);
        foreach (var height in (ReadOnlySpan<float>)[0.55f, 1])
            s.Rod(new(0, height, -Half), new(0, height, Half), 0.05f, 3);
    }

    public static void Verge(Sketch s, float length, Chance chance)
    {
        Weeds(s, length, chance);
        s.Beside(chance.Range(-8, 8), -0.6f, 0, bush => GardenThings.Bush(bush, chance));
    }

    public static void Wildflowers(Sketch s, Chance chance)
    {
        s.Small(Skin.WildFlowers, Color.White);
        for (var tuft = 0; tuft < 7; tuft++)
        {
            var (x, z, size) = (chance.Range(-1.8f, 1.8f), chance.Range(-0.9f, 0.9f), chance.Range(0.7f, 1.1f));
            s.Tuft(x, s.GroundAt(x, z) + size * 0.24f, z, size);
        }
    }

    /// <summary>Two side by side and one across, each tied twice.</summary>
    public static void HayBale(Sketch s)
    {
        // The third bale lies at 0.62, exactly the height of one bale, and almost crosswise on the
        // other two.
        foreach (var (x, y, z, turn) in (ReadOnlySpan<(float, float, float, float)>)[(-0.03f, 0, -0.36f, 2), (0.04f, 0, 0.36f, -3), (0.02f, 0.62f, 0.03f, 84)])
        {
            s.Part(x, y, z, turn, static bale =>
            {
                bale.Large(Skin.Wheat, "FFF0C4").Box(0, 0, 0, 1.36f, 0.62f, 0.68f);
                foreach (var at in (ReadOnlySpan<float>)[-0.36f, 0.36f])
                    bale.Small(Skin.Paint, "9A6E3C").Box(at, 0, 0, 0.03f, 0.63f, 0.7f);
            });
        }

        // One block of twice 0.62 stands for the whole stack.
        s.Barrier(0, 0, 0, 1.4f, 1.24f, 1.4f);
    }

    public static void Windmill(Sketch s, Chance chance, float height = 16)
    {
        // The other measures follow from these two, so the mill scales with its height. At 16 the
        // wall is 12.48 high and the radius at the foot 3.52.
        var (wall, radius) = (height * 0.78f, height * 0.22f);
        s.Large(Skin.Plaster, Hues.White).Turn(0, 0, 14, radius, -1, radius * 0.68f, wall).Solid();
        s.Large(Skin.Stone, Hues.Stone).Turn(0, 0, 14, radius + 0.15f, -1, radius + 0.05f, 1.2f, radius - 0.3f, 1.3f);
        s.Large(Skin.RoofTiles, "8A5440").Turn(0, 0, 14, radius * 0.6f, wall, radius * 0.82f, wall, radius * 0.5f, height * 0.92f, 0, height);
        s.Large(Skin.Planks, "5F8FA8").Box(0, 0, radius - 0.1f, 1.2f, 2.2f, 0.6f);
        s.Large(Skin.Glow, "6A5230").Box(0, wall * 0.42f, radius * 0.8f, 0.7f, 1, 0.4f).Light(LampKind.Flood, 0, height * 0.7f, radius + 7);
        // The factor 0.42 follows the taper of the tower, which loses 0.32 of its radius over 0.78
        // of the height, so the windows sit in the wall at any height. Inside the callback "wall"
        // is the turned sketch and no longer the height.
        foreach (var (side, up) in (ReadOnlySpan<(float, float)>)[(-70, 0.24f), (70, 0.36f), (160, 0.3f), (-20, 0.66f)])
            s.Part(0, 0, 0, side, wall => wall.Large(Skin.Glow, "C89850").Box(0, height * up, radius * (1 - up * 0.42f) - 0.1f, 0.7f, 1, 0.3f));
        foreach (var at in Outlines.Oval(0, 0, radius * 0.84f, radius * 0.84f, 10))
            s.Large(Skin.Glow, Hues.Bulb).Box(at.X, wall - 0.35f, at.Y, 0.28f, 0.28f, 0.28f);
        // At a height of 16 a sail is 9.28 long and hangs from a hub at 12.48, so its tip passes
        // 3.2 above the ground.
        var length = height * 0.58f;
        // Sails are drawn around the hub as their origin, since they spin about it. It sits 0.5
        // beyond the radius at the foot, and the slant of the sails takes back about 0.3 of that,
        // so they still clear the tower.
        s.Murmur(MurmurKind.Mill, wall).Moving(0, wall, radius + 0.5f, Mover.Spin(Vector3.UnitZ, chance.Range(11, 16), chance.Next()), sails =>
        {
            sails.Large(Skin.Planks, "8A6A4A").Drum(new(0, 0, -radius * 0.6f), new(0, 0, 0.4f), 0.35f);
            for (var sail = 0; sail < 4; sail++)
            {
                var (outward, across) = (new Vector3(Outlines.Around(sail * 90), 0), new Vector3(Outlines.Around(sail * 90 + 90), -0.15f) * length * 0.22f);
                sails.Large(Skin.Planks, "8A6A4A").Rod(default, outward * length, 0.13f);
                for (var bar = 2; bar <= 9; bar++)
                    sails.Rod(outward * (length * bar / 9), outward * (length * bar / 9) + across, 0.05f, 3);
                for (var bulb = 3; bulb <= 9; bulb += 2)
                    sails.Large(Skin.Glow, Hues.Bulb).Box(outward.X * length * bulb / 9, outward.Y * length * bulb / 9 - 0.2f, 0.16f, 0.4f, 0.4f, 0.3f);
                sails.Large(Skin.Paint, Hues.Cream).Sheet(outward * length * 0.22f, outward * length, outward * length + across * 0.85f, outward * length * 0.22f + across * 0.85f);
            }
        });
    }

    private static void Weeds(Sketch s, float length, Chance chance)
    {
        // The small pen is asked before each tuft, so a long strip may stop growing early instead
        // of drawing with a dry pen. A length of 0 draws nothing.
        for (var x = -length / 2; x < length / 2 && !s.SmallPen.IsDry; x += 0.8f)
        {
            var (z, size) = (chance.Range(-0.8f, 1.3f), chance.Range(0.8f, 1.3f));
            s.Small(chance.Is(0.5f) ? Skin.WildFlowers : Skin.TallGrass, "FFF8DC").Tuft(x, s.GroundAt(x, z) + size * 0.22f, z, size);
        }
    }
}
