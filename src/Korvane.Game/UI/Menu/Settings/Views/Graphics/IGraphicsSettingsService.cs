using Korvane.Game.UI.Menu.Settings.Configs;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>How much the player's machine can draw.</summary>
public interface IGraphicsSettingsService
{
    EGraphicsStateType CurrentState { get; }

    /// <summary>Metres.</summary>
    float CameraFarClip { get; }

    event Action<float>? CameraFarClipChanged;

    /// <summary>One of the four presets.</summary>
    void ChangeGeneralGraphics(int preset);

    /// <summary>0 is the plain picture.</summary>
    void ChangePostProcessingPreset(int preset);
}
