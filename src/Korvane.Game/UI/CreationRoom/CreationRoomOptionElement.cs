/*
 * Draws one choice of clothing as a card with a picture, or with a cancel sign when the choice is
 * to wear nothing. The picture comes later through ShowPicture, and ChangeSelected only swaps the
 * look; which card is chosen is decided by the owner.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.CreationRoom;

/// <summary>The picture of something to wear.</summary>
public sealed class CreationRoomOptionElement : Button
{
    private const float Rim = 16, SignSize = 26; // the first beside both sides of a picture

    private static readonly ButtonLook Plain = new(Surfaces.Card, Surfaces.CardHover, Surfaces.Card, Surfaces.Card)
    {
        Content = Palette.Ink, Padding = new Edges(6),
    };

    /// <summary>
    /// Taken from Plain, so content colour and padding stay the same and the picture doesn't move
    /// when the card is chosen.
    /// </summary>
    private static readonly ButtonLook Chosen = Plain with { Normal = Surfaces.CardChosen, Hover = Surfaces.CardChosen, Pressed = Surfaces.CardChosen };

    private readonly Image _picture;

    /// <param name="item">Null for nothing.</param>
    public CreationRoomOptionElement(ClothesInventoryItemConfig? item, float height, Action onClick) : base(onClick: onClick)
    {
        (Item, Look, Height) = (item, Plain, height);
        // The image is smaller than the card by the rim: a height of 116 leaves 100 for the
        // picture.
        _picture = item is null ? Pieces.Icon(MaterialIconKind.Cancel, SignSize, Palette.Dim) : new Image(null, height - Rim);
        Add(new Panel { _picture.At(Place.Center()) }.Growing());
        Items = Align.Stretch;
    }

    public ClothesInventoryItemConfig? Item { get; }

    public void ChangeSelected(bool isSelected) => Look = isSelected ? Chosen : Plain;

    public void ShowPicture(Picture? picture) => _picture.Picture = picture;
}
