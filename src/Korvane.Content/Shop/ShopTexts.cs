/*
 * Supplies the wording of the shop, sale and offer screens as a key with its English and Russian
 * text. Other code refers to the keys as plain strings, so renaming one here means changing it
 * there as well: ShopTable.Config uses _shopTab1 to _shopTab6, and the gallery uses _sell.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Shop;

internal static class ShopTexts
{
    /// <summary>
    /// Built once and then shared. Placeholders must match in both languages: _shopBought carries
    /// {0} and {1} in each, in the same order, while _saleLess, _saleMore and _saleDone carry only
    /// {0}.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_shopTitle", "Shop", "Магазин"),
        new("_shopBlackTitle", "The back door", "Чёрный ход"),
        new("_shopEmpty", "The shelves are empty today.", "Сегодня на полках пусто."),
        new("_shopTab1", "Food", "Еда"),
        new("_shopTab2", "Drinks", "Напитки"),
        new("_shopTab3", "Health", "Здоровье"),
        new("_shopTab4", "Odds and ends", "Разное"),
        new("_shopTab5", "Weapons", "Оружие"),
        new("_shopTab6", "Rounds", "Патроны"),
        new("_shopPieces", "Pieces", "Штук"),
        new("_shopCard", "Pay by card", "Картой"),
        new("_shopCash", "Pay cash", "Наличными"),
        new("_shopBuy", "Buy", "Купить"),
        new("_shopBought", "Bought: {0}. In your bag: {1}.", "Куплено: {0}. В сумке: {1}."),
        new("_shopClosed", "This shop is closed. Step up to the counter again.", "Магазин закрыт. Подойдите к прилавку ещё раз."),
        new("_busyShopping", "You're at a counter. Finish there first.", "Вы у прилавка. Сначала закончите там."),

        new("_saleTitle", "What they buy", "Что здесь покупают"),
        new("_saleEmpty", "They have all they need today.", "Сегодня им ничего не нужно."),
        new("_sell", "Sell", "Продать"),
        new("_saleHowMany", "How many?", "Сколько?"),
        new("_saleLess", "−{0}", "−{0}"),
        new("_saleMore", "+{0}", "+{0}"),
        new("_saleAll", "All", "Все"),
        new("_saleDone", "Sold for {0}.", "Продано за {0}."),

        new("_offerBuy", "Shop", "Купить"),
        new("_offerSell", "Sell", "Продать"),
    ];
}
