using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>Shows the typed password, and hides it again.</summary>
public sealed class PasswordContentTypeToggle : Button
{
    private readonly TextInput _field;

    public PasswordContentTypeToggle(TextInput field) : base(Icons.Get(MaterialIconKind.EyeOutline), tone: Tone.Quiet)
    {
        _field = field;
        IsAside = true; // whoever types a password goes on to the next field
        Clicked += Switch;
    }

    private void Switch()
    {
        _field.IsMasked = !_field.IsMasked;
        Icon!.Picture = Icons.Get(_field.IsMasked ? MaterialIconKind.EyeOutline : MaterialIconKind.EyeOffOutline);
    }
}
