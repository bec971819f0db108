using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>The key that presses a button on the street, where there is no pointer. Only keyboards have it.</summary>
public sealed class ShortcutName : Label
{
    /// <param name="shortcut">As the button has it; null leaves the room for one.</param>
    public ShortcutName(string? shortcut) =>
        (Text, Size, Color, TextAlign) = (shortcut is null ? "" : KeyLabels.For($"keyboard/{shortcut}"), 10, Palette.Dim, 0.5f);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Alpha = Host.Get<InputSystem>().State.Device == InputDevice.Keyboard ? 1 : 0;
    }
}
