/*
 * Switches one window between a start page, two amount pages and a success page, below the
 * balances of cash and card. The view moves no money itself: a confirmed amount leaves through
 * TransferRequested, and the owner answers through SetBalance and OpenSuccessScreen. Activate
 * resets the amount pages and returns to the start, and Open keeps just one page visible.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.CashMachine;

/// <summary>Moves money between the pocket and the bank. What it really costs, the server says.</summary>
public sealed class CashMachineView : BaseView
{
    private const float SuccessSeconds = 2;

    private readonly PriceTag _cash = new(), _card = new();
    private readonly Widget _start, _success;
    private readonly AmountPage _toCard = new("_cashToCard"), _fromCard = new("_cashFromCard");

    public CashMachineView()
    {
        FreesCursor = true;
        _start = new Column(gap: 12)
        {
            new Button("_cashToCard", () => Open(_toCard), Icons.Get(MaterialIconKind.BankTransferIn), Tone.Accent) { Height = 56, Shortcut = "enter" },
            new Button("_cashFromCard", () => Open(_fromCard), Icons.Get(MaterialIconKind.BankTransferOut)) { Height = 56 },
        };
        _success = new Column(gap: 12, padding: 20, items: Align.Center)
        {
            Pieces.Icon(MaterialIconKind.CheckCircle, 56, Palette.Good), new Label("_cashDone", TextRole.Title),
        };
        // The balance to take from comes first, the one to fill second; the other page swaps them.
        _toCard.Confirmed += amount => TransferRequested?.Invoke(amount, EBalanceType.Cash, EBalanceType.Bank);
        _fromCard.Confirmed += amount => TransferRequested?.Invoke(amount, EBalanceType.Bank, EBalanceType.Cash);
        _toCard.Left += () => Open(_start);
        _fromCard.Left += () => Open(_start);
        Content = new Window("_cashTitle", () => CloseRequested?.Invoke())
        {
            new Column(gap: 8, padding: 14) { new FactRow("_cashInPocket") { _cash }, new FactRow("_cashInBank") { _card } }.Painted(Surfaces.Card),
            _start, _toCard, _fromCard, _success,
        }.Sized(440);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action<ulong, EBalanceType, EBalanceType>? TransferRequested;

    public override void Activate()
    {
        base.Activate();
        // Drops what was typed at the last visit and builds the quick buttons in the number format
        // of now.
        _toCard.Reset();
        _fromCard.Reset();
        Open(_start);
    }

    public void SetBalance(ulong cash, ulong card)
    {
        _cash.Show(cash);
        _card.Show(card, PriceKind.Card);
    }

    public void OpenSuccessScreen()
    {
        Open(_success);
        ReturnAsync().Forget();
    }

    private async Task ReturnAsync()
    {
        // Goes back only if the success page is still showing, so a page opened meanwhile isn't
        // taken away; the token ties the wait to the life of the view's object.
        if (await Host.Tasks.Delay(SuccessSeconds, Object.LifeToken).Quietly() && _success.Visible)
            Open(_start);
    }

    private void Open(Widget page)
    {
        // The page must be one of these four, or none would be visible.
        foreach (var each in (Widget[])[_start, _toCard, _fromCard, _success])
            each.Visible = each == page;
        (page as AmountPage)?.Focus();
    }
}
