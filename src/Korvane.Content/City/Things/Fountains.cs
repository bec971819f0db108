/*
 * Draws a fountain of two basins, one above the other, with fish on the rim, gulls on the upper
 * bowl and water falling between them. Draw turns the stone profiles, adds matching obstacles by
 * hand, and then sets the figures and jets in turned copies around the middle. Water works out the
 * flight of a jet, draws it and answers where it lands, which Fish uses to place its splash.
 * Profiles, obstacles and water levels repeat the same heights, so a change to one usually needs
 * the others.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The fountain of every square: four fish that spit, and three gulls.</summary>
internal static class Fountains
{
    /// <summary>Of the water in the basin, above the ground.</summary>
    public const float Level = 0.64f;

    /// <summary>Metres from the middle to the rim, inside.</summary>
    public const float Edge = 3.35f;

    private const float Seen = 70, Floor = 0.2f;
    private const string Bronze = "4F9484", Gilt = "E0B050", Stream = "D4F0F8";

    /// <summary>
    /// The capacity covers what can be alive at once: 34 a second for at most 0.5 seconds is 17 of
    /// 20. Raise it along with the rate or the lifetime.
    /// </summary>
    private static readonly ParticleStyle Splash = new()
    {
        Name = "fountain", Rate = 34, Capacity = 20, Lifetime = (0.3f, 0.5f), Speed = (1.2f, 2.2f), Size = (0.04f, 0.1f), Spread = 45, Radius = 0.08f, Gravity = 1,
        ColorOverLife = new((0, new Color(0.92f, 0.98f, 1, 0.9f)), (1, new Color(1, 1, 1, 0.55f))),
    };

    /// <summary>
    /// Has to stand below Splash, because static fields are set in the order of the text and this
    /// one copies it. Here 150 a second for 1.1 seconds makes 165 of 170.
    /// </summary>
    private static readonly ParticleStyle Crown = Splash with { Rate = 150, Capacity = 170, Lifetime = (0.9f, 1.1f), Speed = (3, 3.8f), Spread = 36, Radius = 0.02f };

    public static void Draw(Sketch s)
    {
        s.Large(Skin.Plaster, Hues.Stone).Turn(0, 0, 8, 3.95f, -0.4f, 3.95f, 0.14f, 3.7f, 0.14f, 3.65f, 0.58f, 3.82f, 0.62f, 3.82f, 0.76f, Edge, 0.76f, Edge, Floor, 0, Floor);
        // The obstacles stack up like the stone: the rim ends at 0.76, the pedestal goes from 0.2
        // to 1.7, the bowl from there to 2.15, and the spire from the bottom of the bowl at 1.95
        // to 3.25. The two with a Basin are hollow.
        s.Obstacles.Add(new(s.At(0, -0.2f, 0), Vector2.UnitY, new(7.7f, 0.96f, 7.7f), IsRound: true) { Basin = new(Edge, 0.76f - Floor) });
        s.Obstacles.Add(new(s.At(0, Floor, 0), Vector2.UnitY, new(1.5f, 1.5f, 1.5f), IsRound: true));
        s.Obstacles.Add(new(s.At(0, 1.7f, 0), Vector2.UnitY, new(3.2f, 0.45f, 3.2f), IsRound: true) { Basin = new(1.45f, 0.2f) });
        s.Obstacles.Add(new(s.At(0, 1.95f, 0), Vector2.UnitY, new(0.6f, 1.3f, 0.6f), IsRound: true));
        // Still in the stone picked for the basin, so no other skin may be chosen before the two
        // profiles here.
        s.Turn(0, 0, 20, 0.8f, 0.5f, 0.76f, 0.85f, 0.5f, 1, 0.3f, 1.15f, 0.4f, 1.35f, 0.3f, 1.55f, 0.7f, 1.68f, 1.2f, 1.82f, 1.5f, 2.02f, 1.62f, 2.06f, 1.6f, 2.15f, 1.45f, 2.15f, 1.4f, 2.05f);
        s.Turn(0, 0, 16, 0.32f, 2.05f, 0.16f, 2.35f, 0.25f, 2.6f, 0.16f, 2.8f, 0.55f, 2.93f, 0.76f, 3.1f, 0.8f, 3.18f, 0.16f, 3.18f, 0.07f, 3.35f, 0.12f, 3.5f, 0, 3.5f);
        s.Large(Skin.Tiles, "3F93A8").Turn(0, 0, 8, 3.7f, 0.24f, 3.67f, 0.5f);
        // Both discs are a little wider than the stone at their height, so no gap shows along the
        // edge.
        s.Large(Skin.Water, "D8FFFF").Turn(0, 0, 8, 3.4f, Level, 0, Level).Turn(0, 0, 12, 1.45f, 2.11f, 0, 2.11f);
        s.Murmur(MurmurKind.Fountain, 1.5f).Spray(Crown, new(0, 3.5f, 0), Vector3.UnitY, Seen).Light(LampKind.Shop, 0, 3.6f, 0);
        // Fish sit on the rim at the corners between the axes, turned by 180 degrees to spit
        // towards the middle.
        for (var i = 0; i < 4; i++)
            s.Part(0, 0, 0, i * 90 + 45, side => side.Part(0, 0.76f, 3.3f, 180, Fish));
        // Water runs over the lip of the small dish at 3.17 and needs 0.47 seconds to fall to
        // 2.11. It lands 1.13 from the middle, well within the upper bowl of 1.45.
        for (var i = 0; i < 8; i++)
            s.Part(0, 0, 0, i * 45, side => Water(side, new(3.17f, 0.78f), new(0, 0.75f), 2.11f, 0.01f));

        // Two gulls look innocent. The third has the bag.
        for (var i = 0; i < 3; i++)
            s.Part(0, 0, 0, i * 120 + 20, side => side.Part(0, 2.15f, 1.53f, 70, gull => Gull(gull, hasBag: i == 2)));
    }

    /// <summary>Lies on its belly with head and tail in the air.</summary>
    private static void Fish(Sketch s)
    {
        // The numbers come in fours, from tail to mouth: height, distance ahead, and the two radii
        // of the ring. At the belly a height of 0.17 less a radius of 0.17 touches the rim. The
        // last ring has no radius and closes the mouth.
        s.Small(Skin.Metal, Bronze).Body(12, 0.62f, -0.36f, 0.01f, 0.025f, 0.46f, -0.37f, 0.035f, 0.05f, 0.29f, -0.31f, 0.07f, 0.095f, 0.17f, -0.17f, 0.1f, 0.14f, 0.17f, 0, 0.125f, 0.17f,
            0.25f, 0.14f, 0.125f, 0.165f, 0.36f, 0.24f, 0.1f, 0.125f, 0.45f, 0.3f, 0.055f, 0.065f, 0.48f, 0.32f, 0.06f, 0.065f, 0.47f, 0.315f, 0, 0);
        // Plates stand across the body, so a quarter turn lays the tail and the back fin along it.
        s.Part(0, 0, 0, -90, flank => flank.Small(Skin.Metal, Gilt)
            .Plate(Outlines.Of(-0.36f, 0.55f, -0.48f, 0.66f, -0.56f, 0.86f, -0.42f, 0.8f, -0.35f, 0.72f, -0.27f, 0.8f, -0.14f, 0.85f, -0.23f, 0.65f), -0.012f, 0.012f)
            .Plate(Outlines.Of(-0.16f, 0.27f, -0.17f, 0.43f, -0.1f, 0.4f, -0.08f, 0.5f, -0.02f, 0.45f, 0.02f, 0.54f, 0.1f, 0.38f), -0.01f, 0.01f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Small(Skin.Metal, Gilt).Ball(side * 0.085f, 0.4f, 0.21f, 0.034f, 4).Sheet(new(side * 0.11f, 0.22f, 0.15f), new(side * 0.27f, 0.02f, 0.12f), new(side * 0.24f, 0.02f, -0.04f), new(side * 0.12f, 0.16f, 0.07f));
            s.Small(Skin.Metal, Hues.Iron).Ball(side * 0.105f, 0.405f, 0.215f, 0.019f);
        }

        // The fish stands 0.76 above the ground, so the level is given from there, as -0.12. The
        // jet flies for 0.79 seconds and comes down 2 metres ahead, 1.3 from the middle.
        s.Spray(Splash, Water(s, new(0.47f, 0.31f), new(3.1f, 2.15f), Level - 0.76f, 0.02f), Vector3.UnitY, Seen);
    }

    /// <summary>A jet that leaves a height and a distance ahead at a speed upwards and ahead. Answers where it lands.</summary>
    private static Vector3 Water(Sketch s, Vector2 from, Vector2 speed, float level, float radius)
    {
        const float Gravity = 9.8f;
        // The later root of height + speed * t - 4.9 * t * t = level. The start must not lie so
        // far below the level that the jet never gets there, or the root is not a number. A jet
        // that rises first bends more and gets more pieces.
        var (seconds, pieces) = ((speed.X + MathF.Sqrt(speed.X * speed.X + 2 * Gravity * (from.X - level))) / Gravity, speed.X > 0 ? 10 : 4);
        Span<float> rings = stackalloc float[(pieces + 1) * 4];
        for (var i = 0; i <= pieces; i++)
        {
            var t = seconds * i / pieces;
            (rings[i * 4], rings[i * 4 + 1]) = (from.X + speed.X * t - Gravity * t * t / 2, from.Y + speed.Y * t);
            // Sets both radii of the ring, which shrink to half by the end of the jet.
            rings.Slice(i * 4 + 2, 2).Fill(radius * (1 - 0.5f * i / pieces));
        }

        s.Small(Skin.Metal, Stream).Body(4, rings);
        // Third from the end is the distance ahead in the last ring, as rings are stored in fours.
        return new(0, level, rings[^3]);
    }

    private static void Gull(Sketch s, bool hasBag)
    {
        s.Small(Skin.Metal, Bronze).Body(10, 0.33f, -0.4f, 0.05f, 0.004f, 0.3f, -0.26f, 0.055f, 0.04f, 0.26f, -0.1f, 0.1f, 0.1f, 0.26f, 0.05f, 0.115f, 0.12f, 0.32f, 0.15f, 0.095f, 0.1f,
            0.41f, 0.18f, 0.06f, 0.065f, 0.49f, 0.19f, 0.058f, 0.064f, 0.53f, 0.24f, 0.052f, 0.054f, 0.53f, 0.3f, 0.022f, 0.026f);
        // The beak starts 0.01 inside the head and covers its open end.
        s.Small(Skin.Metal, Gilt).Body(6, 0.53f, 0.29f, 0.02f, 0.024f, 0.525f, 0.38f, 0.011f, 0.019f, 0.505f, 0.42f, 0, 0);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Part(side * 0.085f, 0, 0, side * 7, wing => wing.Small(Skin.Metal, "3C7A70")
                .Body(8, 0.39f, -0.48f, 0, 0, 0.34f, -0.28f, 0.018f, 0.035f, 0.3f, -0.08f, 0.04f, 0.08f, 0.3f, 0.07f, 0.035f, 0.07f, 0.31f, 0.15f, 0, 0));
            s.Small(Skin.Metal, Gilt).Post(side * 0.045f, 0, 0, 0.011f, 0.17f, sides: 5).Slab(Outlines.Of(side * 0.045f, -0.02f, side * 0.045f + 0.04f, 0.07f, side * 0.045f - 0.04f, 0.07f), 0, 0.012f);
            s.Small(Skin.Metal, Hues.Iron).Ball(side * 0.046f, 0.55f, 0.245f, 0.011f);
        }

        // Both straps meet at the beak, at a height of 0.53.
        if (hasBag)
            s.Small(Skin.Metal, Gilt).Box(0, 0.24f, 0.38f, 0.2f, 0.15f, 0.07f).Rod(new(-0.07f, 0.39f, 0.38f), new(0, 0.53f, 0.37f), 0.008f).Rod(new(0.07f, 0.39f, 0.38f), new(0, 0.53f, 0.37f), 0.008f);
    }
}
