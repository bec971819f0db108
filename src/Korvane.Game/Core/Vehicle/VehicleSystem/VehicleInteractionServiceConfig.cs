namespace Korvane.Game.Core.Vehicle.VehicleSystem;

public sealed record VehicleInteractionServiceConfig
{
    /// <summary>In km/h. Whoever leaves a faster vehicle falls out.</summary>
    public float FallOutThresholdSpeed { get; init; } = 10;

    public FallOutStateConfig FallOutConfig { get; init; } = new();

    /// <summary>For which a wish to get in outlives a blow or a leap.</summary>
    public float WishSeconds { get; init; } = 2.5f;

    /// <summary>Seconds to wait for a vehicle that the server has put the player into.</summary>
    public float ForcedVehicleTimeout { get; init; } = 15;
}

/// <summary>How somebody flies out of a moving vehicle.</summary>
public sealed record FallOutStateConfig
{
    /// <summary>Newton seconds, for seats without an animation for it.</summary>
    public float MaxImpulse { get; init; } = 1500;

    /// <summary>Share of the vehicle's velocity, and metres per second at most.</summary>
    public float VelocityFactor { get; init; } = 0.45f;

    public float MaxVelocity { get; init; } = 10;
}
