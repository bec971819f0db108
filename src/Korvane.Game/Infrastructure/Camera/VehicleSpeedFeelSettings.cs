using Quillon.Maths;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>How the camera lets a driver feel speed: a wider view from further behind, and a push at each burst.</summary>
public sealed record VehicleSpeedFeelSettings
{
    public bool Enabled { get; init; } = true;

    /// <summary>From a share of the top speed to a share of the effect.</summary>
    public Curve SpeedResponse { get; init; } = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>Greatest change of the effect in a second.</summary>
    public float RiseSpeed { get; init; } = 2;

    public float FallSpeed { get; init; } = 3;

    /// <summary>Degrees.</summary>
    public float FovOffset { get; init; } = 14;

    public float FovSmoothTime { get; init; } = 0.08f;

    /// <summary>Metres.</summary>
    public float DistanceOffset { get; init; } = 1.2f;

    public float DistanceSmoothTime { get; init; } = 0.1f;
    public float HeightOffset { get; init; } = -0.3f;
    public float AccelerationFovOffset { get; init; } = 5;
    public float AccelerationDistanceOffset { get; init; } = 0.6f;

    /// <summary>In km/h per second; less is not felt.</summary>
    public float AccelerationDeadZone { get; init; } = 3;

    public float AccelerationScale { get; init; } = 0.03f;
    public float AccelerationSmoothTime { get; init; } = 0.25f;

    /// <summary>Share of the push that is lost at top speed.</summary>
    public float AccelerationFade { get; init; } = 1;

    /// <summary>Share of everything that is left in reverse.</summary>
    public float ReverseInfluence { get; init; }
}
