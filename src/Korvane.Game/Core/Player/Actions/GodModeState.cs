/*
 * Flies the player by moving the controller's position directly, with gravity, collider,
 * controller, impact detector and obstacle detection switched off. Enter switches these off and
 * takes the camera, and Exit must undo each of them. Updates never leave the state, so other code
 * has to end the flight.
 */
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Staff fly through everything, and come down onto what lies below.</summary>
public sealed class GodModeState(PlayerActionStateMachine machine, FreeCamera camera, IPlayerInputMap input,
    IObstacleDetectionService obstacles, GroundRaycastService ground)
    : ActionStateBase<States.GodModeState>(machine, EAnimationState.GodMode), IExitableState, IUpdatableState
{
    private const float SurfaceHeightOffset = 2;

    private static readonly LayerMask Surface = LayerMask.Of(Layers.Default, Layers.Blockable, Layers.Vehicles);

    public override bool CheckPossibility() => HasPossibility(EPossibility.GodMode);

    public override void Enter()
    {
        Player.Movement.IsApplyingGravity = false;
        Player.ToggleCollider(false);
        Player.Controller.Enabled = false; // or it would push the body out of walls
        Player.Ragdoll.SetActiveImpactDetector(false);
        obstacles.Stop();
        camera.Take();
        base.Enter();
    }

    public void BatchedUpdate()
    {
        var config = Player.Movement.Config;
        var (across, up) = input.Shift
            ? (config.GodModeHorizontalSprintSpeed, config.GodModeVerticalSprintSpeed)
            : (config.GodModeHorizontalSpeed, config.GodModeVerticalSpeed);
        // Without input the direction is zero, and normalizing that would give NaN. The vertical
        // speed is added afterwards, so climbing doesn't slow the flight across, and both keys
        // together cancel out.
        var way = HasInput ? Vector3.Normalize(State.MovementDirection) * across : Vector3.Zero;
        if (input.Ascend)
            way.Y += up;
        if (input.Crouch)
            way.Y -= up;
        Player.Controller.Position += way * Host.Current.Time.Delta;
    }

    public void Exit()
    {
        camera.GiveBack();
        obstacles.Start();
        // Looks down from the player first, then from the sky. Ground at height 30 puts them at
        // 32; if neither finds any, they stay where they are. This comes before collider and
        // controller are back, so that these don't wake inside a wall.
        if (ground.TryGetGround(Player.Position, -Vector3.UnitY, float.MaxValue, Surface, out var hit)
            || ground.TryGetGroundFromSky(Player.Position, Surface, out hit)) // dived below the city
            Player.Controller.Position = Player.Position with { Y = hit.Point.Y + SurfaceHeightOffset };
        Player.Movement.IsApplyingGravity = true;
        Player.ToggleCollider(true);
        Player.Controller.Enabled = true;
        Player.Ragdoll.SetActiveImpactDetector(true);
        // A speed kept from before the flight could lie below the fall threshold and turn the next
        // fall into a ragdoll at once.
        State.VerticalSpeed = 0;
    }
}
