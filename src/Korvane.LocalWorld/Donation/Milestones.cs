/*
 * Looks at the players every few seconds and gives premium days and KV for a finished supper quest
 * and for new levels. LookAt compares the quest and the level with the stored Reached record, and
 * GiveAsync closes one deal that updates the record and pays. After a refusal the record stays as
 * it was, so the next look tries again.
 */
using System.Globalization;
using Korvane.Content.Donation;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Donation;

/// <summary>Presents for the first supper and for each new level, once. Who got there before there were any finds them at the next visit.</summary>
public sealed class Milestones(PremiumKeeper premium, Levels progress, Deals deals, Purses purses, WorldTime time, FrameTasks tasks) : IScopeStart
{
    private const string Supper = "soup";
    private const double SecondsBetweenLooks = 5;

    public void OnScopeStart() => time.Every("milestones", SecondsBetweenLooks, LookAt);

    private void LookAt(WorldPlayer player)
    {
        // No record yet stands for no supper and level 1, so somebody first seen at level 4 is
        // owed three levels.
        var (reached, level) = (player.State.Find<Reached>() ?? new(), progress.Of(player.Holder));
        // One present at a time: each new record is made from the same old one, and a second would
        // overwrite the first. A level that is due as well waits for a later look.
        if (!reached.HasSupper && player.Get<INetworkQuestProvider>().GetQuestState(Supper) == EQuestState.Finished)
            tasks.Detach(GiveAsync(player, reached, reached with { HasSupper = true }, PremiumTable.SupperDays, 0, "_premiumForSupper"));
        else if (level - reached.Level is > 0 and var levels)
            tasks.Detach(GiveAsync(player, reached, reached with { Level = level }, PremiumTable.LevelDays * levels, PremiumTable.LevelKv * levels, "_premiumForLevel"));
    }

    private async Task GiveAsync(WorldPlayer player, Reached before, Reached now, double days, int kv, string key)
    {
        var who = player.Holder;
        // The old record is never altered, only replaced, so putting it back is all that undoing
        // takes.
        var note = new Step(who, who, () => () => player.State.Set(before), static () => null, () =>
        {
            player.State.Set(now);
            return null;
        });
        // Record, days and KV go together. Whoever has left by now has their present, but there is
        // nobody to notify.
        if (await deals.CloseAsync(new(who, Verb.Given, "premium"), note, premium.Extend(who, days), purses.PayKv(Holder.City, who, kv)) is not null || player.Object is null)
            return;

        player.Notify(ENotificationType.Success, key, days.ToString(CultureInfo.InvariantCulture), kv.ToString(CultureInfo.InvariantCulture));
        player.Get<NetworkDonationProvider>().Server.TargetSetHardCurrency(purses.KvOf(who));
        premium.Send(player);
    }

    private sealed record Reached
    {
        public bool HasSupper { get; init; }

        /// <summary>The highest that was paid: whoever loses one gets nothing for it again.</summary>
        public int Level { get; init; } = 1;
    }
}
