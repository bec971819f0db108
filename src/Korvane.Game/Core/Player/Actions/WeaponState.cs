/*
 * Turns the player towards the camera in each update, sets the aim pitch from it, and reports a
 * turn only after the look input has kept its sign for long enough. A fall goes first:
 * BatchedUpdate then enters FallState and leaves the rest undone.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Holds a weapon ready, and so faces where the camera looks.</summary>
public sealed class WeaponState(PlayerActionStateMachine machine, ICameraService camera, ICameraInputMap input)
    : ActionStateBase<Weapon.Animation.WeaponState>(machine, EAnimationState.Weapon), IUpdatableState
{
    private float _turningSeconds;
    private int _lastDirection;

    public override bool CheckPossibility() => HasPossibility(EPossibility.WeaponHandle);
    public override bool CheckConditions() => State is { IsGrounded: true, IsJumping: false };

    public void BatchedUpdate()
    {
        if (Machine.CheckConditions<FallState>())
        {
            Machine.Enter<FallState>();
            return;
        }

        var movement = Player.Movement;
        movement.UpdateSpeedControl();
        if (camera.Transform is { } eye)
        {
            movement.TurnTowards(Player.Transform.Euler.Y, eye.Euler.Y, movement.Config.AimTurnSpeed);
            // The arcsine of the forward vector's height is negated, so looking up is below zero:
            // 0.5 gives -30 degrees. Without the clamp, a rounding error just above 1 would give
            // NaN.
            AnimationState.AimPitch = float.RadiansToDegrees(-MathF.Asin(Math.Clamp(eye.Forward.Y, -1, 1)));
        }

        ReportTurn(MathF.Sign(input.Look.X));
    }

    /// <summary>A flicker of the mouse moves nobody's feet.</summary>
    private void ReportTurn(int direction)
    {
        // Zero counts as a direction too, so TurnDirection keeps its old value until the input has
        // also rested for that time.
        if (direction != _lastDirection)
            (_lastDirection, _turningSeconds) = (direction, 0);
        else if (_turningSeconds > Machine.Config.WeaponStateConfig.DetectTurnTime)
            State.TurnDirection = direction;
        else
            _turningSeconds += Host.Current.Time.Delta;
    }
}
