/*
 * Builds the two rows a call can show: one asks whether to take it, the other has the time, mute
 * and hang-up. The base lays out name, note and buttons. The private constructors let the buttons
 * be made first, handed to the base and then wired to events. The rows only raise those events and
 * leave the call itself to whoever listens.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone;

/// <summary>Who it is, and what can be done.</summary>
public abstract class BaseCallView : Row
{
    private readonly Label _nameText = new() { Role = TextRole.Strong, MaxLines = 1 };

    protected BaseCallView(Label note, params ReadOnlySpan<Button> buttons) : base(gap: 8)
    {
        Place = Place.Fill();
        Add(new Column(gap: 1) { _nameText, note }.Growing());
        foreach (var button in buttons)
            Add(new Column(gap: 1, items: Align.Center) { button, new ShortcutName(button) });
    }

    public void SetName(string name) => _nameText.Text = name;

    /// <summary>
    /// The click action is empty because the derived constructors subscribe to Clicked afterwards.
    /// A null key leaves the button without a shortcut, as for mute.
    /// </summary>
    protected static Button Round(MaterialIconKind icon, Color color, string name, string? key) =>
        PhoneLooks.Round(icon, color, static () => { }, 36).Named(name).Also(button => button.Shortcut = key);
}

public sealed class IncomingCallView : BaseCallView
{
    public IncomingCallView() : this(
        Round(MaterialIconKind.PhoneHangup, PhoneLooks.Red, "DeclineCall", "backspace"),
        Round(MaterialIconKind.Phone, PhoneLooks.Green, "AcceptCall", "enter"))
    {
    }

    private IncomingCallView(Button decline, Button accept) : base(new Label("_phoneCallsYou", TextRole.Caption), decline, accept)
    {
        accept.Clicked += () => CallResponded?.Invoke(true);
        decline.Clicked += () => CallResponded?.Invoke(false);
    }

    public event Action<bool>? CallResponded;
}

public sealed class ActiveCallView : BaseCallView
{
    private const double RestSeconds = 0.5; // its red button comes where the green one was, and people click twice

    private readonly Label _elapsedTimeText;
    private readonly Button _muteButton;
    private double _restsUntil;

    public ActiveCallView() : this(
        new Label { Role = TextRole.Number, Size = 12, Color = Palette.Dim },
        Round(MaterialIconKind.MicrophoneOff, Color.White.WithAlpha(0.14f), "MuteCall", null),
        Round(MaterialIconKind.PhoneHangup, PhoneLooks.Red, "EndCall", "backspace"))
    {
    }

    private ActiveCallView(Label time, Button mute, Button cancel) : base(time, mute, cancel)
    {
        (_elapsedTimeText, _muteButton) = (time, mute);
        mute.Clicked += () => Press(MutePerformed);
        cancel.Clicked += () => Press(CancelPerformed);
    }

    public event Action? MutePerformed;
    public event Action? CancelPerformed;

    public void SetElapsedTime(string time) => _elapsedTimeText.Text = time;
    public void SetMute(bool isMuted) => _muteButton.Icon!.Tint = isMuted ? Palette.Bad : Color.White;

    /// <summary>
    /// Begins the rest anew whenever the row is enabled: at real time 100 it takes no press before
    /// 100.5.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        _restsUntil = Host.Time.RealTime + RestSeconds;
    }

    /// <summary>
    /// Both buttons come through here, so a press during the rest is dropped, not put off. The
    /// event is read at the press, so listeners may subscribe after construction.
    /// </summary>
    private void Press(Action? button)
    {
        if (Host.Time.RealTime >= _restsUntil)
            button?.Invoke();
    }
}
