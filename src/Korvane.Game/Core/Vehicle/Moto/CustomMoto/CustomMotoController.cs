/*
 * Simulates a motorcycle whose frame, arms and wheels are separate bodies. SetComponents has to
 * supply a complete set of parts first; while _rig is null, the physics step, AbsorbLanding and
 * IgnoreBodyCollisions return without doing anything. BatchedUpdate turns the rider's input into
 * steering once a frame. BatchedFixedUpdate then finds the ground, rights the machine, applies
 * buoyancy, steers and brakes, and hands over to Ride unless it has crashed. Tuning comes from
 * _data and the two init-only records.
 */
using Quillon.Physics;
using Quillon.Physics.Joints;

namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>
/// A motorcycle as it is built: frame, arms and wheels are bodies of their own, held together by joints. Rougher to ride
/// than the usual one, and five times the work for the solver.
/// </summary>
public sealed partial class CustomMotoController : BaseMotoController
{
    private const float BalanceSecondsInAir = 0.5f;

    private Rig? _rig; // null until the model stands
    /// <summary>
    /// Until SetControlData replaces the whole value, the parts not named here are zero, so
    /// MaxSpeed reads 0.
    /// </summary>
    private MotoControlData _data = default(MotoControlData) with { BrakeData = BrakeData.Default, GroundDistance = 0.3f };
    private Vector3 _lastFrontWheelVelocity;
    private float _balanceCooldown = BalanceSecondsInAir;
    private float _groundedTimer;

    public StabilizationData StabilizationData { get; init; } = StabilizationData.Default;
    public StepAssistData StepAssistData { get; init; } = StepAssistData.Default;

    /// <summary>Upwards in deep water, in m/s².</summary>
    public float BuoyancyForce { get; set; } = 10;

    public override float MaxSpeed => _data.EngineData.MaxSpeed;
    public bool IsRecentlyGrounded => _groundedTimer > 0;
    /// <summary>
    /// The Y of the frame's up axis is the cosine of its tilt: 1 when standing straight, and the
    /// default limit of 0.35 is reached at about 69.5 degrees.
    /// </summary>
    public bool IsUpright => Rigidbody.Up.Y >= StabilizationData.MinUprightDot;
    public bool IsStepAssistActive => _rig is { Steps.IsActive: true };
    public bool IsParkingBrakeEngaged => !CanControl && HasHandbrakeInput;

    public override void SetControlData(MotoControlData controlData) => _data = controlData;

    public override void SetComponents(MotoPhysics physics)
    {
        // A single missing part fails the whole pattern, so nothing is changed on a rig that is
        // only half there.
        if (physics is not
            {
                FrontWheel: { } front, RearWheel: { } rear, FrontSuspention: { } fork, RearSuspention: { } arm,
                FrontWheelJoint: { } frontHub, RearWheelJoint: { } rearHub, Handlebar: { } handlebar,
            })
            throw new InvalidDataException($"The rig of '{Object}' isn't complete");

        Rigidbody.CenterOfMass = physics.CenterOfMassOffset;
        // Bodies holds only wheels and arms, so the frame is appended to get the same drag and
        // solver settings.
        foreach (var body in physics.Bodies.Append(Rigidbody))
        {
            (body.Drag, body.AngularDrag, body.MaxDepenetrationVelocity) = (0, 0.05f, StabilizationData.MaxDepenetrationVelocity);
            body.SolverIterations = StabilizationData.SolverIterations;
            body.SolverVelocityIterations = StabilizationData.SolverVelocityIterations;
        }

        fork.Connected = arm.Connected = Rigidbody;
        fork.Enabled = arm.Enabled = frontHub.Enabled = rearHub.Enabled = true;
        // The handlebar's rotation is recorded as it is at this moment, so a second call would
        // record whatever turn it has by then.
        _rig = new(front, rear, fork, frontHub, rearHub, handlebar, handlebar.LocalRotation, physics.CenterOfMassOffset,
            new(Host.Get<PhysicsWorld>(), Rigidbody, front, rear, StepAssistData));
    }

    public override void IgnoreBodyCollisions(IReadOnlyList<Collider> bodyColliders)
    {
        if (_rig is null)
            return;

        foreach (var tyre in _rig.Front.Colliders.Concat(_rig.Rear.Colliders))
        {
            foreach (var collider in bodyColliders)
                Host.Get<PhysicsWorld>().IgnorePair(tyre, collider);
        }
    }

    public override void AbsorbLanding(float verticalVelocityDamping, float angularVelocityDamping)
    {
        if (_rig is null)
            return;

        // The wheels are damped with the frame because each has a velocity of its own; the
        // direction is the frame's up, not the world's.
        foreach (var body in (ReadOnlySpan<Body>)[_rig.Front, _rig.Rear, Rigidbody])
            Damp(body, Rigidbody.Up, verticalVelocityDamping);

        Rigidbody.AngularVelocity *= angularVelocityDamping;
        _balanceCooldown = BalanceSecondsInAir;
    }

    public override void BatchedUpdate()
    {
        if (!CanControl || InputManager is null)
            return;

        ApplyInputs(InputManager.Current);
        SteerTowards(SteerInput, _data.SteerData, Host.Time.Delta);
    }

    public override void BatchedFixedUpdate()
    {
        if (_rig is not { } rig || Rigidbody is not { IsOn: true, IsKinematic: false } || IsParked(isSimulated: true, IsUpright))
            return;

        var delta = Host.Time.FixedDelta;
        (IsFrontGrounded, IsRearGrounded) = (HasGround(rig.Front), HasGround(rig.Rear));
        // Ground contact refills the timer, and the air drains it: with 0.35 s and steps of 0.02
        // s, IsRecentlyGrounded stays true for 17 steps without ground.
        _groundedTimer = IsGrounded ? StabilizationData.GroundedMemoryTime : Math.Max(_groundedTimer - delta, 0);
        StandUpAgain(delta);
        Sink(BuoyancyForce);

        if (IsCrashed)
            SteerTowards(0, _data.SteerData, delta);
        // The assist's timer runs down only in its Apply, so without this reset IsStepAssistActive
        // could stay true after a crash or once the rider has lost control.
        if (IsCrashed || !CanControl)
            rig.Steps.Reset();

        Steer(rig);
        Brake(rig);
        if (!IsCrashed)
            Ride(rig, delta);
    }

    private void Ride(Rig rig, float delta)
    {
        Drive(rig);
        HoldSideways(rig);
        Balance(delta);
        HoldWhenStopped(rig);
        LowerCenterOfMass(rig);
        if (CanControl)
            Stabilize(rig, delta);

        // The change since the last ridden step is taken before the stored velocity is replaced;
        // MotoIKController reads it as the blow that shakes the rider.
        FrontWheelVelocityDifference = rig.Front.Velocity - _lastFrontWheelVelocity;
        _lastFrontWheelVelocity = rig.Front.Velocity;
    }

    /// <summary>
    /// The ray starts at the wheel's centre, so GroundDistance has to exceed the radius: 0.3 leaves
    /// 0.06 m below a wheel of 0.24 m.
    /// </summary>
    private bool HasGround(Body wheel) => Host.Get<PhysicsWorld>().Ray(wheel.Position, -Vector3.UnitY, out _, _data.GroundDistance,
        new QueryFilter(LayerMask.Sturdy) { Ignore = Object });

    /// <summary>
    /// Its members are all non-null, so one null check on _rig covers every part.
    /// </summary>
    private sealed record Rig(Body Front, Body Rear, Strut Fork, Hinge FrontHub, Hinge RearHub, Transform Handlebar,
        Quaternion HandlebarRotation, Vector3 CenterOfMass, MotoStepAssist Steps);
}
