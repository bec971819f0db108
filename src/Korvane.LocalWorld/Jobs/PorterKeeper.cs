/*
 * Runs the port job from first load to wages. A client reports a trigger point,
 * CmdCheckPointTriggering has the arrival confirmed, and PickUp or PutDown follows; a load that is
 * set down well goes through Count, which only adds to what is owed. End pays the sum. The
 * player's Shift ties these steps together: its Load is 0 whenever nothing is left to deliver, and
 * WatchAsync, started with each pick-up, clears it when the load is lost on the way.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Jobs;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Minigames;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Minigames;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Triggers;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Hands out loads on the quay and counts what arrives. The wages are paid when the shift ends, whatever ends it.</summary>
public sealed class PorterKeeper(JobKeeper jobs, Wages wages, MinigameKeeper minigames, ArrivalCheck arrivals, Chronicle chronicle, Outfits outfits,
    Clock time, RandomSource random, FrameTasks tasks) : INetworkCarryJobsProviderCommands, IScopeStart
{
    private static readonly CarryJobsConfig Config = PortTable.Config;
    private static readonly JobInfo Port = Config.JobsInfo[0];

    private readonly PlaceItemService _items = new(random);

    public void OnScopeStart() => jobs.Add(new(EJobType.Port) { Needs = [EPossibility.Carry], Began = Begin, Ended = End });

    public void CmdCheckPointTriggering(NetworkCarryJobsProvider provider, ECarryTriggerType triggerType, int id, ClientConnection sender)
    {
        var player = sender.Player();
        var (points, reach) = triggerType == ECarryTriggerType.Start
            ? (Port.StartPoints, Port.MaxDistanceToStartPoint) : (Port.EndPoints, Port.MaxDistanceToEndPoint);
        // The id comes from the client and indexes the list below, so it is checked against the
        // list that belongs to this trigger type.
        if (id < 0 || id >= points.Count || !jobs.IsWorking(player, EJobType.Port))
            return;

        arrivals.Confirm(player, points[id].Point.Position, reach, () =>
        {
            // Asked again, because the shift may be over by the time the arrival is confirmed.
            if (!jobs.IsWorking(player, EJobType.Port))
                return;
            if (triggerType == ECarryTriggerType.Start)
                PickUp(player, provider, id);
            else
                PutDown(player);
        });
    }

    private void Begin(WorldPlayer player)
    {
        // KnowsWay starts as false in each shift, so the hint in PickUp is shown for the first
        // load only.
        var shift = player.Visit<Shift>();
        (shift.Items, shift.KnowsWay) = (_items.PlaceItems(Port.ItemsIds, Port.StartPoints.Count), false);
        outfits.Wear(player, Uniform.Carry);
        // LeadAgain in End is the counterpart, with the same player and keeper.
        PresentStep.GiveWay(player, this);
        player.Get<NetworkCarryJobsProvider>().Server.TargetStartJob(EJobType.Port);
        player.Notify(ENotificationType.Log, "_jobPortBegun");
    }

    private void End(WorldPlayer player)
    {
        minigames.Forget(player);
        outfits.Wear(player, null);
        // Also ends a running WatchAsync without its warning that the load is lost.
        player.Visit<Shift>().Load = 0;
        // Read before PayOwed settles it, so that the result shown to the player is the sum that
        // is due.
        var earned = wages.OwedTo(player, PaidWork.Shift);
        player.Get<NetworkCarryJobsProvider>().Server.TargetResultJob(earned);
        if (earned == 0) // else the wages say it
            player.Notify(ENotificationType.Log, "_jobPortEnded");
        wages.PayOwed(player, PaidWork.Shift);
        PresentStep.LeadAgain(player, this);
    }

    /// <summary>Also to those who seem to carry one: nobody tells us when they drop it.</summary>
    private void PickUp(WorldPlayer player, NetworkCarryJobsProvider provider, int point)
    {
        var shift = player.Visit<Shift>();
        minigames.Forget(player);
        (shift.Load, shift.TakenAt, shift.TakenFrom) = (shift.Items[point], time.RealTime, Port.StartPoints[point].Point.Position);
        shift.Items = _items.PlaceItems(Port.ItemsIds, Port.StartPoints.Count);
        provider.Server.ItemId = shift.Load; // first, for those who see it being picked up
        provider.Server.TargetTriggerStartPoint(shift.Load);
        if (!shift.KnowsWay)
            player.Notify(ENotificationType.Log, "_jobPortTaken");
        shift.KnowsWay = true;
        // TakenAt goes along as the mark of this load: after the next pick-up it differs, and the
        // older watch ends silently.
        tasks.Detach(WatchAsync(player, shift, shift.TakenAt));
    }

    /// <summary>Whoever is knocked down, or needs a hand for something else, learns that the load is gone.</summary>
    private async Task WatchAsync(WorldPlayer player, Shift shift, double takenAt)
    {
        var isHeld = false;
        await tasks.Until(() =>
        {
            // A player without an object counts as not carrying; IsOver then keeps the warning
            // from being sent.
            var carries = player.Object?.Object.Get<SyncDataFromClient>().CarryState is not (null or ECarryState.None);
            // A load can be lost only after it was seen in their hands, since the client's state
            // lags behind the pick-up. For None, Pick, Hold, None, only the last None counts as
            // gone.
            var isGone = isHeld && !carries;
            isHeld |= carries;
            return isGone || IsOver();
        });
        if (IsOver())
            return;

        shift.Load = 0;
        player.Notify(ENotificationType.Warning, "_jobPortLost");

        bool IsOver() => shift.Load == 0 || shift.TakenAt != takenAt || player.Object is null;
    }

    private void PutDown(WorldPlayer player)
    {
        var shift = player.Visit<Shift>();
        if (shift.Load == 0)
            return;
        // Compares the straight line from the pick-up with the farthest anyone may come in that
        // time. Were the limit 10 metres a second, 200 metres after 15 seconds would be refused,
        // as only 150 are allowed, and accepted after 20. Load stays set on a refusal, so the same
        // load can still be delivered later.
        if (Vector3.Distance(shift.TakenFrom, player.Position) > Config.MaxDeliverySpeed * (time.RealTime - shift.TakenAt))
        {
            player.Notify(ENotificationType.Warning, "_jobPortSlow");
            return;
        }

        var load = shift.Load;
        // Cleared before the minigame, so that WatchAsync doesn't report a loss when the hands
        // become empty, and a second trigger finds nothing to deliver. The copy is what Count
        // gets; if the minigame fails, the load is gone without a wage.
        shift.Load = 0;
        minigames.Start(player, EMinigameType.Carry, 0, Config.MinMinigameDuration, isDown =>
        {
            if (isDown)
                Count(player, load);
        });
    }

    private void Count(WorldPlayer player, uint load)
    {
        var wage = wages.Promise(player, PaidWork.Load, wages.For(player.Holder, ItemCatalogue.Get((int)load).Price));
        // Owed first, so that the total in the notice below includes this load.
        wages.Owe(player, PaidWork.Shift, wage.Paid);
        chronicle.Tell(new(player.Holder, Verb.Carried, $"item {load}", At: "port_1"));
        player.Notify(ENotificationType.Success, "_jobPortSetDown", MoneyFormatter.Format(wage.Paid), MoneyFormatter.Format(wages.OwedTo(player, PaidWork.Shift)));
        wage.Explain();
    }

    private sealed class Shift
    {
        /// <summary>What lies ready at each point.</summary>
        public IReadOnlyDictionary<int, uint> Items { get; set; } = new Dictionary<int, uint>();

        /// <summary>0 for nothing.</summary>
        public uint Load { get; set; }

        /// <summary>They have carried a load before.</summary>
        public bool KnowsWay { get; set; }

        /// <summary>
        /// Start of the speed check in PutDown, and what tells one load from the next in
        /// WatchAsync.
        /// </summary>
        public double TakenAt { get; set; }
        public Vector3 TakenFrom { get; set; }
    }
}
