using System.Numerics;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Inhabitants;
using Quillon;

namespace Korvane.LocalWorld.Weapons;

/// <summary>
/// Believes a shot as far as weapon, rounds, time and place allow it, and one hit for each. Who claims more is refused and
/// stands in the log.
/// </summary>
public sealed class Shots(Stores stores, Situations situations, IInventoryItemsConfigService items, StreetLife street, AuditLog log, Clock time)
{
    private const float IntervalTolerance = 0.9f, ReloadTolerance = 0.9f, DistanceTolerance = 3;

    /// <summary>Seconds: a slow line lets shots arrive in a bunch, and a hit after its shot.</summary>
    private const double Bunch = 0.5, HitLifetime = 1;

    /// <summary>Believed and shown to everybody around. A hit comes later.</summary>
    public event Action<WorldPlayer, WeaponInventoryItemConfig, ShootData>? Fired;

    public void Fire(WorldPlayer player, ShootData shot)
    {
        var (system, trigger) = (player.Get<NetworkWeaponSystem>(), player.Visit<Trigger>());
        if (items.GetInventoryItemConfig(system.WeaponId) is not WeaponInventoryItemConfig weapon)
            return; // put away while the shot was on its way

        if (Check(player, weapon, trigger, shot) is { } fault)
        {
            log.Suspect(player, "shot", $"a shot {fault}");
            stores.ShowAgain(player.Holder); // the client has guessed the rounds
            return;
        }

        if (stores.Change(player, bag => bag.TrySpendWeaponAmmo(weapon.Id)) != EInventoryChangeResult.Success)
        {
            log.Suspect(player, "shot", "a shot without a round");
            return;
        }

        trigger.Due = Math.Max(trigger.Due, time.RealTime - Bunch) + weapon.Weapon.FireInterval * IntervalTolerance;
        (trigger.Fired, trigger.Shot) = (time.RealTime, shot);
        system.Server.RpcFire(shot);
        street.HearShot(player.Position);
        Fired?.Invoke(player, weapon, shot);
    }

    /// <summary>The last shot has met somebody.</summary>
    public void Hit(WorldPlayer player, NetworkHitData hit)
    {
        var (system, trigger) = (player.Get<NetworkWeaponSystem>(), player.Visit<Trigger>());
        if (items.GetInventoryItemConfig(system.WeaponId) is not WeaponInventoryItemConfig weapon)
            return;

        if (trigger.Shot is not { } shot || time.RealTime - trigger.Fired > HitLifetime)
        {
            log.Suspect(player, "shot", "a hit without a shot");
            return;
        }

        trigger.Shot = null;
        if (!(Vector3.Distance(shot.Destination, hit.Point) <= DistanceTolerance))
        {
            log.Suspect(player, "shot", "a hit beside the shot");
            return;
        }

        player.Get<NetworkHitter>().FirearmHit(weapon, hit with
        {
            Instigator = player.Object!.NetId, HitAction = EHitAction.Damage, HitType = EHitType.Firearm,
            Direction = WayOf(shot),
        }, RangeOf(weapon) + DistanceTolerance);
    }

    /// <summary>Nobody fills a clip faster than hands can.</summary>
    public bool MayReload(WorldPlayer player, WeaponInventoryItemConfig weapon)
    {
        if (time.RealTime - player.Visit<Trigger>().Fired >= weapon.Weapon.ReloadInterval * ReloadTolerance - Bunch)
            return true;

        log.Suspect(player, "shot", "a full clip too soon");
        return false;
    }

    private static float RangeOf(WeaponInventoryItemConfig weapon) =>
        weapon.Weapon.FireMaxDistance > 0 ? weapon.Weapon.FireMaxDistance : new RaycastConfig().FireMaxDistance;

    private static Vector3 WayOf(ShootData shot) =>
        shot.Destination == shot.Origin ? Vector3.UnitZ : Vector3.Normalize(shot.Destination - shot.Origin);

    private string? Check(WorldPlayer player, WeaponInventoryItemConfig weapon, Trigger trigger, ShootData shot)
    {
        if (situations.Check(player, EPossibility.WeaponHandle) is not null)
            return "that the player may not fire";
        if (Math.Max(trigger.Due, time.RealTime - Bunch) > time.RealTime)
            return "too soon after the last";
        if (!(Vector3.Distance(shot.Origin, player.Position) <= DistanceTolerance + 1))
            return "from somewhere else";
        return Vector3.Distance(shot.Origin, shot.Destination) <= RangeOf(weapon) * 1.1f + DistanceTolerance ? null : "out of range";
    }

    private sealed class Trigger
    {
        /// <summary>When the next shot may come, if none was held up on its way.</summary>
        public double Due { get; set; }

        public double Fired { get; set; } = double.NegativeInfinity;

        /// <summary>Null once it has met somebody.</summary>
        public ShootData? Shot { get; set; }
    }
}
