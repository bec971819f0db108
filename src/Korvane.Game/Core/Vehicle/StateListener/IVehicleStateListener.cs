using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Core.Vehicle.StateListener;

/// <summary>Speeds are in km/h.</summary>
public interface IVehicleSpeedStateProvider
{
    /// <summary>Share of the top speed, 0 to 1.</summary>
    float NormalizedSpeed { get; }

    float Speed { get; }
    float MaxSpeed { get; }

    event Action<float>? SpeedChanged;
}

public interface IVehicleFuelStateProvider
{
    int Fuel { get; }
    EVehicleFuelType FuelType { get; }

    event Action<int>? FuelChanged;
}

/// <summary>
/// All that others may want to know of a vehicle while it drives, whoever drives it: sound, lamps, screens and the camera
/// read this instead of its parts.
/// </summary>
public interface IVehicleStateListener : IVehicleSpeedStateProvider, IVehicleFuelStateProvider, ICustomInitializable
{
    bool IsLocked { get; }
    bool IsInventoryLocked { get; }
    bool IsHoodLocked { get; }
    bool IsEngineRunning { get; }
    bool BrakePressed { get; }
    bool DirectionReversed { get; }

    event Action<bool>? EngineStateChanged;
    event Action<bool>? LockStateChanged;
    event Action<bool>? InventoryLockStateChanged;
    event Action<bool>? HoodLockStateChanged;
    event Action<bool>? BrakePressedChanged;
    event Action<bool>? DirectionReversedChanged;

    /// <summary>True when a gear change begins, false when the next gear is in.</summary>
    event Action<bool>? ChangingGearChanged;
}

public interface IVehicleLightsStateListener
{
    bool IsLowBeamsActive { get; }
    bool IsHighBeamsActive { get; }

    event Action<bool>? LowBeamsChanged;
    event Action<bool>? HighBeamsChanged;
}

public interface IVehicleIndicatorsStateListener
{
    EIndicatorsState IndicatorsState { get; }

    event Action<EIndicatorsState>? IndicatorsStateChanged;
}
