using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI;
using Korvane.Game.UI.Quests;
using Korvane.Game.UI.ViewService;
using Quillon;

namespace Korvane.Game.Meta.Quest;

/// <summary>Keeps what there is to do on the HUD, and is heard when something of it is done.</summary>
public sealed class QuestPresenter(QuestService quests, IViewService views, Host host)
    : Presenter<QuestView>(views.GetViewProvider<QuestViewProvider>())
{
    private int _finished = -1; // steps that were done when the player came; -1 before

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        quests.Changed += Refresh;
    }

    public override void Dispose()
    {
        base.Dispose();
        quests.Changed -= Refresh;
    }

    protected override void Attach(QuestView view) => Fill();

    protected override void Detach(QuestView view)
    {
    }

    private void Refresh()
    {
        var finished = quests.Nodes?.Values.Count(static node => node.State == EQuestState.Finished) ?? 0;
        if (_finished >= 0 && finished > _finished)
            host.Audio?.PlayInstanceOnce("event:/Jingle/Task");
        _finished = finished;

        if (Screen.IsReady)
            Fill();
        else if (quests.ActiveNodeKey.Length > 0)
            Screen.Show();
    }

    private void Fill()
    {
        var rows = quests.BuildActiveRows();
        if (rows.Count > 0)
            View!.Initialize(rows);
        else
            Screen.Hide();
    }
}

/// <summary>Opens the journal with what there is at that moment.</summary>
public sealed class QuestsPresenter(QuestService quests, IViewService views) : Presenter<QuestsView>(views.GetViewProvider<QuestsViewProvider>())
{
    protected override void Attach(QuestsView view)
    {
        view.CloseRequested += Screen.Hide;
        view.GpsRequested += ShowWay;
        view.Initialize(quests.Nodes, quests.ActiveNodeKey, quests.Table);
    }

    protected override void Detach(QuestsView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.GpsRequested -= ShowWay;
    }

    private void ShowWay(string nodeKey) => quests.RequestGps(nodeKey);
}
