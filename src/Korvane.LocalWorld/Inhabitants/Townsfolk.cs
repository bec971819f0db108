using System.Numerics;
using Korvane.Content.Texts;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Maths;
using Quillon.Network;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Those who live here and are out at the moment, on foot or at a wheel, with their names.</summary>
public sealed class Townsfolk(NetworkServer server, WorldPlayers players, RandomSource random)
{
    private readonly Dictionary<uint, Resident> _residents = [];

    /// <summary>Still there, but not for long.</summary>
    public event Action<Resident>? Leaving;

    public IReadOnlyCollection<Resident> All => _residents.Values;

    /// <param name="who">Null for a stranger.</param>
    public NetworkObject Invite(Neighbour? who = null)
    {
        var body = Inhabitant.Invite(server, players, random, who);
        var isWoman = body.Object.Get<SyncDataFromServer>().Gender == CustomizationBehaviour.EGender.Female;
        var name = who?.Name ?? $"{random.Pick(isWoman ? StreetNames.Women : StreetNames.Men).English} {random.Pick(StreetNames.Families).English}";
        _residents[body.NetId] = new(body, body.Object.Get<SyncDataFromServer>().OrderedPlayerId, name);
        return body;
    }

    /// <summary>Tells a player the name, for today: tomorrow others walk the streets. False when the player knows it.</summary>
    public bool Introduce(uint netId, WorldPlayer player)
    {
        var friends = player.Get<NetworkFriendshipProvider>().Friends;
        if (friends.FindIndex(friend => friend.PlayerNetId == netId) >= 0)
            return false;

        friends.Add(new FriendNetworkData(netId, _residents[netId].SentName));
        return true;
    }

    public void SendHome(NetworkObject body)
    {
        if (_residents.Remove(body.NetId, out var resident))
        {
            Leaving?.Invoke(resident);
            resident.Object = null;
        }

        body.Object.Destroy();
    }

    /// <summary>A player or somebody who lives here; null when nobody of that network id stands in the city.</summary>
    public Person? Find(uint netId) => _residents.TryGetValue(netId, out var resident) ? resident : players.FindObject(netId);

    /// <summary>For what only players take. The refusal says why it isn't possible.</summary>
    public WorldPlayer? FindPlayer(string nickname, out Refusal? refusal)
    {
        var name = nickname.Trim();
        // A name stands for one character only; if it ever stood for two, nobody would get what is meant for another.
        var found = players.All.Where(player => IsCalled(player, name)).Take(2).ToArray() is [var only] ? only : null;
        var inEnglish = StreetNames.EnglishOf(name);
        refusal = found is not null ? null : new(_residents.Values.Any(resident => IsCalled(resident, inEnglish)) ? "_residentTakesNothing" : "_carNobodyCalled", Parameters: [name]);
        return found;
    }

    private static bool IsCalled(Person person, string name) => person.Nickname.Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>Null while they are not out.</summary>
    public Resident? Find(Neighbour who) => _residents.Values.FirstOrDefault(resident => resident.Nickname == who.Name);

    /// <summary>Players and all others within so many metres, the nearest first.</summary>
    public IEnumerable<Person> Near(Person who, float metres) => players.All.Concat<Person>(_residents.Values)
        .Where(other => other != who && other.Object is not null && who.CheckReach(other, metres) is null)
        .OrderBy(other => Vector3.DistanceSquared(who.Position, other.Position)).ToArray();

    /// <summary>The same by the short number that people type.</summary>
    public Person? FindNumber(uint orderedId) =>
        (Person?)players.FindNumber(orderedId) ?? _residents.Values.FirstOrDefault(resident => resident.OrderedId == orderedId);
}
