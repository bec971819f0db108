/*
 * Answers a hit with the shared full-penetration result, unless a derived class overrides
 * ProcessHit.
 */
namespace Korvane.Game.Core.Weapon.System;

/// <summary>Never stops a bullet.</summary>
public class HitTargetMarker : Component, IHitTarget
{
    public virtual HitResultData ProcessHit(HitData hit) => HitResultData.FullPenetrateData;
}
