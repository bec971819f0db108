using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>The key that presses a button on the street, where there is no pointer. A gamepad has one that leads to all of them.</summary>
public sealed class ShortcutName : Label
{
    private readonly string? _shortcut;

    /// <param name="shortcut">As the button has it; null leaves the room for one.</param>
    public ShortcutName(string? shortcut)
    {
        (_shortcut, Size, Color, TextAlign) = (shortcut, 10, Palette.Dim, 0.5f);
        Object.Add(new DeviceWatch(Refresh));
    }

    private void Refresh(InputSystem input) => Text = (input.State.Device, _shortcut) switch
    {
        (InputDevice.Keyboard, not null) => KeyLabels.For($"keyboard/{_shortcut}"),
        (InputDevice.Gamepad, "enter") => KeyLabels.For("gamepad/back"),
        _ => "",
    };
}
