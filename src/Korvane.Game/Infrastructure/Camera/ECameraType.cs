namespace Korvane.Game.Infrastructure.Camera;

public enum ECameraType
{
    /// <summary>On foot.</summary>
    Player = 0,

    /// <summary>In a car or on a motorcycle.</summary>
    Car = 1,

    /// <summary>Down the sights.</summary>
    Weapon = 2,

    /// <summary>Circles around somebody who lies, flies or is watched.</summary>
    Ragdoll = 3,

    /// <summary>Talks with somebody.</summary>
    Npc = 4,

    WeaponHipAim = 5,
}
