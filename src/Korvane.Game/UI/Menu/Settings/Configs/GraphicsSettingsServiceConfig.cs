using Quillon.Rendering;

namespace Korvane.Game.UI.Menu.Settings.Configs;

public sealed record GraphicsSettingsServiceConfig
{
    public GraphicsAutoDetectorConfig GraphicsAutoDetectorConfig { get; init; } = new();

    /// <summary>Metres.</summary>
    public IReadOnlyList<float> CameraFarClips { get; init; } = [1_500, 2_500, 4_000, 8_000];

    /// <summary>Ways to colour the finished picture, besides leaving it as it is.</summary>
    public IReadOnlyList<PostProfile> VolumeProfiles { get; init; } =
    [
        new() { Saturation = 1.22f, Contrast = 1.06f },
        new() { Saturation = 0.86f, Contrast = 0.92f, Bloom = 1.5f },
        new() { Saturation = 0.72f, Contrast = 1.12f, Vignette = 1.8f },
    ];

    /// <summary>How rich the colours of the sky are. The two upper presets have the last one.</summary>
    public IReadOnlyList<float> SkyProfiles { get; init; } = [1, 1.35f];

    /// <summary>By how much each step of the resolution makes the picture smaller, along each edge.</summary>
    public IReadOnlyList<float> Dividers { get; init; } = [2.5f, 2, 1.5f, 1];

    public float GetCameraFarClip(int index) => CameraFarClips[Math.Clamp(index, 0, CameraFarClips.Count - 1)];
}
