using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest;

namespace Korvane.Game.Core.GameplayQuests.Conditions;

/// <summary>For quests of the content that follow another one.</summary>
/// <inheritdoc cref="AndConditionAsset"/>
public sealed record QuestInProgressConditionAsset(string NotificationKey, Quest Quest, EQuestState State) : BaseConditionAsset
{
    public override ICondition GetCondition() => new QuestStateCondition(NotificationKey, Quest, State);
}

/// <summary>For quests of the content that follow one of several others.</summary>
/// <inheritdoc cref="AndConditionAsset"/>
public sealed record AnyQuestsProgressConditionAsset(string NotificationKey, EQuestState State, params IReadOnlyList<Quest> Quests) : BaseConditionAsset
{
    public override ICondition GetCondition() => new AnyQuestsStateCondition(NotificationKey, State, Quests);
}

/// <summary>The player is so far in this quest.</summary>
public sealed class QuestStateCondition(string notificationKey, Quest quest, EQuestState state) : ICondition
{
    public string NotificationLocalizationKey => notificationKey;

    public bool IsAvailable(IPlayer player) => player.NetworkProviders.Get<INetworkQuestProvider>()!.GetQuestState(quest.Id) == state;
}

/// <summary>The player is so far in one of these quests. Nothing is asked for by <see cref="EQuestState.None"/>.</summary>
public sealed class AnyQuestsStateCondition(string notificationKey, EQuestState state, IReadOnlyList<Quest> quests) : ICondition
{
    public string NotificationLocalizationKey => notificationKey;

    public bool IsAvailable(IPlayer player) => state == EQuestState.None
        || quests.Any(quest => player.NetworkProviders.Get<INetworkQuestProvider>()!.GetQuestState(quest.Id) == state);
}
