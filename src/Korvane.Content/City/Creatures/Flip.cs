using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>One thing that a creature does, as a flip-book with the material that turns its pages.</summary>
internal sealed record Flip(Mesh Mesh, Material Material)
{
    /// <param name="name">Its last word says what kind of creature it is.</param>
    /// <param name="draw">The pose at an angle of the round, in radians.</param>
    public static Flip Of(string name, int poses, float roundsPerSecond, Func<float, Mesh> draw) => new(
        Bind(name, poses, draw), new Material(name) { Smoothness = 0.15f, TotalFrames = poses, FramesPerSecond = poses * roundsPerSecond });

    /// <summary>One whose vertices need not stay in memory. No stock can hold it.</summary>
    public static Flip Repeatable(string name, int poses, float roundsPerSecond, Func<float, Mesh> draw)
    {
        var flip = Of(name, poses, roundsPerSecond, draw);
        flip.Mesh.Remake = () => Bind(name, poses, draw);
        return flip;
    }

    private static Mesh Bind(string name, int poses, Func<float, Mesh> draw) => Mesh.Flipbook(name, [.. Enumerable.Range(0, poses).Select(pose => draw(pose * MathF.Tau / poses))]);
}
