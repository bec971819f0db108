/*
 * Turns the synced weapon id into a weapon in the body's hand, and carries shots between the
 * machines. A new id, or the one found at client start, goes to Show, which puts the old weapon
 * away, takes out the new one and tells the listeners. The local player's trace gathers hits
 * through SendHit, and SendFire sends them off after the shot. On the other machines RpcFire plays
 * the shot again.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Weapon.Animation;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon.Network;

namespace Korvane.Game.Core.Weapon.System;

/// <inheritdoc cref="INetworkWeaponSystem"/>
public sealed partial class NetworkWeaponSystem : NetworkComponent, INetworkWeaponSystem
{
    /// <summary>
    /// Filled during a trace and emptied by SendFire; without that call the hits would go out with
    /// the next shot.
    /// </summary>
    private readonly List<NetworkHitData> _hits = [];
    private IInventoryItemsConfigService? _items; // null until the first weapon
    private WeaponState? _body; // null where players have none
    private float _fireMaxDistance;

    public event Action<IWeapon?>? WeaponChanged;
    public event Action<uint>? WeaponIdChanged;

    [SyncVar(nameof(OnWeaponIdChanged))] public partial uint WeaponId { get; private set; }

    public RaycastConfig RaycastConfig { get; init; } = new();
    public IWeapon? Weapon { get; private set; }
    public bool HasWeapon => Weapon is not null && _body is { HasWeapon: true };

    /// <summary>
    /// FindWeapon requests the injection when it first needs the items and reads them right after,
    /// so they must be set by then.
    /// </summary>
    public void Construct(IInventoryItemsConfigService items) => _items = items;

    public void SendSwitchWeapon() => CmdSwitchWeapon();
    public void SendRemoveWeapon() => CmdRemoveWeapon();
    public void SendHit(NetworkHitData hit) => CmdHit(hit);

    [ServerOnly] public partial void ServerRemoveWeapon();
    [ServerOnly] public partial void ServerReloadAmmoFreeClip();

    public void ClientRemoveWeaponImmediately()
    {
        if (Weapon is null)
            return;

        PutAway();
        _body!.ClientRemoveWeaponImmediately();
        // WeaponId stays until the server changes it. Show then reports null once more, so
        // listeners must bear a repeated null.
        WeaponChanged?.Invoke(null);
    }

    public void SendHit(IHitBox hitBox, Vector3 point, Vector3 direction)
    {
        if (Weapon is null || Object.Find<INetworkHitter>()?.TryBlockBySafeZone(hitBox.NetId) == true)
            return;

        // The cast drops the fraction: 25 times 1.5 gives 37.
        var amount = (int)(Weapon.Config.Damage * hitBox.DamageMultiplier);
        _hits.Add(new(Instigator: 0, hitBox.NetId, EHitAction.Damage, EHitType.Firearm, amount, point, direction));
    }

    public void SendFire(ShootData shootData)
    {
        CmdFire(shootData);
        foreach (var hit in _hits)
            CmdHit(hit);
        _hits.Clear();
    }

    /// <summary>The first state comes before the body is ready.</summary>
    protected override void OnStartClient()
    {
        _body = Object.Find<WeaponState>();
        if (_body is not null && WeaponId != 0)
            Show(WeaponId);
    }

    [Command] private partial void CmdSwitchWeapon();
    [Command] private partial void CmdRemoveWeapon();
    [Command] private partial void CmdHit(NetworkHitData hit);
    [Command] private partial void CmdFire(ShootData shootData);

    /// <summary>Whoever fired has seen it already.</summary>
    [ClientRpc]
    private void RpcFire(ShootData shootData)
    {
        if (IsLocalPlayer || Weapon is null)
            return;

        var way = shootData.Destination - shootData.Origin;
        var length = way.Length();
        var seen = default(ShootData);
        // Traced again only for the marks on surfaces: no hit is reported, and the end point found
        // here is dropped. If origin and destination coincide, the direction is zero instead of a
        // division by zero.
        FireRaycastWithHitSurfaces(shootData.Origin, length > 1e-5f ? way / length : Vector3.Zero, ref seen, sendHit: false);
        _body!.PlayShoot(Weapon);
        Weapon.PlayFire(shootData.Origin, shootData.Destination);
    }

    private void OnWeaponIdChanged(uint old, uint id)
    {
        // Without a body there is nothing to show yet; OnStartClient reads the id later.
        if (old != id && _body is not null)
            Show(id);
    }

    private void Show(uint id)
    {
        WeaponIdChanged?.Invoke(id);
        PutAway();
        // Set back first, so that a weapon without a range of its own doesn't inherit that of the
        // last one.
        _fireMaxDistance = RaycastConfig.FireMaxDistance;
        if (id != 0 && FindWeapon(id) is { } item)
        {
            Weapon = _body!.TakeOut(item);
            if (item.Weapon.FireMaxDistance > 0)
                _fireMaxDistance = item.Weapon.FireMaxDistance;
        }

        _body!.SetWeaponAnimationData(Weapon);
        WeaponChanged?.Invoke(Weapon);
    }

    private void PutAway()
    {
        _body!.PutAway();
        Weapon?.Destroy();
        Weapon = null;
    }

    private WeaponInventoryItemConfig? FindWeapon(uint id)
    {
        if (_items is null)
            RequestInjectUtils.RequestInject(this);
        if (_items!.GetInventoryItemConfig(id) is WeaponInventoryItemConfig weapon)
            return weapon;

        Log.Warning($"Item {id} is no weapon, the hand of player {NetId} stays empty");
        return null;
    }
}
