using Quillon.Assets;

namespace Korvane.Game.Infrastructure.SurfaceDetector;

/// <summary>What strikes something.</summary>
public sealed record ImpactType(string Name)
{
    public static readonly ImpactType Bullet = new("Bullet"), Shock = new("Shock");
}

/// <summary>The value of an impact's sound parameter "SurfaceType".</summary>
public enum ESurface
{
    Concrete = 0,
    Dirt = 1,
    Sand = 2,
    Wood = 3,
    Metal = 4,
    Flesh = 5,
    Asphalt = 6,
}

/// <summary>What is seen and heard of an impact.</summary>
public sealed record SurfaceImpactEffect
{
    /// <summary>Its template has a <see cref="PoolObject"/>; its front looks away from the surface.</summary>
    public AssetReference PrefabRef { get; init; }

    public string Sound { get; init; } = "";
    public ESurface SoundParameter { get; init; }
}

/// <param name="PhysicMaterial">By its name, or <see cref="Anything"/>.</param>
public sealed record SurfaceData(string PhysicMaterial, ImpactType ImpactType, SurfaceImpactEffect Effect)
{
    public const string Anything = "Anything";
}

public sealed record SurfaceServiceConfig
{
    /// <summary>The first that fits counts.</summary>
    public IReadOnlyList<SurfaceData> Surfaces { get; init; } = [];

    public SurfaceData DefaultImpact { get; init; } = new(SurfaceData.Anything, ImpactType.Bullet, new());

    /// <summary>Layers of people, whatever they wear.</summary>
    public LayerMask PlayerLayer { get; init; } = LayerMask.Of(Layers.Player, Layers.PlayerNoCollide, Layers.Ragdoll, Layers.HitBox);

    public SurfaceData PlayerImpact { get; init; } = new("People", ImpactType.Bullet, new());

    /// <summary>As many marks of one kind are there at once; the next takes the place of the oldest.</summary>
    public int DefaultPoolCapacity { get; init; } = 24;
}
