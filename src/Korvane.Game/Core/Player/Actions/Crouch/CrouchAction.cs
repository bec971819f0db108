using Korvane.Game.Infrastructure.Update;

namespace Korvane.Game.Core.Player.Actions.Crouch;

public interface ICrouchAction : IUpdatable;

/// <summary>Moves a body that keeps low: it turns at once where it wants to go, without steps for each turn. For the state of a player who crouches.</summary>
public sealed class CrouchAction(IPlayer player) : ICrouchAction
{
    public void BatchedUpdate()
    {
        var movement = player.Movement;
        movement.UpdateSpeedControl();
        if (movement.GetTurnAngles(player.SyncClientData.MovementDirection, out var current, out var target))
            movement.TurnTowards(current, target, movement.CurrentTurnSpeed);
    }
}
