namespace Korvane.Game.Core.Triggers;

public sealed record LocalTriggerServiceConfig
{
    /// <summary>Each has a <see cref="LocalTriggerMarker"/> at its root and the size that players see.</summary>
    public IReadOnlyDictionary<ETriggerType, Template> PrefabsMap { get; init; } = new Dictionary<ETriggerType, Template>();

    /// <summary>Seconds between two reports of a trigger that repeats them.</summary>
    public float SendRetryInterval { get; init; } = 0.25f;
}
