/*
 * Shows one of three lists under a row of tabs and narrows it by a search text. Choosing a tab
 * loads nothing here: HistoryTypeChanged is raised, and the list changes when one of the
 * ShowRecentContacts, ShowAllContacts or ShowServicesContacts methods is called with data. Those
 * keep the full array, and a search filters it into the shown one, which ShowRow reads. The chosen
 * tab and the kind of rows on display are held apart, as they can differ.
 */
using System.Globalization;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Gestures;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>The lists below the dial pad.</summary>
public enum EContactTab
{
    Recent = 0,
    Contacts = 1,
    Services = 2,
}

/// <param name="Index">In the history as it is stored; the oldest is 0.</param>
public readonly record struct RecentHistoryItemData(int Index, string Text, Color Color);

/// <summary>Recent calls, contacts and services, with a search in whichever is shown.</summary>
public sealed class DialingContactsView : BaseSubView
{
    public const EContactTab DefaultContactType = EContactTab.Recent;

    /// <summary>
    /// Leads from a clicked tab back to its type, and lets HighlightCurrent go through the tabs.
    /// Filled by Tab while the constructor runs.
    /// </summary>
    private readonly Dictionary<HighlightedClickHandler, EContactTab> _buttons = [];
    private readonly SearchField _searchInputField;
    private readonly ListView<PhoneRow> _list;
    private readonly Label _emptySearchResultTitle = new("_phoneNobody") { Color = Palette.Dim, Place = Place.Center(0, -40) };
    private EContactTab _currentContactType = DefaultContactType;
    /// <summary>
    /// The first array is the full history, which a search starts from; the second is what the rows
    /// show now.
    /// </summary>
    private RecentHistoryItemData[] _recentHistoryItemsData = [], _shownRecent = [];
    private ContactData[] _allContacts = [], _servicesContacts = [], _shownContacts = [];
    private EContactTab _shownType; // after a change of the book the contacts stand below another tab

    public DialingContactsView()
    {
        var tabs = new Row(gap: 2) { Tab("_phoneRecent", EContactTab.Recent), Tab("_phoneContacts", EContactTab.Contacts), Tab("_phoneServices", EContactTab.Services) };
        _searchInputField = new SearchField("_phoneSearch", OnSearchInputChanged);
        Add(new Column(gap: 6)
        {
            tabs.Aligned(Align.Center),
            _searchInputField.Sized(float.NaN, 36),
            (_list = new ListView<PhoneRow>(static () => new PhoneRow(), ShowRow, PhoneRow.RowHeight)).Growing(),
        }.At(Place.Fill()));
        Add(_emptySearchResultTitle);
        // Has to come after the tabs are built, since it works on those already in _buttons.
        HighlightCurrent();
    }

    public event Action<EContactTab>? HistoryTypeChanged;
    public event Action<int>? RecentHistoryItemClicked;
    public event Action<ContactData>? ContactHistoryClicked;
    public event Action<ContactData>? ServiceContactClicked;

    /// <summary>
    /// The argument is also an assignment: the full array is stored for later searches, then shown
    /// unfiltered.
    /// </summary>
    public void ShowRecentContacts(RecentHistoryItemData[] items) => ShowRecent(_recentHistoryItemsData = items);
    public void ShowAllContacts(ContactData[] contacts) => ShowContacts(_allContacts = contacts, EContactTab.Contacts);
    public void ShowServicesContacts(ContactData[] contacts) => ShowContacts(_servicesContacts = contacts, EContactTab.Services);

    /// <summary>With a call that was missed meanwhile.</summary>
    public override void Show()
    {
        base.Show();
        // Goes by the rows on display, not by the chosen tab. When they are recent calls, the
        // subscriber is told again and can hand over a newer history.
        if (_shownType == EContactTab.Recent)
            HistoryTypeChanged?.Invoke(EContactTab.Recent);
    }

    public override void Hide()
    {
        base.Hide();
        _searchInputField.SetSilently("");
    }

    /// <summary>The next time it begins with the first tab.</summary>
    public override void Dispose()
    {
        _searchInputField.SetSilently("");
        // The highlight is moved along with the type, because nothing else links the two. No event
        // is raised, so the rows stay until new data is given.
        _currentContactType = DefaultContactType;
        HighlightCurrent();
    }

    private HighlightedClickHandler Tab(string key, EContactTab type)
    {
        var tab = new HighlightedClickHandler { new Label(key, TextRole.Strong) { Size = 12 } };
        tab.Padding = new Edges(11, 8);
        tab.OnClick += OnContactTypeButtonClicked;
        _buttons.Add(tab, type);
        return tab;
    }

    private void HighlightCurrent()
    {
        foreach (var (tab, type) in _buttons)
        {
            if (type == _currentContactType)
                tab.Highlight();
            else
                tab.Lowlight();
        }
    }

    private void OnContactTypeButtonClicked(HighlightedClickHandler tab)
    {
        _currentContactType = _buttons[tab];
        HighlightCurrent();
        // Cleared silently, so that the change of tab is announced once, by the next line, and not
        // also by the search handler.
        _searchInputField.SetSilently("");
        HistoryTypeChanged?.Invoke(_currentContactType);
    }

    private void OnSearchInputChanged(string text)
    {
        // An emptied search asks for the whole list anew instead of showing the stored one. Spaces
        // alone count as empty and are wiped from the field.
        if (string.IsNullOrWhiteSpace(text))
        {
            _searchInputField.SetSilently("");
            HistoryTypeChanged?.Invoke(_currentContactType);
            return;
        }

        switch (_currentContactType)
        {
            case EContactTab.Recent:
                // Digits are brought to the form without leading zeros before they are compared:
                // "0123" is looked for as "123". Other text is compared as typed, ignoring case.
                var part = ContactSearch.TryReadNumber(text, out var digits) ? digits : text;
                ShowRecent(Array.FindAll(_recentHistoryItemsData, item => item.Text.Contains(part, StringComparison.OrdinalIgnoreCase)));
                break;
            case EContactTab.Contacts:
                ShowContacts(ContactSearch.Find(_allContacts, text), EContactTab.Contacts);
                break;
            default:
                ShowContacts(ContactSearch.Find(_servicesContacts, text), EContactTab.Services);
                break;
        }
    }

    private void ShowRecent(RecentHistoryItemData[] items)
    {
        (_shownRecent, _shownType) = (items, EContactTab.Recent);
        ShowList(items.Length);
    }

    /// <summary>
    /// The type is stored together with the array, as ShowRow needs both to pick the right source
    /// and the right event.
    /// </summary>
    private void ShowContacts(ContactData[] contacts, EContactTab type)
    {
        (_shownContacts, _shownType) = (contacts, type);
        ShowList(contacts.Length);
    }

    private void ShowList(int count)
    {
        // Stands for an empty list as well as for a search without a match.
        _emptySearchResultTitle.Visible = count == 0;
        _list.Count = count;
        _list.Refresh();
        _list.Position = new Vector2(0, 1);
    }

    private void ShowRow(PhoneRow row, int index)
    {
        if (_shownType == EContactTab.Recent)
        {
            var item = _shownRecent[index];
            row.ShowPerson(item.Text, color: item.Color);
            // Passes the place in the stored history, not the row. If a search leaves the items
            // with Index 1 and 4, a click on the second row raises 4.
            row.Chosen = () => RecentHistoryItemClicked?.Invoke(item.Index);
            return;
        }

        // The event is chosen while the row is filled, so a click goes by the kind of list the row
        // was made for, even if _shownType has changed since.
        var (contact, clicked) = (_shownContacts[index], _shownType == EContactTab.Services ? ServiceContactClicked : ContactHistoryClicked);
        row.ShowPerson(contact.Name, contact.Number.ToString(CultureInfo.InvariantCulture));
        row.Chosen = () => clicked?.Invoke(contact);
    }
}
