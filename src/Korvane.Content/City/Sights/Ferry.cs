/*
 * Builds one moored ship from sketch shapes, with x running from stern to bow, y up from the water
 * and the quay on the side of positive z. Draw is the way in: it lays the hull through Hulls.Draw,
 * stacks the decks, then hands the top deck's height to the funnel and rigging before it adds the
 * two sides and the gangway. The cabins, funnel and lifeboats take their heights from Deck and
 * Storey, so changing either moves them together.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>The ship that brings everybody. It lies alongside, with the quay ahead.</summary>
internal static class Ferry
{
    public const float Width = 17, Length = 88;
    private const float Deck = 9, Storey = 2.9f, Quay = 3.25f;

    public static void Draw(Sketch s)
    {
        // A band's number is the share of the deck height at which its paint ends, so the numbers
        // must rise to 1. Amidships, with Deck at 9, the bands end at 1.26, 6.48, 6.93 and 9 m.
        Hulls.Draw(s, new(Length, Deck, Width), (Color.FromHex("A8402F"), 0.14f), (Color.FromHex("2F6CA8"), 0.72f), (Color.FromHex(Hues.Amber), 0.77f), (Color.White, 1));
        // Going up, a deck gives way 7 m aft but 3.5 m forward, which leaves open deck on the slab
        // below: sterns at -38, -31 and -24, bows at 25, 21.5 and 18.
        for (var deck = 0; deck < 3; deck++)
            DrawDeck(s, Deck + deck * Storey, -38 + deck * 7, 25 - deck * 3.5f, 6.8f - deck * 0.6f);

        const float Top = Deck + 3 * Storey;
        s.Large(Skin.Ribbon, Color.White).Walls(Outlines.Oblong(12, 0, 7, 15), Top, 2.6f, 2.4f).Large(Skin.Paint, Hues.Coral).Box(12, Top + 2.6f, 0, 8.2f, 0.3f, 16);
        DrawFunnel(s, Top);
        DrawRigging(s, Top);
        s.Light(LampKind.Flood, -18, Top + 4, Width / 2).Light(LampKind.Flood, 14, Top + 4, Width / 2);
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
            s.Part(-7, 0, 0, turn, DrawSide);
        DrawGangway(s);
    }

    private static void DrawDeck(Sketch s, float y, float stern, float bow, float half)
    {
        Vector2[] Plan(float more) => Outlines.Of(stern - more * 2, -half - more, bow - 4, -half - more, bow - 1 + more, -half * 0.6f, bow + more, 0, bow - 1 + more, half * 0.6f, bow - 4, half + more, stern - more * 2, half + more);
        s.Large(Skin.Cabins, Color.White).Walls(Plan(0), y, Storey, 2.4f).Large(Skin.Paint, Color.White).Slab(Plan(1.3f), y + Storey - 0.25f, 0.3f);
        var edge = Plan(1.25f);
        for (var i = 0; i < edge.Length; i++)
        {
            var (from, to) = (Pen.At(edge[i], y + Storey), Pen.At(edge[(i + 1) % edge.Length], y + Storey));
            s.Large(Skin.Paint, Color.White).Rod(from + Vector3.UnitY, to + Vector3.UnitY, 0.06f).Rod(from + Vector3.UnitY * 0.55f, to + Vector3.UnitY * 0.55f, 0.035f, 3);
            // A post at 0 or 4.8 m leaves no remainder and starts a storey lower, so it also
            // carries the slab; at 2.4 m it starts at the slab. Every edge begins at 0, so the
            // corners get long posts.
            for (var at = 0f; at < Vector3.Distance(from, to); at += 2.4f)
            {
                var foot = from + Vector3.Normalize(to - from) * at;
                s.Small(Skin.Paint, Color.White).Rod(foot - Vector3.UnitY * (at % 4.8f < 1 ? Storey : 0), foot + Vector3.UnitY, 0.05f, 3);
            }
        }
    }

    private static void DrawFunnel(Sketch s, float y)
    {
        foreach (var (paint, low, tall) in (ReadOnlySpan<(string, float, float)>)[(Hues.Coral, 0, 3), (Hues.White, 3, 2.2f), (Hues.Coral, 5.2f, 1.2f), (Hues.Iron, 6.4f, 0.9f)])
            s.Large(Skin.Paint, paint).Slab(Outlines.Oval(-9, 0, 4, 2.5f), y + low, tall);
        s.Spray(Smoke.Steam, new(-9, y + 7.3f, 0), new(-0.5f, 1, 0), 500);
    }

    // Dressed with flags and bulbs from bow to stern, every day of the year.
    private static void DrawRigging(Sketch s, float top)
    {
        Vector3[] line = [new(-43, Deck + 3, 0), new(-21, top + 10, 0), new(11, top + 13, 0), new(43, Deck + 5, 0)];
        s.Large(Skin.Paint, Color.White);
        foreach (var point in line)
            s.Rod(point with { Y = Deck }, point, 0.16f, 5);
        for (var i = 1; i < line.Length; i++)
        {
            const int Flags = 22;
            // Sags the straight span by a half sine: nothing at either mast, 1.2 m at flag 11 of
            // 22.
            Vector3 On(float flag) => Vector3.Lerp(line[i - 1], line[i], flag / Flags) - Vector3.UnitY * MathF.Sin(flag / Flags * MathF.PI) * 1.2f;
            for (var flag = 0; flag < Flags; flag++)
            {
                s.Large(Skin.Cloth, Hues.Cloth(flag)).Cloth(On(flag + 0.2f), On(flag + 0.95f), new(0, -1.3f, 0), taper: flag % 2);
                s.Large(Skin.Glow, Hues.Bulb).Lump(On(flag).X, On(flag).Y, 0, 0.17f);
            }
        }
    }

    private static void DrawSide(Sketch s)
    {
        const float Side = Width / 2;
        s.Large(Skin.Glow, Hues.White).Text("Good Morning", 0, 4.5f, Side + 0.05f, 1.5f);
        // Turned about x = -7, these reach from -31 to 17 on the ship, inside the stretch where
        // the hull has its full width, so one flat plane at Side fits them.
        for (var x = -24f; x <= 24; x += 2.4f)
            s.Large(Skin.Glow, "7A6440").Plate(Outlines.Oval(x, 7.9f, 0.36f, 0.36f, 8), Side + 0.04f, Side + 0.04f);
        foreach (var x in (ReadOnlySpan<float>)[-16, -6, 4, 14])
        {
            s.Large(Skin.Paint, "F07A2A").Ball(x, Deck + Storey + 1.5f, Side - 0.3f, new Vector3(3.3f, 0.95f, 1.1f), 5).Light(LampKind.Street, x, Deck + 2, Side + 3);
            s.Large(Skin.Paint, Color.White).Box(x, Deck + Storey + 2, Side - 0.3f, 3.4f, 0.6f, 1.3f);
        }
    }

    private static void DrawGangway(Sketch s)
    {
        const float X = 8, Side = Width / 2;
        s.Large(Skin.Paint, "1C2A3A").Box(X, Quay + 0.3f, Side, 2.2f, 2.5f, 0.12f).Large(Skin.Planks, Hues.Wood).Box(X, Quay, Side + 1.6f, 2.2f, 0.25f, 3.4f).Solid();
        foreach (var x in (ReadOnlySpan<float>)[X - 1.1f, X + 1.1f])
            s.Large(Skin.Paint, Hues.White).Box(x, Quay, Side + 1.6f, 0.06f, 1.2f, 3.4f).Solid();
        // The factor 1.15 carries the lines outwards, away from midships: from -40 to -46 and from
        // 34 to 39.1.
        foreach (var x in (ReadOnlySpan<float>)[-40, 34])
            s.Large(Skin.Paint, Hues.Cream).Rod(new(x, Deck, Side * 0.7f), new(x * 1.15f, Quay, Side + 2.5f), 0.07f);
    }
}
