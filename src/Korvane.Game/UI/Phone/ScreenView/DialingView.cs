/*
 * Builds up a number from the pad's keys and calls it, and lets somebody be chosen from the lists
 * below. The pad and the lists stand together, while the pages for adding and changing a contact
 * replace them: HideLists and ShowLists switch between the two states, and the pad's visibility
 * tells which one holds. Events of the inner views are passed on as this view's own, those of the
 * two pages after the lists are back. The number is kept as an int, and SetNumber brings the text,
 * the hint and the add button in line with it.
 */
using System.Globalization;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>A dial pad, and below it whom one could call. Adding and changing a contact take the place of both.</summary>
public sealed class DialingView : BaseScreenView
{
    /// <summary>
    /// Used for the pad itself and for the upper edge of the lists, so that they move together.
    /// </summary>
    private const float PadHeight = 244;

    private readonly Label _phoneText = new() { Role = TextRole.Number, Size = 26, TextAlign = 0.5f, Grow = 1 };
    private readonly Label _phoneTextPlaceholder = new("_phoneDialHint") { Color = Palette.Faint, TextAlign = 0.5f, Grow = 1 };
    private readonly Button _addPhoneNumberToContactsButton;
    private readonly Panel _pad;
    private readonly DialingContactsView _dialingContactsView = new();
    private readonly AddContactView _addContactView = new();
    private readonly EditContactView _editContactView = new();
    /// <summary>
    /// Nine digits reach 999,999,999 at most, which an int can hold. Ten may exceed its
    /// 2,147,483,647, so a higher limit needs a wider type for _number.
    /// </summary>
    private int _maxNumberLength = 9;
    private int _number; // 0 while nothing is dialled

    public DialingView() : base("_phoneApp2", "1E4A3F")
    {
        var keys = new Grid(3, gap: 8, rowGap: 7);
        for (var digit = 1; digit <= 9; digit++)
            keys.Add(Digit(digit));
        keys.Add(Key(MaterialIconKind.BackspaceOutline, OnBackspaceButtonClicked, "backspace"));
        keys.Add(Digit(0));
        keys.Add(Key(MaterialIconKind.Phone, OnCallButtonClicked, "enter")
            .Also(static call => call.Look = PhoneLooks.LookOf(Surfaces.Round(PhoneLooks.Green), PhoneLooks.Green)).Named("Call"));
        Add(_pad = new Panel
        {
            new Row { _phoneText, _phoneTextPlaceholder }.At(Place.TopEdge(new Edges(46, 0, 46, 0))).Sized(height: 40),
            (_addPhoneNumberToContactsButton = PhoneView.Corner(MaterialIconKind.AccountPlus, OnAddContactButtonClicked)).Named("AddContact").At(Place.TopRight(0, 2)),
            keys.At(Place.TopEdge(new Edges(18, 46, 18, 0))),
        }.At(Place.TopEdge(new Edges(14, BelowTitle, 14, 0))).Sized(height: PadHeight));
        Add(_dialingContactsView.At(Place.Fill(new Edges(14, BelowTitle + PadHeight + 4, 6, 12))));
        Add(_addContactView.At(Page()));
        Add(_editContactView.At(Page()));
        // Shown before the handlers below are attached, so the HistoryTypeChanged that this raises
        // is not passed on.
        _dialingContactsView.Show();

        // The lambdas read the outer event when they run, so handlers attached after construction
        // are reached too.
        _dialingContactsView.HistoryTypeChanged += tab => HistoryTypeChanged?.Invoke(tab);
        _dialingContactsView.RecentHistoryItemClicked += index => RecentItemClicked?.Invoke(index);
        _dialingContactsView.ContactHistoryClicked += OnContactHistoryClicked;
        _dialingContactsView.ServiceContactClicked += contact => CallPerformed?.Invoke(contact);
        _addContactView.ConfirmPerformed += data =>
        {
            // The page is closed before the event is raised, so a handler finds the pad in place
            // and TryCloseContact has nothing more to close.
            ShowLists();
            AddContactPerformed?.Invoke(data);
        };
        _editContactView.CallPerformed += contact => Leave(CallPerformed, contact);
        _editContactView.MessagePerformed += contact => Leave(MessagePerformed, contact);
        _editContactView.DeletePerformed += contact => Leave(DeleteContactPerformed, contact);
        _editContactView.ConfirmPerformed += (old, changed) =>
        {
            ShowLists();
            EditContactPerformed?.Invoke(old, changed);
        };
        // Puts the hint in place of the number and hides the add button from the start.
        SetNumber(0);
    }

    public event Action<uint>? CallNumberPerformed;
    public event Action<ContactData>? CallPerformed;
    public event Action<EContactTab>? HistoryTypeChanged;

    /// <summary>Its place in the history as it is stored.</summary>
    public event Action<int>? RecentItemClicked;

    public event Action<AddContactData>? AddContactPerformed;
    public event Action<ContactData>? MessagePerformed;
    public event Action<ContactData, ContactData>? EditContactPerformed;
    public event Action<ContactData>? DeleteContactPerformed;

    /// <summary>Whether somebody in the book can be neither changed nor deleted.</summary>
    public Func<ContactData, bool>? IsFixed { get; set; }

    public EContactTab DefaultContactType => DialingContactsView.DefaultContactType;

    /// <summary>What is typed would be lost if another screen came.</summary>
    public bool IsWritingContact => _addContactView.IsShowed || _editContactView.IsWriting;

    /// <summary>
    /// A negative number is taken as 0, which clears the display.
    /// </summary>
    public void SetPhoneNumber(int number) => SetNumber(number);

    public void SetInputLimits(int nameLength, int numberLength)
    {
        _maxNumberLength = numberLength;
        _addContactView.SetInputLimits(nameLength, numberLength);
        _editContactView.SetInputLimits(nameLength, numberLength);
    }

    public void ShowRecentContacts(RecentHistoryItemData[] items) => _dialingContactsView.ShowRecentContacts(items);
    public void ShowAllContacts(ContactData[] contacts) => _dialingContactsView.ShowAllContacts(contacts);
    public void ShowServicesContacts(ContactData[] contacts) => _dialingContactsView.ShowServicesContacts(contacts);

    /// <summary>False when none was open.</summary>
    public bool TryCloseContact()
    {
        // The pad is hidden just while a contact page is open, so its visibility answers the
        // question. It has to be read before ShowLists sets it.
        var wasOpen = !_pad.Visible;
        ShowLists();
        return wasOpen;
    }

    public override void Dispose()
    {
        // Closes an open page first, then resets the lists to their first tab and clears the
        // number, so the view can be shown again from the beginning.
        ShowLists();
        _dialingContactsView.Dispose();
        SetNumber(0);
    }

    private Button Digit(int digit) => new Button("", () => OnNumberButtonPerformed(digit))
    {
        new Label { Text = digit.ToString(CultureInfo.InvariantCulture), Size = 20, Weight = FontWeight.Medium },
    }.Also(key => (key.Look, key.Shortcut, key.Height) = (PhoneLooks.DialKey, digit.ToString(CultureInfo.InvariantCulture), 43)).Named($"Digit{digit}");

    private static Button Key(MaterialIconKind icon, Action clicked, string shortcut) =>
        new Button(Icons.Get(icon), clicked) { Look = PhoneLooks.DialKey, Shortcut = shortcut, Height = 43 };

    private void SetNumber(int number)
    {
        // Keeps _number from being negative, which the division in backspace and the cast to uint
        // in a call rely on.
        _number = Math.Max(number, 0);
        _phoneText.Text = _number.ToString(CultureInfo.InvariantCulture);
        _phoneTextPlaceholder.Visible = _number == 0;
        (_phoneText.Visible, _addPhoneNumberToContactsButton.Visible) = (_number != 0, _number != 0);
    }

    private void OnNumberButtonPerformed(int digit)
    {
        // Counts the digits before the new one is added: at a limit of 9, a tenth is ignored.
        // Since 0 stays 0 when another 0 is pressed, no number starts with a zero: 0, 5, 0 gives
        // 50.
        if (_number.ToString(CultureInfo.InvariantCulture).Length < _maxNumberLength)
            SetNumber(_number * 10 + digit);
    }

    /// <summary>
    /// Whole division drops the last digit: 507 becomes 50, and 5 becomes 0, which brings the hint
    /// back.
    /// </summary>
    private void OnBackspaceButtonClicked() => SetNumber(_number / 10);

    private void OnCallButtonClicked()
    {
        // Nothing dialled means no call, also when the key's shortcut is used.
        if (_number != 0)
            CallNumberPerformed?.Invoke((uint)_number);
    }

    private void OnAddContactButtonClicked()
    {
        HideLists();
        // Takes over the dialled number, which is left in _number and is there again once the page
        // closes.
        _addContactView.SetInfo(_number.ToString(CultureInfo.InvariantCulture));
        _addContactView.Show();
    }

    private void OnContactHistoryClicked(ContactData contact)
    {
        HideLists();
        // Without an IsFixed function the result is null, not true, and the contact can be
        // changed.
        _editContactView.SetData(contact, IsFixed?.Invoke(contact) == true);
        _editContactView.Show();
    }

    /// <summary>
    /// Shared by the actions that end a visit to the contact page: first back to the lists, then
    /// the event, which may have no handler.
    /// </summary>
    private void Leave(Action<ContactData>? performed, ContactData contact)
    {
        ShowLists();
        performed?.Invoke(contact);
    }

    private void HideLists()
    {
        _pad.Visible = false;
        _dialingContactsView.Hide();
    }

    /// <summary>
    /// Closes both pages without asking which was open, so it can also be called when neither is.
    /// </summary>
    private void ShowLists()
    {
        _addContactView.Hide();
        _editContactView.Hide();
        _pad.Visible = true;
        _dialingContactsView.Show();
    }
}
