/*
 * Builds its widgets once in the constructor and afterwards changes only what they show. Clicks go
 * out as events, so whoever holds the view decides what follows them. What is known of the player
 * comes in through ShowKeys, SetExperience and SetPaydayTime, and each new call replaces what was
 * shown before. OnArrange fits the middle panel with the map into the width that the columns at
 * both sides leave.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.MainMenu;
using Korvane.Game.UI.Notification;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>
/// The menu in the city: ways on and out at the left, then where the player is and how far on, and all keys at the right. The
/// city doesn't wait meanwhile, and drivers still see it.
/// </summary>
public sealed class MenuView : BaseView
{
    private const float MapLeft = MenuPieces.Margin + 324, MapWidth = 300, LeastMapWidth = 160;
    private const float KeyWidth = 200, KeyGap = 36, KeyPadding = 26, KeyMargin = 40, LineGap = 5;
    /// <summary>
    /// Two columns of keys, the padding at both outer sides and one gap between: 2 * (200 + 26) +
    /// 36 = 488. OnArrange and the notices count on this, so a change to the columns in ShowKeys
    /// must change it too.
    /// </summary>
    private const float KeysWidth = 2 * (KeyWidth + KeyPadding) + KeyGap;

    private readonly Label _level = new() { Role = TextRole.Strong };
    private readonly StatBar _experience = new(MaterialIconKind.Star, Palette.Accent) { Grow = 1 };
    private readonly Countdown _payday = new();
    private readonly Row _progress, _paydayRow;
    private readonly Row _keys = new(gap: KeyGap, padding: KeyPadding, items: Align.Start);
    private readonly Panel _here = new(); // narrower or away where the keys need its room

    public MenuView()
    {
        FreesCursor = true;
        Object.Add(new NoticeCeiling(HudPlaces.NoticeTopAboveWindow, right: KeyMargin + KeysWidth));
        Add(Pieces.Shade(0.3f));
        Add(new SideShade());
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
        _paydayRow = new Row(gap: 12, padding: new Edges(14, 8)) { new Label("_pausePayday") { Grow = 1 }, _payday }.Painted(Surfaces.Chip);
        _paydayRow.Visible = false;
        (_paydayRow.Height, _progress.Height) = (36, 36);
        _here.Add(_paydayRow.At(Place.TopEdge()));
        // The 46 above and below are a row's height of 36 and a gap of 10. They stay free while a
        // row is hidden, so the map doesn't jump when one appears.
        _here.Add(Map.At(Place.Fill(new Edges(0, 46))));
        _here.Add(_progress.At(Place.BottomEdge()));
        Add(_here.Sized(MapWidth, 492).At(Place.Left(MapLeft, 20)));
        Map.OnClick(() => MapButtonPressed?.Invoke());
        // The default has a maximum of 0, which hides the row until real numbers come.
        SetExperience(default);
        Add(Content = _keys.Painted(Surfaces.Glass).At(Place.Right(KeyMargin)));
        // Fills the panel for a plain player, so that it isn't empty before anybody has told the
        // role.
        ShowKeys(isOfficer: false, isStaff: false);
        Object.Add(new DeviceWatch(input => _keys.Visible = input.State.Device != InputDevice.Touch)); // fingers have none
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

    /// <summary>All keys that do something for this player.</summary>
    public void ShowKeys(bool isOfficer, bool isStaff)
    {
        // The old columns must go first, or a second call would put its own beside them.
        _keys.Object.DestroyChildren();
        _keys.Add(new Column(gap: 18) { List(KeySet.OnFoot), List(KeySet.Always, isStaff ? [KeySet.Staff] : []) });
        _keys.Add(new Column(gap: 18) { List(KeySet.AtWheel, isOfficer ? [KeySet.Megaphone] : []), List(KeySet.Armed) });
    }

    /// <summary>Nothing is shown until the world has told it.</summary>
    public void SetExperience(ExperienceData data)
    {
        _progress.Visible = data.MaxExperience > 0;
        _level.SetKey("_pauseLevel", data.Level);
        // A maximum of 0 is divided by as 1, and the cast keeps the fraction: 450 of 600 gives
        // 0.75.
        _experience.Show(data.Experience / (float)Math.Max(data.MaxExperience, 1), $"{data.Experience}/{data.MaxExperience}");
    }

    /// <param name="time">In the server's seconds.</param>
    public void SetPaydayTime(double time)
    {
        _paydayRow.Visible = time > Countdown.TimeOf(Host); // whoever has none any more is told of no other
        _payday.Until(time);
    }

    protected override void OnArrange(Vector2 size)
    {
        // The margin counts one and a half times: 40 to the right of the keys and 20 between them
        // and the map. A room of 230 makes the map 230 wide, one of 400 leaves it at 300, and one
        // below 160 hides it.
        var room = size.X - MapLeft - KeysWidth - KeyMargin * 1.5f;
        (_here.Visible, _here.Width) = (room >= LeastMapWidth, Math.Clamp(room, LeastMapWidth, MapWidth));
        base.OnArrange(size);
    }

    private static KeyList List(KeySet keys, params KeyHint[] own) =>
        new(keys.TitleKey, [.. keys.First, .. keys.Further, .. own]) { MinWidth = KeyWidth, Gap = LineGap };
}
