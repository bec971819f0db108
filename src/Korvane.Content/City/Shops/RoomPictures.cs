using System.Numerics;
using Korvane.Content.Storage;
using Quillon;
using Quillon.Rendering;
using static Korvane.Content.City.Motifs;

namespace Korvane.Content.City;

/// <summary>Paints what is seen through the windows of homes, offices and shops. Heights are metres in a storey of four.</summary>
internal static class RoomPictures
{
    private const float Wide = 3, Floor = 0.3f, Ceiling = 3.3f, Sill = 0.4f, Eye = 2;

    private static readonly (string Wall, Motif Furniture, Motif Hung, Motif? OnSill)[] Homes =
    [
        ("F4CC90", Sofa, Picture, Plant), ("F0B888", Dresser, WallClock, null), ("D8DCA8", Table, Print, Flowers), ("F8DCA8", Sofa, Guitar, Tomcat),
        ("B4CCD8", Desk, Print, null), ("F0C0A0", Table, Picture, TableLamp), ("E8C488", Dresser, Buoy, Vase),
    ];

    private static readonly (string Wall, Motif Hung)[] Offices = [("D0E0E8", Print), ("F0E0BC", WallClock)];

    private static readonly Action<Easel>[] Painters =
    [
        .. Homes.Select((_, number) => (Action<Easel>)(easel => Home(easel, number))),
        .. Offices.Select(office => (Action<Easel>)(easel => Office(easel, office.Wall, office.Hung))),
        .. Trades.All.Select(trade => (Action<Easel>)(easel => Shop(easel, trade))),
    ];

    /// <summary>Their pixels come when the graphics card asks for them.</summary>
    public static WindowRooms Create(Stock stock)
    {
        var pictures = Painters.Select((_, number) => new Texture($"Room {number}", WindowRooms.Size, WindowRooms.Size, () => Get(stock, number))).ToArray();
        return new(pictures[..Homes.Length], pictures[Homes.Length..^Trades.All.Count], pictures[^Trades.All.Count..], Trades.OpenAllNight);
    }

    /// <summary>Each puts one picture into a stock.</summary>
    public static IEnumerable<Action> Jobs(Stock stock) => Painters.Select((_, number) => (Action)(() => Get(stock, number)));

    private static byte[] Get(Stock stock, int number) => stock.Get($"materials/room {number}", () =>
    {
        var easel = new Easel("Room", WindowRooms.Size, Color.FromHex("8A6A4A").WithAlpha(0));
        Painters[number](easel);
        return easel.Picture.Pixels;
    });

    private static void Home(Easel e, int number)
    {
        var (wall, furniture, hung, onSill) = Homes[number];
        Walls(e, wall, "8A5C38").Draw(furniture, furniture.ColorOf(number), 1.25f, 0.35f, 2.1f).Draw(hung, hung.ColorOf(number), 1.2f, 1.8f, 0.8f);
        if (number % 2 == 0)
            Glow(e, 2.55f, 1.9f, 0.45f).Box("6A4A30", 2.53f, 0.2f, 2.57f, 1.5f).Draw(TableLamp, TableLamp.ColorOf(0), 2.55f, 1.3f, 0.8f);
        else
            Shelves(e.Box("6A4630", 2.3f, 0.2f, 2.95f, 2.5f), [Books], 2.33f, 2.92f, 0.6f, 2.4f, 0.45f);
        if (onSill is not null)
            Foreground(e).Box("E8E0D0", 0, 0, Wide, 0.55f).Draw(onSill, onSill.ColorOf(number), 1.35f, 0.55f, 0.7f);
    }

    private static void Office(Easel e, string wall, Motif hung)
    {
        Walls(e, wall, "6A747C").Draw(hung, hung.ColorOf(1), 2.2f, 1.6f, 0.7f).Box("FFFFFF", 0.4f, 2.6f, 2.6f, 2.72f);
        Shelves(e.Box("9AA0A4", 0.2f, 0.2f, 1.3f, 2), [Books], 0.25f, 1.25f, 0.6f, 1.9f, 0.42f);
        Foreground(e).Draw(Desk, Desk.ColorOf(0), 1.1f, 0.1f, 1.7f).Draw(Plant, Plant.ColorOf(0), 2.5f, 0.1f, 1.1f);
    }

    private static void Shop(Easel e, Trade trade)
    {
        var goods = trade.Goods;
        Walls(e, trade.Wall, trade.Fitting == Fitting.Hall ? "D8CCB4" : "D0A878");
        switch (trade.Fitting)
        {
            case Fitting.Shelves:
                Shelves(e.Box(Color.FromHex(trade.Wall) * 0.8f, 0.1f, 0.2f, 2.9f, 2.5f), goods, 0.12f, 2.88f, 0.7f, 2.5f, 0.44f);
                Lamps(e);
                Row(Foreground(e).Box("6A4630", 1, 0, 2, 0.72f), goods, 1, 2, 0.72f, 0.5f);
                Row(e.Box("8A5E3C", 0, 0, Wide, 0.34f).Box("F0E4CC", 0, 0.3f, Wide, 0.36f), goods, 0.05f, 2.95f, 0.36f, 0.48f);
                break;
            case Fitting.Hung:
                Row(Row(e, goods, 0.15f, 2.85f, 1.85f, 0.66f), [.. Enumerable.Reverse(goods)], 0.45f, 2.55f, 1.05f, 0.66f).Box("B88858", 0, 0.2f, Wide, 0.85f);
                Lamps(e);
                Foreground(e).Box("E8DCC4", 0, 0, Wide, 0.22f).Box("D8C8AC", 1.95f, 0.22f, 2.65f, 0.5f)
                    .Draw(goods[0], goods[0].ColorOf(0), 0.95f, 0.22f, goods[0] == Dress || goods[0] == Coat || goods[0] == Bicycle ? 1.2f : 0.75f).Draw(goods[2], goods[2].ColorOf(1), 2.3f, 0.5f, 0.6f);
                break;
            case Fitting.Tables:
                Shelves(e.Box("2C3632", 1.95f, 1.45f, 2.8f, 2.45f), goods, 0.15f, 1.75f, 1.45f, 2.4f, 0.42f).Box("C8905C", 0, 0.2f, Wide, 1.05f).Box("6A4028", 0, 1.05f, Wide, 1.14f);
                e.Box("E8E4D8", 2.1f, 2.28f, 2.65f, 2.32f).Box("E8C078", 2.2f, 2.18f, 2.55f, 2.21f).Draw(goods[0], goods[0].ColorOf(0), 2.375f, 1.6f, 0.48f);
                Lamps(e);
                Foreground(e).Draw(Table, Table.ColorOf(trade.Id.Length), 1.5f, -0.1f, 2);
                break;
            default:
                e.Box("B08C64", 0, 0.2f, Wide, 0.9f).Draw(goods[1], goods[1].ColorOf(0), 0.7f, 1.5f, 0.8f).Draw(goods[0], goods[0].ColorOf(0), 2, 1.6f, 0.7f);
                Lamps(e.Box("5A3C28", 1.2f, 0.2f, 2.8f, 1.15f).Box("E0D0B0", 1.15f, 1.15f, 2.85f, 1.22f));
                Foreground(e).Draw(goods[2], goods[2].ColorOf(trade.Id.Length), 1.15f, 0.05f, 1.6f).Draw(Plant, Plant.ColorOf(0), 2.45f, 0.05f, 1.15f);
                break;
        }
    }

    private static Easel Walls(Easel e, string wall, string floor) => e.Frame(new(0, WindowRooms.Foreground), Vector2.One, Wide, Ceiling - Floor)
        .Box(wall, 0, 0, Wide, 3).Box(floor, 0, 0, Wide, 0.2f).Box(Color.Lerp(Color.FromHex(wall), Color.White, 0.5f), 0, 2.82f, Wide, 3);

    private static Easel Foreground(Easel e) => e.Frame(Vector2.Zero, new(1, WindowRooms.Foreground), Wide, Eye - Sill);

    private static Easel Shelves(Easel e, Motif[] goods, float left, float right, float low, float high, float step)
    {
        for (var (y, row) = (low, 0); y + step < high + 0.1f; y += step, row++)
            Row(e.Box("5A3C26", left, y - 0.05f, right, y), [goods[(row + 1) % goods.Length]], left, right, y, step * 0.84f);
        return e;
    }

    private static Easel Row(Easel e, Motif[] goods, float left, float right, float y, float size)
    {
        var (count, chance) = (Math.Max((int)((right - left) / size + 0.1f), 1), new Chance((int)(y * 100), (int)(size * 100)));
        for (var i = 0; i < count; i++)
            e.Draw(goods[i % goods.Length], goods[i % goods.Length].ColorOf(chance.Below(99)), float.Lerp(left, right, (i + 0.5f) / count), y, size * chance.Range(0.85f, 1));
        return e;
    }

    private static void Lamps(Easel e)
    {
        for (var x = 0.5f; x < Wide; x++)
            Glow(e, x, 2.55f, 0.24f).Box("3A3028", x - 0.01f, 2.6f, x + 0.01f, 2.8f).Oval(Color.White, x, 2.56f, 0.08f, 0.08f);
    }

    private static Easel Glow(Easel e, float x, float y, float radius)
    {
        for (var ring = 1f; ring > 0.3f; ring -= 0.2f)
            e.Oval(new(1, 0.96f, 0.8f, 0.2f), x, y, radius * ring, radius * ring);
        return e;
    }
}
