/*
 * Carries friendship between server and client. Lasting friends come as a synced list and
 * temporary ones as single calls from the server, and both end up in IFriendshipService, which
 * holds the names for the rest of the game. Requests go the other way as commands, and are
 * silently dropped while the client is not active. Construct has to run before any of the
 * handlers, as they use the service without a null check.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Nickname;

/// <summary>Whose name a player knows.</summary>
public interface INetworkFriendshipProvider : INetworkProvider
{
    /// <summary>The other one is asked first.</summary>
    void RequestFriendship(uint playerNetId);

    /// <summary>The player wants something of somebody, who may stop for it. 0 when that is over.</summary>
    void Address(uint playerNetId);
}

public sealed partial class NetworkFriendshipProvider : NetworkComponent, INetworkFriendshipProvider
{
    /// <summary>
    /// Read here and not written; its changes reach the service through OnFriendsChanged.
    /// </summary>
    public readonly SyncList<FriendNetworkData> Friends = new();

    private IFriendshipService _friendship = null!; // Construct comes before the first call

    public void Construct(IFriendshipService friendship) => _friendship = friendship;

    public void RequestFriendship(uint playerNetId)
    {
        if (ClientActive())
            CmdRequestFriendship(playerNetId);
    }

    public void Address(uint playerNetId)
    {
        if (ClientActive())
            CmdAddress(playerNetId);
    }

    protected override void OnStartLocalPlayer()
    {
        Friends.Changed += OnFriendsChanged;
        // The handler hears changes from now on, and the loop takes over what the list already
        // holds. A friend who comes by both ways is added once, as AddFriend skips known ids.
        foreach (var friend in Friends)
            _friendship.AddFriend(friend.PlayerNetId, friend.Nickname);
    }

    protected override void OnStopLocalPlayer() => Friends.Changed -= OnFriendsChanged;

    [Command] private partial void CmdRequestFriendship(uint playerNetId);
    [Command] private partial void CmdAddress(uint playerNetId);

    [TargetRpc]
    private void TargetAddTemporaryFriend(uint playerNetId, string nickname, ETemporaryFriendSource source) =>
        _friendship.AddTemporaryFriend(playerNetId, nickname, source);

    /// <summary>
    /// Somebody already known for another reason only gains the Fraction flag and keeps the earlier
    /// name.
    /// </summary>
    [TargetRpc]
    private void TargetAddFractionFriends(FriendNetworkData[] friends)
    {
        foreach (var friend in friends)
            _friendship.AddTemporaryFriend(friend.PlayerNetId, friend.Nickname, ETemporaryFriendSource.Fraction);
    }

    /// <summary>
    /// Takes away one reason only: a player also known by Documents stays known.
    /// </summary>
    [TargetRpc]
    private void TargetRemoveFractionFriends(uint[] playersNetIds)
    {
        foreach (var player in playersNetIds)
            _friendship.RemoveTemporaryFriend(player, ETemporaryFriendSource.Fraction);
    }

    /// <summary>
    /// Changes the one name kept for all temporary reasons; somebody who is not a temporary friend
    /// is skipped.
    /// </summary>
    [TargetRpc]
    private void TargetRenameFractionFriend(uint playerNetId, string nickname) =>
        _friendship.RenameTemporaryFriend(playerNetId, nickname);

    /// <summary>
    /// May take several flags at once: 3 removes Arrest and Documents, and leaves Fraction.
    /// </summary>
    [TargetRpc]
    private void TargetForgetTemporaryFriend(uint playerNetId, ETemporaryFriendSource sources) =>
        _friendship.RemoveTemporaryFriend(playerNetId, sources);

    /// <summary>
    /// The entry that counts depends on the operation: an addition is read from the last argument,
    /// a removal from the old value.
    /// </summary>
    private void OnFriendsChanged(SyncListOperation operation, int index, FriendNetworkData old, FriendNetworkData added)
    {
        if (operation == SyncListOperation.OP_ADD)
            _friendship.AddFriend(added.PlayerNetId, added.Nickname);
        else if (operation == SyncListOperation.OP_REMOVEAT)
            _friendship.RemoveFriend(old.PlayerNetId);
    }
}
