/*
 * Represents one weapon in the world: it holds the clip, limits the rate of fire and plays what a
 * shot shows and sounds like. OnCreated asks for injection, and Construct receives the services
 * for streaks and surfaces that PlayFire and PlaySurfaceHit rely on. Settings are read from the
 * inventory item's config.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.RequestInject;
using Korvane.Game.Infrastructure.SurfaceDetector;
using Quillon.Audio;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Core.Weapon;

/// <inheritdoc cref="IWeapon"/>
/// <param name="item">What it is in the bag.</param>
public sealed class WeaponBase(WeaponInventoryItemConfig item) : Component, IWeapon
{
    private TrailService _trails = null!; // Construct fills both before the first shot
    private SurfaceService _surfaces = null!;
    /// <summary>
    /// Minus infinity lets the first shot pass whatever the clock says.
    /// </summary>
    private double _lastShotTime = double.NegativeInfinity;

    public required Transform ShootPoint { get; init; }
    public required WeaponTransitions Transitions { get; init; }
    public Transform? SecondHandTarget { get; init; }

    /// <summary>Null for a weapon without fire.</summary>
    public WeaponShootVisualEffect? Flash { get; init; }

    public AmmoClip Ammo { get; } = new(item.Weapon.Capacity);
    public WeaponInventoryItemConfig ItemConfig => item;
    public uint Id => item.Id;
    public WeaponConfig Config => item.Weapon;

    public void Construct(TrailService trails, SurfaceService surfaces) => (_trails, _surfaces) = (trails, surfaces);

    /// <summary>
    /// Not a mere question: a call that passes the interval starts it anew, even with an empty
    /// clip. With an interval of 0.1, calls at 5.00 and 5.12 pass and one at 5.05 doesn't. Ask once
    /// per shot; the round itself isn't taken here.
    /// </summary>
    public bool CanFire()
    {
        var now = Host.Time.ScaledTime;
        if (now - _lastShotTime < Config.FireInterval)
            return false;

        _lastShotTime = now;
        return !Ammo.IsEmpty;
    }

    public void PlayFire(Vector3 start, Vector3 end)
    {
        Flash?.Play();
        PlayInteractionSound(EWeaponInteractionType.Fire);
        _trails.Play(start, end);
    }

    public void PlaySurfaceHit(in Hit hit)
    {
        var surface = _surfaces.GetSurfaceData(hit.Collider, hit.Material, Config.ImpactType);
        // Turns the effect's Z axis onto the normal, so that it points away from the surface that
        // was hit.
        _surfaces.Factory.SpawnVFX(surface, hit.Point, Rotations.Between(Vector3.UnitZ, hit.Normal), hit.Object);
        _surfaces.Factory.SpawnSFX(surface, hit.Point);
    }

    public void PlayInteractionSound(EWeaponInteractionType type)
    {
        // One sound event serves all interactions and tells them apart by this parameter, so the
        // numbers of the enum have to match it.
        if (Config.Sounds.Interaction.Length > 0)
            Host.Audio?.PlayInstanceOnce(Config.Sounds.Interaction, ShootPoint.Position, new ParameterValue("WeaponInteractionType", (float)type));
    }

    public Vector3 GetRandomSpread()
    {
        var (least, most) = (Config.SpreadRange.X, Config.SpreadRange.Y);
        // Three separate draws, so each axis strays on its own. The result is an offset to add to
        // a direction, not a direction.
        return new(Host.RandomFor(nameof(WeaponBase)).Range(least, most), Host.RandomFor(nameof(WeaponBase)).Range(least, most), Host.RandomFor(nameof(WeaponBase)).Range(least, most));
    }

    void IWeapon.Destroy() => Object.Destroy();

    protected override void OnCreated() => RequestInjectUtils.RequestInject(this);
}
