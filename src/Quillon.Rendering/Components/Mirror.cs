using System.Numerics;

namespace Quillon.Rendering;

/// <summary>
/// Flat glass that shows what stands before it, seen from the side to which the object's forward axis points. The scene is
/// drawn once more for all mirrors of one plane. Put something that shines close behind it: that is what is seen from afar,
/// in other mirrors, and beyond <see cref="QualitySettings.Mirrors"/>.
/// </summary>
public sealed class Mirror : Component
{
    public const int MostCorners = 32;

    /// <summary>Its edge in the object's x and y, without dents.</summary>
    public Vector2[] Outline
    {
        get;
        set => field = value.Length is >= 3 and <= MostCorners
            ? value
            : throw new ArgumentException($"A mirror has 3 to {MostCorners} corners, not {value.Length}");
    } = [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f), new(-0.5f, 0.5f)];

    /// <summary>Real glass keeps a little of the light, which tells it from a doorway.</summary>
    public Color Tint { get; set; } = new(0.9f, 0.95f, 0.96f);

    /// <summary>Metres.</summary>
    public float DrawDistance { get; set; } = 30;

    protected override void OnEnabled() => Host.Get<RenderWorld>().Mirrors.Add(this);
    protected override void OnDisabled() => Host.Get<RenderWorld>().Mirrors.Remove(this);
}
