/*
 * Builds what a hit leaves behind and tells the surface service which effect to use. Config maps
 * each GroundKind through SurfaceOf to an ESurface and names that surface's prefab by an asset
 * key; AddTo registers a template under the same key, so the two meet only while both take it from
 * ReferenceOf or ShockLook. A template runs Build, which makes a particle cloud and, where the
 * look has a hole, a decal. The static fields feed one another, so their order in the class
 * matters.
 */
using Korvane.Content.Audio;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.SurfaceDetector;
using Quillon;
using Quillon.Assets;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Weapons;

/// <summary>The hole, the dust and the sound that a bullet leaves, by what it has struck. A shock leaves a few sparks.</summary>
internal static class ImpactLooks
{
    private const string Sound = "event:/Weapon/Impact";
    private const float MarkSeconds = 30;
    private const float WallDepth = 0.6f; // metres: windows and mouldings are drawn some way from where a bullet meets the wall

    private static readonly ParticleStyle Dust = new()
    {
        Name = "Impact", Rate = 0, Burst = 12, Duration = 0.05f, Capacity = 24, Lifetime = (0.4f, 1.1f), Speed = (0.4f, 2.6f), Size = (0.07f, 0.2f),
        Spread = 40, Radius = 0.02f, Gravity = 0.35f, Drag = 2.5f, SizeOverLife = Curve.Linear((0, 0.6f), (1, 2.6f)),
    };

    private static readonly ParticleStyle Sparks = new()
    {
        Name = "Impact", Rate = 0, Burst = 10, Duration = 0.05f, Capacity = 20, Lifetime = (0.12f, 0.35f), Speed = (2, 6), Size = (0.012f, 0.025f),
        Spread = 55, Radius = 0.01f, Gravity = 1, Glow = 5, ColorOverLife = new((0, Color.FromHex("FFE2A0")), (1, Color.FromHex("FF7A2A").WithAlpha(0))),
    };

    /// <summary>
    /// Copies Sparks, so burst, size, lifetime and glow follow any change made there. Sparks has to
    /// stay above this field: static fields are set from top to bottom, and copying a null record
    /// throws.
    /// </summary>
    private static readonly ParticleStyle Crackle = Sparks with
    {
        Speed = (0.3f, 1.5f), Gravity = 0.2f, ColorOverLife = new((0, Color.FromHex("E4F2FF")), (1, Color.FromHex("5A9CFF").WithAlpha(0))),
    };

    private static readonly AssetReference ShockLook = AssetKeys.Of("Impact_Shock");

    /// <summary>
    /// AddTo registers these keys and no others, so a surface that SurfaceOf or Config names needs
    /// a row here. The rows read Dust and Sparks while the class initialises and must stay below
    /// them.
    /// </summary>
    private static readonly Dictionary<ESurface, Look> Looks = new()
    {
        [ESurface.Concrete] = new(Colored("D8D2C4", 0.7f), 0.08f, 0.85f),
        [ESurface.Dirt] = new(Colored("8A6A48", 0.8f), 0.1f, 0.6f),
        [ESurface.Sand] = new(Colored("D9C190", 0.8f), 0.12f, 0.45f),
        [ESurface.Wood] = new(Colored("B98A56", 0.8f), 0.065f, 0.9f),
        [ESurface.Metal] = new(Sparks, 0.055f, 0.9f),
        [ESurface.Flesh] = new(Colored("F2EEE6", 0.5f), 0, 0), // lint of clothes
        [ESurface.Asphalt] = new(Colored("8C8C90", 0.7f), 0.075f, 0.75f),
    };

    /// <param name="Hole">Metres across; 0 leaves none.</param>
    private sealed record Look(ParticleStyle Cloud, float Hole, float Darkness);

    /// <summary>
    /// Holds one bullet entry for each GroundKind, with the kind's name as the material, then a
    /// single shock entry under Anything that sets no sound.
    /// </summary>
    public static SurfaceServiceConfig Config { get; } = new()
    {
        Surfaces =
        [
            .. Enum.GetValues<GroundKind>().Select(static kind => DataOf(kind.ToString(), SurfaceOf(kind))),
            new(SurfaceData.Anything, ImpactType.Shock, new() { PrefabRef = ShockLook }),
        ],
        DefaultImpact = DataOf(SurfaceData.Anything, ESurface.Concrete),
        PlayerImpact = DataOf("People", ESurface.Flesh),
    };

    public static void AddTo(AssetSystem assets)
    {
        // Each turn of the loop captures its own surface, and its row is looked up only when the
        // template is built.
        foreach (var surface in Looks.Keys)
            assets.Register(ReferenceOf(surface).Id, new Template($"Impact on {surface}", () => Build(Looks[surface])));
        assets.Register(ShockLook.Id, new Template("Shock", static () => Build(new(Crackle, 0, 0))));
    }

    /// <summary>
    /// Several grounds share a look: Grass, Earth and Carpet all give Dirt. A kind not listed falls
    /// to Concrete.
    /// </summary>
    private static ESurface SurfaceOf(GroundKind kind) => kind switch
    {
        GroundKind.Asphalt => ESurface.Asphalt,
        GroundKind.Wood => ESurface.Wood,
        GroundKind.Metal => ESurface.Metal,
        GroundKind.Grass or GroundKind.Earth or GroundKind.Carpet => ESurface.Dirt,
        GroundKind.Sand or GroundKind.Gravel or GroundKind.Water => ESurface.Sand,
        _ => ESurface.Concrete,
    };

    /// <summary>
    /// One sound event serves all surfaces; the surface goes along as its parameter.
    /// </summary>
    private static SurfaceData DataOf(string material, ESurface surface) =>
        new(material, ImpactType.Bullet, new() { PrefabRef = ReferenceOf(surface), Sound = Sound, SoundParameter = surface });

    private static AssetReference ReferenceOf(ESurface surface) => AssetKeys.Of($"Impact_{surface}");

    /// <summary>
    /// Both ends have the same colour and only alpha falls, from 0.7 to 0 for concrete, so the
    /// cloud fades without changing hue.
    /// </summary>
    private static ParticleStyle Colored(string hex, float alpha) =>
        Dust with { ColorOverLife = new((0, Color.FromHex(hex).WithAlpha(alpha)), (1, Color.FromHex(hex).WithAlpha(0))) };

    private static GameObject Build(Look look)
    {
        var effect = new GameObject("Impact");
        effect.Add(new PoolObject(MarkSeconds));
        effect.Add(new ParticleSystem { Style = look.Cloud });
        // Flesh and shock have a hole of 0 and end here, with particles alone.
        if (look.Hole == 0)
            return effect;

        var hole = new GameObject("Hole");
        hole.Transform.LocalRotation = Rotations.FromEuler(0, 180, 0); // into the wall
        hole.Add(new Decal { Size = new(look.Hole, look.Hole, WallDepth), Color = Color.Black.WithAlpha(look.Darkness) });
        effect.Add(hole);
        return effect;
    }
}
