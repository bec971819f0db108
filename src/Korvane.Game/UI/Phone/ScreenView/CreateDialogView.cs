/*
 * Collects a recipient and a text for a new message and hands both on through CreateClicked.
 * Typing in the recipient field runs ContactSearch over the book and fills the list below;
 * choosing a row puts that person's number in the field and moves on to the message. Construct has
 * to come before typing, since without the service no search is made. The matches are kept in
 * _found, which the rows and Send both read.
 */
using System.Globalization;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>A message to a number, or to somebody from the book, who is found while typing.</summary>
public sealed class CreateDialogView : BaseSubView
{
    private readonly TextInput _searchInputField = new("_phoneRecipient", icon: Icons.Get(MaterialIconKind.Account)) { Limit = 20 };
    private readonly TextInput _messageInputField = new("_phoneWrite", InputContent.MultiLine) { Limit = DialogView.MaxMessageLength };
    private readonly Label _who = new("_phoneWho", TextRole.Caption) { Color = Palette.Bad, Wraps = true, Visible = false };
    private readonly ListView<PhoneRow> _results;
    private IContactsService? _contactsService; // given before anybody types
    /// <summary>
    /// The matches behind the list, in row order. Send looks for an exact name among them, so
    /// emptying this also ends that lookup.
    /// </summary>
    private ContactData[] _found = [];

    public CreateDialogView()
    {
        Add(new Label("_phoneNewMessage", TextRole.Title) { Size = 17, Place = Place.Top(55) });
        Add(new Column(gap: 10)
        {
            _searchInputField, _who,
            _messageInputField,
            new Button("_phoneSend", Send, Icons.Get(MaterialIconKind.Send), Tone.Accent),
            (_results = new ListView<PhoneRow>(static () => new PhoneRow(), ShowRow, PhoneRow.RowHeight) { Visible = false, Grow = 1 }),
        }.At(Place.Fill(new Edges(14, 96, 14, 16))));
        _searchInputField.Changed += OnRecipientChanged;
        _searchInputField.Submitted += _ => _messageInputField.Focus();
    }

    /// <summary>The recipient as it was typed, and the text.</summary>
    public event Action<string, string>? CreateClicked;

    public void Construct(IContactsService contactsService) => _contactsService = contactsService;

    public void Initialize(ContactData data) => SetRecipient(data);

    /// <summary>Nobody, or more than one, is called what was typed.</summary>
    public void AskWho()
    {
        _who.Visible = true;
        _searchInputField.Focus();
    }

    public override void Show()
    {
        base.Show();
        (_searchInputField.Text.Length == 0 ? _searchInputField : _messageInputField).Focus();
    }

    public override void Hide()
    {
        base.Hide();
        _searchInputField.SetSilently("");
        _messageInputField.SetSilently("");
        ShowResults([]);
    }

    private void OnRecipientChanged(string value) =>
        ShowResults(string.IsNullOrWhiteSpace(value) || _contactsService is null ? [] : ContactSearch.Find(_contactsService.GetContacts(), value));

    private void ShowResults(ContactData[] found)
    {
        // Stored before the list gets its count and is refreshed, because ShowRow reads this array
        // by index.
        _found = found;
        // A new search or a choice takes back the hint that AskWho has shown.
        _who.Visible = false;
        (_results.Visible, _results.Count) = (found.Length > 0, found.Length);
        _results.Refresh();
    }

    private void ShowRow(PhoneRow row, int index)
    {
        // Held by the click handler in place of the index: the handler empties _found first, after
        // which the index would point at nothing.
        var contact = _found[index];
        row.ShowPerson(contact.Name, contact.Number.ToString(CultureInfo.InvariantCulture));
        row.Chosen = () =>
        {
            ShowResults([]);
            SetRecipient(contact);
            _messageInputField.Focus();
        };
    }

    private void SetRecipient(ContactData contact) => _searchInputField.SetSilently(contact.Number.ToString(CultureInfo.InvariantCulture));

    private void Send()
    {
        if (string.IsNullOrWhiteSpace(_searchInputField.Text) || string.IsNullOrWhiteSpace(_messageInputField.Text))
            return;

        var recipient = _searchInputField.Text.Trim();
        // A typed name becomes a number only if exactly one match bears it in full. With "Anna"
        // and "Annabel" found, "anna" sends Anna's number; with two called "Anna", or none, the
        // text itself goes out. After a choice from the list _found is empty and the number in the
        // field goes as it stands.
        if (Array.FindAll(_found, contact => contact.Name.Equals(recipient, StringComparison.OrdinalIgnoreCase)) is [var named])
            recipient = named.Number.ToString(CultureInfo.InvariantCulture);
        CreateClicked?.Invoke(recipient, _messageInputField.Text);
    }
}
