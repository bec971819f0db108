using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.MainMenu;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>
/// The menu in the city: ways on and out at the left, then where the player is and how far on, and all keys at the right. The
/// city doesn't wait meanwhile, and drivers still see it.
/// </summary>
public sealed class MenuView : BaseView
{
    private const float MapLeft = MenuPieces.Margin + 324, MapWidth = 300;

    private readonly Column _screens = new();
    private readonly Label _level = new() { Role = TextRole.Strong };
    private readonly StatBar _experience = new(MaterialIconKind.Star, Palette.Accent) { Grow = 1 };
    private readonly Countdown _payday = new();
    private readonly Row _progress, _paydayRow;

    public MenuView()
    {
        FreesCursor = true;
        Add(Pieces.Shade(0.3f));
        Add(MenuPieces.Shade());
        Add(new Column(gap: 12)
        {
            MenuPieces.Heading("_menuCity"),
            MenuPieces.Quiet("_pauseText"),
            new Spacer(8),
            new Button("_pauseContinue", () => ContinueButtonPressed?.Invoke(), tone: Tone.Accent) { Shortcut = "escape", Height = 52 },
            new Button("_mapTitle", () => MapButtonPressed?.Invoke()) { Height = 48, ActionShortcut = "Shared/Map" },
            new Button("_settingsTitle", () => SettingsButtonPressed?.Invoke()) { Height = 48 },
            new Button("_pauseReport", () => ReportButtonPressed?.Invoke()) { Height = 48 },
            new Button("_pauseReturn", () => ReturnButtonPressed?.Invoke()) { Height = 48 },
            MenuPieces.Link("_menuQuit", () => QuitButtonPressed?.Invoke(), icon: MaterialIconKind.Power),
        }.Sized(300).At(Place.Left(MenuPieces.Margin)));
        _progress = new Row(gap: 12, padding: new Edges(14, 8)) { _level, _experience }.Painted(Surfaces.Chip);
        Add(Map.At(Place.Left(MapLeft, 20)).Sized(MapWidth, 400));
        Add(_progress.At(Place.Left(MapLeft, -208)).Sized(MapWidth, 36));
        _paydayRow = new Row(gap: 12, padding: new Edges(14, 8)) { new Label("_pausePayday") { Grow = 1 }, _payday }.Painted(Surfaces.Chip);
        _paydayRow.Visible = false;
        Add(_paydayRow.At(Place.Left(MapLeft, 248)).Sized(MapWidth, 36));
        Map.OnClick(() => MapButtonPressed?.Invoke());
        SetExperience(default);
        Add(Content = new Row(gap: 36, padding: 26, items: Align.Start)
        {
            new Column(gap: 18) { List(KeySet.OnFoot), List(KeySet.Armed) }, new Column(gap: 18) { List(KeySet.AtWheel), _screens },
        }.Painted(Surfaces.Glass).At(Place.Right(40)));
    }

    public event Action? ContinueButtonPressed;
    public event Action? MapButtonPressed;
    public event Action? SettingsButtonPressed;

    /// <summary>To the staff.</summary>
    public event Action? ReportButtonPressed;

    /// <summary>To the lobby.</summary>
    public event Action? ReturnButtonPressed;

    public event Action? QuitButtonPressed;

    public MapPanel Map { get; } = new(new MapSigns { Rim = 16 }, radius: 18);

    /// <summary>Nothing is shown until the world has told it.</summary>
    public void SetExperience(ExperienceData data)
    {
        _progress.Visible = data.MaxExperience > 0;
        _level.SetKey("_pauseLevel", data.Level);
        _experience.Show(data.Experience / (float)Math.Max(data.MaxExperience, 1), $"{data.Experience}/{data.MaxExperience}");
    }

    /// <param name="time">In the server's seconds.</param>
    public void SetPaydayTime(double time)
    {
        _paydayRow.Visible = true;
        _payday.Until(time);
    }

    /// <param name="hints">Of <see cref="KeySet.Screens"/> those that open something.</param>
    public void ShowScreenKeys(IReadOnlyList<KeyHint> hints)
    {
        _screens.Object.DestroyChildren();
        if (hints.Count > 0)
            _screens.Add(new KeyList("_keysAlways", hints));
    }

    private static KeyList List(KeySet keys) => new(keys.TitleKey, [.. keys.First, .. keys.Further]) { MinWidth = 200 };
}
