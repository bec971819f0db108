/*
 * Asks for a payment and raises Confirmed with the answer and the balance to pay from. Each button
 * passes through Answer of the base class, which lets one answer through and then closes the
 * window.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.PopUp;

/// <summary>By card, in cash, or not at all.</summary>
public sealed class ConfirmPaymentPopUp : PopUp
{
    public ConfirmPaymentPopUp() : base("_popUpNo")
    {
        AddButtons(
            Pay("_popUpCash", MaterialIconKind.CashMultiple, EBalanceType.Cash),
            Pay("_popUpCard", MaterialIconKind.CreditCardOutline, EBalanceType.Bank));
        CloseButton.Tone = Tone.Quiet;
        AddButtons(CloseButton);
    }

    public event Action<bool, EBalanceType>? Confirmed;

    /// <summary>
    /// The event needs a balance even for a no; Bank is only a filler, so listeners must look at
    /// the bool first.
    /// </summary>
    protected override void Decline() => Confirmed?.Invoke(false, EBalanceType.Bank);

    private Button Pay(string key, MaterialIconKind icon, EBalanceType balance) =>
        new(key, () => Answer(() => Confirmed?.Invoke(true, balance)), Icons.Get(icon), Tone.Accent);
}
