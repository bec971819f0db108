using Korvane.Game.Core.Props;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>Stops a motorcycle at walls that are too high to ride onto. Its wheels would pass right through them.</summary>
public sealed class MotoWallGuard(PhysicsWorld world, Body body, MotoTuning tuning)
{
    private readonly Hit[] _hits = new Hit[8];

    /// <summary>Metres per second that the wall has taken; 0 when there was none.</summary>
    public float Apply(in MotoProbeResult wheel, float wheelRadius, float delta, out Vector3 normal)
    {
        normal = default;
        var data = tuning.WallGuard;
        var flat = body.Velocity.X0Z();
        var speed = flat.Length();
        if (!data.Enabled || !wheel.HasContact || speed < data.MinSpeed)
            return 0;

        // The ball passes over every step that the wheel can climb.
        var radius = Math.Max(data.RadiusScale * wheelRadius, 0.02f);
        var from = wheel.Anchor + body.Up * (radius + tuning.RiseAssist.MaxRise - wheel.Length);
        if (!TryFindWall(from, flat / speed, radius, speed * delta + data.Margin, out normal))
            return 0;

        var into = Vector3.Dot(body.Velocity, normal);
        if (into >= 0)
            return 0;

        body.Velocity -= normal * into;
        return -into;
    }

    private bool IsKnockableProp(Collider collider) =>
        collider.Object.Find<IDormantProp>() is { } prop && prop.Mass <= tuning.WallGuard.MaxIgnoredPropMass;

    /// <summary>Such as a bin that was knocked over and flies on ahead.</summary>
    private bool IsLoose(Collider collider) => collider.Body is { IsKinematic: false } body && body.Mass <= tuning.WallGuard.MaxIgnoredPropMass;

    private bool TryFindWall(Vector3 from, Vector3 direction, float radius, float distance, out Vector3 normal)
    {
        var (nearest, found) = (float.MaxValue, default(Vector3));
        var count = world.SphereCastAll(from, radius, direction, _hits, distance,
            new QueryFilter(LayerMask.Sturdy) { Ignore = body.Object });
        foreach (ref readonly var hit in _hits.AsSpan(0, count))
        {
            if (hit.Distance > 0 && hit.Distance < nearest && hit.Normal.Y <= tuning.WallGuard.MaxGroundNormal
                && !IsKnockableProp(hit.Collider) && !IsLoose(hit.Collider))
                (nearest, found) = (hit.Distance, hit.Normal);
        }

        normal = found;
        return nearest < float.MaxValue;
    }
}
