/*
 * Moves the limbs from where they lie to the start of a get-up clip, then plays that clip. Enter
 * switches the animation off and starts GetUpAsync, which picks the clip by the side the body lies
 * on and switches the animation on again. Each run has its own token source; Exit, another Enter
 * and destruction cancel it.
 */
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Gets up, from wherever a fall has left the limbs.</summary>
public sealed class StandUpState : CharacterState
{
    private CancellationTokenSource? _gettingUp;
    private bool _isCarriedByClip;

    public override EAnimationState Type => EAnimationState.StandUp;
    public override bool IsCodeControlledMotion => !_isCarriedByClip;

    public required StandUpStateConfig Config { get; init; }

    public event Action? AnimationEnded;

    public override void InitializeOnLocalPlayer()
    {
        Animation.BaseLayer.Prepare(Config.FromBack).Ended = () => AnimationEnded?.Invoke();
        Animation.BaseLayer.Prepare(Config.FromBelly).Ended = () => AnimationEnded?.Invoke();
    }

    public override void Enter()
    {
        Animation.SetEnabled(false);
        StopGettingUp();
        _gettingUp = new CancellationTokenSource();
        GetUpAsync(_gettingUp.Token).Forget();
    }

    public override void Exit()
    {
        StopGettingUp();
        Animation.SetEnabled(true);
    }

    protected override void OnDestroyed() => StopGettingUp();

    private async Task GetUpAsync(CancellationToken token)
    {
        var motion = Animation.IsLyingOnBack ? Config.FromBack : Config.FromBelly;
        await Animation.MoveBonesForAnimationAsync(Config.BlendTime, motion, token);
        // A cancelled run must not start its clip: the state has been left, or a newer run is
        // moving the same bones.
        if (token.IsCancellationRequested)
            return;

        _isCarriedByClip = false;
        Animation.SetEnabled(true);
        Animation.BaseLayer.Play(motion, fadeSeconds: 0);
        // True once a frame has passed with the clip begun, false if the run was cancelled while
        // waiting. Until then IsCodeControlledMotion stays true.
        _isCarriedByClip = await Host.Tasks.NextFrame(token: token).Quietly();
    }

    private void StopGettingUp()
    {
        _gettingUp?.Cancel();
        _gettingUp?.Dispose();
        _gettingUp = null;
    }
}

public sealed record StandUpStateConfig(Motion FromBack, Motion FromBelly)
{
    /// <summary>Seconds until the limbs lie as the clip begins.</summary>
    public float BlendTime { get; init; } = 0.4f;
}
