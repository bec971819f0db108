using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Menu.Settings.Views;
using Korvane.Game.UI.Menu.Settings.Views.Controls;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Main;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Menu.Settings.Views.Sounds;
using Quillon.Interface;

namespace Korvane.Game.UI.Menu.Settings;

/// <summary>What a player may want otherwise. Each change shows at once.</summary>
public sealed class SettingsView : BaseView
{
    public const ESettingsViewType DefaultSubView = ESettingsViewType.Other;

    private const float HeldAlpha = 0.35f; // the world shows through

    private readonly SettingLine _hudLine;
    private readonly (ESettingsViewType Type, SwitchTabButton Button, Widget Page)[] _pages;
    private Action? _hudEditorClicked;

    public SettingsView()
    {
        FreesCursor = true;
        _hudLine = new SettingLine("_optionHud") { new Button("_optionHudOpen", () => _hudEditorClicked?.Invoke()) };
        _hudLine.Visible = false;
        Other.Add(_hudLine);
        _pages =
        [
            (ESettingsViewType.Other, new("_settingsPageOther", MaterialIconKind.Tune), Other),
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
        }.Sized(900, 548));
        ShowSubView(DefaultSubView);
        Main.CameraHeld += isHeld => Alpha = isHeld ? HeldAlpha : 1;
    }

    public OtherSettingsView Other { get; } = new();
    public GraphicsSettingsView Graphics { get; } = new();
    public MainSettingsView Main { get; } = new();
    public ControlsSettingsView Controls { get; } = new();
    public AudioSettingsView Sounds { get; } = new();

    public event Action? CloseButtonClicked;

    /// <summary>There is a HUD only in the city, so only there somebody listens.</summary>
    public event Action? HudEditorClicked
    {
        add => _hudLine.Visible = (_hudEditorClicked += value) is not null;
        remove => _hudLine.Visible = (_hudEditorClicked -= value) is not null;
    }

    public void ShowSubView(ESettingsViewType shown)
    {
        foreach (var (type, button, page) in _pages)
            button.IsActive = page.Visible = type == shown;
    }
}
