using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Update;
using Quillon.Physics;

namespace Korvane.Game.Core.Weapon.Aiming;

public sealed record WeaponObstacleDetectorConfig
{
    /// <summary>Metres from the shoulder that have to be free.</summary>
    public float Distance { get; init; } = 2;

    /// <summary>Seconds for which something has to be in the way.</summary>
    public float TimeToDetect { get; init; } = 0.25f;

    /// <summary>The shoulder, as seen from the player.</summary>
    public Vector3 PlayerOffset { get; init; } = new(0.2f, 1.5f, 0);

    /// <summary>Where a raised barrel points from. A friend may stand before it whom the shoulder clears.</summary>
    public Vector3 BarrelOffset { get; init; } = new(-0.1f, 1.5f, 0);

    /// <summary>Metres to both sides of the barrel in which nobody else may stand, since no hand is that steady.</summary>
    public float BarrelRoom { get; init; } = 0.15f;
}

public interface IWeaponObstacleDetector : IUpdatable
{
    bool IsObstacleDetected { get; }

    event Action<bool>? DetectedChanged;
}

/// <summary>Notices that something stands before the muzzle. One clear moment is enough to forget it. Whoever one aims at doesn't count.</summary>
public sealed class WeaponObstacleDetector(WeaponObstacleDetectorConfig config, RaycastConfig bullets, Transform player, AimService aim)
    : IWeaponObstacleDetector
{
    private float _seconds;

    public event Action<bool>? DetectedChanged;

    public bool IsObstacleDetected
    {
        get;
        private set
        {
            if (field == value)
                return;

            field = value;
            DetectedChanged?.Invoke(value);
        }
    }

    /// <summary>With each step of physics.</summary>
    public void BatchedUpdate()
    {
        _seconds = IsBlocked() ? _seconds + Host.Current.Time.Delta : 0;
        if (_seconds == 0)
            IsObstacleDetected = false;
        else if (_seconds > config.TimeToDetect)
            IsObstacleDetected = true;
    }

    private bool IsBlocked()
    {
        if (FindBefore(config.PlayerOffset) is { } thing && thing.Find<HitBox>()?.NetId != aim.SpottedId)
            return true;

        for (var side = -1; side <= 1; side++)
        {
            if (FindBefore(config.BarrelOffset + Vector3.UnitX * (side * config.BarrelRoom))?.Find<HitBox>() is { } somebody && somebody.NetId != aim.SpottedId)
                return true;
        }

        return false;
    }

    /// <param name="offset">As seen from the player.</param>
    private GameObject? FindBefore(Vector3 offset)
    {
        var from = player.ToWorldPoint(offset);
        return Host.Current.Get<PhysicsWorld>().Ray(from, AimService.WayTo(aim.LerpTargetPoint, from), out var hit, config.Distance,
            new QueryFilter(bullets.FireMask) { Ignore = player.Object }) ? hit.Object : null;
    }
}
