using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>The name of a key, as it is printed on it. Only whoever plays by keyboard sees it.</summary>
public sealed class KeyCap : Row
{
    public KeyCap(string key) : base(padding: new Edges(7, 2), justify: Justify.Center)
    {
        (Height, MinWidth, Surface, CatchesPointer) = (24, 24, Surfaces.Key, false);
        Add(new Label { Text = key, Role = TextRole.Strong, Size = 12 });
        Object.Add(new DeviceWatch(Refresh));
    }

    private void Refresh(InputSystem input) => (Alpha, Floats) = input.State.Device == InputDevice.Keyboard ? (1, false) : (0, true);
}
