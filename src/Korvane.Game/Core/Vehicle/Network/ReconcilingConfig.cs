namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>How firmly a vehicle follows the path that another client sends.</summary>
public sealed record ReconcilingConfig
{
    /// <summary>Metres per second for each metre that it is off.</summary>
    public float PositionCorrectionSharpness { get; init; } = 12;

    public float MaxCorrectionSpeed { get; init; } = 8;
    public float CorrectionSmoothing { get; init; } = 8;

    /// <summary>Radians per second for each radian.</summary>
    public float RotationCorrectionSharpness { get; init; } = 12;

    public float MaxCorrectionAngularSpeed { get; init; } = 10;

    /// <summary>Weight of the newest turn, 0 to 1.</summary>
    public float AngularFeedForwardSmoothing { get; init; } = 0.25f;

    /// <summary>How fast it takes over the speed of the path, per second.</summary>
    public float PathVelocitySmoothing { get; init; } = 10;

    /// <summary>Metres per second that this may be above what the driver tells.</summary>
    public float MaxPathDeviation { get; init; } = 5;

    /// <summary>Metres that don't matter.</summary>
    public float Deadzone { get; init; } = 0.03f;

    /// <summary>Degrees that don't matter.</summary>
    public float RotationDeadzone { get; init; } = 0.25f;

    /// <summary>Metres beyond the way of half a second after which it is put on its place.</summary>
    public float TeleportMargin { get; init; } = 5;

    public static ReconcilingConfig Motorcycle { get; } = new()
    {
        PositionCorrectionSharpness = 15, MaxCorrectionSpeed = 15, RotationCorrectionSharpness = 15,
        MaxCorrectionAngularSpeed = 4,
    };
}
