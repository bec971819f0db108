/*
 * Passes the actions of the vehicle's input map on to the CarInputManager: buttons as they are
 * performed, and pedals and steering once a frame through Current, which Car reads while it can be
 * controlled.
 */
using Quillon.Input;
using Quillon.Physics.Vehicles;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Keys and gamepad become what hands and feet do in a vehicle.</summary>
public sealed class CarInputService(InputSystem input, CarInputManager car) : IScopeStart, IUpdate, IDisposable
{
    private static readonly CarButton[] Buttons = Enum.GetValues<CarButton>();

    private readonly InputMap _map = input["Vehicle"];
    /// <summary>
    /// Kept, because Dispose can only unsubscribe the same delegates.
    /// </summary>
    private readonly Action<InputEvent>[] _presses = Array.ConvertAll(Buttons, button =>
        new Action<InputEvent>(_ => car.Press(button)));

    public void OnScopeStart()
    {
        for (var i = 0; i < Buttons.Length; i++)
            _map[Buttons[i].ToString()].Performed += _presses[i];
    }

    public void Dispose()
    {
        for (var i = 0; i < Buttons.Length; i++)
            _map[Buttons[i].ToString()].Performed -= _presses[i];
    }

    public void Update(float delta)
    {
        // Keys and stick add up: the right key at 1 with the stick at 0.5 gives 1.5, clamped to 1,
        // and both keys together cancel out.
        var steer = _map["SteerRight"].Value - _map["SteerLeft"].Value + _map["Steer"].Vector.X;
        car.Current = new(_map["Throttle"].Value, _map["Brake"].Value, Math.Clamp(steer, -1, 1), _map["Handbrake"].Value);
    }
}
