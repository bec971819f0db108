using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Infrastructure.GroundRaycast;

/// <summary>Sets things down on the ground beneath them and leans them with the slope.</summary>
public sealed class GroundAligner : Component
{
    /// <summary>Without any, the object itself.</summary>
    public IReadOnlyList<Transform> Targets { get; init; } = [];

    public LayerMask GroundMask { get; init; } = LayerMask.Of(Layers.Default);

    /// <summary>Metres above the object where the search begins.</summary>
    public float RayHeight { get; init; } = 0.5f;

    /// <summary>Metres below the object where it ends.</summary>
    public float MaxGroundDistance { get; init; } = 1;

    /// <summary>Degrees; on steeper ground things stand upright.</summary>
    public float MaxGroundAngle { get; init; } = 60;

    /// <summary>Metres kept from the surface.</summary>
    public float GroundOffset { get; init; }

    public bool AlignPosition { get; init; } = true;
    public bool AlignRotation { get; init; } = true;
    public bool AlignOnAwake { get; init; } = true;

    public void Align()
    {
        if (Targets.Count == 0)
            AlignTarget(Transform);
        foreach (var target in Targets)
            AlignTarget(target);
    }

    /// <summary>False without ground; then nothing moves.</summary>
    public bool AlignTarget(Transform target)
    {
        if (!Host.Get<PhysicsWorld>().Ray(target.Position + Vector3.UnitY * RayHeight, -Vector3.UnitY, out var hit,
            RayHeight + MaxGroundDistance, GroundMask))
            return false;

        if (AlignPosition)
            target.Position = hit.Point + hit.Normal * GroundOffset;
        if (AlignRotation && hit.Normal.Y >= MathF.Cos(MaxGroundAngle * MathF.PI / 180))
            target.Rotation = Rotations.Between(Vector3.UnitY, hit.Normal) * target.Rotation;
        return true;
    }

    protected override void OnFirstActive()
    {
        if (AlignOnAwake)
            Align();
    }
}
