using Korvane.Game.UI.Menu.Settings.Configs;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>How much the player's machine can draw.</summary>
public interface IGraphicsSettingsService
{
    /// <summary>The preset, or Custom as soon as one of its values is another.</summary>
    EGraphicsStateType CurrentState { get; }

    /// <summary>Metres.</summary>
    float CameraFarClip { get; }

    event Action<float>? CameraFarClipChanged;

    /// <summary>A whole preset was applied.</summary>
    event Action<int>? GeneralGraphicsChanged;

    /// <summary>One of the four presets. It replaces all that was set by hand but the colours.</summary>
    void ChangeGeneralGraphics(int preset);

    void ChangeShadowQuality(int step);
    void ChangeTextureQuality(int step);
    void ChangeCameraFarClip(int step);

    /// <summary>Makes the picture of the world smaller, never the window or what is written on it.</summary>
    void ChangeScreenResolution(int step);

    void ChangeSkyPreset(int index);

    /// <summary>0 is the plain picture.</summary>
    void ChangePostProcessingPreset(int preset);

    void ChangeRenderScale(float share);

    /// <param name="hundredsOfMetres">More than zero.</param>
    void ChangeShadowDistance(float hundredsOfMetres);

    void ChangeDetailing(float range);

    int GetValue(EGraphicsSettingsButtonType item);
    float GetValue(EGraphicsSettingsSliderType item);
}
