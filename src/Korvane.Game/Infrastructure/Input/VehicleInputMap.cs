using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>What a driver does.</summary>
public interface IVehicleInputMap : IInputMap
{
    event Action? InteractionPerformed;
    float Throttle { get; }
    float Brake { get; }
}

public sealed class VehicleInputMap : BaseInputMap, IVehicleInputMap
{
    private readonly InputAction _throttle, _brake;

    public VehicleInputMap(InputSystem input) : base(input["Vehicle"])
    {
        Hear("Interaction", _ => InteractionPerformed?.Invoke());
        _throttle = Get("Throttle");
        _brake = Get("Brake");
    }

    public event Action? InteractionPerformed;

    public float Throttle => _throttle.Value;
    public float Brake => _brake.Value;
}
