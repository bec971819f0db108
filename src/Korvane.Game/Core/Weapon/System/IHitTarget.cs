using Quillon.Physics;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>Decides itself what becomes of a bullet that hits it.</summary>
public interface IHitTarget
{
    HitResultData ProcessHit(HitData hit);
}

/// <param name="Direction">Of the ray.</param>
public readonly record struct HitData(Hit Hit, Vector3 Direction, float Damage);

/// <param name="Distance">How far the bullet still flies, when that has changed.</param>
public readonly record struct HitResultData(bool CanPenetrate, bool DistanceChanged = false, float Distance = 0)
{
    /// <summary>It flies on as if nothing had been there.</summary>
    public static readonly HitResultData FullPenetrateData = new(CanPenetrate: true);

    public static readonly HitResultData NotPenetrateData = new(CanPenetrate: false);

    /// <summary>Leads a ray on behind what it has hit, as far as it still goes. False when it ends there.</summary>
    public bool TryPass(in Hit hit, Vector3 direction, ref Vector3 origin, ref float distance)
    {
        const float Step = 0.01f; // metres
        if (!CanPenetrate)
            return false;

        distance = DistanceChanged ? Distance : distance - hit.Distance;
        origin = hit.Point + direction * Step;
        return true;
    }
}
