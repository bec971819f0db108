/*
 * Carries a motorcycle that is one body on two ground probes, one under each wheel. The
 * constructor shares the body's weight out between them, so its mass and centre of mass have to be
 * set before. Evaluate runs both probes, keeps their results and derives the smoothed slope and
 * the kind of ground from them. ApplyForces only turns the kept results into pushes, so it has to
 * follow Evaluate.
 */
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>Both wheels, the slope below them and how it grips.</summary>
public sealed class MotoSuspension
{
    private readonly Body _body;
    private readonly MotoTuning _tuning;
    private readonly GroundTable _grounds;
    private readonly Vector3 _frontLocalAnchor, _rearLocalAnchor;
    private readonly MotoGroundProbe _front, _rear;

    public MotoSuspension(PhysicsWorld world, Body body, MotoRigData rig, MotoTuning tuning, GroundTable grounds)
    {
        (_body, _tuning, _grounds) = (body, tuning, grounds);
        (_frontLocalAnchor, _rearLocalAnchor) = (rig.FrontLocalAnchor, rig.RearLocalAnchor);
        var wheelBase = Math.Max(rig.FrontLocalAnchor.Z - rig.RearLocalAnchor.Z, 0.01f);
        // The nearer the centre of mass is to the front wheel, the more that wheel carries:
        // anchors at -0.7 and 0.7 with the centre at 0.14 give 0.84 / 1.4 = 0.6. The limits leave
        // each wheel at least a quarter.
        var share = Math.Clamp(((body.CenterOfMass?.Z ?? 0) - rig.RearLocalAnchor.Z) / wheelBase, 0.25f, 0.75f);
        var weight = body.Mass * world.Gravity.Length();
        _front = new(world, body, tuning, rig.FrontWheelRadius, weight * share);
        _rear = new(world, body, tuning, rig.RearWheelRadius, weight * (1 - share));
        TrailingLookAheadCap = Math.Max(wheelBase / 4, 0.1f);
    }

    public MotoProbeResult Front { get; private set; }
    public MotoProbeResult Rear { get; private set; }
    public MotoGroundProbe FrontWheel => _front;
    public MotoGroundProbe RearWheel => _rear;
    public Vector3 GroundNormal { get; private set; } = Vector3.UnitY;
    public GroundGrip Surface { get; private set; } = GroundTable.AsphaltOnly[0];

    /// <summary>It rides forwards.</summary>
    public bool FrontLeads { get; private set; } = true;

    private float TrailingLookAheadCap { get; }

    public void Reset()
    {
        _front.Reset();
        _rear.Reset();
        (Front, Rear, GroundNormal) = (default, default, Vector3.UnitY);
    }

    /// <param name="usesRiseAssist">Only who simulates the motorcycle has to feel for kerbs.</param>
    public void Evaluate(bool usesRiseAssist, float delta)
    {
        var up = _body.Up;
        var flat = _body.Velocity with { Y = 0 };
        var speed = flat.Length();
        // Almost at rest the velocity has no usable direction, so the heading stands in; the tiny
        // Z keeps Normalize from a zero vector when it points straight up.
        var direction = speed > 0.05f ? flat / speed : Vector3.Normalize(_body.Forward with { Y = 0 } + new Vector3(0, 0, 1e-5f));
        FrontLeads = Vector3.Dot(direction, _body.Forward) >= 0;
        // By the defaults, 10 m/s looks (10 - 2.5) * 0.18 = 1.35 m ahead.
        var rise = _tuning.RiseAssist;
        var leading = usesRiseAssist && speed > rise.MinLookAheadSpeed
            ? Math.Min((speed - rise.MinLookAheadSpeed) * rise.LookAheadTime, rise.MaxLookAhead)
            : 0;
        var trailing = Math.Min(leading * rise.RearLookAheadScale, TrailingLookAheadCap);
        // Riding backwards, the rear wheel meets kerbs first and gets the long look ahead.
        Front = _front.Evaluate(Anchor(_frontLocalAnchor), up, direction, FrontLeads ? leading : trailing, delta);
        Rear = _rear.Evaluate(Anchor(_rearLocalAnchor), up, direction, FrontLeads ? trailing : leading, delta);
        UpdateGroundNormal(up, delta);
        // The rear wheel decides while it touches; without a material the last surface stays.
        if ((Rear.HasContact ? Rear : Front).Material is { } material)
            Surface = _grounds[_grounds.Find(material)];
    }

    public void ApplyForces()
    {
        ApplyProbeForce(Front);
        ApplyProbeForce(Rear);
    }

    private void ApplyProbeForce(in MotoProbeResult wheel)
    {
        if (wheel.Force <= 0)
            return;

        _body.AddForceAt(_body.Up * wheel.Force, wheel.Anchor);
        // What it stands on gets the opposite push, unless it is kinematic.
        if (wheel.Body is { IsKinematic: false } ground)
            ground.AddForceAt(_body.Up * (-wheel.Force * _tuning.Suspension.ProbePushScale), wheel.Point);
    }

    private Vector3 Anchor(Vector3 local) => _body.Position + Vector3.Transform(local, _body.Rotation);

    private void UpdateGroundNormal(Vector3 up, float delta)
    {
        var sum = (Front.HasContact ? Sanitize(Front.Normal) : default) + (Rear.HasContact ? Sanitize(Rear.Normal) : default);
        // Without any contact the slope drifts towards the motorcycle's own up.
        var normal = sum.LengthSquared() < 0.0001f ? up : Vector3.Normalize(sum);
        var share = Math.Clamp(_tuning.Suspension.GroundNormalSmoothing * delta, 0, 1);
        GroundNormal = Vector3.Normalize(Vector3.Lerp(GroundNormal, normal, share));
    }

    /// <summary>
    /// A normal that is too steep, such as a kerb's edge, counts as level ground instead of tilting
    /// the slope.
    /// </summary>
    private Vector3 Sanitize(Vector3 normal) =>
        normal.Y < _tuning.Suspension.MinOrientationNormalDot ? Vector3.UnitY : normal;
}
