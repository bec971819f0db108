/*
 * Draws one notice and runs its life. Show slides it in and CountDownAsync starts the bar; the end
 * comes from the full bar, the close button or the action button, and all three lead to Close.
 * _isPressed keeps a full bar from closing a notice whose action still waits, and _isClosing makes
 * the way out happen once. Closing is raised when the slide out begins, and the object is
 * destroyed when it ends.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Design;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Notification;

/// <summary>One notice. It slides in, fills its bar and slides out. One with an action has a button for it.</summary>
public sealed class NotificationUI : Canvas
{
    private const float SlideSeconds = 0.5f, SlideWay = 90;

    private readonly ProgressBar _timer = new(0, 2);
    private readonly Action? _callback;
    private readonly Button _open;
    private bool _isPressed, _isClosing;

    public NotificationUI(ENotificationType type, string message, Action? callback)
    {
        _callback = callback;
        (Width, Alpha) = (HudPlaces.Notice.Width, 0);
        var (icon, color) = LookOf(type);
        _open = new Button("_noticeOpen", () => PressAsync().Forget()) { Visible = callback is not null, Shortcut = "enter" };
        _timer.Fill = color;
        Add(new Row(gap: 12, padding: new Edges(13, 13, 8, 15))
        {
            Pieces.Badge(icon, color, 36),
            new Label { Text = message, Wraps = true, Weight = FontWeight.Medium }.Growing(),
            new ShortcutName(_open) { Visible = callback is not null },
            _open,
            new Button(Icons.Get(MaterialIconKind.Close), Close, Tone.Quiet) { Shortcut = callback is null ? null : "backspace" }.Named("Close"),
        }.At(Place.Fill()));
        Add(_timer.At(Place.BottomEdge(new Edges(16, 0, 16, 5))));
        Surface = Surfaces.Notice;
    }

    /// <summary>The player's hands are full. What the button opens comes when they are free, and until then the notice stays.</summary>
    public Func<bool> IsBusy { get; init; } = static () => false;

    /// <summary>Room for the next one.</summary>
    public event Action? Closing;

    /// <param name="place">Of its upper edge's middle, seen from that of the screen.</param>
    public void Show(Vector2 place)
    {
        // Starts at the target's X but at Y 90 and transparent, then slides and fades in over half
        // a second.
        Rect.AnchoredPosition = place with { Y = SlideWay };
        this.FadeTo(1, SlideSeconds);
        MoveTo(place);
    }

    public async Task CountDownAsync(float seconds, bool waits)
    {
        var input = Host.Get<InputSystem>().State;
        // The bar starts only when the notice has arrived. With waits, it also holds until the
        // input is in use.
        await Host.Tasks.RealDelay(SlideSeconds, Object.LifeToken);
        if (waits)
            await Host.Tasks.Until(() => input.IsInUse, token: Object.LifeToken);
        // Unscaled, so the bar keeps its pace whatever the time scale is.
        Host.Tweens.Value(0, 1, seconds, share => _timer.Value = share).With(Ease.Linear).Unscaled().BoundTo(Object).OnEnd(() =>
        {
            if (!_isPressed)
                Close();
        });
    }

    public void MoveTo(Vector2 place)
    {
        // A notice on its way out keeps its course, or it would be pulled back to its place.
        if (!_isClosing)
            this.SlideTo(place, SlideSeconds).With(Ease.OutCubic);
    }

    private async Task PressAsync()
    {
        if (_isClosing || _isPressed)
            return;

        (_isPressed, _open.Interactable) = (true, false);
        // The player can close the notice during this wait, hence the second look at _isClosing
        // below; the callback then doesn't run.
        if (IsBusy())
            await Host.Tasks.Until(() => !IsBusy(), token: Object.LifeToken);
        if (_isClosing)
            return;

        _callback?.Invoke();
        Close();
    }

    public void Close()
    {
        if (_isClosing)
            return;

        _isClosing = true;
        BlocksPointer = false;
        // Ends a slide in that is still under way, so that it can't fight the slide out.
        Host.Tweens.Kill(this);
        this.FadeTo(0, SlideSeconds / 2);
        this.SlideTo(Rect.AnchoredPosition with { Y = SlideWay }, SlideSeconds).With(Ease.InCubic).OnEnd(Object.Destroy);
        // Told now and not after the slide, so the listener needn't wait that half second.
        Closing?.Invoke();
    }

    /// <summary>
    /// Types without a row of their own, such as Log, get the information look.
    /// </summary>
    private static (MaterialIconKind Icon, Color Color) LookOf(ENotificationType type) => type switch
    {
        ENotificationType.Success => (MaterialIconKind.Check, Palette.Good),
        ENotificationType.Warning => (MaterialIconKind.AlertOutline, Palette.Warning),
        ENotificationType.Error => (MaterialIconKind.AlertCircleOutline, Palette.Bad),
        ENotificationType.PhoneMessage => (MaterialIconKind.MessageTextOutline, Palette.Phone),
        _ => (MaterialIconKind.InformationOutline, Palette.Info),
    };
}
