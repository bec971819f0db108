/*
 * Decides from boxes whether a bullet passes the point it has hit, and how far it flies behind it.
 * CalculatePenetration first looks for the point in the penetrable boxes, then sends a ray against
 * the armour. Both tests turn their input into the axes of the box, where its faces lie at plus
 * and minus HalfExtents.
 */
namespace Korvane.Game.Core.Weapon.System;

/// <param name="InverseLocalRotation">Turns what is seen from the target into the axes of the box.</param>
public readonly record struct PenetrableBoxData(Vector3 LocalCenter, Quaternion InverseLocalRotation, Vector3 HalfExtents)
{
    /// <summary>
    /// Takes the full size of an unturned box: 2 by 1 by 0.2 gives half extents of 1, 0.5 and 0.1.
    /// </summary>
    public PenetrableBoxData(Vector3 center, Vector3 size) : this(center, Quaternion.Identity, size / 2) { }
}

/// <summary>Which parts of a thing a bullet passes. All is seen from that thing.</summary>
public static class PenetrableUtils
{
    /// <summary>
    /// Stands in for a zero component, since a start exactly on a face would otherwise give 0 / 0,
    /// which is NaN.
    /// </summary>
    private const float AlmostParallel = 0.0001f;

    public static HitResultData CalculatePenetration(
        Vector3 point, Vector3 direction, IReadOnlyList<PenetrableBoxData> penetrable, IReadOnlyList<PenetrableBoxData> armor)
    {
        if (!IsPointInBoxes(point, penetrable))
            return HitResultData.NotPenetrateData;

        // The distance counts only if armour is met; otherwise the bullet keeps what is left of
        // its range.
        var isArmored = IsRayIntersectsBoxes(point, direction, armor, out var distance);
        return new(CanPenetrate: true, isArmored, distance);
    }

    public static bool IsPointInBoxes(Vector3 point, IReadOnlyList<PenetrableBoxData> boxes)
    {
        for (var i = 0; i < boxes.Count; i++)
        {
            if (IsPointInBox(point, boxes[i]))
                return true;
        }

        return false;
    }

    /// <summary>The first that is met in the order of the list, which need not be the nearest.</summary>
    public static bool IsRayIntersectsBoxes(Vector3 origin, Vector3 direction, IReadOnlyList<PenetrableBoxData> boxes, out float distance)
    {
        for (var i = 0; i < boxes.Count; i++)
        {
            if (RayIntersectsBox(origin, direction, boxes[i], out distance))
                return true;
        }

        distance = 0;
        return false;
    }

    /// <summary>Its faces belong to it.</summary>
    public static bool IsPointInBox(Vector3 point, in PenetrableBoxData box)
    {
        // The absolute value lets one comparison for each axis cover both opposite faces.
        var local = Vector3.Abs(Vector3.Transform(point - box.LocalCenter, box.InverseLocalRotation));
        return local.X <= box.HalfExtents.X && local.Y <= box.HalfExtents.Y && local.Z <= box.HalfExtents.Z;
    }

    /// <param name="distance">0 from inside.</param>
    public static bool RayIntersectsBox(Vector3 origin, Vector3 direction, in PenetrableBoxData box, out float distance)
    {
        var from = Vector3.Transform(origin - box.LocalCenter, box.InverseLocalRotation);
        var way = Vector3.Transform(direction, box.InverseLocalRotation);
        way = new(Slanted(way.X), Slanted(way.Y), Slanted(way.Z));
        var (one, other) = ((-box.HalfExtents - from) / way, (box.HalfExtents - from) / way);
        var (near, far) = (Vector3.Min(one, other), Vector3.Max(one, other));
        // The ray is inside once it has entered on all three axes, and outside as soon as it
        // leaves on one. With half extents of 1, a start at X = -3 and a way along +X, entry is 2
        // and exit is 4, so the distance is 2. From the centre entry is -1, which gives 0.
        var entry = Math.Max(near.X, Math.Max(near.Y, near.Z));
        var exit = Math.Min(far.X, Math.Min(far.Y, far.Z));
        // A negative exit means that the box lies behind the start.
        var isMet = exit > 0 && entry <= exit;
        distance = isMet && entry >= 0 ? entry : 0;
        return isMet;
    }

    private static float Slanted(float component) => component == 0 ? AlmostParallel : component;
}
