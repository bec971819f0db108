using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>What the player can do without anybody else. A feature adds a line of its own.</summary>
public sealed class DefaultRadialMenuButtonsHandler(SubAnimationRadialMenuButtonsHandler gestures, ILocalPlayerProvider players)
    : BaseRadialMenuButtonsHandler
{
    public override IEnumerable<ButtonViewData> GetButtons() =>
    [
        new(MaterialIconKind.HandWave, "_ringGestures") { SubMenu = gestures },
        new(MaterialIconKind.Lifebuoy, "_ringStuck") { Action = () => players.Player?.NetworkProviders.Get<INetworkCommonProvider>()?.RequestUnstuck() },
    ];
}
