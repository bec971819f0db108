using Korvane.Game.Meta.Chat;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.Core.ChatSystem.UI;

/// <summary>Where players write, below what has been said. It has the mouse while it is open.</summary>
public sealed class ChatInput : Canvas
{
    private const float Below = 230, Breadth = 390; // under the lines and as wide
    private const int AboveButtons = EViewSortingOrder.Bottom - EViewSortingOrder.Background + 1; // of the HUD: some for fingers stand here

    private readonly Grid _buttons = new(3, gap: 6);
    private readonly Label _command = new() { Role = TextRole.Strong };
    private readonly TextInput _field = new("_chatHint") { Grow = 1 };
    private readonly List<(Chat Chat, ChatTypeButton Button)> _chats = [];
    private ChatViewConfig _config = new();
    private ChatsConfig _all = new();
    private Func<Chat, string> _commandOf = static chat => chat.Command[0];
    private Chat? _chosen; // null after a click on the chosen one: then nothing can be sent
    private bool _isRefused; // the line in the field, and nobody has mended it yet

    public ChatInput()
    {
        (FreesCursor, Order, Escaped) = (true, AboveButtons, () => Left?.Invoke()); // also from the buttons
        var elsewhere = new Panel { CatchesPointer = true, Place = Place.Fill() };
        elsewhere.On(PointerKind.Down, _ => Left?.Invoke());
        Add(elsewhere);
        Add(new Column(gap: 8, padding: new Edges(12))
        {
            _buttons,
            new Row(gap: 8) { _command, _field, new Button(Icons.Get(MaterialIconKind.Send), Send, Tone.Accent) },
        }.Painted(Surfaces.Chip).At(Place.TopLeft(Pieces.Edge, Below)).Sized(Breadth));
        _field.Validator = Type;
        _field.Changed += Choose;
        _field.Submitted += _ => Send();
        _field.Canceled += () => Left?.Invoke();
    }

    /// <summary>Whether a line can't go into that channel. It stays in the field then, for another one.</summary>
    public Func<EChatType, bool>? IsClosed { get; set; }

    public bool HasText => _field.Text.Length > 0;

    public event Action? Left;
    public event Action<EChatType, string>? Sent;

    public void Fill(ChatViewConfig config, ChatsConfig all, Func<Chat, string> commandOf, int longestLine)
    {
        (_config, _all, _commandOf, _field.Limit) = (config, all, commandOf, longestLine);
        _buttons.Object.DestroyChildren();
        _chats.Clear();
        foreach (var chat in all.Chats)
        {
            var button = new ChatTypeButton(chat.LocalizedNameKey, () => Toggle(chat)) { Visible = chat.UseButton };
            _buttons.Add(button);
            _chats.Add((chat, button));
        }

        Select(Find(all.DefaultChatType));
    }

    public void Open()
    {
        Visible = true;
        Select(_chosen ?? Find(_all.DefaultChatType)); // the command may be another since the player joined a faction
        _field.SelectsAllOnFocus = _isRefused;
        _field.Focus();
        _field.SelectsAllOnFocus = false; // a click goes to what is to be mended
    }

    /// <summary>
    /// A line that was refused stands in its field again, unless the next one is begun already. Many type without a look at the field:
    /// what they say takes its place, or it would go into an advert.
    /// </summary>
    public void TakeBack(EChatType type, string line)
    {
        if (Visible || HasText)
            return;

        Select(Find(type));
        _field.SetSilently(line);
        _isRefused = true;
    }

    private Chat? Find(EChatType type) => _all.Chats.FirstOrDefault(chat => chat.Type == type);

    private void Toggle(Chat chat)
    {
        _isRefused = false; // the line is for this one
        Select(_chosen == chat ? null : chat);
        _field.Focus();
    }

    private void Select(Chat? chat)
    {
        _chosen = chat;
        if (chat?.Type == _all.DefaultChatType)
            _command.SetKey(chat.LocalizedNameKey); // nobody has to type its command
        else
            _command.Text = chat is null ? "" : _commandOf(chat);
        foreach (var (other, button) in _chats)
            button.IsChosen = other == chat;
    }

    private void Type(ref string text, ref int caret, char typed)
    {
        if (_isRefused && text.Length == 0 && _chosen is { CostsMoney: true })
            Select(Find(_all.DefaultChatType));
        if (!_config.AllocateSymbols.Contains(typed))
            text = text.Insert(caret++, typed.ToString());
    }

    private void Choose(string text)
    {
        _isRefused = false;
        if (text.Length == 0)
        {
            Select(Find(_all.DefaultChatType));
            return;
        }

        foreach (var chat in _all.Chats)
        {
            if (chat.Command.FirstOrDefault(command => text.StartsWith(command + _config.ChatCommandSeparator, StringComparison.Ordinal)) is not { } command)
                continue;

            Select(chat);
            _field.SetSilently(text[(command.Length + _config.ChatCommandSeparator.Length)..]);
            return;
        }
    }

    private void Send()
    {
        if (_chosen is null)
            return;
        if (_field.Text.Length > 0 && IsClosed?.Invoke(_chosen.Type) == true)
        {
            Select(Find(_all.DefaultChatType));
            _field.Focus();
            return;
        }

        var (chat, text) = (_chosen, _field.Text);
        _field.SetSilently("");
        if (chat.CostsMoney)
            Select(Find(_all.DefaultChatType));
        Sent?.Invoke(chat.Type, text);
    }
}

/// <summary>One channel.</summary>
public sealed class ChatTypeButton : Button
{
    private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet) with { Padding = new Edges(4) };
    private static readonly ButtonLook Chosen = Plain with { Normal = Plain.Hover };

    private readonly Label _name;

    public ChatTypeButton(string nameKey, Action onClick) : base(onClick: onClick, tone: Tone.Quiet)
    {
        Height = 28;
        Add(_name = new Label(nameKey) { Size = 12 });
    }

    public bool IsChosen
    {
        set => (Look, _name.Color) = value ? (Chosen, Palette.Accent) : (Plain, Palette.Ink);
    }
}
