/*
 * Keeps the switches and the language the player has chosen, tells listeners of changes and shows
 * or removes the frame counter. Saved choices come in through OnScopeStart, defaults through
 * Initialize once the configuration is loaded; GetValue prefers the former. Most setters go
 * through Set, which stores and then tells. On a first start the detector's result fills in two
 * switches as if the player had set them.
 */
using System.Text.Json;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Quillon.Scopes;
using Quillon.Storage;
using static Korvane.Game.UI.Menu.Settings.Views.Other.EOtherSettingsToggleType;

namespace Korvane.Game.UI.Menu.Settings.Views.Other;

/// <summary>At the first start on a machine, those that cost frames follow from what the machine can do.</summary>
public sealed class OtherSettingsService : IOtherSettingsService, ISavable, IScopeStart
{
    private const string Dropdown = "Dropdown", Toggle = "Toggle";

    private readonly ISaveSettingsService _settings;
    private readonly SceneManager _scenes;
    private readonly GraphicsAutoDetector? _detector; // null where no preset is looked for
    private OtherSettingsServiceConfig _config = new();

    // Those that somebody has set.
    private Dictionary<EOtherSettingsToggleType, bool> _togglesValues = [];
    private Dictionary<EOtherSettingsDropdownType, int> _dropdownValues = [];
    private FPSView? _fpsView; // null while it is off

    /// <param name="detector">Asked for first, so that it has chosen before this service hears of the configuration.</param>
    public OtherSettingsService(ISaveSettingsService settings, SceneManager scenes, GraphicsAutoDetector? detector = null, IConfigService? configs = null)
    {
        (_settings, _scenes, _detector) = (settings, scenes, detector);
        // Comes after the fields are set, because Initialize relies on the detector, the saved
        // settings and the scenes.
        configs?.GetOnProjectScopeLoaded<OtherSettingsServiceConfig>(Initialize);
    }

    public event Action<int>? LocalizationChanged;
    public event Action<bool>? QuestOverlayChanged;
    public event Action<bool>? ChatMessageTimeSettingChanged;
    public event Action<bool>? UseVehicleReflectiveChanged;
    public event Action<bool>? UseShortWorldDistanceChanged;
    public event Action<bool>? ShadowsEnabledChanged;

    private bool IsSaved => _settings.TryGetSettingsByType(nameof(OtherSettingsService), out _);

    public void OnScopeStart()
    {
        if (_settings.TryGetSettingsByType(nameof(OtherSettingsService), out var saved))
            Read(saved);
        ShowFrameCounter();
        _settings.Register(this);
    }

    public string GetSettings() => Json.Write(new Dictionary<string, string>
    {
        [Dropdown] = Json.Write(_dropdownValues), [Toggle] = Json.Write(_togglesValues),
    });

    public bool GetValue(EOtherSettingsToggleType toggle) => _togglesValues.TryGetValue(toggle, out var isOn) ? isOn : _config.Toggles[toggle];
    /// <summary>
    /// Gives 0, the first language of the list, while none has been chosen.
    /// </summary>
    public int GetValue(EOtherSettingsDropdownType dropdown) => _dropdownValues.GetValueOrDefault(dropdown);

    public void SetQuestOverlay(bool isShown) => Set(QuestOverlay, isShown, QuestOverlayChanged);
    /// <summary>
    /// Has no event, so whoever orders the places has to ask GetValue.
    /// </summary>
    public void SetMarkersOrder(bool isOrder) => Set(MarkersOrder, isOrder, null);
    public void SetChatMessageTime(bool isSet) => Set(ChatMessageTime, isSet, ChatMessageTimeSettingChanged);
    public void SetUseVehicleReflective(bool isActive) => Set(UseVehicleReflective, isActive, UseVehicleReflectiveChanged);
    public void SetUseShortWorldDistance(bool isActive) => Set(UseShortWorldDistance, isActive, UseShortWorldDistanceChanged);
    public void SetShadowsEnabled(bool isEnabled) => Set(Shadows, isEnabled, ShadowsEnabledChanged);

    public void SetFPSCheck(bool isCheck)
    {
        // Does not go through Set, as nobody is told: the counter itself is brought in line with
        // the new value.
        _togglesValues[CheckFPS] = isCheck;
        ShowFrameCounter();
    }

    public void ChangeLocalization(int changeIndex)
    {
        // Listeners hear of the language before it is stored, so GetValue still gives the previous
        // one inside their handlers. Set does it the other way round.
        LocalizationChanged?.Invoke(changeIndex);
        _dropdownValues[EOtherSettingsDropdownType.Localization] = changeIndex;
    }

    /// <summary>
    /// Both go through the ordinary setters, so they are stored like a choice by hand and open
    /// pages hear of them. A preset that is not higher leaves the short distance as it was.
    /// </summary>
    public void ApplyGraphicsPreset(bool isRaised)
    {
        SetShadowsEnabled(true);
        if (isRaised)
            SetUseShortWorldDistance(false); // a first start on a weak machine has chosen it
    }

    /// <summary>The language is left alone: a player may have changed it in the menu, which saves it by itself.</summary>
    private void Initialize(OtherSettingsServiceConfig config)
    {
        _config = config;
        // Only where nothing is saved yet, so no earlier choice is overwritten. A startup preset
        // below High turns the short distance on, High or above turns it off; the reflections go
        // off in both cases. Both land among the set values, so GetSettings writes them and they
        // outrank the configuration from then on.
        if (_detector is { NeedDetectStartupGraphics: true } && !IsSaved)
            (_togglesValues[UseShortWorldDistance], _togglesValues[UseVehicleReflective]) = (_detector.StartupState < EGraphicsStateType.High, false);

        // Whoever asked before now got values from the empty configuration, so they are told
        // again.
        ApplySettings();
    }

    /// <summary>Tells all values again.</summary>
    private void ApplySettings()
    {
        ShowFrameCounter();
        QuestOverlayChanged?.Invoke(GetValue(QuestOverlay));
        ChatMessageTimeSettingChanged?.Invoke(GetValue(ChatMessageTime));
        UseVehicleReflectiveChanged?.Invoke(GetValue(UseVehicleReflective));
        ShadowsEnabledChanged?.Invoke(GetValue(Shadows));
    }

    private void Set(EOtherSettingsToggleType toggle, bool isOn, Action<bool>? changed)
    {
        // Stored first, so a listener that calls GetValue already sees the new value.
        _togglesValues[toggle] = isOn;
        changed?.Invoke(isOn);
    }

    private void Read(string saved)
    {
        try
        {
            var kinds = SavedValues.ReadTexts(saved);
            // Any readable switch is accepted, as a bool has no range to check. A kind missing
            // from the saved text is passed on as null.
            _togglesValues = SavedValues.Read<EOtherSettingsToggleType, bool>(kinds.GetValueOrDefault(Toggle), static value => value.GetBoolean(), static (_, _) => true);
            _dropdownValues = SavedValues.Read<EOtherSettingsDropdownType, int>(kinds.GetValueOrDefault(Dropdown), static value => value.GetInt32(), static (_, _) => true);
        }
        catch (JsonException e)
        {
            Log.Warning("The saved switches are unreadable and start anew", e);
        }
    }

    private void ShowFrameCounter()
    {
        // Reads as wish == (view is not null): when both agree there is nothing to do, which makes
        // repeated calls harmless. Past this line they differ, so flipping the state is always
        // right: an existing counter is destroyed and forgotten, a missing one is created.
        if (GetValue(CheckFPS) == _fpsView is not null)
            return;

        _fpsView?.Object.Destroy();
        _fpsView = _fpsView is null ? new FPSView() : null;
        if (_fpsView is not null)
            _scenes.Persistent.Add(_fpsView.Object);
    }
}
