/*
 * Lists the trades and derives from them the shops that can be picked for a house. A trade's index
 * in All is its room number, which Shop, RoomOf and RowOf pass on. RowOf packs two flags on top of
 * it: with 38 trades the chemist, room 5, has row 5, or 43 if it never closes, while the cafe,
 * room 0 and without a display, has 76 or 114. Pick draws from a district's own shops or from
 * Ordinary, and Of turns a string of ids into shops.
 */
using Korvane.Plan;
using Quillon;
using Kind = Korvane.Content.Objects.ObjectKind;
using static Korvane.Content.City.Motifs;

namespace Korvane.Content.City;

/// <summary>The trades of the city, and where they settle.</summary>
internal static class Trades
{
    /// <summary>So many of the first never close.</summary>
    public const int OpenAllNight = 6;

    /// <summary>
    /// Each id must be one of those in All, with single spaces between, since Named throws on any
    /// other, and this string is read while the class is set up. Trades weigh by their names: the
    /// thirteen here give 22 shops, three of them cafes and one a barber.
    /// </summary>
    public const string Everywhere = "cafe soup bakery grocer fruit flowers coats tailor barber chemist gelato toys optician";

    /// <summary>
    /// The order is part of the data. An entry put in anywhere but at the end renumbers the rooms
    /// after it, and one among the first six also changes which trades fall under OpenAllNight, now
    /// cafe to chemist. Any new entry raises All.Count and with it the rows that RowOf gives for
    /// flagged rooms. Goods needs at least two motifs for the halls, and its first is repeated most
    /// on a long table. Entries without names, the last six, yield no shops and are reached by id
    /// through RoomOf.
    /// </summary>
    public static IReadOnlyList<Trade> All { get; } =
    [
        new("cafe", Fitting.Tables, Wares.Board, "F0C890", [Cup, Cake, Jar], "8A3A30/Cafe/Кафе", "2F5D62/Tea room/Чайная", "5A3E30/Coffee/Кофейня") { AtWall = [Kind.CoffeeBar], Ahead = [Kind.LongTable] },
        new("bar", Fitting.Tables, Wares.Barrels, "B8604A", [Glass, Bottle, Bottle], "2A2A48/Bar/Бар", "5A2A48/Jazz club/Джаз-клуб", "23484A/Dancing/Танцы") { AtWall = [Kind.Bar], Ahead = [Kind.Stool, Kind.Stool, Kind.Stool, Kind.Stool] },
        new("soup", Fitting.Tables, Wares.Board, "A8D0C8", [Bowl, Fish, Bottle], "27567B/Fish soup/Уха", "B0452F/Noodles/Лапша", "2F6F73/Fish cafe/Рыбное кафе") { AtWall = [Kind.Counter], Ahead = [Kind.LongTable] },
        new("hotel", Fitting.Hall, Wares.Shrubs, "E8C8A0", [Bell, Picture, Sofa], "4A2A38/Hotel/Гостиница", "2E4A42/Rooms/Комнаты") { AtWall = [Kind.Reception], Ahead = [Kind.Armchair, Kind.Plant, Kind.Armchair] },
        new("bank", Fitting.Hall, Wares.Shrubs, "F0E6D4", [Coin, WallClock, Desk], "22344E/Salt Bank/Соляной банк", "2A4A3C/Savings/Вклады", "3A3A42/Insurance/Страховка") { AtWall = [Kind.Reception], Ahead = [Kind.RopePosts, Kind.Plant] },
        new("chemist", Fitting.Shelves, Wares.None, "E4F0E8", [Cross, Bottle, Jar, Bottle], "27604C/Chemist/Аптека") { Ahead = [Kind.Counter, Kind.Counter] },
        new("bakery", Fitting.Shelves, Wares.Board, "F4DCB0", [Loaf, Sticks, Cake], "9A5A2C/Bakery/Пекарня", "A84A5C/Cakes/Торты") { Ahead = [Kind.Counter, Kind.Counter] },
        new("fish", Fitting.Shelves, Wares.Crates, "D4ECF0", [Fish, Fish, Fruit], "27567B/Fish/Рыба", "2F6F83/Fresh catch/Улов") { Ahead = [Kind.Counter, Kind.Counter] },
        new("fruit", Fitting.Shelves, Wares.Crates, "E8E0B0", [Orange, Fruit, Fruit], "3F6F3C/Fruit/Фрукты", "B8622A/Oranges/Апельсины") { Ahead = [Kind.FruitStand] },
        new("grocer", Fitting.Shelves, Wares.Barrels, "F0D8A8", [Cheese, Jar, Bottle], "A8782A/Cheese/Сыр", "8A3A30/Groceries/Продукты") { AtWall = [Kind.DrinkShelf], Ahead = [Kind.Counter] },
        new("gelato", Fitting.Tables, Wares.Board, "F8DCDC", [Cone, Cone, Cake], "3F8A88/Gelato/Мороженое") { AtWall = [Kind.Counter], Ahead = [Kind.IceCreamFreezer, Kind.Stool] },
        new("flowers", Fitting.Shelves, Wares.Buckets, "D8E8CC", [Flowers, Flowers, Plant], "3F6B55/Flowers/Цветы", "7A4B6B/Bouquets/Букеты") { Ahead = [Kind.Counter, Kind.Counter] },
        new("books", Fitting.Shelves, Wares.Boxes, "8A6440", [Books, Books, Books], "2E4A42/Books/Книги", "6A2E30/Old books/Букинист", "2F4468/Poetry/Стихи") { AtWall = [Kind.Bookshelf, Kind.Bookshelf], Ahead = [Kind.FloorLamp, Kind.Counter] },
        new("antiques", Fitting.Hung, Wares.Boxes, "7A9484", [Vase, Picture, TableLamp], "4A3428/Antiques/Древности", "5A2E38/Old things/Старина", "2F4A4E/Lamps/Лампы") { AtWall = [Kind.Wardrobe], Ahead = [Kind.FloorLamp, Kind.Counter] },
        new("clocks", Fitting.Hung, Wares.None, "C8A880", [WallClock, WallClock, Bell], "2A3448/Clocks/Часы") { Ahead = [Kind.Counter] },
        new("tailor", Fitting.Hung, Wares.Shrubs, "F0E4DC", [Dress, Shirt, Hat], "5A3A5E/Dresses/Платья", "2A2E34/Fashion/Мода") { AtWall = [Kind.ClothesRail], Ahead = [Kind.Mannequin, Kind.Mannequin, Kind.Mannequin] },
        new("coats", Fitting.Hung, Wares.None, "9CB4A8", [Coat, Trousers, Boot], "2A3C52/Tailor/Ателье") { AtWall = [Kind.ClothesRail], Ahead = [Kind.Mannequin, Kind.Mannequin] },
        new("jeweller", Fitting.Shelves, Wares.Shrubs, "6A7C9C", [Ring, WallClock, Coin], "22283C/Jeweller/Ювелир") { Ahead = [Kind.Counter] },
        new("optician", Fitting.Shelves, Wares.None, "F0F0E8", [Spectacles, Spectacles, Spectacles], "2F6478/Glasses/Очки") { AtWall = [Kind.Mirror], Ahead = [Kind.Counter] },
        new("radio", Fitting.Shelves, Wares.Boxes, "E8D090", [Motifs.Radio, TableLamp, Motifs.Radio], "9A4430/Radio/Радио") { AtWall = [Kind.Television], Ahead = [Kind.Counter] },
        new("shoes", Fitting.Shelves, Wares.None, "E8D8C0", [Boot, Hat, Boot], "7A4630/Shoes/Обувь", "3D4F6B/Hats/Шляпы") { AtWall = [Kind.ShoeRack], Ahead = [Kind.Counter, Kind.Counter] },
        new("barber", Fitting.Hall, Wares.Board, "F3E6D0", [Scissors, Print, Sofa], "9A3A34/Barber/Цирюльня") { Dado = "5F8F88", AtWall = [Kind.Mirror, Kind.Mirror], Ahead = [Kind.BarberChair, Kind.BarberChair] },
        new("toys", Fitting.Shelves, Wares.None, "BCDCF0", [Bear, Boat, Boat], "B8483A/Toys/Игрушки") { Ahead = [Kind.Counter, Kind.Counter] },
        new("records", Fitting.Hung, Wares.Boxes, "D88A5C", [Record, Guitar, Print], "3A2E58/Records/Пластинки", "8A3058/Music/Музыка") { Ahead = [Kind.Counter, Kind.Counter] },
        new("bikes", Fitting.Hung, Wares.None, "E0E0D4", [Bicycle, Hammer, Bicycle], "2F6068/Bicycles/Велосипеды") { AtWall = [Kind.TyreStack, Kind.Toolbox], Ahead = [Kind.Counter] },
        new("tools", Fitting.Hung, Wares.Barrels, "C8B490", [Key, Hammer, Scissors], "4A5058/Keys/Ключи", "8A5424/Repairs/Ремонт") { Ahead = [Kind.Counter] },
        new("nets", Fitting.Hung, Wares.Barrels, "7FA4B4", [Anchor, Buoy, Boat], "22405E/Nets/Сети", "7A3A2C/Rope/Канаты") { AtWall = [Kind.Lifebuoy, Kind.Barrel], Ahead = [Kind.Counter] },
        new("gallery", Fitting.Hung, Wares.Shrubs, "F6F4EE", [Picture, Print, Vase], "2A2A2E/Gallery/Галерея", "6A3430/Museum/Музей") { AtWall = [Kind.Seascape], Ahead = [Kind.FloorLamp] },
        new("college", Fitting.Hall, Wares.None, "C8B488", [Globe, Books, Desk], "2F4E5B/Library/Библиотека", "5A3430/Tide studies/Приливы", "34503C/Gull studies/Чайковедение") { AtWall = [Kind.Bookshelf, Kind.Bookshelf], Ahead = [Kind.Desk] },
        new("office", Fitting.Hall, Wares.Shrubs, "DCE0C8", [WallClock, Picture, Desk], "34605A/Tunnel office/Тоннели", "34485E/Tram board/Трамваи", "5A4A38/Lost & found/Находки", "4E3848/Post office/Почта",
            "6A4A2A/Orange count/Учёт апельсинов", "2A3444/Notary/Нотариус", "5A3030/Archive/Архив", "2F5468/Gull affairs/По делам чаек") { AtWall = [Kind.FilingCabinet, Kind.PinBoard], Ahead = [Kind.Desk, Kind.WaterCooler] },
        new("wheels", Fitting.Hung, Wares.None, "E0E0D4", [Scooter, Car, Scooter], "2F6068/On wheels/На колёсах") { AtWall = [Kind.TyreStack, Kind.TyreStack], Ahead = [Kind.Counter] },
        new("arms", Fitting.Hung, Wares.None, "C8B490", [Target, Coat, Target], "4A5058/Targets/Мишени") { AtWall = [Kind.GunCabinet], Ahead = [Kind.Counter] },

        // What is seen through the doors of places, as it is behind them.
        new("gull", Fitting.LongTable, Wares.None, "F8E8C8", [Bowl, Cup, Loaf]) { Dado = "6FA898", AtWall = [Kind.GullDrawing, Kind.JarShelf], Ahead = [Kind.LongTable] },
        new("ward", Fitting.Hall, Wares.None, "F4F3EA", [Cross, WallClock, Bed]) { Dado = "A4DCCB", AtWall = [Kind.FilingCabinet, Kind.WaterCooler], Ahead = [Kind.HospitalBed] },
        new("townhall", Fitting.Hall, Wares.None, "F8EEDC", [WallClock, Print, Plant]) { Dado = "5F948A", AtWall = [Kind.Reception], Ahead = [Kind.RopePosts, Kind.Plant] },
        new("police", Fitting.Hall, Wares.None, "F1E8D6", [Print, WallClock, Desk]) { Dado = "5B7FB8", AtWall = [Kind.PinBoard, Kind.FilingCabinet], Ahead = [Kind.Reception] },
        new("studio", Fitting.Hall, Wares.None, "F4C542", [Print, Picture, Sofa]) { Dado = "2F7F96", AtWall = [Kind.Television], Ahead = [Kind.TelevisionCamera, Kind.Sofa] },
        new("tackle", Fitting.Hung, Wares.None, "F0E2C4", [Buoy, Fish, Boat, Anchor]) { Dado = "6F9080", AtWall = [Kind.RodStand, Kind.Lifebuoy], Ahead = [Kind.Counter] },
    ];

    /// <summary>
    /// Flattens the names of all trades into one numbered list: the cafe's three are 0 to 2, so the
    /// jazz club, second name of the bar, is number 4 in room 1. A name must have its three parts,
    /// or the index fails while the class is set up; a "/" inside a name would shift the parts.
    /// This has to stay below All and above Ordinary, because static initializers run in the order
    /// of the text and each of the three reads the one before.
    /// </summary>
    public static IReadOnlyList<Shop> Shops { get; } =
    [
        .. All.SelectMany((trade, room) => trade.Names.Select(name => (Room: room, Trade: trade, Words: name.Split('/'))))
            .Select((shop, number) => new Shop(number, shop.Room, shop.Trade, Color.FromHex(shop.Words[0]), shop.Words[1], shop.Words[2])),
    ];

    /// <summary>Who settles where a district has no trades of its own.</summary>
    public static readonly Shop[] Ordinary = Of(Everywhere);

    /// <summary>
    /// Ordinary steps in both when there is no district and when the district's Shops is null, but
    /// not when that list is empty. Chance goes by reference, so the draw moves the caller's own
    /// sequence on. The overload below builds its list anew at each call, while this one uses lists
    /// that are already made.
    /// </summary>
    public static Shop Pick(District? district, ref Chance chance) => chance.Pick(district?.Look.Shops ?? Ordinary);

    /// <param name="trades">Ids, divided by spaces.</param>
    public static Shop Pick(string trades, ref Chance chance) => chance.Pick(Of(trades));

    /// <summary>The number of the room that shows a trade.</summary>
    public static int RoomOf(string trade) => All.Index().First(room => room.Item.Id == trade).Index;

    /// <summary>How walls tell the renderer what lies behind their windows.</summary>
    /// <param name="neverCloses">Without grilles at night, for what can be entered at any hour.</param>
    public static int RowOf(int room, bool neverCloses = false) => room + All.Count * ((neverCloses ? 1 : 0) + (All[room].HasDisplay ? 0 : 2));

    /// <summary>
    /// Goes by the id in the place's Look, so a place can use a nameless room such as "ward" or a
    /// shop's room alike. An id that is not in All makes First throw.
    /// </summary>
    public static int RoomOf(Place place) => RoomOf(place.Look.Trade);

    /// <param name="trades">Ids, divided by spaces.</param>
    public static Shop[] Of(string trades) => [.. trades.Split(' ').SelectMany(static trade => Shops.Where(shop => shop.Trade == Named(trade)))];

    /// <summary>
    /// Ids are compared exactly, and the first match wins, so a second entry with the same id would
    /// never be found. Of calls this for every shop it tests. A trade without names passes here but
    /// matches no shop, so Of gives an empty array for it.
    /// </summary>
    private static Trade Named(string id) => All.First(trade => trade.Id == id);
}
