/*
 * Joins a weapon's figures from the catalogue with a table of kick, shake, spread and sound, keyed
 * by item id, into the WeaponConfig that Weapon.Configure puts into its item.
 */
using System.Numerics;
using Korvane.Game.Core.PlayerEffects;
using Korvane.Game.Core.Weapon;
using Korvane.Game.Infrastructure.SurfaceDetector;

namespace Korvane.Content.Weapons;

/// <summary>How each weapon kicks, scatters and sounds. The kick is the same with every shot, so that hands can learn it.</summary>
internal static class WeaponFeel
{
    /// <summary>
    /// A negative second number in Kick goes up: 213 moves 0.3 degrees right and 3.2 up with each
    /// shot.
    /// </summary>
    private static readonly Dictionary<int, Row> Rows = new()
    {
        [201] = new("Pebble", Kick: new(0.05f, -0.8f), Shake: 0.1f, Spread: 0.004f),
        [202] = new("Cobble", new(0.25f, -2), 0.22f, 0.005f),
        [203] = new("Buzzer", new(0, -0.2f), 0.03f, 0.002f),
        [211] = new("Heron", new(0.14f, -0.5f), 0.11f, 0.006f),
        [212] = new("Plover", new(-0.1f, -0.34f), 0.07f, 0.009f),
        [213] = new("Stork", new(0.3f, -3.2f), 0.3f, 0.0008f),
    };

    /// <param name="Kick">Degrees to the right and down.</param>
    private sealed record Row(string Sound, Vector2 Kick, float Shake, float Spread);

    public static WeaponConfig ToConfig(int id, Weapon weapon)
    {
        // A weapon added to the catalogue needs a row above, or building its config throws here.
        var row = Rows.GetValueOrDefault(id) ?? throw new ArgumentException($"Item {id} has no row in {nameof(WeaponFeel)}", nameof(id));
        // Spread reaches equally to both sides, so 0.004 gives -0.004 to 0.004. ShockSeconds above
        // 0 switches two things together, the impact type and the hit effect; at 0 the weapon
        // fires bullets with no added effect.
        return new()
        {
            Id = id, Damage = weapon.Damage, Capacity = weapon.ClipSize, IsAmmoFree = weapon.Ammunition is null,
            ReloadInterval = weapon.ReloadSeconds, FireInterval = weapon.IntervalSeconds, FireMaxDistance = weapon.RangeMetres,
            SpreadRange = new(-row.Spread, row.Spread), IsWeaponAimLerp = true, ShootWeight = 0.6f, ShootStartWeight = 0.5f,
            RecoilData = new() { RecoilPower = row.Shake, CrosshairRecoil = row.Kick },
            Sounds = new() { Interaction = $"event:/Weapon/{row.Sound}" },
            ImpactType = weapon.ShockSeconds > 0 ? ImpactType.Shock : ImpactType.Bullet,
            HitEffectAssets = weapon.ShockSeconds > 0 ? [new ShockHitEffectAsset(new(weapon.ShockSeconds))] : [],
        };
    }
}
