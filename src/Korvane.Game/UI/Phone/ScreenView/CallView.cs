/*
 * Draws a call in two forms that share the portrait, name and time: one with mute, message and
 * hang-up, one with decline and accept. It holds no call logic: buttons raise the ICallView
 * events, and the caller sends back what to show through the Set and Show methods. Call SetName
 * before SetIcon, which reads the name from its label.
 */
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>A call as the phone shows it.</summary>
public sealed class CallView : BaseScreenView, ICallView
{
    private static readonly Color Plain = Color.White.WithAlpha(0.16f);

    private readonly Portrait _contactIcon = new(size: 112);
    private readonly Label _contactName = new() { Role = TextRole.Heading, Size = 25, MaxLines = 1, TextAlign = 0.5f };
    private readonly Label _callTime = new() { Role = TextRole.Number, Size = 16, Color = Palette.Dim, TextAlign = 0.5f };
    private readonly Button _muteButton;
    private readonly Column _outgoingView, _incomingView;

    public CallView() : base("", "16324A")
    {
        Add(new Column(gap: 10) { _contactIcon.Aligned(Align.Center), new Spacer(4f), _contactName, _callTime }
            .At(Place.TopEdge(new Edges(24, 130, 24, 0))));
        Add(_outgoingView = new Column(gap: 30, items: Align.Center)
        {
            new Row(gap: 40)
            {
                // The event is read at the click, not here, so subscribers that come after the
                // constructor are reached, and with none the click does nothing.
                Named("_phoneMute", _muteButton = PhoneLooks.Round(MaterialIconKind.MicrophoneOff, Plain, () => MutePerformed?.Invoke(), 62).Named("Mute")),
                Named("_phoneApp3", PhoneLooks.Round(MaterialIconKind.Message, Plain, () => MessagePerformed?.Invoke(), 62).Named("WriteCaller")),
            },
            Named("_phoneHangUp", PhoneLooks.Round(MaterialIconKind.PhoneHangup, PhoneLooks.Red, () => CancelPerformed?.Invoke(), 68).Named("HangUp")),
        }.At(Place.BottomEdge(new Edges(0, 0, 0, 44))));
        Add(_incomingView = new Column(items: Align.Center)
        {
            new Row(gap: 72)
            {
                // Both answers go through one event: false declines, true accepts.
                Named("_phoneDecline", PhoneLooks.Round(MaterialIconKind.PhoneHangup, PhoneLooks.Red, () => CallResponded?.Invoke(false), 68).Named("Decline")),
                Named("_phoneAccept", PhoneLooks.Round(MaterialIconKind.Phone, PhoneLooks.Green, () => CallResponded?.Invoke(true), 68).Named("Accept")
                    .Also(static accept => accept.Shortcut = "enter")),
            },
        }.At(Place.BottomEdge(new Edges(0, 0, 0, 44))));
        // Both groups stand at the same bottom edge, so one must be hidden from the start.
        ShowOutgoingView();
    }

    public event Action? MutePerformed;
    public event Action? MessagePerformed;
    public event Action? CancelPerformed;
    public event Action<bool>? CallResponded;

    /// <summary>
    /// Sets both groups together, as does its counterpart, so they are not visible at once.
    /// </summary>
    public void ShowOutgoingView() => (_outgoingView.Visible, _incomingView.Visible) = (true, false);
    public void ShowIncomingView() => (_outgoingView.Visible, _incomingView.Visible) = (false, true);
    /// <summary>
    /// Colours the icon and nothing more; a click on mute does not change it until the caller
    /// reports the new state here.
    /// </summary>
    public void SetMuted(bool isMuted) => _muteButton.Icon!.Tint = isMuted ? Palette.Bad : Color.White;
    public void SetTime(string time) => _callTime.Text = time;
    /// <summary>
    /// Passes the name along with the picture, taken from the label that SetName fills.
    /// </summary>
    public void SetIcon(Picture? avatar) => _contactIcon.Show(_contactName.Text, avatar);

    public void SetName(string name)
    {
        _contactName.Text = name;
        // A caller known by number alone gives the portrait no name: "5551234" passes null, "Anna"
        // passes "Anna". An empty name yields the character '\0', which is no digit, so it is
        // passed on as it is.
        _contactIcon.Show(char.IsAsciiDigit(name.FirstOrDefault()) ? null : name);
    }

    private static Column Named(string key, Button button) => PhoneLooks.Above(new Label(key, TextRole.Caption) { TextAlign = 0.5f }, button);
}
