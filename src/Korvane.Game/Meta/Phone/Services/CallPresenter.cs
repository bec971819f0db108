/*
 * Shows the call window while there is a call that the phone's own screen doesn't show. Refresh
 * decides this from CallState and IsInPhone whenever one of them is reported changed, and Attach
 * and Detach tie the window's buttons to the call service. The name and the running time come from
 * the shared CallViewUpdater, with which the window is registered as long as it is attached.
 */
using Korvane.Game.UI;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>A call over the street, with the phone in the pocket or busy with something else.</summary>
public sealed class CallPresenter(IViewService views, ICallService calls)
    : Presenter<CallView>(views.GetViewProvider<CallViewProvider>())
{
    private bool _isHidden; // slid aside by its button

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        calls.StateChanged += OnCallStateChanged;
        calls.IsInPhoneChanged += Refresh;
        calls.IsMutedChanged += OnMutedChanged;
    }

    public override void Dispose()
    {
        calls.StateChanged -= OnCallStateChanged;
        calls.IsInPhoneChanged -= Refresh;
        calls.IsMutedChanged -= OnMutedChanged;
        base.Dispose();
    }

    protected override void Attach(CallView view)
    {
        calls.CallViewUpdater.AddView(view);
        view.DisplayPerformed += OnDisplayPerformed;
        view.CancelPerformed += calls.Cancel;
        view.MutePerformed += OnMutePerformed;
        view.CallResponded += calls.ResponsePhoneCall;
        _isHidden = false; // it comes back open
        UpdateView(view);
    }

    protected override void Detach(CallView view)
    {
        calls.CallViewUpdater.RemoveView(view);
        view.DisplayPerformed -= OnDisplayPerformed;
        view.CancelPerformed -= calls.Cancel;
        view.MutePerformed -= OnMutePerformed;
        view.CallResponded -= calls.ResponsePhoneCall;
    }

    private void OnCallStateChanged(ECallState state) => Refresh();

    private void Refresh()
    {
        // Worked out afresh from the service each time, so it doesn't matter which event came. A
        // ringing call that is answered with the window open, for example, only changes what the
        // view shows.
        if (calls.CallState == ECallState.None || calls.IsInPhone)
            Screen.Hide();
        else if (Screen.IsReady) // one that is leaving has its view still
            UpdateView(View!);
        else
            Screen.Show();
    }

    private void UpdateView(CallView view)
    {
        // IsMutedChanged reaches only a view that exists, so a new one has to be told here.
        view.SetMute(calls.IsMuted);
        // A call that the player has dialled counts as active here, as there is nothing to accept.
        if (calls.CallState == ECallState.Requested)
            view.ShowIncomingCall();
        else
            view.ShowActiveCall();
    }

    private void OnDisplayPerformed()
    {
        _isHidden = !_isHidden;
        // Hides the view's content and not the Screen: the window stays attached and is still
        // updated.
        if (_isHidden)
            View?.Hide();
        else
            View?.Show();
    }

    private void OnMutePerformed() => calls.SetMute(!calls.IsMuted);
    private void OnMutedChanged(bool isMuted) => View?.SetMute(isMuted);
}
