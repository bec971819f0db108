using System.Numerics;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>How it goes on without a rider, and how it gets up again.</summary>
public sealed partial class ArcadeMotoController
{
    private bool _isFreeRolling;
    private Vector3 _freeRollVelocity;
    private float _freeRollHold;
    private float _upsideDownFor;

    /// <summary>The rider has left it at speed: it goes on alone, slides and lies down.</summary>
    public void CrashOnDismount()
    {
        IsCrashed = true;
        if (_isFreeRolling)
            return;

        _isFreeRolling = true;
        (_freeRollVelocity, _freeRollHold) = (Velocity.X0Z(), _tuning.Impact.DismountVelocityHold);
    }

    /// <summary>Somebody gets on.</summary>
    public void ResetCrashState()
    {
        IsCrashed = _isFreeRolling = false;
        _freeRollHold = 0;
        Raise();
    }

    public override void AbsorbLanding(float verticalVelocityDamping, float angularVelocityDamping)
    {
        var up = Rigidbody.Up;
        Rigidbody.Velocity += up * (Vector3.Dot(Velocity, up) * (verticalVelocityDamping - 1));
        Rigidbody.AngularVelocity *= angularVelocityDamping;
    }

    private void HoldFreeRoll(float delta)
    {
        if (_freeRollHold <= 0)
        {
            Collapse(delta);
            return;
        }

        _freeRollHold -= delta;
        if (Velocity.X0Z().LengthSquared() < _freeRollVelocity.LengthSquared())
            Rigidbody.Velocity = _freeRollVelocity with { Y = Velocity.Y };
    }

    /// <summary>It tips to the side where it leans already, and skids to a halt.</summary>
    private void Collapse(float delta)
    {
        if (IsUpright)
            Rigidbody.AddAngularAcceleration(Rigidbody.Forward
                * (_tuning.Impact.CrashTipTorque * (Rigidbody.Right.Y >= 0 ? 1 : -1)));
        else
            SlowDown(_tuning.Impact.CrashDrag * delta);
    }

    /// <summary>Nobody wants to find it on its head.</summary>
    private void StandUpAgain(float delta)
    {
        _upsideDownFor = Rigidbody.Up.Y < -0.94f && Speed <= Constants.Vehicles.ResetSpeedThreshold ? _upsideDownFor + delta : 0;
        if (_upsideDownFor > Constants.Vehicles.ResetCooldown)
            Raise();
    }

    private void Raise()
    {
        var ahead = Rigidbody.Forward.X0Z();
        if (ahead.LengthSquared() < 0.001f)
            ahead = Vector3.UnitZ;
        var lift = IsUpright ? 0 : 0.3f;
        Rigidbody.AngularVelocity = Vector3.Zero;
        Rigidbody.Teleport(Rigidbody.Position + Vector3.UnitY * lift, Rotations.Look(ahead));
        _upsideDownFor = 0;
    }
}
