using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>
/// The first steps from a stand, turning on the way. Each motion is a line over the speed that is wanted, in metres a
/// second.
/// </summary>
public sealed class StartLocomotionState : CharacterState
{
    public const string StartedMark = "Started";

    public override EAnimationState Type => EAnimationState.StartLocomotion;

    public required Motion Forward { get; init; }
    public required Motion Left90 { get; init; }
    public required Motion Right90 { get; init; }
    public required Motion Left180 { get; init; }
    public required Motion Right180 { get; init; }

    /// <summary>Where the cycle of steps goes on.</summary>
    public float RunOffset { get; init; } = 0.9f;

    /// <summary>The body has reached its speed.</summary>
    public event Action? AnimationEnded;

    public override void InitializeOnLocalPlayer()
    {
        foreach (var motion in (ReadOnlySpan<Motion>)[Forward, Left90, Right90, Left180, Right180])
            Hear(motion, StartedMark, () => AnimationEnded?.Invoke());
    }

    public override void Enter()
    {
        Animation.GetState<LocomotionState>().StartNormalizedOffset = RunOffset;
        var motion = MotionFor(Player.Movement.GetTurnAngle());
        Animation.BaseLayer.Prepare(motion).Parameter = Player.SyncClientData.DesiredForwardSpeed;
        Animation.BaseLayer.Play(motion, motion.FadeSeconds, fixedSpeed: true);
    }

    private Motion MotionFor(float turn) => turn switch
    {
        < -135 => Left180,
        < -45 => Left90,
        < 45 => Forward,
        < 135 => Right90,
        _ => Right180,
    };
}
