/*
 * Checks which name FriendshipService gives for a player and when it raises FriendsListChanged.
 * The handler looks the name up while the event is raised, so _heard holds what a listener would
 * see at that moment, and a call that changes nothing must leave no entry.
 */
using Korvane.Game.Core.Nickname;
using static Korvane.Game.Core.Nickname.ETemporaryFriendSource;

namespace Korvane.Game.Tests.Hud;

public sealed class FriendshipTests
{
    private const uint Bo = 7;

    private readonly FriendshipService _friends = new(new(new Nobody()));
    private readonly List<string> _heard = [];

    public FriendshipTests() => _friends.FriendsListChanged += player => _heard.Add(Name(player));

    [Fact]
    public void Somebody_stays_known_as_long_as_one_reason_is_left()
    {
        _friends.AddTemporaryFriend(Bo, "Bo Ash", Arrest);
        _friends.AddTemporaryFriend(Bo, "Another Name", Documents);
        _friends.RemoveTemporaryFriend(Bo, Arrest);
        Assert.Equal("Bo Ash", Name(Bo));
        _friends.RenameTemporaryFriend(Bo, "Bo Elm");
        // Fraction was never given as a reason; this call and the next may together report the
        // loss only once.
        _friends.RemoveTemporaryFriend(Bo, Documents | ETemporaryFriendSource.Fraction);
        _friends.RemoveTemporaryFriend(Bo, Documents);
        Assert.Equal(["Bo Ash", "Bo Elm", "nobody"], _heard);
    }

    [Fact]
    public void A_friend_keeps_the_name_by_which_they_were_met()
    {
        _friends.AddTemporaryFriend(Bo, "Officer", Documents);
        _friends.AddFriend(Bo, "Bo Ash");
        _friends.AddFriend(Bo, "Another Name");
        Assert.Equal("Bo Ash", Name(Bo));
        // The temporary entry outlives the friendship, so its name returns; removing again is
        // silent.
        _friends.RemoveFriend(Bo);
        _friends.RemoveFriend(Bo);
        Assert.Equal(["Officer", "Bo Ash", "Officer"], _heard);
    }

    private string Name(uint player) => _friends.TryGetNickname(player, out var name) ? name : "nobody";
}
