/*
 * Ties the report form to the report service: a submitted message is passed on and the form
 * closes, and cancelling closes it alike.
 */
using Korvane.Game.Meta.Report;
using Korvane.Game.UI.Map.MapPresenters;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.GameReport;

/// <summary>From the form back to the street; the answer comes as a notice.</summary>
public sealed class GameReportViewPresenter(IViewService views, IReportService reports, MapPresenter maps)
    : Presenter<GameReportView>(views.GetViewProvider<GameReportViewProvider>())
{
    protected override void Attach(GameReportView view)
    {
        view.SubmitReport += OnSubmitReport;
        view.CancelReport += Close;
    }

    /// <summary>
    /// Must mirror Attach; a handler left behind would send the same report twice after the next
    /// Attach.
    /// </summary>
    protected override void Detach(GameReportView view)
    {
        view.SubmitReport -= OnSubmitReport;
        view.CancelReport -= Close;
    }

    private void OnSubmitReport(string message)
    {
        // Closes right after handing the message over, without looking at a result.
        reports.SubmitReport(message);
        Close();
    }

    private void Close()
    {
        Screen.Hide();
        maps.Close();
    }
}
