using Korvane.Game.UI.Menu.Settings.Views.Main;

namespace Korvane.Game.UI.Menu.Settings.Configs;

/// <summary>How the camera stands until the player wants it otherwise.</summary>
public sealed record MainSettingsServiceConfig
{
    public ECameraPosition CameraPosition { get; init; } = ECameraPosition.Right;
    public EFpsLimitType FpsLimit { get; init; } = EFpsLimitType.Unlimited;
    public float CameraView { get; init; } = 0.5f;
    public float FOV { get; init; } = 60;
    public bool InvertInput { get; init; }
}
