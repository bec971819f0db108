namespace Korvane.Game.Core.Player.Actions;

/// <summary>Gives the local player what people can do.</summary>
public sealed class PlayerActionsFactory
{
    public PlayerActionStateMachine CreateActionStateMachine(IPlayer player) => new();
}
