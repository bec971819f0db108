using System.Numerics;

namespace Quillon.Rendering.World;

/// <summary>An upright column in which one sees through trunks, posts and other small things that never move.</summary>
internal record struct Gap
{
    public Vector2 Place;
    public float Radius;

    /// <summary>0 hides nothing, 1 all that stands there.</summary>
    public float Openness;
}
