/*
 * Lays out four cards in a row, for cases, services, currency packs and premium, above a line of
 * dimmed text. Shortcut builds a card and ties its click to Chosen, which carries the tab of that
 * card. The page doesn't switch tabs itself; that is left to whoever listens.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Tabs;

/// <summary>What the shop has, each with a way there, and what KV are for.</summary>
public sealed class MainTabPageView : DonationTabPageView
{
    public MainTabPageView() => Add(new Column(gap: 20, justify: Justify.Center)
    {
        new Row(gap: 16, items: Align.Stretch)
        {
            Shortcut(EDonationTab.Case, "_donationCases", MaterialIconKind.TreasureChest, Palette.Rarity[2]),
            Shortcut(EDonationTab.Services, "_donationServices", MaterialIconKind.CardAccountDetailsStar, Palette.Info),
            Shortcut(EDonationTab.CurrencyPacks, "_donationPacks", MaterialIconKind.CashMultiple, Palette.Good),
            Shortcut(EDonationTab.Premium, "_donationPremium", MaterialIconKind.Crown, Palette.Accent),
        }.Sized(height: 400),
        new Label("_donationPromise") { Color = Palette.Dim, TextAlign = 0.5f },
    }.At(Place.Fill()));

    public event Action<EDonationTab>? Chosen;

    /// <summary>
    /// One key gives two texts: "_donationCases" is the title and "_donationCasesText" the
    /// description, so a new shortcut needs both of them in the localization.
    /// </summary>
    private Button Shortcut(EDonationTab tab, string key, MaterialIconKind icon, Color color)
    {
        var card = new Button(onClick: () => Chosen?.Invoke(tab)) { Look = DonationLooks.Card, Items = Align.Stretch, Grow = 1 }.Named($"Go{tab}");
        card.Add(new Column(gap: 12, padding: 12)
        {
            new GrayscaleOnHover(icon, color, iconSize: 96).Growing(),
            new Label(key, TextRole.Title),
            new Label($"{key}Text") { Color = Palette.Dim, Wraps = true, MinHeight = 60 },
        }.Growing());
        return card;
    }
}
