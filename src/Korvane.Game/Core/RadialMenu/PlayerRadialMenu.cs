using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Quillon.Scopes;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>The ring about another player.</summary>
public sealed class PlayerRadialMenu(RadialMenuService menus, InteractWithPlayerRadialMenuButtonsHandler buttons) : IScopeStart
{
    public void OnScopeStart() => menus.AddSpecialInteractionHandler<PlayerTriggerMarker>(marker =>
    {
        buttons.SelectedPlayer = marker.Player;
        menus.ShowMenu(typeof(InteractWithPlayerRadialMenuButtonsHandler), marker.Player);
    });
}
