using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>Controls for fingers. Nobody sees them while keys, a mouse or a gamepad do the same.</summary>
public sealed class TouchLayer : Panel
{
    public TouchLayer()
    {
        Place = Place.Fill();
        Object.Add(new DeviceWatch(Refresh));
    }

    private void Refresh(InputSystem input)
    {
        BlocksPointer = input.State.Device == InputDevice.Touch;
        Alpha = BlocksPointer ? 1 : 0;
    }
}
