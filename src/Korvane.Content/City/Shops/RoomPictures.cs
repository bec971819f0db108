/*
 * Paints two flat pictures for each room, its walls and what stands nearer to the window, as raw
 * pixels kept in a stock. Painters lists all walls first (homes, offices, trades) and then the
 * nearer layers in the same order, and the place in that list is both the texture's number and its
 * key in the stock. Create wraps the pictures as textures and Jobs offers the same work as
 * separate actions; both go through Get. Walls and Ahead set up an easel in room units, let a
 * painter draw on it and return its pixels, but only Walls adds lamplight.
 */
using System.Numerics;
using Korvane.Content.Objects;
using Korvane.Content.Storage;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;
using static Korvane.Content.City.Motifs;

namespace Korvane.Content.City;

/// <summary>Paints what is seen through the windows of homes and offices, and photographs the rooms of shops.</summary>
internal static class RoomPictures
{
    private const int Size = WindowRooms.Size;
    /// <summary>
    /// Sill and Eye are the heights between which Ahead paints, so a painter's zero there lies 0.4
    /// above the floor.
    /// </summary>
    private const float Wide = Diorama.Wide, Tall = Diorama.Tall, Sill = 0.4f, Eye = 2;

    /// <summary>
    /// No channel is above 1, which keeps the lit pixels in Walls within a byte.
    /// </summary>
    private static readonly Vector3 Warm = new(1, 0.917f, 0.787f);

    /// <summary>
    /// A home's place here picks its colours and, by being odd or even, its lamp or bookcase, so
    /// moving a row changes its look. Homes and Offices must stay above Painters, whose initialiser
    /// reads them; static fields are filled from top to bottom.
    /// </summary>
    private static readonly (string Wall, Motif Furniture, Motif Hung, Motif? OnSill)[] Homes =
    [
        ("F4CC90", Sofa, Picture, Plant), ("F0B888", Dresser, WallClock, null), ("D8DCA8", Table, Print, Flowers), ("F8DCA8", Sofa, Guitar, Tomcat),
        ("B4CCD8", Desk, Print, null), ("F0C0A0", Table, Picture, TableLamp), ("E8C488", Dresser, Buoy, Vase),
    ];

    private static readonly (string Wall, Motif Hung)[] Offices = [("D0E0E8", Print), ("F0E0BC", WallClock)];

    /// <summary>The walls of each room, and then what stands before them.</summary>
    private static readonly Func<Stock, byte[]>[] Painters =
    [
        .. Homes.Select((_, number) => (Func<Stock, byte[]>)(_ => HomeWalls(number))),
        .. Offices.Select(office => (Func<Stock, byte[]>)(_ => OfficeWalls(office.Wall, office.Hung))),
        .. Trades.All.Select(trade => (Func<Stock, byte[]>)(stock => ShopRooms.Walls(trade, new(stock)))),
        .. Homes.Select((home, number) => (Func<Stock, byte[]>)(_ => Ahead(easel => PutOnSill(easel, home.OnSill, number)))),
        .. Offices.Select(_ => (Func<Stock, byte[]>)(_ => Ahead(static e => e.Draw(Desk, Desk.ColorOf(0), 1.1f, 0.1f, 1.7f).Draw(Plant, Plant.ColorOf(0), 2.5f, 0.1f, 1.1f)))),
        .. Trades.All.Select(trade => (Func<Stock, byte[]>)(stock => ShopRooms.Ahead(trade, new(stock)))),
    ];

    /// <summary>Their pixels come when the graphics card asks for them.</summary>
    public static WindowRooms Create(Stock stock)
    {
        var pictures = Painters.Select((_, number) => new Texture($"Room {number}", Size, Size, () => Get(stock, number))).ToArray();
        return new(pictures, Homes.Length, Offices.Length, Trades.All.Count, Trades.OpenAllNight);
    }

    /// <summary>Each puts one picture into a stock.</summary>
    public static IEnumerable<Action> Jobs(Stock stock) => Painters.Select((_, number) => (Action)(() => Get(stock, number)));

    /// <summary>
    /// The key holds nothing but the number. Adding a home shifts all later numbers, and the same
    /// key then stands for another picture.
    /// </summary>
    private static byte[] Get(Stock stock, int number) => stock.Get($"materials/room {number}", () => Painters[number](stock));

    private static byte[] HomeWalls(int number)
    {
        var (wall, furniture, hung, _) = Homes[number];
        return Walls(wall, "8A5C38", e =>
        {
            e.Draw(furniture, furniture.ColorOf(number), 1.25f, 0.35f, 2.1f).Draw(hung, hung.ColorOf(number), 1.2f, 1.8f, 0.8f);
            // Even rooms get a standing lamp, with the glow painted first so that it lies behind.
            // Odd ones get a bookcase with boards at 0.6, 1.05, 1.5 and 1.95.
            if (number % 2 == 0)
                Glow(e, 2.55f, 1.9f, 0.45f).Box("6A4A30", 2.53f, 0.2f, 2.57f, 1.5f).Draw(TableLamp, TableLamp.ColorOf(0), 2.55f, 1.3f, 0.8f);
            else
                Shelves(e.Box("6A4630", 2.3f, 0.2f, 2.95f, 2.5f), 2.33f, 2.92f, 0.6f, 2.4f, 0.45f);
        });
    }

    private static byte[] OfficeWalls(string wall, Motif hung) => Walls(wall, "6A747C", e =>
        Shelves(e.Draw(hung, hung.ColorOf(1), 2.2f, 1.6f, 0.7f).Box("FFFFFF", 0.4f, 2.6f, 2.6f, 2.72f).Box("9AA0A4", 0.2f, 0.2f, 1.3f, 2), 0.25f, 1.25f, 0.6f, 1.9f, 0.42f));

    /// <summary>From a little above the floor on.</summary>
    private static byte[] Walls(string wall, string floor, Action<Easel> paint)
    {
        const float Floor = 0.3f, High = 3;
        var easel = new Easel("Room", Size, Color.FromHex(floor));
        easel.Frame(new(0, RowOf(Floor)), new(1, RowOf(Floor + High)), Wide, High).Box(wall, 0, 0, Wide, High).Box(floor, 0, 0, Wide, 0.2f);
        paint(easel);
        // This frame replaces the one the painter used, so it has to come after paint. It covers
        // everything from 2.82 up with the ceiling.
        easel.Frame(new(0, RowOf(Floor + 2.82f)), Vector2.One, 1, 1).Box(Color.Lerp(Color.FromHex(wall), Color.White, 0.5f), 0, 0, 1, 1);
        var pixels = easel.Picture.Pixels;
        for (var i = 0; i < pixels.Length; i += 4)
        {
            // By a warm lamp in the middle of the ceiling.
            var (x, y) = (i / 4 % Size / (float)Size, i / 4 / Size / (float)Size);
            // Rows count upwards, so the lamp is at (0.5, 1). Right below it the distance is 0.4
            // and the light about 0.91; from 0.9 on it stays at about 0.66.
            var light = MathF.Sqrt(1.15f - Math.Min(new Vector3(x - 0.5f, (y - 1) * 0.96f, 0.4f).Length(), 0.9f) * 0.8f);
            for (var channel = 0; channel < 3; channel++)
                pixels[i + channel] = (byte)(pixels[i + channel] * light * Warm[channel]);
        }

        return pixels;

        static float RowOf(float height) => WindowRooms.Strip + height / Tall * (1 - WindowRooms.Strip * 2);
    }

    private static byte[] Ahead(Action<Easel> paint)
    {
        // The ground has alpha 0, so what the painter leaves out stays clear, as in homes with
        // nothing on the sill.
        var easel = new Easel("Room", Size, Color.FromHex("8A6A4A").WithAlpha(0));
        paint(easel.Frame(new(0, RowOf(Sill)), new(1, RowOf(Eye)), Wide, Eye - Sill));
        return easel.Picture.Pixels;

        static float RowOf(float height) => WindowRooms.Near + WindowRooms.Foot + height / Tall * (1 - WindowRooms.Near - WindowRooms.Foot);
    }

    private static void PutOnSill(Easel e, Motif? thing, int number)
    {
        if (thing is not null)
            e.Box("E8E0D0", 0, 0, Wide, 0.55f).Draw(thing, thing.ColorOf(number), 1.35f, 0.55f, 0.7f);
    }

    private static void Shelves(Easel e, float left, float right, float low, float high, float step)
    {
        // The extra 0.1 lets the last shelf fit despite rounding. Each board's top is at y, where
        // the books stand.
        for (var y = low; y + step < high + 0.1f; y += step)
            Row(e.Box("5A3C26", left, y - 0.05f, right, y), left, right, y, step * 0.84f);
    }

    private static void Row(Easel e, float left, float right, float y, float size)
    {
        // The seeds come from y and size, so equal shelves get equal books. A width of 1 with size
        // 0.353 gives 2.93, thus two pieces; a narrow shelf still gets one.
        var (count, chance) = (Math.Max((int)((right - left) / size + 0.1f), 1), new Chance((int)(y * 100), (int)(size * 100)));
        for (var i = 0; i < count; i++)
            e.Draw(Books, Books.ColorOf(chance.Below(99)), float.Lerp(left, right, (i + 0.5f) / count), y, size * chance.Range(0.85f, 1));
    }

    private static Easel Glow(Easel e, float x, float y, float radius)
    {
        // Rings of 1, 0.8, 0.6 and 0.4 lie upon each other, so the middle gets four thin coats and
        // the edge one.
        for (var ring = 1f; ring > 0.3f; ring -= 0.2f)
            e.Oval(new(1, 0.96f, 0.8f, 0.2f), x, y, radius * ring, radius * ring);
        return e;
    }
}
