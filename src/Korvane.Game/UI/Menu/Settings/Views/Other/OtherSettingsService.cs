using System.Text.Json;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Menu.Settings.Configs;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.Game.UI.Menu.Settings.Views.Other;

public sealed class OtherSettingsService(ISaveSettingsService settings, SceneManager scenes)
    : IOtherSettingsService, ISavable, IScopeStart
{
    private const string Toggles = "Toggle";

    private Dictionary<EOtherSettingsToggleType, bool> _togglesValues = []; // those that somebody has set
    private FPSView? _fpsView; // null while it is off

    public event Action<int>? LocalizationChanged;
    public event Action<bool>? ShadowsEnabledChanged;
    public event Action<bool>? VehicleReflectiveChanged;
    public event Action<bool>? ChatMessageTimeSettingChanged;

    public bool UseVehicleReflective => GetValue(EOtherSettingsToggleType.UseVehicleReflective);

    public void OnScopeStart()
    {
        if (settings.TryGetSettingsByType(nameof(OtherSettingsService), out var saved))
            Read(saved);
        ShowFrameCounter();
        settings.Register(this);
    }

    public string GetSettings() => Json.Write(new Dictionary<string, string> { [Toggles] = Json.Write(_togglesValues) });

    public bool GetValue(EOtherSettingsToggleType toggle) =>
        _togglesValues.GetValueOrDefault(toggle, toggle is EOtherSettingsToggleType.UseVehicleReflective or EOtherSettingsToggleType.Shadows);

    public void SetFPSCheck(bool isOn)
    {
        _togglesValues[EOtherSettingsToggleType.CheckFPS] = isOn;
        ShowFrameCounter();
    }

    public void SetUseShortWorldDistance(bool isOn) => _togglesValues[EOtherSettingsToggleType.UseShortWorldDistance] = isOn;

    public void SetChatMessageTime(bool isOn)
    {
        _togglesValues[EOtherSettingsToggleType.ChatMessageTime] = isOn;
        ChatMessageTimeSettingChanged?.Invoke(isOn);
    }

    public void ChangeLocalization(int index) => LocalizationChanged?.Invoke(index);

    public void SetShadowsEnabled(bool isEnabled)
    {
        _togglesValues[EOtherSettingsToggleType.Shadows] = isEnabled;
        ShadowsEnabledChanged?.Invoke(isEnabled);
    }

    public void SetVehicleReflective(bool isOn)
    {
        _togglesValues[EOtherSettingsToggleType.UseVehicleReflective] = isOn;
        VehicleReflectiveChanged?.Invoke(isOn);
    }

    public void ApplyGraphicsPreset(EGraphicsStateType state) =>
        SetShadowsEnabled(state is EGraphicsStateType.High or EGraphicsStateType.Ultra);

    private void Read(string saved)
    {
        try
        {
            if (Json.Read<Dictionary<string, string>>(saved)?.GetValueOrDefault(Toggles) is { } toggles)
                _togglesValues = Json.Read<Dictionary<EOtherSettingsToggleType, bool>>(toggles) ?? [];
        }
        catch (JsonException e)
        {
            Log.Warning("The saved switches are unreadable and start anew", e);
        }
    }

    private void ShowFrameCounter()
    {
        _fpsView?.Object.Destroy();
        _fpsView = GetValue(EOtherSettingsToggleType.CheckFPS) ? new FPSView() : null;
        if (_fpsView is not null)
            scenes.Persistent.Add(_fpsView.Object);
    }
}
