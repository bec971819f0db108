using Quillon.Maths;

namespace Korvane.Game.Infrastructure.Animation;

/// <summary>How far a straight way and a turn have come at each share of a clip, both from 0 to 1.</summary>
public sealed record AnimationEasingCurves(Curve PositionCurve, Curve RotationCurve);

/// <summary>A way over the ground in metres and a turn in degrees, by the seconds since its start.</summary>
public sealed record AnimationCurves(Curve XCurve, Curve ZCurve, Curve RotationCurve, float Duration)
{
    public float GetCurveTime(float normalizedTime) => Duration * normalizedTime;
}
