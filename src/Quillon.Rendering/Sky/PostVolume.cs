namespace Quillon.Rendering;

/// <summary>Grades the finished picture for as long as it is enabled, wherever the camera is.</summary>
public sealed class PostVolume : Component
{
    public PostProfile Profile { get; set; } = new();

    /// <summary>Where volumes disagree, the highest wins, and among equals the newest.</summary>
    public float Priority { get; set; }

    protected override void OnEnabled() => Host.Get<RenderWorld>().PostVolumes.Add(this);
    protected override void OnDisabled() => Host.Get<RenderWorld>().PostVolumes.Remove(this);
}

/// <summary>What a volume changes. Each value multiplies the one of <see cref="RenderWorld.PostEffects"/>; null leaves it alone.</summary>
public sealed class PostProfile
{
    public float? Exposure { get; set; }
    public float? Bloom { get; set; }
    public float? Contrast { get; set; }
    public float? Saturation { get; set; }
    public float? Vignette { get; set; }
}
