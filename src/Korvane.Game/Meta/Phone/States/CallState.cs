/*
 * Shows the current call in the phone but holds nothing of it: the buttons act on the call
 * service, and its events redraw the screen. Name and time come through CallViewUpdater, to which
 * the screen is added on entry and from which it is taken on exit. Once the call is over, the
 * phone goes on to DialingState.
 */
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>The call that goes on. Leaving it doesn't end the call.</summary>
public sealed class CallState(ICallService calls, IContactsService contacts, BasePhoneStateContainer container)
    : BasePhoneState<CallView>(container), IPayloadEnterableState<uint>
{
    /// <summary>Calls that number.</summary>
    public void Enter(uint number)
    {
        calls.IsInPhone = true; // before the call begins, or it would be shown over the street for a moment
        calls.RequestCall(number);
        Enter();
    }

    public override void Enter()
    {
        base.Enter();
        ShowReturnButton(OnReturnPerformed);
        // Set here as well, for an entry without a number, to a call that already exists.
        calls.IsInPhone = true;
        UpdateView();
        calls.StateChanged += OnCallStateChanged;
        calls.IsMutedChanged += ScreenView.SetMuted;
        ScreenView.CancelPerformed += calls.Cancel;
        ScreenView.MutePerformed += OnMutePerformed;
        ScreenView.MessagePerformed += OnMessagePerformed;
        ScreenView.CallResponded += calls.ResponsePhoneCall;
        calls.CallViewUpdater.AddView(ScreenView);
    }

    public override void Exit()
    {
        base.Exit();
        HideReturnButton();
        // The call may go on, so from here it has to be shown outside the phone.
        calls.IsInPhone = false;
        calls.StateChanged -= OnCallStateChanged;
        calls.IsMutedChanged -= ScreenView.SetMuted;
        ScreenView.CancelPerformed -= calls.Cancel;
        ScreenView.MutePerformed -= OnMutePerformed;
        ScreenView.MessagePerformed -= OnMessagePerformed;
        ScreenView.CallResponded -= calls.ResponsePhoneCall;
        calls.CallViewUpdater.RemoveView(ScreenView);
    }

    private void UpdateView()
    {
        ScreenView.SetMuted(calls.IsMuted);
        // Requested is a call that comes in and waits for an answer; every other state has the
        // outgoing view, even once an incoming call is accepted.
        if (calls.CallState == ECallState.Requested)
            ScreenView.ShowIncomingView();
        else
            ScreenView.ShowOutgoingView();
    }

    private void OnCallStateChanged(ECallState state)
    {
        if (state == ECallState.None)
            Navigate(typeof(DialingState));
        else
            UpdateView();
    }

    /// <summary>
    /// Only asks the service; the button changes when IsMutedChanged comes back.
    /// </summary>
    private void OnMutePerformed() => calls.SetMute(!calls.IsMuted);

    private void OnMessagePerformed() => Navigate<MessagesState, ContactData>(contacts.GetOrCreateContact(calls.Target));
}
