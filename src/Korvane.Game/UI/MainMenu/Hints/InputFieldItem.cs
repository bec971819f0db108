using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>A field with its name above, and below it what is wrong with the text, until the player touches it again.</summary>
public sealed class InputFieldItem : Column
{
    private static readonly Surface Wrong = new() { Border = Palette.Bad, BorderWidth = 1.5f, Corners = 12 };

    private readonly Panel _invalidState = new Panel { BlocksPointer = false, Visible = false }.Painted(Wrong).At(Place.Fill());
    private readonly List<IHintItem> _hints = [];
    private bool _keepsHints;

    public InputFieldItem(EInputFieldItemType type, string nameKey, MaterialIconKind icon) : base(gap: 6)
    {
        InputFieldItemType = type;
        var isSecret = type is EInputFieldItemType.Password or EInputFieldItemType.ConfirmPassword;
        InputField = new TextInput("", isSecret ? InputContent.Password : InputContent.Standard, Icons.Get(icon)) { Height = 48 };
        var caption = new Row(gap: 12) { new Label(nameKey, TextRole.Caption) { Size = 13, Color = MenuPieces.Soft, Grow = 1 } };
        // Short hints stand beside the name, so that the form keeps still.
        if (type is not (EInputFieldItemType.Login or EInputFieldItemType.Mail))
            caption.Add(StaticHintItem = new StaticHintItem { Wraps = false });
        Add(caption);
        var frame = new Panel { InputField.At(Place.Fill()), _invalidState }.Painted(MenuPieces.Field).Sized(height: 48);
        if (isSecret)
            frame.Add(new PasswordContentTypeToggle(InputField).Sized(40, 40).At(Place.Right(4)));
        Add(frame);
        InputField.Focused += () =>
        {
            if (!_keepsHints)
                ClearHints();
        };
        InputField.Changed += _ => ClearHints();
    }

    public EInputFieldItemType InputFieldItemType { get; }
    public TextInput InputField { get; }

    /// <summary>Null where hints are made as they come.</summary>
    public StaticHintItem? StaticHintItem { get; }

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

    public void SetHintItem(IHintItem hint)
    {
        _hints.Add(hint);
        SetInvalidState(true);
    }

    public bool IsInvalid => _invalidState.Visible;

    public void SetInvalidState(bool isInvalid) => _invalidState.Visible = isInvalid;

    /// <summary>The player can type at once, and reads what is wrong until the first key.</summary>
    public void Correct()
    {
        _keepsHints = true;
        InputField.Focus();
        _keepsHints = false;
    }

    public void ClearHints()
    {
        SetInvalidState(false);
        _hints.ForEach(static hint => hint.Destroy());
        _hints.Clear();
    }

    /// <summary>Empties it without a word to anybody.</summary>
    public void Clear()
    {
        ClearHints();
        InputField.SetSilently("");
    }
}
