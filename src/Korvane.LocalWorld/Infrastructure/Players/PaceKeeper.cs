using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>
/// Judges where players say that they are, before anybody else hears it. Whoever walks, falls or is thrown is believed, also
/// after seconds without news. Whoever leaps without an order stays where they were, and is put back when they insist.
/// </summary>
public sealed class PaceKeeper(WorldPlayers players, Seating seats, Travels travels, AuditLog log, Clock time) : IScopeStart
{
    private const float FastestOnFoot = 12, Reserve = 60; // metres a second; metres that somebody may catch up on, or fly when a car has hit them
    private const float FallShare = 0.1f; // of the way down counts
    private const float RoomReach = 80, GoalReach = 15; // metres
    private const double GoalSeconds = 120, InsistsSeconds = 1;

    public void OnScopeStart()
    {
        travels.Sent += (player, goal) => (player.Visit<Pace>().Goal, player.Visit<Pace>().GoalEnds) = (goal, time.RealTime + GoalSeconds);
        players.Spawning += player =>
        {
            var pace = player.Visit<Pace>();
            (pace.Credit, pace.Heard) = (Reserve, time.RealTime);
            player.Get<TrackedNetworkTransform>().Judge = claim => Believes(player, pace, claim);
        };
    }

    private bool Believes(WorldPlayer player, Pace pace, Vector3 claim)
    {
        // Those who sit are where their vehicle is, which has a judge of its own.
        if (seats.IsSeated(player))
            return false;

        var (way, now) = (claim - player.Position, time.RealTime);
        pace.Credit = Math.Min(pace.Credit + (float)(now - pace.Heard) * FastestOnFoot, Reserve);
        pace.Heard = now;
        var cost = (way with { Y = 0 }).Length() + (way.Y < 0 ? -way.Y * FallShare : way.Y);
        if (cost <= pace.Credit)
            pace.Credit -= cost;
        else if (!IsGoal(pace, claim) && !IsInOwnRoom(player, claim) && !player.Get<PossibilitySyncData>().HasPossibility(EPossibility.GodMode))
            return Refuse(player, pace, cost);

        pace.Refused = null;
        return true;
    }

    /// <summary>Where the world has sent them is the one leap that counts.</summary>
    private bool IsGoal(Pace pace, Vector3 claim)
    {
        if (pace.Goal is not { } goal || time.RealTime > pace.GoalEnds || Vector3.Distance(goal, claim) > GoalReach)
            return false;

        pace.Goal = null;
        return true;
    }

    /// <summary>Rooms lie below the door that they belong to.</summary>
    private static bool IsInOwnRoom(WorldPlayer player, Vector3 claim) =>
        player.Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0 } room && InteriorService.IsIndoors(claim)
        && ((claim - room.SpawnPosition) with { Y = 0 }).Length() < RoomReach;

    /// <summary>A single claim may be a slip. Whoever sends nothing else has lost the way, or wants to cheat.</summary>
    private bool Refuse(WorldPlayer player, Pace pace, float metres)
    {
        pace.Refused ??= time.RealTime;
        if (time.RealTime - pace.Refused < InsistsSeconds)
            return false;

        if (!pace.IsReported)
            log.Suspect(player, "leap", $"to be {metres:0} m away all at once");
        (pace.Refused, pace.IsReported) = (null, true);
        travels.Put(player, player.Position);
        return false;
    }

    private sealed class Pace
    {
        /// <summary>Metres that are still believed at once.</summary>
        public float Credit { get; set; }

        public double Heard { get; set; }
        public double? Refused { get; set; }
        public Vector3? Goal { get; set; }
        public double GoalEnds { get; set; }
        public bool IsReported { get; set; }
    }
}
