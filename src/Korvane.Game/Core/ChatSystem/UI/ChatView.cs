using Korvane.Game.Meta.Chat;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Core.ChatSystem.UI;

/// <summary>
/// The last lines, which pale when nobody says anything, and a place to write. A channel is chosen by its button, or by its
/// command and a space.
/// </summary>
public sealed class ChatView : BaseView, IUpdate
{
    private const int LongestLine = 128;

    private readonly List<string> _lines = [];
    private readonly FeedView<ChatLine> _feed;
    private readonly ChatPane _messages;
    private readonly Row _hint, _talk;
    private readonly ChatInput _input;
    private ChatViewConfig _config = new();
    private float _secondsToFade;
    private bool _isPointed;
    private bool _isInterrupted; // a window has covered a half-written line

    public ChatView()
    {
        _messages = new ChatPane().At(HudPlaces.Chat);
        _feed = new(static () => new(), (row, index) => (row.Text, row.HasShade) = (_lines[index], !_messages.HasShade), gap: 2) { Grow = 1, FadeEdges = 18 };
        _feed.Scrolled += Wake;
        var (reach, press) = (Key("UI/Reach"), Key("UI/Submit"));
        press.Visible = false;
        _hint = new Row(gap: 8, padding: ChatLine.Room)
        {
            Key("Shared/Chat"), reach, press, Hint("_chatWrite"),
            new Row(gap: 8) { new Spacer(6f), Key("Voice/Voice"), Hint("_chatTalk") }.Into(out _talk),
        }.Painted(ChatLine.Shade).Aligned(Align.Start);
        _messages.Add(_feed);
        _messages.Add(_hint);
        _messages.On(PointerKind.Enter, data =>
        {
            Wake();
            (reach.Visible, press.Visible) = (!data.IsFromKeys, data.IsFromKeys); // a gamepad has come here, and its next button writes
            Shade(isPointed: true);
        });
        _messages.On(PointerKind.Exit, _ =>
        {
            (reach.Visible, press.Visible) = (true, false);
            Shade(isPointed: false);
        });
        _messages.On(PointerKind.Click, _ => Write());
        _messages.Alpha = 0;
        Add(_messages);
        Add(_input = new ChatInput { Visible = false });
        _input.Left += StopWriting;
        _input.Sent += Send;
    }

    public event Action? InputsShowed;
    public event Action? InputsHided;
    public event Action<EChatType, string>? SendChatMessage;

    public bool IsWriting => _input.Visible;

    /// <inheritdoc cref="ChatInput.IsClosed"/>
    public Func<EChatType, bool>? IsClosed
    {
        set => _input.IsClosed = value;
    }

    public bool OffersToTalk
    {
        set => _talk.Visible = value;
    }

    /// <summary>Each time that the screen opens. What has been said stays.</summary>
    /// <param name="commandOf">What this player types to choose a channel.</param>
    public void Initialize(ChatViewConfig config, ChatsConfig chats, Func<Chat, string> commandOf)
    {
        _config = config;
        _input.Fill(config, chats, commandOf, LongestLine);
    }

    public void AddMessageToChat(string line)
    {
        if (_lines.Count == _config.MaxAmountLinesInChat)
        {
            _lines.RemoveAt(0);
            _feed.DropFirst(1);
        }

        _lines.Add(line);
        _feed.Count = _lines.Count;
        Wake();
    }

    /// <inheritdoc cref="ChatInput.TakeBack"/>
    public void TakeBack(EChatType type, string line) => _input.TakeBack(type, line);

    public void Write()
    {
        if (IsWriting)
            return;

        _hint.Alpha = 0;
        Wake();
        _input.Open();
        Shade(_isPointed);
        InputsShowed?.Invoke();
    }

    public void StopWriting()
    {
        _isInterrupted = false;
        if (!IsWriting)
            return;

        _input.Visible = false;
        _hint.Alpha = 1;
        Shade(_isPointed);
        Wake();
        InputsHided?.Invoke();
    }

    public void Update(float delta)
    {
        if (IsWriting || Interface.Focus == _messages || (_secondsToFade -= delta) > 0)
            return;

        _messages.FadeTo(_config.FadedAlpha, _config.FadeTime);
        Rest();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_isInterrupted)
            Write();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        var isInterrupted = IsWriting && _input.HasText;
        StopWriting(); // or the player could never walk again
        _isInterrupted = isInterrupted;
    }

    private static KeyName Key(string action) => new(action) { TakesRoomWithoutKey = false };

    private static Label Hint(string key) => new(key, TextRole.Caption) { Glow = Color.Black.WithAlpha(0.55f) };

    /// <summary>One shade below everything while somebody reads or writes here, and else one below each line.</summary>
    private void Shade(bool isPointed)
    {
        _isPointed = isPointed;
        _messages.HasShade = isPointed || IsWriting;
        _hint.Surface = _messages.HasShade ? null : ChatLine.Shade;
        for (var i = 0; i < _lines.Count; i++)
            _feed.FindRow(i)?.HasShade = !_messages.HasShade;
    }

    private void Send(EChatType type, string text)
    {
        StopWriting();
        if (!string.IsNullOrWhiteSpace(text))
            SendChatMessage?.Invoke(type, text);
    }

    /// <summary>Its lines are seen for a while, also without a new one.</summary>
    public void Wake()
    {
        if (_messages.Alpha < 1)
        {
            Host.Tweens.Kill(_messages);
            _messages.Alpha = 1;
        }

        _secondsToFade = _config.TimeBeforeChatHided;
        Resume();
    }
}
