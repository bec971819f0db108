/*
 * Turns an item's configuration into a weapon that a hand can hold and fire. Build takes the model
 * from HandItems, hangs child objects on it for the muzzle and the left hand, and adds a
 * WeaponBase that refers to them. Both sets of motions are made once with the object and shared by
 * the weapons it builds.
 */
using System.Numerics;
using Korvane.Content.Items;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Players;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Weapon;
using Korvane.Game.Core.Weapon.System;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Weapons;

/// <summary>Builds weapons for the right hand of one kind of body.</summary>
internal sealed class ArmedHand(HandItems items, PlayerMotions motions)
{
    /// <summary>
    /// A Rate of 0 leaves only the burst of nine, and the capacity has room for two bursts.
    /// </summary>
    private static readonly ParticleStyle Flame = new()
    {
        Name = "Muzzle flash", Rate = 0, Burst = 9, Duration = 0.05f, Capacity = 18, Lifetime = (0.03f, 0.06f), Speed = (1, 9), Size = (0.035f, 0.09f),
        Spread = 8, Radius = 0.01f, Glow = 2, ColorOverLife = new((0, Color.FromHex("FFC060")), (1, Color.FromHex("FF5A1A").WithAlpha(0))),
    };

    /// <summary>
    /// Lasts up to 0.8 s, so the bursts of quick shots overlap; 24 places hold eight bursts of
    /// three.
    /// </summary>
    private static readonly ParticleStyle Smoke = new()
    {
        Name = "Gun smoke", Rate = 0, Burst = 3, Duration = 0.05f, Capacity = 24, Lifetime = (0.4f, 0.8f), Speed = (0.3f, 1.2f), Size = (0.05f, 0.1f),
        Spread = 20, Radius = 0.02f, Gravity = -0.05f, Drag = 2, SizeOverLife = Curve.Linear((0, 0.7f), (1, 3)),
        ColorOverLife = new((0, Color.FromHex("E8E6E0").WithAlpha(0.28f)), (1, Color.FromHex("E8E6E0").WithAlpha(0))),
    };

    private readonly WeaponTransitions _pistol = TransitionsOf(motions, "pistol"), _rifle = TransitionsOf(motions, "rifle");

    public WeaponBase Build(WeaponInventoryItemConfig item)
    {
        var (thing, model) = items.BuildWeapon((int)item.Id);
        // The model must have its Weapon points, or the next line throws. Any type other than
        // Rifle gets the motions and the left hand of a pistol.
        var (points, isRifle) = (model.Weapon!, item.WeaponType == EWeaponInventoryItemType.Rifle);
        var muzzle = Place(thing, "Muzzle", points.Muzzle, Quaternion.Identity);
        // A weapon with hit effects gets neither flash nor smoke. Its muzzle is made all the same,
        // since ShootPoint needs it.
        ParticleSystem[] clouds = item.Weapon.HitEffectAssets.Count > 0 ? [] : [Add(muzzle, Flame), Add(muzzle, Smoke)];
        return thing.Add(new WeaponBase(item)
        {
            ShootPoint = muzzle.Transform,
            SecondHandTarget = (isRifle ? UnderBarrel(thing, points) : AroundGrip(thing, model)).Transform,
            Transitions = isRifle ? _rifle : _pistol,
            Flash = clouds.Length == 0 ? null : muzzle.Add(new WeaponShootVisualEffect { Particles = new(clouds) }),
        });
    }

    /// <summary>The left hand closes over the fingers of the right one.</summary>
    private static GameObject AroundGrip(GameObject thing, ItemModel model) =>
        Place(thing, "Left hand", model.WristOfRightHand + new Vector3(-0.07f, -0.025f, -0.01f), Poser.Facing(-1, new(0.35f, 0.1f, 1), new(0.9f, 0.5f, 0)));

    /// <summary>It carries the weight from below.</summary>
    private static GameObject UnderBarrel(GameObject thing, WeaponPoints points)
    {
        var (fingers, palm) = (Vector3.Normalize(new(0.5f, 0.1f, 1)), Vector3.UnitY);
        // Goes about 7.5 cm back along the fingers and 3.6 cm down from the palm, so the target
        // lies behind and below the point of support.
        return Place(thing, "Left hand", points.Support - fingers * 0.075f - palm * 0.036f, Poser.Facing(-1, fingers, palm));
    }

    private static GameObject Place(GameObject thing, string name, Vector3 position, Quaternion rotation)
    {
        var place = new GameObject(name);
        place.Transform.SetLocalPose(position, rotation);
        thing.Add(place);
        return place;
    }

    /// <summary>
    /// With PlayOnEnable off the cloud waits until it is played, and does not go off when the
    /// weapon appears.
    /// </summary>
    private static ParticleSystem Add(GameObject muzzle, ParticleStyle style) =>
        Place(muzzle, style.Name!, default, Quaternion.Identity).Add(new ParticleSystem { Style = style, PlayOnEnable = false });

    /// <summary>
    /// Motions are found by name: "rifle" gives rifle_idle, rifle_aim and so on. Raise takes the
    /// lowered one.
    /// </summary>
    private static WeaponTransitions TransitionsOf(PlayerMotions motions, string kind) => new(new Dictionary<EWeaponAnimationStateType, Motion>
    {
        [EWeaponAnimationStateType.Handle] = motions.Get($"{kind}_idle"),
        [EWeaponAnimationStateType.Aim] = motions.Get($"{kind}_aim"),
        [EWeaponAnimationStateType.HipAim] = motions.Get($"{kind}_hip_aim"),
        [EWeaponAnimationStateType.Reload] = motions.Get($"{kind}_reload"),
        [EWeaponAnimationStateType.Fire] = motions.Get($"{kind}_fire"),
        [EWeaponAnimationStateType.Raise] = motions.Get($"{kind}_lowered"),
    })
    {
        HasOverrideHandleAnimations = true, IdleHandle = motions.Get($"{kind}_idle"),
    };
}
