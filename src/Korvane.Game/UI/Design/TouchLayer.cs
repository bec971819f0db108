using Korvane.Game.UI.ViewService;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>Controls for fingers. Nobody sees them while keys, a mouse or a gamepad do the same.</summary>
public sealed class TouchLayer : Panel
{
    private const EViewSortingOrder AboveLooking = EViewSortingOrder.LowerBackground + 1;

    public TouchLayer()
    {
        Place = Place.Fill();
        Object.Add(new DeviceWatch(Refresh));
    }

    /// <summary>For the left thumb, to walk and to steer. It lies below whatever else can be touched there, on any screen.</summary>
    public static Canvas Stick() => new Canvas { Order = AboveLooking - EViewSortingOrder.Bottom }.Also(static layer =>
        layer.Add(new TouchStick().At(new Place(new(0, 0), new(0.4f, 0.7f), new(0.5f), default))));

    private void Refresh(InputSystem input)
    {
        BlocksPointer = input.State.Device == InputDevice.Touch;
        Alpha = BlocksPointer ? 1 : 0;
    }
}
