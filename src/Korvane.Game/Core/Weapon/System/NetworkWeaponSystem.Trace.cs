/*
 * Follows a bullet from one hit to the next, until it meets nothing, a hit box or something that
 * lets it through no further. Each segment overwrites shootData, so the caller gets the muzzle and
 * the last point reached. A weapon must be in the hand.
 */
using Korvane.Game.Core.Player.HitBox;
using Quillon.Physics;

namespace Korvane.Game.Core.Weapon.System;

public sealed partial class NetworkWeaponSystem
{
    private const int MostSegments = 64; // of one bullet, through doors and glass

    public void FireRaycastWithHitSurfaces(Vector3 origin, Vector3 direction, ref ShootData shootData, bool sendHit) =>
        FireRaycastWithHitSurfaces(origin, direction, ref shootData, _fireMaxDistance, sendHit);

    public void FireRaycastWithHitSurfaces(Vector3 origin, Vector3 direction, ref ShootData shootData, float maxDistance, bool sendHit)
    {
        var (world, weapon) = (Host.Get<PhysicsWorld>(), Weapon!);
        for (var segment = 0; segment < MostSegments; segment++)
        {
            if (!world.Ray(origin, direction, out var hit, maxDistance, RaycastConfig.FireMask))
            {
                shootData = new(weapon.ShootPoint.Position, origin + direction * maxDistance);
                return;
            }

            shootData = new(weapon.ShootPoint.Position, hit.Point);
            weapon.PlaySurfaceHit(hit);
            if (hit.Object.Find<IHitBox>() is { } body)
            {
                if (sendHit)
                    SendHit(body, hit.Point, direction);
                return;
            }

            var target = hit.Object.Find<IHitTarget>() ?? hit.Body?.Object.Find<IHitTarget>();
            // TryPass moves the origin just behind the hit and shortens the range: 500 with a hit
            // at 20 leaves 480. Without a target the result is null, which ends the bullet like a
            // refusal.
            if (target?.ProcessHit(new(hit, direction, weapon.Config.Damage)).TryPass(hit, direction, ref origin, ref maxDistance) != true)
                return;
        }
    }
}
