/*
 * Shows the money packs of the shop as a centred row of cards that scrolls sideways. ShowPacks
 * rebuilds the row, one DonationCurrencyPackElement for each pack it gets, and a card's buy button
 * raises PurchaseRequested with the Id of its pack. The page buys nothing itself: that is left to
 * whoever listens, who can lock the row through SetPacksInteractable.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Donation;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Tabs;

/// <summary>KV into dollars, in packs.</summary>
public sealed class CurrencyPacksTabPageView : DonationTabPageView
{
    private readonly Row _packs = new(gap: 14, items: Align.Stretch, justify: Justify.Center);
    private readonly ScrollView _scroll;

    public CurrencyPacksTabPageView() => Add(new Column(gap: 18, justify: Justify.Center)
    {
        new Label("_donationPacksHint") { Color = Palette.Dim, TextAlign = 0.5f },
        new ScrollView(vertical: false, horizontal: true) { _packs }.Into(out _scroll).Sized(height: 390),
    }.At(Place.Fill()));

    /// <summary>With the number of the pack.</summary>
    public event Action<uint>? PurchaseRequested;

    /// <summary>The list doesn't jump when it is shown anew after a purchase.</summary>
    public void ShowPacks(IEnumerable<DonationCurrencyPackData> packs)
    {
        // Must be read while the old cards are still there, and is put back after the new ones are
        // added; a row that is empty in between has no length to scroll.
        var position = _scroll.Position;
        _packs.Object.DestroyChildren();
        foreach (var pack in packs)
            _packs.Add(new DonationCurrencyPackElement(pack, () => PurchaseRequested?.Invoke(pack.Id)));
        _scroll.Position = position;
    }

    public void SetPacksInteractable(bool isInteractable) => _packs.Interactable = isInteractable;
}

/// <summary>One pack: how much money for how much KV.</summary>
public sealed class DonationCurrencyPackElement : Column
{
    private const float PackWidth = 194;

    private static readonly (MaterialIconKind Icon, Color Color)[] Pictures =
    [
        (MaterialIconKind.Cash, Palette.Rarity[0]), (MaterialIconKind.CashMultiple, Palette.Good), (MaterialIconKind.Wallet, Palette.Info),
        (MaterialIconKind.Briefcase, Palette.Rarity[2]), (MaterialIconKind.Safe, Palette.Accent),
    ];

    public DonationCurrencyPackElement(DonationCurrencyPackData pack, Action buy) : base(gap: 14, padding: 14)
    {
        (Surface, Width) = (Surfaces.Card, PackWidth);
        // An IconIndex out of range takes the nearest picture instead of throwing: with five
        // pictures, -1 gives Cash and 9 gives Safe.
        var (icon, color) = Pictures[Math.Clamp(pack.IconIndex, 0, Pictures.Length - 1)];
        Add(new GrayscaleOnHover(icon, color, iconSize: 64).Growing());
        Add(new Label { Text = MoneyFormatter.Format(pack.Amount), Role = TextRole.Title, TextAlign = 0.5f });
        // The Id in the name tells the buttons of different packs apart.
        Add(DonationLooks.BuyButton($"Pack{pack.Id}", pack.Price, buy));
    }
}
