using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop;

/// <summary>A small window over one page of the shop. The rest of the page waits behind it.</summary>
public sealed class PageSheet : Panel
{
    private readonly Column _content = new(gap: 14, padding: new Edges(24, 22));

    public PageSheet(float width, params Widget[] content)
    {
        (Place, Visible) = (Place.Fill(), false);
        Surface = new Surface { Fill = Palette.Night.WithAlpha(0.78f), Corners = 14 };
        _content.Add(content);
        Add(_content.Painted(Surfaces.Solid).Sized(width).At(Place.Center()));
    }
}
