using Korvane.Game.Meta.VoiceChat;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;

namespace Korvane.LocalWorld.VoiceChat;

/// <summary>Private rooms of the voice chat, such as those of phone calls. Close one before its people are told to enter.</summary>
public sealed class VoiceRoomAccess(Clock clock)
{
    private const double ReleaseDelaySeconds = 30;

    private readonly Dictionary<string, Room> _rooms = [];

    /// <summary>From now on only they may be in the room.</summary>
    public void Restrict(string roomName, params IEnumerable<WorldPlayer> members)
    {
        foreach (var (name, room) in _rooms)
        {
            if (IsReleased(room))
                _rooms.Remove(name);
        }

        _rooms[roomName] = new([.. members.Select(static player => VoicePlayerName.FromCharacterId(player.CharacterId))]);
    }

    /// <summary>The call is over. The room stays closed for a little, so that nobody hears its last words.</summary>
    public void Release(string roomName)
    {
        if (_rooms.TryGetValue(roomName, out var room))
            room.ReleasedAt = clock.RealTime + ReleaseDelaySeconds;
    }

    public bool IsRestricted(string roomName) => _rooms.TryGetValue(roomName, out var room) && !IsReleased(room);

    public bool IsAllowed(string playerName, string roomName) => !IsRestricted(roomName) || _rooms[roomName].Members.Contains(playerName);

    private bool IsReleased(Room room) => clock.RealTime >= room.ReleasedAt;

    private sealed class Room(HashSet<string> members)
    {
        public HashSet<string> Members => members;
        public double ReleasedAt { get; set; } = double.PositiveInfinity;
    }
}
