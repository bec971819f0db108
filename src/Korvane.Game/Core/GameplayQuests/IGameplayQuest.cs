using Korvane.Game.Core.GameplayQuests.Conditions;
using Korvane.Game.Core.GameplayQuests.Rewards;
using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.GameplayQuests;

/// <summary>A small task of its own for one player.</summary>
public interface IGameplayQuest
{
    event Action? Started;

    /// <summary>Says whether it was won.</summary>
    event Action<bool>? Finished;

    bool IsStarted { get; }

    /// <summary>Null while nobody has the task.</summary>
    IPlayer? Player { get; }

    /// <summary>Tells the player the first thing that is missing.</summary>
    bool IsAvailable(IPlayer player);

    void Start(IPlayer player);
    void Finish(bool win);

    /// <summary>Silent, and without a reward.</summary>
    void Cancel();

    void Hide();
    void Show();
}

/// <param name="TimeInterval">Seconds.</param>
public readonly record struct TimerData(bool HasTimer, uint TimeInterval, string TimerStartNotificationKey, string TimerElapsedNotificationKey);

/// <param name="Conditions">Null for everybody.</param>
public readonly record struct GameplayQuestData(ICondition[]? Conditions, IReward[]? Rewards, TimerData TimerData, string QuestCompletedNotificationKey);

/// <summary>A task as configurations hold it.</summary>
public abstract record BaseGameplayQuestAsset
{
    public IReadOnlyList<Conditions.BaseConditionAsset> Conditions { get; init; } = [];
    public IReadOnlyList<BaseRewardAsset> Rewards { get; init; } = [];

    public abstract GameplayQuest GetQuest();

    public ICondition[] GetConditions() => [.. Conditions.Select(static condition => condition.GetCondition())];
    public IReward[] GetRewards() => [.. Rewards.Select(static reward => reward.GetReward())];
}
