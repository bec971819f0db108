using Korvane.Game.Core.Props.Destructible;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Can throw its rider.</summary>
public interface ICrashable
{
    /// <summary>Carries the velocity with which the rider flies.</summary>
    event Action<Vector3>? Crashed;
}

public sealed record CrashBehaviourConfig
{
    /// <summary>Newton seconds that the rider takes.</summary>
    public float ImpactThreshold { get; init; } = MathF.Sqrt(20_000);

    /// <summary>Metres per second that the rider gets at most.</summary>
    public float MaxVelocityOnCrash { get; init; } = 10;

    /// <summary>Cosine of the lean up to which a hard blow from below is a landing.</summary>
    public float MinUprightDot { get; init; } = 0.5f;

    /// <summary>The same of the angle between the blow and the motorcycle.</summary>
    public float MinLandingNormalDot { get; init; } = 0.7f;

    /// <summary>Degrees from upright at which it lies.</summary>
    public float CrashRollAngle { get; init; } = 65;

    /// <summary>Shares of its speed downwards and of its spin that are left after a landing.</summary>
    public float LandingVerticalVelocityDamping { get; init; }

    public float LandingAngularVelocityDamping { get; init; } = 0.1f;
}

/// <summary>Tells a hard landing, which the springs take, from a crash.</summary>
public sealed class CrashBehaviour : ICrashable, IDisposable
{
    private readonly BaseMotoController _controller;
    private readonly CrashBehaviourConfig _config;

    public CrashBehaviour(BaseMotoController controller, CrashBehaviourConfig config)
    {
        (_controller, _config) = (controller, config);
        controller.Rigidbody.ContactStarted += OnContact;
        controller.ImpactDetected += OnImpact;
    }

    public event Action<Vector3>? Crashed;

    public void Dispose()
    {
        _controller.Rigidbody.ContactStarted -= OnContact;
        _controller.ImpactDetected -= OnImpact;
    }

    private void OnImpact(Vector3 velocity)
    {
        if (!_controller.IsCrashed)
            Crash(velocity);
    }

    private void OnContact(in Contact contact)
    {
        if (!_controller.IsCrashed && !IsRolledOver())
        {
            if (PropProxy.FeltBy(_controller.Rigidbody, contact) <= _config.ImpactThreshold)
                return;

            if (IsWheelsLanding(contact))
            {
                _controller.AbsorbLanding(_config.LandingVerticalVelocityDamping, _config.LandingAngularVelocityDamping);
                return;
            }
        }

        Crash(_controller.Velocity);
    }

    private bool IsRolledOver()
    {
        var (up, forward) = (_controller.Rigidbody.Up, _controller.Rigidbody.Forward);
        var upright = Vector3.UnitY - forward * forward.Y;
        return upright.LengthSquared() >= 0.01f // else it points straight up or down
            && Vector3.Dot(Vector3.Normalize(upright), up) <= MathF.Cos(_config.CrashRollAngle * MathF.PI / 180);
    }

    private bool IsWheelsLanding(in Contact contact)
    {
        var up = _controller.Rigidbody.Up;
        return up.Y >= _config.MinUprightDot && Vector3.Dot(contact.Normal, up) >= _config.MinLandingNormalDot;
    }

    private void Crash(Vector3 velocity)
    {
        _controller.IsCrashed = true;
        var speed = velocity.Length();
        Crashed?.Invoke(speed > _config.MaxVelocityOnCrash ? velocity * (_config.MaxVelocityOnCrash / speed) : velocity);
    }
}
