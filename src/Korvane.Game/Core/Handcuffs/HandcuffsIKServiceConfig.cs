namespace Korvane.Game.Core.Handcuffs;

public sealed record HandcuffsIKServiceConfig
{
    /// <summary>Seconds that the hands take to get behind the back, and to come back.</summary>
    public float Duration { get; init; } = 0.3f;
}
