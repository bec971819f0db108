/*
 * Shows the phone number and the SIM balance on two cards, with a button for topping up. Both
 * values are blank until SetNumber and SetBalance are called. The button only raises TopUpClicked,
 * so a new balance appears when SetBalance is called again.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

public sealed class SimView : BaseScreenView
{
    private readonly Label _numberText = new() { Role = TextRole.Number, Size = 30, Weight = FontWeight.SemiBold };
    private readonly Label _balanceText = new() { Role = TextRole.Number, Size = 22 };

    /// <summary>
    /// The button's handler looks the event up at the click, so listeners may be added after
    /// construction.
    /// </summary>
    public SimView() : base("_phoneApp6", "4A2333") => Add(new Column(gap: 14)
    {
        new Column(gap: 4, padding: 18)
        {
            Pieces.Badge(MaterialIconKind.Sim, Palette.Accent, 38).Aligned(Align.Start),
            new Spacer(10f),
            new Label("_phoneYourNumber", TextRole.Caption),
            _numberText,
        }.Painted(PhoneLooks.Card),
        new Column(gap: 4, padding: 18)
        {
            new Label("_phoneSimBalance", TextRole.Caption),
            _balanceText,
            new Label("_phoneSimPrices", TextRole.Caption) { Wraps = true },
            new Spacer(8f),
            new Button("_phoneTopUp", () => TopUpClicked?.Invoke(), tone: Tone.Accent) { Shortcut = "enter" },
        }.Painted(PhoneLooks.Card),
    }.At(Place.TopEdge(new Edges(14, BelowTitle, 14, 0))));

    public event Action? TopUpClicked;

    /// <summary>
    /// Invariant digits without separators, whatever the player's language: 4021 gives "4021".
    /// </summary>
    public void SetNumber(uint number) => _numberText.Text = number.ToString(CultureInfo.InvariantCulture);

    public void SetBalance(ulong balance) => _balanceText.Text = MoneyFormatter.Format(balance);
}
