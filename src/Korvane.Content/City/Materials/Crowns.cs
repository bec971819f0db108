/*
 * Paints plants as small pictures and turns each into a foliage material. A picture starts as a
 * tile that is cut wholly away, from Empty, Cloud or Blades, and is then filled with dabs, each
 * given by its middle, half its length as a vector, half its width and a colour. Later dabs cover
 * earlier ones, so the order of the loops decides what lies in front. Places run from 0 to 1 with
 * y upwards, and the fixed seeds feed both tile and Chance.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Pictures for tufts: each is a whole cloud of leaves or a bunch of blades, lit from above.</summary>
internal static class Crowns
{
    private const int Bunches = 19;
    /// <summary>
    /// Together with the 0.37 in Cloud this keeps leaves inside the tile: a bunch's middle lies at
    /// most 0.37 - length out, a leaf 0.115 further and its tip another length, which makes 0.485
    /// of the 0.5 there is.
    /// </summary>
    private const float BunchRadius = 0.115f;

    public static Material Plane() => Foliage(Cloud(91, "38502F", "879C5A", 0.024f, 0.015f), "Plane crown");
    public static Material Lime() => Foliage(Cloud(92, "3C5632", "90A45E", 0.018f, 0.012f), "Lime crown");
    public static Material Pear() => Foliage(Fruit(Cloud(93, "3C5634", "869E5C", 0.024f, 0.012f), 9, "E0C85A", isPear: true), "Pear crown");
    public static Material Orange() => Foliage(Fruit(Cloud(94, "2C462C", "6C8E50", 0.032f, 0.014f), 12, "F08E24", isPear: false), "Orange crown");
    /// <summary>
    /// Needles are so narrow that it takes 300 to a bunch, not 130, to cover it.
    /// </summary>
    public static Material Pine() => Foliage(Cloud(95, "2A4032", "688454", 0.034f, 0.0045f, leaves: 300, isBristly: true), "Pine crown");

    public static Material Tamarisk() => Foliage(Cloud(100, "6C6460", "E4B0B8", 0.03f, 0.007f, leaves: 220, isBristly: true), "Tamarisk crown");

    /// <summary>A flame, half as wide as high, of sprays that point upwards.</summary>
    public static Material Cypress()
    {
        var (dark, bright, chance) = (Color.FromHex("263C2C"), Color.FromHex("647C4C"), new Chance(102));
        // A dark core behind the sprays, so that gaps between twigs show shade and not a hole.
        var tile = Empty(102, "445C3C").Dab(new(0.5f, 0.45f), new(0, 0.4f), 0.19f, dark);
        for (var spray = 0; spray < 70; spray++)
        {
            var up = 1 - spray / 70f;
            // Sprays go from the top down, turning by 2.4 radians, about the golden angle, so that
            // they don't line up. The second sine shapes the flame: its half width is about 0.02
            // at the top, 0.2 a little below the middle and 0.09 at the foot.
            var middle = new Vector2(0.5f + MathF.Sin(spray * 2.4f) * 0.2f * MathF.Sin(0.45f + up * 2.6f), 0.12f + up * 0.74f);
            for (var twig = 0; twig < 70; twig++)
            {
                // The square root spreads twigs evenly over the disc; without it they would crowd
                // at its middle.
                var way = Outlines.Around(chance.Range(0, 360)) * MathF.Sqrt(chance.Next());
                tile.Dab(middle + way * new Vector2(0.04f, 0.085f), Outlines.Around(90 - way.X * 25) * 0.022f, 0.006f, Color.Lerp(dark, bright, Math.Clamp(0.3f + way.Y * 0.33f + twig / 200f + chance.Range(-0.1f, 0.1f), 0, 1)));
            }
        }

        return Foliage(tile, "Cypress crown");
    }

    /// <summary>White, to be tinted and laid over leaves: around the same middle, a little larger, and moved by the wind as they are, so that it always lies in front.</summary>
    public static Material Blooms()
    {
        var (tile, chance) = (Empty(96, "D8D4CE"), new Chance(96));
        for (var i = 0; i < 64; i++)
        {
            // From the rim inwards: the first bloom lies 0.39 out, the last about 0.05, so that
            // the middle ones lie in front.
            var middle = new Vector2(0.5f, 0.53f) + Outlines.Around(i * 137.5f + chance.Range(-20, 20)) * (0.39f * MathF.Sqrt(1 - i / 64f));
            var (size, tone) = (chance.Range(0.016f, 0.025f), chance.Range(0.7f, 0.86f) + (middle.Y - 0.5f) * 0.3f);
            // Each petal is a little lighter than the one before, which keeps overlapping petals
            // apart.
            for (var petal = 0; petal < 5; petal++)
                tile.Dab(middle + Outlines.Around(petal * 72 + i * 31) * size, new(size * 0.85f, 0), size * 0.85f, Color.White * (tone + petal * 0.02f));
            tile.Dab(middle, new(size * 0.4f, 0), size * 0.4f, new Color(0.62f, 0.55f, 0.3f));
        }

        return Foliage(tile, "Blooms");
    }

    /// <summary>Its foot lies a quarter above the lower edge, so that a tuft stands with its middle just over the ground.</summary>
    public static Material Grass() => Foliage(Blades(97, 90), "Tall grass", sway: 6);

    public static Material Flowers()
    {
        var (tile, chance) = (Blades(98, 50), new Chance(98));
        for (var i = 0; i < 15; i++)
        {
            // The cream colour is listed twice and so comes up twice as often as each of the
            // others.
            var (head, paint) = (new Vector2(chance.Range(0.12f, 0.88f), chance.Range(0.5f, 0.9f)), Color.FromHex(chance.Pick((string[])["D8402F", "F4F0E0", "F4F0E0", "F0C840", "8C90D8"])));
            // Stems draw together downwards: for a head at x = 0.88 the stem's middle is at 0.842
            // and its foot near 0.8. It is painted before the petals, which cover it.
            tile.Dab(new(head.X * 0.9f + 0.05f, head.Y - 0.25f), new(head.X * 0.1f - 0.05f, 0.3f), 0.006f, Color.FromHex("66784A"));
            for (var petal = 0; petal < 6; petal++)
                tile.Dab(head + Outlines.Around(petal * 60) * new Vector2(0.017f, 0.012f), new(0.013f, 0), 0.013f, paint);
            tile.Dab(head, new(0.008f, 0), 0.008f, Color.FromHex("B8902C"));
        }

        return Foliage(tile, "Wild flowers", sway: 6);
    }

    public static Material Reeds()
    {
        var (tile, chance) = (Empty(101, "7C8850"), new Chance(101));
        for (var i = 0; i < 70; i++)
        {
            var (x, way) = (chance.Range(0.15f, 0.85f), Outlines.Around(90 + chance.Range(-9, 9)) * chance.Range(0.22f, 0.43f));
            // The dab's middle is one way above the foot and its half length is way, so the blade
            // runs from the foot to twice way, at most 0.94 high.
            tile.Dab(new Vector2(x, 0.08f) + way, way, 0.007f, Color.Lerp(Color.FromHex("56683E"), Color.FromHex("9CA062"), chance.Next()));
            // Every fifth reed bears a brown head at 1.85 of the 2 ways, just short of its tip.
            if (i % 5 == 0)
                tile.Dab(new Vector2(x, 0.08f) + way * 1.85f, Vector2.Normalize(way) * 0.04f, 0.012f, Color.FromHex("5C4430"));
        }

        return Foliage(tile, "Reeds", sway: 9);
    }

    public static Material Fern()
    {
        var (tile, chance) = (Empty(99, "587440"), new Chance(99));
        for (var frond = 0; frond < 13; frond++)
        {
            // Even fronds lean to the right and odd ones to the left, each further than the last,
            // so that the outer ones are painted over the upright ones.
            var (at, degrees) = (new Vector2(0.5f, 0.22f), 90 + (frond % 2 * 2 - 1) * (frond * 4.5f + chance.Range(0, 6)));
            for (var leaf = 0; leaf < 20; leaf++)
            {
                // The lean grows by 4.5% a leaf, about 2.4 times over 20 leaves: a frond that
                // starts 54 degrees off the vertical ends near 130 and droops.
                degrees += (degrees - 90) * 0.045f;
                at += Outlines.Around(degrees) * (0.031f - frond * 0.0008f);
                // The sine makes leaves short at the foot, longest about halfway and short again
                // at the tip.
                var (reach, paint) = (0.034f * MathF.Sin(0.35f + leaf * 0.135f), Color.Lerp(Color.FromHex("3C5632"), Color.FromHex("7A9252"), leaf / 26f + frond % 3 * 0.12f));
                foreach (var side in (ReadOnlySpan<float>)[-70, 70])
                    tile.Dab(at + Outlines.Around(degrees + side) * reach, Outlines.Around(degrees + side) * reach * 1.2f, 0.011f, paint);
            }
        }

        return Foliage(tile, "Fern", sway: 3);
    }

    private static Tile Blades(int seed, int count)
    {
        var (tile, chance) = (Empty(seed, "748250"), new Chance(seed));
        for (var i = 0; i < count; i++)
        {
            var aside = chance.Range(-1, 1);
            // Blades further from the middle lean outwards and are up to 45% shorter, which rounds
            // the tuft.
            var (at, degrees, step) = (new Vector2(0.5f + aside * 0.27f, 0.2f), 90 - aside * 14 + chance.Range(-9, 9), chance.Range(0.035f, 0.08f) * (1 - aside * aside * 0.45f));
            var tip = Color.FromHex(chance.Is(0.2f) ? "A8A868" : "869858") * chance.Range(0.85f, 1.05f);
            for (var piece = 0; piece < 8; piece++)
            {
                degrees += (degrees - 90) * 0.13f;
                at += Outlines.Around(degrees) * step;
                // Pieces lie one step apart but reach 1.4 steps either way, so that the bent blade
                // shows no gaps while it narrows from 0.011 to 0.004.
                tile.Dab(at, Outlines.Around(degrees) * step * 1.4f, 0.011f - piece * 0.001f, Color.Lerp(Color.FromHex("56643E"), tip, piece / 6f));
            }
        }

        return tile;
    }

    /// <summary>Bunches from the rim inwards, so that the middle ones lie in front. Each is dark below and light on top.</summary>
    private static Tile Cloud(int seed, string shade, string light, float length, float width, int leaves = 130, bool isBristly = false)
    {
        var (dark, bright, chance) = (Color.FromHex(shade), Color.FromHex(light), new Chance(seed));
        // The mean colour goes on before the Cut and covers the whole tile, as the corners are
        // only 0.71 from the middle. The dark disc comes after it, so that it stays visible and
        // closes gaps between bunches.
        var tile = new Tile(seed, "000000").Dab(new(0.5f), new(0.75f, 0), 0.75f, Color.Lerp(dark, bright, 0.5f)).Cut((_, _) => 0).Dab(new(0.5f), new(0.27f, 0), 0.27f, dark);
        for (var bunch = 0; bunch < Bunches; bunch++)
        {
            var middle = new Vector2(0.5f) + Outlines.Around(bunch * 137.5f + seed * 40) * ((0.37f - length) * MathF.Sqrt(1 - (float)bunch / Bunches) * chance.Range(0.9f, 1));
            for (var leaf = 0; leaf < leaves; leaf++)
            {
                var degrees = chance.Range(0, 360);
                var way = Outlines.Around(degrees) * MathF.Sqrt(chance.Next());
                // Light falls from above, on each bunch and on the whole crown, and later leaves
                // are lighter as they lie on top. In a bunch at middle height the tone runs from 0
                // for a first leaf at the bottom to about 0.96 for a last one at the top, give or
                // take 0.1.
                var tone = 0.3f + way.Y * 0.3f + (middle.Y - 0.5f) * 0.45f + 0.36f * leaf / leaves + chance.Range(-0.1f, 0.1f);
                // Bristles are drawn upwards and leaves sag. The added vector is shorter than the
                // direction's length of 1, so the sum is never zero, which Normalize needs.
                var along = Outlines.Around(degrees + chance.Range(-1, 1) * (isBristly ? 25 : 70)) + new Vector2(0, isBristly ? 0.6f : -0.4f);
                tile.Dab(middle + way * BunchRadius, Vector2.Normalize(along) * length, width, Color.Lerp(dark, bright, Math.Clamp(tone, 0, 1)));
            }
        }

        return tile;
    }

    /// <summary>
    /// Paints on the tile it is given and returns that same tile. The count also seeds the Chance,
    /// so another count moves the fruit as well.
    /// </summary>
    private static Tile Fruit(Tile tile, int count, string hex, bool isPear)
    {
        const float Radius = 0.019f;
        var (paint, chance) = (Color.FromHex(hex), new Chance(count));
        for (var i = 0; i < count; i++)
        {
            // Unlike bunches, fruit goes from the middle outwards: of 9, the first lies about 0.09
            // out and the last 0.37.
            var at = new Vector2(0.5f, 0.47f) + Outlines.Around(i * 137.5f + chance.Range(-25, 25)) * (0.38f * MathF.Sqrt((i + 0.5f) / count));
            // The neck is painted first, one radius higher, so that the body covers its lower
            // part.
            if (isPear)
                tile.Dab(at + new Vector2(0, Radius), new(Radius * 0.6f, 0), Radius * 0.6f, paint * 0.9f);
            tile.Dab(at, new(Radius, 0), Radius, paint * 0.85f).Dab(at + new Vector2(-0.002f, 0.004f), new(Radius * 0.7f, 0), Radius * 0.7f, paint);
        }

        return tile;
    }

    private static Tile Empty(int seed, string color) => new Tile(seed, color).Cut((_, _) => 0);

    private static Material Foliage(Tile tile, string name, float sway = 4) => tile.ToMaterial(name, SurfaceKind.Foliage, sway: sway);
}
