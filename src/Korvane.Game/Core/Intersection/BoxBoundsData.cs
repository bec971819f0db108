using Quillon.Maths;

namespace Korvane.Game.Core.Intersection;

/// <summary>A box that may be turned, in the space of its owner or in the world.</summary>
/// <param name="Angles">Degrees.</param>
/// <param name="Scale">Whole edges, not half.</param>
public readonly record struct BoxBoundsData(Vector3 Center, Vector3 Angles, Vector3 Scale)
{
    public BoxBoundsData GetWorldSpaceBoundsData(Vector3 position, Quaternion rotation) => new(
        position + Vector3.Transform(Center, rotation),
        Rotations.ToEuler(rotation * Rotations.FromEuler(Angles)),
        Scale);
}
