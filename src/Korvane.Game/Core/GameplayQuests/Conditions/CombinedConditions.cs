using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.GameplayQuests.Conditions;

/// <summary>For quests of the content that ask for more than one thing, or for the opposite of one.</summary>
/// <param name="NotificationKey">Says what is missing when it doesn't hold.</param>
public sealed record AndConditionAsset(string NotificationKey, params IReadOnlyList<BaseConditionAsset> Conditions) : BaseConditionAsset
{
    public override ICondition GetCondition() => new AndCondition(NotificationKey, Conditions);
}

/// <inheritdoc cref="AndConditionAsset"/>
public sealed record OrConditionAsset(string NotificationKey, params IReadOnlyList<BaseConditionAsset> Conditions) : BaseConditionAsset
{
    public override ICondition GetCondition() => new OrCondition(NotificationKey, Conditions);
}

/// <inheritdoc cref="AndConditionAsset"/>
public sealed record NotConditionAsset(string NotificationKey, BaseConditionAsset Condition) : BaseConditionAsset
{
    public override ICondition GetCondition() => new NotCondition(NotificationKey, Condition);
}

/// <summary>All of them hold.</summary>
public sealed class AndCondition(string notificationKey, IReadOnlyList<BaseConditionAsset> conditions) : ICondition
{
    public string NotificationLocalizationKey => notificationKey;

    public bool IsAvailable(IPlayer player) => conditions.All(condition => condition.GetCondition().IsAvailable(player));
}

/// <summary>At least one of them holds.</summary>
public sealed class OrCondition(string notificationKey, IReadOnlyList<BaseConditionAsset> conditions) : ICondition
{
    public string NotificationLocalizationKey => notificationKey;

    public bool IsAvailable(IPlayer player) => conditions.Any(condition => condition.GetCondition().IsAvailable(player));
}

public sealed class NotCondition(string notificationKey, BaseConditionAsset condition) : ICondition
{
    public string NotificationLocalizationKey => notificationKey;

    public bool IsAvailable(IPlayer player) => !condition.GetCondition().IsAvailable(player);
}
