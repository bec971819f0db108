using System.Text.Json.Serialization;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Parameters;

namespace Korvane.Game.Core.Vehicle.ControlConfig;

/// <summary>How a model drives and what it drinks.</summary>
[JsonDerivedType(typeof(ControlConfig), "Car")]
[JsonDerivedType(typeof(MotoControlConfig), "Moto")]
public abstract class VehicleControlConfig
{
    public abstract VehicleFuelData FuelData { get; }

    /// <summary>km/h.</summary>
    protected abstract float MaxSpeed { get; }

    public int GetMaxFuel() => FuelData.Max;
    public EVehicleFuelType GetFuelType() => FuelData.FuelType;

    /// <summary>As much as the handling tells; the other figures are 0.</summary>
    public VehicleParameters GetParameters() => new(MaxSpeed, 0, FuelData.Consumption, FuelData.FuelType, 0, 0, 0);
}

/// <summary>A car's. The handling editor changes it in memory.</summary>
public sealed class ControlConfig : VehicleControlConfig
{
    public CarControlData Data { get; set; } = CarControlData.Default;

    public override VehicleFuelData FuelData => Data.FuelData;
    protected override float MaxSpeed => Data.MaxSpeed;
}

public sealed class MotoControlConfig : VehicleControlConfig
{
    public MotoControlData Data { get; set; } = MotoControlData.Default;

    /// <summary>Its wheels are simulated as bodies of their own.</summary>
    public bool IsOnJoints { get; init; }

    public override VehicleFuelData FuelData => Data.FuelData;
    protected override float MaxSpeed => Data.EngineData.MaxSpeed;
}
