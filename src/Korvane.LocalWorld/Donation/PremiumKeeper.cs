/*
 * Keeps each character's premium: when it began, when it ends and which rewards were claimed. The
 * activity, the days in a row and the state of a reward are all worked out from that record and
 * the world's time, not stored. Extend gives other services a step for their deals, GiveAsync
 * hands out rewards, and Improve turns the record into perks. A look every minute warns of the
 * end, and Send shows the client the present state.
 */
using System.Globalization;
using Korvane.Content.Donation;
using Korvane.Game.Core.Logging;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Premium;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Premium;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Donation;

/// <summary>Who has premium, for how long, and what a long row of its days has brought them.</summary>
public sealed class PremiumKeeper(
    WorldPlayers players, WorldState state, WorldTime time, Perks perks, Deals deals, Purses purses, Stores stores, Presents presents, ConsoleWords words, AuditLog log, FrameTasks tasks)
    : INetworkPremiumProviderCommands, IScopeStart
{
    /// <summary>
    /// All in seconds, the measure of the world's time here.
    /// </summary>
    private const double Hour = 3_600, Day = 24 * Hour, DaysGiven = 30;
    private const double SecondsBetweenLooks = 60;

    public void OnScopeStart()
    {
        // Perks are worked out from the record on demand. Holders that aren't characters, and
        // characters without a record, keep what everybody has.
        perks.Add((who, everybody) => who.Kind != HolderKind.Character || state.Of(who).Find<PremiumRecord>() is not { } record ? everybody : Improve(everybody, record));
        // The capacity follows from claimed rewards, so the bag is widened on each spawning.
        players.Spawning += player => stores.Widen(player.Holder, perks.Of(player.Holder).BagCapacity);
        time.Every("premium end", SecondsBetweenLooks, WarnOfEnd);
        words.Add("premium", "premium 10: for a month, as if you had had it for ten days", call =>
        {
            // Setting the start back makes the days count at once: "premium 10" begins ten days
            // ago and ends in thirty, so rewards for up to ten days are open.
            var record = call.Player.State.Get<PremiumRecord>();
            (record.Since, record.Until) = (time.Now - call.Whole(0) * Day, time.Now + DaysGiven * Day);
            // Starts the warnings afresh, or those already given for an earlier end would be left
            // out.
            record.ToldHours = int.MaxValue;
            // With the claims gone, the rewards can be claimed once more.
            record.Claimed.Clear();
            state.Keep(call.Player.Holder);
            Record(call.Player, "given", (uint)DaysGiven, record);
            Send(call.Player);
        });
    }

    public void CmdRequestCatalog(NetworkPremiumProvider provider, ClientConnection sender) => Send(sender.Player());
    public void CmdRequestRefresh(NetworkPremiumProvider provider, ClientConnection sender) => Send(sender.Player());

    public void CmdRequestClaimReward(NetworkPremiumProvider provider, uint rewardId, ClientConnection sender)
    {
        tasks.Detach(ClaimAsync());

        async Task ClaimAsync() => provider.Server.TargetRewardResult(new(await GiveAsync(sender.Player(), rewardId), rewardId));
    }

    /// <summary>For deals. Days in a row go on.</summary>
    public Step Extend(Holder who, double days)
    {
        // The record is fetched when the step is made, but its times are read only when the step
        // runs.
        var record = state.Of(who).Get<PremiumRecord>();
        // Running premium keeps its start and moves its end: 2 days left and 3 more make 5, and
        // the count of days goes on. Premium that has ended starts a new row from now.
        return new(Holder.City, who, () =>
        {
            var (since, until, told) = (record.Since, record.Until, record.ToldHours);
            return () => (record.Since, record.Until, record.ToldHours) = (since, until, told);
        }, static () => null, () =>
        {
            (record.Since, record.Until) = IsActive(record) ? (record.Since, record.Until + days * Day) : (time.Now, time.Now + days * Day);
            // The end has moved, so each warning is due again.
            record.ToldHours = int.MaxValue;
            return null;
        });
    }

    private async Task<EPremiumRewardResult> GiveAsync(WorldPlayer player, uint rewardId)
    {
        var (who, reward) = (player.Holder, Array.Find(PremiumTable.Rewards, reward => reward.Id == rewardId));
        // An id that isn't in the table gives a default value with id 0.
        if (reward.Id == 0)
            return EPremiumRewardResult.UnknownReward;

        var record = player.State.Get<PremiumRecord>();
        // Only an available reward gets past this switch, so the id isn't among the claims yet and
        // undoing may simply remove it.
        switch (StateOf(record, reward))
        {
            case EPremiumRewardState.Claimed:
                return EPremiumRewardResult.AlreadyClaimed;
            case EPremiumRewardState.PremiumRequired:
                return EPremiumRewardResult.PremiumRequired;
            case EPremiumRewardState.Locked:
                return EPremiumRewardResult.NotEnoughDays;
        }

        // Goes into the same deal as the reward, so a watch that can't be handed over leaves the
        // reward unclaimed.
        var claim = new Step(who, Holder.City, () => () => record.Claimed.Remove(rewardId), static () => null, () =>
        {
            record.Claimed.Add(rewardId);
            return null;
        });
        var fact = new Fact(who, Verb.Won, $"reward {rewardId}");
        // For the last arm the claim is the whole reward: Improve looks for the ids of the jail
        // and bag rewards among the claims.
        var refusal = rewardId switch
        {
            PremiumTable.WatchReward => await presents.GiveAsync(fact, presents.ThingOf(PremiumTable.Watch), claim),
            PremiumTable.MoneyReward => await deals.CloseAsync(fact, claim, purses.Pay(Holder.City, who, PremiumTable.Money, EBalanceType.Bank)),
            _ => await deals.CloseAsync(fact, claim), // an ease for good
        };
        // Has to come after the claim, since the capacity depends on it. After other rewards the
        // capacity is the same as before.
        stores.Widen(who, perks.Of(who).BagCapacity);
        if (refusal is null)
            Record(player, "reward", 0, record, fact.Of);
        return refusal is null ? EPremiumRewardResult.Success : EPremiumRewardResult.Failure;
    }

    /// <summary>Also to those who come back after it.</summary>
    private void WarnOfEnd(WorldPlayer player)
    {
        // An end of 0 means that they never had premium, so there is no end to tell them of.
        if (player.State.Find<PremiumRecord>() is not { Until: > 0 } record)
            return;

        var hoursLeft = (record.Until - time.Now) / Hour;
        // Takes the first warning that isn't below the time left, so the table has to run from
        // small to large. With 1 and 24 in it, 20 hours left give 24, and half an hour gives 1.
        var hours = hoursLeft <= 0 ? 0 : Array.Find(PremiumTable.Warnings, warning => hoursLeft <= warning);
        // Each threshold is told once, as the number only falls. Find also gives 0 when no warning
        // is due yet, which the second half tells from a real end.
        if (hours >= record.ToldHours || (hours == 0 && hoursLeft > 0))
            return;

        record.ToldHours = hours;
        // The notice names the time that is really left, rounded up: 22.3 hours are told as 23,
        // not as the threshold.
        if (hours > 0)
            player.Notify(ENotificationType.Log, "_premiumEndsSoon", $"{Math.Ceiling(hoursLeft):0}");
        else
            player.NotifyForGood(ENotificationType.Log, "_premiumEnded");
        Send(player);
    }

    private void Record(WorldPlayer player, string what, uint days, PremiumRecord record, string text = "") => log.Write(new PremiumLogEntry(
        player.CharacterId, player.Nickname, what, days, time.ToUtc(record.Until).ToString("s", CultureInfo.InvariantCulture), text));

    /// <summary>
    /// Also called by Milestones after a present. Without running premium the end goes out as 0,
    /// while claimed rewards still show as claimed.
    /// </summary>
    public void Send(WorldPlayer player)
    {
        var record = player.State.Get<PremiumRecord>();
        player.Get<NetworkPremiumProvider>().Server.TargetSendCatalog(new(
            new(IsActive(record), IsActive(record) ? time.ToUtc(record.Until).Ticks : 0, DaysOf(record)),
            [.. PremiumTable.Rewards.Select(reward => reward with { State = StateOf(record, reward) })]));
    }

    /// <summary>
    /// Claimed comes first, so that a reward stays claimed after premium has ended. Days are
    /// compared last, because they are 0 without premium.
    /// </summary>
    private EPremiumRewardState StateOf(PremiumRecord record, PremiumRewardData reward) => record.Claimed.Contains(reward.Id) ? EPremiumRewardState.Claimed
        : !IsActive(record) ? EPremiumRewardState.PremiumRequired
        : DaysOf(record) >= reward.RequiredDays ? EPremiumRewardState.Available : EPremiumRewardState.Locked;

    private bool IsActive(PremiumRecord record) => record.Until > time.Now;

    /// <summary>
    /// Whole days only: 9.9 days count as 9, so a reward for ten stays locked until the tenth is
    /// over.
    /// </summary>
    private uint DaysOf(PremiumRecord record) => IsActive(record) ? (uint)((time.Now - record.Since) / Day) : 0;

    /// <summary>
    /// Works in two layers. Shorter jail time and the larger bag come from claims and outlast
    /// premium; the rest needs premium that is running.
    /// </summary>
    private PerkData Improve(PerkData everybody, PremiumRecord record)
    {
        var better = everybody with
        {
            JailTime = everybody.JailTime * (record.Claimed.Contains(PremiumTable.JailReward) ? PremiumTable.JailShare : 1),
            BagCapacity = everybody.BagCapacity + (record.Claimed.Contains(PremiumTable.BagReward) ? PremiumTable.BagKilograms : 0),
        };
        // JobPay builds on the value passed in, while the others are set outright and replace what
        // everybody has.
        return !IsActive(record) ? better : better with
        {
            HospitalHealth = 80, JobPay = better.JobPay * 1.1f, ImpoundFee = 0, KnockdownTime = 0.5f, Hunger = 0.75f, Experience = 2, Allowance = 2,
            Salary = 1_000, FadingStars = 2, ExtraVehicles = 1,
        };
    }

    private sealed class PremiumRecord
    {
        /// <summary>In the world's time, like the end. Both are 0 for those who never had it.</summary>
        public double Since { get; set; }

        public double Until { get; set; }

        /// <summary>How many hours before the end they were told of it last; 0 when it had come.</summary>
        public int ToldHours { get; set; } = int.MaxValue;

        /// <summary>
        /// Neither the end of premium nor a new row empties this, so a reward isn't earned again by
        /// starting over.
        /// </summary>
        public List<uint> Claimed { get; set; } = [];
    }
}
