namespace Korvane.Game.Core.Weapon;

/// <summary>What a kind of weapon can do.</summary>
public sealed record WeaponConfig
{
    public int Id { get; init; }

    /// <summary>Of one bullet, before it counts where it hits.</summary>
    public int Damage { get; init; }

    /// <summary>Rounds in a full clip.</summary>
    public int Capacity { get; init; }

    /// <summary>Needs no rounds from the bag.</summary>
    public bool IsAmmoFree { get; init; }

    /// <summary>Seconds.</summary>
    public float ReloadInterval { get; init; }

    /// <summary>Least seconds between two shots.</summary>
    public float FireInterval { get; init; }

    /// <summary>Metres.</summary>
    public float FireMaxDistance { get; init; }
}
