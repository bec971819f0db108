namespace Korvane.Game.Core.Weapon.System;

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum EWeaponAnimationStateType
{
    None = 0,
    Handle = 1,
    Aim = 2,
    HipAim = 3,
    Reload = 4,
    Fire = 5,
    Raise = 6,
}
