using Korvane.Game.UI.RadialMenu;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class RadialMenuViewProvider : BaseViewProvider<RadialMenuView>
{
    protected override EViewHideManner HideManner => EViewHideManner.Hasty;
}
