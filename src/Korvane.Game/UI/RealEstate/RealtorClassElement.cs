/*
 * A clickable card with the picture and short name of one kind of homes; RealtorView creates it,
 * finds it again by its ClassId and sets the picture once there is one.
 */
using Korvane.Game.Meta.RealEstate;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.RealEstate;

/// <summary>One kind of homes.</summary>
public sealed class RealtorClassElement : Button
{
    private readonly Image _picture = new(null, 132);

    public RealtorClassElement(RealEstateClass kind, Action choose) : base(onClick: choose)
    {
        (Look, Items, Grow, ClassId) = (KorvaneTheme.Card, Align.Stretch, 1, kind.Id);
        Add(new Column(gap: 8, items: Align.Center) { _picture, new Label(kind.ShortNameKey, TextRole.Strong) { TextAlign = 0.5f, MaxLines = 1 } }.Growing());
    }

    public uint ClassId { get; }

    /// <summary>Null until it has been loaded.</summary>
    public Picture? Picture
    {
        // Kept by the inner image alone, so setting it changes what the card shows without a
        // second copy here.
        get => _picture.Picture;
        set => _picture.Picture = value;
    }
}
