/*
 * Dresses a shop's front in two independent steps: Hang puts up the name board, neon, emblem and
 * perhaps an awning, and PutOut sets wares below a window. NameOf works out where the name stands,
 * and Hang builds the board, neon and awning around that result. Both steps draw from the Chance
 * they are given, and how often depends on the shop, so a new draw shifts whatever is taken from
 * it later.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What a shop shows to the street. The sketch stands in the middle of its front.</summary>
internal static class ShopFronts
{
    /// <summary>
    /// PutOut compares its goods with Fruit by reference to choose their shape, so it must use
    /// these very arrays and no copies.
    /// </summary>
    private static readonly Color[] Fruit = Hues.List("F08A1C F2D03B D2382C 8DB83C"), Catch = Hues.List("A9BCC6 E08A78 7F98A8");

    /// <summary>Name, emblem and awning, which are seen from the end of the street.</summary>
    /// <param name="tall">Of the ground floor.</param>
    public static void Hang(Sketch s, in Front front, float wide, float tall, Color? neon, Chance chance)
    {
        // The front must have a shop; without one the next uses of it fail.
        var shop = front.Shop!;
        var isArch = IsArch(front);
        var (low, high, half) = NameOf(front, wide, tall);
        // On arches the board is just 0.08 wider than the name on each side; elsewhere it spans
        // the front but for 0.1 at each end.
        var board = isArch ? half + 0.08f : wide / 2 - 0.1f;
        var (skin, name) = SignSheets.NameOf(shop);
        // The name lies at 0.235, a little before the board's face at 0.22, so that the two do not
        // share a plane.
        s.Large(Skin.Paint, shop.Paint).Relief(-board, board, low - 0.03f, low + high + 0.03f, 0.22f).Large(skin, Color.White).Picture(name, 0, low, 0.235f, half * 2, high);
        if (neon is { } color)
        {
            s.Large(Skin.Glow, color).Relief(-board, board, low - 0.09f, low - 0.03f, 0.26f).Relief(-board, board, low + high + 0.03f, low + high + 0.09f, 0.26f);
            s.Relief(-board - 0.06f, -board, 0.3f, low + high, 0.26f).Relief(board, board + 0.06f, 0.3f, low + high, 0.26f);
        }

        var size = tall > 4.5f ? 1.25f : 1;
        // It is turned by 90 degrees to face along the street. Its lower edge never goes below
        // 2.45: a floor of 4 gives 2.9, one of 3 would give 1.9 and is raised.
        s.Part(wide / 2 - 0.15f, Math.Max(tall - size - 0.1f, 2.45f), 0.2f + size / 2, 90, side => side.Large(Skin.Emblems, Color.White).Picture(SignSheets.EmblemOf(shop), 0, 0, 0, size, size, isHanging: true));
        // The chance is drawn only if the front has at most three bays and no arch. Tables, crates
        // and buckets raise it from 0.25 to 0.85.
        if (front.Bays <= 3 && !isArch && chance.Is(shop.Trade.Fitting == Fitting.Tables || shop.Trade.Wares is Wares.Crates or Wares.Buckets ? 0.85f : 0.25f))
            Awning(s, wide - 0.7f, low - 0.05f, shop.Paint);
    }

    /// <summary>Where its name stands: lower edge, height and half the width.</summary>
    public static (float Low, float High, float Half) NameOf(in Front front, float wide, float tall)
    {
        // A floor of 4 gives 0.76, one of 3 is raised to 0.6 and one of 5 cut to 0.85. The width
        // limit comes last and may go below 0.6, so the name always leaves 0.25 free on each side.
        var high = Math.Min(Math.Clamp(tall * 0.19f, 0.6f, 0.85f), (wide - 0.5f) / SignSheets.NameAspect);
        return (tall - high - (IsArch(front) ? -0.12f : 0.1f), high, high * SignSheets.NameAspect / 2);
    }

    private static bool IsArch(in Front front) => front.Skin is Skin.ArcadeWindow or Skin.Portico;

    public static void Awning(Sketch s, float wide, float y, Color paint)
    {
        const float Reach = 1.15f, Drop = 0.32f, Hem = 0.22f, Repeat = 2.4f;
        // Repeats are rounded to eighths, so the pattern ends at the same steps at any width: 5
        // wide gives 2.08, which becomes 2.125.
        var (row, repeats) = (SignSheets.AwningFor(paint), MathF.Round(wide / Repeat * 8) / 8);
        var fold = float.Lerp(row.Min.Y, row.Max.Y, 0.4f);
        Vector3 At(float side, float down, float z) => s.At(side * wide / 2, y - down, z);
        var pen = s.Shade(y, 0.1f, Reach, wide, Drop).LargePen.With(Skin.Awnings);
        pen.Quad(At(1, Drop, Reach), At(1, 0, 0.1f), At(-1, 0, 0.1f), At(-1, Drop, Reach), new(0, fold), new(repeats, row.Max.Y), Pen.Pinned, Pen.Pinned);
        // The hem hangs straight down from the slope's front edge. Both meet at the fold, 0.4 up
        // the row, so the pattern runs on without a jump.
        pen.Quad(At(1, Drop + Hem, Reach), At(1, Drop, Reach), At(-1, Drop, Reach), At(-1, Drop + Hem, Reach), new(0, row.Min.Y), new(repeats, fold), 1, Pen.Pinned);
    }

    /// <summary>Wares below one window. They keep close to the wall, where nobody walks.</summary>
    public static void PutOut(Sketch s, Shop shop, Chance chance)
    {
        // Barrels stand left of the middle, so their barrier is narrower and centred at -0.45,
        // between the two. Shrubs set one barrier per pot below, which leaves the way between them
        // open.
        if (shop.Trade.Wares is not (Wares.None or Wares.Shrubs))
            s.Barrier(shop.Trade.Wares == Wares.Barrels ? -0.45f : 0, -0.2f, 0.22f, shop.Trade.Wares == Wares.Barrels ? 1.1f : 2, 1, 0.44f);
        switch (shop.Trade.Wares)
        {
            case Wares.Crates:
                var goods = shop.Trade.Id == "fish" ? Catch : Fruit;
                s.Small(Skin.Planks, Hues.Wood).Leaning(-1, 1, -0.2f, 0.55f, 0.42f);
                for (var crate = -1; crate <= 1; crate++)
                {
                    // The colour is picked once per crate, so its three pieces match. Crates are
                    // 0.6 wide at steps of 0.66, which leaves gaps of 0.06.
                    s.Small(Skin.Planks, Hues.White).Leaning(crate * 0.66f - 0.3f, crate * 0.66f + 0.3f, 0.55f, 0.71f, 0.46f).Small(Skin.Paint, chance.Pick(goods));
                    for (var piece = -1; piece <= 1; piece++)
                        s.SmallPen.Lump(s.At(crate * 0.66f + piece * 0.18f, 0.74f, 0.3f), goods == Fruit ? new(0.1f) : new(0.14f, 0.05f, 0.14f), 1, 0.8f);
                }

                break;
            case Wares.Buckets:
                // Gives four buckets, at -0.9, -0.3, 0.3 and 0.9.
                for (var x = -0.9f; x < 1; x += 0.6f)
                {
                    var tall = chance.Range(0.3f, 0.6f);
                    GardenThings.Flowers(s.Small(Skin.Metal, "9FB0B4").Post(x, -0.1f, 0.26f, 0.12f, tall + 0.1f, 0.17f), x, tall + 0.15f, 0.26f, 0.27f, chance.Below(6));
                }

                break;
            case Wares.Boxes:
                s.Small(Skin.Planks, "A87850").Leaning(-0.8f, 0.8f, -0.2f, 0.62f, 0.4f);
                // Seven pieces fit, from -0.72 to 0.54; the last ends at 0.72, as far from the
                // box's edge as the first.
                for (var x = -0.72f; x < 0.6f; x += 0.21f)
                    s.Small(Skin.Paint, Hues.Cloth(chance.Below(7)) * 0.8f).Leaning(x, x + 0.18f, 0.62f, chance.Range(0.8f, 0.92f), 0.33f);
                break;
            case Wares.Board:
                s.Small(Skin.Planks, Hues.Wood).Leaning(-1, 0.2f, 0.4f, 0.46f, 0.38f).Leaning(-0.92f, -0.84f, -0.2f, 0.4f, 0.34f).Leaning(0.04f, 0.12f, -0.2f, 0.4f, 0.34f);
                s.Leaning(0.5f, 1.12f, -0.2f, 1.05f, 0.26f).Small(Skin.Paint, "26302E").Relief(0.55f, 1.07f, 0.3f, 1, 0.27f);
                s.Small(Skin.Paint, Hues.White).Text("Open", 0.81f, 0.76f, 0.28f, 0.11f).Small(Skin.Paint, Hues.Amber).Text("Ждём", 0.81f, 0.48f, 0.28f, 0.11f);
                break;
            case Wares.Barrels:
                foreach (var x in (ReadOnlySpan<float>)[-0.75f, -0.15f])
                    s.Small(Skin.Planks, "C89868").Turn(x, 0.28f, 9, 0.2f, -0.2f, 0.27f, 0.4f, 0.21f, 0.78f, 0, 0.76f);
                break;
            case Wares.Shrubs:
                foreach (var x in (ReadOnlySpan<float>)[-1.1f, 1.1f])
                    s.Small(Skin.Paint, shop.Paint).Post(x, -0.2f, 0.28f, 0.16f, 0.65f, 0.24f).Barrier(x, -0.2f, 0.24f, 0.44f, 1.3f, 0.48f).Leafy().Small(Skin.LimeCrown, Color.White).Tuft(x, 0.7f, 0.32f, 0.75f).Tuft(x, 1.08f, 0.32f, 0.6f);
                break;
        }
    }
}
