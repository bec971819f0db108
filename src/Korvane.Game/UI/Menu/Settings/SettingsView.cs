using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Menu.Settings.Views;
using Korvane.Game.UI.Menu.Settings.Views.Controls;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Main;
using Korvane.Game.UI.Menu.Settings.Views.Sounds;
using Quillon.Interface;

namespace Korvane.Game.UI.Menu.Settings;

/// <summary>What a player may want otherwise. Each change shows at once.</summary>
public sealed class SettingsView : BaseView
{
    private const float HeldAlpha = 0.35f; // the world shows through

    private readonly Dropdown _language = new() { Width = 190 };
    private readonly Switch _frameCounter = new();
    private readonly Switch _shortDistance = new();
    private readonly Switch _chatTime = new();
    private readonly Switch _shinyPaint = new();
    private readonly SettingLine _hudLine;
    private readonly (ESettingsViewType Type, SwitchTabButton Button, Widget Page)[] _pages;
    private Action? _hudEditorClicked;

    public SettingsView()
    {
        FreesCursor = true;
        _language.Changed += index => LocalizationChanged?.Invoke(index);
        _frameCounter.Changed += isOn => FPSCheckSet?.Invoke(isOn);
        _shortDistance.Changed += isOn => UseShortWorldDistanceSet?.Invoke(isOn);
        _chatTime.Changed += isOn => ChatMessageTimeSet?.Invoke(isOn);
        _shinyPaint.Changed += isOn => UseVehicleReflectiveSet?.Invoke(isOn);

        _hudLine = Line("_optionHud", new Button("_optionHudOpen", () => _hudEditorClicked?.Invoke()));
        _hudLine.Visible = false;

        var general = new Column(gap: 16)
        {
            Line("_optionLanguage", _language),
            Line("_optionShortDistance", _shortDistance),
            Line("_optionFrameCounter", _frameCounter),
            Line("_optionChatTime", _chatTime),
            Line("_optionShinyPaint", _shinyPaint),
            _hudLine,
        };
        _pages =
        [
            (ESettingsViewType.Other, new("_settingsPageOther", MaterialIconKind.Tune), general),
            (ESettingsViewType.Graphics, new("_settingsPageGraphics", MaterialIconKind.Monitor), Graphics),
            (ESettingsViewType.Main, new("_settingsPageMain", MaterialIconKind.Video), Main),
            (ESettingsViewType.Control, new("_settingsPageControl", MaterialIconKind.Mouse), Controls),
            (ESettingsViewType.Sounds, new("_settingsPageSounds", MaterialIconKind.VolumeHigh), Sounds),
        ];

        var (buttons, pages) = (new Column(gap: 6).Sized(170), new Column().Growing());
        foreach (var (type, button, page) in _pages)
        {
            buttons.Add(button);
            pages.Add(page);
            button.Click += _ => ShowSubView(type);
        }

        Add(Content = new Window("_settingsTitle", () => CloseButtonClicked?.Invoke(), shade: 0.75f)
        {
            new Row(gap: 28, items: Align.Start) { buttons, pages }.Growing(),
        }.Sized(880, 500));
        ShowSubView(ESettingsViewType.Other);
        Main.CameraHeld += isHeld => Alpha = isHeld ? HeldAlpha : 1;
    }

    public GraphicsSettingsView Graphics { get; } = new();
    public MainSettingsView Main { get; } = new();
    public ControlsSettingsView Controls { get; } = new();
    public AudioSettingsView Sounds { get; } = new();

    public event Action? CloseButtonClicked;
    public event Action<int>? LocalizationChanged;
    public event Action<bool>? FPSCheckSet;
    public event Action<bool>? UseShortWorldDistanceSet;
    public event Action<bool>? ChatMessageTimeSet;
    public event Action<bool>? UseVehicleReflectiveSet;

    /// <summary>There is a HUD only in the city, so only there somebody listens.</summary>
    public event Action? HudEditorClicked
    {
        add => _hudLine.Visible = (_hudEditorClicked += value) is not null;
        remove => _hudLine.Visible = (_hudEditorClicked -= value) is not null;
    }

    public void Fill(bool countsFrames, bool usesShortDistance, bool showsChatTime, bool hasShinyPaint)
    {
        var locales = Host.Texts.Locales.ToList();
        _language.SetChoices([.. locales.Select(static locale => new Choice(locale.Name, IsLiteral: true))], locales.IndexOf(Host.Texts.Current!));
        _frameCounter.SetSilently(countsFrames);
        _shortDistance.SetSilently(usesShortDistance);
        _chatTime.SetSilently(showsChatTime);
        _shinyPaint.SetSilently(hasShinyPaint);
        ShowSubView(ESettingsViewType.Other);
    }

    public void ShowSubView(ESettingsViewType shown)
    {
        foreach (var (type, button, page) in _pages)
            button.IsActive = page.Visible = type == shown;
    }

    private static SettingLine Line(string key, Widget control) => new(key) { control };
}
