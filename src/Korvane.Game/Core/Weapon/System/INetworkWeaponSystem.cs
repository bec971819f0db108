using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>The weapon in a player's hand, as the server says, and the way of its shots.</summary>
public interface INetworkWeaponSystem : INetworkSystem
{
    /// <summary>Null with empty hands.</summary>
    IWeapon? Weapon { get; }

    /// <summary>Of the item; 0 for none.</summary>
    uint WeaponId { get; }

    /// <summary>On this machine it is in the hand, which nothing else needs right now.</summary>
    bool HasWeapon { get; }

    /// <summary>The new one stands in the hand already; null for none.</summary>
    event Action<IWeapon?>? WeaponChanged;

    event Action<uint>? WeaponIdChanged;

    /// <summary>Asks for the next weapon at hand; after the last come empty hands.</summary>
    void SendSwitchWeapon();

    /// <summary>Asks to put it away.</summary>
    void SendRemoveWeapon();

    /// <summary>Frees the hands without an animation, before the server says so.</summary>
    void ClientRemoveWeaponImmediately();

    void ServerRemoveWeapon();

    /// <summary>For weapons that need no rounds from the bag.</summary>
    void ServerReloadAmmoFreeClip();

    /// <summary>Follows a bullet as far as the weapon carries, with all that it leaves behind.</summary>
    /// <param name="direction">As it is: a longer one counts for more.</param>
    /// <param name="sendHit">Whoever it meets is reported with the next <see cref="SendFire"/>.</param>
    void FireRaycastWithHitSurfaces(Vector3 origin, Vector3 direction, ref ShootData shootData, bool sendHit);

    void FireRaycastWithHitSurfaces(Vector3 origin, Vector3 direction, ref ShootData shootData, float maxDistance, bool sendHit);

    /// <summary>Waits for <see cref="SendFire"/>. In a safe zone nobody is hit.</summary>
    void SendHit(IHitBox hitBox, Vector3 point, Vector3 direction);

    /// <summary>At once.</summary>
    void SendHit(NetworkHitData hit);

    /// <summary>The shot, and then whom it met.</summary>
    void SendFire(ShootData shootData);
}
