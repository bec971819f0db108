/*
 * Turns facts told to the chronicle into counts for each character, and the counts into
 * achievements. The counts are kept in the stored state, whether or not the character is in the
 * world. A player's visible list is filled at spawn in the order of AchievementTable, and Count
 * later replaces the entries that have changed and announces those newly unlocked.
 */
using Korvane.Content.Donation;
using Korvane.Game.Core.Metrics;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Achievements.Configs;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Donation;

/// <summary>Counts what people do, and tells them when it has come to something.</summary>
public sealed class Achievements(WorldPlayers players, WorldState state, Chronicle chronicle) : IScopeStart
{
    public void OnScopeStart()
    {
        players.Spawning += static player =>
        {
            // The order matters: Count finds an entry by its place in the table, so the two lists
            // must stay in step.
            foreach (var info in AchievementTable.All)
                player.Get<NetworkAchievementProvider>().Achievements.Add(Describe(info, player.State.Get<Deeds>()));
        };
        chronicle.Told += fact => Count(fact, fact.Count);
        // A fact taken back is subtracted, so an achievement can lock again and be announced once
        // more when it is regained.
        chronicle.TakenBack += fact => Count(fact, -fact.Count);
    }

    private static EMetricType MetricOf(Fact fact) => fact.Verb switch
    {
        Verb.Befriended => EMetricType.FriendshipAmount,
        Verb.Harvested => EMetricType.FarmHarvestAmount,
        Verb.Called => EMetricType.CallAmount,
        _ => EMetricType.None,
    };

    private void Count(Fact fact, long count)
    {
        // Verbs that nobody counts give None, and holders other than characters, such as the city,
        // earn no achievements.
        if (MetricOf(fact) is var metric && (metric == EMetricType.None || fact.Who.Kind != HolderKind.Character))
            return;

        var deeds = state.Of(fact.Who).Get<Deeds>();
        deeds.Counts[metric] = deeds.Counts.GetValueOrDefault(metric) + count;
        state.Keep(fact.Who);
        // The count is kept already; whoever is away sees it at their next spawn.
        if (players.FindCharacter(fact.Who.Id) is not { Object: not null } player)
            return;

        var shown = player.Get<NetworkAchievementProvider>().Achievements;
        for (var i = 0; i < AchievementTable.All.Count; i++)
        {
            var (info, before) = (AchievementTable.All[i], shown[i]);
            // Entries that would look the same are left alone: with a goal of 10, going from 12 to
            // 13 still shows 10.
            if (info.Type != metric || Describe(info, deeds) is var now && now == before)
                continue;

            shown[i] = Describe(info, deeds);
            // Announced on the step from locked to unlocked, not at later changes.
            if (shown[i].IsUnlocked && !before.IsUnlocked)
                player.Notify(new NotificationData(ENotificationType.Success, 0, "_achievementUnlocked", true, [info.TitleKey], true, NotificationData.AllParametersMask));
        }
    }

    private static AchievementData Describe(MetricCountInfo info, Deeds deeds)
    {
        var count = deeds.Counts.GetValueOrDefault(info.Type);
        // What is shown stops at the goal: with a goal of 10, a count of 7 shows 7 and stays
        // locked, and 12 shows 10 and is unlocked.
        return new(info.Id, info.Count, Math.Min(count, info.Count), count >= info.Count);
    }

    private sealed class Deeds
    {
        public Dictionary<EMetricType, long> Counts { get; set; } = [];
    }
}
