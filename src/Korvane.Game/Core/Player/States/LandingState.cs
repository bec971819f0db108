using Korvane.Game.Core.Player.Actions;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Touches down, to a stand or right into running. All motions are lines over the speed, in metres a second.</summary>
public sealed class LandingState : CharacterState
{
    public const string RunningMark = "Running";

    private const float MinRunSpeed = 5; // metres a second

    private StepData _step;
    private bool _toRun;
    private Playback? _playback;

    public override EAnimationState Type => EAnimationState.Landing;

    /// <summary>With the left foot up, like the other "left".</summary>
    public required Motion ToIdleLeft { get; init; }

    public required Motion ToIdleRight { get; init; }
    public required Motion ToRunLeft { get; init; }
    public required Motion ToRunRight { get; init; }

    /// <summary>Where the cycle of steps goes on.</summary>
    public float RunOffsetLeft { get; init; } = 0.85f;

    public float RunOffsetRight { get; init; } = 0.85f;

    /// <summary>The share of a landing to a stand after which the player may walk off.</summary>
    public float TransitionStartTime { get; init; } = 0.5f;

    public bool CanPlayNextAnimation => !_toRun && _playback is { IsPlaying: true } && _playback.NormalizedTime > TransitionStartTime;

    public event Action? AnimationEnded;
    public event Action? RunTransitionEnded;

    public override void InitializeOnLocalPlayer()
    {
        foreach (var motion in (ReadOnlySpan<Motion>)[ToIdleLeft, ToIdleRight])
            Animation.BaseLayer.Prepare(motion).Ended = () => AnimationEnded?.Invoke();
        foreach (var motion in (ReadOnlySpan<Motion>)[ToRunLeft, ToRunRight])
            Hear(motion, RunningMark, () => RunTransitionEnded?.Invoke());
    }

    /// <summary>The foot that this and all later landings begin with.</summary>
    public void SetStepData(StepData step) => _step = step;

    public override void Enter()
    {
        Animation.GetState<LocomotionState>().StartNormalizedOffset = _step.IsLeft ? RunOffsetLeft : RunOffsetRight;
        _toRun = Player.SyncClientData.ForwardSpeed > MinRunSpeed;
        var motion = (_toRun, _step.IsLeft) switch
        {
            (true, true) => ToRunLeft,
            (true, false) => ToRunRight,
            (false, true) => ToIdleLeft,
            (false, false) => ToIdleRight,
        };
        Animation.BaseLayer.Prepare(motion).Parameter = Player.SyncClientData.ForwardSpeed;
        _playback = Animation.BaseLayer.Play(motion);
    }
}
