namespace Korvane.Game.Core.Vehicle.Streaming;

public sealed record OwnershipStreamableConfig
{
    /// <summary>Slower than this, in m/s and rad/s, a vehicle rests.</summary>
    public float Threshold { get; init; } = 0.01f;

    /// <summary>A blow of so many m/s takes a vehicle out of the hands of whoever lives here and drives it.</summary>
    public float HardBlow { get; init; } = 2.5f;

    /// <summary>The same for what presses on it already: m/s that it gains in one step of the physics.</summary>
    public float HardPress { get; init; } = 0.25f;

    /// <summary>Seconds that the server may need to decide on it.</summary>
    public float StruckSeconds { get; init; } = 0.7f;

    /// <summary>Seconds between two tests whether a vehicle can be given back.</summary>
    public float ReleaseAuthorityInterval { get; init; } = 10;

    /// <summary>Seconds between two tests whether a new vehicle has settled.</summary>
    public float InitializeTimeInterval { get; init; } = 1;

    /// <summary>Seconds between two looks at the server's pose.</summary>
    public float ServerPoseSyncInterval { get; init; } = 2;

    /// <summary>Metres along the ground that a resting vehicle may stand elsewhere than on the server.</summary>
    public float ServerPoseMaxDeviation { get; init; } = 0.12f;

    /// <summary>Degrees by which it may be turned or tipped against how it stands there.</summary>
    public float ServerPoseMaxTurn { get; init; } = 15;
}
