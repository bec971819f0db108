/*
 * Lists the signs of the map in one table and derives two things from it: the settings for the map
 * system and the names in English and Russian. Both go through KeyOf, which makes the text key
 * from the ID of the sign, so a row added to Kinds gets its settings and its name without further
 * steps. Static fields are set in the order they are written, so the colours come first, then
 * Kinds, then Config.
 */
using Korvane.Content.Texts;
using Korvane.Game.UI.Map.Configs;
using Quillon;

namespace Korvane.Content.Maps;

/// <summary>What the signs on the maps look like, and what they are called. Ids are the words before the numbers of places.</summary>
public static class MapMarks
{
    /// <summary>
    /// One colour for each group of signs. Player and compass name no colour in the table and keep
    /// the default of their config.
    /// </summary>
    private static readonly Color Food = Color.FromHex("FFB454"), Wheels = Color.FromHex("58A6E8"), City = Color.FromHex("F4F1EA"),
        Work = Color.FromHex("4CC38A"), Homes = Color.FromHex("A99BFF"), Sights = Color.FromHex("8FA3B0");

    /// <summary>
    /// Each row states its flags in full, so a new row has to set UseInPhone and stacking itself.
    /// Shops and services that occur many times are stackable; house, person, gang and faction are
    /// in the phone but not stackable. Only player and capture have IsStatic off, as these signs
    /// stand for people who move. One row, "gang", serves all gangs. IDs must be unique, since the
    /// text keys are made from them.
    /// </summary>
    private static readonly (MapTargetConfig Kind, string English, string Russian)[] Kinds =
    [
        (new PlayerMapConfig { ID = "player", Sign = MaterialIconKind.Navigation, UseDescription = false, IsStatic = false, IsImportant = true }, "You", "Вы"),
        (new CompassTargetConfig { ID = "compass", Sign = MaterialIconKind.CompassRose, UseDescription = false, IsImportant = true }, "North", "Север"),
        (new KnobMapTargetConfig { ID = "cafe", Sign = MaterialIconKind.SilverwareForkKnife, Color = Food, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Café", "Кафе"),
        (new ShopMapIconConfig { ID = "shop", Sign = MaterialIconKind.Basket, Color = Food, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Groceries", "Продукты"),
        (new ClothShopMapIconConfig { ID = "clothes", Sign = MaterialIconKind.TshirtCrew, Color = Food, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Clothes", "Одежда"),
        (new BarbershopMapIconConfig { ID = "barber", Sign = MaterialIconKind.ContentCut, Color = Food, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Barber", "Парикмахерская"),
        (new GasStationMapTargetConfig { ID = "gas_station", Sign = MaterialIconKind.GasStation, Color = Wheels, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Petrol", "Заправка"),
        (new VehicleShopMapTargetConfig { ID = "cars", Sign = MaterialIconKind.CarSports, Color = Wheels, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Dealership", "Автосалон"),
        (new BankMapTargetConfig { ID = "bank", Sign = MaterialIconKind.Bank, Color = City, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Bank", "Банк"),
        (new CashMachineMapTargetConfig { ID = "cash", Sign = MaterialIconKind.CashMultiple, Color = City, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Cash machine", "Банкомат"),
        (new BusinessAuctionMapIconConfig { ID = "auction", Sign = MaterialIconKind.Gavel, Color = City, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Auction", "Аукцион"),
        (new TestHospitalMapTargetConfig { ID = "hospital", Sign = MaterialIconKind.Hospital, Color = City, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Hospital", "Больница"),
        (new RealtorTargetConfig { ID = "realtor", Sign = MaterialIconKind.HomeSearch, Color = City, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Realtor", "Риелтор"),
        (new GunShopMapTargetConfig { ID = "gunshop", Sign = MaterialIconKind.Pistol, Color = City, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Weapons", "Оружие"),
        (new OwnedRealEstateTargetConfig { ID = "house", Sign = MaterialIconKind.Home, Color = Homes, UseInPhone = true }, "Your home", "Ваш дом"),
        (new FishingZoneMapIconConfig { ID = "fish", Sign = MaterialIconKind.Fish, Color = Work, UseInPhone = true, IsStackableInNavigatorByDistance = true }, "Fishing", "Рыбалка"),
        (new TruckMapTargetConfig { ID = "store", Sign = MaterialIconKind.Warehouse, Color = Work }, "Warehouse", "Склад"),
        (new CommonTriggerMapTargetConfig { ID = "work", Sign = MaterialIconKind.Briefcase, Color = Work }, "Work", "Работа"),
        (new NpcMapTargetConfig { ID = "person", Sign = MaterialIconKind.AccountVoice, Color = City, UseInPhone = true }, "Somebody to talk to", "Собеседник"),
        (new GangsterMapTargetConfig { ID = "gang", Sign = MaterialIconKind.HandFrontRight, Color = Sights, UseInPhone = true }, "Gang", "Банда"),
        (new FractionSpawnMapTargetConfig { ID = "faction", Sign = MaterialIconKind.ShieldStar, Color = Sights, UseInPhone = true }, "Faction", "Фракция"),
        (new CaptureGangMapTargetConfig { ID = "capture", Sign = MaterialIconKind.Circle, Color = Sights, IsStatic = false }, "Fighter", "Боец"),
    ];

    /// <summary>
    /// Copies each row and adds the text key, which the rows in Kinds lack; "with" keeps the
    /// concrete type of the config. Built once, when the class is initialised, and so it has to
    /// stand below Kinds.
    /// </summary>
    public static MapSystemConfig Config { get; } = new()
    {
        IconConfigs = [.. Kinds.Select(static kind => kind.Kind with { LocalizationDescriptionKey = KeyOf(kind.Kind) })],
    };

    /// <summary>
    /// Includes the names of player and compass too, although their rows turn the description off.
    /// Evaluated again at each enumeration, with new GameText objects each time.
    /// </summary>
    public static IEnumerable<GameText> Texts => Kinds.Select(static kind => new GameText(KeyOf(kind.Kind), kind.English, kind.Russian));

    /// <summary>
    /// The row "bank" gives "_mapMarker_bank". Settings and texts meet only through this string, so
    /// both have to take it from here.
    /// </summary>
    private static string KeyOf(MapTargetConfig kind) => $"_mapMarker_{kind.ID}";
}
