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

    /// <summary>For the left thumb, to walk and to steer.</summary>
    public static TouchStick Stick() => new TouchStick().At(new Place(new(0, 0), new(0.4f, 0.7f), new(0.5f), default));

    private void Refresh(InputSystem input)
    {
        BlocksPointer = input.State.Device == InputDevice.Touch;
        Alpha = BlocksPointer ? 1 : 0;
    }
}
