using System.Text.Json.Serialization;
using Korvane.Game.Core.Vehicle.Fuel;

namespace Korvane.Game.Core.Vehicle.ControlConfig;

/// <summary>How a model drives and what it drinks.</summary>
[JsonDerivedType(typeof(ControlConfig), "Car")]
[JsonDerivedType(typeof(MotoControlConfig), "Moto")]
public abstract class VehicleControlConfig
{
    public abstract VehicleFuelData FuelData { get; }
}

/// <summary>A car's. The handling editor changes it in memory.</summary>
public sealed class ControlConfig : VehicleControlConfig
{
    public CarControlData Data { get; set; } = CarControlData.Default;

    public override VehicleFuelData FuelData => Data.FuelData;
}

public sealed class MotoControlConfig : VehicleControlConfig
{
    public MotoControlData Data { get; set; } = MotoControlData.Default;

    public override VehicleFuelData FuelData => Data.FuelData;
}
