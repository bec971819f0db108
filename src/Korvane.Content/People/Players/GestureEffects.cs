/*
 * Defines particle effects for gestures and ties them to animations by name. AddTo registers a
 * template for each style, and Bindings says when and where an animation shows it. Both make their
 * asset key from the same constant, which is what lets a binding find its effect.
 */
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

    /// <summary>
    /// The glitter has no steady rate: its whole burst of 28 just fits the capacity of 28, so a
    /// bigger burst needs more of both.
    /// </summary>
    private static readonly Dictionary<string, ParticleStyle> Styles = new()
    {
        [Drops] = new()
        {
            Name = "drops", Rate = 110, Duration = 1.9f, Capacity = 90, Lifetime = (0.35f, 0.5f), Speed = (0.8f, 1.3f), Size = (0.018f, 0.032f), Stretch = 1.8f, Spread = 16,
            Radius = 0.03f, Gravity = 1, ColorOverLife = new((0, Color.FromHex("D8F0FA").WithAlpha(0.95f)), (1, Color.FromHex("A8D4E8").WithAlpha(0.6f))),
        },
        [Glitter] = new()
        {
            Name = "glitter", Rate = 0, Burst = 28, Duration = 0.1f, Capacity = 28, Lifetime = (0.6f, 1.3f), Speed = (0.7f, 1.8f), Size = (0.035f, 0.07f), Spread = 50, Radius = 0.05f,
            Gravity = 0.3f, Drag = 1.5f, ColorOverLife = new((0, Color.FromHex("FFE060")), (0.3f, Color.FromHex("FF5FA2")), (0.7f, Color.FromHex("8AD0FF")), (1, Color.FromHex("8AD0FF").WithAlpha(0))),
        },
    };

    /// <summary>
    /// Each lifetime covers the emission and the longest-lived particle: 1.9 + 0.5 = 2.4 for the
    /// drops, 0.1 + 1.3 = 1.4 within 1.6 for the glitter. Lengthen a style and its binding has to
    /// follow, or the last particles are cut off.
    /// </summary>
    public static IEnumerable<AnimationVfxBinding> Bindings =>
    [
        new("farm_watering", AssetKeys.Of(Drops), Time: 0.1f, Lifetime: 2.4f) { LocalPosition = new(0.15f, 0.8f, 0.74f), LocalEulerAngles = new(60, 0, 0), AttachToPlayer = true },
        new("dance_disco", AssetKeys.Of(Glitter), Time: 0.3f, Lifetime: 1.6f) { LocalPosition = new(0.4f, 1.8f, 0.3f), LocalEulerAngles = new(-90, 0, 0) },
    ];

    public static void AddTo(AssetSystem assets)
    {
        foreach (var (name, style) in Styles)
        {
            // The template holds a function, so an effect object is built when that runs, not
            // here.
            assets.Register(AssetKeys.Of(name).Id, new Template(name, () =>
            {
                var effect = new GameObject(name);
                effect.Add(new ParticleSystem { Style = style });
                return effect;
            }));
        }
    }
}
