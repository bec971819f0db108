namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>What keeps a motorcycle on joints calm. Speeds are in m/s and rad/s.</summary>
public sealed record StabilizationData
{
    public static StabilizationData Default { get; } = new();

    /// <summary>Seconds after a jump in which the wheels still count as on the ground.</summary>
    public float GroundedMemoryTime { get; init; } = 0.35f;

    /// <summary>Of what the road throws it up faster than this, the next share is taken away.</summary>
    public float MaxUpwardVelocity { get; init; } = 1.5f;

    public float UpwardKickAbsorption { get; init; } = 0.8f;
    public float PitchDamping { get; init; } = 8;
    public float AirPitchRestore { get; init; } = 6;
    public float AirPitchDamping { get; init; } = 3;
    public float MaxPitchRollAngularVelocity { get; init; } = 5;

    /// <summary>Cosine of the lean at which it counts as fallen.</summary>
    public float MinUprightDot { get; init; } = 0.35f;

    /// <summary>In one step, like the changes below.</summary>
    public float MaxSideFrictionVelocityChange { get; init; } = 2.5f;

    /// <summary>Below this speed in km/h it is held when nobody asks for anything.</summary>
    public float HoldSpeedThreshold { get; init; } = 1.5f;

    public float MaxHoldVelocityChange { get; init; } = 0.06f;
    public float MaxHoldAngularChange { get; init; } = 1;

    /// <summary>At top speed, in m/s²; and the metres that its centre of mass is lower there.</summary>
    public float Downforce { get; init; } = 8;

    public float CenterOfMassSpeedDrop { get; init; } = 0.08f;
    public float MaxDepenetrationVelocity { get; init; } = 2;
    public int SolverIterations { get; init; } = 12;
    public int SolverVelocityIterations { get; init; } = 4;
}
