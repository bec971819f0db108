/*
 * Shows the messages of one conversation under headings for the days, and raises
 * SendMessageClicked for an answer. Initialize turns the messages into a flat list of lines,
 * headings included, from which the feed fills its rows. It is called again for the same
 * conversation when messages are added, and tries not to have the old lines measured anew.
 * TakeBack goes the same way with a shorter list, and may put a refused text back into the field.
 */
using System.Globalization;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Meta.Phone;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>One conversation, day by day, and a field for the answer.</summary>
public sealed class DialogView : BaseSubView
{
    public const int MaxMessageLength = 200;

    private readonly Label _contactName = new() { Role = TextRole.Title, Size = 16, MaxLines = 1, TextAlign = 0.5f };
    private readonly Label _contactNumber = new() { Role = TextRole.Caption, TextAlign = 0.5f };
    private readonly FeedView<MessageView> _messages;
    private readonly TextInput _messageInput = new("_phoneWrite") { Limit = MaxMessageLength, Grow = 1 };
    /// <summary>
    /// One entry for each row of the feed, so a row's index is valid here; the feed's Count has to
    /// follow its length.
    /// </summary>
    private readonly List<MessageView.Line> _lines = [];
    /// <summary>
    /// Blank until Initialize and after Dispose; null DialogMessages is the sign of that.
    /// </summary>
    private DialogData _dialogData;

    public DialogView()
    {
        Add(new Column(justify: Justify.Center) { _contactName, _contactNumber }.Sized(height: 40).At(Place.TopEdge(new Edges(56, 46, 56, 0))));
        Add((_messages = new FeedView<MessageView>(static () => new MessageView(), (row, index) => row.Initialize(_lines[index]), gap: 6))
            .At(Place.Fill(new Edges(12, 94, 4, 72))));
        Add(new Row(gap: 8) { _messageInput, PhoneLooks.Round(MaterialIconKind.Send, Palette.Phone, Send, 42).Named("Send") }
            .At(Place.BottomEdge(new Edges(14, 0, 14, 18))));
        _messageInput.Submitted += _ =>
        {
            Send();
            _messageInput.Focus();
        };
    }

    public event Action<uint, string>? SendMessageClicked;

    public bool IsSelectedDialog(uint number) => _dialogData.Contact.Number == number;

    public void Initialize(DialogData dialogData)
    {
        // Compared before _dialogData is replaced, as afterwards the numbers would match in any
        // case.
        var isSame = _dialogData.DialogMessages is not null && IsSelectedDialog(dialogData.Contact.Number);
        _dialogData = dialogData;
        _contactName.Text = dialogData.Contact.Name;
        _contactNumber.Text = dialogData.Contact.Number.ToString(CultureInfo.InvariantCulture);
        _contactNumber.Visible = _contactNumber.Text != dialogData.Contact.Name; // a stranger has no other name

        // The earlier lines are kept to see whether the new ones merely continue them. With three
        // lines before and the same three plus one now, the count grows without a refresh; a
        // changed or missing line, or another conversation, forces one.
        var before = _lines.ToArray();
        _lines.Clear();
        // The days stand in the order of their first message, and messages keep their order within
        // a day.
        foreach (var day in dialogData.DialogMessages.GroupBy(message => MessageTime.Day(message.MessageData.Timestamp, Host.Texts.Current?.Culture)))
        {
            _lines.Add(new(day.Key, false, true));
            foreach (var message in day)
                _lines.Add(new(message.MessageData.Message, message.IsOutcoming, false));
        }

        // Thousands of lines are measured once, not with each new one.
        if (!isSame || before.Length > _lines.Count || !_lines.Take(before.Length).SequenceEqual(before))
            _messages.Refresh();
        _messages.Count = _lines.Count;
        _messages.Position = new Vector2(0, 0);
    }

    /// <summary>A message that was refused stands in its field again, unless the next one is begun already.</summary>
    /// <param name="messages">Those that have gone.</param>
    public void TakeBack(DialogMessage[] messages)
    {
        // Read before Initialize overwrites it: the longer, earlier list still holds the refused
        // message, whose text is the last outgoing one.
        var shown = _dialogData.DialogMessages;
        Initialize(_dialogData with { DialogMessages = messages });
        if (messages.Length < shown.Length && _messageInput.Text.Length == 0)
            _messageInput.SetSilently(Array.FindLast(shown, static message => message.IsOutcoming).MessageData.Message);
    }

    public override void Show()
    {
        base.Show();
        _messageInput.SetSilently("");
        _messageInput.Focus();
    }

    public override void Dispose()
    {
        _dialogData = default;
        _lines.Clear();
        _messages.Count = 0;
    }

    private void Send()
    {
        if (string.IsNullOrWhiteSpace(_messageInput.Text))
            return;

        // The field is not emptied here. Show does that, so a handler that shows the conversation
        // again during this call leaves it empty, and the sound is played; otherwise the text
        // stays for another try.
        SendMessageClicked?.Invoke(_dialogData.Contact.Number, _messageInput.Text);
        if (_messageInput.Text.Length == 0) // else it didn't go
            Host.Audio?.PlayInstanceOnce("event:/Phone/Sent");
    }
}
