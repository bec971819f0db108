using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Swims, floats without moving, or comes to. The motion is a line over the speed, in metres a second.</summary>
public sealed class SwimmingState : CharacterState
{
    private CancellationTokenSource? _comingTo;

    public override EAnimationState Type => EAnimationState.Swimming;
    public override bool NeedsHands => true;
    public override bool StickToGround => false;

    public required Motion Swim { get; init; }

    /// <summary>Seconds from a limp body to the first stroke.</summary>
    public float BlendSeconds { get; init; } = 0.4f;

    public override void Enter()
    {
        if (!Player.IsLocalPlayer)
        {
            Player.SyncClientData.SwimmingStateChanged += Show;
            Show(Player.SyncClientData.SwimmingState);
        }

        if (!Player.Ragdoll.Enabled)
            PlaySwim();
    }

    public override void UpdateVisual() =>
        Animation.BaseLayer.Prepare(Swim).Parameter = Player.SyncClientData.ForwardSpeed;

    public override void Exit()
    {
        StopComingTo();
        if (Player.IsLocalPlayer)
        {
            Player.SyncClientData.SwimmingState = ESwimmingState.None;
            return;
        }

        Player.SyncClientData.SwimmingStateChanged -= Show;
        DeactivateRagdoll(); // the owner's change back may have been overtaken by the end of swimming
    }

    public void PlaySwim()
    {
        Animation.BaseLayer.Play(Swim);
        Tell(ESwimmingState.Swimming);
    }

    public void ActivateRagdoll()
    {
        Animation.SetEnabled(false);
        Player.Ragdoll.Enable(Actions.EActiveRagdollAnimation.None);
        Player.Ragdoll.HipsRigidbody?.IsKinematic = true;
        Tell(ESwimmingState.Ragdoll);
    }

    public void DeactivateRagdoll()
    {
        Player.Ragdoll.Disable();
        Animation.SetEnabled(true);
        Tell(ESwimmingState.Swimming);
    }

    /// <summary>From wherever the limbs are to the first stroke.</summary>
    public async Task MoveBonesForAnimationAsync(CancellationToken token)
    {
        Tell(ESwimmingState.BlendAnimation);
        Player.Ragdoll.Disable(); // or it would show its own pose
        await Animation.MoveBonesForAnimationAsync(BlendSeconds, Swim, token);
        if (!token.IsCancellationRequested)
            Animation.BaseLayer.Play(Swim, fadeSeconds: 0);
    }

    private void Show(ESwimmingState state)
    {
        if (state == ESwimmingState.Ragdoll)
        {
            StopComingTo();
            ActivateRagdoll();
        }
        else if (state == ESwimmingState.BlendAnimation || Player.Ragdoll.Enabled)
        {
            StopComingTo();
            ComeToAsync(_comingTo = new CancellationTokenSource()).Forget();
        }
        else if (state == ESwimmingState.Swimming && _comingTo is null)
        {
            PlaySwim();
        }
    }

    /// <summary>The owner may have finished before, since the news take their time.</summary>
    private async Task ComeToAsync(CancellationTokenSource run)
    {
        if (!await SinkAsync(run.Token))
            return;

        await MoveBonesForAnimationAsync(run.Token);
        if (_comingTo != run)
            return;

        StopComingTo();
        DeactivateRagdoll();
    }

    /// <summary>Until the player has sunk to where they swim, a limp body floats on: limbs that are already led would be drawn under.</summary>
    private async Task<bool> SinkAsync(CancellationToken token)
    {
        const float Near = 0.1f, LongestWait = 1; // metres, seconds
        for (var end = Host.Current.Time.Now + LongestWait;
            Player.Ragdoll.Enabled && Player.Position.Y > Player.Ragdoll.SwimmingHeight + Near && Host.Current.Time.Now < end;)
        {
            if (!await Host.Current.Tasks.NextFrame(token: token).Quietly())
                return false;
        }

        return true;
    }

    private void StopComingTo()
    {
        _comingTo?.Cancel();
        _comingTo?.Dispose();
        _comingTo = null;
    }

    private void Tell(ESwimmingState state)
    {
        if (Player.IsLocalPlayer)
            Player.SyncClientData.SwimmingState = state;
    }
}
