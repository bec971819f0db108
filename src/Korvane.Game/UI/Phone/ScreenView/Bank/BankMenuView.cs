/*
 * Builds the bank's start page, four rows that lead to the transfer, phone, house and business
 * pages. Initialize marks which of them the character can use now. A click asks the same
 * BankViewInfo again and publishes either ShowSubView, which BankView answers by switching pages,
 * or UnknownTransaction.
 */
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Bank;

/// <summary>What can be paid for. An arrow stands where the character can.</summary>
public sealed class BankMenuView : BankSubView
{
    private readonly List<(PhoneRow Row, Image Arrow, EBankView View)> _menuButtons = [];

    public BankMenuView() => Add(new Column(gap: 4)
    {
        Item(EBankView.Transfer, MaterialIconKind.BankTransfer, Palette.Accent, "_phoneBankTransfer"),
        Item(EBankView.Phone, MaterialIconKind.Cellphone, Palette.Phone, "_phoneBankPhone"),
        Item(EBankView.House, MaterialIconKind.Home, Palette.Good, "_phoneBankHouse"),
        Item(EBankView.Business, MaterialIconKind.Store, Palette.Info, "_phoneBankBusiness"),
    }.At(BankView.BelowCard));

    public override void Initialize(BankViewInfo info)
    {
        base.Initialize(info);
        // A row without its transaction is dimmed to half but keeps its click handler, since that
        // click is what leads to UnknownTransaction.
        foreach (var (row, arrow, view) in _menuButtons)
            (arrow.Visible, row.Alpha) = info.IsMenuButtonEnabled(view) ? (true, 1) : (false, 0.5f);
    }

    /// <summary>
    /// The menu is the bank's own first page, so back leaves the app instead of publishing
    /// ShowSubView(Menu) as the other pages do.
    /// </summary>
    protected override void OnReturnButtonClicked() => Mediator.Publish(new ReturnToPhoneMenu());

    private PhoneRow Item(EBankView view, MaterialIconKind icon, Color color, string key)
    {
        var arrow = Pieces.Icon(MaterialIconKind.ChevronRight, 20, Palette.Dim);
        var row = new PhoneRow(arrow).ShowThing(Icons.Get(icon), color, Words.Key(key));
        row.Object.Name = $"Bank{view}";
        row.Chosen = () => OnMenuButtonClicked(view);
        _menuButtons.Add((row, arrow, view));
        return row;
    }

    private void OnMenuButtonClicked(EBankView view)
    {
        if (Info.IsMenuButtonEnabled(view))
            Mediator.Publish(new ShowSubView(view));
        else
            Mediator.Publish(new UnknownTransaction(Info.GetTransactionType(view)));
    }
}
