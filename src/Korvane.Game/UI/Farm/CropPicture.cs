/*
 * Paints a crop out of plain round shapes and lines, without any image. OnPaint picks the shapes
 * by the crop and places them through three local helpers: Ball for bodies, seeds and highlights,
 * Blades for a fan of leaves, and Stalk for a stem with one leaf. Later shapes cover earlier ones,
 * so the order of the calls is part of the picture.
 */
using Korvane.Game.Core.Farm;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Farm;

/// <summary>A crop, drawn for windows and for picking.</summary>
public sealed class CropPicture(ECropType crop) : Widget
{
    private static readonly Color Leaf = Color.FromHex("5FA04A"), Dark = Color.FromHex("3E7A36");

    protected override void OnPaint(DrawList list)
    {
        base.OnPaint(list);
        var area = Rect.Local;
        // The shapes are given in hundredths of the shorter side, counted from the middle with y
        // upwards. In an area of 200 by 120 a unit is 1.2, so the picture keeps its proportions
        // and is centred.
        var (middle, unit) = (area.Center, Math.Min(area.Width, area.Height) / 100);
        switch (crop)
        {
            case ECropType.Strawberry:
                // The smaller ball sits lower and narrows the body towards its tip.
                Ball(0, -4, 56, 60, "E0453C");
                Ball(0, -24, 30, 32, "E0453C");
                foreach (var seed in (ReadOnlySpan<Vector2>)[new(-14, 4), new(0, -2), new(14, 4), new(-8, -18), new(8, -18)])
                    Ball(seed.X, seed.Y, 5, 7, "F7D98A");
                Blades(26, 3, 26);
                break;
            case ECropType.Apple:
                Ball(-11, -6, 50, 62, "D8382E");
                Ball(11, -6, 50, 62, "E0584A");
                Stalk(28);
                break;
            case ECropType.Orange:
                Ball(0, -6, 68, 68, "F2953A");
                Ball(-12, 8, 16, 12, "FBC27A");
                Stalk(26);
                break;
            case ECropType.Carrot:
                // Seven balls, each 9 units lower and 4 narrower than the last, from 32 wide at y
                // 14 to 8 wide at y -40, make the tapering root.
                for (var i = 0; i < 7; i++)
                    Ball(0, 14 - i * 9, 32 - i * 4, 20, "EF8A32");
                Blades(28, 3, 34);
                break;
            case ECropType.Cabbage:
                Ball(0, -6, 76, 66, "7DB35E");
                Ball(-14, -4, 44, 56, "9CCB78");
                Ball(14, -4, 44, 56, "9CCB78");
                Ball(0, -6, 40, 48, "BFE09A");
                break;
            // Crops without a case of their own are drawn as a bunch of six berries, blue unless
            // the crop is Raspberry.
            default:
                var color = crop == ECropType.Raspberry ? "D23C6A" : "4A5FB8";
                foreach (var berry in (ReadOnlySpan<Vector2>)[new(-15, 6), new(15, 6), new(0, 10), new(-9, -9), new(9, -9), new(0, -24)])
                {
                    Ball(berry.X, berry.Y, 27, 27, color);
                    // A small light spot up and to the left of each berry's centre; drawn right
                    // after its berry, so the next one may cover it.
                    Ball(berry.X - 4, berry.Y + 5, 7, 6, crop == ECropType.Raspberry ? "F08AA8" : "9AA8E8");
                }

                Blades(26, 2, 26);
                break;
        }

        void Ball(float x, float y, float wide, float high, string hex)
        {
            // The sizes are full widths and heights, hence half a unit: 68 wide reaches 34 units
            // to each side.
            var (at, half) = (middle + new Vector2(x, y) * unit, new Vector2(wide, high) * (unit / 2));
            list.Box(new Area(at - half, at + half), Color.FromHex(hex), Corners.Round);
        }

        void Blades(float y, int count, float length)
        {
            for (var i = 0; i < count; i++)
            {
                // Degrees from upright, spread evenly around 0: three blades lean -34, 0 and 34,
                // two lean -17 and 17.
                var lean = (i - (count - 1) / 2f) * 34;
                // The angle is counted from the vertical, so the sine goes to x and the cosine to
                // y; a lean of 0 points straight up.
                var way = new Vector2(MathF.Sin(float.DegreesToRadians(lean)), MathF.Cos(float.DegreesToRadians(lean)));
                list.Line(middle + new Vector2(0, y) * unit, middle + (new Vector2(0, y) + way * length * 0.75f) * unit, 9 * unit, i % 2 == 0 ? Leaf : Dark);
            }
        }

        void Stalk(float y)
        {
            // The stem starts 6 units below y, so that its foot overlaps the fruit drawn before
            // it.
            list.Line(middle + new Vector2(0, y - 6) * unit, middle + new Vector2(3, y + 12) * unit, 5 * unit, Color.FromHex("6E4B3A"));
            list.Line(middle + new Vector2(4, y + 4) * unit, middle + new Vector2(20, y + 11) * unit, 10 * unit, Leaf);
        }
    }
}
