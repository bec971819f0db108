/*
 * Brings home ownership into the game as one feature: the screens at a home's door and inside it,
 * the realtor's screen, their settings, pictures and words. The classes of homes come from
 * HomeTable, and both the service settings and the realtor's gallery picture walk that list, so a
 * class added there reaches both without an edit here. Texts are joined to their users only by
 * key, so a key must be renamed at both ends. The properties keep nothing and build their contents
 * anew on each reading.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Meta.RealEstate;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.RealEstate;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Content.RealEstate;

public sealed class RealEstateContent : FeatureContent
{
    /// <summary>
    /// The three share one sorting order, so it ranks none of them above another.
    /// </summary>
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<HouseOutsideInfoViewProvider, HouseOutsideInfoView>(EViewSortingOrder.Center, Window),
        Screen<HouseInsideInfoViewProvider, HouseInsideInfoView>(EViewSortingOrder.Center, Window),
        Screen<RealtorViewProvider, RealtorView>(EViewSortingOrder.Center, Window),
    ];

    /// <summary>
    /// The notification names its text by key, and the words for "_realtorWaySet" stand at the end
    /// of Texts. The settings go out as plain objects in one list, told apart by their type.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        new RealtorServiceConfig { RouteSetNotification = NotificationConfig.Success("_realtorWaySet") }, Looks,
    ];

    /// <summary>
    /// Keyed by class id, so two classes with the same id in HomeTable would make ToDictionary
    /// throw. Each entry holds a reference to a picture and a text key, not the picture or the
    /// words themselves.
    /// </summary>
    private static RealEstateServiceConfig Looks => new()
    {
        Classes = HomeTable.Classes.ToDictionary(static kind => kind.Id, static kind => new RealEstateClass(kind.Id, HomePictures.ReferenceOf(kind.Id), kind.NameKey)),
    };

    /// <summary>
    /// Sample data lets these screens be shown without a running service. The numbers are typed in
    /// and follow class 1 of HomeTable: price 36,000, one parking space, and an hourly tax of
    /// 36,000 / 5,000 = 7.2, which whole-number division cuts to 7. A change of price or tax there
    /// has to be repeated here by hand.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("house", static () => HudScreens.Show(HudScreens.Fill(new HouseOutsideInfoView(),
            static view => view.Initialize(new(2, 1, "_home1", "_place_house_2", "", 36_000, 1, null, false, 7))))),
        ("house-owner", static () => HudScreens.Show(HudScreens.Fill(new HouseInsideInfoView(),
            static view => view.Initialize(new(2, "_home1", "_place_house_2", "", 36_000, 1, true, false, 7, -95))))),
        ("realtor", static () => HudScreens.Show(HudScreens.Fill(new RealtorView(), static view =>
        {
            // The classes go in before their pictures, which are then matched to them by id.
            // Pictures are set directly here, while Looks carries only references to them.
            view.InitializeClasses([.. HomeTable.Classes.Select(static kind => new RealtorClassData(kind.InfoPrice, kind.Id, kind.NameKey))], Looks);
            foreach (var kind in HomeTable.Classes)
                view.ShowPicture(kind.Id, HomePictures.Get(kind.Id));
        }))),
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock) => HomePictures.AddTo(assets, stock);

    public override IEnumerable<GameText> Texts =>
    [
        new("_homeTitle", "Home", "Дом"),
        new("_homeClass", "Kind", "Вид"),
        new("_homePrice", "Price", "Цена"),
        new("_homeTax", "Tax an hour", "Налог в час"),
        new("_homeTaxDay", "Tax a day", "Налог в сутки"),
        new("_homeParking", "Parking spaces", "Мест на парковке"),
        new("_homeNoParking", "None", "Нет"),
        new("_homeOwner", "Owner", "Хозяин"),
        new("_homeDoor", "Door", "Дверь"),
        new("_homeOpen", "Open", "Открыта"),
        new("_homeClosed", "Locked", "Заперта"),
        new("_homeBalance", "Tax account", "Налоговый счёт"),
        new("_homeDoorOpen", "Visitors may come in", "Гости могут войти"),
        new("_homeStoreOpen", "Visitors may use the store", "Гостям открыта кладовая"),
        new("_homeEnter", "Go in", "Войти"),
        new("_homeLook", "Look around", "Осмотреть"),
        new("_homeBuy", "Buy", "Купить"),
        new("_homeBuySure", "The price is taken from your bank account. You can own one home.", "Цену спишут с вашего счёта в банке. Дом может быть только один."),
        new("_homeSell", "Sell", "Продать"),
        new("_homeSellSure", "You get 70% of the price, less what you owe in tax. What lies in the store then waits on your phone: Me, Gifts.",
            "Вы получите 70\u00A0% цены за вычетом долга по налогу. Вещи из кладовой будут ждать в телефоне: «Я», «Подарки»."),
        new("_homeOnlyOne", "You own a home already. Sell it first.", "У вас уже есть дом. Сначала продайте его."),
        new("_homeBought", "Welcome home. The door knows you now.", "С новосельем. Дверь вас уже узнаёт."),
        new("_homeSold", "Sold for {0}.", "Продано за {0}."),
        new("_homeFree", "Nobody owns this home. You can buy it at the front door.", "У этого дома нет хозяина. Купить его можно у входа."),
        new("_homeLocked", "The door is locked.", "Дверь заперта."),
        new("_homeStoreLocked", "The store is locked.", "Кладовая заперта."),
        new("_homeDebtNotice", "Your home owes {0} in tax. Pay it in the bank app.", "Долг дома по налогу: {0}. Оплатите его в приложении банка."),
        new("_offerHomeStore", "Open the store", "Кладовая"),

        new("_offerHomes", "Homes", "Дома"),
        new("_realtorTitle", "Moss and Keys", "Мосс и ключи"),
        new("_realtorShow", "Show me some homes", "Покажите дома"),
        new("_realtorDetails", "Details for {0}", "Подробности за {0}"),
        new("_realtorPaid", "You have paid for these details before.", "За эти подробности вы уже платили."),
        new("_realtorOpen", "Open", "Открыть"),
        new("_realtorNone", "Somebody lives in each of them. People move, so ask again.", "Все они заняты. Люди переезжают, спросите позже."),
        new("_realtorBack", "Back", "Назад"),
        new("_realtorWay", "Show the way", "Проложить путь"),
        new("_realtorWaySet", "The way is on your map.", "Путь отмечен на карте."),
    ];
}
