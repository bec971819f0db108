namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>How much the player's machine can draw.</summary>
public interface IGraphicsSettingsService
{
    /// <summary>Metres.</summary>
    float CameraFarClip { get; }

    event Action<float>? CameraFarClipChanged;
}
