using Quillon.Physics;
using Quillon.Physics.Joints;

namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>A motorcycle as it is built: two wheels on hinges, each on a sprung arm. The joints are off until a controller wants them.</summary>
public sealed record MotoPhysics
{
    /// <summary>Turns about its own y axis.</summary>
    public Transform? Handlebar { get; init; }

    /// <summary>Of the frame.</summary>
    public Collider? Collider { get; init; }

    public Body? FrontWheel { get; init; }
    public Body? RearWheel { get; init; }

    /// <summary>On the body of an arm, like the next.</summary>
    public Strut? FrontSuspention { get; init; }

    public Strut? RearSuspention { get; init; }
    public Hinge? FrontWheelJoint { get; init; }
    public Hinge? RearWheelJoint { get; init; }
    public Vector3 CenterOfMassOffset { get; init; }

    /// <summary>Wheels and arms, as far as they are there.</summary>
    public IEnumerable<Body> Bodies =>
        new[] { FrontWheel, RearWheel, FrontSuspention?.Object.Find<Body>(), RearSuspention?.Object.Find<Body>() }.OfType<Body>();

    public static float RadiusOf(Body wheel)
    {
        var scale = Vector3.Abs(wheel.Transform.Scale);
        return wheel.Object.Find<SphereCollider>()?.Radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z)) ?? 0.24f;
    }
}
