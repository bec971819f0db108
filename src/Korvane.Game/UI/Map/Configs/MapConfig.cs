namespace Korvane.Game.UI.Map.Configs;

/// <summary>How the ground of large maps is painted.</summary>
public sealed record MapConfig
{
    /// <summary>Width and height of a picture.</summary>
    public int Pixels { get; init; } = 2048;

    /// <summary>Pixels painted for each on the screen.</summary>
    public float Sharpness { get; init; } = 0.85f;

    /// <summary>With fewer it is painted anew.</summary>
    public float LeastSharpness { get; init; } = 0.55f;
}
