/*
 * Shows one contact with buttons to call, write to, change or delete them, and raises an event for
 * each without changing the book. SetData must come before the page is used, since the events
 * carry the contact stored there. For a fixed contact it hides the save and delete buttons and
 * locks both fields, while calling and writing remain possible.
 */
using System.Globalization;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>Somebody from the book: call, write, change, delete.</summary>
public sealed class EditContactView : BaseSubView
{
    private readonly Portrait _portrait = new(size: 76);
    private readonly TextInput _inputFieldNumber = PhoneFields.Number("_phoneNumberField");
    private readonly TextInput _inputFieldName = new("_phoneNameField", icon: Icons.Get(MaterialIconKind.Account));
    /// <summary>
    /// Groups saving and deleting, so that SetData can hide both at once for a fixed contact.
    /// </summary>
    private readonly Column _changes;
    /// <summary>
    /// The contact as it was given, untouched by typing. Calling, writing and deleting therefore
    /// use the stored data, not the text in the fields.
    /// </summary>
    private ContactData _contactData;

    public EditContactView()
    {
        Add(new Column(gap: 14)
        {
            _portrait.Aligned(Align.Center),
            new Row(gap: 18, justify: Justify.Center)
            {
                PhoneLooks.Round(MaterialIconKind.Phone, PhoneLooks.Green, () => CallPerformed?.Invoke(_contactData)).Named("CallContact"),
                PhoneLooks.Round(MaterialIconKind.Message, Palette.Phone, () => MessagePerformed?.Invoke(_contactData)).Named("WriteContact"),
            },
            _inputFieldName,
            _inputFieldNumber,
            (_changes = new Column(gap: 14)
            {
                new Button("_phoneSave", OnConfirmClicked, tone: Tone.Accent) { Shortcut = "enter" },
                new Button("_phoneDelete", () => DeletePerformed?.Invoke(_contactData), tone: Tone.Danger),
            }),
        }.At(Place.TopEdge(new Edges(0, 8, 0, 0))));
        // Submitting either field does the same as the save button, including its check for empty
        // fields.
        _inputFieldName.Submitted += _ => OnConfirmClicked();
        _inputFieldNumber.Submitted += _ => OnConfirmClicked();
    }

    public event Action<ContactData>? CallPerformed;
    public event Action<ContactData>? MessagePerformed;

    /// <summary>As it was, and as it shall be.</summary>
    public event Action<ContactData, ContactData>? ConfirmPerformed;

    public event Action<ContactData>? DeletePerformed;

    /// <summary>
    /// Goes by focus, not by whether the text differs: a changed name counts no longer once neither
    /// field has the focus.
    /// </summary>
    public bool IsWriting => _inputFieldName.HasFocus || _inputFieldNumber.HasFocus;

    /// <param name="isFixed">Nothing about it can be changed.</param>
    public void SetData(ContactData contact, bool isFixed)
    {
        (_changes.Visible, _inputFieldName.Interactable, _inputFieldNumber.Interactable) = (!isFixed, !isFixed, !isFixed);
        _contactData = contact;
        _portrait.Show(contact.Name);
        // The fields are overwritten with the contact's data, so what was typed for an earlier
        // contact doesn't carry over.
        _inputFieldName.SetSilently(contact.Name);
        _inputFieldNumber.SetSilently(contact.Number.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Limits the typed length of name and number; until it is called, this class sets no limit for
    /// the name.
    /// </summary>
    public void SetInputLimits(int nameLength, int numberLength) => (_inputFieldName.Limit, _inputFieldNumber.Limit) = (nameLength, numberLength);

    private void OnConfirmClicked()
    {
        // With either field empty nothing happens and the page stays open. Otherwise the old
        // contact goes along with the new one, so the receiver can tell which entry to replace.
        // The new one gets the Default type, whatever the old one had.
        if (_inputFieldName.Text.Length > 0 && _inputFieldNumber.Text.Length > 0)
            ConfirmPerformed?.Invoke(_contactData, new(_inputFieldName.Text, PhoneFields.Read(_inputFieldNumber), EContactType.Default));
    }
}
