namespace Korvane.Game.Core.Props.Destructible;

/// <summary>What happens to all things that were knocked over.</summary>
public sealed record PropSystemConfig
{
    /// <summary>Seconds from the knock until it is gone.</summary>
    public float BrokenLifetime { get; init; } = 15;

    /// <summary>Seconds of sinking at the end of them.</summary>
    public float DespawnDuration { get; init; } = 1;

    /// <summary>Metres.</summary>
    public float DespawnSinkDistance { get; init; } = 1.5f;

    /// <summary>Whoever lies on one of these gets back what a knock took.</summary>
    public LayerMask VehicleLayers { get; init; } = LayerMask.Of(Layers.Vehicles);

    public bool Interpolation { get; init; } = true;
    public float SleepThreshold { get; init; } = 0.05f;

    /// <summary>Metres per second: a thing that falls into another one creeps out of it instead of jumping.</summary>
    public float MaxDepenetrationVelocity { get; init; } = 3;

    public int SolverIterations { get; init; } = 6;
    public int SolverVelocityIterations { get; init; } = 1;
}
