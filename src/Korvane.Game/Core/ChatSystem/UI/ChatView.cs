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

    private static readonly Surface Shade = new()
    {
        Fill = Fill.Horizontal(Palette.Night.WithAlpha(0.66f), Palette.Night.WithAlpha(0.4f)), Corners = 14,
    };

    private readonly List<string> _lines = [];
    private readonly FeedView<Label> _feed;
    private readonly Column _messages;
    private readonly Row _hint;
    private readonly ChatInput _input;
    private ChatViewConfig _config = new();
    private float _secondsToFade;

    public ChatView()
    {
        _feed = new(static () => new() { UsesMarkup = true, Wraps = true, Size = 13, Glow = Color.Black.WithAlpha(0.55f) },
            (row, index) => row.Text = _lines[index], gap: 4) { Grow = 1, FadeEdges = 18 };
        _feed.Scrolled += Wake;
        var (reach, press) = (Key("UI/Reach"), Key("UI/Submit"));
        press.Visible = false;
        _hint = new Row(gap: 8)
        {
            Key("Shared/Chat"), reach, press, Hint("_chatWrite"), new Spacer(6f), Key("Voice/Voice"), Hint("_chatTalk"),
        };
        _messages = new Column(gap: 6, padding: new Edges(12, 8)) { _feed, _hint }.Painted(Shade).At(HudPlaces.Chat);
        _messages.On(PointerKind.Enter, data =>
        {
            Wake();
            (reach.Visible, press.Visible) = (!data.IsFromKeys, data.IsFromKeys); // a gamepad has come here, and its next button writes
        });
        _messages.On(PointerKind.Exit, _ => (reach.Visible, press.Visible) = (true, false));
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

    public void Write()
    {
        if (IsWriting)
            return;

        _hint.Alpha = 0;
        Wake();
        _input.Open();
        InputsShowed?.Invoke();
    }

    public void StopWriting()
    {
        if (!IsWriting)
            return;

        _input.Visible = false;
        _hint.Alpha = 1;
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

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopWriting(); // or the player could never walk again
    }

    private static KeyName Key(string action) => new(action) { TakesRoomWithoutKey = false };

    private static Label Hint(string key) => new(key, TextRole.Caption) { Glow = Color.Black.WithAlpha(0.55f) };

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
