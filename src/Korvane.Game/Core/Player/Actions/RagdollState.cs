/*
 * Lets the physics move the body and drags the player's transform after the hips. Enter starts the
 * fall with a push or a given speed. Each tick then feeds two timers with the speed of the hips:
 * one lets go of the held pose, the other moves on to StandUpState. Exit puts the player on the
 * ground beneath the hips.
 */
using Korvane.Game.Core.ActiveRagdoll;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>The body falls by itself and takes the player along.</summary>
public sealed class RagdollState(PlayerActionStateMachine machine, LyingView view, GroundRaycastService ground)
    : ActionStateBase<States.RagdollState>(machine, EAnimationState.Ragdoll),
        IPayloadEnterableState<RagdollStateData>, IExitableState, IUpdatableState
{
    private bool _useAutoDisable, _useAutoInactiveMode;
    private float _restSeconds, _stillSeconds;

    private RagdollStateConfig Config => Machine.Config.RagdollStateConfig;
    private Transform Hips => Player.Ragdoll.Hips;

    public override bool CheckPossibility() => HasPossibility(EPossibility.Ragdoll);
    public override bool CheckConditions() => !State.IsSwimming;

    public void Enter(RagdollStateData data)
    {
        StandUpright();
        (_useAutoDisable, _useAutoInactiveMode) = (data.UseAutoDisable, data.UseAutoInactiveMode);
        State.RagdollAnimation = data.Animation;
        Enter();
        _restSeconds = 0;
        view.Show();
        if (data.UseSetVelocity)
            Player.Ragdoll.SetVelocityToBones(data.Impulse);
        else
            Player.Ragdoll.AddForce(data.Impulse);
    }

    public void Exit()
    {
        _restSeconds = _stillSeconds = 0;
        StandUpright();
        var place = Hips.Position;
        // With ground 0.9 m below the hips the player is put on it; with none inside the range, 2
        // m by default, they stay at the height of the hips.
        Player.Transform.Position =
            ground.TryGetGround(place, -Vector3.UnitY, Config.RaycastDistance, Config.LayerMask, out var hit) ? hit.Point : place;
        view.Hide();
    }

    public void BatchedUpdate()
    {
        Player.Transform.SetPose(Hips.Position - Player.Ragdoll.Offset, LyingWay.FacingOf(Hips) ?? Player.Transform.Rotation);
        // Without a rigidbody the speed counts as 0, so both timers still run out.
        var speed = Player.Ragdoll.HipsRigidbody?.Velocity.Length() ?? 0;
        if (_useAutoInactiveMode && State.RagdollAnimation != EActiveRagdollAnimation.None
            && HasLasted(ref _stillSeconds, Config.InactiveTime, speed <= Config.InactiveVelocity))
            State.RagdollAnimation = EActiveRagdollAnimation.None;
        // Stays last in the tick, because entering the next state ends this one.
        if (_useAutoDisable && HasLasted(ref _restSeconds, Config.RestTime, speed <= Config.RestVelocity))
            Machine.Enter<StandUpState>();
    }

    /// <summary>One frame in which the condition fails starts the time again.</summary>
    private static bool HasLasted(ref float seconds, float wanted, bool isTrue)
    {
        // Tested before the time is added, so the answer comes one call late. With 0.5 wanted and
        // ticks of 0.25, two calls return false, and the third returns true and starts again from
        // 0.
        var hasLasted = seconds >= wanted;
        seconds = isTrue && !hasLasted ? seconds + Host.Current.Time.Delta : 0;
        return hasLasted;
    }
}
