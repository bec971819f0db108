/*
 * Paints the background of the picking game for each crop and says where its fruit can hang or
 * lie. All pairs a crop with a maker of its Patch, a set of points and the number to pick;
 * GrowsInBeds decides both the points and the picture, so the two always match. Patch draws with
 * plain shapes and sines instead of chance, so it looks the same at every repaint.
 */
using System.Numerics;
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Minigames.FarmMinigame;
using Quillon;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Content.Farm;

/// <summary>What is seen while somebody picks: a bed, a bush or a tree.</summary>
internal static class CropPatches
{
    /// <summary>
    /// Must stay within the number of points, which is 8 on the ground and 9 in a crown.
    /// </summary>
    private const int ToPick = 6;

    /// <summary>
    /// Measured from the middle of the patch. The ground points lie in two rows near 65 and -55,
    /// where PaintBeds draws its beds, so move them together. Both sets must stand above All, which
    /// reads them while the class is set up: static fields are filled from top to bottom.
    /// </summary>
    private static readonly Vector2[]
        Ground = [new(-235, 62), new(-105, 70), new(30, 60), new(165, 72), new(-170, -52), new(-40, -60), new(95, -50), new(230, -58)],
        Crown = [new(-190, 45), new(-95, 110), new(20, 70), new(130, 115), new(210, 35), new(-120, -25), new(60, -35), new(-20, -95), new(165, -70)];

    /// <summary>
    /// A new crop type gets a background by itself, with a crown unless GrowsInBeds names it. Each
    /// call of the maker gives a new Patch.
    /// </summary>
    public static IReadOnlyDictionary<ECropType, FarmBackground> All { get; } = Enum.GetValues<ECropType>().Where(static crop => crop != ECropType.None).ToDictionary(
        static crop => crop, static crop => new FarmBackground(() => new Patch(crop) { Place = Place.Fill() }, GrowsInBeds(crop) ? Ground : Crown, ToPick));

    private static bool GrowsInBeds(ECropType crop) => crop is ECropType.Strawberry or ECropType.Carrot or ECropType.Cabbage;

    private sealed class Patch(ECropType crop) : Widget
    {
        private static readonly Color[] Greens = [Color.FromHex("4C8A3E"), Color.FromHex("5FA04A"), Color.FromHex("3E7636"), Color.FromHex("72B056")];

        protected override void OnPaint(DrawList list)
        {
            var area = Rect.Local;
            var isBed = GrowsInBeds(crop);
            list.Box(area, isBed ? Fill.Vertical(Color.FromHex("8A6A4E"), Color.FromHex("6A4E3A")) : Fill.Vertical(Color.FromHex("A8D4EC"), Color.FromHex("DCEBD0")));
            if (isBed)
                PaintBeds(list, area);
            else
                PaintCrown(list, area);
        }

        private static void PaintBeds(DrawList list, Area area)
        {
            foreach (var row in (ReadOnlySpan<float>)[65, -55])
            {
                Oval(list, new(0, row - 34), new(area.Width + 60, 74), Color.FromHex("54402F"));
                for (var i = 0; i < 26; i++)
                {
                    // 26 leaves, 26 apart, reach from -325 to 325.
                    var place = new Vector2(i * 26 - 325, row - 16 + MathF.Sin(i * 2.3f) * 11);
                    list.TurnedBox(place, new(44, 17), MathF.Sin(i * 1.7f) * 0.9f, Greens[i % Greens.Length], Corners.Round);
                }
            }
        }

        private void PaintCrown(DrawList list, Area area)
        {
            var isTree = crop is ECropType.Apple or ECropType.Orange;
            if (isTree)
                list.Box(new Area(new(-24, area.Min.Y), new(24, 0)), Color.FromHex("7A5A40"));
            else
                list.Box(new Area(area.Min, new(area.Max.X, area.Min.Y + 46)), Color.FromHex("7A5E46"));
            // Each leaf turns 2.4 radians further, about 137.5 degrees, so that they don't line up
            // in spokes. The square root spreads them evenly: the first 15 of 60, a quarter, fill
            // half the radius, which is a quarter of the area.
            for (var i = 0; i < 60; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                var out_ = MathF.Sqrt(i / 60f);
                // Steps of 7 go through the four greens as 0, 3, 2, 1. With seven greens every
                // leaf would get the first one.
                Oval(list, new(sin * out_ * 262, cos * out_ * 130 + (isTree ? 38 : 8)), new(104, 78), Greens[i * 7 % Greens.Length]);
            }
        }

        private static void Oval(DrawList list, Vector2 middle, Vector2 size, Color color) =>
            list.Box(new Area(middle - size / 2, middle + size / 2), color, Corners.Round);
    }
}
