using Quillon.Assets;

namespace Korvane.Game.Core.Weapon.Configs;

/// <summary>The streaks that bullets leave. How they look is their template's business.</summary>
public sealed record WeaponTrailConfig
{
    public AssetReference ShootTrailPrefab { get; init; }

    /// <summary>Seconds that a piece of a streak is seen.</summary>
    public float Duration { get; init; } = 0.1f;

    /// <summary>Metres between two points of it.</summary>
    public float MinVertexDistance { get; init; } = 0.1f;

    /// <summary>Metres a second.</summary>
    public float SimulationSpeed { get; init; } = 300;

    /// <summary>More idle ones than this are not kept.</summary>
    public int PoolMaxSize { get; init; } = 100;

    /// <summary>Made before the first shot.</summary>
    public int PoolInitialSize { get; init; } = 5;
}
