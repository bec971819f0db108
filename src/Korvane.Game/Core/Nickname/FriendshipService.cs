/*
 * Keeps the names the local player knows in two dictionaries by network id: lasting friends, and
 * temporary ones with the reasons for knowing them. NetworkFriendshipProvider fills both from what
 * the server sends, and NicknamesService asks TryGetNickname and redraws a label on
 * FriendsListChanged. The event carries just an id, and one id may stand in both dictionaries, so
 * a listener has to ask again whether the name is still known.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.Nickname;

/// <summary>Whose names the local player knows: those of friends, and of others as long as there is a reason.</summary>
public interface IFriendshipService
{
    /// <summary>Somebody who is known already keeps the name.</summary>
    void AddFriend(uint playerNetId, string nickname);

    void RemoveFriend(uint playerNetId);
    void AddTemporaryFriend(uint playerNetId, string nickname, ETemporaryFriendSource source);

    /// <summary>They stay known while another reason is left.</summary>
    void RemoveTemporaryFriend(uint playerNetId, ETemporaryFriendSource source);

    void RenameTemporaryFriend(uint playerNetId, string nickname);
    void RequestFriendship(IPlayer targetPlayer);
    bool TryGetNickname(uint playerNetId, out string nickname);

    /// <summary>With the network id of the player who is known now, or no longer.</summary>
    event Action<uint>? FriendsListChanged;
}

public sealed class FriendshipService(Own<INetworkFriendshipProvider> friendship) : IFriendshipService
{
    private readonly Dictionary<uint, string> _friends = [];
    private readonly Dictionary<uint, (string Nickname, ETemporaryFriendSource Sources)> _temporaryFriends = [];

    public event Action<uint>? FriendsListChanged;

    public void AddFriend(uint playerNetId, string nickname)
    {
        // TryAdd keeps the first name and returns false for a known id, so a repeated add raises
        // no event.
        if (_friends.TryAdd(playerNetId, nickname))
            FriendsListChanged?.Invoke(playerNetId);
    }

    public void RemoveFriend(uint playerNetId)
    {
        if (_friends.Remove(playerNetId))
            FriendsListChanged?.Invoke(playerNetId);
    }

    public void AddTemporaryFriend(uint playerNetId, string nickname, ETemporaryFriendSource source)
    {
        var isKnown = _temporaryFriends.TryGetValue(playerNetId, out var known);
        // A further reason is merged into the flags and the first name stays: Arrest (1) and then
        // Fraction (4) give 5. The shown name is the same, hence no event.
        _temporaryFriends[playerNetId] = isKnown ? known with { Sources = known.Sources | source } : (nickname, source);
        if (!isKnown)
            FriendsListChanged?.Invoke(playerNetId);
    }

    public void RemoveTemporaryFriend(uint playerNetId, ETemporaryFriendSource source)
    {
        if (!_temporaryFriends.TryGetValue(playerNetId, out var known))
            return;

        // Clears just the given flags: 5 without Fraction (4) leaves 1 and the name stays known,
        // while 1 without Arrest (1) leaves 0 and the entry goes.
        _temporaryFriends[playerNetId] = known with { Sources = known.Sources & ~source };
        if (_temporaryFriends[playerNetId].Sources != ETemporaryFriendSource.None)
            return;

        _temporaryFriends.Remove(playerNetId);
        FriendsListChanged?.Invoke(playerNetId);
    }

    public void RenameTemporaryFriend(uint playerNetId, string nickname)
    {
        if (!_temporaryFriends.TryGetValue(playerNetId, out var known))
            return;

        _temporaryFriends[playerNetId] = known with { Nickname = nickname };
        FriendsListChanged?.Invoke(playerNetId);
    }

    /// <summary>
    /// Stores nothing itself; a new friend arrives later through the synced list. Without a
    /// provider the request is dropped.
    /// </summary>
    public void RequestFriendship(IPlayer targetPlayer) => friendship.Value?.RequestFriendship(targetPlayer.NetworkIdentity.NetId);

    public bool TryGetNickname(uint playerNetId, out string nickname)
    {
        var isKnown = _friends.TryGetValue(playerNetId, out var friend);
        // Unlike ||, this looks into the second dictionary even after a hit in the first, so
        // acquaintance is assigned on both paths.
        isKnown |= _temporaryFriends.TryGetValue(playerNetId, out var acquaintance);
        // A lasting friend's name wins over a temporary one; with neither, the name is empty and
        // the result false.
        nickname = friend ?? acquaintance.Nickname ?? "";
        return isKnown;
    }
}
