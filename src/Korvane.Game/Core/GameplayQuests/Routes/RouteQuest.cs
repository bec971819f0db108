using Korvane.Game.Core.GameplayQuests.Conditions;
using Korvane.Game.Core.GameplayQuests.Rewards;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerPoint.Table;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.Core.GameplayQuests.Routes;

/// <summary>For quests of the content that lead from stop to stop.</summary>
public sealed record RouteQuestAsset(RouteQuest Quest) : BaseGameplayQuestAsset
{
    /// <summary>A new one for each player.</summary>
    public override GameplayQuest GetQuest() => Quest.Copy(GetConditions(), GetRewards());
}

/// <summary>From stop to stop. Whoever reaches the last one has won.</summary>
public sealed class RouteQuest(GameplayQuestData data, LocalTriggerTable triggerTable) : GameplayQuest(data)
{
    private readonly Queue<LocalTriggerTable.Data> _pointsQueue = [];

    /// <summary>The next stop; null before the first and after the last.</summary>
    public LocalTriggerTable.Data? Point { get; private set; }

    public RouteQuest Copy(ICondition[] conditions, IReward[] rewards) =>
        new(QuestData with { Conditions = conditions, Rewards = rewards }, triggerTable);

    public override void Start(IPlayer player)
    {
        if (IsStarted)
            return;

        _pointsQueue.Clear();
        foreach (var point in triggerTable.Triggers)
            _pointsQueue.Enqueue(point);
        base.Start(player);
        ShowNextPoint();
    }

    public override void Finish(bool win)
    {
        if (IsStarted)
            Hide();
        base.Finish(win);
    }

    public override void Cancel()
    {
        if (IsStarted)
            Hide();
        base.Cancel();
    }

    /// <summary>The way leads there.</summary>
    public override void Show()
    {
        if (Point is { } next)
            Player?.NetworkProviders.Get<INetworkQuestProvider>()!.AddQuestGpsTarget(next.Point.Position);
    }

    public override void Hide() => Player?.NetworkProviders.Get<INetworkQuestProvider>()!.RemoveQuestGpsTarget();

    /// <summary>The player stands in a trigger. One that isn't next counts for nothing.</summary>
    public void OnTriggered(string triggerId)
    {
        if (!IsStarted || Point?.Id != triggerId)
            return;

        if (_pointsQueue.Count == 0)
        {
            Finish(true);
            return;
        }

        Hide();
        ShowNextPoint();
    }

    private void ShowNextPoint()
    {
        if (_pointsQueue.TryDequeue(out var next))
        {
            Point = next;
            Show();
        }
    }
}
