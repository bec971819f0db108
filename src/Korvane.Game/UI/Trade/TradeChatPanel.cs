using Korvane.Game.Meta.Trade;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Trade;

/// <summary>What the two say to each other while they trade.</summary>
public sealed class TradeChatPanel : Column
{
    private readonly Column _lines = new(gap: 8);
    private readonly ScrollView _scroll = new() { Height = 380 };
    private readonly TextInput _input = new("_tradeWrite") { Limit = 120 };

    public TradeChatPanel() : base(gap: 14)
    {
        Width = 620;
        _scroll.Add(_lines);
        _input.Submitted += _ => MessageSend();
        Add([_scroll, new Row(gap: 10)
        {
            new Button("_tradeBack", () => CloseRequested?.Invoke()), _input.Growing(),
            new Button(Icons.Get(MaterialIconKind.Send), MessageSend, Tone.Accent),
        }]);
    }

    public event Action? CloseRequested;
    public event Action<string>? MessageSendRequested;

    /// <summary>For the first line; it stays for the next ones.</summary>
    public void BeginWriting() => _input.Focus();

    /// <summary>What was begun for the last partner isn't for the next one.</summary>
    public void ForgetLine() => _input.SetSilently("");

    public void RefreshMessages(IReadOnlyList<TradeMessage> messages, Func<uint, string> nameOf, Func<uint, bool> isOwn)
    {
        _lines.Object.DestroyChildren();
        foreach (var message in messages.OrderBy(static message => message.Time))
        {
            var name = new Label { Role = TextRole.Strong, Color = isOwn(message.PlayerOrderId) ? Palette.Accent : Palette.Ink };
            if (isOwn(message.PlayerOrderId))
                name.SetKey("_tradeYou");
            else
                name.Text = nameOf(message.PlayerOrderId);
            var line = new Column(gap: 2) { name, new Label { Text = message.Message ?? "", Wraps = true } };
            _lines.Add(line);
        }

        _scroll.Position = new(0, float.MaxValue);
    }

    /// <summary>The line is shown when the server sends it back.</summary>
    public void MessageSend()
    {
        var text = _input.Text.Trim();
        BeginWriting();
        if (text.Length == 0)
            return;

        MessageSendRequested?.Invoke(text);
        ForgetLine();
    }
}
