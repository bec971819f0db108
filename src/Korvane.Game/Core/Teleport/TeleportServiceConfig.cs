namespace Korvane.Game.Core.Teleport;

public sealed record TeleportServiceConfig
{
    /// <summary>Seconds that cover the loading around the goal when nobody can say how far it is.</summary>
    public float WaitForLoadTime { get; init; } = 2;

    /// <summary>Seconds after which the player goes on without the world.</summary>
    public float LoadTimeoutSeconds { get; init; } = 30;
}
