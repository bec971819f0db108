/*
 * Builds the furniture and wall pieces that give rooms their character, each from simple shapes in
 * code. All pairs a kind of object with the method that draws it, and that method gets a Modeller
 * and adds to it. The Modeller carries state: In sets the colour and finish, At sets the place,
 * and both hold for the shapes that follow until set again. At counts from the origin of the
 * object and not from the last place, so At with no arguments goes back there. Boxes stand on
 * their y, and the front of a piece faces negative z.
 */
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.Items.Modelling.Finish;
using static Korvane.Content.Objects.ObjectKind;

namespace Korvane.Content.Objects;

/// <summary>What tells one room from another: its own kind of counter, and what hangs on its walls.</summary>
internal static class Trimmings
{
    private const string Oak = "C99A62", Walnut = "8A5A38", Brass = "E2B04A", Steel = "B8C0C6", Paper = "FBF6EA", Coal = "22262C";
    /// <summary>
    /// AddTaps reads the first four directly, so the list can't become shorter than that; the other
    /// users wrap round by its length.
    /// </summary>
    private static readonly string[] Colors = ["D8452F", "F2C14E", "2F7F93", "7B9A46", "E8785A", "7A4F83"];

    public static IEnumerable<ObjectRecipe> All =>
    [
        new(Bar, m => AddTaps(BarBody(m))),
        new(CoffeeBar, m => AddCoffeeMachine(BarBody(m))),
        new(Reception, AddReception),
        new(FilingCabinet, AddFilingCabinet),
        new(WaterCooler, AddWaterCooler),
        new(RopePosts, AddRopePosts),
        new(CoatStand, AddCoatStand),
        new(StrawBale, AddStrawBale),
        new(JarShelf, AddJarShelf),
        new(PinBoard, AddPinBoard),
        new(Seascape, AddSeascape),
        new(Lifebuoy, AddLifebuoy),
        new(Pennants, AddPennants),
        new(Target, AddTarget),
    ];

    /// <summary>
    /// The counter shared by both bars. It returns the Modeller so that the recipe can go on adding
    /// to it; the worktop ends at 90 + 5 = 95, which is where taps, bottles and the coffee machine
    /// stand.
    /// </summary>
    private static Modeller BarBody(Modeller m)
    {
        m.In(Walnut).Box(180, 90, 54, 1.5f).In("3A2A22", Gloss).At(0, 90, -3).Box(190, 5, 68, 2);
        // Panels at x = -58, 0 and 58, set on the front face, which lies at half the depth of 54.
        for (var i = 0; i < 3; i++)
            m.In("A8703F").At(-58 + i * 58, 26, -27).Box(48, 54, 2.4f, 1);
        return m.In(Brass, Metal).At().Tube(1.6f, 8, (-90, 16, -32), (90, 16, -32));
    }

    private static void AddTaps(Modeller m)
    {
        for (var i = 0; i < 3; i++)
        {
            m.In(Brass, Metal).At(-50 + i * 14, 95, 8).Bent(1.5f, 6, 3, (0, 0, 0), (0, 22, 0), (0, 26, 6), (0, 20, 10))
                .In(Colors[i], Gloss).Box(3, 10, 3, 1, y: 25);
            // The remainder is taken before multiplying, so z goes -16, -7, -16 and the row is
            // staggered.
            m.In(Colors[i + 1], Gloss).At(20 + i * 22, 95, -16 + i % 2 * 9).Turned(8, (0, 0), (3, 0), (4, 12), (0, 11));
        }
    }

    private static void AddCoffeeMachine(Modeller m)
    {
        m.In("C8382E", Gloss).At(-48, 95, 4).Box(62, 38, 38, 5).In(Steel, Metal).At(-48, 133, 4).Box(58, 2, 34, 0.8f);
        // The cups stand on the machine's top plate, at 133 + 2 = 135.
        for (var i = 0; i < 4; i++)
            m.In(Paper, Gloss).At(-69 + i * 14, 135, 2).Turned(8, (0, 0), (2.6f, 0), (4.4f, 6), (0, 5));
        m.In(Paper, Gloss).At(46, 95, -8).Turned(14, (0, 0), (7, 0), (2, 3), (2, 9), (18, 11), (0, 11))
            .In("F2C46A").At(46, 106, -8).Turned(14, (14, 0), (14, 8), (0, 9)).In("D8452F", Gloss).Ball(0, 10, 0, 2.4f);
    }

    private static void AddReception(Modeller m)
    {
        m.In("EFE3CB").Box(180, 88, 56, 2).In(Walnut).At(0, 88).Box(188, 5, 66, 1.8f);
        // Fourteen slats 13 apart run from -84.5 to 84.5, so they are centred; a change in count
        // needs a new start.
        for (var i = 0; i < 14; i++)
            m.In(Oak).At(-84.5f + i * 13, 4, -28).Box(8, 82, 2.4f, 0);
        m.In(Coal).At(52, 93, 6, yaw: 20).Box(14, 2, 12, 0.6f).Box(4, 14, 3, 0.6f).Box(42, 26, 2.4f, 0.8f, y: 10)
            .In(Brass, Metal).At(-62, 93, -16).Rounded(12, 2, (5, 0), (4, 3.5f), (0, 5.4f))
            .In(Paper).At(-28, 93, 0, yaw: 12).Box(21, 3, 29, 0.3f);
    }

    private static void AddFilingCabinet(Modeller m)
    {
        m.In("6F8478", Gloss).Box(50, 132, 56, 1.5f).In(Paper).At(0, 132, 0, yaw: 9).Box(24, 11, 32, 0.3f);
        // Drawers begin at 5, 36.5, 68 and 99.5 and are 28 high, which leaves gaps of 3.5 and ends
        // below the top at 132.
        for (var i = 0; i < 4; i++)
        {
            m.In("86A092", Gloss).At(0, 5 + i * 31.5f, -28).Box(44, 28, 2.4f, 0.8f)
                .In(Steel, Metal).Box(14, 2, 6, 0.6f, y: 10).In(Paper).Box(10, 5, 3, 0, y: 17);
        }
    }

    private static void AddWaterCooler(Modeller m) =>
        m.In("F1F0EA", Gloss).Box(32, 96, 32, 3).In(Coal).At(0, 62, -15).Box(20, 20, 3, 1)
            .In("7FC4E8", Gloss).At(0, 96).Rounded(14, 2, (5, 0), (14, 8), (14, 24), (14, 38), (0, 42));

    private static void AddRopePosts(Modeller m)
    {
        foreach (var x in (ReadOnlySpan<int>)[-75, 75])
            m.In(Brass, Metal).At(x).Turned(12, (0, 0), (14, 0), (13, 3), (2.2f, 5), (2.2f, 88)).Ball(0, 91, 0, 4.4f);
        // The ends of the rope match the posts at -75 and 75, so move them together.
        m.In("A8323A").At().Bent(2, 6, 4, (-75, 84, 0), (-40, 66, 0), (0, 60, 0), (40, 66, 0), (75, 84, 0));
    }

    private static void AddCoatStand(Modeller m)
    {
        m.In(Walnut).Turned(10, (0, 0), (19, 0), (17, 3), (2.2f, 6), (2, 176), (0, 178));
        // Only the place changes here, so the hooks keep the walnut of the stand.
        for (var i = 0; i < 4; i++)
            m.At(0, 158, yaw: 45 + i * 90).Bent(1, 5, 3, (0, 0, 0), (0, 2, -11), (0, 13, -16));
        m.At(-9, 165, -11, yaw: 40).Here(static x => ShopFittings.AddHanging(x, Color.FromHex("E2A03C"), 2));
        m.In("2F5D62").At(11, 170, 10, roll: -24).Turned(12, (0, 0), (15, 0), (9, 2), (8, 10), (0, 11));
    }

    private static void AddStrawBale(Modeller m)
    {
        m.In("EBCB72").Box(116, 50, 68, 9);
        // Each layer is a little wider and deeper than the bale, or it would vanish inside it.
        // Depths go 69, 70, 71, and the straps below are 72 deep to lie over them all.
        for (var i = 0; i < 5; i++)
            m.In(i % 2 == 0 ? "F4DA8C" : "DDB85C").At(0, 5 + i * 8.4f).Box(117 + i % 2, 5, 69 + i % 3, 2.4f);
        foreach (var x in (ReadOnlySpan<int>)[-28, 28])
            m.In("9C5B3A").At(x).Box(2, 50.8f, 72, 0.9f);
    }

    private static void AddJarShelf(Modeller m)
    {
        for (var row = 0; row < 2; row++)
        {
            m.In(Oak).At(0, row * 34, -10).Box(130, 3, 20, 0.8f);
            for (var i = 0; i < 7; i++)
            {
                // Heights step through 13, 16, 19 and 22 in mixed order, and the second row starts
                // two steps on. The tallest jar with its lid reaches 3 + 22 + 2 = 27 above its
                // shelf's base, clear of the next one at 34.
                var high = 13 + (i * 5 + row * 2) % 4 * 3;
                m.In(Colors[(i + row * 3) % Colors.Length], Gloss).At(-54 + i * 18, 3 + row * 34, -10)
                    .Turned(8, (6, 0), (6, high - 2), (4.6f, high)).In(Paper).Turned(8, (5, high), (5, high + 2), (0, high + 2));
            }
        }
    }

    private static void AddPinBoard(Modeller m)
    {
        m.In(Walnut).At(0, 0, -1.2f).Box(130, 86, 2.4f, 0.8f).In("C99F6A").At(0, 4, -1.8f).Box(122, 78, 2, 0);
        for (var i = 0; i < 8; i++)
        {
            // Four columns come from i % 4 and two rows from the whole division i / 4. The tilt
            // looks random but is the same each time, from -6 to 4: note 5 gives 35 % 13 - 6 = 3.
            m.In(i % 3 == 1 ? "F6DE8A" : Paper).At(-45 + i % 4 * 30, 10 + i / 4 * 36 + i % 3 * 2, -3, roll: i * 7 % 13 - 6)
                .Box(20, 27, 0.4f, 0).In("8A94A0").Box(13, 1, 0.7f, 0, y: 17).Box(13, 1, 0.7f, 0, y: 12).Box(8, 1, 0.7f, 0, y: 7)
                .In(Colors[i % Colors.Length], Gloss).Ball(0, 24, -0.6f, 1.3f, sides: 6);
        }
    }

    /// <summary>The ferry, on time.</summary>
    private static void AddSeascape(Modeller m) =>
        m.In(Brass, Metal).At(0, 0, -1.5f).Box(150, 96, 3, 1).At(0, 0, -3)
            .In("F6C79A").Box(138, 30, 0.6f, 0, y: 38).In("9CC8E0").Box(138, 22, 0.6f, 0, y: 68).In("2F7F93").Box(138, 32, 0.6f, 0, y: 6)
            .In("FFF1C0").Ball(38, 52, 0, 11, depth: 0.8f, sides: 14)
            .In("27456B").Box(52, 8, 1.6f, 0, -22, 32, top: 1.2f).In(Paper).Box(44, 8, 1.6f, 0, -22, 40).Box(28, 6, 1.6f, 0, -24, 48)
            .In("D8452F").Box(7, 9, 1.6f, 0, -22, 54).In("7FC4C8").Box(30, 1.4f, 1, 0, 36, 28).Box(18, 1.4f, 1, 0, 40, 20).Box(36, 1.4f, 1, 0, -30, 15);

    /// <summary>
    /// The angle becomes a number from 4.5 to 12.5, cut down to a whole one, which makes eight
    /// sectors of 45 degrees in alternating colours. Adding 8 keeps it positive for the remainder,
    /// and the extra half centres a sector on angle 0. Both ends of the circle, 4 and 12, are even,
    /// so the colours meet without a seam.
    /// </summary>
    private static void AddLifebuoy(Modeller m) =>
        m.In(static at => Color.FromHex((int)(MathF.Atan2(at.X, at.Z) / MathF.PI * 4 + 8.5f) % 2 == 0 ? "E8573A" : Paper), Gloss)
            .At(0, 36, -8, pitch: 90).Ring(28, 8, 48, 8);

    private static void AddPennants(Modeller m)
    {
        const int Count = 9;
        for (var i = 0; i < Count; i++)
        {
            // Runs from -1 to 1 with 0 at the middle pennant. Its square lifts the ends by 18, so
            // the string sags, and the tilt follows it. Count has to stay above 1, since it is
            // divided by one less.
            var along = i * 2f / (Count - 1) - 1;
            m.In(Colors[i % Colors.Length]).At(along * 100, 26 + along * along * 18, -2, roll: along * 19)
                .Slab(Outline.Of((0, -26), (11, 0), (-11, 0)), 0.6f, 0.1f).In(Paper).Box(27, 0.8f, 0.8f, 0);
        }
    }

    private static void AddTarget(Modeller m)
    {
        // Discs shrink from radius 34 to 6, and each is 0.2 thicker than the one before, so the
        // inner rings stand out in front and don't share a surface with the outer ones.
        for (var i = 0; i < 5; i++)
            m.In(i % 2 == 0 ? "D8452F" : Paper).At(0, 34, 0, pitch: -90).Turned(20, (34 - i * 7, 0), (34 - i * 7, 3 + i * 0.2f), (0, 3 + i * 0.2f));
    }
}
