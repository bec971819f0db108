/*
 * Builds a row of cards, one for each item, with an optional name added before it. The constructor
 * makes the cards and marks the first; when the element starts, one task for each card fetches its
 * icon. A click moves the mark and hands the item to the callback, through which
 * QuestSelectClothesView keeps its selection.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.QuestSelectClothes;

/// <summary>The things for one part of the body, one of which is chosen.</summary>
public sealed class SelectorElement : Column
{
    private readonly Row _elementsContainer = new(gap: 10, items: Align.Stretch);
    private readonly ClothesItemMaterialIndex[] _items;
    private readonly ItemIconsLoader? _icons;

    /// <param name="labelKey">Null for a part that has no name.</param>
    /// <param name="icons">Null for plain cards.</param>
    public SelectorElement(ClothesItemMaterialIndex[] items, string? labelKey, ItemIconsLoader? icons, Action<ClothesItemMaterialIndex> selected) : base(gap: 8)
    {
        (_items, _icons) = (items, icons);
        if (labelKey is not null)
            Add(new Label(labelKey, TextRole.Strong));
        foreach (var item in items)
        {
            ItemCard card = null!; // it is there when somebody clicks it
            card = new ItemCard(() =>
            {
                Mark(card);
                selected(item);
            }).Show(null, item.Item.LocalizedKeyName);
            _elementsContainer.Add(card.Growing());
        }

        Add(_elementsContainer);
        // Only marks the card: the callback isn't called, so the owner has to record the first
        // item itself. An empty array throws here.
        Mark(_elementsContainer.OfType<ItemCard>().First());
    }

    protected override void OnStarted()
    {
        // Pairs by position, so the cards have to stay in the order of _items.
        foreach (var (card, item) in _elementsContainer.OfType<ItemCard>().Zip(_items))
            Host.Tasks.Detach(LoadAsync(card, item));
    }

    private async Task LoadAsync(ItemCard card, ClothesItemMaterialIndex item)
    {
        var icon = _icons is null ? null : await _icons.LoadIconAsync(item.Item, item.Index);
        // The row may have been destroyed while the icon was loading.
        if (!card.IsDestroyed)
            card.ShowPicture(icon);
    }

    private void Mark(ItemCard chosen)
    {
        foreach (var card in _elementsContainer.OfType<ItemCard>())
            card.IsChosen = card == chosen;
    }
}
