using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Players;
using Quillon.Maths;
using Quillon.Network;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Those who live here and are out at the moment, on foot or at a wheel, with their names.</summary>
public sealed class Townsfolk(NetworkServer server, WorldPlayers players, RandomSource random)
{
    private static readonly string[] Women = ["Ada", "Clara", "Elsa", "Hana", "Lena", "Nina", "Petra"];
    private static readonly string[] Men = ["Bruno", "Dario", "Gil", "Ivo", "Marco", "Omar", "Tom"];

    // Without those of the neighbours, so that nobody is taken for one of them.
    private static readonly string[] Families = ["Dune", "Fisher", "Gray", "Miller", "West"];

    private readonly Dictionary<uint, string> _names = [];

    /// <param name="who">Null for a stranger.</param>
    public NetworkObject Invite(Neighbour? who = null)
    {
        var body = Inhabitant.Invite(server, players, random, who);
        var isWoman = body.Object.Get<SyncDataFromServer>().Gender == CustomizationBehaviour.EGender.Female;
        _names[body.NetId] = who?.Name ?? $"{random.Pick(isWoman ? Women : Men)} {random.Pick(Families)}";
        return body;
    }

    /// <summary>Tells a player the name, for today: tomorrow others walk the streets. False when the player knows it.</summary>
    public bool Introduce(uint netId, WorldPlayer player)
    {
        var friends = player.Get<NetworkFriendshipProvider>().Friends;
        if (friends.FindIndex(friend => friend.PlayerNetId == netId) >= 0)
            return false;

        friends.Add(new FriendNetworkData(netId, _names[netId]));
        return true;
    }

    public void SendHome(NetworkObject body)
    {
        _names.Remove(body.NetId);
        body.Object.Destroy();
    }

    /// <summary>Null when nobody of that network id lives here.</summary>
    public string? NameOf(uint netId) => _names.GetValueOrDefault(netId);
}
