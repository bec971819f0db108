using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>Controls for fingers. Nobody sees them while keys, a mouse or a gamepad do the same.</summary>
public sealed class TouchLayer : Panel
{
    public TouchLayer() => Place = Place.Fill();

    private InputState Input => Host.Get<InputSystem>().State;

    protected override void OnEnabled()
    {
        Input.DeviceChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => Input.DeviceChanged -= Refresh;

    private void Refresh()
    {
        BlocksPointer = Input.Device == InputDevice.Touch;
        Alpha = BlocksPointer ? 1 : 0;
    }
}
