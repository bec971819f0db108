using Korvane.Game.Infrastructure.Extensions;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>How it goes on without a rider, and how it gets up again.</summary>
public sealed partial class ArcadeMotoController
{
    private bool _isFreeRolling;
    private Vector3 _freeRollVelocity;
    private double _freeRollUntil; // by the clock, so that one which was stopped meanwhile doesn't race on
    private bool _areWheelCollidersEnabled;
    private PhysicsMaterial? _slideMaterial; // made at the first crash

    /// <summary>The rider has left it at speed: it goes on alone, slides and lies down.</summary>
    public override void CrashOnDismount()
    {
        IsCrashed = true;
        if (_isFreeRolling)
            return;

        _isFreeRolling = true;
        (_freeRollVelocity, _freeRollUntil) = (Velocity.X0Z(), Host.Time.ScaledTime + Tuning.Impact.DismountVelocityHold);
        _slideMaterial ??= new($"{Object.Name}_CrashSlide") { Friction = Tuning.Impact.CrashFriction, FrictionRule = CombineRule.Minimum };
        Slide(_slideMaterial, Tuning.Impact.CrashMaxDepenetrationVelocity);
    }

    public override void ResetCrashState()
    {
        _isFreeRolling = false;
        Slide(PhysicsMaterial.Default, float.PositiveInfinity);
        base.ResetCrashState();
    }

    public override void AbsorbLanding(float verticalVelocityDamping, float angularVelocityDamping)
    {
        Damp(Rigidbody, Rigidbody.Up, verticalVelocityDamping);
        Rigidbody.AngularVelocity *= angularVelocityDamping;
    }

    private void HoldFreeRoll(float delta)
    {
        if (Host.Time.ScaledTime >= _freeRollUntil)
            Collapse(delta);
        else if (Velocity.X0Z().LengthSquared() < _freeRollVelocity.LengthSquared())
            Rigidbody.Velocity = _freeRollVelocity with { Y = Velocity.Y };
    }

    /// <summary>It tips to the side where it leans already, and skids to a halt.</summary>
    private void Collapse(float delta)
    {
        if (IsUpright)
            Rigidbody.AddAngularAcceleration(Rigidbody.Forward
                * (Tuning.Impact.CrashTipTorque * (Rigidbody.Right.Y >= 0 ? 1 : -1)));
        else
            SlowDown(Tuning.Impact.CrashDrag * delta);
    }

    private void Slide(PhysicsMaterial tyres, float maxDepenetrationVelocity)
    {
        Rigidbody.MaxDepenetrationVelocity = maxDepenetrationVelocity;
        SwitchWheelColliders(false); // they come back in the next step, with the new material
        foreach (var wheel in _rig.WheelColliders ?? [])
            wheel.Material = tyres;
    }

    private void SwitchWheelColliders(bool areOn)
    {
        if (_areWheelCollidersEnabled == areOn)
            return;

        _areWheelCollidersEnabled = areOn;
        foreach (var wheel in _rig.WheelColliders)
            wheel.Enabled = areOn;
    }
}
