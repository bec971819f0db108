namespace Korvane.Game.UI.Menu.Settings.Views.Main;

/// <summary>Over which shoulder the camera looks.</summary>
public enum ECameraPosition
{
    Left = 0,
    Center = 1,
    Right = 2,
}

/// <summary>How the player likes the camera, and how many frames a second.</summary>
public interface IMainSettingsService
{
    event Action<ECameraPosition>? CameraPositionChanged;

    /// <summary>Share of the possible distance, 0 to 1.</summary>
    event Action<float>? CameraViewChanged;

    /// <summary>Degrees.</summary>
    event Action<float>? FovChanged;

    event Action<bool>? InputInverted;

    void OnCameraPositionChanged(ECameraPosition position);

    /// <param name="limit">An <see cref="EFpsLimitType"/>.</param>
    void OnFPSLimitChanged(int limit);

    void OnCameraViewChanged(float share);
    void OnFOVChanged(float degrees);
    void OnInputInverted(bool isInverted);
    float GetValue(EMainSettingsSliderType slider);
    int GetValue(EMainSettingsButtonType button);
    bool GetValue(EMainSettingsToggleType toggle);

    /// <summary>Tells all values again.</summary>
    void ApplySettings();

    /// <summary>Holds the frame rate, whatever the player has chosen, until <see cref="UnlockTargetFrameRate"/>.</summary>
    void LockTargetFrameRate(int framesPerSecond);

    void UnlockTargetFrameRate();
}
