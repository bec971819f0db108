/*
 * Computes plant pictures pixel by pixel and hands them out as materials. Leafy ones start from
 * Strew, which fills an array with one tone per pixel, 0 where no leaf lies; At reads it back
 * while a Tile is shaded and cut. The others dab strokes onto a Tile or work from formulas alone.
 * Seeds are fixed numbers, and random values are drawn in sequence, so one more draw in a loop
 * changes what follows it in that picture.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Leaves and blossoms, most of them with holes between.</summary>
internal static class Plants
{
    /// <summary>Closed foliage, for hedges and for the inside of crowns.</summary>
    public static Material Leafage()
    {
        var tones = Strew(61, 1500, 0.03f, 0.017f, isEndless: true);
        // Gaps get 0.52, which is darker than the darkest leaf: Strew gives at least (0.72 - 0.08)
        // * 0.93, about 0.6.
        return new Tile(61, "E0E8CC", 0.15f).Shade((x, y) => At(tones, x, y) is > 0 and var tone ? (tone, tone * 5) : (0.52f, 0)).Noise(5, 0.3f).ToMaterial("Foliage");
    }

    /// <summary>Tomatoes behind panes, which are lit at night.</summary>
    public static Material Hothouse()
    {
        var (tile, chance) = (new Tile(62, "C4CCB0", 0.9f), new Chance(62));
        for (var i = 0; i < 700; i++)
        {
            // The plants stand in six columns by i % 6. The second term varies the height of each:
            // columns 0 to 5 reach up to 0.62, 0.72, 0.82, 0.67, 0.77 and 0.62, plus 0.03.
            var at = new Vector2((i % 6 + chance.Range(0.1f, 0.9f)) / 6, chance.Next() * (0.62f + i % 6 * 7 % 5 * 0.05f) + 0.03f);
            // One dab in 23 is a fruit, 31 of the 700. Its length equals its width of 0.013, which
            // makes it round.
            tile.Dab(at, Outlines.Around(chance.Range(0, 360)) * (i % 23 == 0 ? 0.013f : 0.035f), 0.013f, i % 23 == 0 ? Color.FromHex("D05038") : Color.FromHex("5C8048") * chance.Range(0.7f, 1.15f));
        }

        // The frame goes on after the plants, so it covers them: four upright bars, each 0.05 / 4
        // of the picture wide, a crossbar and a top rail.
        return tile.Blend("E8E8E0", (x, y) => x * 4 % 1 < 0.05f || y is > 0.96f or (> 0.6f and < 0.62f) ? 1 : 0).ToMaterial("Hothouse", light: 0.8f);
    }

    public static Material Fronds() => new Tile(75, "727F4E", 0.45f).Shade((x, y) => (MathF.Abs(x - 0.5f) < 0.03f ? 1.3f : 0.8f + 0.4f * MathF.Abs(MathF.Sin((y + MathF.Abs(x - 0.5f) * 0.5f) * 60)), 0))
        .Cut((x, y) =>
        {
            // 0 on the rib and 1 at either edge, so both halves of the leaf mirror each other.
            var across = MathF.Abs(x - 0.5f) * 2;
            // Broadens from 0.35 at the foot to about 0.85 at y = 0.3, then narrows to 0.14 at the
            // tip.
            var width = MathF.Min(1, 0.35f + y * 2.2f) * MathF.Sqrt(MathF.Max(1.02f - y, 0));
            // The rib stays whole, as wide as its bright line above. The slits climb outwards and
            // widen, because the limit for the sine falls from 0.75 at the rib.
            return across < 0.06f || (across < width && MathF.Sin((y - across * 0.28f) * 85) < 0.75f - across * 0.9f) ? 1 : 0;
        }).ToMaterial("Palm leaf", SurfaceKind.Foliage, sway: 5);

    /// <summary>Ears of corn from the side, pale enough to be tinted as wheat or lavender.</summary>
    public static Material Stalks()
    {
        var (tile, chance) = (new Tile(81, "D8D4C4", 0.1f).Cut((_, _) => 0), new Chance(81));
        for (var i = 0; i < 260; i++)
        {
            var (foot, way) = (new Vector2(chance.Next(), 0), Outlines.Around(90 + chance.Range(-7, 7)) * chance.Range(0.5f, 0.84f));
            // Later stalks are paler and lie in front. The tone stays below 0.92, so grains, which
            // add 0.08, stay below 1.
            var tone = 0.62f + 0.3f * i / 260;
            tile.Dab(foot + way * 0.52f, way * 0.5f, 0.0045f, new(tone, tone * 0.98f, tone * 0.88f));
            // Grains sit by turns left and right of the stalk's end and lean to their own side, at
            // 115 and 65 degrees.
            for (var grain = 0; grain < 8; grain++)
                tile.Dab(foot + way + new Vector2(grain % 2 * 0.008f - 0.004f, grain * 0.013f), Outlines.Around(115 - grain % 2 * 50) * 0.016f, 0.005f, new(tone + 0.08f, tone + 0.07f, tone - 0.02f));
        }

        return tile.ToMaterial("Stalks", SurfaceKind.Foliage, sway: 7);
    }

    public static Material Sunflowers()
    {
        var leaves = Strew(83, 330, 0.05f, 0.028f, isEndless: true);
        // One head in the middle of each of eleven equal columns, so x * 11 finds the head for a
        // pixel without a search. x must stay below 1.
        var heads = Enumerable.Range(0, 11).Select(i => new Vector2((i + 0.5f) / 11, new Chance(i, 83).Range(0.6f, 0.9f))).ToArray();
        // Below 1 inside a head. Its half width of 0.044 fits the half column of 0.045; a wider
        // head would be cut off at the column's edge.
        float FromHead(float x, float y) => heads[(int)(x * 11)] is var head ? ((new Vector2(x, y) - head) * new Vector2(1, 0.6f)).Length() / 0.044f : 0;
        bool IsGreen(float x, float y) => heads[(int)(x * 11)] is var head && y < head.Y && (MathF.Abs(x - head.X) < 0.004f || At(leaves, x, y) > 0);
        return Twigs(leaves, "5C7840").Blend("F2BE28", (x, y) => FromHead(x, y) < 1 ? 1 : 0).Blend("4A3220", (x, y) => FromHead(x, y) < 0.45f ? 1 : 0)
            .Cut((x, y) => FromHead(x, y) < 1 || IsGreen(x, y) ? 1 : 0).ToMaterial("Sunflowers", SurfaceKind.Foliage, sway: 5);
    }

    private static Tile Twigs(float[] tones, string color) =>
        new Tile(70, color, 0.2f).Shade((x, y) => (At(tones, x, y) is > 0 and var tone ? tone : 0.9f, 0)).Cut((x, y) => At(tones, x, y) > 0 ? 1 : 0);

    /// <summary>
    /// Row by row; x and y must be at least 0 and below 1.
    /// </summary>
    private static float At(float[] tones, float x, float y) => tones[(int)(y * Tile.Size) * Tile.Size + (int)(x * Tile.Size)];

    /// <summary>The tone of the uppermost leaf in each pixel, 0 between them. They lie in bunches, or all over an endless picture.</summary>
    private static float[] Strew(int seed, int count, float length, float width, bool isEndless = false)
    {
        const int Bunches = 11;
        var tones = new float[Tile.Size * Tile.Size];
        var chance = new Chance(seed);
        for (var i = 0; i < count; i++)
        {
            var bunch = Outlines.Around(i % Bunches * 137.5f) * (0.33f * MathF.Sqrt((i % Bunches + 0.3f) / Bunches));
            var middle = isEndless ? new(chance.Next(), chance.Next()) : new Vector2(0.5f) + bunch + Outlines.Around(chance.Range(0, 360)) * (MathF.Sqrt(chance.Next()) * 0.125f);
            var (along, tone) = (Outlines.Around(chance.Range(0, 360)), float.Lerp(0.72f, 1.12f, (float)i / count) + chance.Range(-0.08f, 0.12f));
            for (var y = (int)((middle.Y - length) * Tile.Size); y <= (middle.Y + length) * Tile.Size; y++)
            {
                for (var x = (int)((middle.X - length) * Tile.Size); x <= (middle.X + length) * Tile.Size; x++)
                {
                    var way = new Vector2(x, y) / Tile.Size - middle;
                    var (u, v) = (Vector2.Dot(way, along) / length, Polygon.Cross(along, way) / width);
                    // Long leaves use |v| and get pointed ends, others v * v and become ovals.
                    if (u * u + (length > width * 1.2f ? MathF.Abs(v) : v * v) < 1)
                        tones[(y & Tile.Size - 1) * Tile.Size + (x & Tile.Size - 1)] = tone * (1 + v * 0.07f);
                }
            }
        }

        return tones;
    }
}
