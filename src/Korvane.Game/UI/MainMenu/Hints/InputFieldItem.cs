using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>A field with its name above, and below it what is wrong with the text, until the player touches it again.</summary>
public sealed class InputFieldItem : Column
{
    private static readonly Surface Wrong = new() { Border = Palette.Bad, BorderWidth = 1.5f, Corners = 12 };

    private readonly Panel _invalidState = new Panel { BlocksPointer = false, Visible = false }.Painted(Wrong).At(Place.Fill());
    private readonly Label _hint = new() { Color = Palette.Bad, Wraps = true, Size = 13, Visible = false };

    public InputFieldItem(EInputFieldItemType type, string nameKey, MaterialIconKind icon) : base(gap: 6)
    {
        InputFieldItemType = type;
        var isSecret = type is EInputFieldItemType.Password or EInputFieldItemType.ConfirmPassword;
        InputField = new TextInput("", isSecret ? InputContent.Password : InputContent.Standard, Icons.Get(icon)) { Height = 48 };
        Add(new Label(nameKey, TextRole.Caption) { Size = 13 });
        var frame = new Panel { InputField.At(Place.Fill()), _invalidState }.Sized(height: 48);
        if (isSecret)
            frame.Add(new PasswordContentTypeToggle(InputField).Sized(40, 40).At(Place.Right(4)));
        Add(frame);
        Add(_hint);
        InputField.Focused += ClearHints;
    }

    public EInputFieldItemType InputFieldItemType { get; }
    public TextInput InputField { get; }

    /// <summary>The field that must hold the same text; null when there is none.</summary>
    public InputFieldItem? InputFieldConfirmPassword { get; init; }

    public string Text => InputField.Text;

    /// <summary>A password and the same once more.</summary>
    public static InputFieldItem[] NewPassword(string nameKey)
    {
        var password = new InputFieldItem(EInputFieldItemType.Password, nameKey, MaterialIconKind.LockOutline);
        return
        [
            password,
            new InputFieldItem(EInputFieldItemType.ConfirmPassword, "_fieldConfirmPassword", MaterialIconKind.LockCheckOutline)
            {
                InputFieldConfirmPassword = password,
            },
        ];
    }

    public void SetHint(FieldHint hint)
    {
        _hint.SetKey(hint.Key, hint.Argument is null ? [] : [hint.Argument]);
        _hint.Visible = _invalidState.Visible = true;
    }

    public void ClearHints() => _hint.Visible = _invalidState.Visible = false;

    /// <summary>Empties it without a word to anybody.</summary>
    public void Clear()
    {
        ClearHints();
        InputField.SetSilently("");
    }
}
