namespace Korvane.Game.UI.Menu.Settings.Configs;

public sealed record GraphicsSettingsServiceConfig
{
    public GraphicsAutoDetectorConfig GraphicsAutoDetectorConfig { get; init; } = new();
}
