using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>
/// Judges where players say that they are, before anybody else hears it. Whoever walks, falls or is thrown is believed, also
/// after seconds without news. Whoever leaps, leaves a room or the ground without an order stays where they were, and is put right
/// when they insist. Nobody loses anything by it, since a machine can be wrong without its player. Honest machines let nobody move
/// while they load, so whoever walks then has the city already, or stays at the door of their room.
/// </summary>
public sealed class PaceKeeper(WorldPlayers players, Seating seats, Travels travels, CitySurvey city, AuditLog log, Clock time) : IScopeStart
{
    private const double InsistsSeconds = 1, HoverSeconds = 6;
    private const double WaySeconds = 10; // until whoever is led elsewhere is there
    private const float StandsStill = 3; // metres

    private enum Fault
    {
        None,
        Leap,
        LeftRoom,
        NotYetInside,
        BelowGround,
        InTheAir,
    }

    public void OnScopeStart()
    {
        players.Entered += player => player.Visit<Pace>().SetDown(player.Position, time.RealTime);
        travels.Sent += (player, goal) => player.Visit<Pace>().ExpectAt(goal, time.RealTime);
        travels.RoomGiven += static player => player.Visit<Pace>().ExpectInRoom();
        players.Spawning += player =>
        {
            var pace = player.Visit<Pace>();
            (pace.Place, pace.State, pace.Rights) = (player.Get<NetworkCommonProvider>(), player.Get<SyncDataFromServer>(), player.Get<PossibilitySyncData>());
            pace.Start = player.Position;
            player.Get<TrackedNetworkTransform>().Judge = claim => Believes(player, pace, claim);
        };
    }

    private bool Believes(WorldPlayer player, Pace pace, Vector3 claim)
    {
        // Those who sit are where their vehicle is, which has a judge of its own.
        if (seats.IsSeated(player))
            return false;

        if (!player.HasEntered && !pace.State.IsConvoyed)
        {
            if (Vector3.Distance(claim, pace.Start) <= StandsStill)
                return true;

            players.Enter(player);
        }

        var fault = FindFault(pace, player.Position, claim);
        if (fault == Fault.None || pace.Rights.HasPossibility(EPossibility.GodMode))
        {
            pace.RefusedSince = null;
            return true;
        }

        if (fault != Fault.NotYetInside)
            Refuse(player, pace, claim, fault);
        return false;
    }

    private Fault FindFault(Pace pace, Vector3 from, Vector3 claim)
    {
        var (now, isLeap) = (time.RealTime, !pace.TryGo(claim - from, time.RealTime));
        if (pace.HasRoom)
            return pace.TryEnterRoom(claim) || pace.TryArrive(claim, now) ? Fault.None : pace.IsInside ? Fault.LeftRoom : Fault.NotYetInside;
        if (isLeap)
            return pace.TryArrive(claim, now) ? Fault.None : Fault.Leap;

        if (CityBounds.IsBelow(city.Plan.Terrain, claim))
            return Fault.BelowGround;
        return pace.Hover(CityBounds.IsAbove(city.Plan, claim), claim.Y, now) > HoverSeconds ? Fault.InTheAir : Fault.None;
    }

    /// <summary>A single claim may be a slip. Whoever sends nothing else has lost the way, or wants to cheat.</summary>
    private void Refuse(WorldPlayer player, Pace pace, Vector3 claim, Fault fault)
    {
        pace.RefusedSince ??= time.RealTime;
        if (time.RealTime - pace.RefusedSince < InsistsSeconds)
            return;

        if (!pace.IsReported && !pace.WasSetDownNear(claim, time.RealTime))
        {
            pace.IsReported = true;
            log.Suspect(player, "place", $"to be where nobody gets: {fault}");
        }

        pace.RefusedSince = fault is Fault.Leap or Fault.InTheAir ? null : time.RealTime + WaySeconds;
        if (fault == Fault.Leap)
            travels.Put(player, player.Position);
        else if (fault == Fault.InTheAir)
            travels.Put(player, travels.FindStreet(player.Place));
        else
            travels.Free(player);
    }
}
