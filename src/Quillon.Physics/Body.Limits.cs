using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Quillon.Physics;

/// <summary>What a body asks of the solver beyond the settings of its world.</summary>
public sealed partial class Body
{
    private Vector3 _velocityBefore;

    /// <summary>
    /// More make its joints stiffer. The solver has one count for everything, so it takes the greatest that a moving body
    /// asks for; the same goes for the next.
    /// </summary>
    public int SolverIterations { get; set; }

    public int SolverVelocityIterations { get; set; }

    /// <summary>Metres per second at which it is pushed out of something that it is stuck in.</summary>
    public float MaxDepenetrationVelocity { get; set; } = float.PositiveInfinity;

    /// <summary>Metres per second at which it rises: what two others squeeze would fly away like a pip.</summary>
    public float MaxRise { get; set; } = float.PositiveInfinity;

    /// <summary>The solver pushes bodies apart without giving them speed: that is the part of a step which no speed explains.</summary>
    private void LimitDepenetration(RigidBody solver)
    {
        if (float.IsPositiveInfinity(MaxDepenetrationVelocity))
            return;

        var delta = Host.Time.FixedDelta;
        var beyond = (Vector3)solver.Position - CenterAt(_before.Position, _before.Rotation) - _velocityBefore * delta;
        var change = (Velocity - _velocityBefore) * delta;
        var pushed = beyond - change * Math.Clamp(Vector3.Dot(beyond, change) / Math.Max(change.LengthSquared(), 1e-12f), 0, 1);
        var excess = pushed.Length() - MaxDepenetrationVelocity * delta;
        if (excess > 0)
            solver.Position -= (JVector)(Vector3.Normalize(pushed) * excess);
    }
}
