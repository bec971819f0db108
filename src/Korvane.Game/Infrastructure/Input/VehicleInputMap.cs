/*
 * Offers the "Vehicle" actions in two ways: the interaction arrives as an event, while throttle,
 * brake and horn are read from their actions whenever a caller asks, so nothing is stored here.
 */
using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>What a driver does.</summary>
public interface IVehicleInputMap : IInputMap
{
    event Action? InteractionPerformed;
    float Throttle { get; }
    float Brake { get; }
    bool Horn { get; }
}

public sealed class VehicleInputMap : BaseInputMap, IVehicleInputMap
{
    private readonly InputAction _throttle, _brake, _horn;

    public VehicleInputMap(InputSystem input) : base(input["Vehicle"])
    {
        Hear("Interaction", _ => InteractionPerformed?.Invoke());
        _throttle = Get("Throttle");
        _brake = Get("Brake");
        _horn = Get("Horn");
    }

    public event Action? InteractionPerformed;

    public float Throttle => _throttle.Value;
    public float Brake => _brake.Value;
    /// <summary>
    /// Turns an analogue value into yes or no; exactly 0.5 is still no.
    /// </summary>
    public bool Horn => _horn.Value > 0.5f;
}
