using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.CarPhysics;

/// <summary>What a sliding tyre leaves in the air and on one kind of ground.</summary>
/// <param name="Mark">From fresh to gone; null where nothing stays.</param>
public sealed record GroundTrace(ParticleStyle Cloud, Gradient? Mark);

/// <summary>The look of what cars leave behind, and how much of it there is at once for all of them together.</summary>
public sealed record CarTracesConfig
{
    public required IReadOnlyList<GroundTrace> Traces { get; init; }

    /// <summary>For each row of the ground table, its place among the traces.</summary>
    public required IReadOnlyList<int> TraceOfGround { get; init; }

    public required ParticleStyle Flame { get; init; }

    /// <summary>Loudness of a skid, 0 to 1, from which it is seen too.</summary>
    public float LeastSkid { get; init; } = 0.25f;

    public float MarkSeconds { get; init; } = 25;
    public float MarkWidth { get; init; } = 0.21f;

    /// <summary>Of sliding wheels; others slide without.</summary>
    public int MostClouds { get; init; } = 12;

    /// <summary>More than clouds. A further one takes the place of the oldest.</summary>
    public int MostMarks { get; init; } = 64;

    public int MostFlames { get; init; } = 4;
}
