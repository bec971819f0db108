/*
 * Delivers what the game needs for cash: the items from Banknotes, the words of the cash machine
 * in English and Russian, its screen, and a filled example for the gallery. The properties hold no
 * state and make their values anew whenever they are read.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.UI.CashMachine;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.Money;

/// <summary>The cash machine.</summary>
public sealed class MoneyContent : FeatureContent
{
    public override IEnumerable<Item> Items => Banknotes.All;

    public override IEnumerable<GameText> Texts =>
    [
        new("_cashTitle", "Cash machine", "Банкомат"),
        new("_cashInPocket", "Cash", "Наличные"),
        new("_cashInBank", "Bank account", "Счёт в банке"),
        new("_cashToCard", "Pay in", "Внести"),
        new("_cashFromCard", "Take out", "Снять"),
        new("_cashAmount", "Amount", "Сумма"),
        new("_cashFee", "Fee", "Комиссия"),
        new("_cashBack", "Back", "Назад"),
        new("_cashDone", "Done", "Готово"),
        new("_offerCash", "Cash machine", "Банкомат"),
    ];

    public override IEnumerable<ScreenRow> Screens => [Screen<CashMachineViewProvider, CashMachineView>(EViewSortingOrder.Center, Window)];

    /// <summary>
    /// Only a delegate is made here. The view is created, activated and given its sample balances
    /// when Build is called.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("cash", static () => HudScreens.Show(HudScreens.Fill(new CashMachineView(), static view =>
        {
            view.Activate();
            view.SetBalance(480, 12_350);
        }))),
    ];
}
