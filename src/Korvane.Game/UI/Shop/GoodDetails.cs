/*
 * Shows the picture, name, description, count, weight and price of one good, and hides itself when
 * given none. Show sets the texts at once and starts loading the picture, which may arrive later.
 * _shown remembers the latest good, so that a slow picture for an earlier one is dropped.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop;

/// <summary>What there is to know about the chosen thing. Whoever uses it adds the buttons.</summary>
public class GoodDetails : Column
{
    private readonly Image _picture = new(null, 120) { Place = Place.Center() };
    private readonly Label _name = new() { Role = TextRole.Title, Wraps = true, Grow = 1 };
    private readonly Label _info = new() { Role = TextRole.Caption, Wraps = true };
    private readonly FactRow _count = new("_shopPieces");
    private readonly FactRow _weight = new("_bagWeight");
    private readonly PriceTag _price = new();
    private ShelfGood? _shown; // null while nothing is chosen

    public GoodDetails() : base(gap: 12)
    {
        Width = 250;
        Facts = new Column(gap: 8) { _count, _weight };
        NameLine = new Row(gap: 8) { _name };
        Add([new Panel { _picture }.Painted(Surfaces.Card).Sized(height: 150), NameLine, _info, Facts, new Spacer(), _price]);
    }

    protected Row NameLine { get; }
    protected Widget Info => _info;
    protected Widget Facts { get; }

    /// <param name="good">Null when there is nothing to choose.</param>
    public void Show(ShelfGood? good, ItemPictures pictures)
    {
        _shown = good;
        _picture.Picture = null;
        Visible = good is not null;
        if (good is not { } chosen)
            return;

        _name.SetKey(chosen.Item.LocalizedKeyName);
        _info.SetKey(chosen.Item.LocalizedKeyDescription);
        // A count of one is left unsaid, while 0 is shown.
        _count.Visible = chosen.Count != 1;
        _count.Value = MoneyFormatter.FormatAmount((ulong)chosen.Count);
        // The weight of the whole lot, but at least of one piece: at 0.5 each, 4 pieces give 2,
        // and a count of 0 still gives 0.5.
        _weight.ShowKey("_kgFormatted", chosen.Item.Weight * Math.Max(1, chosen.Count));
        _price.Show(chosen.Price);
        ShowPictureAsync(chosen, pictures).Forget();
    }

    private async Task ShowPictureAsync(ShelfGood good, ItemPictures pictures)
    {
        var picture = await pictures(good.Item);
        // Another good, or none, may have been shown during the wait. Goods compare by value, so a
        // new price or count also makes another good.
        if (_shown == good)
            _picture.Picture = picture;
    }
}
