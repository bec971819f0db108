using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Infrastructure.Camera;

namespace Korvane.Game.Core.Player;

/// <summary>Turns what the player wants into a direction in the world, and into jumps and blows.</summary>
public sealed class PlayerBrain(IPlayer player, ICameraService camera, IObstacleDetectionService obstacles)
{
    private const float MinInput = 1e-10f, MinJumpSpeed = 3;

    /// <summary>Cosine of the angle to the body's front within which a wall stops the player.</summary>
    private const float Ahead = 0.5f;

    /// <summary>The same against the wall's own front. Whoever comes more aslant gets along it.</summary>
    private const float Straight = 0.8f;

    /// <param name="input">To the right and ahead, as the camera sees it.</param>
    public void ApplyInput(Vector2 input)
    {
        if (input.LengthSquared() < MinInput || camera.Transform is not { } eye)
        {
            player.SyncClientData.MovementDirection = Vector3.Zero;
            return;
        }

        var direction = eye.Right * input.X + eye.Forward * input.Y;
        player.SyncClientData.MovementDirection = IsBlocked(direction) ? Vector3.Zero : direction;
    }

    public void ApplyExternalInput(Vector3 direction) =>
        player.SyncClientData.MovementDirection = direction.LengthSquared() < MinInput ? Vector3.Zero : direction;

    /// <summary>Climbs what stands in the way, or else jumps, which takes a run-up.</summary>
    public void PerformJump()
    {
        var (state, actions) = (player.SyncClientData, player.ActionStateMachine!);
        if (!state.isJumpAvailable)
            return;

        if (actions.CanEnter<ParkourState>())
            actions.Enter<ParkourState>();
        else if (state.ForwardSpeed > MinJumpSpeed && state.MovementDirection != Vector3.Zero && actions.CanEnter<JumpState>())
            actions.Enter<JumpState>();
    }

    public void PerformAction(bool isPressed)
    {
        if (isPressed && player.ActionStateMachine!.CanEnter<MeleeCombatState>())
            player.ActionStateMachine.Enter<MeleeCombatState>();
    }

    private bool IsBlocked(Vector3 direction)
    {
        var flat = direction with { Y = 0 };
        var length = flat.Length();
        return length > 1e-5f && Vector3.Dot(player.Forward, flat / length) > Ahead && -Vector3.Dot(obstacles.Facing, flat / length) > Straight
            && (obstacles.HasBodyRaysHitAtLeastHalf() || obstacles.HasHipsRaysHitAtLeastHalf() || obstacles.HasKneesRaysHitAtLeastHalf());
    }
}
