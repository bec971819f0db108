/*
 * Shows a lot as an icon on a ground of its rarity's colour with two lines of text below; the reel
 * and the win panel keep their elements and call Setup again for each new lot.
 */
using Korvane.Game.Meta.Donation;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>One prize in the colour of its rarity.</summary>
/// <param name="pictureSize">The rest follows from it.</param>
public sealed class CaseItemElement : Column
{
    private static readonly Surface[] Grounds = [.. Palette.Rarity.Select(static color => Surfaces.Tinted(color))];

    private readonly Image _icon;
    private readonly Panel _ground;
    private readonly Label _name = new() { Role = TextRole.Strong, TextAlign = 0.5f, MaxLines = 1 };
    private readonly Label _label = new() { Role = TextRole.Caption, TextAlign = 0.5f, MaxLines = 1 };

    public CaseItemElement(float pictureSize) : base(gap: 2)
    {
        Add(_ground = new Panel { (_icon = new Image(null, pictureSize) { Place = Place.Center() }) }.Sized(height: pictureSize + 22));
        Add(new Spacer(4));
        Add(_name);
        Add(_label);
    }

    public CaseItemElement Setup(CaseLotView lot)
    {
        (_icon.Picture, _name.Text, _label.Text) = (lot.Icon, lot.Name, lot.Label);
        // The rarity is an index into Grounds, which has the order of Palette.Rarity. Clamping
        // gives a number outside the palette the first or last ground instead of an exception.
        _ground.Surface = Grounds[Math.Clamp((int)lot.Lot.Rarity, 0, Grounds.Length - 1)];
        // Only vehicles and items keep a white tint; other lots take the colour of their rarity.
        _icon.Tint = lot.IsSellable ? Color.White : ColorOf(lot.Lot.Rarity);
        return this;
    }

    public static Color ColorOf(ELotRarity rarity) => Palette.Rarity[Math.Clamp((int)rarity, 0, Palette.Rarity.Count - 1)];
}
