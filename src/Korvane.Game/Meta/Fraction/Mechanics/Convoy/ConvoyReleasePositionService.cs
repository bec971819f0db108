using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Physics;

namespace Korvane.Game.Meta.Fraction.Mechanics.Convoy;

public sealed record ConvoyReleasePositionServiceConfig
{
    /// <summary>All that belongs to people: it is neither in the way nor a floor.</summary>
    public LayerMask ExceptLayerMask { get; init; } = LayerMask.Of(Layers.Player, Layers.PlayerNoCollide, Layers.Ragdoll, Layers.HitBox);

    /// <summary>Metres above a place from which the ground is looked for.</summary>
    public float RaycastHeight { get; init; } = 1;

    public float RaycastDistance { get; init; } = 1.5f;

    /// <summary>Around the officer.</summary>
    public int DirectionCount { get; init; } = 20;
}

/// <summary>Finds where somebody stands after an escort: on walkable ground beside the officer, with nothing between the two.</summary>
public sealed class ConvoyReleasePositionService(GameConfig<ConvoyReleasePositionServiceConfig> config, PhysicsWorld physics)
{
    private const float SteepestSlope = 45, EyeHeight = 1.5f; // degrees, metres

    private static readonly float[] Rings = [1.2f, 1.4f, 1.6f, 1.8f, 2];

    private LayerMask Obstacles => new(LayerMask.All.Bits & ~config.Value.ExceptLayerMask.Bits);

    /// <param name="convoyPoint">Seen from the officer: the search begins in that direction.</param>
    /// <param name="place">The officer's own when it returns false.</param>
    public bool TryFindPosition(PlayerColliderData body, Transform officer, Vector3 convoyPoint, Vector3 current, out Vector3 place)
    {
        place = current;
        if (ValidateCandidate(body, officer.Position, current, out _))
            return true;

        var (centre, forward) = (officer.Position, officer.Forward);
        var ahead = forward * convoyPoint.Z + Vector3.Cross(Vector3.UnitY, forward) * convoyPoint.X;
        ahead = ahead.Length() > 1e-5f ? Vector3.Normalize(ahead) : Vector3.Zero;
        for (var i = 0; i < config.Value.DirectionCount; i++)
        {
            var steps = (i + 1) / 2 * (i % 2 == 0 ? -1 : 1); // straight on, then in turns to both sides
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, steps * MathF.Tau / config.Value.DirectionCount);
            foreach (var metres in Rings)
            {
                if (ValidateCandidate(body, officer.Position, centre + Vector3.Transform(ahead, turn) * metres, out place))
                    return true;
            }
        }

        place = officer.Position;
        return false;
    }

    private bool ValidateCandidate(PlayerColliderData body, Vector3 officer, Vector3 candidate, out Vector3 ground)
    {
        ground = candidate;
        if (!physics.Ray(candidate + Vector3.UnitY * config.Value.RaycastHeight, -Vector3.UnitY, out var hit, config.Value.RaycastDistance, Obstacles)
            || hit.Normal.Y < MathF.Cos(float.DegreesToRadians(SteepestSlope)))
            return false;

        // On a slope a round foot stands higher than its middle.
        ground = hit.Point;
        var low = ground + Vector3.UnitY * (body.Radius / hit.Normal.Y + body.SkinWidth);
        var eyes = Vector3.UnitY * EyeHeight;
        if (!physics.HasRoom(low, low + Vector3.UnitY * (body.Height - 2 * body.Radius), body.Radius, Obstacles))
        {
            Log.Message(" --- OverlapCapsule false");
            return false;
        }

        if (physics.IsBlocked(officer + eyes, ground + eyes, Obstacles))
        {
            Log.Message(" --- RaycastAll false");
            return false;
        }

        return true;
    }
}
