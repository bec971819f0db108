using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Update;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>What the rest of the game sees of a motorcycle's physics: pedals, flags and measured speeds.</summary>
public abstract class BaseMotoController : Component, IUpdatable, IFixedUpdatable
{
    private const float WindPerKmh = 0.0033f;
    private const float WaterDrag = 2; // per second, as for cars
    private const float UpsideDownDot = -0.94f; // within 20 degrees of lying on its saddle

    private float _upsideDownFor;
    private float _stillFor;

    public Body Rigidbody => field ??= Object.Get<Body>();

    /// <summary>The rider's controls; read while the local player rides.</summary>
    public CarInputManager? InputManager { get; set; }

    // Written by the rider here, or by the network for riders elsewhere.
    public float ThrottleInput { get; set; }
    public float BrakeInput { get; set; }
    public float HandbrakeInput { get; set; }

    /// <summary>−1 to 1, as the rider steers.</summary>
    public float SteerInput { get; private set; }

    /// <summary>−1 to 1, as the handlebar follows.</summary>
    public float CurrentSteer { get; set; }

    public bool HasThrottleInput => ThrottleInput > 0;
    public bool HasBrakeInput => BrakeInput > 0;
    public bool HasHandbrakeInput => HandbrakeInput > 0;

    /// <summary>The local player rides it.</summary>
    public bool CanControl { get; set; }

    public bool IsEngineRunning { get; set; }

    /// <summary>It has thrown its rider.</summary>
    public bool IsCrashed { get; set; }

    public bool IsFrontGrounded { get; protected set; }
    public bool IsRearGrounded { get; protected set; }
    public bool IsGrounded => IsFrontGrounded && IsRearGrounded;
    public bool IsReversing => VelocitySpeed < 0;

    /// <summary>km/h, like the next.</summary>
    public float Speed => Velocity.Length() * 3.6f;

    public abstract float MaxSpeed { get; }
    public float NormalizedSpeed => Math.Clamp(Speed / Math.Max(MaxSpeed, 1), 0, 1);

    /// <summary>Metres per second ahead, negative backwards.</summary>
    public float VelocitySpeed => Vector3.Dot(Velocity, Rigidbody.Forward);

    public Vector3 Velocity => Rigidbody.Velocity;
    public float VelocityMagnitude => Velocity.Length();

    /// <summary>In the motorcycle's own space.</summary>
    public Vector3 InvercedVelocity => Vector3.Transform(Velocity, Quaternion.Conjugate(Rigidbody.Rotation));

    public Vector3 AngularVelocity => Rigidbody.AngularVelocity;
    public float AngularVelocityMagnitude => AngularVelocity.Length();

    /// <summary>The last jolt of the front wheel, which shakes the rider.</summary>
    public Vector3 FrontWheelVelocityDifference { get; protected set; }

    /// <summary>Degrees against the ground, negative to the right.</summary>
    public float CurrentLeanAngle { get; protected set; }

    /// <summary>It ran into something, with this velocity.</summary>
    public event Action<Vector3>? ImpactDetected;

    protected bool IsSunken { get; private set; }

    /// <summary>It works once it has had this and its rig, in any order.</summary>
    public virtual void Initialize() => SetParkInput();

    public abstract void SetControlData(MotoControlData controlData);
    public abstract void SetComponents(MotoPhysics physics);

    /// <summary>The wheels don't touch these.</summary>
    public abstract void IgnoreBodyCollisions(IReadOnlyList<Collider> bodyColliders);

    public abstract void BatchedUpdate();
    public abstract void BatchedFixedUpdate();
    public void SetSink(bool isActive) => IsSunken = isActive;

    /// <summary>The rider has left it at speed.</summary>
    public virtual void CrashOnDismount() => IsCrashed = true;

    /// <summary>Somebody gets on, and picks it up.</summary>
    public virtual void ResetCrashState()
    {
        IsCrashed = false;
        Raise();
    }

    /// <summary>A hard landing takes most of its speed downwards, and its spin.</summary>
    public abstract void AbsorbLanding(float verticalVelocityDamping, float angularVelocityDamping);

    public void SetParkInput() => ApplyInputs(new CarInput(0, 0, 0, Handbrake: 1));

    public float GetBreakVolume() =>
        HasHandbrakeInput || HasBrakeInput && !IsReversing ? NormalizedSpeed : 0;

    public float GetWindVolume() => Math.Clamp(Speed * WindPerKmh, 0, 1) * 0.5f;

    protected void ApplyInputs(CarInput inputs) => (ThrottleInput, BrakeInput, HandbrakeInput, SteerInput) =
        (inputs.Throttle, inputs.Brake, inputs.Handbrake, inputs.Steer);

    protected void ReportImpact(Vector3 impactVelocity) => ImpactDetected?.Invoke(impactVelocity);

    /// <summary>Lets the handlebar follow the rider's hands, or whatever else.</summary>
    protected void SteerTowards(float goal, in SteerData steer, float delta) =>
        CurrentSteer += (goal - CurrentSteer) * Math.Clamp(steer.SteeringLerpSpeed * delta, 0, 1);

    /// <summary>Degrees of the handlebar.</summary>
    protected float SteerAngle(in SteerData steer) =>
        steer.SteerAngle * CurrentSteer * Math.Clamp(1 - SpeedShare(steer), steer.MinSteerPercent, 1);

    /// <summary>Radians that it wants to lean, negative to the right.</summary>
    protected float WantedLean(in SteerData steer) => -CurrentSteer * steer.MaxLeanAngle * SpeedShare(steer) * MathF.PI / 180;

    /// <summary>Deep water holds it back, or it would glide on through the sea and along its bottom.</summary>
    /// <param name="buoyancy">Upwards, in m/s².</param>
    protected void Sink(float buoyancy)
    {
        if (!IsSunken)
            return;

        Rigidbody.AddAcceleration(Velocity * -WaterDrag);
        if (!IsGrounded)
            Rigidbody.AddAcceleration(Vector3.UnitY * buoyancy);
    }

    /// <summary>Nobody wants to find it on its head.</summary>
    protected void StandUpAgain(float delta)
    {
        var isStuck = Rigidbody.Up.Y < UpsideDownDot && Speed <= Constants.Vehicles.ResetSpeedThreshold;
        _upsideDownFor = isStuck ? _upsideDownFor + delta : 0;
        if (_upsideDownFor >= Constants.Vehicles.ResetCooldown)
            Raise();
    }

    /// <summary>Springs push in every step, so a standing motorcycle has to be put to sleep.</summary>
    /// <param name="isSimulated">It moves by its own forces.</param>
    protected bool IsParked(bool isSimulated, bool isUpright)
    {
        var isRidden = CanControl && (HasThrottleInput || HasBrakeInput);
        if (Rigidbody.IsAsleep)
        {
            // Not to fall over: machines may differ on whether it has crashed, and one that rests lies or stands on all.
            if (isRidden && isSimulated)
                Rigidbody.Wake();
            return !isRidden;
        }

        var isFalling = IsCrashed && isUpright;
        var isStill = Velocity.LengthSquared() < 0.01f && AngularVelocity.LengthSquared() < 0.001f;
        _stillFor = isStill && !isRidden && !isFalling && isSimulated ? _stillFor + Host.Time.FixedDelta : 0;
        if (_stillFor < 0.5f)
            return false;

        _stillFor = 0;
        Rigidbody.Sleep();
        return true;
    }

    /// <summary>What is left of a body's speed along an axis.</summary>
    protected static void Damp(Body body, Vector3 axis, float share) =>
        body.Velocity += axis * (Vector3.Dot(body.Velocity, axis) * (share - 1));

    protected static Vector3 Across(Vector3 vector, Vector3 axis) => vector - axis * Vector3.Dot(vector, axis);

    /// <summary>Radians, positive clockwise as seen along the axis.</summary>
    protected static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        MathF.Atan2(Vector3.Dot(Vector3.Cross(from, to), axis), Vector3.Dot(from, to));

    /// <summary>1 from the speed on at which it steers least and leans most.</summary>
    private float SpeedShare(in SteerData steer) =>
        Math.Min(Speed / Math.Max(MaxSpeed * Math.Max(steer.MaxSpeedFactor, 0.01f), 1), 1);

    private void Raise()
    {
        var ahead = Rigidbody.Forward.X0Z();
        var lift = Rigidbody.Up.Y < 0.7f ? 0.15f : 0;
        Rigidbody.AngularVelocity = Vector3.Zero;
        Rigidbody.Teleport(Rigidbody.Position + Vector3.UnitY * lift,
            Rotations.Look(ahead.LengthSquared() < 0.001f ? Vector3.UnitZ : ahead));
        _upsideDownFor = 0;
    }
}
