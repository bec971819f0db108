using System.Numerics;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Network;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>Somebody who has connected and proved who they are.</summary>
public sealed class WorldPlayer(ClientConnection connection, uint characterId, string nickname, uint orderedId, Records state) : Person
{
    private const double NoticeSeconds = 0.5; // until somebody sees what has changed, and answers it

    public ClientConnection Connection => connection;

    /// <summary>The back end's number of the character.</summary>
    public uint CharacterId => characterId;

    public override string Nickname { get; set; } = nickname;

    /// <summary>The short number that others see and type.</summary>
    public override uint OrderedId => orderedId;

    public override Holder Holder => Holder.Character(characterId);

    /// <summary>The owner of the world is head admin, whoever joins a citizen.</summary>
    public EAdminLevel AdminLevel { get; set; }

    /// <summary>What the world remembers of the character.</summary>
    public Records State => state;

    /// <summary>Null before the player stands in the city.</summary>
    public override NetworkObject? Object { get; internal set; }

    /// <summary>The client has loaded the city around the player.</summary>
    public bool HasEntered { get; internal set; }

    /// <summary>Where those stood who are away for a moment: staff who fly or watch somebody, and whoever tries a car. Null for everybody else.</summary>
    public Vector3? TookOff { get; set; }

    /// <summary>Where they come back to in the city: rooms lie far below their doors.</summary>
    public Vector3 Footing => TookOff ?? (Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0 } room ? room.SpawnPosition : Position);

    /// <summary>On the map.</summary>
    public Vector2 Place => new(Position.X, Position.Z);

    /// <summary>The same from inside a room, which lies deep below the street.</summary>
    public float MetresTo(Vector3 place) => Vector2.Distance(Place, new(place.X, place.Z));

    /// <summary>
    /// What they ask for now is meant for something as it is since then. Whoever toggles anything wants the opposite of what they have seen:
    /// if that was older, somebody else was faster, and both want the same.
    /// </summary>
    /// <param name="since">On the clock's <see cref="Quillon.Clock.WallTime"/>.</param>
    public bool HasSeen(double since) => connection.HeardUntil >= since + NoticeSeconds;

    public override string ToString() => $"{Nickname} ({orderedId})";
}
