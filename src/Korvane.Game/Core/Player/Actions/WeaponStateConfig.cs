namespace Korvane.Game.Core.Player.Actions;

public sealed record WeaponStateConfig
{
    /// <summary>Seconds that somebody has to go on turning until the feet follow.</summary>
    public float DetectTurnTime { get; init; } = 0.25f;
}
