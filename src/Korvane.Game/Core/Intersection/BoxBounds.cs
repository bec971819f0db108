/*
 * Gives an object a box in its own space, and tells how far a point lies from it or where the box
 * stands in the world.
 */
using Quillon.Maths;

namespace Korvane.Game.Core.Intersection;

public interface IBoxBounded
{
    BoxBoundsData LocalBoxBoundsData { get; }
    BoxBoundsData GetWordBoundsData();
}

/// <summary>The room that an object takes.</summary>
public sealed class BoxBounds : Component, IBoxBounded
{
    public BoxBoundsData LocalBoxBoundsData { get; private set; }

    public void SetBounds(BoxBoundsData bounds) => LocalBoxBoundsData = bounds;

    /// <summary>From its nearest side; 0 inside.</summary>
    public float MetresTo(Vector3 place)
    {
        var (box, half) = (LocalBoxBoundsData, LocalBoxBoundsData.Scale / 2);
        // In the box's own axes, clamping gives the nearest point: with half edge 2, x = 5 becomes
        // 2, so 3 away.
        var seen = Vector3.Transform(Transform.ToLocalPoint(place) - box.Center, Quaternion.Conjugate(Rotations.FromEuler(box.Angles)));
        return Vector3.Distance(seen, Vector3.Clamp(seen, -half, half));
    }

    public BoxBoundsData GetWordBoundsData() =>
        LocalBoxBoundsData.GetWorldSpaceBoundsData(Transform.Position, Transform.Rotation);
}
