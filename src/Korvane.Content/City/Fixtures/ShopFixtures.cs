/*
 * Gives shops a moving sign or ornament that suits their trade. Fixtures.Draw calls Draw once for
 * each shop front, with a sketch at one end of it and a chance made from that place. Draw chooses
 * by the trade's id and shifts the sketch to the right height, and the chosen method draws still
 * parts directly and moving ones through Moving. Balloons also serves kiosks, playgrounds and
 * beach huts, and brackets and stovepipes are borrowed from HouseFixtures.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What a trade keeps moving to be noticed.</summary>
internal static class ShopFixtures
{
    /// <summary>The sketch stands at one end of the shop's front.</summary>
    /// <param name="ceiling">Of the ground floor.</param>
    public static void Draw(Sketch s, Trade trade, float ceiling, bool hasUpperFloor, Chance chance)
    {
        // Trades without a case get nothing. What hangs at the ceiling's height or above it asks
        // for an upper floor first, since otherwise there might be no wall behind it; chance is
        // asked only after that.
        switch (trade.Id)
        {
            case "barber": s.Part(0, 1.6f, 0, 0, BarberPole); break;
            case "chemist": s.Part(0, ceiling - 0.6f, 0, 0, wall => Cross(wall, chance)); break;
            // Above the emblem that hangs there.
            case "bar" when hasUpperFloor && chance.Is(0.5f): s.Part(0, ceiling + 0.1f, 0, 0, wall => MirrorBall(wall, chance)); break;
            case "fish" or "nets" when hasUpperFloor: s.Part(0, ceiling + 0.1f, 0, 0, wall => Puffer(wall, chance)); break;
            case "toys" or "gelato" when chance.Is(0.6f): s.Part(0, 0.9f, 0.2f, 0, wall => Balloons(wall, chance)); break;
            case "soup" or "bakery" when hasUpperFloor && chance.Is(0.4f): s.Part(0, ceiling, 0, 0, wall => HouseFixtures.Stovepipe(wall, chance)); break;
        }
    }

    public static void BarberPole(Sketch s) => s.Large(Skin.Metal, "C9D2D4").Box(0, -0.15f, 0.28f, 0.26f, 0.1f, 0.56f).Box(0, 1.25f, 0.28f, 0.26f, 0.1f, 0.56f)
        .Moving(0, 0, 0.4f, Mover.Spin(Vector3.UnitY, 3), static pole =>
        {
            for (var piece = 0; piece < 24; piece++)
            {
                // Eight pieces make one turn, so 24 wind three times around the pole. The stripe
                // runs from -0.05 to 1.25, exactly between the two caps. The point given as inside
                // is on the axis, which tells Face which way is out.
                var (start, end, up) = (AroundPole(piece), AroundPole(piece + 1), Vector3.UnitY * 0.1f);
                pole.Large(Skin.Paint, Hues.Coral).Face(start, end, end + up, start + up, inside: start with { X = 0, Z = 0 });
            }

            // With 0.11 the pole stays within the stripe's 0.122.
            pole.Large(Skin.Glow, "B0A898").Post(0, -0.05f, 0, 0.11f, 1.3f, sides: 8);
        });

    /// <summary>Where the stripe's lower edge is after so many eighths of a turn.</summary>
    private static Vector3 AroundPole(int eighths) => Pen.At(Outlines.Around(eighths * 45) * 0.122f, eighths * 0.05f - 0.05f);

    public static void MirrorBall(Sketch s, Chance chance) => HouseFixtures.Bracket(s, 1.4f, 1).Moving(0, 0.7f, 0.95f, Mover.Spin(Vector3.UnitY, chance.Range(4, 6)), static mirrors =>
    {
        mirrors.Small(Skin.Metal, "8890A0").Ball(0, 0, 0, 0.4f).Rod(default, new(0, 0.7f, 0), 0.012f, 3).Small(Skin.Glow, "E8F0FF");
        for (var spark = 0; spark < 26; spark++)
        {
            // Heights go from -0.325 to 0.325, and the root gives the distance at which a facet
            // sits just outside the ball of 0.4. It needs y to stay within about 0.41: a spark
            // numbered 29 would be at 0.429 and give NaN. Turns of 137.5 degrees keep the facets
            // from lining up.
            var y = (spark - 12.5f) * 0.026f;
            mirrors.Part(0, y, 0, spark * 137.5f, facet => facet.Plate(Outlines.Oblong(0, 0, 0.09f, 0.09f), MathF.Sqrt(0.17f - y * y), MathF.Sqrt(0.17f - y * y)));
        }
    });

    /// <summary>A blowfish of paper that takes a deep breath, and lets it out again.</summary>
    public static void Puffer(Sketch s, Chance chance) => HouseFixtures.Bracket(s, 1.8f, 1).Rod(new(0, 1.8f, 0.95f), new(0, 0.9f, 0.95f), 0.012f, 3).Moving(0, 0.85f, 0.95f, Mover.Breathe(0.3f, chance.Range(4, 6)), static puffer =>
    {
        puffer.Small(Skin.Paint, "E8A838").Ball(0, 0, 0, new Vector3(0.36f, 0.34f, 0.42f), 5).Small(Skin.Paint, Hues.Cream).Ball(0, -0.05f, 0.02f, new Vector3(0.34f, 0.33f, 0.4f), 5);
        for (var spine = 0; spine < 28; spine++)
        {
            var (y, at) = (0.9f - spine * 0.066f, Outlines.Around(spine * 137.5f));
            // A direction of length 1, as long as y stays between -1 and 1; here it ends at about
            // -0.88. Spines begin at 0.3, inside the body, and end at 0.47, beyond its longest
            // radius of 0.42.
            var way = Pen.At(at * MathF.Sqrt(1 - y * y), y);
            puffer.Rod(way * 0.3f, way * 0.47f, 0.014f, 3);
        }

        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            puffer.Small(Skin.Paint, Hues.White).Ball(side * 0.26f, 0.13f, 0.22f, 0.09f).Small(Skin.Paint, Hues.Iron).Ball(side * 0.33f, 0.14f, 0.25f, 0.045f);
        // The quarter turn lays the plates' x along the body, with the tail fin at the end away
        // from the mouth.
        puffer.Small(Skin.Paint, Hues.Coral).Ball(0, -0.02f, 0.42f, new Vector3(0.09f, 0.07f, 0.05f))
            .Part(0, 0, 0, 90, static tail => tail.Plate(Outlines.Of(0.38f, 0, 0.66f, 0.2f, 0.6f, 0, 0.66f, -0.2f), -0.015f, 0.015f).Plate(Outlines.Of(-0.08f, 0.3f, 0.2f, 0.5f, 0.24f, 0.24f), -0.015f, 0.015f));
    });

    /// <summary>Tied to the sketch's foot.</summary>
    public static void Balloons(Sketch s, Chance chance) => s.Moving(0, 0, 0, Mover.Rock(Vector3.Normalize(new(0.3f, 0.5f, 1)), 12, chance.Range(3, 4.5f)), static balloons =>
    {
        for (var balloon = 0; balloon < 5; balloon++)
        {
            // The shift of 0.45 holds the bunch off the wall: at rest the nearest a balloon can
            // come is 0.45 - 0.24 - 0.18 = 0.03. Each is 0.16 higher than the last.
            var at = Pen.At(Outlines.Around(balloon * 144) * 0.24f + Vector2.UnitY * 0.45f, 1.9f + balloon * 0.16f);
            balloons.Small(Skin.Paint, Hues.White).Rod(default, at, 0.005f, 3).Small(Skin.Metal, Color.Lerp(Hues.Cloth(balloon), Color.White, 0.15f)).Ball(at.X, at.Y, at.Z, new Vector3(0.18f, 0.22f, 0.18f));
        }
    });

    /// <summary>
    /// The arms reach 0.45 from the middle, so while turning at 0.85 they clear the wall by 0.4.
    /// </summary>
    private static void Cross(Sketch s, Chance chance) => HouseFixtures.Bracket(s, 1.5f, 0.9f).Moving(0, 1, 0.85f, Mover.Spin(Vector3.UnitY, chance.Range(4, 6)), static cross =>
        cross.Small(Skin.Glow, "30C878").Plate(Outlines.Oblong(0, 0, 0.9f, 0.3f), -0.06f, 0.06f).Plate(Outlines.Oblong(0, 0, 0.3f, 0.9f), -0.06f, 0.06f));
}
