namespace Korvane.Game.Core.Vehicle.Moto;

/// <summary>How a rider's body answers the motorcycle. Metres, seconds and degrees; speeds of blends are per second.</summary>
public sealed record MotoIKControllerConfig
{
    /// <summary>Weight of chest, hips and head for each km/h: at a stand the animation alone poses them.</summary>
    public float WeightMultiplier { get; init; } = 0.055f;

    public float LerpDuration { get; init; } = 1;
    public float AirborneFactorLerpSpeed { get; init; } = 10;
    public float FootIKLerpSpeed { get; init; } = 10;

    /// <summary>Share of a jolt that chest, hips and feet get. The head gets all of it.</summary>
    public float ImpactDirectionMultiplier { get; init; } = 0.1f;

    public float ForwardWheelVelocityDifferenceMultiplier { get; init; } = 5;
    public float SmoothTime { get; init; } = 0.25f;
    public float MaxImpactMagnitude { get; init; } = 1.5f;
    public float MaxImpactSpeed { get; init; } = 4;
    public float MaxImpactOffset { get; init; } = 0.15f;

    /// <summary>From this lean on, the inner foot leaves its peg.</summary>
    public bool EnableFootLeanOut { get; init; }

    public float MinLeanAngle { get; init; } = 20;

    /// <summary>How far the hips slide into a bend, and the chest out of it.</summary>
    public float IKLeanMultiplier { get; init; } = 0.1f;

    public Vector3 LeftFootPositionOffset { get; init; } = new(-0.3f, 0, 0.3f);
    public Vector3 LeftFootRotationOffset { get; init; } = new(-113, -117, 289);
    public Vector3 RightFootPositionOffset { get; init; } = new(0.3f, 0, 0.3f);
    public Vector3 RightFootRotationOffset { get; init; } = new(-113, 117, -289);
}
