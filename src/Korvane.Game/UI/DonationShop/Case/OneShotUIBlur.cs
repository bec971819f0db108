using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>The stage behind the reel, out of focus and a little darker.</summary>
public sealed class OneShotUIBlur : Panel
{
    private const float Darken = 0.55f;

    public OneShotUIBlur() => (Place, Surface) = (Place.Fill(), new Surface { Fill = Palette.Night.WithAlpha(Darken), Glass = 1 });
}
