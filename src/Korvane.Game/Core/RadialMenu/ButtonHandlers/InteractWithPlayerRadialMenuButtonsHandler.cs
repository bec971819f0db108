using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions.Death;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>What can be done with somebody else. A feature adds a line of its own.</summary>
public sealed class InteractWithPlayerRadialMenuButtonsHandler(
    ReviveService revive, IFriendshipService friendship, SubAnimationRadialMenuButtonsHandler gestures) : BaseRadialMenuButtonsHandler
{
    /// <summary>Set before the ring opens, and kept afterwards.</summary>
    public IPlayer? SelectedPlayer { get; set; }

    public override IEnumerable<ButtonViewData> GetButtons()
    {
        if (SelectedPlayer is not { } player)
            yield break;

        if (player.SyncDataFromServer.IsKnocked)
            yield return new(MaterialIconKind.MedicalBag, "_ringRevive") { Action = () => revive.StartRevive(player) };
        if (!friendship.TryGetNickname(player.NetworkIdentity.NetId, out _))
            yield return new(MaterialIconKind.Handshake, "_ringFriend") { Action = () => friendship.RequestFriendship(player) };
        yield return new(MaterialIconKind.HandWave, "_ringGestures") { SubMenu = gestures };
    }
}
