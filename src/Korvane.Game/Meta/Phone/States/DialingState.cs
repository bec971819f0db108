/*
 * Connects the dial screen to the call service and the contact book. The view raises events, and
 * the handlers here either change the book and redraw the list or move the phone on to CallState
 * or MessagesState. Call changes that arrive while a contact is being written are dropped, so
 * closing, saving or deleting a contact looks again for a ringing call. What Enter subscribes,
 * Exit has to take off again.
 */
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>Whom to call. As soon as there is a call, the phone shows that instead.</summary>
public sealed class DialingState(BasePhoneStateContainer container, ICallService calls, IContactsService contacts)
    : BasePhoneState<DialingView>(container)
{
    private static readonly Color MissedColor = Color.FromHex("FF7A73");

    public override void Enter()
    {
        base.Enter();
        ShowReturnButton(Return);
        ScreenView.HistoryTypeChanged += OnHistoryTypeChanged;
        ScreenView.RecentItemClicked += OnRecentItemClicked;
        ScreenView.AddContactPerformed += OnAddContactPerformed;
        ScreenView.CallPerformed += OnCallPerformed;
        ScreenView.CallNumberPerformed += OnCallPerformed;
        ScreenView.MessagePerformed += OnMessagePerformed;
        ScreenView.EditContactPerformed += OnEditContactPerformed;
        ScreenView.DeleteContactPerformed += OnDeleteContactPerformed;
        calls.StateChanged += OnCallStateChanged;
        ScreenView.IsFixed = contacts.IsEverybodys;
        ScreenView.SetInputLimits(contacts.MaxNameLength, contacts.MaxNumberLength);
        // Called by hand, because nobody has picked a tab yet and the first list would stay empty.
        OnHistoryTypeChanged(ScreenView.DefaultContactType);
    }

    public override void Exit()
    {
        base.Exit();
        HideReturnButton();
        ScreenView.HistoryTypeChanged -= OnHistoryTypeChanged;
        ScreenView.RecentItemClicked -= OnRecentItemClicked;
        ScreenView.AddContactPerformed -= OnAddContactPerformed;
        ScreenView.CallPerformed -= OnCallPerformed;
        ScreenView.CallNumberPerformed -= OnCallPerformed;
        ScreenView.MessagePerformed -= OnMessagePerformed;
        ScreenView.EditContactPerformed -= OnEditContactPerformed;
        ScreenView.DeleteContactPerformed -= OnDeleteContactPerformed;
        // The call service isn't part of this screen: left subscribed, it would still send the
        // phone to CallState after the player has gone elsewhere.
        calls.StateChanged -= OnCallStateChanged;
        ScreenView.Dispose();
    }

    /// <summary>From a contact to the lists first.</summary>
    private void Return()
    {
        // True means a contact was open and is closed now, so the player stays here; false means
        // there was nothing to close, and the screen itself is left.
        if (ScreenView.TryCloseContact())
            ShowRinging();
        else
            OnReturnPerformed();
    }

    private void OnHistoryTypeChanged(EContactTab tab)
    {
        switch (tab)
        {
            case EContactTab.Recent:
                ShowRecentContacts();
                break;
            case EContactTab.Contacts:
                ShowAllContacts();
                break;
            default:
                ScreenView.ShowServicesContacts(contacts.GetServiceContacts());
                break;
        }
    }

    /// <summary>
    /// Numbers the calls before reversing them, so each row keeps its place in the history: of
    /// three calls the top row carries 2, the last one 0.
    /// </summary>
    private void ShowRecentContacts() => ScreenView.ShowRecentContacts(
    [
        .. calls.History.Select((call, index) => new RecentHistoryItemData(
            index, contacts.GetOrCreateContact(call.Number).Name, call.Type == ECallType.Missed ? MissedColor : Color.White)).Reverse(),
    ]);

    private void ShowAllContacts() => ScreenView.ShowAllContacts(contacts.GetContacts());

    /// <summary>
    /// The index is that of the unreversed history, so a tap on the top row of three looks up
    /// element 2.
    /// </summary>
    private void OnRecentItemClicked(int index) => ScreenView.SetPhoneNumber((int)calls.History.ElementAt(index).Number);

    private void OnCallPerformed(uint number) => Navigate<CallState, uint>(number);
    private void OnCallPerformed(ContactData contact) => OnCallPerformed(contact.Number);
    private void OnMessagePerformed(ContactData contact) => Navigate<MessagesState, ContactData>(contact);

    private void OnAddContactPerformed(AddContactData data)
    {
        contacts.AddContact(data.Name, data.Number);
        OnBookChanged();
    }

    /// <summary>
    /// A refused change also ends in OnBookChanged: the list is drawn again with the old contact,
    /// and a waiting call gets its turn.
    /// </summary>
    private void OnEditContactPerformed(ContactData old, ContactData changed)
    {
        if (contacts.ValidateName(changed.Name) && contacts.ValidateNumber(changed.Number)) // else the old one would be lost
        {
            contacts.RemoveContact(old);
            contacts.AddContact(changed.Name, changed.Number);
        }

        OnBookChanged();
    }

    private void OnDeleteContactPerformed(ContactData contact)
    {
        contacts.RemoveContact(contact);
        OnBookChanged();
    }

    private void OnBookChanged()
    {
        ShowAllContacts();
        ShowRinging();
    }

    /// <summary>Whoever writes a contact down ends that first. The call lies over the street meanwhile.</summary>
    private void OnCallStateChanged(ECallState state)
    {
        // None means there is no call to show. Nothing is remembered for a contact being written;
        // ShowRinging asks the service for the state later.
        if (state != ECallState.None && !ScreenView.IsWritingContact)
            Navigate(typeof(CallState));
    }

    /// <summary>The call that has waited for the contact: beside the dial pad, Enter would call somebody else instead of answering.</summary>
    private void ShowRinging()
    {
        // Only a call still in Requested moves the phone on; one that ended during the writing
        // leaves the player here.
        if (calls.CallState == ECallState.Requested)
            Navigate(typeof(CallState));
    }
}
