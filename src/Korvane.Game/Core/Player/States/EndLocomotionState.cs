using Korvane.Game.Core.Player.Actions;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>The last steps to a stand. Both motions are lines over the speed, in metres a second.</summary>
public sealed class EndLocomotionState : CharacterState
{
    private StepData? _step;

    public override EAnimationState Type => EAnimationState.EndLocomotion;

    /// <summary>Begins with the left foot in the air.</summary>
    public required Motion LeftUp { get; init; }

    public required Motion RightUp { get; init; }

    /// <summary>When the left foot is up in the cycle of steps.</summary>
    public MinMaxData[] LeftFootUp { get; init; } = [new(0, 0.5f)];

    public event Action? AnimationEnded;

    public override void InitializeOnLocalPlayer()
    {
        foreach (var motion in (ReadOnlySpan<Motion>)[LeftUp, RightUp])
            Animation.BaseLayer.Prepare(motion).Ended = () => AnimationEnded?.Invoke();
    }

    /// <summary>The next stop begins with this step.</summary>
    public void SetStepData(StepData step) => _step = step;

    public override void Enter()
    {
        var cycle = Animation.CurrentNormalizedTime;
        var isLeft = _step?.IsLeft ?? LeftFootUp.Any(part => part.Contains(cycle));
        var motion = isLeft ? LeftUp : RightUp;
        Animation.BaseLayer.Prepare(motion).Parameter = Player.SyncClientData.ForwardSpeed;
        var playback = Animation.BaseLayer.Play(motion);
        if (_step is { } step)
            playback.NormalizedTime = step.Normalized;
        _step = null;
    }
}
