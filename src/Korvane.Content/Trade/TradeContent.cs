/*
 * Adds trading to the game: the window with its provider, its texts in two languages, and two
 * sample pictures of it. Both pictures come from Show, which fills a real TradeView with fixed
 * offers and the sample bag of InventoryGallery, and they differ only in the state handed to it.
 * The properties build their values anew at each read, so nothing is shared between two readers.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Inventory;
using Korvane.Content.Texts;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.Trade;
using Korvane.Game.UI.Trade;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.Trade;

public sealed class TradeContent : FeatureContent
{
    public override IEnumerable<ScreenRow> Screens => [Screen<TradeViewProvider, TradeView>(EViewSortingOrder.Center, Window)];

    /// <summary>
    /// Views are made only when Build is called, and each call makes a new one.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
        [("trade", static () => Show(ETradeReadyState.None)), ("trade-confirm", static () => Show(ETradeReadyState.Ready))];

    public override IEnumerable<GameText> Texts =>
    [
        new("_tradeTitle", "Trade", "Обмен"),
        new("_tradeOffer", "Offer", "Предложить"),
        new("_tradeOwn", "Your offer", "Ваше предложение"),
        new("_tradeGive", "You give", "Вы отдаёте"),
        new("_tradeMoney", "Money", "Деньги"),
        new("_tradeReady", "Ready", "Готово"),
        new("_tradeChat", "Chat", "Чат"),
        new("_tradeChatUnread", "Chat ({0})", "Чат ({0})"),
        new("_tradeWrite", "Write something", "Написать"),
        new("_tradeYou", "You", "Вы"),
        new("_tradeBack", "Back", "Назад"),
        new("_tradeConfirm", "Exchange", "Обменяться"),
        new("_tradeWaiting", "Waiting for the other side", "Ждём другую сторону"),
        new("_tradeLastLook", "This is what you give and what you get. A change of either offer brings you back to the table.",
            "Вот что вы отдаёте и что получаете. Если предложение изменится, вы вернётесь к столу."),
        new("_tradeAskTitle", "Trade?", "Обмен?"),
        new("_tradeAskText", "{0} wants to trade with you.", "{0} предлагает обмен."),
        new("_tradeRefused", "Not interested in trading right now.", "Сейчас меняться не хотят."),
        new("_busyTrading", "There's a trade going on. Finish it first.", "Идёт обмен. Сначала закончите его."),
        new("_tradeLeft", "The other side has left. You keep what was yours.", "Другая сторона ушла. Ваше осталось у вас."),
        new("_tradeEmpty", "Nothing is on the table yet.", "На столе пока ничего нет."),
        new("_tradeOfferFull", "There's no room for more in your offer.", "В вашем предложении больше нет места."),
        new("_tradeDone", "The trade is done.", "Обмен состоялся."),
        new("_tradeMoneyGiven", "{0} handed over.", "Передано {0}."),
    ];

    private static TradeView Show(ETradeReadyState ready)
    {
        var (view, icons, bag) = (new TradeView(), InventoryGallery.CreateIcons(), InventoryGallery.Bag);
        view.Construct(InventoryGallery.Account);
        // Both offers are filled up to eight slots, with null for an empty one: 3 + 5 on the first
        // side and 1 + 7 on the other. The sample bag needs at least 13 entries, or bag[12]
        // throws. The last state is Ready in both pictures, so the one passed in decides whether
        // both sides are ready.
        view.Initialize(new TradeData(7, 1_500, 200, default, default, default, ready, ETradeReadyState.Ready), "Nina Ash [7]",
            [.. bag.Take(3), .. new InventoryStack?[5]], [bag[12], .. new InventoryStack?[7]], EGender.Female, icons);
        view.RefreshInventory(bag, EGender.Female, icons);
        return view;
    }
}
