using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>One thing that a creature does, as a flip-book with the material that turns its pages.</summary>
internal sealed record Flip(Mesh Mesh, Material Material)
{
    /// <param name="name">Its last word says what kind of creature it is.</param>
    /// <param name="draw">The pose at an angle of the round, in radians.</param>
    public static Flip Of(string name, int poses, float roundsPerSecond, Func<float, Mesh> draw) => new(
        Mesh.Flipbook(name, [.. Enumerable.Range(0, poses).Select(pose => draw(pose * MathF.Tau / poses))]),
        new Material(name) { Smoothness = 0.15f, TotalFrames = poses, FramesPerSecond = poses * roundsPerSecond });
}
