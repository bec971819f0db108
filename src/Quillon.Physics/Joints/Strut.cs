using System.Numerics;
using Jitter2.Dynamics.Constraints;

namespace Quillon.Physics.Joints;

/// <summary>
/// The leg of a wheel: this object's body slides along an axis of another one against a spring, and is steered about that
/// axis. The pose in which it is switched on is its zero.
/// </summary>
public sealed class Strut : Component, IFixedUpdate
{
    private PointOnLine? _rail; // both are null while it is switched off
    private AngularServo? _steering;
    private Body _own = null!; // set while it is on, like the rest
    private Quaternion _zero;
    private Vector3 _carriedAxis, _carriedPlace;

    /// <summary>What it carries. Set before it is switched on.</summary>
    public Body? Connected { get; set; }

    /// <summary>In this object's space, towards what it carries.</summary>
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// <summary>Metres to either side of its zero.</summary>
    public float Travel { get; set; } = 0.1f;

    /// <summary>Newtons at its zero, and for each metre and each metre per second from there.</summary>
    public float Preload { get; set; }

    public float Spring { get; set; } = 15_000;
    public float Damper { get; set; } = 1_000;

    /// <summary>Degrees, clockwise as seen against the axis.</summary>
    public float TargetAngle { get; set; }

    /// <summary>Metres that it is pushed in.</summary>
    public float Compression { get; private set; }

    public void FixedUpdate(float delta)
    {
        if (_rail is not { IsValid: true } || _own.IsAsleep || Connected is not { IsOn: true } carried)
            return;

        var axis = Vector3.Transform(_carriedAxis, carried.Rotation);
        var place = carried.Position + Vector3.Transform(_carriedPlace, carried.Rotation);
        Compression = Vector3.Dot(_own.Position - place, axis);
        var speed = Vector3.Dot(_own.Velocity - carried.VelocityAt(_own.Position), axis);
        var impulse = axis * (Math.Max(Preload + Spring * Compression + Damper * speed, 0) * delta);
        carried.AddImpulseAt(impulse, _own.Position);
        _own.AddImpulse(-impulse);
        _steering!.TargetRelativeOrientation = Quaternion.CreateFromAxisAngle(_carriedAxis, TargetAngle * MathF.PI / 180) * _zero;
    }

    protected override void OnEnabled()
    {
        var carried = Connected ?? throw new InvalidOperationException($"The strut of '{Object}' carries nothing");
        var solver = Host.Get<PhysicsWorld>().Solver;
        _own = Object.Get<Body>();
        var (axis, back) = (Vector3.Transform(Vector3.Normalize(Axis), _own.Rotation), Quaternion.Conjugate(carried.Rotation));
        (_zero, _carriedAxis) = (back * _own.Rotation, Vector3.Transform(axis, back));
        _carriedPlace = Vector3.Transform(_own.Position - carried.Position, back);

        _rail = solver.CreateConstraint<PointOnLine>(carried.Solver, _own.Solver);
        _rail.Initialize(axis, _own.Position, _own.Position, new LinearLimit(-Travel, Travel));
        _steering = solver.CreateConstraint<AngularServo>(carried.Solver, _own.Solver);
        _steering.Initialize(_zero);
        _steering.MaximumTorque = float.MaxValue;
    }

    protected override void OnDisabled()
    {
        // A removed body has taken its joints along.
        foreach (var constraint in (ReadOnlySpan<Constraint?>)[_rail, _steering])
        {
            if (constraint is { IsValid: true })
                Host.Get<PhysicsWorld>().Solver.Remove(constraint);
        }

        (_rail, _steering) = (null, null);
    }
}
