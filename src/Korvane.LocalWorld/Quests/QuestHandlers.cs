using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.Quest.Handler;
using Korvane.Game.Meta.Quest.Tree;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Quests;

/// <summary>Goes from part to part.</summary>
/// <param name="follow">Says who follows a part.</param>
internal sealed class RowHandler(QuestNode node, Func<QuestNode, QuestHandler> follow) : QuestHandler(node)
{
    public override void StartTrack(IPlayer player)
    {
        base.StartTrack(player);
        GoOn();
    }

    private void GoOn()
    {
        if (QuestProgression.NextRowChild(Node) is not { } next)
        {
            InvokeEnd(EQuestState.Finished);
            return;
        }

        var action = QuestProgression.ResolveChildAction(next);
        next.Handler = follow(next);
        next.Handler.Ended += (_, _, _) =>
        {
            if (State == EQuestState.InProgress) // else the whole row has ended
                GoOn();
        };
        if (action == QuestChildAction.Resume)
            next.Handler.ResumeTrack(Player);
        else
            next.Handler.StartTrack(Player);
    }
}

/// <summary>Waits for something to be done.</summary>
internal sealed class StepHandler(QuestNode node, QuestStep step, WorldPlayer player) : QuestHandler(node)
{
    private float _seconds;
    private Vector3? _shownGoal; // null while no way is shown
    private bool _isEarly; // the player wants to see the way before its hour

    /// <summary>The player has skipped ahead, and gets only what the step is worth.</summary>
    public bool WasDoneBefore { get; private set; }

    public QuestStep Step => step;

    public override void StartTrack(IPlayer who)
    {
        if (State != EQuestState.InProgress)
        {
            Node.StartValue = step.CountsEarlier ? 0 : MetricQuestMath.ResolveBaseline(Node.StartValue, Deeds);
            WasDoneBefore = IsDone;
        }

        Node.Progress = MetricQuestMath.Progress(Deeds, Node.StartValue);
        base.StartTrack(who);
        player.Visit<PresentStep>().Handler = this;
    }

    public override void EndTrack()
    {
        player.Visit<PresentStep>().Handler = null;
        Lead(null);
    }

    public void Look(float seconds)
    {
        _seconds += seconds;
        if (MetricQuestMath.Progress(Deeds, Node.StartValue) is var progress && progress != Node.Progress)
        {
            Node.Progress = progress;
            Project();
        }

        if (IsDone)
        {
            InvokeEnd(EQuestState.Finished);
            return;
        }

        step.Meanwhile?.Invoke(player);
        _isEarly &= !step.IsOpen(); // after that hour the line goes, as for everybody else
        if (_seconds >= step.LeadsAfterSeconds)
            Lead(step.IsOpen() || _isEarly ? step.Goal(player) : null);
    }

    /// <summary>The player has asked, at whatever hour. False for whoever is there.</summary>
    public bool TryLead()
    {
        if (step.Goal(player) is not { } goal)
            return false;

        _isEarly = !step.IsOpen();
        player.Visit<PresentStep>().Ask();
        Lead(null); // or a goal that has only moved would wait behind a place that they have chosen
        Lead(goal);
        return true;
    }

    /// <summary>Some other way has taken the place of this one, and is over.</summary>
    public void LeadAgain()
    {
        if (_shownGoal is { } goal)
            Player.NetworkProviders.Get<INetworkQuestProvider>()!.AddQuestGpsTarget(goal);
    }

    private long Deeds => player.State.Get<QuestLog>().Deeds.GetValueOrDefault(step.Id);
    private long Target => QuestTarget.Resolve(Quest, default) is var target and > 0 ? target : 1;

    private bool IsDone => step.IsDone?.Invoke(player) == true || (step.Counts is not null && MetricQuestMath.IsComplete(Deeds, Node.StartValue, Target));

    private void Lead(Vector3? goal)
    {
        const float SamePlace = 4; // metres
        if (goal is null ? _shownGoal is null : _shownGoal is { } shown && Vector3.Distance(shown, goal.Value) < SamePlace)
            return;

        _shownGoal = goal;
        if (player.Visit<PresentStep>().IsAside)
            return;

        var provider = Player.NetworkProviders.Get<INetworkQuestProvider>()!;
        if (goal is { } place)
            provider.AddQuestGpsTarget(place);
        else
            provider.RemoveQuestGpsTarget();
    }
}

/// <summary>
/// What a player has to do now. There is only one line on the map: while jobs, calls or rides go on, it belongs to the one that
/// has begun last, in whatever order the others end.
/// </summary>
internal sealed class PresentStep
{
    private readonly List<(object What, Action? Lead)> _others = [];
    private bool _isAsked;

    public StepHandler? Handler { get; set; }

    /// <summary>The player is led somewhere else at the moment.</summary>
    public bool IsAside => _others.Count > 0 && !_isAsked;

    /// <summary>Something else goes on now, until <see cref="LeadAgain"/>.</summary>
    /// <param name="what">Itself, or who looks after it where nobody is in two of them.</param>
    /// <param name="lead">Shows its way, now and after whatever comes between; null for what leads the player by itself.</param>
    public static void GiveWay(WorldPlayer? player, object what, Action? lead = null)
    {
        if (player is not { Object: not null })
            return;

        var others = player.Visit<PresentStep>()._others;
        others.RemoveAll(other => other.What == what);
        others.Add((what, lead));
        player.Visit<PresentStep>().Lead(player);
    }

    /// <summary>Its way once more, for whoever has missed it, unless another one is shown by now.</summary>
    public static void LeadBack(WorldPlayer player, object what)
    {
        if (player.Visit<PresentStep>() is { IsAside: true, _others: [.., var (last, lead)] } && last == what)
            lead?.Invoke();
    }

    /// <summary>That is over.</summary>
    public static void LeadAgain(WorldPlayer? player, object what)
    {
        if (player is not { Object: not null })
            return;

        player.Visit<PresentStep>()._others.RemoveAll(other => other.What == what);
        player.Visit<PresentStep>().Lead(player);
    }

    /// <summary>The player wants to see the way of the step, whatever else goes on.</summary>
    public void Ask() => _isAsked = true;

    private void Lead(WorldPlayer player)
    {
        _isAsked = false;
        player.Get<INetworkQuestProvider>().RemoveQuestGpsTarget(); // that step may be over
        if (_others is [.., var (_, lead)])
            lead?.Invoke();
        else
            Handler?.LeadAgain();
    }
}
