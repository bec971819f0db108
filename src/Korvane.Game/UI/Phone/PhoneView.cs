/*
 * Holds the phone's screens, all built at once and kept hidden, and shows one at a time.
 * SwitchScreenView picks a screen by its type, lets it set the wallpaper and fades it in. The
 * status bar, back button, cross, notice line and question are shared by the screens and lie above
 * them. Going back and closing are only raised as events, so listeners decide what follows. Escape
 * belongs to the back button while that is visible and has its shortcut, otherwise to the cross.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Phone.ScreenView;
using Korvane.Game.UI.Phone.ScreenView.Bank;
using Korvane.Game.UI.Phone.ScreenView.Character;
using Korvane.Game.UI.Phone.ScreenView.Navigator;
using Korvane.Game.UI.Phone.ScreenView.Settings;
using Quillon.Interface;
using Quillon.Tweens;
using Place = Quillon.Interface.Place;
using VehicleView = Korvane.Game.UI.Phone.ScreenView.VehicleView;

namespace Korvane.Game.UI.Phone;

/// <summary>The phone: a status bar, one of its apps, and what leads back and away.</summary>
public sealed class PhoneView : BaseView
{
    private const float SwitchSeconds = 0.18f, SwitchScale = 0.93f;
    private const string BackKey = "escape";

    private readonly NotificationView _notificationView = new();
    private readonly PopUpView _popUpView = new();
    private readonly Button _closeButton, _backButton;
    private readonly BaseScreenView[] _screenViews;
    /// <summary>
    /// Null until the first switch.
    /// </summary>
    private BaseScreenView? _currentScreen;

    public PhoneView()
    {
        (FreesCursor, KeyOfItsOwn) = (true, ("Shared/Phone", ClosePhoneView));
        Data = new BaseViewData { AnimationDuration = 0.12f, HiddenScale = 1, HiddenOffset = new Vector2(0, -220) };
        var (before, wallpaper) = (new Panel { Place = Place.Fill() }, new Panel { Place = Place.Fill() });
        var background = new BackgroundService(wallpaper, before);
        _screenViews =
        [
            new MenuScreenView(IndicatorsView.LargeTime), new DialingView(), new MessagesView(), new ScreenView.CallView(), new SimView(),
            new BankView(_popUpView), new SettingsView(), new NavigatorView(_notificationView), new VehicleView(), new CharacterView(),
        ];
        var inside = new Clip(radius: 40) { before, wallpaper };
        foreach (var screen in _screenViews)
        {
            // The screens share one background service, so the wallpaper fades from one screen's
            // to the next.
            screen.Initialize(background);
            screen.Visible = false;
            inside.Add(screen);
        }

        // Added after the screens so that these lie over them, with the question last, above the
        // rest.
        inside.Add(IndicatorsView);
        inside.Add(_backButton = Corner(MaterialIconKind.ArrowLeft, GoBack).At(Place.TopLeft(14, 48)));
        _backButton.Shortcut = BackKey;
        inside.Add(_closeButton = new Cross(ClosePhoneView).At(Place.TopRight(14, 48)));
        inside.Add(_notificationView);
        inside.Add(_popUpView);
        _backButton.Visible = false;
        Content = new Panel { inside.At(Place.Fill(7)) }.Painted(new Surface
        {
            Fill = Color.FromHex("05070B"), Corners = 47, Border = Color.White.WithAlpha(0.22f), BorderWidth = 1.5f,
            Shadow = new Shadow(Color.Black.WithAlpha(0.6f), 46, new Vector2(0, -18)),
        }).At(HudPlaces.Phone);
        Add(Content);
    }

    public event Action? ClosePerformed;
    public event Action? BackPerformed;

    public PhoneIndicatorsView IndicatorsView { get; } = new();

    /// <summary>
    /// Compares the exact type, so asking for a base class finds nothing, and First throws when no
    /// screen matches.
    /// </summary>
    public T GetScreenView<T>() where T : BaseScreenView => (T)_screenViews.First(static screen => screen.GetType() == typeof(T));

    public void SwitchScreenView<T>() where T : BaseScreenView
    {
        _currentScreen?.Visible = false;
        _currentScreen = GetScreenView<T>();
        _currentScreen.ApplyBackground();
        // Undoes LeaveOnEscape, which must therefore be called after the switch, not before.
        _backButton.Shortcut = BackKey;
        _currentScreen.Visible = true;
        // The fade runs on the screen and the scaling on its transform, so each has to be stopped.
        // Otherwise a quick second switch would leave an old tween working against the values set
        // below.
        Host.Tweens.Kill(_currentScreen);
        Host.Tweens.Kill(_currentScreen.Transform);
        if (Alpha < 1) // the phone itself is just coming
        {
            (_currentScreen.Alpha, _currentScreen.Transform.LocalScale) = (1, Vector3.One);
            return;
        }

        (_currentScreen.Alpha, _currentScreen.Transform.LocalScale) = (0, new Vector3(SwitchScale));
        _currentScreen.FadeTo(1, SwitchSeconds);
        _currentScreen.Transform.ScaleTo(1, SwitchSeconds).Unscaled().With(Ease.OutCubic);
    }

    /// <summary>Until the player goes somewhere else in it: whoever only looks at a message is in the street again at once.</summary>
    public void LeaveOnEscape() => _backButton.Shortcut = null;

    public void DisplayBackButton(bool isDisplay) => _backButton.Visible = isDisplay;

    public void DisplayCloseButton(bool isDisplay) => _closeButton.Visible = isDisplay;

    /// <summary>
    /// A notice still waiting to leave is cancelled and an open question is dropped with its
    /// action. Left standing, that question would also keep new ones from being asked at the next
    /// opening.
    /// </summary>
    public override void Deactivate()
    {
        _notificationView.Hide();
        _popUpView.Hide();
        base.Deactivate();
    }

    internal static Button Corner(MaterialIconKind icon, Action clicked) =>
        new Button(Icons.Get(icon), clicked, Tone.Quiet).Sized(36, 36).Also(button => button.Icon!.Sized(22, 22));

    private void GoBack()
    {
        // Restored before the event, so that a listener which calls LeaveOnEscape has the last
        // word.
        _backButton.Shortcut = BackKey;
        BackPerformed?.Invoke();
    }

    /// <summary>
    /// Disposes the screen that is open, if there is one, before listeners hear of it. The phone is
    /// not hidden here.
    /// </summary>
    private void ClosePhoneView()
    {
        _currentScreen?.Dispose();
        ClosePerformed?.Invoke();
    }

    /// <summary>Escape presses it unless there is a way back.</summary>
    private sealed class Cross : Button
    {
        public Cross(Action close) : base(Icons.Get(MaterialIconKind.Close), close, Tone.Quiet)
        {
            (Shortcut, IsAside) = ("escape", true);
            this.Sized(36, 36);
        }
    }
}
