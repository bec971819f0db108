/*
 * Checks in each update how the fall ends, in a fixed order: an edge to grab, a speed too high for
 * the feet, then the ground. The first that succeeds enters the next state and ends the update;
 * otherwise speed is updated and the motion states get their chance.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>In the air without having jumped. Ends on the feet, at an edge, or on the ground.</summary>
public sealed class FallState(PlayerActionStateMachine machine)
    : ActionStateBase<States.FallState>(machine, EAnimationState.Fall), IUpdatableState
{
    private FallStateConfig Config => Machine.Config.FallStateConfig;

    private Vector3 Impulse =>
        (Player.Movement.GetInertiaVelocity() + Vector3.UnitY * (State.VerticalSpeed * Config.RagdollImpulseGravityMultiplier))
        * Config.RagdollImpulseMultiplier;

    public override bool CheckPossibility() => HasPossibility(EPossibility.Fall);
    public override bool CheckConditions() => !State.IsGrounded;

    public void BatchedUpdate()
    {
        if (Machine.TryGrabEdge() || TryFallHard() || TryLand())
            return;

        Player.Movement.UpdateSpeedControl();
        Machine.TryEnterMotionStates();
    }

    /// <summary>
    /// With the default threshold of -10, a speed of -10 can still end on the feet and -10.5 can't.
    /// If the ragdoll is refused, the update goes on to TryLand.
    /// </summary>
    private bool TryFallHard() => State.VerticalSpeed < Config.RagdollThreshold
        && TryLieDown(new RagdollStateData(true, true, EActiveRagdollAnimation.Fall, Impulse, UseSetVelocity: true));

    private bool TryLand()
    {
        // Asked before IsGrounded, so that a steep slope knocks the player down instead of landing
        // them.
        if (Player.Controller.IsOnSteepGround && TryLieDown(new RagdollStateData(true, true, EActiveRagdollAnimation.Protect,
            Player.Movement.GetInertiaVelocity() * Config.RagdollImpulseMultiplier, UseSetVelocity: false)))
            return true;

        if (!State.IsGrounded)
            return false;

        Machine.Enter<LandingState, StepData>(new StepData(AnimationState.IsLeft, 0));
        return true;
    }

    private bool TryLieDown(RagdollStateData data)
    {
        if (!Machine.CanEnter<RagdollState>())
            return false;

        Machine.Enter<RagdollState, RagdollStateData>(data);
        return true;
    }
}
