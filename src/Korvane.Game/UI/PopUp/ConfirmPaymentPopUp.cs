using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.PopUp;

/// <summary>By card, in cash, or not at all.</summary>
public sealed class ConfirmPaymentPopUp : PopUp
{
    private readonly Action<bool, EBalanceType> _onConfirm;

    public ConfirmPaymentPopUp(string header, string content, Action<bool, EBalanceType> onConfirm) : base(header, content)
    {
        _onConfirm = onConfirm;
        AddButtons(
            Pay("_popUpCash", MaterialIconKind.CashMultiple, EBalanceType.Cash),
            Pay("_popUpCard", MaterialIconKind.CreditCardOutline, EBalanceType.Bank));
        AddButtons(new Button("_popUpNo", Decline, tone: Tone.Quiet) { Shortcut = "escape" });
    }

    public override void Decline() => Answer(() => _onConfirm(false, EBalanceType.Bank));

    private Button Pay(string key, MaterialIconKind icon, EBalanceType balance) =>
        new(key, () => Answer(() => _onConfirm(true, balance)), Icons.Get(icon), Tone.Accent);
}
