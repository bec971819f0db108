using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>
/// Judges where players say that they are, before anybody else hears it. Whoever walks, falls or is thrown is believed, also
/// after seconds without news. Whoever leaps, leaves a room or the ground without an order stays where they were, and is put right
/// when they insist. Nobody loses anything by it, since a machine can be wrong without its player.
/// </summary>
public sealed class PaceKeeper(WorldPlayers players, Seating seats, Travels travels, CitySurvey city, AuditLog log, Clock time) : IScopeStart
{
    private const double InsistsSeconds = 1, HoverSeconds = 6;
    private const double WaySeconds = 10; // until whoever is led elsewhere is there

    private enum Fault
    {
        None,
        Leap,
        LeftRoom,
        BelowGround,
        InTheAir,
    }

    public void OnScopeStart()
    {
        travels.Sent += (player, goal) => player.Visit<Pace>().ExpectAt(goal, time.RealTime);
        travels.RoomGiven += player => player.Visit<Pace>().ExpectInRoom(time.RealTime);
        players.Spawning += player =>
        {
            var pace = player.Visit<Pace>();
            (pace.Place, pace.State, pace.Rights) = (player.Get<NetworkCommonProvider>(), player.Get<SyncDataFromServer>(), player.Get<PossibilitySyncData>());
            player.Get<TrackedNetworkTransform>().Judge = claim => Believes(player, pace, claim);
        };
    }

    private bool Believes(WorldPlayer player, Pace pace, Vector3 claim)
    {
        // Those who sit are where their vehicle is, which has a judge of its own.
        if (seats.IsSeated(player))
            return false;

        var fault = FindFault(pace, player.Position, claim);
        if (fault == Fault.None || pace.Rights.HasPossibility(EPossibility.GodMode))
        {
            pace.RefusedSince = null;
            return true;
        }

        Refuse(player, pace, fault);
        return false;
    }

    private Fault FindFault(Pace pace, Vector3 from, Vector3 claim)
    {
        var (now, isLeap) = (time.RealTime, !pace.TryGo(claim - from, time.RealTime));
        if (pace.IsInRoom(claim))
        {
            pace.EnterRoom(now);
            return Fault.None;
        }

        var isMissing = pace.IsMissingInRoom(now);
        if (isLeap || isMissing)
            return pace.TryArrive(claim, now) ? Fault.None : isMissing ? Fault.LeftRoom : Fault.Leap;
        if (InteriorService.IsIndoors(claim) && pace.HasRoom)
            return Fault.None; // from one room into the next

        if (CityBounds.IsBelow(city.Plan.Terrain, claim))
            return Fault.BelowGround;
        return pace.Hover(CityBounds.IsAbove(city.Plan, claim), claim.Y, now) > HoverSeconds ? Fault.InTheAir : Fault.None;
    }

    /// <summary>A single claim may be a slip. Whoever sends nothing else has lost the way, or wants to cheat.</summary>
    private void Refuse(WorldPlayer player, Pace pace, Fault fault)
    {
        pace.RefusedSince ??= time.RealTime;
        if (time.RealTime - pace.RefusedSince < InsistsSeconds)
            return;

        if (!pace.IsReported)
            log.Suspect(player, "place", $"to be where nobody gets: {fault}");
        pace.IsReported = true;
        pace.RefusedSince = fault is Fault.Leap or Fault.InTheAir ? null : time.RealTime + WaySeconds;
        if (fault == Fault.Leap)
            travels.Put(player, player.Position);
        else if (fault == Fault.InTheAir)
            travels.Put(player, travels.FindStreet(player.Place));
        else
            travels.Free(player);
    }
}
