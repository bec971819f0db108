/*
 * Keeps the list of names each player can read in step with who is in the city, and carries
 * requests for a name. Between players a friendship lasts: both states hold the other's character
 * id, and the network list is filled from them on entering. For residents that list is the only
 * record. AskAsync leads from a request through the pop-up to both lists, while Meet applies
 * Introduce or Part in both directions when somebody enters, leaves or is renamed. Names learned
 * for a passing reason go another way, through Remember and Forget.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Nickname;

/// <summary>Remembers who knows whom, and asks before anybody learns a name.</summary>
public sealed class FriendshipKeeper(
    NetworkServer server, WorldPlayers players, WorldState state, Townsfolk townsfolk, PopUpKeeper popUps, Chronicle chronicle, FrameTasks tasks,
    ConsoleWords words, Registry registry, Clock clock)
    : INetworkFriendshipProviderCommands, IScopeStart
{
    private const float Reach = 6; // metres
    private const double PatienceSeconds = 90;

    public void OnScopeStart()
    {
        server.Answer(this);
        players.Entered += player => Meet(player, Introduce);
        players.Leaving += player => Meet(player, Part);
        registry.Renamed += player =>
        {
            // Meet calls this twice for each friendship. Only the call where the renamed player is
            // the friend matters, since their own list holds the names of others.
            Meet(player, (other, friend) =>
            {
                if (friend != player)
                    return;

                Part(other, player); // clients take no other name for somebody who stays in the list
                Introduce(other, player);
            });
            // Names given through Remember are not in the friends' list, so the loop above misses
            // them and they are sent here. Registry raises Renamed only for a player with an
            // Object, which the net id needs.
            foreach (var other in players.All.Where(other => other.Object is not null && other.Visit<Remembered>().NetIds.Contains(player.Object!.NetId)))
                other.Get<NetworkFriendshipProvider>().Server.TargetRenameFractionFriend(player.Object!.NetId, player.Nickname);
        };
        words.Add("befriend", "befriend 2: asks the player of that number for the name", call => tasks.Detach(AskAsync(
            call.Player, players.FindNumber((uint)call.Whole(0)))));
    }

    void INetworkFriendshipProviderCommands.CmdRequestFriendship(
        NetworkFriendshipProvider provider, uint playerNetId, ClientConnection sender) =>
        tasks.Detach(AskAsync(sender.Player(), townsfolk.Find(playerNetId)));

    void INetworkFriendshipProviderCommands.CmdAddress(NetworkFriendshipProvider provider, uint playerNetId, ClientConnection sender)
    {
        var player = sender.Player();
        // The end is fixed once, 90 seconds of scaled time from now. Addressing the same person
        // again starts a new term with its own end.
        var (talk, end) = (player.Visit<Talk>(), clock.ScaledTime + PatienceSeconds);
        // Set before Attend, whose condition compares with it. It also changes when no resident is
        // found, so turning to anybody else ends the condition of the earlier talk.
        talk.With = playerNetId;
        if (townsfolk.Find(playerNetId) is Resident other)
            other.Attend(player, () => talk.With == playerNetId && clock.ScaledTime < end && player.CheckReach(other, Reach) is null);
    }

    /// <summary>The player knows the other's name as long as there is a reason: an arrest, papers that were shown.</summary>
    public void Remember(WorldPlayer player, Person other, ETemporaryFriendSource reason)
    {
        // Either may have no Object, and then there is no net id to send. Nobody is told their own
        // name.
        if (player.Object is null || other.Object is null || player == other)
            return;

        // Noted so that a later rename reaches this player too. The set holds a person once,
        // however many reasons there are.
        player.Visit<Remembered>().NetIds.Add(other.Object.NetId);
        player.Get<NetworkFriendshipProvider>().Server.TargetAddTemporaryFriend(other.Object.NetId, other.SentName, reason);
    }

    /// <summary>
    /// The net id stays in Remembered, so this player is still sent a later rename.
    /// </summary>
    public void Forget(WorldPlayer player, Person other, ETemporaryFriendSource reasons)
    {
        if (player.Object is not null && other.Object is not null)
            player.Get<NetworkFriendshipProvider>().Server.TargetForgetTemporaryFriend(other.Object.NetId, reasons);
    }

    private async Task AskAsync(WorldPlayer player, Person? other)
    {
        // Nobody, oneself and somebody already known end without a word. Only then is reach
        // checked, and the pop-up rules only if reach raises no refusal.
        if (other is null || other == player || Knows(player, other) || player.Answer(player.CheckReach(other, Reach) ?? popUps.Check(player, other)) != EResult.Success)
            return;

        var question = new NetworkPopUpData("_friendTitle", "_friendText", [], [NicknameUtils.ToMention(player.OrderedId)], false, 0);
        if (!await popUps.ConfirmAsync(other, question, player))
        {
            player.Notify(ENotificationType.Log, "_friendRefused");
            return;
        }

        // The answer may take a while, and either may have left meanwhile. Introduce needs both
        // Objects for their net ids.
        if (player.Object is null || other.Object is null)
            return;

        // Only players get a lasting friendship. It is written on both sides and kept in one call,
        // because Knows asks just one of the two. A resident gets no more than the list entry
        // below.
        if (other is WorldPlayer friend)
        {
            player.State.Get<Acquaintances>().Characters.Add(friend.CharacterId);
            friend.State.Get<Acquaintances>().Characters.Add(player.CharacterId);
            state.Keep(player.Holder, friend.Holder);
            Introduce(friend, player);
        }

        Introduce(player, other);
        chronicle.Tell(new(player.Holder, Verb.Befriended, With: other.Holder));
        chronicle.Tell(new(other.Holder, Verb.Befriended, With: player.Holder));
        player.Notify(new(ENotificationType.Success, 0, "_notificationsNewFriend", true, [other.SentName], other is Resident, NotificationData.AllParametersMask));
        other.Notify(ENotificationType.Success, "_notificationsNewFriend", player.Nickname);
    }

    /// <summary>For the two of each friendship, both ways.</summary>
    private void Meet(WorldPlayer player, Action<WorldPlayer, WorldPlayer> act)
    {
        // Asking Knows in one direction is enough, since AskAsync writes both. Whoever has no
        // Object is passed over, as the lists go by net id.
        foreach (var other in players.All)
        {
            if (other == player || other.Object is null || player.Object is null || !Knows(player, other))
                continue;

            act(player, other);
            act(other, player);
        }
    }

    /// <summary>Those who live here are known for today: tomorrow others walk the streets.</summary>
    private static bool Knows(WorldPlayer player, Person other) => other is WorldPlayer friend
        ? player.State.Get<Acquaintances>().Characters.Contains(friend.CharacterId)
        : PlaceOf(player, other) >= 0;

    /// <summary>Once, though two who come at the same moment meet twice.</summary>
    private static void Introduce(WorldPlayer player, Person friend)
    {
        // The list itself is the guard against a second entry. Both need an Object here, which
        // Meet and AskAsync check beforehand.
        if (PlaceOf(player, friend) < 0)
            player.Get<NetworkFriendshipProvider>().Friends.Add(new FriendNetworkData(friend.Object!.NetId, friend.SentName));
    }

    private static void Part(WorldPlayer player, WorldPlayer friend)
    {
        // Binds the place only when it is 0 or more, so the -1 of a stranger never reaches
        // RemoveAt.
        if (PlaceOf(player, friend) is >= 0 and var place)
            player.Get<NetworkFriendshipProvider>().Friends.RemoveAt(place);
    }

    /// <summary>Among those whose names the player reads now; -1 for none of them.</summary>
    private static int PlaceOf(WorldPlayer player, Person other) =>
        player.Get<NetworkFriendshipProvider>().Friends.FindIndex(known => known.PlayerNetId == other.Object!.NetId);

    private sealed class Talk
    {
        public uint With { get; set; } // 0 for nobody
    }

    /// <summary>Also those whom the player knows no more.</summary>
    private sealed class Remembered
    {
        public HashSet<uint> NetIds { get; } = [];
    }

    private sealed class Acquaintances
    {
        /// <summary>
        /// Character ids, while the network list goes by net ids. Knows compares these when a
        /// player enters and the list has yet to be filled.
        /// </summary>
        public HashSet<uint> Characters { get; init; } = [];
    }
}
