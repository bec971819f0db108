/*
 * Supplies what players see of businesses and auctions: three windows, filled examples of them for
 * the gallery, and the texts in English and Russian. Texts joins the written rows with the names
 * of the kinds and with one name for each business in BusinessTable, which NameLot puts together
 * from the place, its kind and its district. The examples name places, kinds and lots by key, so
 * those keys have to agree with the ones that Business makes.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Phone;
using Korvane.Content.Texts;
using Korvane.Game.Meta.Business;
using Korvane.Game.UI.Business;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Plan;
using Quillon.Interface;

namespace Korvane.Content.Enterprise;

/// <summary>Businesses and their auctions.</summary>
public sealed class EnterpriseContent : FeatureContent
{
    /// <summary>
    /// Each row ties a provider to its view, and all three share the centre layer. The gallery
    /// below does without the providers and fills the same views by hand.
    /// </summary>
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<BusinessAuctionViewProvider, BusinessAuctionView>(EViewSortingOrder.Center, Window),
        Screen<BusinessInfoViewProvider, BusinessInfoView>(EViewSortingOrder.Center, Window),
        Screen<BusinessOwnerViewProvider, BusinessOwnerView>(EViewSortingOrder.Center, Window),
    ];

    /// <summary>
    /// Nothing is built until somebody calls Build. The examples hold keys in place of words:
    /// "_lot_shop_2" is what Business.LotKey gives for the place with the id shop_2, so without
    /// such a place NameLot makes no text for it.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("business", static () => HudScreens.Show(HudScreens.Fill(new BusinessInfoView(),
            static view => view.Initialize(new("_place_shop_2", "", "Nina Ash", true, "_businessType1", 120_000))))),
        ("business-owner", static () => HudScreens.Show(HudScreens.Fill(new BusinessOwnerView(), static view =>
        {
            // Several numbers repeat BusinessTable by hand: 5 a unit, 300 for delivery, 1,000 as
            // the least order, then 14, 3 and 7 days. 8,640 is the SupplyCapacity at this price,
            // 120,000 * 72 / 1,000. A change there doesn't reach this example.
            view.Initialize(new("_place_shop_2", "", "_businessType1", 120_000, 14_300, 8_640, 2_150, 0, 5, 300, 1_000, 800_000, 62_000, 14, 3, 7));
            // Turns to the control side only after the data are in, so the picture shows that side
            // filled.
            view.SwitchToControl(true);
        }))),
        ("auction", static () => HudScreens.Show(HudScreens.Fill(new BusinessAuctionView(), static view => view.Initialize(
            [Lot(1, "_lot_shop_2", 120_000, 0), Lot(2, "_lot_gunshop_2", 300_000, 1_500), Lot(3, "_lot_gas_station_6", 260_000, 1_500)])))),
    ];

    /// <summary>
    /// The number in a key is the value of EBusinessType, as Business.TypeKey writes it. The rows
    /// stand apart from Texts because NameLot also needs them, to find the kind's name in both
    /// languages. A new type in BusinessTable needs a row here.
    /// </summary>
    private static IReadOnlyList<GameText> Kinds { get; } =
    [
        new("_businessType1", "Groceries", "Продукты"),
        new("_businessType2", "Clothes shop", "Магазин одежды"),
        new("_businessType3", "Petrol station", "Заправка"),
        new("_businessType4", "Car dealer", "Автосалон"),
        new("_businessType5", "Gun shop", "Оружейный магазин"),
        new("_businessType6", "Boutique", "Бутик"),
        new("_businessType7", "Mask shop", "Магазин масок"),
        new("_businessType8", "Barber", "Парикмахерская"),
    ];

    /// <summary>
    /// The list is put together anew each time it is read, with the names of all lots. The
    /// placeholders of a row have to be the same in both languages, though their order in the
    /// sentence may differ. Some facts are written out as words, such as the store that is a third
    /// full after a won auction, and don't follow any number in the code.
    /// </summary>
    public override IEnumerable<GameText> Texts =>
    [
        new("_offerBusiness", "Who owns it", "Кто владелец"),
        new("_offerAuction", "Auction", "Аукцион"),
        new("_businessKind", "Kind", "Вид"),
        new("_businessNoOwner", "The city", "Город"),
        new("_businessForSale", "The city lets it by auction. Your phone shows what is on offer.", "Город сдаёт его на аукционе. Что выставлено сейчас, видно в телефоне."),
        new("_businessInfo", "Information", "Сведения"),
        new("_businessControl", "Money and goods", "Деньги и товар"),
        new("_businessLeaseLeft", "Lease", "Аренда"),
        new("_businessDays", "Days left: {0}", "Осталось дней: {0}"),
        new("_businessTerms", "Days on lease: {0}. Without goods at most {1}, without you at most {2}, or the city takes it back.",
            "Дней аренды: {0}. Без товара не больше {1}, без вас не больше {2}, иначе город заберёт бизнес."),
        new("_businessEarns", "Leaves you {0} an hour while you are in the city, for up to {1} hours a day, and {2} otherwise.",
            "Приносит {0} в час, пока вы в городе (часов в день: до {1}), а в остальное время — {2}."),
        new("_businessCustomers",
            "Other players leave you up to {0} an hour. The city gets what comes beyond it, what you buy here yourself, and what it sells while you are out of goods.",
            "Покупки других игроков приносят вам до {0} в час. Город получает всё сверх этого, деньги за ваши собственные покупки и за то, что он продаёт, пока у вас нет товара."),
        new("_businessBalance", "Till", "Касса"),
        new("_businessDelivery", "Delivery", "Доставка"),
        new("_businessTotal", "You can order for", "Можно заказать на"),
        new("_businessLeast", "Smallest order", "Наименьший заказ"),
        new("_businessTillEmpty", "The till pays for goods. Pay money in first.", "За товар платит касса. Сначала внесите в неё деньги."),
        new("_businessOrdered", "On the way: {0}", "В пути: {0}"),
        new("_businessOrder", "Order goods", "Заказать товар"),
        new("_businessOrderFor", "Order goods for {0}", "Заказать товар на {0}"),
        new("_businessSellSure", "The city pays {0} for the rest of the lease, and you get what is in the till.",
            "За остаток аренды город заплатит {0}, а касса останется вам."),
        new("_businessSold", "The business is the city's again. You got {0}.", "Бизнес снова принадлежит городу. Вы получили {0}."),
        new("_businessSeized", "The city has taken your business back. What was in the till is on your account.",
            "Город забрал ваш бизнес. Деньги из кассы — на вашем счёте."),
        new("_businessDelivered", "Your goods have arrived.", "Товар доставлен."),
        new("_businessNoOrder", "There's not enough in the till, or no room for more goods.", "В кассе мало денег, или товар уже не поместится."),
        new("_businessOnlyOne", "You run a business already.", "У вас уже есть бизнес."),
        .. Kinds,
        .. BusinessTable.All.Select(NameLot),

        new("_auctionTitle", "Business auction", "Аукцион бизнесов"),
        new("_auctionEmpty", "Nothing is on offer right now.", "Сейчас ничего не продают."),
        new("_auctionStart", "First bid", "Начальная ставка"),
        new("_auctionLeast", "Next bid, at least", "Следующая ставка от"),
        new("_auctionCommission", "Commission", "Комиссия"),
        new("_auctionOwn", "Your bid", "Ваша ставка"),
        new("_auctionLeft", "Time left", "Осталось"),
        new("_auctionBegins", "Lot {0}, begins in", "Лот {0}, начнётся через"),
        new("_auctionRuns", "Lot {0}, ends in", "Лот {0}, закончится через"),
        new("_auctionBid", "Bid", "Поставить"),
        new("_auctionAsk", "How much do you bid on lot {0}? The money leaves your account at once, and the best bid can't be taken back.",
            "Сколько вы ставите на лот {0}? Деньги спишутся сразу, а лучшую ставку снять нельзя."),
        new("_businessAuctionToday", "Next auction: today at {0}, by the city's clocks", "Следующий аукцион: сегодня в {0} по городским часам"),
        new("_businessAuctionTomorrow", "Next auction: another day at {0}, by the city's clocks", "Следующий аукцион: в другой день, в {0} по городским часам"),
        new("_businessAuctionCount", "Lots: {0}", "Лотов: {0}"),
        new("_auctionRemove", "Take the bid back", "Снять ставку"),
        new("_auctionTooLow", "The next bid is at least {0}.", "Следующая ставка — от {0}."),
        new("_auctionClosed", "This auction isn't running.", "Этот аукцион сейчас не идёт."),
        new("_auctionOneBid", "You have a bid on another business. Take it back first, or wait until somebody bids more.",
            "У вас есть ставка на другой бизнес. Снимите её или подождите, пока её перебьют."),
        new("_auctionBestStays", "The best bid can't be taken back. It returns as soon as the auction goes to somebody else.",
            "Лучшую ставку снять нельзя. Она вернётся, как только бизнес достанется другому."),
        new("_auctionOutbid", "Somebody has bid {0}, more than you.", "Вашу ставку перебили: {0}."),
        new("_auctionWon", "The business is yours. Its store is a third full: pay money into the till and order more.",
            "Бизнес ваш. Склад полон на треть: внесите деньги в кассу и закажите ещё."),
        new("_auctionLost", "The auction is over. Your bid is back in your account.", "Аукцион закончен. Ставка вернулась на ваш счёт."),
        new("_auctionClara", "Clara Bell has won, and says she wanted something rounder. Your bid is back in your account.",
            "Выиграла Клара Белл. Говорит, хотелось чего-то покруглее. Ставка вернулась на ваш счёт."),
    ];

    /// <summary>"Eastgate" alone could be a district as well as a petrol station.</summary>
    private static GameText NameLot(Business business)
    {
        // First throws if no row has the type's key, and as Texts calls this for every business,
        // one missing kind makes the whole list of texts fail. A place outside every district is
        // fine: the district is then null and left out of the name.
        var (kind, district) = (Kinds.First(kind => kind.Key == business.TypeKey), Districts.At(business.Place.Position));
        // The key goes by the place and not by the business's number, which would shift if a place
        // were added before it. Each language gets its own name, kind and district.
        return new(business.LotKey, Describe(business.Place.Name, kind.English, district?.Name), Describe(business.Place.RussianName, kind.Russian, district?.RussianName));

        // A place called Eastgate in a district of the same name becomes "Eastgate: petrol
        // station", while elsewhere the district follows, as in "Eastgate: petrol station,
        // Harbour". The names are compared within one language, so the two texts can differ in
        // this. Only the first letter of the kind is made small, which works for Cyrillic too; an
        // empty kind would throw.
        static string Describe(string name, string kind, string? district) =>
            $"{name}: {char.ToLowerInvariant(kind[0])}{kind[1..]}{(district is null || district == name ? "" : $", {district}")}";
    }

    /// <summary>
    /// An example lot for the gallery. Zero seconds to the start means that it runs already, and it
    /// then gets a single bid as high as its price; 1,500 means that it begins in 25 minutes and
    /// has no bids yet. The phone book must know the number of the bidder, or building a running
    /// lot throws. The 10, 14, 3 and 7 repeat the commission and the days in BusinessTable by hand.
    /// </summary>
    private static AuctionLotPrepareData Lot(uint number, string name, ulong price, uint secondsToStart) => new(
        name, "", number, number, price, 1_240, secondsToStart, new DateTime(1, 1, 1, 14, 30, 0), secondsToStart == 0, 0, price, 10, 14, 3, 7,
        secondsToStart > 0 ? [] : [new(PhoneBook.Find(555330)!.NameKey, new DateTime(2026, 3, 1, 9, 30, 0), price)]);
}
