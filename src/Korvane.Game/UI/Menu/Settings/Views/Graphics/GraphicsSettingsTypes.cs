namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>What is chosen from a few steps. Saved under these names.</summary>
public enum EGraphicsSettingsButtonType
{
    GeneralGraphics = 0,
    ShadowQuality = 1,
    TextureQuality = 2,
    Postprocessing = 3,
    ScreenResolution = 4,
    Sky = 5,
    CameraFarClip = 6,
}

/// <summary>What a slider sets. Saved under these names.</summary>
public enum EGraphicsSettingsSliderType
{
    RenderScale = 0,

    /// <summary>Hundreds of metres.</summary>
    ShadowDistance = 1,

    DetailingRange = 2,
}
