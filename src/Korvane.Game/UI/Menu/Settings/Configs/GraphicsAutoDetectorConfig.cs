namespace Korvane.Game.UI.Menu.Settings.Configs;

/// <summary>Which preset a machine begins with, by its memory. A limit belongs to the lower preset.</summary>
/// <param name="MaxAllowedState">More than this no machine of its kind gets.</param>
public sealed record GraphicsAutoDetectThresholds(
    int LowMaxRamMb, int MediumMaxRamMb, int HighMaxRamMb, EGraphicsStateType MaxAllowedState);

public sealed record GraphicsAutoDetectorConfig
{
    public bool AutoDetectOnFirstLaunch { get; init; } = true;
    public GraphicsAutoDetectThresholds StandaloneThresholds { get; init; } = new(4096, 8192, 16384, EGraphicsStateType.Ultra);

    /// <summary>For machines without a graphics card, whatever their memory.</summary>
    public GraphicsAutoDetectThresholds SoftwareThresholds { get; init; } = new(4096, 8192, 16384, EGraphicsStateType.Low);
}
