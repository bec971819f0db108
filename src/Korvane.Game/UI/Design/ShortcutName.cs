using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>
/// The key that presses a button on the street, where there is no pointer. A gamepad has one that leads to all of them. It goes while
/// a screen, or something above the button, needs the key.
/// </summary>
public sealed class ShortcutName : Label
{
    private readonly Button _button;

    /// <param name="button">One without a key gets the room for it.</param>
    public ShortcutName(Button button)
    {
        (_button, Size, Color, TextAlign) = (button, 10, Palette.Dim, 0.5f);
        Object.Add(new DeviceWatch(Refresh));
    }

    protected override void OnEnabled() => Animate();

    protected override bool OnAnimate(float delta)
    {
        Alpha = Interface.IsHeard(_button) ? 1 : 0;
        return true;
    }

    private void Refresh(InputSystem input) => Text = (input.State.Device, _button.Shortcut) switch
    {
        (InputDevice.Keyboard, { } key) => KeyLabels.For($"keyboard/{key}"),
        (InputDevice.Gamepad, "enter") => KeyLabels.For("gamepad/back"),
        _ => "",
    };
}
