/*
 * Shows the profile that IDocumentsService announces. OnDocumentsOpened keeps it in _current and
 * then either refills the open view or shows the screen, whose Attach fills it. ClosingCurrent
 * hides an open screen, which lets the next profile in.
 */
using Korvane.Game.UI;
using Korvane.Game.UI.Docs;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Documents;

/// <summary>Opens papers. An empty profile, which an unanswered request leaves behind, gives way to the real one.</summary>
public sealed class DocsViewPresenter(IDocumentsService service, IViewService views) : Presenter<DocsView>(views.GetViewProvider<DocsViewProvider>())
{
    private ProfileViewData _current = new();

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.ClosingCurrent += OnClosingCurrent;
        service.DocumentsOpened += OnDocumentsOpened;
    }

    public override void Dispose()
    {
        base.Dispose();
        service.ClosingCurrent -= OnClosingCurrent;
        service.DocumentsOpened -= OnDocumentsOpened;
    }

    protected override void Attach(DocsView view)
    {
        view.CloseButtonClicked += Screen.Hide;
        view.SwitchTabButtonClicked += view.OpenSubView;
        Fill(view);
    }

    protected override void Detach(DocsView view)
    {
        view.CloseButtonClicked -= Screen.Hide;
        view.SwitchTabButtonClicked -= view.OpenSubView;
    }

    private void OnDocumentsOpened(ProfileViewData data)
    {
        var wasEmpty = _current.IsEmpty;
        // A filled profile on an open screen blocks the new one; an empty one does not. When the
        // screen is closed, the old content of _current does not matter.
        if (Screen.IsReady && !wasEmpty)
            return; // somebody else's papers stay open

        // Must be set before Show, because Attach reads it.
        _current = data;
        if (Screen.IsReady)
            Fill(View!);
        else
            Screen.Show();
    }

    private void OnClosingCurrent()
    {
        if (Screen.IsReady)
            Screen.Hide();
    }

    private void Fill(DocsView view)
    {
        view.SetInfo(_current);
        view.ShowDefaultSubView();
    }
}
