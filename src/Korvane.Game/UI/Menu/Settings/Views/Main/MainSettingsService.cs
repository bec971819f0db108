/*
 * Keeps the player's choices for camera and frame rate, and falls back to the configuration for
 * those never made. OnScopeStart reads the saved choices and registers the service for saving;
 * GetSettings writes them out again. The On methods store a choice and pass it on, the camera ones
 * by event and the frame limit straight to the application. A temporary lock can override the
 * frame limit without touching the stored choice.
 */
using System.Text.Json;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.Game.UI.Menu.Settings.Views.Main;

public sealed class MainSettingsService(
    Application app, ISaveSettingsService settings, ProjectConfig<MainSettingsServiceConfig> config)
    : IMainSettingsService, ISavable, IScopeStart
{
    /// <summary>
    /// The page's slider and the check in Read share these bounds, so what the slider can set is
    /// also accepted when it is read back.
    /// </summary>
    public const float MinFov = 50, MaxFov = 90;

    private const string Slider = "Slider", Button = "Button", Toggle = "Toggle";
    private const int Unlimited = 0;

    // Those that somebody has set.
    private Dictionary<EMainSettingsSliderType, float> _slidersValues = [];
    private Dictionary<EMainSettingsButtonType, int> _buttonsValues = [];
    private Dictionary<EMainSettingsToggleType, bool> _togglesValues = [];
    private int? _lockedFrameRate;

    public event Action<ECameraPosition>? CameraPositionChanged;
    public event Action<float>? CameraViewChanged;
    public event Action<float>? FovChanged;
    public event Action<bool>? InputInverted;

    /// <summary>
    /// Raises no event and sets no frame rate. The loaded values take effect when ApplySettings is
    /// called or somebody asks GetValue.
    /// </summary>
    public void OnScopeStart()
    {
        if (settings.TryGetSettingsByType(nameof(MainSettingsService), out var saved))
            Read(saved);
        settings.Register(this);
    }

    /// <summary>
    /// Each kind is written as JSON text of its own inside an outer dictionary, which Read takes
    /// apart in the same two steps. Defaults are not written, so they keep following the
    /// configuration.
    /// </summary>
    public string GetSettings() => Json.Write(new Dictionary<string, string>
    {
        [Slider] = Json.Write(_slidersValues), [Button] = Json.Write(_buttonsValues), [Toggle] = Json.Write(_togglesValues),
    });

    /// <summary>
    /// Every slider but FOV falls back to the camera view, None included.
    /// </summary>
    public float GetValue(EMainSettingsSliderType slider) => _slidersValues.TryGetValue(slider, out var value) ? value
        : slider == EMainSettingsSliderType.FOV ? config.Value.FOV : config.Value.CameraView;

    public int GetValue(EMainSettingsButtonType button) => _buttonsValues.TryGetValue(button, out var value) ? value
        : button == EMainSettingsButtonType.FPSLimit ? (int)config.Value.FpsLimit : (int)config.Value.CameraPosition;

    public bool GetValue(EMainSettingsToggleType toggle) => _togglesValues.GetValueOrDefault(toggle, config.Value.InvertInput);

    public void OnCameraPositionChanged(ECameraPosition position)
    {
        // Listeners are told before the value is stored, so one that calls GetValue inside its
        // handler still gets the previous position. The other camera settings below do the same.
        CameraPositionChanged?.Invoke(position);
        _buttonsValues[EMainSettingsButtonType.CameraPosition] = (int)position;
    }

    public void OnFPSLimitChanged(int limit)
    {
        // Has to be stored first, because ApplyFrameRate reads it back through GetValue.
        _buttonsValues[EMainSettingsButtonType.FPSLimit] = limit;
        ApplyFrameRate();
    }

    public void OnCameraViewChanged(float share)
    {
        CameraViewChanged?.Invoke(share);
        _slidersValues[EMainSettingsSliderType.CameraView] = share;
    }

    public void OnFOVChanged(float degrees)
    {
        FovChanged?.Invoke(degrees);
        _slidersValues[EMainSettingsSliderType.FOV] = degrees;
    }

    public void OnInputInverted(bool isInverted)
    {
        InputInverted?.Invoke(isInverted);
        _togglesValues[EMainSettingsToggleType.InvertInput] = isInverted;
    }

    public void ApplySettings()
    {
        CameraPositionChanged?.Invoke((ECameraPosition)GetValue(EMainSettingsButtonType.CameraPosition));
        CameraViewChanged?.Invoke(GetValue(EMainSettingsSliderType.CameraView));
        ApplyFrameRate();
        FovChanged?.Invoke(GetValue(EMainSettingsSliderType.FOV));
        InputInverted?.Invoke(GetValue(EMainSettingsToggleType.InvertInput));
    }

    public void LockTargetFrameRate(int framesPerSecond)
    {
        _lockedFrameRate = framesPerSecond;
        ApplyFrameRate();
    }

    public void UnlockTargetFrameRate()
    {
        if (_lockedFrameRate is null)
            return;
        _lockedFrameRate = null;
        ApplyFrameRate();
    }

    /// <summary>
    /// The switch binds tighter than ??, so a lock is used as it is and skips the table: a lock of
    /// 2 means 2 frames, while a stored choice of 2 means 60. A choice outside the table is itself
    /// a rate, so 144 gives 144.
    /// </summary>
    private void ApplyFrameRate() => app.FrameCap = _lockedFrameRate ?? GetValue(EMainSettingsButtonType.FPSLimit) switch
    {
        (int)EFpsLimitType.Thirty => 30,
        (int)EFpsLimitType.Forty => 40,
        (int)EFpsLimitType.Sixty => 60,
        (int)EFpsLimitType.Unlimited => Unlimited,
        var other => other,
    };

    private void Read(string saved)
    {
        try
        {
            var kinds = SavedValues.ReadTexts(saved);
            // The dictionaries are assigned one after another, so if a later kind throws, those
            // read before it stay in use.
            _slidersValues = SavedValues.Read<EMainSettingsSliderType, float>(kinds.GetValueOrDefault(Slider), static value => value.GetSingle(), static (slider, value) =>
                slider == EMainSettingsSliderType.FOV ? value is >= MinFov and <= MaxFov : value is >= 0 and <= 1);
            // A frame limit passes as an index from 0 to 3 or as a rate from 30 up; 4 to 29 are
            // neither. A camera position has to be one of the three defined.
            _buttonsValues = SavedValues.Read<EMainSettingsButtonType, int>(kinds.GetValueOrDefault(Button), static value => value.GetInt32(), static (button, value) =>
                button == EMainSettingsButtonType.FPSLimit ? value is (>= 0 and <= 3) or >= 30 : Enum.IsDefined((ECameraPosition)value));
            _togglesValues = SavedValues.Read<EMainSettingsToggleType, bool>(kinds.GetValueOrDefault(Toggle), static value => value.GetBoolean(), static (_, _) => true);
        }
        catch (JsonException e)
        {
            Log.Warning("The saved wishes for the camera are unreadable and start anew", e);
        }
    }
}
