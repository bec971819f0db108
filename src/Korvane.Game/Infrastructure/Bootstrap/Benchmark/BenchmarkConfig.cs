namespace Korvane.Game.Infrastructure.Bootstrap.Benchmark;

public sealed record BenchmarkConfig
{
    /// <summary>What gets drawn meanwhile.</summary>
    public required Template Environment { get; init; }

    /// <summary>The page with the graphics settings.</summary>
    public required Template GraphicsView { get; init; }

    /// <summary>Seconds for each preset.</summary>
    public float StepDuration { get; init; } = 10;
}
