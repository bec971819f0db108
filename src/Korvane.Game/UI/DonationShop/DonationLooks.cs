/*
 * Gives the shop its shared card looks and builds its buy button, so that pages needn't style
 * these themselves.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop;

internal static class DonationLooks
{
    public static readonly ButtonLook Card = KorvaneTheme.Card with { Padding = new Edges(4) };

    /// <summary>
    /// One surface serves all three states, so a chosen card doesn't change under the pointer.
    /// </summary>
    public static readonly ButtonLook ChosenCard = Card with { Normal = Surfaces.CardChosen, Hover = Surfaces.CardChosen, Pressed = Surfaces.CardChosen };

    /// <summary>Says what it costs, or that it waits to be used.</summary>
    public static Button BuyButton(string name, int price, Action buy)
    {
        var button = new Button(onClick: buy, tone: Tone.Accent) { Height = 44 }.Named(name);
        // A price of 0 shows a fixed text instead of a sum.
        var label = price == 0 ? new Label("_donationPaid") : new Label { Text = HardCurrencyFormatter.Format(price) };
        (label.Role, label.Color) = (TextRole.Strong, Palette.OnAccent);
        button.Add(label);
        return button;
    }
}
