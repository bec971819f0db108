using System.Numerics;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.People.Players;

/// <summary>What flies about while somebody does something with their hands.</summary>
internal static class GestureEffects
{
    private const string Drops = "Effect_Drops", Glitter = "Effect_Glitter";

    private static readonly Dictionary<string, ParticleStyle> Styles = new()
    {
        [Drops] = new()
        {
            Name = "drops", Rate = 90, Duration = 1.9f, Capacity = 70, Lifetime = (0.35f, 0.5f), Speed = (0.9f, 1.5f), Size = (0.012f, 0.022f), Stretch = 1.8f, Spread = 14,
            Radius = 0.03f, Gravity = 1, ColorOverLife = new((0, Color.FromHex("CFE8F2").WithAlpha(0.85f)), (1, Color.FromHex("CFE8F2").WithAlpha(0.4f))),
        },
        [Glitter] = new()
        {
            Name = "glitter", Rate = 0, Burst = 16, Duration = 0.1f, Capacity = 16, Lifetime = (0.7f, 1.4f), Speed = (0.4f, 1.3f), Size = (0.015f, 0.03f), Spread = 70, Radius = 0.08f,
            Gravity = 0.12f, Drag = 1.5f, Glow = 4, ColorOverLife = new((0, Color.FromHex("FFE2A0")), (0.5f, Color.FromHex("FF9AD0")), (1, Color.FromHex("9AC8FF").WithAlpha(0))),
        },
    };

    public static IEnumerable<AnimationVfxBinding> Bindings =>
    [
        new("farm_watering", AssetKeys.Of(Drops), Time: 0.1f, Lifetime: 2.4f) { LocalPosition = new(0.1f, 0.72f, 0.85f), LocalEulerAngles = new(50, 0, 0), AttachToPlayer = true },
        new("dance_disco", AssetKeys.Of(Glitter), Time: 0.3f, Lifetime: 1.6f) { LocalPosition = new(0.45f, 2, 0.2f), LocalEulerAngles = new(-90, 0, 0) },
    ];

    public static void AddTo(AssetSystem assets)
    {
        foreach (var (name, style) in Styles)
        {
            assets.Register(AssetKeys.Of(name).Id, new Template(name, () =>
            {
                var effect = new GameObject(name);
                effect.Add(new ParticleSystem { Style = style });
                return effect;
            }));
        }
    }
}
