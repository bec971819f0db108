/*
 * Draws the yards of the port: stacked containers, the crane over them, forklifts and loaded
 * pallets, with paints from HarbourThings. Forklift draws a machine at rest around its own origin,
 * facing +z. Shunting adds a driver and slides the whole along z, rising by half the difference of
 * the ground at 3 m ahead and behind, so that it follows a slope. Heights are mostly sums of the
 * parts below, so a changed size has to be carried upwards.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What works in the yards of the port.</summary>
internal static class PortThings
{
    private static readonly string[] Lines = ["Anse Line", "Соль-транс", "Gull Cargo", "Лимон", "Far & Back", "Южный путь"];

    public static void Containers(Sketch s, Chance chance)
    {
        // Lanes are 2.6 apart and boxes 2.44 wide, which leaves a gap of 0.16.
        for (var lane = -1; lane <= 1; lane++)
        {
            // From 0 to 3 boxes; 0 leaves the lane empty, and then it must get no barrier either.
            var levels = chance.Below(4);
            for (var level = 0; level < levels; level++)
            {
                // Of the numbers drawn, one in seven is a valid index into Lines; the others mean
                // a box without a name. The number is drawn for the middle lane too, although that
                // lane is never lettered.
                var (paint, line) = (Looks.Vary(chance.Pick(HarbourThings.Paints), ref chance), chance.Below(Lines.Length * 7));
                s.Large(Skin.Container, paint).Box(lane * 2.6f, level * 2.62f, 0, 2.44f, 2.6f, 12, tile: 4);
                // lane * 90 turns the text to the outer side of its row. Its 1.25 is just outside
                // the box's half width of 1.22, and pale boxes get dark letters.
                if (lane != 0 && line < Lines.Length)
                    s.Part(lane * 2.6f, level * 2.62f, 0, lane * 90, side => side.Small(Skin.Paint, paint.B > 0.75f ? Hues.Navy : Hues.White).Text(Lines[line], 0, 0.9f, 1.25f, 0.8f));
            }

            // One block stands for the whole stack: three boxes make it 7.86 high.
            if (levels > 0)
                s.Barrier(lane * 2.6f, 0, 0, 2.44f, levels * 2.62f, 12);
        }
    }

    /// <summary>Stands astride two rows of boxes and carries one from the left to the right and back.</summary>
    public static void Gantry(Sketch s, Chance chance)
    {
        const float Half = 9, High = 15;
        var paint = chance.Pick((string[])[Hues.Amber, Hues.Coral, "3F8FA8"]);
        foreach (var z in (ReadOnlySpan<float>)[-4, 4])
        {
            s.Large(Skin.Metal, paint).Box(0, High, z, Half * 2 + 2, 1.3f, 0.9f);
            // The legs start at 1, inside feet that reach from -0.6 to 1.2, so no gap shows
            // between them.
            foreach (var x in (ReadOnlySpan<float>)[-Half, Half])
                s.Large(Skin.Metal, paint).Box(x, 1, z, 0.7f, High - 1, 0.8f).Large(Skin.Paint, Hues.Iron).Box(x, -0.6f, z, 0.9f, 1.8f, 2.2f).Solid();
        }

        foreach (var x in (ReadOnlySpan<float>)[-Half, Half])
            s.Large(Skin.Metal, paint).Box(x, 3, 0, 0.6f, 0.7f, 8).Box(x, High, 0, 0.7f, 1, 8).Large(Skin.Glow, "FFE9C4").Box(x * 0.8f, High - 0.4f, 4, 1.2f, 0.4f, 0.7f);
        // A slide of 6 keeps the trolley, 1.5 to each side, at 7.5 or less, clear of the legs at
        // 9.
        s.Light(LampKind.Flood, 0, High - 1, 0).Moving(0, High, 0, Mover.Slide(Vector3.UnitX * 6, chance.Range(22, 36)), trolley =>
        {
            trolley.Large(Skin.Paint, Hues.White).Box(0, 1.3f, 0, 3, 1.5f, 8.6f).Large(Skin.Paint, Hues.Iron).Rod(new(0, 1.3f, 2.5f), new(0, -3, 4), 0.07f, 3).Rod(new(0, 1.3f, -2.5f), new(0, -3, -4), 0.07f, 3);
            // The box's top is at -7.6 + 2 + 2.6 = -3, where the ropes end. It hangs inside the
            // trolley's sketch and so travels with it.
            trolley.Part(0, -7.6f, 0, 0, box => box.Large(Skin.Container, chance.Pick(HarbourThings.Paints)).Box(0, 2, 0, 2.44f, 2.6f, 12, tile: 4));
        });
    }

    public static void Forklift(Sketch s)
    {
        const float Half = 0.54f;
        // The turn of -90 lays the outlines along the machine: their x becomes its length, with
        // the tail at -1.3, and the two depths given to Plate become its width.
        s.Barrier(0, 0, 0.3f, 1.2f, 2.1f, 3).Part(0, 0, 0, -90, side =>
        {
            // A hood below the seat, a step, and the weight that keeps it from tipping over.
            side.Large(Skin.Metal, Hues.Amber).Plate(Outlines.Of(-0.95f, 0.3f, 0.42f, 0.3f, 0.5f, 0.95f, 0.36f, 0.95f, 0.28f, 0.5f, -0.02f, 0.5f, -0.08f, 0.96f, -0.95f, 1), -Half, Half);
            side.Large(Skin.Metal, "3A4044").Plate(Outlines.Of(-1.3f, 0.42f, -1.18f, 0.28f, -0.9f, 0.28f, -0.9f, 1.04f, -1.16f, 1, -1.3f, 0.84f), -Half - 0.02f, Half + 0.02f);
            side.Small(Skin.Paint, "24282C").Plate(Outlines.Of(-0.78f, 0.98f, -0.2f, 0.98f, -0.2f, 1.08f, -0.62f, 1.1f, -0.72f, 1.58f, -0.82f, 1.58f), -0.24f, 0.24f);
        });
        s.Small(Skin.Metal, "3A4044").Rod(new(0, 0.95f, 0.4f), new(0, 1.22f, 0.2f), 0.025f).Drum(new(0, 1.21f, 0.21f), new(0, 1.24f, 0.19f), 0.17f);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Small(Skin.Metal, "3A4044").Rod(new(x * 0.5f, 1, -0.95f), new(x * 0.47f, 2.1f, -0.72f), 0.035f).Rod(new(x * 0.5f, 0.92f, 0.45f), new(x * 0.47f, 2.1f, 0.2f), 0.035f).Rod(new(x * 0.47f, 2.1f, -0.74f), new(x * 0.47f, 2.1f, 0.22f), 0.04f);
            // Still in the metal of the line above: mast, strut and fork. The fork's top is at
            // 0.12 + 0.05 = 0.17.
            s.Box(x * 0.34f, 0.1f, 0.72f, 0.09f, 2.5f, 0.16f).Rod(new(x * 0.44f, 0.6f, 0.4f), new(x * 0.4f, 1.1f, 0.68f), 0.04f).Box(x * 0.28f, 0.12f, 1.35f, 0.12f, 0.05f, 1.15f);
            // A wheel's centre is as high as its radius, so the large front wheels and the small
            // rear ones both touch the ground.
            foreach (var (z, radius) in (ReadOnlySpan<(float, float)>)[(0.38f, 0.33f), (-0.86f, 0.26f)])
                s.Small(Skin.Paint, "1E2022").Drum(new(x * 0.4f, radius, z), new(x * 0.62f, radius, z), radius, 14).Small(Skin.Metal, "D8DCDE").Drum(new(x * 0.5f, radius, z), new(x * 0.64f, radius, z), radius * 0.5f, 9);
            s.Small(Skin.Glow, Hues.Bulb).Box(x * 0.42f, 1.92f, 0.28f, 0.14f, 0.12f, 0.06f).Small(Skin.Paint, "C8382C").Box(x * 0.4f, 0.9f, -1.32f, 0.14f, 0.1f, 0.04f);
        }

        s.Small(Skin.Metal, "3A4044").Box(0, 2.52f, 0.72f, 0.8f, 0.08f, 0.16f).Box(0, 0.25f, 0.82f, 0.92f, 0.07f, 0.06f).Box(0, 0.62f, 0.82f, 0.92f, 0.07f, 0.06f);
        // Six bars, from -0.7 to 0.2, close the roof between the two side rails.
        for (var bar = -0.7f; bar < 0.25f; bar += 0.18f)
            s.Box(0, 2.1f, bar, 0.94f, 0.03f, 0.05f);
        // The pallet lies on the fork at 0.17, and the crate on the pallet at 0.17 + 0.13 = 0.3.
        s.Small(Skin.Planks, Hues.Wood).Box(0, 0.17f, 1.42f, 1.15f, 0.13f, 1).Small(Skin.Planks, Hues.White).Box(0, 0.3f, 1.42f, 1.05f, 0.82f, 0.92f, tile: 1.6f).Small(Skin.Glow, "FF9A3A").Post(0, 2.14f, -0.5f, 0.08f, 0.14f);
    }

    /// <summary>A forklift whose driver can't decide where the crate should go.</summary>
    public static void Shunting(Sketch s, Chance chance) =>
        s.Moving(0, 0, 0, Mover.Slide(new(0, (s.GroundAt(0, 3) - s.GroundAt(0, -3)) / 2, 3), chance.Range(11, 17)), forklift => Forklift(forklift.Part(0, 1.05f, -0.32f, 0, FarmyardThings.Driver)));

    /// <summary>Sacks and drums of cable that wait for their lorry.</summary>
    public static void Pallets(Sketch s, Chance chance)
    {
        foreach (var x in (ReadOnlySpan<float>)[-1.3f, 0])
        {
            var tall = chance.Range(0.7f, 1.7f);
            // The pallet is sunk by 0.1 against uneven ground and ends at 0.16, where the load
            // begins.
            s.Small(Skin.Planks, Hues.Wood).Box(x, -0.1f, 0, 1.2f, 0.26f, 1.2f, tile: 1.2f).Large(Skin.Stone, Color.Lerp(chance.Pick(HarbourThings.Paints), Color.White, 0.65f)).Box(x, 0.16f, 0, 1.1f, tall, 1.1f, tile: 1.8f).Solid();
        }

        s.Small(Skin.Paint, chance.Pick(HarbourThings.Paints) * 0.7f).Drum(new(1.4f, 0.7f, -0.35f), new(1.4f, 0.7f, 0.35f), 0.5f).Barrier(1.4f, 0, 0, 1.3f, 1.4f, 0.9f);
        // The two discs start where the cable ends, at -0.35 and 0.35, and are wider than it: 0.72
        // against 0.5.
        foreach (var z in (ReadOnlySpan<float>)[-0.42f, 0.35f])
            s.Small(Skin.Planks, Hues.White).Drum(new(1.4f, 0.7f, z), new(1.4f, 0.7f, z + 0.07f), 0.72f, 12);
    }
}
