using Korvane.Game.Meta.Quest.Handler;

namespace Korvane.Game.Meta.Quest;

public static class QuestTarget
{
    /// <summary>The amount to reach; 0 for what is done at once.</summary>
    public static long Resolve(Quest? quest, QuestNodeState state) =>
        state.Target > 0 ? state.Target : (quest?.HandlerConfig as IProgressiveQuestConfig)?.TargetValue ?? 0;
}
