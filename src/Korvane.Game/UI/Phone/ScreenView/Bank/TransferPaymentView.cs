/*
 * Takes a receiver's name and an amount and asks for confirmation in the shared pop-up before
 * publishing TransferPaymentClicked. The fields keep their text after that, until
 * BankView.FinishTransfer or Hide calls Clear.
 */
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Bank;

/// <summary>Sends money to another player, after a question.</summary>
public sealed class TransferPaymentView : BankSubView
{
    private readonly PopUpView _popUpView;
    private readonly TextInput _playerNameInput = new("_phoneBankReceiver", icon: Icons.Get(MaterialIconKind.Account)) { Limit = 40 };
    private readonly TextInput _paymentValueInput = PhoneFields.Number("_phoneBankAmount", MaterialIconKind.CurrencyUsd);

    public TransferPaymentView(PopUpView popUpView)
    {
        _popUpView = popUpView;
        Add(new Column(gap: 12)
        {
            new Label("_phoneBankTransfer", TextRole.Title) { Size = 16 },
            _playerNameInput,
            _paymentValueInput,
            new Button("_phoneBankPay", OnPayButtonClicked, tone: Tone.Accent) { Shortcut = "enter" },
        }.At(BankView.BelowCard));
        _paymentValueInput.Submitted += _ => OnPayButtonClicked();
    }

    public override void Show()
    {
        base.Show();
        _playerNameInput.Focus();
    }

    public override void Hide()
    {
        base.Hide();
        // An open question must not outlive its page, or it could still be confirmed from another
        // one.
        _popUpView.Hide();
        Clear();
    }

    public void Clear()
    {
        _playerNameInput.SetSilently("");
        _paymentValueInput.SetSilently("");
    }

    private void OnPayButtonClicked()
    {
        // Copied before the question, so the transfer carries the name and amount as they were
        // when it was asked, whatever the fields hold later.
        var (name, amount) = (_playerNameInput.Text, _paymentValueInput.Text);
        // An empty amount or a name of nothing but spaces is ignored without a message.
        if (amount.Length > 0 && !string.IsNullOrWhiteSpace(name))
            _popUpView.Show(() => Mediator.Publish(new TransferPaymentClicked(name, amount)), "_phoneBankConfirm");
    }
}
