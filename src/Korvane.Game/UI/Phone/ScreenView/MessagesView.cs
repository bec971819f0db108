/*
 * Switches the phone's messages screen between the list of conversations, one open conversation
 * and the form for a new one. SetDialogs stores the array that the rows read by index; a clicked
 * row calls ShowDialog and the pencil opens the form, and both hide the list panel. Whether that
 * panel is visible is therefore the record of something lying over it, which TryCloseDialog reads.
 * Nothing is sent from here: what was typed leaves through the two events, and new data comes in
 * through SetDialogs, ShowDialog and UpdateCurrentDialog.
 */
using System.Globalization;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>All conversations; one of them, or the beginning of a new one, lies over the list.</summary>
public sealed class MessagesView : BaseScreenView
{
    private readonly Label _messagesCounter = new() { Role = TextRole.Caption };
    private readonly EmptyNote _emptySearchResultTitle = new(MaterialIconKind.MessageOutline, "_phoneNoMessages") { Visible = false };
    private readonly ListView<PhoneRow> _list;
    private readonly Panel _overview;
    private readonly DialogView _dialogView = new();
    private readonly CreateDialogView _createDialogView = new();
    private DialogViewData[] _dialogs = [];

    public MessagesView() : base("", "3B3366")
    {
        _list = new ListView<PhoneRow>(static () => new PhoneRow(), ShowRow, PhoneRow.RowHeight);
        Add(_overview = new Panel
        {
            new Label("_phoneApp3", TextRole.Title) { Size = 17, Place = Place.Top(Top + 7) },
            _messagesCounter.At(Place.TopLeft(22, BelowTitle)),
            _list.At(Place.Fill(new Edges(14, BelowTitle + 22, 6, 16))),
            _emptySearchResultTitle,
            PhoneLooks.Round(MaterialIconKind.Pencil, Palette.Phone, OnWriteClicked).Named("Write").At(Place.BottomRight(18, 22)),
        }.At(Place.Fill()));
        Add(_dialogView);
        Add(_createDialogView);
        _dialogView.SendMessageClicked += (number, text) => MessagePerformed?.Invoke(number, text);
        _createDialogView.CreateClicked += OnCreateClicked;
    }

    /// <summary>The first message to somebody.</summary>
    public event Action<uint, string>? DialogPerformed;

    public event Action<uint, string>? MessagePerformed;

    /// <summary>Who can be found by name.</summary>
    public void Construct(IContactsService contacts) => _createDialogView.Construct(contacts);

    public void Initialize(string messagesCount) => _messagesCounter.Text = messagesCount;

    public void ShowEmptyList() => SetDialogs([]);

    public void SetDialogs(DialogViewData[] data)
    {
        // Stored before Count and Refresh, because ShowRow reads it by index when rows are drawn.
        // The array is kept, not copied.
        _dialogs = data;
        _emptySearchResultTitle.Visible = data.Length == 0;
        _list.Count = data.Length;
        _list.Refresh();
    }

    public void ShowDialog(DialogData data)
    {
        // A conversation can also be shown from outside while the form is open, and the two would
        // then lie over each other.
        _createDialogView.Hide();
        _dialogView.Initialize(data);
        _dialogView.Show();
        _overview.Visible = false;
    }

    public void UpdateCurrentDialog(DialogData data)
    {
        // Data for another number, or for a conversation that was closed meanwhile, is dropped.
        // The list keeps its rows until the next SetDialogs.
        if (IsReading(data.Contact.Number))
            _dialogView.Initialize(data);
    }

    /// <inheritdoc cref="DialogView.TakeBack"/>
    public void TakeBack(DialogMessage[] messages) => _dialogView.TakeBack(messages);

    /// <summary>The conversation with that number is open.</summary>
    public bool IsReading(uint number) => _dialogView.IsShowed && _dialogView.IsSelectedDialog(number);

    public void ShowCreateDialogView(ContactData data)
    {
        _createDialogView.Initialize(data);
        ShowCreateDialogView();
    }

    /// <summary>False when only the list was open.</summary>
    public bool TryCloseDialog()
    {
        // Read before Dispose, which makes the list visible again and would turn the answer into
        // false every time.
        var wasOpen = !_overview.Visible;
        Dispose();
        return wasOpen;
    }

    /// <summary>
    /// Goes back to the bare list. TryCloseDialog uses it too, so the view has to stay usable
    /// afterwards, and the rows and their data are kept.
    /// </summary>
    public override void Dispose()
    {
        _createDialogView.Hide();
        _dialogView.Hide();
        _dialogView.Dispose();
        _overview.Visible = true;
    }

    private void ShowRow(PhoneRow row, int index)
    {
        var dialog = _dialogs[index];
        // The preview is the last message, so each dialog given to SetDialogs needs at least one.
        row.ShowPerson(dialog.Sender, dialog.DialogData.DialogMessages[^1].MessageData.Message, MessageTime.Short(dialog.Timestamp, Host.Texts.Current?.Culture));
        (row.Subject, row.Chosen) = (dialog.DialogData.Contact.Number, () => ShowDialog(dialog.DialogData));
    }

    private void OnWriteClicked()
    {
        _dialogView.Hide();
        _dialogView.Dispose();
        ShowCreateDialogView();
    }

    private void ShowCreateDialogView()
    {
        _createDialogView.Show();
        _overview.Visible = false;
    }

    /// <summary>
    /// NumberStyles.None takes digits only: "4021" is sent, while "+4021", "40 21", a name or
    /// anything above 4294967295 makes the form ask for the recipient again.
    /// </summary>
    private void OnCreateClicked(string recipient, string message)
    {
        // Until it has gone, the panel stays, and with it what was written.
        if (uint.TryParse(recipient, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            DialogPerformed?.Invoke(number, message);
        else
            _createDialogView.AskWho();
    }
}
