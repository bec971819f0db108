/*
 * Builds the settings window, a column of tab buttons beside a column of pages, and shows one page
 * at a time. The constructor ties each page to its type and button in _pages, which ShowSubView
 * walks to switch. ShowOnly fades out all but one line; _held, _fade and _opacity carry that state
 * between calls, and Deactivate undoes it.
 */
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
using Quillon.Tweens;

namespace Korvane.Game.UI.Menu.Settings;

/// <summary>What a player may want otherwise. Each change shows at once.</summary>
public sealed class SettingsView : BaseView
{
    public const ESettingsViewType DefaultSubView = ESettingsViewType.Other;

    private const float FadeSeconds = 0.3f;

    private readonly SettingLine _hudLine;
    private readonly (ESettingsViewType Type, SwitchTabButton Button, Widget Page)[] _pages;
    private Action? _hudEditorClicked;
    private SettingLine? _held; // the last one
    private Tween _fade;
    private float _opacity = 1; // of all but that

    public SettingsView()
    {
        FreesCursor = true;
        // The lambda reads the field at the click, so listeners added after the constructor are
        // called too.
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
        // Adding or removing a listener also sets the visibility: the line shows while the
        // combined delegate is not null, so it goes with the last listener.
        add => _hudLine.Visible = (_hudEditorClicked += value) is not null;
        remove => _hudLine.Visible = (_hudEditorClicked -= value) is not null;
    }

    public void ShowSubView(ESettingsViewType shown)
    {
        // Transport has no entry in _pages, so asking for it hides each page.
        foreach (var (type, button, page) in _pages)
            button.IsActive = page.Visible = type == shown;
    }

    /// <summary>All but one line fades away, and the world is seen.</summary>
    /// <param name="line">Null brings everything back.</param>
    public void ShowOnly(SettingLine? line)
    {
        _fade.Kill();
        // Fade reaches only the surroundings of _held, so those of the former line must come back
        // before another line takes its place. This also puts _opacity at 1, where the new fade
        // begins.
        if (line is not null && line != _held)
            Fade(1);
        // Null keeps the last line, so that the way back still knows whose surroundings to bring
        // back.
        _held = line ?? _held;
        _fade = Host.Tweens.Value(_opacity, line is null ? 1 : 0, FadeSeconds, Fade).Unscaled();
    }

    /// <summary>Whoever falls may be holding a line.</summary>
    public override void Deactivate()
    {
        // The tween has to stop first, or it could go on writing opacities after the reset.
        _fade.Kill();
        Fade(1);
        base.Deactivate();
    }

    private void Fade(float opacity)
    {
        _opacity = opacity;
        if (_held is null)
            return;

        // Climbs from the held line to the topmost widget. At each level the branch leading to the
        // line stays at 1 and its siblings get the opacity. At 0.25 the window's ground has 0.25
        // and the line's own ground 0.75.
        for (Widget widget = _held; widget.ParentWidget is { } around; widget = around)
        {
            foreach (var beside in around)
                beside.Alpha = beside == widget ? 1 : opacity;
        }

        (Content!.GroundAlpha, _held.GroundAlpha) = (opacity, 1 - opacity);
    }
}
