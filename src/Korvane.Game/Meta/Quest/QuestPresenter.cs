/*
 * Two presenters put QuestService's data on screen, one as a HUD overlay of the present
 * objectives, the other as the journal. The overlay follows the service's Changed event and the
 * overlay setting; both end in Show, which refills a screen that is ready or opens one if a step
 * is active. The journal listens to no service event: it reads the nodes when its view is attached
 * and keeps showing those.
 */
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Quests;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Quest;

/// <summary>Keeps what there is to do on the HUD, and is heard when something of it is done.</summary>
public sealed class QuestPresenter(QuestService quests, IViewService views, IOtherSettingsService settings, Host host)
    : Presenter<QuestView>(views.GetViewProvider<QuestViewProvider>())
{
    private string[] _open = []; // what was in progress at the last look

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        quests.Changed += Refresh;
        settings.QuestOverlayChanged += OnOverlayChanged;
    }

    public override void Dispose()
    {
        base.Dispose();
        quests.Changed -= Refresh;
        settings.QuestOverlayChanged -= OnOverlayChanged;
    }

    protected override void Attach(QuestView view) => Fill();

    protected override void Detach(QuestView view)
    {
    }

    private void OnOverlayChanged(bool isShown) => Show();

    private void Refresh()
    {
        var nodes = quests.Nodes ?? new Dictionary<string, QuestNodeState>();
        // Has to run before _open is replaced below: a key that was in progress at the last look
        // and is Finished now counts as just done. Only the first such key is heard, so a step and
        // its story that finish in the same update give one jingle.
        if (_open.FirstOrDefault(key => nodes.GetValueOrDefault(key).State == EQuestState.Finished) is { } done)
        {
            host.Audio?.PlayInstanceOnce("event:/Jingle/Task");
            if (quests.Find(done)?.EndSound is { } sound)
                host.Audio?.PlayInstanceOnce(sound);
        }

        _open = [.. nodes.Where(static node => node.Value.State == EQuestState.InProgress).Select(static node => node.Key)];
        Show();
    }

    private void Show()
    {
        if (Screen.IsReady)
            Fill();
        else if (quests.ActiveNodeKey.Length > 0 && settings.GetValue(EOtherSettingsToggleType.QuestOverlay))
            Screen.Show();
    }

    /// <summary>
    /// Also closes the overlay: with no row left, or with the setting turned off, the screen hides
    /// itself. View is there because callers come from Attach or have checked that the screen is
    /// ready.
    /// </summary>
    private void Fill()
    {
        var rows = quests.BuildActiveRows();
        if (rows.Count > 0 && settings.GetValue(EOtherSettingsToggleType.QuestOverlay))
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

    private void ShowWay(string nodeKey)
    {
        quests.RequestGps(nodeKey);
        Screen.Hide(); // it lies over the line
    }
}
