/*
 * Shows the officer's card that IDocumentsService announces. OnOfficerCardOpened stores the data
 * and shows the screen, and Attach hands it to the view together with the gangs' config.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI;
using Korvane.Game.UI.Docs;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Documents;

public sealed class OfficerIdViewPresenter(IDocumentsService service, IViewService views, GameConfig<GangsConfig> gangs)
    : Presenter<OfficerIdView>(views.GetViewProvider<OfficerIdViewProvider>())
{
    /// <summary>
    /// Empty until the first card arrives, so Attach has a value to pass on.
    /// </summary>
    private OfficerCardViewData _current = new(0, "", "");

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.ClosingCurrent += OnClosingCurrent;
        service.OfficerCardOpened += OnOfficerCardOpened;
    }

    public override void Dispose()
    {
        base.Dispose();
        service.ClosingCurrent -= OnClosingCurrent;
        service.OfficerCardOpened -= OnOfficerCardOpened;
    }

    protected override void Attach(OfficerIdView view)
    {
        view.CloseButtonClicked += Screen.Hide;
        view.Initialize(_current, gangs.Value);
    }

    protected override void Detach(OfficerIdView view) => view.CloseButtonClicked -= Screen.Hide;

    private void OnOfficerCardOpened(OfficerCardViewData data)
    {
        // Stored before Show, since the view gets its data only in Attach. The service raises
        // ClosingCurrent first, which hides a card that is still open.
        _current = data;
        Screen.Show();
    }

    private void OnClosingCurrent()
    {
        if (Screen.IsReady)
            Screen.Hide();
    }
}
