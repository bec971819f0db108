/*
 * Adds to the details of a good two pay buttons and a small button that swaps the facts for the
 * story. Both pay buttons raise the one event PayClicked and differ in the balance type they pass;
 * the paying itself is left to the listener.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop;

/// <summary>The chosen offer: its facts or its story, and two ways to pay.</summary>
public sealed class ShopSelectedItemPanel : GoodDetails
{
    private readonly Button _about;

    public ShopSelectedItemPanel()
    {
        Info.Visible = false;
        NameLine.Add(_about = new Button(Icons.Get(MaterialIconKind.InformationOutline), TurnPage, Tone.Quiet));
        Add(new Button("_shopCard", () => PayClicked?.Invoke(EBalanceType.Bank), Icons.Get(MaterialIconKind.CreditCardOutline), Tone.Accent)
        {
            Shortcut = "enter", Height = 46, IsAside = true,
        });
        Add(new Button("_shopCash", () => PayClicked?.Invoke(EBalanceType.Cash), Icons.Get(MaterialIconKind.Cash)) { Height = 42, ClicksOnce = true });
    }

    public event Action<EBalanceType>? PayClicked;

    private void TurnPage()
    {
        (Info.Visible, Facts.Visible) = (!Info.Visible, Info.Visible);
        // Info.Visible has been flipped by now, so the icon stands for the next press.
        _about.Icon!.Picture = Icons.Get(Info.Visible ? MaterialIconKind.Close : MaterialIconKind.InformationOutline);
    }
}
