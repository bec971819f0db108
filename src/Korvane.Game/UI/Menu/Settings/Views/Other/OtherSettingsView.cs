/*
 * Lays out the language list and one switch for each listed toggle, and reports changes through
 * two events. The constructor files each switch under its toggle; Load and LoadShortDistance find
 * them there to show values that come from outside.
 */
using Quillon.Interface;
using static Korvane.Game.UI.Menu.Settings.Views.Other.EOtherSettingsToggleType;

namespace Korvane.Game.UI.Menu.Settings.Views.Other;

/// <summary>The language, and a switch for each thing that one may want or not.</summary>
public sealed class OtherSettingsView : Column
{
    private readonly Dropdown _language = new() { Width = 190 };
    private readonly Dictionary<EOtherSettingsToggleType, Switch> _toggles = [];

    public OtherSettingsView() : base(gap: 12)
    {
        _language.Changed += index => LocalizationChanged?.Invoke(index);
        Add(new SettingLine("_optionLanguage") { _language });
        // Shadows is missing on purpose of this page's list, as its switch stands on the graphics
        // page. A toggle added here needs an arm in the presenter's Set, too.
        foreach (var (toggle, key) in ((EOtherSettingsToggleType, string)[])[(UseShortWorldDistance, "_optionShortDistance"),
                     (UseVehicleReflective, "_optionShinyPaint"), (QuestOverlay, "_optionTasks"), (MarkersOrder, "_optionNearest"),
                     (ChatMessageTime, "_optionChatTime"), (CheckFPS, "_optionFrameCounter")])
        {
            var control = new Switch();
            control.Changed += isOn => ToggleSet?.Invoke(toggle, isOn);
            _toggles.Add(toggle, control);
            Add(new SettingLine(key) { control });
        }
    }

    public event Action<int>? LocalizationChanged;
    public event Action<EOtherSettingsToggleType, bool>? ToggleSet;

    public void Load(Func<EOtherSettingsToggleType, bool> getValue)
    {
        var locales = Host.Texts.Locales.ToList();
        // The index that LocalizationChanged sends is a place in this list, so its order has to be
        // that of Host.Texts.Locales. IndexOf gives -1 if the current language is not among them.
        _language.SetChoices([.. locales.Select(static locale => new Choice(locale.Name, IsLiteral: true))], locales.IndexOf(Host.Texts.Current!));
        foreach (var (toggle, control) in _toggles)
            control.SetSilently(getValue(toggle));
    }

    public void LoadShortDistance(bool isOn) => _toggles[UseShortWorldDistance].SetSilently(isOn);
}
