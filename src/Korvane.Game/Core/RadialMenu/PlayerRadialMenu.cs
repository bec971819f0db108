using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>The ring about somebody else. It closes when one of the two walks off.</summary>
public sealed class PlayerRadialMenu(RadialMenuService menus, InteractWithPlayerRadialMenuButtonsHandler buttons, ILocalPlayerProvider players)
    : IScopeStart, IUpdate
{
    private const float Reach = 6;

    private bool _isOpen;

    public void OnScopeStart() => menus.AddSpecialInteractionHandler<PlayerTriggerMarker>(marker =>
    {
        buttons.SelectedPlayer = marker.Player;
        menus.ShowMenu(typeof(InteractWithPlayerRadialMenuButtonsHandler), marker.Player);
        _isOpen = true;
    });

    public void Update(float delta)
    {
        _isOpen &= menus.IsOpen;
        if (_isOpen && (buttons.Target is not { } other || players.Player is not { } player || Vector3.Distance(player.Position, other.Position) > Reach))
            menus.UnloadMenu();
    }
}
