using System.Numerics;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Korvane.Game.Infrastructure.Update;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>
/// A motorcycle as one body on two springs. It leans by itself, never falls at ease, and lies down when it has thrown its
/// rider.
/// </summary>
public sealed partial class ArcadeMotoController : BaseMotoController, IUpdatable, IFixedUpdatable
{
    private const float ToRadians = MathF.PI / 180;

    private MotoTuning _tuning = new();
    private MotoSuspension? _suspension; // null until the model stands, like the next two
    private MotoWallGuard _wallGuard = null!;
    private MotoWheelVisuals _wheelVisuals = null!;
    private EngineData _engineData = EngineData.Default;
    private WheelFrictionData _frictionData = WheelFrictionData.Default;
    private SteerData _steerData = SteerData.Default;
    private Vector3 _groundForward = Vector3.UnitZ;
    private float _groundedTimer;
    private float _stillFor;
    private bool _isSunken;

    /// <summary>The rider's controls; read while the local player rides.</summary>
    public CarInputManager? InputManager { get; set; }

    /// <summary>Nobody else does: it moves by its own forces.</summary>
    public bool IsSimulated { get; set; } = true;

    public override float MaxSpeed => _engineData.MaxSpeed;
    public bool IsUpright => Rigidbody.Up.Y >= _tuning.Handling.MinUprightDot;

    private bool IsRecentlyGrounded => _groundedTimer > 0;
    private float MaxSpeedInMeters => Math.Max(MaxSpeed, 1) / 3.6f;

    /// <summary>From this speed in km/h on it steers least and leans most.</summary>
    private float SteerSpeedLimit => Math.Max(MaxSpeed * Math.Max(_steerData.MaxSpeedFactor, 0.01f), 1);

    /// <summary>The model stands.</summary>
    public void SetComponents(MotoRigData rig, MotoTuning tuning, GroundTable grounds)
    {
        var world = Host.Get<PhysicsWorld>();
        _tuning = tuning;
        (Rigidbody.Mass, Rigidbody.CenterOfMass, Rigidbody.Drag) = (rig.Mass, rig.CenterOfMassOffset, 0);
        _suspension = new(world, Rigidbody, rig, tuning, grounds);
        _wallGuard = new(world, Rigidbody, tuning);
        _wheelVisuals = new(rig, tuning);
        SetParkInput();
    }

    public override void SetControlData(MotoControlData controlData) =>
        (_engineData, _frictionData, _steerData) = (controlData.EngineData, controlData.WheelFrictionData, controlData.SteerData);

    public override void SetSink(bool isActive) => _isSunken = isActive;

    public void BatchedUpdate()
    {
        if (CanControl && InputManager is not null)
            ApplyInputs(InputManager.Current);
        if (IsSimulated)
            CurrentSteer += (SteerInput - CurrentSteer) * Math.Clamp(_steerData.SteeringLerpSpeed * Host.Time.Delta, 0, 1);
    }

    public void BatchedFixedUpdate()
    {
        if (_suspension is null || !Rigidbody.IsOn || IsParked())
            return;

        var delta = Host.Time.FixedDelta;
        if (IsUpright && !_isFreeRolling)
            _suspension.Evaluate(IsSimulated && !IsCrashed, delta);
        else
            _suspension.Reset();
        (IsFrontGrounded, IsRearGrounded) = (_suspension.Front.HasContact, _suspension.Rear.HasContact);
        _groundedTimer = IsGrounded ? _tuning.GroundedMemoryTime : Math.Max(_groundedTimer - delta, 0);
        _groundForward = Along(_suspension.GroundNormal);
        if (IsSimulated)
            Simulate(_suspension, delta);
        _wheelVisuals.UpdateVisuals(_suspension, SteerAngle(), VelocitySpeed, delta);
        FrontWheelVelocityDifference = Vector3.Transform(_wheelVisuals.FrontWheelVelocityDifference, Rigidbody.Rotation);
    }

    private void Simulate(MotoSuspension suspension, float delta)
    {
        if (_isSunken && !IsGrounded)
            Rigidbody.AddAcceleration(Vector3.UnitY * _tuning.BuoyancyForce);
        if (_isFreeRolling)
        {
            HoldFreeRoll(delta);
            return;
        }

        if (IsCrashed)
            Collapse(delta);
        else
            StandUpAgain(delta);
        if (!IsUpright)
        {
            CurrentSteer *= 1 - Math.Clamp(_steerData.SteeringLerpSpeed * delta, 0, 1);
            return;
        }

        suspension.ApplyForces();
        GuardWall(suspension, delta);
        if (IsCrashed)
        {
            ApplyBrakes(delta);
            return;
        }

        ApplyGrip(suspension, delta);
        ApplyDrive(suspension, delta);
        ApplyDrags(suspension);
        ApplySteering(delta);
        ApplyRoll(suspension, delta);
        ApplyPitch(delta);
    }

    /// <summary>Springs push in every step, so a standing motorcycle has to be put to sleep.</summary>
    private bool IsParked()
    {
        var wantsToMove = HasThrottleInput || HasBrakeInput && CanControl || IsCrashed;
        if (Rigidbody.IsAsleep)
        {
            if (wantsToMove && IsSimulated)
                Rigidbody.Wake();
            return !wantsToMove;
        }

        var isStill = Rigidbody.Velocity.LengthSquared() < 0.01f && Rigidbody.AngularVelocity.LengthSquared() < 0.001f;
        _stillFor = isStill && !wantsToMove && IsSimulated ? _stillFor + Host.Time.FixedDelta : 0;
        if (_stillFor < 0.5f)
            return false;

        _stillFor = 0;
        Rigidbody.Sleep();
        return true;
    }

    /// <summary>Degrees of the handlebar.</summary>
    private float SteerAngle() => _steerData.SteerAngle * CurrentSteer
        * Math.Clamp(1 - Speed / SteerSpeedLimit, _steerData.MinSteerPercent, 1);

    private Vector3 Along(Vector3 normal)
    {
        var forward = Rigidbody.Forward;
        var flat = forward - normal * Vector3.Dot(forward, normal);
        return flat.LengthSquared() > 0.0001f ? Vector3.Normalize(flat) : forward;
    }

    private void GuardWall(MotoSuspension suspension, float delta)
    {
        var (wheel, radius) = suspension.FrontLeads
            ? (suspension.Front, suspension.FrontWheel.WheelRadius)
            : (suspension.Rear, suspension.RearWheel.WheelRadius);
        var blocked = _wallGuard.Apply(wheel, radius, delta, out var normal);
        if (blocked >= _tuning.WallGuard.CrashImpactSpeed)
            ReportImpact(normal * -blocked);
    }
}
