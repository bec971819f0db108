using Korvane.Game.Core.Weapon.System;

namespace Korvane.Game.Core.Props;

/// <summary>A thing of the city that can be pushed and shot. Nothing of that goes over the network.</summary>
public interface IEnvironmentProp : IHitTarget
{
    Transform Transform { get; }

    /// <summary>Bullets go on behind it.</summary>
    bool ShotThrough { get; }

    /// <summary>Somebody on foot has run into it. In newton seconds, like the next one.</summary>
    void ApplyForce(Vector3 force);

    void ApplyBulletImpact(Vector3 force);
}

/// <summary>It stands fast until something knocks it over.</summary>
public interface IDormantProp : IEnvironmentProp
{
    float Mass { get; }
}

internal static class EnvironmentPropExtensions
{
    /// <summary>What a bullet does to any of them.</summary>
    public static HitResultData Take(this IEnvironmentProp prop, HitData hit)
    {
        prop.ApplyBulletImpact(hit.Direction * hit.Damage);
        return prop.ShotThrough ? HitResultData.FullPenetrateData : HitResultData.NotPenetrateData;
    }
}
