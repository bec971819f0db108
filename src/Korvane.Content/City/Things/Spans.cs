using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>What reaches from one house to the one opposite, from left to right and high enough for a lorry.</summary>
internal static class Spans
{
    /// <summary>Metres from the street to the highest point of any of them.</summary>
    public const float Top = 9.6f;

    /// <summary>The same of an arch that carries no room.</summary>
    public const float Low = 5.4f;

    /// <summary>Two neighbours who married built a room over the lane. Between low houses there is only the arch.</summary>
    public static void Arch(Sketch s, float length, bool hasRoom, Chance chance)
    {
        const float Eaves = 9, Deep = 1.3f;
        var (spring, floor) = hasRoom ? (4.7f, 6.6f) : (3.2f, Low - 0.3f);
        var (half, paint) = (length / 2 + 0.6f, Looks.Vary(chance.Pick(Looks.Festive), ref chance));
        var curve = Enumerable.Range(0, 11).Select(i => Outlines.Around(180 - i * 18) * new Vector2(half - 0.8f, floor - spring - 0.4f) + new Vector2(0, spring));
        s.Large(Skin.Stone, Hues.Cream).Plate([new(-half, spring), .. curve, new(half, spring), new(half, floor), new(-half, floor)], -Deep, Deep);
        s.Small(Skin.Metal, Hues.Iron).Rod(new(0, floor - 0.4f, 0), new(0, floor - 1.2f, 0), 0.015f, 3).Post(0, floor - 1.2f, 0, 0.26f, 0.2f, 0.03f);
        s.Large(Skin.Glow, "FFE2B0").Turn(0, 0, 6, 0, floor - 1.6f, 0.12f, floor - 1.6f, 0.2f, floor - 1.2f).Light(LampKind.Lantern, 0, floor - 1.4f, 0);
        if (hasRoom)
            s.Large(Skin.Arched, paint).Walls(Outlines.Oblong(0, 0, half * 2, Deep * 2), floor, Eaves - floor, 2.3f);
        var eaves = hasRoom ? Eaves : floor;
        s.Large(Skin.RoofTiles, "B8684A").Roof(0, eaves, 0, half * 2, Top - Eaves + 0.3f, Deep * 2 + 0.7f);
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
