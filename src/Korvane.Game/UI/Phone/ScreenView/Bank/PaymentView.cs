/*
 * Shows one balance and a field for the amount to pay into it. The page does not know what it pays
 * for: the constructor receives a delegate, and OnPayButtonClicked hands it the Mediator and the
 * typed text. BankView sets the balance from outside.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Bank;

/// <summary>Pays into something that has a balance of its own: the house, the business, the phone.</summary>
public sealed class PaymentView : BankSubView
{
    private readonly Action<Mediator, string> _pay;
    private readonly TextInput _paymentValueInput = PhoneFields.Number("_phoneBankAmount", MaterialIconKind.CurrencyUsd);
    private readonly FactRow _balance;
    private readonly Row _amounts = new(gap: 8);
    /// <summary>
    /// An own array, because a class cannot keep the span it is given in a field.
    /// </summary>
    private readonly uint[] _hints;
    private readonly FactRow _perHour = new("_phoneBankPerHour") { Visible = false };

    /// <param name="hints">Amounts that one click writes into the field.</param>
    public PaymentView(string titleKey, string balanceKey, Action<Mediator, string> pay, params ReadOnlySpan<uint> hints)
    {
        (_pay, _hints, _amounts.Visible) = (pay, hints.ToArray(), hints.Length > 0);
        Add(new Column(gap: 12)
        {
            new Label(titleKey, TextRole.Title) { Size = 16 },
            (_balance = new FactRow(balanceKey)),
            _perHour,
            _paymentValueInput,
            _amounts,
            new Button("_phoneBankPay", OnPayButtonClicked, tone: Tone.Accent) { Shortcut = "enter" },
        }.At(BankView.BelowCard));
        _paymentValueInput.Submitted += _ => OnPayButtonClicked();
    }

    /// <summary>
    /// A perHour of 0, also the default, hides the hourly row; the phone and business pages rely on
    /// that.
    /// </summary>
    public void SetBalance(string balance, uint perHour = 0)
    {
        _balance.Value = balance;
        _perHour.Value = MoneyFormatter.Format(perHour);
        _perHour.Visible = perHour > 0;
    }

    public override void Show()
    {
        base.Show();
        // The buttons are made anew at each showing, so the old ones must go first or they would
        // pile up.
        _amounts.Object.DestroyChildren();
        foreach (var hint in _hints)
        {
            var amount = new Label { Text = MoneyFormatter.Format(hint), Role = TextRole.Strong };
            // The label shows the formatted amount, but the field gets bare digits: the hint 200
            // writes "200".
            _amounts.Add(new Button("", () => _paymentValueInput.Text = hint.ToString(CultureInfo.InvariantCulture)) { amount }.Growing());
        }

        _paymentValueInput.Focus();
    }

    public override void Hide()
    {
        base.Hide();
        _paymentValueInput.SetSilently("");
    }

    private void OnPayButtonClicked()
    {
        if (_paymentValueInput.Text.Length == 0)
            return;

        var amount = _paymentValueInput.Text;
        // Emptied before paying, so a second enter or click without a new amount stops at the
        // length check and does not pay twice.
        _paymentValueInput.SetSilently("");
        _pay(Mediator, amount);
    }
}
