/*
 * Settings for particles in two families: smoke, from Steam through Fire to Kitchen, and drops or
 * grains, from Sprinkles to Irrigation and Salt. A with clause keeps what it does not name, so a
 * change to a base reaches those made from it, and a base has to stand above them, as static
 * initialisers run in order.
 */
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>
/// Capacity stays above Rate times the longest Lifetime: 2 * 9 = 18 of 20 for Steam, 36 * 1.7 =
/// 61.2 of 64 for Irrigation. Raise them together.
/// </summary>
internal static class Smoke
{
    /// <summary>From funnels and tall chimneys.</summary>
    public static ParticleStyle Steam { get; } = new()
    {
        Name = "smoke", Rate = 2, Capacity = 20, Lifetime = (7, 9), Speed = (1.8f, 2.4f), Size = (3.5f, 5), Spread = 18, Radius = 0.6f, Spin = 0.03f,
        SizeOverLife = new(new(0, 0.6f), new(1, 2.2f)),
        ColorOverLife = new((0, Color.White.WithAlpha(0)), (0.1f, Color.White.WithAlpha(0.5f)), (1, Color.White.WithAlpha(0))),
    };

    public static ParticleStyle Fire { get; } = Steam with { Rate = 3, Capacity = 14, Lifetime = (3, 4), Speed = (0.7f, 1), Size = (0.5f, 0.8f), Radius = 0.1f };

    public static ParticleStyle Kitchen { get; } = Fire with { Rate = 2.5f, Capacity = 8, Lifetime = (2.4f, 3) };

    public static ParticleStyle Sprinkles { get; } = new()
    {
        Name = "sprinkler", Rate = 60, Capacity = 80, Lifetime = (0.9f, 1.1f), Speed = (4, 5.5f), Size = (0.04f, 0.08f), Spread = 32, Gravity = 1,
        ColorOverLife = new((0, Color.White.WithAlpha(0.8f)), (1, Color.White.WithAlpha(0.3f))),
    };

    public static ParticleStyle Irrigation { get; } = Sprinkles with { Rate = 36, Capacity = 64, Lifetime = (1.5f, 1.7f), Speed = (8, 11), Size = (0.3f, 0.6f), Spread = 5, SizeOverLife = new(new(0, 0.3f), new(1, 2)) };

    /// <summary>As it falls from a belt.</summary>
    public static ParticleStyle Salt { get; } = Sprinkles with { Name = "salt", Rate = 24, Capacity = 20, Lifetime = (0.6f, 0.7f), Speed = (0.5f, 1), Size = (0.4f, 0.7f), Spread = 10, Radius = 0.2f };
}
