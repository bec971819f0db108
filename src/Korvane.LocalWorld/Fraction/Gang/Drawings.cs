/*
 * Sets up a NetworkGraffiti on each wall of the city and lets gang members draw over the walls of
 * others. The key leads to Begin and BeginAsync, which takes a can from the bag and notes the wall
 * and the time in the player's Round. Finish checks these, gives the wall to the gang and counts
 * it for pay. The first finished wall also launches a GraffitiActivity for the round; what is owed
 * is paid when that finishes, or when the player changes gangs.
 */
using System.Numerics;
using Korvane.Content.Map;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Triggers;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Gang;

/// <summary>The walls that gangs draw on. Whoever has begun is led from wall to wall, and paid when the round ends, whatever ends it.</summary>
public sealed class Drawings(NetworkServer server, TriggerPointsManager points, CitySurvey city, WorldState state, Stores stores, Deals deals, Wages wages, Travels travels,
    ConsoleWords words, Memberships memberships, Situations situations, FrameTasks tasks, Clock time)
    : IScopeStart
{
    private const uint SprayPaint = 309, WallsInRound = 3;
    private const ulong PayForWall = 300;
    private const float Reach = 5, Touch = 1.4f; // metres
    private const double LeastSeconds = 4; // for a drawing: the movement lasts a little longer

    /// <summary>
    /// Filled by StandAsync with ids from 1 upwards, so 0 is free to mean no wall.
    /// </summary>
    private readonly Dictionary<uint, NetworkGraffiti> _spots = [];

    public void OnScopeStart()
    {
        tasks.Detach(StandAsync());
        memberships.Changed += player =>
        {
            var begun = player.Visit<Round>();
            if (begun.Gang == player.Get<NetworkFractionProvider>().Fraction.Code)
                return; // only another rank

            // The client has a target to remove only while an activity runs. The pay below is
            // asked for in either case, so that walls already drawn aren't lost with the round.
            if (begun.Activity is not null)
                player.Get<NetworkGangFractionProvider>().Server.TargetRemoveGraffitiActivityTarget();
            (begun.Spot, begun.Activity) = (0, null);
            wages.PayOwed(player, PaidWork.Drawing);
        };
        words.Add("drawing", "drawing 3: takes you before that wall", call =>
        {
            var wall = _spots.GetValueOrDefault((uint)call.Whole(0))?.Transform ?? throw new ConsoleException("There is no such wall");
            // Puts the player in front of the wall and turns them by 180 degrees from its facing,
            // so that they look at it.
            travels.Send(call.Player, wall.Position + wall.Forward + Vector3.UnitY * Travels.AboveKerb, yaw: wall.Euler.Y + 180);
        });
    }

    /// <summary>The can is empty, and the wall has another owner.</summary>
    public void Finish(WorldPlayer player, uint id)
    {
        var begun = player.Visit<Round>();
        // The wall must be the one the can was opened for, and at least 4 seconds must have
        // passed; a message after 3 is ignored and the can stays open. An id of 0 would match a
        // Round without a can, but is no key in _spots. Check runs again because the wall may have
        // changed hands during the drawing.
        if (begun.Spot != id || time.RealTime - begun.Since < LeastSeconds || !_spots.TryGetValue(id, out var spot) || player.Answer(Check(player, spot)) != EResult.Success)
            return;

        // The can is used up, so the next wall takes another one.
        begun.Spot = 0;
        var gang = player.Get<NetworkFractionProvider>().Fraction.Code;
        (spot.Server.OwnerCode, state.World.Get<WallOwners>().Gangs[id]) = (gang, gang);
        state.Keep(Holder.City);
        if (begun.Activity is null)
        {
            // Made after the first wall is done, and launched before GraffitiMark, so that this
            // wall counts towards the three.
            begun.Activity = new GraffitiActivity(player.Get<IPlayer>(), WallsInRound, _spots);
            begun.Activity.Progressed += activity => player.Notify(ENotificationType.Success, "_gangDrawn", $"{activity.RemainingCount}");
            begun.Activity.Finished += (_, _) =>
            {
                begun.Activity = null;
                player.Get<NetworkGangFractionProvider>().Server.TargetRemoveGraffitiActivityTarget();
                wages.PayOwed(player, PaidWork.Drawing);
            };
            begun.Activity.Launch();
        }

        // Has to come before the mark below: if that finishes the round, PayOwed must already find
        // this wall. Three counted walls bring 900.
        if (player.Answer(wages.CountPiece(player, PaidWork.Drawing, $"wall {id}")) == EResult.Success)
            wages.Owe(player, PaidWork.Drawing, PayForWall);
        begun.Activity.GraffitiMark();
    }

    private async Task StandAsync()
    {
        await city.GetWaysAsync();
        var walls = await tasks.InStep(SharedCity.GetWallsAsync());
        var owners = state.World.Get<WallOwners>().Gangs;
        for (var i = 0; i < walls.Count; i++)
        {
            // The id is the place in the list plus one. Kept owners are stored under it, so
            // another order of the walls would give them to the wrong ones.
            var (wall, id) = (walls[i], (uint)i + 1);
            var spot = server.Spawn((uint)NetworkedKind.NumberOf<NetworkGraffiti>(), built =>
            {
                built.Object.Transform.SetPose(wall.Stand, Rotations.Look(new Vector3(wall.Away.X, 0, wall.Away.Y)));
                // A kept owner wins over that of the territory. The territory is looked up even
                // when there is a kept one, so a wall in an unknown territory would throw here.
                var graffiti = built.Object.Get<NetworkGraffiti>();
                (graffiti.Server.GraffitiId, graffiti.Server.OwnerCode) =
                    (id, owners.GetValueOrDefault(id, Territories.All.First(territory => territory.Id == wall.Territory).Owner));
                TriggerPointsManager.Describe(graffiti, $"{Game.Meta.Fraction.Gang.GangFeature.DrawingStart}{id}", Touch);
            }).Object.Get<NetworkGraffiti>();
            _spots.Add(id, spot);
            points.Answer(spot, player => Begin(player, spot));
        }
    }

    /// <summary>Whoever is at it goes on, however often they press the key.</summary>
    private void Begin(WorldPlayer player, NetworkGraffiti spot)
    {
        // One half covers the wait for the can, the other the drawing itself. Pressing again in
        // either is passed over without a refusal.
        var isAtIt = player.Visit<Round>().IsTakingCan || player.Get<SyncDataFromClient>().ScriptedAnimationId == NetworkGraffiti.DrawingAnimation;
        if (!isAtIt && player.Answer(Check(player, spot)) == EResult.Success)
            tasks.Detach(BeginAsync(player, spot));
    }

    private async Task BeginAsync(WorldPlayer player, NetworkGraffiti spot)
    {
        var begun = player.Visit<Round>();
        if (begun.Spot == 0) // whoever was interrupted, or slower than a friend at the same wall, goes on with the same can
        {
            // Raised before the wait and lowered right after it, before any return; otherwise a
            // refusal would leave the player unable to begin again.
            begun.IsTakingCan = true;
            var refusal = await deals.CloseAsync(new(player.Holder, Verb.Dropped, $"item {SprayPaint}"), stores.Move(player.Holder, Holder.City, SprayPaint));
            begun.IsTakingCan = false;
            // Spot is still 0 here, so after a refusal no wall counts as begun.
            if (player.Answer(refusal) != EResult.Success || player.Object is null)
                return;
        }

        (begun.Spot, begun.Since, begun.Gang) = (spot.GraffitiId, time.RealTime, player.Get<NetworkFractionProvider>().Fraction.Code);
        // Sent after the Round is filled, since Finish compares the wall and the time with it.
        // Somebody who goes on with an open can gets the new wall and a new start time as well.
        player.Get<NetworkGangFractionProvider>().Server.TargetStartGraffiti(spot.GraffitiId);
    }

    /// <summary>
    /// Null means that the player may draw. An open can stands in for paint in the bag: it has
    /// already been taken out, so without this Finish would refuse whoever had only one.
    /// </summary>
    private Refusal? Check(WorldPlayer player, NetworkGraffiti spot) => !player.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.Gang) ? new("_notAllowed")
        : spot.OwnerCode == player.Get<NetworkFractionProvider>().Fraction.Code ? new("_gangOwnDrawing")
        : player.CheckReach(spot.Transform.Position, Reach) ?? situations.Check(player, EPossibility.UseInventory)
            ?? (player.Visit<Round>().Spot != 0 || stores.Of(player.Holder).Data.Cells!.Any(static cell => cell.MatchesId(SprayPaint)) ? null : new Refusal("_gangNoPaint"));

    /// <summary>The wall for which somebody has opened a can (0 for none), and those that they have still before them.</summary>
    private sealed class Round
    {
        public uint Spot { get; set; }

        /// <summary>Out of the bag, which takes a moment. A second press of the key would take another one.</summary>
        public bool IsTakingCan { get; set; }

        /// <summary>
        /// When the latest drawing began, in real time; Finish measures the 4 seconds from it.
        /// </summary>
        public double Since { get; set; }
        /// <summary>
        /// The faction at that moment. The handler of memberships.Changed compares it with the
        /// present one, to tell a new rank from a new gang.
        /// </summary>
        public EFraction Gang { get; set; }

        /// <summary>
        /// Outlasts the single wall: null until the first one is done, and again once the round is
        /// over.
        /// </summary>
        public GraffitiActivity? Activity { get; set; }
    }

    /// <summary>Only those that have been drawn over.</summary>
    private sealed class WallOwners
    {
        /// <summary>
        /// By wall id. A wall that is missing here belongs to the owner of its territory.
        /// </summary>
        public Dictionary<uint, EFraction> Gangs { get; init; } = [];
    }
}
