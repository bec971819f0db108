namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>How a motorcycle on joints is lifted onto kerbs. Metres and seconds.</summary>
public sealed record StepAssistData
{
    public static StepAssistData Default { get; } = new();

    public float MinSpeed { get; init; } = 1.5f;
    public float MinLookAhead { get; init; } = 0.35f;
    public float LookAheadTime { get; init; } = 0.12f;

    /// <summary>Above the road, where it feels for the face of a step.</summary>
    public float ForwardProbeHeight { get; init; } = 0.03f;

    /// <summary>What looks up more than this is a ramp.</summary>
    public float MaxSurfaceNormalY { get; init; } = 0.4f;

    /// <summary>Behind the face and above the highest step, where it feels for the top.</summary>
    public float TopProbeOffset { get; init; } = 0.12f;

    public float TopProbeMargin { get; init; } = 0.06f;
    public float MinStepHeight { get; init; } = 0.03f;
    public float MaxStepHeight { get; init; } = 0.2f;
    public float MinTimeToObstacle { get; init; } = 0.09f;
    public float MaxVerticalVelocity { get; init; } = 2.2f;
    public float MaxOvershootVelocity { get; init; } = 0.5f;

    /// <summary>Share of its speed that it keeps, and for how long.</summary>
    public float SpeedRetention { get; init; } = 0.7f;

    public float HoldTime { get; init; } = 0.25f;
}
