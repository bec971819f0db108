using System.Numerics;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What reaches from one house to the one opposite, from left to right and high enough for a lorry.</summary>
internal static class Spans
{
    /// <summary>Metres from the street to the highest point of any of them.</summary>
    public const float Top = 9.6f;

    /// <summary>Two neighbours who married built a room over the lane.</summary>
    public static void Arch(Sketch s, float length, Chance chance)
    {
        const float Spring = 4.7f, Floor = 6.6f, Eaves = 9, Deep = 1.3f;
        var (half, paint) = (length / 2 + 0.6f, Looks.Vary(chance.Pick(Looks.Festive), ref chance));
        var curve = Enumerable.Range(0, 11).Select(i => Outlines.Around(180 - i * 18) * new Vector2(half - 0.8f, Floor - Spring - 0.4f) + new Vector2(0, Spring));
        s.Large(Skin.Stone, Hues.Cream).Plate([new(-half, Spring), .. curve, new(half, Spring), new(half, Floor), new(-half, Floor)], -Deep, Deep);
        s.Large(Skin.Arched, paint).Walls(Outlines.Oblong(0, 0, half * 2, Deep * 2), Floor, Eaves - Floor, 2.3f);
        s.Large(Skin.RoofTiles, "B8684A").Roof(0, Eaves, 0, half * 2, Top - Eaves + 0.3f, Deep * 2 + 0.7f);
        s.Small(Skin.Metal, Hues.Iron).Rod(new(0, Floor - 0.4f, 0), new(0, 5.4f, 0), 0.015f, 3).Post(0, 5.4f, 0, 0.26f, 0.2f, 0.03f);
        s.Large(Skin.Glow, "FFE2B0").Turn(0, 0, 6, 0, 5, 0.12f, 5, 0.2f, 5.4f).Light(LampKind.Lantern, 0, 5.2f, 0);
    }

    /// <summary>A footbridge of iron between two works, with pipes below and the name of tonight's dance on it.</summary>
    public static void Gangway(Sketch s, float length, Chance chance)
    {
        const float Low = 6.6f, High = 8.8f;
        var (half, neon, word) = (length / 2 + 0.5f, Neon.Any(ref chance), chance.Pick((string[])["Tonight", "Танцы", "Night shift", "До утра", "Live", "Громко"]));
        s.Large(Skin.Metal, "3A4A50").Box(0, Low - 0.3f, 0, half * 2, 0.3f, 2).Large(Skin.Corrugated, Hues.Rust).Roof(0, High, 0, half * 2, 0.5f, 2.4f).Light(Neon.LampOf(neon), 0, Low, 0);
        s.Large(Skin.Metal, "9AA3A6").Rod(new(-half, Low - 0.55f, 0.4f), new(half, Low - 0.55f, 0.4f), 0.22f, 6).Large(Skin.Metal, Hues.Coral).Rod(new(-half, Low - 0.45f, -0.4f), new(half, Low - 0.45f, -0.4f), 0.13f, 5);
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
        {
            s.Part(0, 0, 0, turn, side =>
            {
                side.Large(Skin.Metal, "3A4A50");
                for (var (i, struts) = (0, (int)(half / 1.6f) * 2); i < struts; i++)
                    side.Rod(new(half * (2f * i / struts - 1), i % 2 == 0 ? Low : High, 0.95f), new(half * (2f * (i + 1) / struts - 1), i % 2 == 0 ? High : Low, 0.95f), 0.07f, 3);
                side.Large(Skin.Paint, "24202A").Box(0, Low + 0.2f, 1.05f, Lettering.WidthOf(word) * 0.7f + 0.7f, 1.2f, 0.08f).Large(Skin.Glow, neon).Text(word, 0, Low + 0.45f, 1.13f, 0.7f);
            });
        }
    }
}
