namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>What makes a motorcycle feel as it does, beside the handling data that the server sends.</summary>
public sealed record MotoTuning
{
    public MotoSuspensionData Suspension { get; init; } = new();
    public MotoRiseAssistData RiseAssist { get; init; } = new();
    public MotoDriveData Drive { get; init; } = new();
    public MotoGripData Grip { get; init; } = new();
    public MotoHandlingData Handling { get; init; } = new();
    public MotoImpactData Impact { get; init; } = new();
    public MotoWallGuardData WallGuard { get; init; } = new();

    /// <summary>Seconds after a jump in which the wheels still count as on the ground.</summary>
    public float GroundedMemoryTime { get; init; } = 0.25f;

    /// <summary>Upwards in deep water, in m/s². With more than its weight it comes up again.</summary>
    public float BuoyancyForce { get; init; } = 10;
}

/// <summary>Metres, unless the name says otherwise.</summary>
public sealed record MotoSuspensionData
{
    /// <summary>Above the wheel's radius.</summary>
    public float RideHeightBonus { get; init; } = 0.06f;

    public float MaxCompression { get; init; } = 0.14f;
    public float MaxDroop { get; init; } = 0.35f;

    /// <summary>How far a wheel is seen to hang.</summary>
    public float VisualDroop { get; init; } = 0.08f;

    /// <summary>Share of the way at which it carries the standing motorcycle.</summary>
    public float RestCompressionFraction { get; init; } = 0.35f;

    /// <summary>1 doesn't bounce at all.</summary>
    public float DampingRatio { get; init; } = 0.7f;

    /// <summary>From this share of the way on, the spring gets harder.</summary>
    public float ProgressiveStart { get; init; } = 0.6f;

    public float ProgressiveRate { get; init; } = 4;

    /// <summary>Times the weight that rests on the wheel.</summary>
    public float MaxLoadFactor { get; init; } = 3.5f;

    /// <summary>Metres per second that the damper notices at most.</summary>
    public float MaxCompressionRate { get; init; } = 2.5f;

    /// <summary>Of the wheel's radius.</summary>
    public float ProbeRadiusScale { get; init; } = 0.85f;

    public float CastStartHeight { get; init; } = 0.5f;

    /// <summary>Share of a wheel's force that what it stands on gets.</summary>
    public float ProbePushScale { get; init; } = 1;

    /// <summary>How fast the ground's slope is taken over, per second.</summary>
    public float GroundNormalSmoothing { get; init; } = 10;

    /// <summary>What leans further from upright is no ground to stand on.</summary>
    public float MinOrientationNormalDot { get; init; } = 0.7f;
}

/// <summary>Feels for kerbs ahead of the wheels, so that they roll up instead of hitting them.</summary>
public sealed record MotoRiseAssistData
{
    public float LookAheadTime { get; init; } = 0.18f;
    public float MaxLookAhead { get; init; } = 3;
    public float MinLookAheadSpeed { get; init; } = 2.5f;

    /// <summary>Of the rear wheel, which follows the front one.</summary>
    public float RearLookAheadScale { get; init; } = 0.35f;

    /// <summary>Share of the way just ridden that is felt for too.</summary>
    public float SweptBackScale { get; init; } = 1;

    public float SampleSpacing { get; init; } = 0.35f;
    public int MaxSamples { get; init; } = 8;
    public float MinStepHeight { get; init; } = 0.04f;
    public float MaxRise { get; init; } = 0.35f;
    public float MinSurfaceAlignment { get; init; } = 0.9f;
    public float MinAnchorAlignment { get; init; } = 0.6f;
}

/// <summary>Accelerations are in m/s².</summary>
public sealed record MotoDriveData
{
    public float MaxTractionAcceleration { get; init; } = 4;
    public float BrakeDeceleration { get; init; } = 14;

    /// <summary>Share of the brakes that the handbrake has.</summary>
    public float HandbrakeBrakeScale { get; init; } = 0.25f;

    /// <summary>Feet push up to this multiple of their speed.</summary>
    public float PushSpeedTolerance { get; init; } = 1.5f;

    /// <summary>Below this speed in km/h it is held when nobody asks for anything.</summary>
    public float HoldSpeedThreshold { get; init; } = 3;

    public float HoldDeceleration { get; init; } = 8;
    public float MaxSpeedOvershoot { get; init; } = 1.15f;
    public float OverspeedDrag { get; init; } = 6;
    public float Downforce { get; init; } = 6;
    public float AirDrag { get; init; } = 0.02f;
    public float MinDriveSurfaceGrip { get; init; } = 0.35f;

    /// <summary>Ground of this stiffness gives full grip.</summary>
    public float ReferenceSurfaceStiffness { get; init; } = 3;
}

public sealed record MotoGripData
{
    public float MaxLateralAcceleration { get; init; } = 25;
    public float MinLoadFactor { get; init; } = 0.25f;

    /// <summary>How much the kind of ground matters, 0 to 1.</summary>
    public float SurfaceInfluence { get; init; } = 0.6f;

    /// <summary>How much of a wheel's grip turns the motorcycle instead of holding it.</summary>
    public float YawCouplingScale { get; init; } = 0.35f;
}

/// <summary>Degrees and degrees per second.</summary>
public sealed record MotoHandlingData
{
    public float MaxYawRate { get; init; } = 130;
    public float YawAcceleration { get; init; } = 500;

    /// <summary>Share of the top speed from which it turns fully.</summary>
    public float YawFullSpeedFraction { get; init; } = 0.15f;

    /// <summary>Share of the turning that is left at top speed.</summary>
    public float HighSpeedYawScale { get; init; } = 0.55f;

    public float AirYawScale { get; init; } = 0.25f;
    public float HandbrakeYawBoost { get; init; } = 45;

    /// <summary>Between where it points and where it goes.</summary>
    public float MaxSlipAngle { get; init; } = 45;

    public float SlipRecoveryRate { get; init; } = 3;
    public float MinSlipSpeed { get; init; } = 2;
    public float RollResponse { get; init; } = 12;
    public float MaxRollRate { get; init; } = 360;
    public float AirRollScale { get; init; } = 0.5f;
    public float AirPitchRestore { get; init; } = 5;
    public float AirPitchDamping { get; init; } = 3;
    public float GroundPitchDamping { get; init; } = 6;
    public float MaxPitchRate { get; init; } = 200;

    /// <summary>Cosine of the lean at which it counts as fallen.</summary>
    public float MinUprightDot { get; init; } = 0.35f;
}

public sealed record MotoImpactData
{
    /// <summary>Newtons with which it shoves what it touches.</summary>
    public float PushForce { get; init; } = 900;

    public float MinPushSpeed { get; init; } = 1.5f;
    public float MaxPushMassRatio { get; init; } = 4;

    /// <summary>Slows a fallen one, in m/s².</summary>
    public float CrashDrag { get; init; } = 5;

    /// <summary>Throws a riderless one over, in rad/s².</summary>
    public float CrashTipTorque { get; init; } = 9;

    /// <summary>Hardest jolt of the front wheel that the rider feels, in m/s.</summary>
    public float MaxWheelVelocityDifference { get; init; } = 1.2f;

    public float WheelVelocityDifferenceSmoothing { get; init; } = 12;

    /// <summary>Seconds that it keeps its speed when the rider leaves it.</summary>
    public float DismountVelocityHold { get; init; } = 0.2f;

    /// <summary>Of its tyres after that.</summary>
    public float CrashFriction { get; init; } = 0.12f;

    public float CrashMaxDepenetrationVelocity { get; init; } = 2;
}

public sealed record MotoWallGuardData
{
    public bool Enabled { get; init; } = true;
    public float RadiusScale { get; init; } = 0.9f;
    public float MinSpeed { get; init; } = 0.3f;
    public float Margin { get; init; } = 0.12f;

    /// <summary>What looks up more than this is ground.</summary>
    public float MaxGroundNormal { get; init; } = 0.4f;

    /// <summary>Metres per second into the wall that throw the rider.</summary>
    public float CrashImpactSpeed { get; init; } = 8;

    /// <summary>Kilograms up to which a thing that can be knocked over is no wall.</summary>
    public float MaxIgnoredPropMass { get; init; } = 25;
}
