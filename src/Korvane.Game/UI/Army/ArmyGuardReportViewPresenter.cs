/*
 * Runs the report window of a guard post. The guard service hands over a post, Open keeps it and
 * shows the screen, and Attach gives it to the view. While the view is attached, changes of the
 * local player's work or fraction are watched and close the window once the duty no longer holds.
 * A chosen code hides the window and goes back to the guard service.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.Meta.Work;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Army;

/// <summary>Opens the report of a post, and closes it when its soldier is no longer on duty.</summary>
public sealed class ArmyGuardReportViewPresenter(ArmyGuardService guard, ILocalPlayerProvider players, IViewService views)
    : Presenter<ArmyGuardReportView>(views.GetViewProvider<ArmyGuardReportViewProvider>())
{
    private GuardPostData? _post; // null before the first report

    /// <summary>
    /// Looked up anew at each use, so it follows the current player; without one it is null and the
    /// subscriptions below are skipped.
    /// </summary>
    private INetworkCommonProvider? Work => players.Player?.NetworkProviders.Get<INetworkCommonProvider>();
    private INetworkFractionProvider? Membership => players.Player?.NetworkProviders.Get<INetworkFractionProvider>();

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        guard.GuardReportRequested += Open;
    }

    public override void Dispose()
    {
        guard.GuardReportRequested -= Open;
        base.Dispose();
    }

    protected override void Attach(ArmyGuardReportView view)
    {
        Work?.WorkDataChanged += OnWorkDataChanged;
        Membership?.FractionInfoChanged += OnFractionInfoChanged;
        view.CloseButtonClicked += Screen.Hide;
        view.ReportCodeSelected += Report;
        // Open is what shows this screen and it sets the post first, which is why null is ruled
        // out here.
        view.Initialize(_post!);
    }

    protected override void Detach(ArmyGuardReportView view)
    {
        Work?.WorkDataChanged -= OnWorkDataChanged;
        Membership?.FractionInfoChanged -= OnFractionInfoChanged;
        view.CloseButtonClicked -= Screen.Hide;
        view.ReportCodeSelected -= Report;
    }

    private void Open(GuardPostData post)
    {
        // Must precede Show, because Attach reads the field; the other way round, the view could
        // get the previous post or null.
        _post = post;
        Screen.Show();
    }

    private void Report(EGuardDutyCode code)
    {
        Screen.Hide();
        guard.SetReportCode(code);
    }

    private void OnWorkDataChanged(WorkData work)
    {
        // Both conditions have to hold: finished army work closes the report, and so does active
        // work of another type.
        if (work is not { IsWorking: true, WorkType: EWorkType.Army })
            Screen.Hide();
    }

    private void OnFractionInfoChanged(FractionInfo fraction)
    {
        // A missing feature list gives null, which is not true, so it counts as not being in the
        // army and closes the window.
        if (!fraction.HasFraction || fraction.Features?.Contains(EFractionFeature.Army) != true)
            Screen.Hide();
    }
}
