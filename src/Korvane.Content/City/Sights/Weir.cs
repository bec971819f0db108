using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Just below its bridge the water of the lake falls into the river of the city. The sketch looks down the river.</summary>
internal static class Weir
{
    /// <summary>In the middle of the bridge, at the level of the sea.</summary>
    public static readonly Vector2 Place = new(-2511, 3045);

    /// <summary>Into the walls on both sides.</summary>
    private const float Half = 63;

    private const float BehindBridge = 2.5f, Wave = 1.5f, Sight = 240;

    private static readonly float Lip = Place.Y - Waters.WeirAt;

    private static readonly ParticleStyle Spray = new()
    {
        Name = "weir", Rate = 9, Capacity = 18, Lifetime = (1.2f, 1.9f), Speed = (1.2f, 2.6f), Size = (1.6f, 3), Spread = 50, Radius = 3, Gravity = 0.08f,
        SizeOverLife = new(new(0, 0.5f), new(1, 1.6f)), ColorOverLife = Drifts.Swell(Color.White, 0.34f),
    };

    public static void Draw(Sketch s)
    {
        const float Top = Waters.LakeLevel - 0.02f;
        s.Large(Skin.Stone, Hues.Stone).Box(0, -4, Lip + 0.7f, Half * 2, Top + 3.4f, 1.4f).Solid();
        s.Large(Skin.Water, Color.White).Face(new(-Half, Top, -BehindBridge), new(Half, Top, -BehindBridge), new(Half, Top, Lip), new(-Half, Top, Lip), default, 14);

        // Smooth and green at the top, and white soon after.
        ReadOnlySpan<(float Ahead, float Up, string Tint)> fall =
            [(0, Top, "5E9AA0"), (1, Top - 0.1f, "6FAAB0"), (1.8f, Top - 0.7f, "8CC0C6"), (2.4f, 4.2f, "A8D2D8"), (2.9f, 3, "BEDEE4"), (3.6f, 1.5f, "D0E8EC"), (4.2f, 0, "E0F0F2"), (4.5f, -1, "E0F0F2")];
        for (var i = 1; i < fall.Length; i++)
        {
            var ((near, high, _), (far, low, tint)) = (fall[i - 1], fall[i]);
            s.Large(Skin.Paint, tint).Face(new(-Half, high, Lip + near), new(Half, high, Lip + near), new(Half, low, Lip + far), new(-Half, low, Lip + far), new(0, low - 9, Lip - 9));
        }

        // What runs on for ever begins inside of the fall and ends below the river, where nobody sees it jump back.
        var down = Vector3.Normalize(new(0, -1, 0.6f)) * Wave;
        s.Moving(0, Top - 0.6f, Lip + 1.4f, Run(down, 0.42f), streaks => Rows(streaks, down, 6, "FFFFFF"));
        s.Moving(4, Top - 0.8f, Lip + 1.6f, Run(down, 0.53f), veil => Rows(veil, down, 6, "E4F2F4"));
        foreach (var (reach, period) in (ReadOnlySpan<(float, float)>)[(6, 2.3f), (11, 3.1f), (19, 4.3f)])
            s.Moving(0, 0.04f + reach * 0.004f, Lip + 3.6f, Mover.Slide(new(reach * 0.06f, 0, reach * 0.05f), period), foam => Rows(foam, new(0, 0, reach), 1, "F2F8F8", thickensAhead: false));

        for (var x = -44; x <= 44; x += 22)
        {
            s.Large(Skin.Stone, Hues.Stone).Box(x, -4, Lip + 2, 2.2f, Top + 5.2f, 6).Solid().Part(x, Top + 1.2f, Lip + 3, 0, static lamp => StreetThings.Lantern(lamp, new(1)));
            s.Light(LampKind.Wash, x + 11, 3.5f, Lip + 8);
        }

        for (var x = -52; x <= 52; x += 13)
            s.Spray(Spray, new(x, 0.4f, Lip + 5), new(0, 1, 0.5f), Sight);
        s.Part(0, 0, Lip + 4, 0, static foot => foot.Murmur(MurmurKind.Weir, 1));
    }

    private static Motion Run(Vector3 wave, float seconds) => (time, _) => (wave * (float)(time / seconds % 1), Quaternion.Identity);

    /// <summary>Lines of foam across the river, each a wave ahead of the one before.</summary>
    private static void Rows(Sketch s, Vector3 wave, int count, string tint, bool thickensAhead = true)
    {
        const float Piece = 9;
        var (dense, thin) = thickensAhead ? (0.01f, 0.96f) : (0.96f, 0.01f);
        s.Large(Skin.Foam, tint);
        for (var x = -Half; x < Half - Piece; x += Piece)
        {
            // Neighbours don't break in one line.
            var start = wave * (MathF.Sin(x * 2.1f) * 0.3f + 0.3f);
            for (var row = 0; row < count; row++)
            {
                var (behind, front, right) = (start + wave * row, start + wave * (row + 1), Vector3.UnitX * Piece);
                var left = new Vector3(x, 0, 0);
                s.LargePen.Quad(s.At(left + behind), s.At(left + front), s.At(left + right + front), s.At(left + right + behind), new(x / 9 + row * 0.37f, thin), new(x / 9 + row * 0.37f + 1, dense));
            }
        }
    }
}
