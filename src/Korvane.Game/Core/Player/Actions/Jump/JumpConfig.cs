namespace Korvane.Game.Core.Player.Actions.Jump;

public sealed record JumpConfig
{
    /// <summary>Metres a second, upwards: about a metre high.</summary>
    public float JumpSpeed { get; init; } = 4.5f;
}
