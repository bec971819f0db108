namespace Korvane.Game.Core.Weapon.System;

/// <summary>From the muzzle to where the bullet ended.</summary>
public readonly record struct ShootData(Vector3 Origin, Vector3 Destination);
