using Korvane.Game.Core.Weapon.System;
using Quillon.Animation;

namespace Korvane.Game.Core.Weapon;

/// <summary>How one kind of body moves with one kind of weapon.</summary>
/// <param name="Map">Each ends or has a mark "Ready"; a weapon without <see cref="EWeaponAnimationStateType.Aim"/> never fires.</param>
public sealed record WeaponTransitions(IReadOnlyDictionary<EWeaponAnimationStateType, Motion> Map)
{
    /// <summary>It is carried in a way of its own, not just in a hanging hand.</summary>
    public bool HasOverrideHandleAnimations { get; init; }

    /// <summary>Takes the place of standing about; null leaves that.</summary>
    public Motion? IdleHandle { get; init; }
}
