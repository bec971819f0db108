/*
 * Furnishes a square: café tables, boards, kiosks, a fair gate and the paving of the ferry square.
 * Table is put together from TableAlone and Chair, and TableAlone adds a Parasol, which other
 * classes can use by itself. Variety comes from a seed and not from chance, so the same seed gives
 * the same thing. Things to be read or seen from several sides are drawn once in a lambda and
 * repeated in turned parts.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What makes people stay on a square.</summary>
internal static class SquareThings
{
    /// <summary>
    /// Trade is the key by which Kiosk finds the room shown behind its windows.
    /// </summary>
    private static readonly (string Name, string RussianName, string Paint, string Trade)[] Kiosks =
        [("Tickets", "Билеты", Hues.Navy, "nets"), ("Papers", "Газеты", Hues.Green, "books"), ("Gelato", "Мороженое", Hues.Coral, "gelato")];

    /// <summary>With two chairs; all but every fourth have a parasol.</summary>
    public static void Table(Sketch s, int seed)
    {
        // One seed goes to all three, so chairs and parasol have the same cloth.
        TableAlone(s, seed);
        Chair(s, seed, turn: 0);
        Chair(s, seed, turn: 180);
    }

    public static void TableAlone(Sketch s, int seed)
    {
        // Seeds 3, 7, 11 and so on go without. The seed should not be negative, as the remainder
        // would then be negative too.
        if (seed % 4 != 3)
            Parasol(s, Hues.Cloth(seed % 4), 1.55f, 2.7f);
        s.Small(Skin.Metal, Hues.Iron).Turn(0, 0, 6, 0.24f, 0, 0.035f, 0.06f, 0.035f, 0.72f);
        s.Small(Skin.Paint, Hues.Cream).Turn(0, 0, 12, 0.4f, 0.71f, 0.42f, 0.75f, 0, 0.75f);
        s.Small(Skin.Paint, Hues.White).Post(0.1f, 0.75f, 0.22f, 0.035f, 0.07f, 0.085f).Post(-0.1f, 0.75f, -0.22f, 0.035f, 0.07f, 0.085f);
        s.Small(Skin.Glow, Hues.Bulb).Post(0.2f, 0.75f, -0.03f, 0.035f, 0.1f);
    }

    /// <param name="turn">On which side of its table, in degrees.</param>
    public static void Chair(Sketch s, int seed, float turn) => s.Part(0, 0, 0, turn, chair =>
    {
        // The chair is drawn 0.8 m from the middle with its back further out, so turning the part
        // carries it round the table and keeps it facing inwards.
        chair.Small(Skin.Paint, Hues.Cloth(seed % 4)).Post(0, 0.43f, -0.8f, 0.22f, 0.04f, sides: 9).Box(0, 0.74f, -1.03f, 0.38f, 0.13f, 0.025f).Small(Skin.Metal, Hues.Iron);
        foreach (var x in (ReadOnlySpan<float>)[-0.17f, 0.17f])
            chair.Rod(new(x * 1.2f, 0, -0.6f), new(x, 0.43f, -0.68f), 0.014f).Rod(new(x * 1.2f, 0, -0.98f), new(x, 0.86f, -1.01f), 0.014f);
    });

    /// <param name="height">Below 2.5 m, there is no room for the camera of whoever stands there.</param>
    public static void Parasol(Sketch s, Color cloth, float radius, float height)
    {
        s.Large(Skin.Paint, Hues.Wood).Post(0, 0, 0, 0.025f, height + 0.55f, sides: 4).Shade(height - 0.2f, -radius, radius, radius * 2);
        // The cloth rises from the rim at height - 0.1 to its peak at height + 0.45, and the hem
        // hangs 0.16 below the rim: for 2.7 m its lowest edge is at 2.44.
        var (top, hem) = (new Vector3(0, height + 0.45f, 0), Vector3.UnitY * 0.16f);
        for (var i = 0; i < 8; i++)
        {
            // Eight panels of 45 degrees. Giving the peak twice folds a four-cornered panel into a
            // triangle; an even number of panels keeps the two colours alternating all the way
            // round.
            var (a, b) = (Pen.At(Outlines.Around(i * 45) * radius, height - 0.1f), Pen.At(Outlines.Around(i * 45 + 45) * radius, height - 0.1f));
            s.Large(Skin.Canvas, i % 2 == 0 ? cloth : Color.FromHex(Hues.Cream)).Canopy(a, top, top, b).Canopy(a - hem, a, b, b - hem);
        }
    }

    public static void MenuBoard(Sketch s)
    {
        s.Small(Skin.Planks, Hues.Wood).Box(0, 0, 0, 0.66f, 1.15f, 0.05f).Solid().Rod(new(0, 1.05f, 0), new(0, 0, -0.45f), 0.025f);
        // The dark panel's front is at 0.035 and the writing at 0.04, just clear of it.
        s.Small(Skin.Paint, "26302E").Box(0, 0.28f, 0.02f, 0.56f, 0.8f, 0.03f);
        s.Small(Skin.Paint, Hues.White).Text("Soup", 0, 0.9f, 0.04f, 0.12f).Text("of the day", 0, 0.79f, 0.04f, 0.055f).Text("Суп дня", 0, 0.5f, 0.04f, 0.07f);
        // These lines fall between the white ones by height; they are grouped by colour, not in
        // reading order.
        s.Small(Skin.Paint, Hues.Amber).Text("Again", 0, 0.66f, 0.04f, 0.075f).Text("Опять", 0, 0.37f, 0.04f, 0.075f);
    }

    /// <summary>Before a gun shop.</summary>
    public static void Target(Sketch s) => s.Large(Skin.Planks, Hues.Wood).Post(0, 0, 0, 0.05f, 1.2f)
        .Large(Skin.Paint, Hues.White).Drum(new(0, 1.5f, 0), new(0, 1.5f, 0.06f), 0.5f).Large(Skin.Paint, Hues.Coral).Drum(new(0, 1.5f, 0), new(0, 1.5f, 0.08f), 0.28f);

    public static void Kiosk(Sketch s, int seed)
    {
        // The seed must not be negative: the remainder would keep the sign and the index would
        // throw.
        var (name, russianName, paint, trade) = Kiosks[seed % Kiosks.Length];
        var room = Trades.RoomOf(trade);
        // With six sides and a radius of 1.6, the flat walls are 1.6 * cos 30° = 1.386 from the
        // middle. Windows and names at 1.4 lie just before them and have to move if the radius
        // does.
        s.Large(Skin.Paint, paint).Turn(0, 0, 6, 1.6f, -0.2f, 1.6f, 3).Solid();
        s.Large(Skin.Metal, Hues.Copper).Turn(0, 0, 6, 1.5f, 2.95f, 2.35f, 3, 1.3f, 3.55f, 0.9f, 4.2f, 0.1f, 4.6f, 0, 5.3f).Light(LampKind.Window, 0, 2.6f, 2);
        for (var side = 0; side < 6; side++)
        {
            s.Part(0, 0, 0, side * 60, wall =>
            {
                // The pen takes finished positions, so each corner goes through wall.At to be
                // turned with its side. The room shifts the second texture coordinate, which makes
                // all six windows show the same trade.
                wall.SmallPen.With(Skin.ShowcaseWindow).Quad(wall.At(0.62f, 1.05f, 1.4f), wall.At(0.62f, 2.35f, 1.4f), wall.At(-0.62f, 2.35f, 1.4f), wall.At(-0.62f, 1.05f, 1.4f), new(0.2f, room + 0.15f), new(0.8f, room + 0.6f));
                wall.Small(Skin.Paint, Hues.Cream).Box(0, 0.98f, 1.5f, 1.5f, 0.06f, 0.26f).Text(name, 0, 2.64f, 1.4f, 0.19f).Text(russianName, 0, 2.44f, 1.4f, 0.12f);
            });
        }
    }

    /// <summary>An arch of bulbs and flowers that shows the way.</summary>
    public static void FairGate(Sketch s)
    {
        const float Half = 4.2f;
        foreach (var x in (ReadOnlySpan<float>)[-Half, Half])
        {
            s.Large(Skin.Plaster, Hues.Stone).Box(x, -0.2f, 0, 0.9f, 1.2f, 0.9f).Solid();
            // Eight bands of 0.55 fill the post from the plinth's top at 1 to 5.4, where the ball
            // takes over.
            for (var band = 0; band < 8; band++)
                s.Large(Skin.Paint, band % 2 == 0 ? Hues.Coral : Hues.White).Post(x, 1 + band * 0.55f, 0, 0.2f, 0.55f, sides: 8);
            s.Large(Skin.Metal, Hues.Amber).Ball(x, 5.65f, 0, 0.3f).Post(x, 5.9f, 0, 0.025f, 1.3f).Light(LampKind.Lantern, x * 0.5f, 4.3f, 0);
            s.Large(Skin.Cloth, Hues.Amber).Cloth(new(x, 7.2f, 0), new(x, 6.7f, 0), new(1.3f, -0.1f, 0.2f), taper: 1, pieces: 4);
        }

        // Steps 0 to 12 run from the left post to the right. An edge that starts above 5 rises by
        // 1.2 in the middle, a lower one by 0.25, so at step 6 the board reaches from 4.6 to 6.4.
        static Vector2 Arc(int step, float up) => new(Half * (step / 6f - 1), up + MathF.Sin(step * MathF.PI / 12) * (up > 5 ? 1.2f : 0.25f));
        // The lower edge runs left to right and the upper one back again, so that the outline
        // closes without crossing itself.
        s.Large(Skin.Paint, Hues.Teal).Plate([.. Enumerable.Range(0, 13).Select(i => Arc(i, 4.35f)), .. Enumerable.Range(0, 13).Select(i => Arc(12 - i, 5.2f))], -0.08f, 0.08f);
        foreach (var turn in (ReadOnlySpan<float>)[0, 180])
        {
            s.Part(0, 0, 0, turn, side =>
            {
                // The chain ends by choosing the bulbs' pen, which the loop below relies on. At
                // 5.1 they get the same rise as the upper edge and follow it 0.1 below.
                side.Large(Skin.Glow, "FFE9C4").Text("To Fair Lane", 0, 5.2f, 0.1f, 0.52f).Small(Skin.Paint, Hues.Amber).Text("Ярмарка за флажками", 0, 4.76f, 0.1f, 0.24f).Small(Skin.Glow, Hues.Bulb);
                for (var i = 0; i <= 12; i++)
                    side.Lump(Arc(i, 5.1f).X, Arc(i, 5.1f).Y, 0.12f, 0.07f);
            });
        }
    }

    /// <summary>A compass rose around the fountain, and waves of black and white stones from the quay to the gate.</summary>
    public static void FerryPaving(Sketch s)
    {
        const int Points = 16;
        // Each of the 16 points is two halves of 11.25 degrees, one falling from its tip and one
        // rising to the next.
        for (var i = 0; i < Points * 2; i++)
        {
            var (a, b) = (Outlines.Around(i * 180f / Points), Outlines.Around((i + 1) * 180f / Points));
            var tip = i / 2 % 2 == 0 ? 9.4f : 7.6f;
            // Long and short tips add up to 17, so 17 - tip is the length of the next point. i = 0
            // goes from 9.4 to 5, i = 1 from 5 to 7.6, and i = 2 starts at 7.6 again; neighbours
            // meet without a gap.
            var (near, far) = i % 2 == 0 ? (tip, 5f) : (5f, 17 - tip);
            s.Large(Skin.Setts, i % 2 == 0 ? "A85840" : "4A6C76").Patch([a * 3, a * near, b * far, b * 3]);
            s.Large(Skin.Setts, "D2C2A2").Patch([a * near, a * 9.6f, b * 9.6f, b * far]);
            s.Large(Skin.Setts, "55565A").Patch([a * 9.6f, a * 10.1f, b * 10.1f, b * 9.6f]);
            s.Large(Skin.Setts, "B06A4C").Patch([a * 10.1f, a * 11.5f, b * 11.5f, b * 10.1f]);
        }

        // Both strips start at 10.4, and even their outer corners, 11.25 from the middle, still
        // lie on the ring that ends at 11.5. The lift of 0.012 keeps them above it.
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(10.4f, 90), (-41.5f, -10.4f)])
        {
            s.Large(Skin.Waves, Color.White).Patch(0, (from + to) / 2, 7, to - from, 0.012f, 3.5f);
            s.Large(Skin.Setts, "B06A4C").Patch(-3.9f, (from + to) / 2, 0.8f, to - from, 0.012f).Patch(3.9f, (from + to) / 2, 0.8f, to - from, 0.012f);
        }
    }
}
