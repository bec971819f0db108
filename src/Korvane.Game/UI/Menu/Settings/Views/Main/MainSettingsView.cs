/*
 * Lays out the main settings page and turns its controls into typed events, which a presenter
 * hands on. Load fills the controls from outside and has to be given the values, as the page does
 * not know the service. Fullscreen is the exception: it goes straight to the application and is
 * watched there, so it has neither an event nor a place in Load.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.Menu.Settings.Views.Main;

/// <summary>The camera, how many frames a second, and how large.</summary>
public sealed class MainSettingsView : Column
{
    /// <summary>
    /// Enum.GetNames follows the numbers 0, 1, 2, so the index of a button can be cast straight to
    /// ECameraPosition.
    /// </summary>
    private readonly SwitchStateButtons _position = new([.. Enum.GetNames<ECameraPosition>().Select(static name => new Choice($"_cameraPosition{name}"))]);
    /// <summary>
    /// The order has to match EFpsLimitType, since only the index is sent: the button 40 sends 1,
    /// which the service turns into 40 frames.
    /// </summary>
    private readonly SwitchStateButtons _limit = new(new("30", IsLiteral: true), new("40", IsLiteral: true), new("60", IsLiteral: true), "_frameLimitUnlimited");
    private readonly SwitchStateSlider _distance = new(0, 1);
    private readonly SwitchStateSlider _fov = new(MainSettingsService.MinFov, MainSettingsService.MaxFov, factor: 1, key: "_degreesFormatted");
    private readonly Switch _inverted = new();
    private readonly Switch _fullscreen = new();

    public MainSettingsView() : base(gap: 16)
    {
        _position.SwitchState += index => CameraPositionChanged?.Invoke((ECameraPosition)index);
        _limit.SwitchState += index => FPSLimitChanged?.Invoke(index);
        _distance.ValueChanged += value => CameraViewChanged?.Invoke(value);
        _fov.ValueChanged += value => FOVChanged?.Invoke(value);
        _inverted.Changed += isOn => InputInverted?.Invoke(isOn);
        _fullscreen.Changed += isOn => Host.App.IsFullscreen = isOn;
        Add(new SettingLine("_optionCameraPosition") { _position });
        AddForCamera("_optionCameraView", _distance);
        AddForCamera("_optionFOV", _fov);
        Add(new SettingLine("_optionInvertInput") { _inverted });
        Add(new SettingLine("_optionFPSLimit") { _limit });
        Add(new SettingLine("_optionFullscreen") { _fullscreen });
    }

    public event Action<ECameraPosition>? CameraPositionChanged;
    public event Action<int>? FPSLimitChanged;
    public event Action<float>? CameraViewChanged;
    public event Action<float>? FOVChanged;
    public event Action<bool>? InputInverted;

    /// <summary>While a slider of the camera is held, its player wants to see the world. Null when it was let go.</summary>
    public event Action<SettingLine?>? CameraHeld;

    /// <summary>Keys change it too.</summary>
    protected override void OnStarted() => Host.Tasks.Observe(() => Host.App.IsFullscreen, _fullscreen.SetSilently, Object.LifeToken);

    public void Load(ECameraPosition position, int limit, float distance, float fov, bool isInverted)
    {
        _position.Load((int)position);
        _limit.Load(limit);
        _distance.Load(distance);
        _fov.Load(fov);
        _inverted.SetSilently(isInverted);
    }

    private void AddForCamera(string key, SwitchStateSlider slider)
    {
        var line = new SettingLine(key) { slider };
        // Sends the whole line and not just the slider, so that the listener can keep name and
        // control visible together. Only sliders added through this method raise CameraHeld.
        slider.PointerDown += isHeld => CameraHeld?.Invoke(isHeld ? line : null);
        Add(line);
    }
}
