using Korvane.Game.Core.Inventory;
using Quillon.Physics;

namespace Korvane.Game.Core.Weapon;

/// <summary>The weapon that somebody holds, as this machine sees it.</summary>
public interface IWeapon
{
    /// <summary>The muzzle; forward is where it points.</summary>
    Transform ShootPoint { get; }

    /// <summary>Where the wrist of the left hand belongs; null for a weapon that needs only one.</summary>
    Transform? SecondHandTarget { get; }

    AmmoClip Ammo { get; }
    WeaponInventoryItemConfig ItemConfig { get; }

    /// <summary>Of the item.</summary>
    uint Id { get; }

    WeaponConfig Config { get; }
    WeaponTransitions Transitions { get; }

    /// <summary>Ask once for each shot: the question alone uses up the time until the next one.</summary>
    bool CanFire();

    /// <summary>What is seen and heard of a shot.</summary>
    void PlayFire(Vector3 start, Vector3 end);

    /// <summary>What a bullet does where it strikes.</summary>
    void PlaySurfaceHit(in Hit hit);

    void PlayInteractionSound(EWeaponInteractionType type);

    /// <summary>Seen from the muzzle; added to the direction of a shot.</summary>
    Vector3 GetRandomSpread();

    void Destroy();
}
