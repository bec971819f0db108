/*
 * Lets the player type or pick an amount of money, shows the fee for it and hands it on through
 * Confirmed. The text field is the only store of the amount: Read parses it anew for the fee and
 * for the confirmation. The owner calls Reset before showing the page, since the quick buttons and
 * the starting amount come from there.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.CashMachine;

/// <summary>How much, and what it costs.</summary>
internal sealed class AmountPage : Column
{
    private const uint DefaultAmount = 100;

    private static readonly uint[] QuickAmounts = [100, 500, 1_000, 5_000];

    private readonly TextInput _amount = new("_cashAmount", InputContent.Integer);
    private readonly Row _quick = new(gap: 8);
    private readonly FactRow _commission = new("_cashFee");
    private readonly Button _confirm;

    public AmountPage(string confirmKey) : base(gap: 14)
    {
        _amount.Changed += _ => ShowCommission();
        _amount.Submitted += _ => Confirm();
        _confirm = new Button(confirmKey, Confirm, tone: Tone.Accent) { Shortcut = "enter" };
        Add([_amount, _quick, _commission, new Row(gap: 10)
        {
            new Button("_cashBack", () => Left?.Invoke()).Growing(),
            _confirm.Growing(),
        }]);
    }

    public event Action<ulong>? Confirmed;
    public event Action? Left;

    /// <summary>Amounts are written as the player reads them now.</summary>
    public void Reset()
    {
        // Reset can run many times, so the old buttons must go or the row would grow by four each
        // time.
        _quick.Object.DestroyChildren();
        foreach (var amount in QuickAmounts)
            _quick.Add(new Button(onClick: () => Choose(amount)) { Pieces.Literal(MoneyFormatter.Format((ulong)amount), TextRole.Strong) }.Growing());
        Fill(DefaultAmount);
    }

    /// <summary>The player can type at once.</summary>
    public void Focus() => _amount.Focus();

    /// <summary>Below the amounts lies the way back, so the keys go on to the right button by themselves.</summary>
    private void Choose(uint amount)
    {
        Fill(amount);
        if (Interface.Focus is not null)
            Interface.SetFocus(_confirm);
    }

    private void Fill(uint amount)
    {
        // Set silently, the field doesn't raise Changed, so the fee has to be refreshed by hand.
        _amount.SetSilently(amount.ToString(CultureInfo.InvariantCulture));
        ShowCommission();
    }

    private void ShowCommission() => _commission.Value = MoneyFormatter.Format(CashMachineFee.Of(Read()));

    private void Confirm()
    {
        if (Read() is var amount and > 0)
            Confirmed?.Invoke(amount);
    }

    /// <summary>
    /// Empty, unreadable or too large text counts as 0, which Confirm then passes to nobody.
    /// </summary>
    private ulong Read() => ulong.TryParse(_amount.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount) ? amount : 0;
}
