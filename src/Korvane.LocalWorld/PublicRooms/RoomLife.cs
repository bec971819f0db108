/*
 * Fills a room with people at the first visit and empties it once nobody has been seen there for
 * two minutes. Welcome notes the time of entry and starts LiveAsync if no such loop runs for that
 * door; the loop then moves the people each frame and clears up after itself. Both share
 * _lastEntries, whose key is the door's step in the street, the same position that a visitor's
 * interior carries.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.NPC;
using Korvane.Plan;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.PublicRooms;

/// <summary>Keeps the <see cref="Regulars"/> in each room for as long as a player is there, or may only have stepped out.</summary>
public sealed class RoomLife(
    WorldPlayers players, Townsfolk townsfolk, Hosts hosts, InteriorTemplates rooms, FrameTasks tasks, Clock time, LocalWorldOptions options)
{
    private const double StaySeconds = 120;
    private const float TurnSeconds = 5, WavesAfter = 1.5f, WavesUntil = 4;
    private const float ChairHeight = 0.47f; // people sit down from the ground to this height

    /// <summary>
    /// An entry means two things: when somebody last came in, which times the wave, and that a loop
    /// is running for that door.
    /// </summary>
    private readonly Dictionary<Vector3, double> _lastEntries = []; // by the door in the street

    /// <param name="host">Stands beside the door, and a clerk does the same inside: the number of one of the <see cref="Hosts"/>.</param>
    public void Welcome(InteriorKind kind, Vector3 door, uint? host = null)
    {
        // Asked before the time is written, or the room would always seem peopled and no loop
        // would start.
        var isPeopled = _lastEntries.ContainsKey(door);
        _lastEntries[door] = time.RealTime;
        if (!isPeopled)
            tasks.Detach(LiveAsync(kind, door, host));
    }

    private async Task LiveAsync(InteriorKind kind, Vector3 door, uint? host)
    {
        var parts = Regulars.Of(kind);
        // A clerk needs both a number and a host's spot in this kind of room. The clerk comes even
        // where the options leave out all other people.
        var serving = host is { } number && parts.FirstOrDefault(static part => part.IsHost) is { } till ? hosts.PutClerk(number, PlaceOf(till, kind, door)) : null;
        var cast = Array.ConvertAll(!options.IsInhabited ? [] : serving is null ? parts : [.. parts.Where(static part => !part.IsHost)],
            part => (Part: part, Person: Place(part, kind, door)));
        var (opened, lastVisited) = (time.RealTime, time.RealTime);
        // Counts from the last frame in which somebody was there: if the last one leaves at second
        // 300, the room stays until 420, and whoever returns before that meets the same people.
        for (; time.RealTime < lastVisited + StaySeconds; await tasks.NextFrame())
        {
            lastVisited = IsVisited(door) ? time.RealTime : lastVisited;
            // After 22 seconds this is turn 4, so somebody with four doings is back at the first.
            var turn = (int)((time.RealTime - opened) / TurnSeconds);
            var isGreeting = time.RealTime - _lastEntries[door] is > WavesAfter and < WavesUntil;
            foreach (var (part, person) in cast)
                person.Body.ShowDoing(part.IsHost && isGreeting ? "wave" : part.Doings[turn % part.Doings.Length]);
        }

        // Nothing is awaited from here to the end, so a newcomer finds either the old people or a
        // door free for a new loop.
        _lastEntries.Remove(door);
        foreach (var (_, person) in cast)
            person.Dispose();
        if (serving is not null)
            hosts.Dismiss(serving);
    }

    private Extra Place(Regular part, InteriorKind kind, Vector3 door)
    {
        var (person, spot) = (new Extra(townsfolk, tasks, time), PlaceOf(part, kind, door));
        if (part.Uniform is { } uniform)
            person.Dress(uniform);
        person.Body.Appear(spot.Position, spot.Yaw);
        return person;
    }

    private (Vector3 Position, float Yaw) PlaceOf(Regular part, InteriorKind kind, Vector3 door)
    {
        var spot = rooms.SpotOf(kind, part.Spot);
        // Room spots are measured from a floor that lies Depth below the door. Whoever rests is
        // lowered by the height of a chair as well, because the animation lifts them back onto it.
        return (door + spot.Position - Vector3.UnitY * (InteriorTemplates.Depth + (spot.IsResting ? ChairHeight : 0)), spot.Yaw);
    }

    private bool IsVisited(Vector3 door)
    {
        for (var i = 0; i < players.All.Count; i++)
        {
            // Players without a body don't count, nor do those whose interior has no scene, which
            // means the street. The positions must match exactly, as no tolerance is allowed.
            if (players.All[i] is { Object: not null } player
                && player.Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0 } room && room.SpawnPosition == door)
                return true;
        }

        return false;
    }
}
