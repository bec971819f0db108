using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest.Tree;

namespace Korvane.Game.Meta.Quest.Handler;

/// <summary>Follows one node for one player, from its begin until it is settled.</summary>
public abstract class QuestHandler(QuestNode node)
{
    private IPlayer? _player; // null before the tracking begins

    /// <summary>Once, after the parts below have ended.</summary>
    public event Action<QuestNode, QuestHandler, EQuestState>? Ended;

    public QuestNode Node => node;
    public EQuestState State => node.State;
    public Quest Quest => node.Quest;

    protected IPlayer Player => _player!;

    private INetworkQuestProvider Provider => Player.NetworkProviders.Get<INetworkQuestProvider>()!;

    public virtual void StartTrack(IPlayer player)
    {
        _player = player;
        ChangeState(EQuestState.InProgress);
    }

    /// <summary>After a pause, such as a night without the player.</summary>
    public virtual void ResumeTrack(IPlayer player) => StartTrack(player);

    public virtual void EndTrack()
    {
    }

    public void InvokeEnd(EQuestState state)
    {
        if (node.State == state)
            return;

        node.State = state;
        Project();
        EndTrack();
        foreach (var child in node.Children)
        {
            if (child.State == EQuestState.InProgress)
                child.Handler?.InvokeEnd(state);
        }

        node.Handler = null;
        Provider.NotifyNodeSettled(node);
        Ended?.Invoke(node, this, state);
    }

    protected void ChangeState(EQuestState state)
    {
        node.State = state;
        Provider.ChangeNodeState(node);
    }

    protected void Project() => Provider.ProjectNode(node);
}
