/*
 * Keeps a grid of item cards in step with a list of goods and tracks which one is chosen. Card i
 * stands for good i; cards are added as needed, and surplus ones are hidden, not removed. Fill
 * ends by choosing the first good, and Chosen is raised during that call, so a subscriber must
 * have its own list ready before Fill.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop;

/// <summary>Goods side by side, of which one is chosen. Cards stay and are filled anew.</summary>
public sealed class Shelf : ScrollView
{
    private const float LeastCard = 110; // wide enough for a price

    private readonly Grid _grid;
    private readonly List<ItemCard> _cards = [];

    public Shelf(int columns = 4)
    {
        Grow = 1;
        Add(_grid = new Grid(columns, gap: 12, minCellWidth: LeastCard, padding: new Edges(2)) { DropsColumns = true });
    }

    /// <summary>Also when a new filling has chosen the first.</summary>
    public event Action<int>? Chosen;

    /// <summary>-1 when there is nothing.</summary>
    public int Index { get; private set; } = -1;

    public void Fill(IReadOnlyList<ShelfGood> goods, ItemPictures pictures)
    {
        for (var i = _cards.Count; i < goods.Count; i++)
        {
            // A copy for each card, since the lambdas would otherwise share the loop variable and
            // pass its final value.
            var index = i;
            _cards.Add(new ItemCard(() => Choose(index)));
            _grid.Add(_cards[i]);
        }

        for (var i = 0; i < _cards.Count; i++)
        {
            _cards[i].Visible = i < goods.Count;
            if (i < goods.Count)
                ShowAsync(_cards[i], goods[i], pictures).Forget();
        }

        Index = -1;
        if (goods.Count > 0)
            Choose(0);
    }

    public void Choose(int index)
    {
        Index = index;
        for (var i = 0; i < _cards.Count; i++)
            _cards[i].IsChosen = i == index;
        Chosen?.Invoke(index);
    }

    private static async Task ShowAsync(ItemCard card, ShelfGood good, ItemPictures pictures)
    {
        card.Item = good.Item;
        card.Show(null, good.Item.LocalizedKeyName, good.Price);
        card.Count = good.Count;
        var picture = await pictures(good.Item);
        // The card may have been refilled with another item during the wait, whose picture this
        // late one must not replace.
        if (card.Item == good.Item)
            card.ShowPicture(picture);
    }
}
