using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Hulls of ships and boats. The bow points to the right, and y is 0 at the water line.</summary>
internal static class Hulls
{
    // From stern to bow: shares of the length and of the half width, and how much the side rises.
    private static readonly (float Along, float Wide, float Rise)[] Stations =
    [
        (-0.5f, 0, 1.03f), (-0.495f, 0.6f, 1.03f), (-0.46f, 0.9f, 1.02f), (-0.38f, 1, 1), (0.2f, 1, 1), (0.3f, 0.9f, 1.05f), (0.38f, 0.68f, 1.13f),
        (0.45f, 0.36f, 1.22f), (0.5f, 0, 1.32f),
    ];

    /// <param name="size">Length, height of the deck and width.</param>
    /// <param name="bands">Paints from the keel upwards, each with the share of the height at which it ends.</param>
    public static void Draw(Sketch s, Vector3 size, params (Color Paint, float Top)[] bands)
    {
        for (var i = 1; i < Stations.Length; i++)
        {
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                var low = -0.2f;
                foreach (var (paint, top) in bands)
                {
                    s.Large(Skin.Paint, paint).Face(On(i - 1, low, side), On(i - 1, top, side), On(i, top, side), On(i, low, side), new(0, size.Y / 2, 0));
                    low = top;
                }
            }

            s.Large(Skin.Planks, Hues.White).Face(On(i - 1, 1, -1), On(i, 1, -1), On(i, 1, 1), On(i - 1, 1, 1), default);
            // As swimmers see it, or they would meet a wall in open water.
            var (back, front) = (On(i - 1, 0, 1), On(i, 0, 1));
            var wide = Math.Max(back.Z, front.Z);
            s.Obstacles.Add(new(s.At((back.X + front.X) / 2, -1, 0), s.Ahead, new(front.X - back.X, size.Y + 1, wide * 2)) { Ends = (back.Z / wide, front.Z / wide) });
        }

        // Narrower and shorter at the water than at the deck.
        Vector3 On(int station, float up, float side)
        {
            var (along, wide, rise) = Stations[station];
            var slim = float.Lerp(0.9f, 1, up);
            return new(along * size.X * (MathF.Abs(along) > 0.25f ? slim : 1), up * size.Y * float.Lerp(1, rise, Math.Max(up, 0)), side * wide * size.Z / 2 * (wide < 1 ? slim : 1));
        }
    }
}
