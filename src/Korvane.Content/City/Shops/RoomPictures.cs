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
    private const float HalfBay = Wide / 2, Tall = 2.3f, LowRow = Tall * 0.15f, HighRow = Tall * 0.55f, Top = Tall * 0.95f, Skirting = 0.12f; // of shops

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

    /// <summary>
    /// Half a bay of wall that comes round without a seam. What is drawn between two of the heights <see cref="LowRow"/>,
    /// <see cref="HighRow"/> and <see cref="Top"/> is moved sideways by each window, so nothing reaches over them.
    /// </summary>
    private static void Shop(Easel e, Trade trade)
    {
        var (goods, wall, dado) = (trade.Goods, Color.FromHex(trade.Wall), Color.FromHex(trade.Dado));
        e.Frame(new(0, WindowRooms.Foreground), Vector2.One, HalfBay, Tall).Box(wall, 0, 0, HalfBay, Tall).Box(Color.Lerp(wall, Color.White, 0.5f), 0, Top, HalfBay, Tall)
            .Box(trade.Fitting == Fitting.Hall ? "D8CCB4" : "D0A878", 0, 0, HalfBay, Skirting);
        switch (trade.Fitting)
        {
            case Fitting.Shelves:
                e.Box(wall * 0.72f, 0, LowRow, HalfBay, Top).Box("7A5234", 0, Skirting, HalfBay, LowRow);
                for (var shelf = 0; shelf < 4; shelf++)
                    Board(Assort(e, goods, LowRow + shelf * 0.46f + 0.03f, 0.3f, 5, shelf), LowRow + shelf * 0.46f);
                Display(e, goods);
                break;
            case Fitting.Hung:
                Board(Assort(e.Box(dado, 0, Skirting, HalfBay, LowRow), goods, LowRow + 0.03f, 0.28f, 5, 1), LowRow);
                Assort(e.Box("8A5E3C", 0, LowRow + 0.86f, HalfBay, LowRow + 0.88f), goods, LowRow + 0.44f, 0.4f, 4, 2);
                Assort(e.Box("8A5E3C", 0, HighRow + 0.84f, HalfBay, HighRow + 0.86f), goods, HighRow + 0.2f, 0.6f, 3, 3);
                Display(e, goods);
                break;
            case Fitting.Tables:
                Board(Assort(e.Box(dado, 0, Skirting, HalfBay, 0.7f), goods, 0.73f, 0.3f, 5, 1), 0.7f);
                Board(Assort(e, [.. goods, Bottle, Jar], HighRow + 0.09f, 0.27f, 6, 2), HighRow + 0.06f);
                e.Box("2C3632", 0.2f, 1.72f, 0.8f, 2.1f).Box("E8E4D8", 0.27f, 1.99f, 0.73f, 2.02f).Box("E8C078", 0.27f, 1.9f, 0.62f, 1.92f).Box("E8E4D8", 0.27f, 1.81f, 0.68f, 1.83f);
                e.Draw(goods[0], goods[0].ColorOf(1), 1.14f, 1.74f, 0.36f);
                Seats(e, trade);
                break;
            case Fitting.LongTable:
                e.Box(dado, 0, Skirting, HalfBay, 0.8f).Box(dado * 0.8f, 0, 0.78f, HalfBay, 0.82f).Box("B98058", 0, 0.37f, HalfBay, 0.44f);
                for (var x = 0.15f; x < HalfBay; x += 0.3f)
                    e.Draw(Bowl, Color.FromHex("FFF8EC"), x, 0.44f, 0.24f);
                foreach (var x in (ReadOnlySpan<float>)[0.3f, 0.78f])
                    e.Box("C8A050", x - 0.19f, 1.4f, x + 0.19f, 1.74f).Box("F6F1E6", x - 0.16f, 1.43f, x + 0.16f, 1.71f).Draw(Gull, Gull.ColorOf(0), x, 1.44f, 0.26f);
                Board(Assort(e, [Jar], 1.46f, 0.2f, 3, 3, 1.02f, 1.48f), 1.43f, 1.02f, 1.48f);
                e.Box("2F6B70", 0.1f, 1.86f, 1.4f, 2.08f).Box("F4EBDC", 0.2f, 1.94f, 1.3f, 1.99f);
                Seats(e, trade);
                break;
            default:
                e.Box(dado, 0, Skirting, HalfBay, 0.7f).Box("E0D0B0", 0, 0.7f, HalfBay, 0.74f);
                e.Draw(goods[1], goods[1].ColorOf(0), 0.38f, 1.45f, 0.46f).Draw(goods[0], goods[0].ColorOf(0), 1.12f, 1.45f, 0.42f);
                Foreground(e).Draw(goods[2], goods[2].ColorOf(trade.Id.Length), 1, 0.05f, 1.3f).Draw(Plant, Plant.ColorOf(0), 2.4f, 0.05f, 0.9f);
                break;
        }
    }

    /// <summary>Goods in random order and colours, none of them cut by the edges.</summary>
    private static Easel Assort(Easel e, Motif[] goods, float y, float size, int count, int salt, float left = 0, float right = HalfBay)
    {
        var (chance, last) = (new Chance(salt, goods.Length * 10 + count), 0);
        for (var i = 0; i < count; i++)
        {
            last = (last + 1 + chance.Below(goods.Length - 1)) % goods.Length; // never twice the same
            var kind = goods[last];
            e.Draw(kind, kind.ColorOf(chance.Below(99)), float.Lerp(left, right, (i + 0.5f) / count), y, Math.Min(size, (right - left) / count) * chance.Range(0.8f, 1));
        }

        return e;
    }

    /// <summary>A shelf with its shadow and with tags that nobody can read.</summary>
    private static void Board(Easel e, float y, float left = 0, float right = HalfBay)
    {
        e.Box(new Color(0, 0, 0, 0.22f), left, y - 0.06f, right, y).Box("A87850", left, y, right, y + 0.03f);
        for (var x = left + 0.08f; x < right - 0.06f; x += 0.3f)
            e.Box("F6F1E6", x, y + 0.003f, x + 0.06f, y + 0.027f);
    }

    /// <summary>Right behind the glass: a low board, and on it small steps of different heights.</summary>
    private static void Display(Easel e, Motif[] goods)
    {
        var chance = new Chance(goods.Length, 7);
        Foreground(e).Box("8A5E3C", 0, 0, Wide, 0.2f).Box("F0E4CC", 0, 0.18f, Wide, 0.22f);
        for (var i = 0; i < 7; i++)
        {
            var (x, step, kind) = ((i + 0.5f) * Wide / 7, 0.22f + chance.Below(3) * 0.09f, goods[i % goods.Length]);
            var isTall = kind == Dress || kind == Coat || kind == Guitar;
            e.Box("E4D6BC", x - 0.17f, 0.22f, x + 0.17f, step).Draw(kind, kind.ColorOf(chance.Below(99)), x, step, isTall ? 0.8f : 0.32f);
        }
    }

    private static void Seats(Easel e, Trade trade)
    {
        Foreground(e);
        foreach (var x in (ReadOnlySpan<float>)[0.75f, 2.25f])
            e.Draw(Table, Table.ColorOf(trade.Id.Length), x, -0.1f, 1.35f);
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

    private static Easel Glow(Easel e, float x, float y, float radius)
    {
        for (var ring = 1f; ring > 0.3f; ring -= 0.2f)
            e.Oval(new(1, 0.96f, 0.8f, 0.2f), x, y, radius * ring, radius * ring);
        return e;
    }
}
