namespace Korvane.Game.UI.Menu.Settings.Configs;

/// <summary>Which preset a machine begins with, by its memory. A limit belongs to the lower preset.</summary>
public sealed record GraphicsAutoDetectThresholds(
    int LowMaxRamMb, int MediumMaxRamMb, int HighMaxRamMb, EGraphicsStateType MaxAllowedState);

public sealed record GraphicsAutoDetectorConfig
{
    public GraphicsAutoDetectThresholds StandaloneThresholds { get; init; } = new(4096, 8192, 16384, EGraphicsStateType.Ultra);
}
