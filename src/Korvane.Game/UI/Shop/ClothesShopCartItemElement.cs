/*
 * Shows one piece of the basket with picture, name, price and a button that takes it out. The row
 * is fixed once built, except for the picture, which comes later; ClothesShopView makes new rows
 * when the basket or the currency changes.
 */
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop;

/// <summary>A line of the basket.</summary>
public sealed class ClothesShopCartItemElement : Row
{
    private const float PictureSize = 44;

    private readonly Image _icon = new(null, PictureSize);

    public ClothesShopCartItemElement(in ClothesShopCartEntry entry, bool isHardCurrency, Action delete) : base(gap: 12, padding: new Edges(12, 8))
    {
        Surface = Surfaces.Card;
        // Empty for hair, and then the label is hidden and the price stands alone.
        var name = ClothesShopView.NameOf(entry.Item);
        Add(_icon);
        Add(new Column(gap: 2)
        {
            new Label(name) { MaxLines = 1, Visible = name.Length > 0 },
            isHardCurrency ? new PriceTag().Show(entry.HardCurrencyPrice, PriceKind.Kv) : new PriceTag().Show(entry.Price),
        }.Growing());
        Add(new Button(Icons.Get(MaterialIconKind.Close), delete, Tone.Quiet) { ClicksOnce = true });
    }

    public void ShowPicture(Picture? picture) => _icon.Picture = picture;
}
