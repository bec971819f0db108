using Korvane.Game.UI.Spawn;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class SpawnViewProvider : BaseViewProvider<SpawnView>
{
    protected override EViewHideManner HideManner => EViewHideManner.Withdrawing;
}
