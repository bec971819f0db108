/*
 * Shows a row of numbered buttons, one for each colour of an item, and reports the index of the
 * one clicked. Fill is the only way in: it adds missing buttons, hides surplus ones, marks the
 * selected one and loads pictures when the item has changed. The row does not remember the
 * selection, so its owner has to call Fill again after Selected for the mark to move.
 */
using System.Globalization;
using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Shop;
using Quillon.Interface;

namespace Korvane.Game.UI.Shared;

/// <summary>The colours in which something can be had, numbered.</summary>
public sealed class ClothesVariants : Row
{
    private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet) with { Padding = new Edges(4) };
    private static readonly ButtonLook Chosen = Marked(Surfaces.CardChosen), ChosenForKv = Marked(Surfaces.CardChosenForKv);

    /// <summary>
    /// Only grows. Buttons are reused from item to item, and their place in the list is the
    /// colour's index.
    /// </summary>
    private readonly List<Variant> _buttons = [];
    private ClothesInventoryItemConfig? _item; // whose colours they are; null for nothing

    public ClothesVariants(string key) : base(gap: 8) => Add(new Label(key) { Color = Palette.Dim, Grow = 1 });

    /// <summary>Counted from 0; also when it is chosen already.</summary>
    public event Action<uint>? Selected;

    /// <param name="item">Without one that has colours it is out of sight.</param>
    public void Fill(ClothesInventoryItemConfig? item, uint selected, ItemPictures pictures, bool isForKv = false)
    {
        var count = item?.MaterialIconsReference.Count ?? 0;
        Visible = count > 0;
        // Adds just what is missing: with 3 buttons and 5 colours it makes those for 3 and 4, and
        // with 2 colours it makes none.
        for (var i = _buttons.Count; i < count; i++)
        {
            // A copy for each round. The handler would otherwise share i, which has moved on by
            // the time of a click.
            var index = (uint)i;
            _buttons.Add(new Variant(index, () => Selected?.Invoke(index)));
            Add(_buttons[i]);
        }

        for (var i = 0; i < _buttons.Count; i++)
            (_buttons[i].Visible, _buttons[i].Look) = (i < count, i != selected ? Plain : isForKv ? ChosenForKv : Chosen);
        // For the same item only the marks change and the pictures stay. A null leaves _item as it
        // was, so hiding the row and coming back to that item loads nothing again.
        if (item is null || item == _item)
            return;

        _item = item;
        for (var i = 0; i < count; i++)
            ShowAsync(_buttons[i], item, (uint)i, pictures).Forget();
    }

    private async Task ShowAsync(Variant button, ClothesInventoryItemConfig item, uint index, ItemPictures pictures)
    {
        // Emptied first, or the reused button would show the former item's colour while the new
        // picture loads.
        button.Picture = null;
        var picture = await pictures(item, index);
        // Drops a picture that arrives after the row has moved on to another item.
        if (!button.IsDestroyed && item == _item)
            button.Picture = picture;
    }

    private static ButtonLook Marked(Surface surface) => Plain with { Normal = surface with { Corners = 10 }, Hover = surface with { Corners = 10 } };

    private sealed class Variant : Button
    {
        private const float Size = 46, PictureSize = 36;

        private readonly Image _picture = new(null, PictureSize) { Place = Place.Center() };

        public Variant(uint index, Action choose) : base(onClick: choose)
        {
            var number = new Label { Text = (index + 1).ToString(CultureInfo.InvariantCulture), Role = TextRole.Number, Size = 11 };
            Add(new Panel { _picture, number.At(Place.BottomRight()) }.Sized(PictureSize, PictureSize));
            this.Sized(Size, Size);
        }

        public Picture? Picture { set => _picture.Picture = value; }
    }
}
