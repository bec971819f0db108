using Korvane.Game.Core.Vehicle.Model;

namespace Korvane.Game.Core.Vehicle.RaceTrack;

/// <summary>Drives one vehicle of a race and keeps its times.</summary>
public interface IVehicleRaceHandler
{
    CarIdRef IdRef { get; }

    /// <summary>km/h, as last read.</summary>
    float Speed { get; }

    IVehicle Vehicle { get; }

    /// <summary>Seconds of the race, by the speed that was reached then.</summary>
    IReadOnlyDictionary<float, float> Results { get; }

    /// <summary>Takes the pedals away from whoever has them, or gives them back.</summary>
    void ToggleInput(bool isActive);

    void UpdateInput();
    void CheckTargetSpeeds(float time);
}

/// <summary>Flat out, straight ahead. Only a car that this client simulates moves.</summary>
public sealed class CarRaceHandler(CarIdRef idRef, Car car, IReadOnlyList<float> targetSpeeds) : IVehicleRaceHandler
{
    private readonly Dictionary<float, float> _results = [];

    public CarIdRef IdRef => idRef;
    public IVehicle Vehicle => car;
    public float Speed { get; private set; }
    public int CurrentTargetIndex { get; private set; }
    public IReadOnlyDictionary<float, float> Results => _results;

    public void ToggleInput(bool isActive) =>
        car.Controller.IsExternallyControlled = car.Controller.CanControl = car.Controller.OverridesInputs = isActive;

    public void UpdateInput() => (car.Controller.Throttle, car.Controller.Brake, car.Controller.Handbrake) = (1, 0, 0);

    /// <summary>One target a frame at most. A speed that is listed twice keeps its first time.</summary>
    public void CheckTargetSpeeds(float time)
    {
        Speed = car.Controller.SpeedKmh;
        if (CurrentTargetIndex < targetSpeeds.Count && targetSpeeds[CurrentTargetIndex] <= Speed)
            _results.TryAdd(targetSpeeds[CurrentTargetIndex++], time);
    }
}
