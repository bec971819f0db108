namespace Korvane.Game.Core.Weapon;

/// <summary>What is heard of a weapon; the number is the value of its sound's parameter.</summary>
public enum EWeaponInteractionType
{
    Fire = 0,
    Reload = 1,
    EmptyFire = 2,
}
