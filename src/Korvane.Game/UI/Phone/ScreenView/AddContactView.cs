/*
 * Lets the player enter a name and a number and hands both on through ConfirmPerformed once
 * neither is empty. The button and both fields end in the same OnConfirmClicked. PhoneFields
 * supplies the digits-only input and turns its text into a number.
 */
using System.Globalization;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

public readonly record struct AddContactData(uint Number, string Name);

/// <summary>Gives a number a name.</summary>
public sealed class AddContactView : BaseSubView
{
    private readonly TextInput _inputFieldNumber = PhoneFields.Number("_phoneNumberField");
    private readonly TextInput _inputFieldName = new("_phoneNameField", icon: Icons.Get(MaterialIconKind.Account));

    public AddContactView()
    {
        Add(new Column(gap: 12)
        {
            new Label("_phoneNewContact", TextRole.Strong) { TextAlign = 0.5f },
            _inputFieldName,
            _inputFieldNumber,
            new Button("_phoneSave", OnConfirmClicked, tone: Tone.Accent) { Shortcut = "enter" },
        }.At(Place.TopEdge(new Edges(0, 8, 0, 0))));
        _inputFieldName.Submitted += _ => OnConfirmClicked();
        _inputFieldNumber.Submitted += _ => OnConfirmClicked();
    }

    public event Action<AddContactData>? ConfirmPerformed;

    /// <summary>
    /// Hide empties the field, so a number has to be set after the last Hide to be seen.
    /// </summary>
    public void SetInfo(string number) => _inputFieldNumber.SetSilently(number);

    public void SetInputLimits(int nameLength, int numberLength) => (_inputFieldName.Limit, _inputFieldNumber.Limit) = (nameLength, numberLength);

    public override void Show()
    {
        base.Show();
        _inputFieldName.Focus();
    }

    /// <summary>
    /// Both fields are emptied so that the next contact does not begin with this one's entries.
    /// </summary>
    public override void Hide()
    {
        base.Hide();
        _inputFieldNumber.SetSilently("");
        _inputFieldName.SetSilently("");
    }

    private void OnConfirmClicked()
    {
        // Only emptiness is checked here. Digits that do not fit a uint, such as 4294967296, reach
        // listeners as number 0.
        if (_inputFieldName.Text.Length > 0 && _inputFieldNumber.Text.Length > 0)
            ConfirmPerformed?.Invoke(new(PhoneFields.Read(_inputFieldNumber), _inputFieldName.Text));
    }
}

/// <summary>Fields that take digits only.</summary>
internal static class PhoneFields
{
    public static TextInput Number(string hintKey, MaterialIconKind icon = MaterialIconKind.Phone) => new(hintKey, InputContent.Integer, Icons.Get(icon))
    {
        Validator = static (ref text, ref caret, typed) =>
        {
            // Inserts at the caret and moves it on: 7 typed into 12 with the caret at 1 gives 172
            // and caret 2. Other characters leave both unchanged.
            if (char.IsAsciiDigit(typed))
                text = text.Insert(caret++, typed.ToString());
        },
    };

    /// <summary>0 for what is no number.</summary>
    public static uint Read(TextInput field) =>
        uint.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
