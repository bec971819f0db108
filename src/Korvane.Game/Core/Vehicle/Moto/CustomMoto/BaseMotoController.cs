using System.Numerics;
using Quillon;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>What the rest of the game sees of a motorcycle's physics: pedals, flags and measured speeds.</summary>
public abstract class BaseMotoController : Component
{
    private const float WindPerKmh = 0.0033f;

    public Body Rigidbody => field ??= Object.Get<Body>();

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

    /// <summary>The last jolt of the front wheel, which shakes the rider.</summary>
    public Vector3 FrontWheelVelocityDifference { get; protected set; }

    /// <summary>Degrees against the ground, negative to the right.</summary>
    public float CurrentLeanAngle { get; protected set; }

    /// <summary>It ran into something, with this velocity.</summary>
    public event Action<Vector3>? ImpactDetected;

    public abstract void SetControlData(MotoControlData controlData);
    public abstract void SetSink(bool isActive);

    /// <summary>A hard landing takes most of its speed downwards, and its spin.</summary>
    public abstract void AbsorbLanding(float verticalVelocityDamping, float angularVelocityDamping);

    public void SetParkInput() => ApplyInputs(new CarInput(0, 0, 0, Handbrake: 1));

    public float GetBreakVolume() =>
        HasHandbrakeInput || HasBrakeInput && !IsReversing ? NormalizedSpeed : 0;

    public float GetWindVolume() => Math.Clamp(Speed * WindPerKmh, 0, 1) * 0.5f;

    protected void ApplyInputs(CarInput inputs) => (ThrottleInput, BrakeInput, HandbrakeInput, SteerInput) =
        (inputs.Throttle, inputs.Brake, inputs.Handbrake, inputs.Steer);

    protected void ReportImpact(Vector3 impactVelocity) => ImpactDetected?.Invoke(impactVelocity);
}
