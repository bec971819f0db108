/*
 * Runs a motorcycle as one rigid body: the frame update reads input and moves the steering, the
 * fixed update does the physics. Both return at once until Initialize has run and SetComponents
 * has received a valid rig. A fixed step first probes the ground and refreshes the contacts,
 * ground direction and lean that the other parts of the class read. Only then does Simulate apply
 * forces, where this machine is in charge, and the wheel visuals come last. Free rolling, crashing
 * and lying down each leave Simulate early.
 */
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>
/// A motorcycle as one body on two springs. It leans by itself, never falls at ease, and lies down when it has thrown its
/// rider.
/// </summary>
public sealed partial class ArcadeMotoController : BaseMotoController
{
    private const float ToRadians = MathF.PI / 180;

    private MotoSuspension? _suspension; // null until it has a valid rig, like the next two
    private MotoWallGuard _wallGuard = null!;
    private MotoWheelVisuals _wheelVisuals = null!;
    private MotoRigData _rig;
    private EngineData _engineData = EngineData.Default;
    private WheelFrictionData _frictionData = WheelFrictionData.Default;
    private SteerData _steerData = SteerData.Default;
    private Vector3 _groundForward = Vector3.UnitZ;
    private float _groundedTimer;
    private bool _isInitialized;

    /// <summary>Set before it gets its rig, like the next.</summary>
    public MotoTuning Tuning { get; set; } = new();

    public GroundTable Grounds { get; set; } = GroundTable.AsphaltOnly;

    /// <summary>Nobody else does: it moves by its own forces.</summary>
    public bool IsSimulated { get; set; } = true;

    public override float MaxSpeed => _engineData.MaxSpeed;
    public bool IsActive => _isInitialized && _suspension is not null;
    /// <summary>
    /// A kinematic body ignores forces, so nothing is simulated on it even where this machine is in
    /// charge.
    /// </summary>
    public bool IsPhysicsDriven => IsSimulated && !Rigidbody.IsKinematic;
    public bool IsUpright => Rigidbody.Up.Y >= Tuning.Handling.MinUprightDot;
    public bool IsRecentlyGrounded => _groundedTimer > 0;
    public Vector3 GroundNormal => _suspension?.GroundNormal ?? Vector3.UnitY;
    public GroundGrip Surface => _suspension?.Surface ?? Grounds[0];

    /// <summary>Metres, like the next.</summary>
    public float FrontCompression => _suspension?.Front.Compression ?? 0;

    public float RearCompression => _suspension?.Rear.Compression ?? 0;

    /// <summary>
    /// MaxSpeed is in km/h. The floor of 1 keeps the result above zero, since Shove divides by it.
    /// </summary>
    private float MaxSpeedInMeters => Math.Max(MaxSpeed, 1) / 3.6f;

    public override void Initialize()
    {
        base.Initialize();
        (_isInitialized, _isFreeRolling) = (true, false);
    }

    public override void SetComponents(MotoPhysics physics)
    {
        // Has to come before the next statement, which overwrites the rig that knows this mass;
        // otherwise each new rig would leave the body heavier.
        Rigidbody.Mass -= _rig.AbsorbedMass; // of the rig before, if there was one
        (_rig, _suspension, _areWheelCollidersEnabled) = (MotoRigNeutralizer.Neutralize(physics, Rigidbody), null, false);
        if (!_rig.IsValid)
            return;

        var world = Host.Get<PhysicsWorld>();
        // ApplyDrags does the slowing down, and drag of the body's own would come on top.
        Rigidbody.Drag = 0;
        _suspension = new(world, Rigidbody, _rig, Tuning, Grounds);
        _wallGuard = new(world, Rigidbody, Tuning);
        _wheelVisuals = new(_rig, Tuning);
    }

    public override void SetControlData(MotoControlData controlData) =>
        (_engineData, _frictionData, _steerData) = (controlData.EngineData, controlData.WheelFrictionData, controlData.SteerData);

    public override void IgnoreBodyCollisions(IReadOnlyList<Collider> bodyColliders) => SwitchWheelColliders(false);

    public override void BatchedUpdate()
    {
        if (!IsActive)
            return;

        if (CanControl && InputManager is not null)
            ApplyInputs(InputManager.Current);
        // Elsewhere ArcadeMotoInputSync writes CurrentSteer from the network, and steering here
        // would overwrite it.
        if (IsSimulated)
            SteerTowards(SteerInput, _steerData, Host.Time.Delta);
    }

    public override void BatchedFixedUpdate()
    {
        if (!IsActive || !Rigidbody.IsOn || IsParked(IsSimulated, IsUpright))
            return;

        var (suspension, delta) = (_suspension!, Host.Time.FixedDelta);
        var isOnSprings = IsUpright && !_isFreeRolling;
        // Either the springs or the wheel colliders carry it. The colliders come on when it lies
        // down or rolls freely, as the springs are off then.
        SwitchWheelColliders(!isOnSprings);
        if (isOnSprings)
            suspension.Evaluate(IsPhysicsDriven && !IsCrashed, delta);
        else
            suspension.Reset();

        (IsFrontGrounded, IsRearGrounded) = (suspension.Front.HasContact, suspension.Rear.HasContact);
        // Full while a wheel touches, then counting down, so a short hop over a bump doesn't
        // switch balance and brakes to their behaviour in the air.
        _groundedTimer = IsGrounded ? Tuning.GroundedMemoryTime : Math.Max(_groundedTimer - delta, 0);
        _groundForward = Along(suspension.GroundNormal);
        // Needs the new timer and the new ground normal, because LeanReference picks between that
        // normal and straight up.
        CurrentLeanAngle = SignedAngle(LeanReference, Rigidbody.Up, Rigidbody.Forward) / ToRadians;
        if (IsPhysicsDriven)
            Simulate(suspension, delta);

        _wheelVisuals.UpdateVisuals(suspension, isOnSprings, SteerAngle(_steerData), VelocitySpeed, delta);
        FrontWheelVelocityDifference = Vector3.Transform(_wheelVisuals.FrontWheelVelocityDifference, Rigidbody.Rotation);
    }

    protected override void OnEnabled() => Rigidbody.ContactContinued += Shove;
    protected override void OnDisabled() => Rigidbody.ContactContinued -= Shove;

    /// <summary>
    /// The order matters: what a crashed or fallen motorcycle still needs comes before the exits,
    /// what only a ridden one needs comes after.
    /// </summary>
    private void Simulate(MotoSuspension suspension, float delta)
    {
        Sink(Tuning.BuoyancyForce);

        if (_isFreeRolling)
        {
            HoldFreeRoll(delta);
            return;
        }

        if (IsCrashed)
            Collapse(delta);
        else
            StandUpAgain(delta);

        // Nobody holds the handlebar then, so it eases back to the middle.
        if (IsCrashed || !IsUpright)
            SteerTowards(0, _steerData, delta);
        if (!IsUpright)
            return;

        // Lying down, the springs were reset in this step instead of evaluated, so only an upright
        // one gets this far.
        suspension.ApplyForces();
        GuardWall(suspension, delta);
        // Crashed but still upright, it keeps springs, wall guard and brakes; without ApplyRoll
        // nothing works against the tipping in Collapse.
        if (IsCrashed)
        {
            ApplyBrakes(delta);
            return;
        }

        ApplyGrip(suspension, delta);
        ApplyDrive(suspension, delta);
        ApplyDrags(suspension);
        ApplySteering(delta);
        ApplyRoll(delta);
        ApplyPitch(delta);
    }

    private Vector3 Along(Vector3 normal)
    {
        var flat = Across(Rigidbody.Forward, normal);
        // With the nose pointing almost along the normal, hardly any length is left to normalize,
        // so the plain forward stands in.
        return flat.LengthSquared() > 0.0001f ? Vector3.Normalize(flat) : Rigidbody.Forward;
    }

    private void GuardWall(MotoSuspension suspension, float delta)
    {
        // The wheel that leads meets the wall first, which is the rear one when it rolls
        // backwards.
        var (wheel, radius) = suspension.FrontLeads
            ? (suspension.Front, suspension.FrontWheel.WheelRadius)
            : (suspension.Rear, suspension.RearWheel.WheelRadius);
        var blocked = _wallGuard.Apply(wheel, radius, delta, out var normal);
        // A crash speed of 0 in the tuning turns these reports off.
        if (Tuning.WallGuard.CrashImpactSpeed > 0 && blocked >= Tuning.WallGuard.CrashImpactSpeed)
            ReportImpact(normal * -blocked);
    }

    /// <summary>It is too light to push anything aside by its weight alone.</summary>
    private void Shove(in Contact contact)
    {
        var (flat, impact) = (Velocity.X0Z(), Tuning.Impact);
        var speed = flat.Length();
        if (!IsActive || !IsPhysicsDriven || speed < impact.MinPushSpeed
            || contact is not { OtherBody: { IsKinematic: false, IsOn: true } other, Points.Count: > 0 })
            return;

        // At 200 kg against 1000 kg the ratio is 0.2; against 20 kg it would be 10 and is cut to
        // the maximum. Half the top speed halves the force.
        var force = Math.Min(Rigidbody.Mass / Math.Max(other.Mass, 1), impact.MaxPushMassRatio) * impact.PushForce
            * Math.Min(speed / MaxSpeedInMeters, 1);
        other.AddForceAt(flat / speed * force, contact.Points[0]);
    }
}
