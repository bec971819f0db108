/*
 * Draws what stands on a quay into a Sketch, in metres around the sketch's own origin with y
 * upwards. Each method stands alone and keeps no state; variety comes from the Chance handed in,
 * so the order of its draws is part of the result. Paints is the one thing shared, and the port
 * and salt yards pick from it too. Calls chain on the sketch, and a shape takes the skin and
 * colour chosen last.
 */
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What lies about on quays.</summary>
internal static class HarbourThings
{
    public static Color[] Paints { get; } = Hues.List("C65B3A 2F7F93 D9A441 6D7880 8FA05A B84B4B E8E2D6 3F6FA8");

    /// <summary>
    /// After x, z and the number of sides, Turn takes pairs of radius and height from the bottom
    /// up. Here the foot is 0.26 wide at height 0, the neck 0.17 at 0.48, and radius 0 at 0.72
    /// closes the top.
    /// </summary>
    public static void Bollard(Sketch s) => s.Small(Skin.Metal, Hues.Iron).Turn(0, 0, 9, 0.26f, 0, 0.18f, 0.1f, 0.17f, 0.48f, 0.28f, 0.58f, 0.2f, 0.7f, 0, 0.72f).Solid();

    public static void Telescope(Sketch s)
    {
        s.Small(Skin.Metal, Hues.Teal).Post(0, 0, 0, 0.14f, 1.3f, 0.05f).Solid();
        s.Small(Skin.Metal, "D8B068").Drum(new(0, 1.36f, -0.3f), new(0, 1.46f, 0.35f), 0.08f);
    }

    /// <summary>Crates, barrels and a coil of rope.</summary>
    public static void Cargo(Sketch s, Chance chance)
    {
        s.Large(Skin.Planks, Hues.White).Box(0, 0, 0, 1.1f, 0.9f, 1.1f, chance.Range(0, 20), 1.6f).Solid();
        // Its base is at 0.9, the height of the large crate, so it stands on that one.
        s.Small(Skin.Planks, Color.Lerp(chance.Pick(Paints), Color.White, 0.4f)).Box(0.1f, 0.9f, 0, 0.75f, 0.55f, 0.7f, chance.Range(20, 60), 1.4f);
        // Starting at 0 or 1 gives three barrels or two. They stand in a zigzag: (1.1, -0.5),
        // (1.65, 0) and (1.1, 0.5).
        for (var i = chance.Below(2); i < 3; i++)
        {
            var (x, z) = (1.1f + i % 2 * 0.55f, i * 0.5f - 0.5f);
            s.Small(Skin.Paint, chance.Pick(Paints)).Turn(x, z, 9, 0.27f, 0, 0.33f, 0.3f, 0.33f, 0.6f, 0.27f, 0.9f, 0, 0.88f).Solid();
        }

        s.Small(Skin.Wheat, Hues.Cream).Turn(-1.2f, 0.2f, 9, 0.42f, 0, 0.45f, 0.12f, 0.36f, 0.24f, 0.22f, 0.2f, 0.18f, 0);
    }

    /// <summary>What the gulls have left.</summary>
    public static void Luggage(Sketch s, Chance chance)
    {
        s.Small(Skin.Planks, Hues.Wood).Box(0, 0.24f, 0, 0.85f, 0.06f, 1.5f).Barrier(0, 0, 0, 0.9f, 1, 1.5f).Small(Skin.Metal, Hues.Iron);
        // These shapes use the iron chosen at the end of the line above. Each z places an axle
        // along the cart and, times 0.7, also serves as the x of a handle post: 0.385, just under
        // the crossbar's end at 0.39.
        foreach (var z in (ReadOnlySpan<float>)[-0.55f, 0.55f])
            s.Drum(new(-0.45f, 0.12f, z), new(0.45f, 0.12f, z), 0.12f).Rod(new(z * 0.7f, 0.3f, -0.75f), new(z * 0.7f, 1.2f, -0.85f), 0.02f);
        s.Rod(new(-0.39f, 1.2f, -0.85f), new(0.39f, 1.2f, -0.85f), 0.02f);
        // Whole-number division stacks the cases in pairs: i / 2 gives rows 0, 0, 1, 1, 2 at
        // heights 0.3, 0.56 and 0.82, so the fifth lies alone on top.
        for (var i = 0; i < 5; i++)
            s.Small(Skin.Paint, chance.Pick(Paints) * 0.85f).Box(0, 0.3f + i / 2 * 0.26f, i % 2 * 0.7f - 0.33f, 0.74f - i * 0.04f, 0.25f, 0.55f, chance.Range(-12, 12));
    }

    /// <summary>For sailors, and for those who say they were.</summary>
    public static void Bar(Sketch s, Chance chance)
    {
        var paint = chance.Pick(Paints);
        s.Large(Skin.Shop, Color.Lerp(paint, Color.White, 0.5f)).Walls(Outlines.Oblong(0, -1.5f, 9, 6), -0.1f, 3.5f, room: Trades.RoomOf("bar")).Barrier(0, -0.5f, -1.5f, 9, 4, 6).Large(Skin.RoofTiles, "B86A4C").Roof(0, 3.4f, -1.2f, 10, 1.9f, 7.6f);
        // The board's face is at 2.4 + 0.06 = 2.46, and the letters need their 2.48 to stay in
        // front of it.
        s.Large(Skin.Paint, Hues.Navy).Box(0, 3.5f, 2.4f, 6.4f, 0.95f, 0.12f).Large(Skin.Glow, Hues.Bulb).Text(chance.Pick((string[])["Dry Dock", "Узелок", "Low Tide", "Два буя", "Wet Cat"]), 0, 3.7f, 2.48f, 0.55f).Light(LampKind.Lantern, 0, 3, 3);
        foreach (var x in (ReadOnlySpan<float>)[-3, 3])
            s.Small(Skin.Planks, Hues.Wood).Turn(x, 3.6f, 9, 0.33f, 0, 0.42f, 0.5f, 0.33f, 1, 0.55f, 1.02f, 0, 1.05f).Solid();
    }
}
