using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>For somebody who lies on the ground.</summary>
public sealed class KnockedVisibleHandler : IRadialMenuButtonVisibleHandler<IPlayer>
{
    public bool IsVisible(IPlayer player, IPlayer payload) => payload.SyncDataFromServer.IsKnocked;
}

/// <summary>For somebody whose name the player doesn't know yet.</summary>
public sealed class StrangerVisibleHandler : IRadialMenuButtonVisibleHandler<IPlayer>
{
    private IFriendshipService _friends = null!; // comes by injection

    public void Construct(IFriendshipService friends) => _friends = friends;

    public bool IsVisible(IPlayer player, IPlayer payload) => !_friends.TryGetNickname(payload.NetworkIdentity.NetId, out _);
}
