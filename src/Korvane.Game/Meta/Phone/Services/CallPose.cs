/*
 * Plays the animation of a phone at the ear during an active call. It begins when a call becomes
 * active with the screen away, or when the screen closes in the middle of one, and it stops with
 * the call.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>Whoever talks and doesn't look at the phone holds it to the ear, until the hand is needed for something else.</summary>
public sealed class CallPose(ICallService calls, IPhonePresenter phone, ScriptedAnimationService animations, ILocalPlayerProvider players)
    : IScopeStart, IDisposable
{
    private const string Animation = "phone_call";

    public void OnScopeStart()
    {
        calls.StateChanged += OnStateChanged;
        phone.Closing += HoldToEar;
    }

    public void Dispose()
    {
        calls.StateChanged -= OnStateChanged;
        phone.Closing -= HoldToEar;
    }

    private void OnStateChanged(ECallState state)
    {
        // The id is compared below so that the end of a call doesn't stop another animation, such
        // as the phone in the hand.
        if (state == ECallState.Active && !phone.IsReady)
            HoldToEar();
        else if (state == ECallState.None && animations.CurrentAnimationId == Animation)
            animations.Stop();
    }

    private void HoldToEar()
    {
        if (calls.CallState == ECallState.Active && players.Player?.ActionStateMachine is { IsCalm: true })
            animations.TryPlay(Animation, returnToMotionOnEnd: false, ended: null, EPossibility.PhoneInteraction);
    }
}
