using static Korvane.Game.Infrastructure.Audio.ESnapshot;

namespace Korvane.Game.Infrastructure.Audio;

/// <summary>Situations in which everything sounds otherwise.</summary>
public enum ESnapshot
{
    Tunnel = 0,
    Car = 1,
    Building = 2,
    Dive = 3,
    Piano = 4,
    Violin = 5,
}

/// <param name="TransitionDuration">Seconds from nothing to full strength.</param>
/// <param name="IsParallel">It comes and goes whatever else is on. Of the others there is one at a time.</param>
public sealed record SnapSettings(string PathToEffect, float TransitionDuration, bool IsParallel);

public sealed record AudioSnapshotServiceConfig
{
    public string IntensityParameter { get; init; } = "SnapshotIntensity";

    public IReadOnlyDictionary<ESnapshot, SnapSettings> Settings { get; init; } = new Dictionary<ESnapshot, SnapSettings>
    {
        [Tunnel] = new("Tunnel", 1, false),
        [Car] = new("CarInterior", 0.6f, true),
        [Building] = new("Interior", 0.5f, true),
        [Dive] = new("Underwater", 0.25f, true),
        [Piano] = new("Menu", 0.4f, true),
        [Violin] = new("Wounded", 1.2f, true),
    };
}
