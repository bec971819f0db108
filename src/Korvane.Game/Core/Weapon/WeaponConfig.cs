using Korvane.Game.Core.PlayerEffects;
using Korvane.Game.Infrastructure.SurfaceDetector;

namespace Korvane.Game.Core.Weapon;

/// <summary>What a kind of weapon can do, and how that feels.</summary>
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

    /// <summary>Metres; 0 leaves it to <see cref="System.RaycastConfig"/>.</summary>
    public float FireMaxDistance { get; init; }

    /// <summary>Between these two lies each part of what is added to the direction of a shot.</summary>
    public Vector2 SpreadRange { get; init; } = new(-0.01f, 0.01f);

    /// <summary>A shot loosens the aim for a moment.</summary>
    public bool IsWeaponAimLerp { get; init; }

    /// <summary>How much the body follows the kick, 0..1.</summary>
    public float ShootWeight { get; init; }

    /// <summary>What is left of the aim right after a shot, 0..1.</summary>
    public float ShootStartWeight { get; init; }

    public RecoilData RecoilData { get; init; } = new();
    public WeaponSounds Sounds { get; init; } = new();
    public ImpactType ImpactType { get; init; } = ImpactType.Bullet;

    /// <summary>What a hit does besides the damage.</summary>
    public IReadOnlyList<BaseEffectAsset> HitEffectAssets { get; init; } = [];
}

/// <summary>What each shot does to the view of whoever fires.</summary>
public sealed record RecoilData
{
    /// <summary>How hard the picture is shaken.</summary>
    public float RecoilPower { get; init; } = 0.1f;

    /// <summary>Degrees to the right and down by which the aim moves, until the player brings it back.</summary>
    public Vector2 CrosshairRecoil { get; init; } = new(0, -0.8f);
}

public sealed record WeaponSounds
{
    /// <summary>The event that shoots, reloads and clicks.</summary>
    public string Interaction { get; init; } = "";
}
