/*
 * Holds the settings that WeaponInteractionService reads: it builds the aim and the obstacle
 * detector from them, and checks the player's action against CompatibleStates whenever that
 * changes.
 */
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Weapon.Aiming;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Core.Weapon.System;

public sealed record NetworkWeaponSystemConfig
{
    public AimServiceConfig AimServiceConfig { get; init; } = new();
    public WeaponObstacleDetectorConfig WeaponObstacleDetectorConfig { get; init; } = new();
    public RaycastConfig RaycastConfig { get; init; } = new();

    /// <summary>What somebody can do with a weapon in the hand. All else puts it away.</summary>
    public IReadOnlyList<EAnimationState> CompatibleStates { get; init; } =
    [
        EAnimationState.Idle, EAnimationState.StartLocomotion, EAnimationState.Locomotion, EAnimationState.EndLocomotion, EAnimationState.Jump,
        EAnimationState.Fall, EAnimationState.Landing, EAnimationState.Flinch,
    ];

    /// <summary>
    /// Shown when a reload finds no rounds for the weapon in the bag; ammo-free weapons skip that
    /// check.
    /// </summary>
    public NotificationConfig NoAmmoNotificationConfig { get; init; } = NotificationConfig.Warning("_noAmmo");
}
