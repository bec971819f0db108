/*
 * Draws the plants and furniture of gardens, parks and yards into the sketch it is given. Flowers
 * is the common brick: planters, tree beds and flower beds call it with a colour drawn once,
 * shifted a little from clump to clump. Lawn picks between two plantings, one with a FlowerBed and
 * one with a Bush, and Pool sets Loungers on its deck at the height that PoolLevel finds.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What grows and stands in gardens, parks and tubs.</summary>
internal static class GardenThings
{
    /// <summary>A cushion of leaves with blossoms all over it.</summary>
    public static void Flowers(Sketch s, float x, float y, float z, float radius, int color)
    {
        // Leaves and blossoms share one middle, and the blossoms are 0.08 larger so that they show
        // outside the leaves. The callers here add to a colour of 0 to 5, so Hues.Flower is asked
        // for numbers up to 7.
        s.Small(Skin.LimeCrown, Color.White).Tuft(x, y, z, radius * 2.3f);
        s.Small(Skin.Blooms, Hues.Flower(color)).Tuft(x, y, z, radius * 2.3f + 0.08f);
    }

    public static void Planter(Sketch s, Chance chance)
    {
        s.Large(Skin.Plaster, "C27A56").Box(0, -0.1f, 0, 1.9f, 0.58f, 0.56f).Solid().Small(Skin.Plaster, "CE8A66").Box(0, 0.44f, 0, 2, 0.08f, 0.66f);
        var color = chance.Below(6);
        // Five clumps from -0.76 to 0.76 in two colours that take turns.
        for (var i = 0; i < 5; i++)
            Flowers(s, i * 0.38f - 0.76f, chance.Range(0.6f, 0.7f), 0, chance.Range(0.28f, 0.36f), color + i % 2);
    }

    /// <summary>A tree in a raised ring of flowers: a palm, a plane or an orange tree.</summary>
    public static void TreeBed(Sketch s, int seed, Chance chance)
    {
        s.Large(Skin.Plaster, Hues.Stone).Turn(0, 0, 8, 1.4f, -0.2f, 1.4f, 0.46f, 1.15f, 0.46f, 1.15f, 0.36f).Solid();
        // The seed and not chance picks the tree, so the caller can plan the order: 4 gives a
        // plane. It must not be negative, since the remainder would be negative too and no index.
        // The earth is a little wider than the inside of the ring, which hides the seam.
        s.Large(Skin.Earth, "8A7A6A").Turn(0, 0, 8, 1.2f, 0.38f, 0, 0.42f).Tree(((PropKind[])[PropKind.Palm, PropKind.Plane, PropKind.Orange])[seed % 3], 0, 0, 0.35f);
        var color = chance.Below(6);
        for (var i = 0; i < 8; i++)
            Flowers(s, Outlines.Around(i * 45).X * 0.74f, 0.52f, Outlines.Around(i * 45).Y * 0.74f, chance.Range(0.32f, 0.42f), color + i % 2);
    }

    /// <summary>Grows together with the next piece.</summary>
    public static void Hedge(Sketch s, Chance chance)
    {
        // Half the gap is added at either end, which lets neighbouring pieces meet.
        const float Half = (GardenProps.HedgeLength + GardenProps.Gap) / 2;
        // Vary takes the chance by reference and may draw from it, so swapping these draws would
        // change how hedges look.
        var (height, green) = (chance.Range(0.95f, 1.15f), Looks.Vary(Color.FromHex("62784A"), ref chance));
        s.Large(Skin.Leafage, green).Box(0, -0.5f, 0, 0.72f, height + 0.4f, GardenProps.HedgeLength + GardenProps.Gap, tile: 1.3f).Solid();
        s.Small(Skin.Leafage, green * 1.1f);
        // The ridge is wider than the box and tops it by 0.24, so from near the leaves cover its
        // hard edges.
        s.Ridge(new(0, -Half), new(0, Half), 1.05f, height + 0.14f, 1.3f);
    }

    public static void Bush(Sketch s, Chance chance)
    {
        // One number from 0 to 12 settles two things: below 6 it is the colour of the blossoms,
        // otherwise there are none, and even or odd picks the leaves. So 4 blooms on lime leaves,
        // and 9 is bare with the other kind.
        var (green, flower) = (Looks.Vary(Color.White * 0.92f, ref chance), chance.Below(13));
        // Two or three tufts. Chance is asked once, before the loop counts down.
        for (var part = chance.Below(2) + 2; part > 0; part--)
        {
            var (size, x, z) = (chance.Range(1.2f, 1.9f), chance.Range(-0.6f, 0.6f), chance.Range(-0.6f, 0.6f));
            s.Large(flower % 2 == 0 ? Skin.LimeCrown : Skin.Leaves, green).Tuft(x, size * 0.3f, z, size);
            if (flower < 6)
                s.Small(Skin.Blooms, Hues.Flower(flower)).Tuft(x, size * 0.3f, z, size + 0.08f);
        }

        s.Stem(0.7f, 1.2f);
    }

    /// <summary>An island of grass in the paving, with trees and flowers.</summary>
    public static void Lawn(Sketch s, Chance chance)
    {
        var outline = Outlines.Of(-4.5f, -6.4f, 4.5f, -6.4f, 6.4f, -4.5f, 6.4f, 4.5f, 4.5f, 6.4f, -4.5f, 6.4f, -6.4f, 4.5f, -6.4f, -4.5f);
        s.Large(Skin.Grass, Color.White).Patch(outline, 0.04f);
        // The remainder leads from the last corner back to the first and closes the kerb.
        for (var i = 0; i < outline.Length; i++)
            s.Small(Skin.Kerb, Color.White).Ridge(outline[i], outline[(i + 1) % outline.Length], 0.3f, 0.1f);
        if (chance.Is(0.5f))
            s.Tree(chance.Is(0.7f) ? PropKind.Plane : PropKind.Palm, -2, 2).Beside(2.6f, -2.6f, 0, bed => FlowerBed(bed, chance));
        else
            s.Tree(PropKind.Orange, -3.6f, -3.6f).Tree(PropKind.Orange, 3.6f, 3.6f).Tree(PropKind.Cypress, 3.6f, -3.6f).Beside(-2.4f, 2.4f, 0, bush => Bush(bush, chance));
    }

    public static void FlowerBed(Sketch s, Chance chance)
    {
        var color = chance.Below(6);
        s.Large(Skin.Earth, "9A8A7A").Patch(Outlines.Oval(0, 0, 2.2f, 2.2f, 10), 0.07f);
        for (var i = 0; i < 14; i++)
        {
            // A spiral like the seeds of a sunflower: the root spreads the clumps evenly over the
            // area, from the middle out to 1.73 for the last.
            var at = Outlines.Around(i * 137.5f) * MathF.Sqrt(i / 14f) * 1.8f;
            // Clumps sink by 0.012 each, 0.16 in all, which makes the bed a low dome. The whole
            // division gives a new colour after every six, so the colours lie in rings.
            Flowers(s, at.X, s.GroundAt(at.X, at.Y) + 0.3f - i * 0.012f, at.Y, 0.58f, color + i / 6);
        }
    }

    public static void Path(Sketch s, float length) => s.Large(Skin.Gravel, Color.White).Patch(0, 0, 3, length);

    public static void Shed(Sketch s, Chance chance)
    {
        // The walls start 0.4 below the ground to cover a slope and end at 2.1, where the roof
        // begins.
        s.Large(Skin.Planks, Color.Lerp(Hues.Cloth(chance.Below(7)), Color.White, 0.45f)).Box(0, -0.4f, 0, 3, 2.5f, 2.4f).Solid().Large(Skin.Corrugated, "8A8078").Roof(0, 2.1f, 0, 3.4f, 0.8f, 2.9f);
        s.Small(Skin.Paint, Hues.White).Box(0.5f, 0, 1.2f, 0.85f, 1.85f, 0.06f).Small(Skin.Paint, Hues.Navy).Box(-0.7f, 1.1f, 1.2f, 0.6f, 0.55f, 0.06f);
    }

    public static void WashingLine(Sketch s)
    {
        s.Small(Skin.Metal, Hues.White).Post(-2.4f, -0.3f, 0, 0.035f, 2.4f).Post(2.4f, -0.3f, 0, 0.035f, 2.4f);
        s.Small(Skin.Laundry, Color.White).Panel(new(-2.4f, 0.8f, 0), new(2.4f, 0.8f, 0), 1.2f, 4.8f, isHanging: true);
    }

    /// <summary>With a barbecue, since the neighbours have one too.</summary>
    public static void Table(Sketch s, Chance chance)
    {
        s.Small(Skin.Planks, Hues.Wood).Box(0, 0.7f, 0, 1.7f, 0.06f, 0.8f);
        // "end" serves both ways: as z it places a bench, and as x the frame under the benches and
        // the table top at 0.7.
        foreach (var end in (ReadOnlySpan<float>)[-0.75f, 0.75f])
            s.Box(0, 0.42f, end, 1.7f, 0.05f, 0.3f).Box(end, 0, 0, 0.08f, 0.42f, 1.5f).Box(end, 0.42f, 0, 0.08f, 0.28f, 0.5f);
        s.Small(Skin.Metal, Hues.Cloth(chance.Below(7)) * 0.8f).Ball(2, 0.85f, 0, new Vector3(0.32f, 0.26f, 0.32f)).Small(Skin.Metal, Hues.Iron).Post(2, 0, 0, 0.22f, 0.7f, 0.05f, 4);
    }

    public static void Pool(Sketch s, Chance chance)
    {
        const float Depth = 0.3f;
        // The deck is level even on a slope, so all heights below count from here.
        var top = PoolLevel(s);
        // Three metres of stone reach down from the deck and fill the space above lower ground.
        s.Large(Skin.Stone, Hues.White).Box(0.8f, top - 3, 0, 7, 3, 10);
        s.Barrier(-2.4f, top - 3, 0, 0.6f, 3, 10).Barrier(2.9f, top - 3, 0, 2.8f, 3, 10); // nobody walks on the water between them
        // Together with the two above, these leave a hole just the size of the water, with a floor
        // 0.3 below the deck.
        s.Barrier(-0.3f, top - 3, -4.6f, 3.6f, 3, 0.8f).Barrier(-0.3f, top - 3, 4.6f, 3.6f, 3, 0.8f).Barrier(-0.3f, top - 3, 0, 3.6f, 3 - Depth, 8.4f);
        s.Large(Skin.Water, "C0FFFF").Box(-0.3f, top, 0, 3.6f, 0.03f, 8.4f).Light(LampKind.GreenNeon, 0, top + 2, 0);
        s.Part(3, top, 0, -90, deck => Loungers(deck, chance));
    }

    /// <summary>
    /// The highest of four corners plus 0.12, so none of them pokes through the deck: with 0, 0.1,
    /// 0.2 and 0.4 it lies at 0.52.
    /// </summary>
    public static float PoolLevel(Sketch s) => Math.Max(Math.Max(s.GroundAt(-3, -5), s.GroundAt(3, -5)), Math.Max(s.GroundAt(-3, 5), s.GroundAt(3, 5))) + 0.12f;

    public static void Loungers(Sketch s, Chance chance)
    {
        var cloth = Hues.Cloth(chance.Below(7));
        SquareThings.Parasol(s, cloth, 1.5f, 2.7f);
        foreach (var x in (ReadOnlySpan<float>)[-0.8f, 0.8f])
        {
            s.Small(Skin.Planks, Hues.White).Box(x, 0, 0.3f, 0.6f, 0.24f, 1.3f).Small(Skin.Paint, cloth).Box(x, 0.24f, 0.3f, 0.56f, 0.05f, 1.3f);
            // The back rest takes the cloth picked last and rises from the head of the cushion at
            // -0.35.
            s.Sheet(new(x - 0.28f, 0.28f, -0.35f), new(x - 0.28f, 0.7f, -0.9f), new(x + 0.28f, 0.7f, -0.9f), new(x + 0.28f, 0.28f, -0.35f));
        }
    }

    public static void Swing(Sketch s, Chance chance)
    {
        s.Small(Skin.Metal, Hues.Cloth(chance.Below(7))).Rod(new(-1.6f, 2.3f, 0), new(1.6f, 2.3f, 0), 0.05f, 5);
        // These legs still use the colour of the beam, so they have to be drawn before the seats
        // pick other skins.
        foreach (var x in (ReadOnlySpan<float>)[-1.6f, 1.6f])
            s.Rod(new(x, 0, 0.8f), new(x, 2.3f, 0), 0.05f, 5).Rod(new(x, 0, -0.8f), new(x, 2.3f, 0), 0.05f, 5);
        foreach (var x in (ReadOnlySpan<float>)[-0.65f, 0.65f])
        {
            s.Small(Skin.Planks, Hues.Wood).Box(x, 0.5f, 0, 0.5f, 0.05f, 0.2f);
            s.Small(Skin.Metal, Hues.Iron).Rod(new(x - 0.22f, 0.5f, 0), new(x - 0.22f, 2.3f, 0), 0.01f, 3).Rod(new(x + 0.22f, 0.5f, 0), new(x + 0.22f, 2.3f, 0), 0.01f, 3);
        }
    }

    /// <summary>For football in the courtyard.</summary>
    public static void Pitch(Sketch s)
    {
        s.Large(Skin.Gravel, "B8705A").Patch(0, 0, 12, 19).Small(Skin.RoadPaint, Color.White).Patch(0, 0, 11, 0.1f, 0.05f);
        // Both halves come from one set of numbers, mirrored by the sign. The goals need no turn,
        // being the same from front and back.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Small(Skin.RoadPaint, Color.White).Patch(side * 5.5f, 0, 0.1f, 17, 0.05f).Patch(0, side * 8.5f, 11, 0.1f, 0.05f).Patch(0, side * 6, 5, 0.1f, 0.05f);
            s.Beside(0, side * 8.5f, 0, goal => goal.Large(Skin.Metal, Hues.White).Post(-1.5f, 0, 0, 0.05f, 2).Solid().Post(1.5f, 0, 0, 0.05f, 2).Solid().Rod(new(-1.5f, 2, 0), new(1.5f, 2, 0), 0.05f));
        }
    }
}
