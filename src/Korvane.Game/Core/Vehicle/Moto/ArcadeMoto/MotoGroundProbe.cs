/*
 * Feels for the ground below one wheel with a sphere cast and turns the distance into compression
 * and force of a spring. Evaluate leads to Press when there is ground within reach or the ball
 * starts inside something, and to Hang otherwise. Compression and anchor are remembered from one
 * step to the next, for the damper and for the ground just crossed, so Reset is needed when steps
 * are left out. All casts share one hit buffer, from which TryCast copies the nearest hit.
 */
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>One wheel: a ball that is let down on the ground, and a spring.</summary>
public sealed class MotoGroundProbe(PhysicsWorld world, Body body, MotoTuning tuning, float wheelRadius, float staticLoad)
{
    private const float MinGroundNormalDot = 0.35f, MinAxisProjection = 0.15f, MaxSweptBack = 0.6f;

    private readonly Hit[] _hits = new Hit[8];
    private readonly float _castRadius = Math.Max(tuning.Suspension.ProbeRadiusScale * wheelRadius, 0.02f);
    private readonly float _staticLoad = Math.Max(staticLoad, 1);
    private float _previousCompression;
    private Vector3? _previousAnchor;

    public float WheelRadius => wheelRadius;
    public float RestLength => tuning.Suspension.RideHeightBonus + wheelRadius;

    private MotoSuspensionData Data => tuning.Suspension;

    /// <summary>Carries the weight at the rest compression.</summary>
    private float Spring => _staticLoad / Math.Max(Data.MaxCompression * Data.RestCompressionFraction, 0.005f);

    /// <summary>
    /// Critical damping is 2 * sqrt(spring * mass), with the mass taken from the load: 1000 N at a
    /// gravity of 10 is 100 kg, and a spring of 20000 N/m then gives about 2828 at a ratio of 1.
    /// </summary>
    private float Damper => Data.DampingRatio * 2 * MathF.Sqrt(Spring * _staticLoad / world.Gravity.Length());
    private float Reach => Data.CastStartHeight + RestLength + Data.MaxDroop + _castRadius;

    public void Reset() => (_previousCompression, _previousAnchor) = (0, null);

    /// <param name="lookAhead">Metres ahead in which to feel for kerbs; 0 for none.</param>
    public MotoProbeResult Evaluate(Vector3 anchor, Vector3 up, Vector3 travelDirection, float lookAhead, float delta)
    {
        // Starts above the anchor, so that ground which has come up close to the wheel is still
        // below the ball.
        var origin = anchor + up * Data.CastStartHeight;
        // The way covered since the last step, so that a kerb between two steps isn't missed: 30
        // m/s at 0.02 s is 0.6 m, just the cap at a scale of 1.
        var sweptBack = _previousAnchor is { } previous
            ? Math.Clamp(tuning.RiseAssist.SweptBackScale * Vector3.Dot(travelDirection, anchor - previous), 0, MaxSweptBack)
            : 0;
        _previousAnchor = anchor;
        // A buried ball without usable ground gets the length that makes Press arrive at exactly
        // MaxCompression, which pushes the wheel out.
        if (!TryCast(origin, up, out var hit, out var isBuried))
            return isBuried ? Press(anchor, up, default, RestLength - Data.MaxCompression, 0, delta) : Hang(anchor);

        var length = AxisDistance(origin, up, hit) - Data.CastStartHeight;
        if (length > RestLength + Data.MaxDroop)
            return Hang(anchor);

        var rise = lookAhead > 0 ? FindRise(origin, up, travelDirection, hit, lookAhead, sweptBack) : 0;
        return Press(anchor, up, hit, length, rise, delta);
    }

    private MotoProbeResult Hang(Vector3 anchor)
    {
        // The next touch then measures its compression rate from a relaxed spring.
        _previousCompression = 0;
        return new MotoProbeResult { Anchor = anchor };
    }

    private MotoProbeResult Press(Vector3 anchor, Vector3 up, in Hit hit, float length, float rise, float delta)
    {
        // A rest length of 0.4, a length of 0.35 and a rise of 0.02 give 0.07. Below zero the
        // wheel still has contact, but no force.
        var compression = Math.Clamp(RestLength - length + rise, -Data.MaxDroop, Data.MaxCompression);
        var rate = delta > 0 ? (compression - _previousCompression) / delta : 0;
        _previousCompression = compression;
        var force = 0f;
        if (compression > 0)
        {
            // Stiffens the spring near its end: with a start of 0.6 and a rate of 2, full
            // compression multiplies it by 1.8.
            var progressive = 1 + Data.ProgressiveRate * Math.Max(compression / Data.MaxCompression - Data.ProgressiveStart, 0);
            rate = Math.Clamp(rate, -Data.MaxCompressionRate, Data.MaxCompressionRate);
            // The lower bound of 0 keeps the damper from pulling the wheel down to the ground on
            // the rebound.
            force = Math.Clamp(rate * Damper + compression * Spring * progressive, 0, _staticLoad * Data.MaxLoadFactor);
        }

        var isBuried = hit.Collider is null;
        return new(true, anchor, isBuried ? anchor - up * length : hit.Point, isBuried ? up : hit.Normal,
            hit.Collider?.Body, hit.Material, length, compression, force, Math.Min(force / _staticLoad, 1));
    }

    /// <summary>The nearest ground below, but no wall.</summary>
    private bool TryCast(Vector3 origin, Vector3 up, out Hit nearest, out bool isBuried)
    {
        (nearest, isBuried) = (default, false);
        var count = world.SphereCastAll(origin, _castRadius, -up, _hits, Reach,
            new QueryFilter(LayerMask.Sturdy) { Ignore = body.Object });
        // A distance of 0 means that the ball overlaps from the start and offers no surface to
        // stand on. Normals more than about 70 degrees from up count as walls.
        foreach (ref readonly var hit in _hits.AsSpan(0, count))
        {
            if (hit.Distance <= 0)
                isBuried = true;
            else if (Vector3.Dot(hit.Normal, up) >= MinGroundNormalDot
                && (nearest.Collider is null || hit.Distance < nearest.Distance))
                nearest = hit;
        }

        return nearest.Collider is not null;
    }

    /// <summary>Down along the axis to the plane of the hit.</summary>
    private float AxisDistance(Vector3 origin, Vector3 up, in Hit hit)
    {
        var slope = Vector3.Dot(up, hit.Normal);
        // Measures to the plane instead of the ball's touching point, which lies off the axis on a
        // slope.
        return slope < MinAxisProjection ? hit.Distance + _castRadius : Vector3.Dot(origin - hit.Point, hit.Normal) / slope;
    }

    /// <summary>How much higher the ground gets on the way that lies ahead and was just crossed.</summary>
    private float FindRise(Vector3 origin, Vector3 up, Vector3 direction, in Hit ground, float lookAhead, float sweptBack)
    {
        var data = tuning.RiseAssist;
        if (Vector3.Dot(up, ground.Normal) < data.MinAnchorAlignment)
            return 0;

        var span = lookAhead + sweptBack;
        // At least 2 samples, as the loop divides by count - 1. A span of 1 m at a spacing of 0.25
        // gives 5.
        var count = Math.Clamp((int)MathF.Ceiling(span / data.SampleSpacing) + 1, 2, data.MaxSamples);
        var highest = 0f;
        for (var i = 0; i < count; i++)
        {
            // Runs from sweptBack behind the wheel to lookAhead in front of it.
            var offset = i * span / (count - 1) - sweptBack;
            var from = origin + direction * offset;
            // Around 0 it would only find the wheel's own ground again. Both distances start from
            // the same point, so an even slope counts as no rise.
            if (MathF.Abs(offset) >= 0.01f && TryCast(from, up, out var hit, out _)
                && Vector3.Dot(hit.Normal, ground.Normal) >= data.MinSurfaceAlignment)
                highest = Math.Max(highest, AxisDistance(from, up, ground) - AxisDistance(from, up, hit));
        }

        // Subtracting the minimum lets the rise grow from 0 without a jump: 0.05 over a minimum of
        // 0.02 gives 0.03.
        return Math.Clamp(highest - data.MinStepHeight, 0, data.MaxRise);
    }
}
