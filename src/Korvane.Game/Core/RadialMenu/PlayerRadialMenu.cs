using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;
using Quillon.Input;
using Quillon.Scopes;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>The ring about somebody else, who stops for it. It closes when one of the two walks off.</summary>
public sealed class PlayerRadialMenu(RadialMenuService menus, InteractWithPlayerRadialMenuButtonsHandler buttons, ILocalPlayerProvider players,
    INotificationService notices, CursorRule? cursor = null) : IScopeStart, IUpdate
{
    private const float Reach = 6, PartingSeconds = 2;

    private bool _isOpen;
    private float _toPart; // seconds; 0 while the player wants nothing of anybody

    public void OnScopeStart() => menus.AddSpecialInteractionHandler<PlayerTriggerMarker>(marker =>
    {
        buttons.SelectedPlayer = marker.Player;
        menus.ShowMenu(typeof(InteractWithPlayerRadialMenuButtonsHandler), marker.Player);
        (_isOpen, _toPart) = (true, PartingSeconds);
        Address(marker.Player.NetworkIdentity.NetId);
    });

    public void Update(float delta)
    {
        _isOpen &= menus.IsOpen;
        if (_isOpen && (buttons.Target is not { } other || players.Player is not { } player || Vector3.Distance(player.Position, other.Position) > Reach))
        {
            menus.UnloadMenu();
            notices.AddNotification(new NotificationData(ENotificationType.Warning, "_personWalksOn", isLocalized: true)); // else a click would go nowhere
        }

        if (_toPart == 0)
            return;

        // What was chosen may ask for more on a screen of its own, such as a ticket.
        _toPart = menus.IsOpen || cursor is { IsFree: true } ? PartingSeconds : Math.Max(0, _toPart - delta);
        if (_toPart == 0)
            Address(0);
    }

    private void Address(uint playerNetId) => players.Player?.NetworkProviders.Get<INetworkFriendshipProvider>()?.Address(playerNetId);
}
