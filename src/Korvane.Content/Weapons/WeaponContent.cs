/*
 * Gathers what the weapons feature hands to the game: the guns as items, the tuning configs, and
 * the templates for bullet streaks and impacts. Tuning only refers to prefabs by key, and
 * AddTemplates registers what those keys stand for, so the two must agree.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Game.Core.Weapon.Configs;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Weapons;

/// <summary>What shots look and feel like.</summary>
public sealed class WeaponContent : FeatureContent
{
    private const string Streak = "ShootTrail";

    public override IEnumerable<Item> Items => Guns.All;

    public override IEnumerable<object> Tuning =>
    [
        // A wall is in the way as soon as it would touch the muzzle; people may stand close.
        new NetworkWeaponSystemConfig { WeaponObstacleDetectorConfig = new() { Distance = 1.1f } },
        new WeaponTrailConfig { ShootTrailPrefab = AssetKeys.Of(Streak) },
        ImpactLooks.Config,
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        ImpactLooks.AddTo(assets);
        // The name must be the one WeaponTrailConfig refers to, hence the shared constant. The
        // streak narrows from 0.025 to 0.005 while its colour fades to nothing.
        Add(assets, Streak, static () =>
        {
            var streak = new GameObject(Streak);
            streak.Add(new Trail
            {
                Width = Curve.Linear((0, 0.025f), (1, 0.005f)),
                Colors = new((0, Color.FromHex("FFF3D0").WithAlpha(0.85f)), (1, Color.FromHex("FFD9A0").WithAlpha(0))),
            });
            return streak;
        });
    }
}
