/*
 * Holds the table of map signs and derives from it both the settings of the map and the names in
 * two languages. Kinds is the single source: Config copies each row's sign and adds a text key,
 * Texts pairs the same key with the names, and SignOf finds the sign for a place by its id. The
 * static fields depend on each other in the order they are written, colours before Kinds and Kinds
 * before Config. Building the table also reads Territories, which must therefore not read this
 * class in its own initialisers.
 */
using Korvane.Content.Texts;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Map.Configs;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.Map;

/// <summary>What the signs on the maps look like, and what they are called.</summary>
public static class MapMarks
{
    /// <summary>
    /// Colours stand for groups, not for single signs: a change to Food recolours the cafés, the
    /// shops and the barber together. These have to stay above Kinds, since static fields are set
    /// from top to bottom and Kinds would otherwise copy unset colours.
    /// </summary>
    private static readonly Color Food = Color.FromHex("FFB454"), Wheels = Color.FromHex("58A6E8"), City = Color.FromHex("F4F1EA"),
        Work = Color.FromHex("4CC38A"), Homes = Color.FromHex("A99BFF"), Sights = Color.FromHex("8FA3B0");

    /// <summary>
    /// The ID is what tells rows apart, not the type: ClothShopMapIconConfig serves clothes,
    /// boutique and mask. It has to be unique, because SignOf searches by it and KeyOf makes the
    /// text key from it; two equal IDs would give two names to one key. For most rows it also has
    /// to equal the Kind of the places it stands for, so renaming "cafe" here alone would make
    /// SignOf fail for each café. Rows without Sought or Gang state for themselves whether they
    /// appear in the phone.
    /// </summary>
    private static readonly (MapTargetConfig Kind, string English, string Russian)[] Kinds =
    [
        (new PlayerMapConfig { ID = "player", Sign = MaterialIconKind.Navigation, Color = City, IsStatic = false }, "You", "Вы"),
        (new CompassTargetConfig { ID = "compass", Color = City, UseDescription = false, IsImportant = true }, "North", "Север"),
        (new OwnedRealEstateTargetConfig { ID = "house", Sign = MaterialIconKind.HomeHeart, Color = Homes, UseInPhone = true }, "Your home", "Ваш дом"),
        (new CommonTriggerMapTargetConfig { ID = "work", Sign = MaterialIconKind.Briefcase, Color = Work, IsImportant = true }, "Work", "Работа"),
        (new NpcMapTargetConfig { ID = "person", Sign = MaterialIconKind.AccountVoice, Color = City, UseInPhone = true }, "Somebody to talk to", "Собеседник"),
        (new CaptureGangMapTargetConfig { ID = "capture", Sign = MaterialIconKind.Circle, Color = Sights, IsStatic = false }, "Fighter", "Боец"),
        (new StandardRedPointTargetConfig { ID = "spawn", Sign = MaterialIconKind.Ferry, Color = City, UseInPhone = true }, "Ferry", "Паром"),
        Sought(new KnobMapTargetConfig { ID = "cafe", Sign = MaterialIconKind.SilverwareForkKnife, Color = Food }, "Café", "Кафе"),
        Sought(new ShopMapIconConfig { ID = "shop", Sign = MaterialIconKind.Basket, Color = Food }, "Groceries", "Продукты"),
        Sought(new ClothShopMapIconConfig { ID = "clothes", Sign = MaterialIconKind.TshirtCrew, Color = Food }, "Clothes", "Одежда"),
        Sought(new ClothShopMapIconConfig { ID = "boutique", Sign = MaterialIconKind.Hanger, Color = Food }, "Boutique", "Бутик"),
        Sought(new ClothShopMapIconConfig { ID = "mask", Sign = MaterialIconKind.DramaMasks, Color = Food }, "Masks", "Маски"),
        Sought(new BarbershopMapIconConfig { ID = "barber", Sign = MaterialIconKind.ContentCut, Color = Food }, "Barber", "Парикмахерская"),
        Sought(new GasStationMapTargetConfig { ID = "gas_station", Sign = MaterialIconKind.GasStation, Color = Wheels }, "Petrol station", "Заправка"),
        Sought(new VehicleShopMapTargetConfig { ID = "cars", Sign = MaterialIconKind.CarSports, Color = Wheels }, "Car dealer", "Автосалон"),
        Sought(new VehicleShopMapTargetConfig { ID = "rent", Sign = MaterialIconKind.CarKey, Color = Wheels }, "Rentals", "Прокат"),
        Sought(new AmortizatorsMapTargetConfig { ID = "garage", Sign = MaterialIconKind.Wrench, Color = Wheels }, "Garage", "Автосервис"),
        Sought(new AmortizatorsMapTargetConfig { ID = "parts", Sign = MaterialIconKind.CarCog, Color = Wheels }, "Scrap workshop", "Разборка"),
        Sought(new TestCarMapTargetConfig { ID = "licence", Sign = MaterialIconKind.CardAccountDetails, Color = Wheels }, "Licences", "Права"),
        Sought(new TestCarMapTargetConfig { ID = "impound", Sign = MaterialIconKind.TowTruck, Color = Wheels }, "Impound lot", "Штрафстоянка"),
        Sought(new TestCarMapTargetConfig { ID = "parking", Sign = MaterialIconKind.Parking, Color = Wheels }, "Parking", "Парковка"),
        Sought(new BankMapTargetConfig { ID = "bank", Sign = MaterialIconKind.Bank, Color = City }, "Bank", "Банк"),
        Sought(new CashMachineMapTargetConfig { ID = "cash", Sign = MaterialIconKind.CashMultiple, Color = City, IsStackableInNavigatorByDistance = true }, "Cash machine", "Банкомат"),
        Sought(new BusinessAuctionMapIconConfig { ID = "auction", Sign = MaterialIconKind.Gavel, Color = City }, "Auction", "Аукцион"),
        Sought(new BusinessAuctionMapIconConfig { ID = "townhall", Sign = MaterialIconKind.TownHall, Color = City }, "Town hall", "Ратуша"),
        Sought(new TestHospitalMapTargetConfig { ID = "hospital", Sign = MaterialIconKind.Hospital, Color = City }, "Hospital", "Больница"),
        Sought(new RealtorTargetConfig { ID = "realtor", Sign = MaterialIconKind.HomeSearch, Color = City }, "Realtor", "Риелтор"),
        Sought(new RealtorNavigationTargetConfig { ID = "home", Sign = MaterialIconKind.HomeOutline, Color = Homes }, "Homes", "Жильё"),
        Sought(new GunShopMapTargetConfig { ID = "gunshop", Sign = MaterialIconKind.Pistol, Color = City }, "Weapons", "Оружие"),
        Sought(new BulletMapTargetConfig { ID = "blackmarket", Sign = MaterialIconKind.DoorClosed, Color = Sights }, "Back door", "Чёрный ход"),
        Sought(new FishingZoneMapIconConfig { ID = "fish", Sign = MaterialIconKind.Fish, Color = Work }, "Fishing", "Рыбалка"),
        Sought(new FishingZoneMapIconConfig { ID = "tackle", Sign = MaterialIconKind.Hook, Color = Work }, "Tackle", "Снасти"),
        Sought(new FishingZoneMapIconConfig { ID = "fishmarket", Sign = MaterialIconKind.Store, Color = Work }, "Fish market", "Рыбный рынок"),
        Sought(new TruckMapTargetConfig { ID = "store", Sign = MaterialIconKind.Warehouse, Color = Work }, "Warehouse", "Склад"),
        Sought(new TruckMapTargetConfig { ID = "truck", Sign = MaterialIconKind.Truck, Color = Work }, "Lorries", "Грузовики"),
        Sought(new TruckMapTargetConfig { ID = "taxi", Sign = MaterialIconKind.Taxi, Color = Work }, "Taxi", "Такси"),
        Sought(new TruckMapTargetConfig { ID = "port", Sign = MaterialIconKind.Anchor, Color = Work }, "Port", "Порт"),
        Sought(new TruckMapTargetConfig { ID = "farm", Sign = MaterialIconKind.Barn, Color = Work }, "Farm", "Ферма"),
        Sought(new FractionSpawnMapTargetConfig { ID = "faction", Sign = MaterialIconKind.ShieldStar, Color = Sights }, "Faction", "Фракция"),
        Sought(new FractionSpawnMapTargetConfig { ID = "police", Sign = MaterialIconKind.PoliceBadge, Color = Color.FromHex("6F94F0") }, "Police", "Полиция"),
        Sought(new FractionSpawnMapTargetConfig { ID = "jail", Sign = MaterialIconKind.Handcuffs, Color = Color.FromHex("6F94F0") }, "Jail", "Изолятор"),
        Sought(new FractionSpawnMapTargetConfig { ID = "media", Sign = MaterialIconKind.Television, Color = Color.FromHex("F4C542") }, "Television", "Телевидение"),
        Sought(new FractionSpawnMapTargetConfig { ID = "army", Sign = MaterialIconKind.ShieldStar, Color = Color.FromHex("8FA352") }, "Garrison", "Гарнизон"),
        Gang(EFraction.Gang1, "Night Bakers", "Ночные пекари"),
        Gang(EFraction.Gang2, "Tin Crows", "Жестяные вороны"),
        Gang(EFraction.Gang3, "Seventh Tram", "Седьмой трамвай"),
        Gang(EFraction.Gang4, "Rope Walkers", "Канатчики"),
        Gang(EFraction.Gang5, "Velvet Moths", "Бархатные мотыльки"),
        Sought(new TestShieldMapTargetConfig { ID = "mark", Sign = MaterialIconKind.Binoculars, Color = Sights }, "Sights", "Виды города"),
    ];

    /// <summary>
    /// The rows in Kinds have no text key yet; "with" makes a copy that does and keeps the concrete
    /// type, so a ShopMapIconConfig stays one. Take signs from here or from SignOf, not from Kinds,
    /// or the key will be missing. Must stay below Kinds, which it reads while the class is being
    /// initialised.
    /// </summary>
    public static MapSystemConfig Config { get; } = new()
    {
        IconConfigs = [.. Kinds.Select(static kind => kind.Kind with { LocalizationDescriptionKey = KeyOf(kind.Kind) })],
    };

    /// <summary>
    /// Goes through the same rows and the same KeyOf as Config, so each sign has a name: the row
    /// "cafe" gives "_mapMarker_cafe" with "Café" and "Кафе". The query runs anew each time it is
    /// enumerated.
    /// </summary>
    public static IEnumerable<GameText> Texts => Kinds.Select(static kind => new GameText(KeyOf(kind.Kind), kind.English, kind.Russian));

    /// <summary>The kind of sign that stands for a place: mostly the one with the word before its number.</summary>
    public static MapTargetConfig SignOf(Place place)
    {
        // A café has the kind "cafe" and takes that row. Gangs have a row each, so there the whole
        // id counts: "gang_3" finds the sign of Gang3, while the bare kind "gang" would find
        // nothing. A house goes to "home", because the row "house" is the player's own home and is
        // named so on the map.
        var id = place.Kind switch
        {
            "gang" => place.Id,
            "house" => "home", // until it is somebody's
            _ => place.Kind,
        };
        // A new kind of place without a row in Kinds ends up here. The exception names both the
        // sign and the place, so the gap shows at once instead of as a place without a marker.
        return Config.GetConfig(id) ?? throw new InvalidOperationException($"MapMarks has no sign \"{id}\" for {place.Id}");
    }

    /// <summary>
    /// Marks a sign as one to look up in the phone. The copy made by "with" keeps the concrete type
    /// and the other settings, such as the stacking of "cash", and only the flag is set over
    /// whatever the row had.
    /// </summary>
    private static (MapTargetConfig, string, string) Sought(MapTargetConfig kind, string english, string russian) => (kind with { UseInPhone = true }, english, russian);

    /// <summary>
    /// Numbers gangs from 1 by their distance to Gang1: Gang3 gives 2 + 1, so "gang_3", as long as
    /// the enum values follow one another. This must equal the ids of the gang places, which SignOf
    /// uses as they are. A gang without an entry in GangSigns or GangColors throws here, and since
    /// Kinds is built with the class, that would make the whole of MapMarks unusable.
    /// </summary>
    private static (MapTargetConfig, string, string) Gang(EFraction gang, string english, string russian) => (new GangsterMapTargetConfig
    {
        ID = $"gang_{gang - EFraction.Gang1 + 1}", Sign = Territories.Gangs.GangSigns[gang], Color = Territories.Gangs.GangColors[gang], UseInPhone = true,
    }, english, russian);

    /// <summary>
    /// The one place where the form of the key is set. Config and Texts both use it; a key written
    /// by hand elsewhere would stop matching if the prefix changed.
    /// </summary>
    private static string KeyOf(MapTargetConfig kind) => $"_mapMarker_{kind.ID}";
}
