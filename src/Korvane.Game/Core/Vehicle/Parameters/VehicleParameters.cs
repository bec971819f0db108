namespace Korvane.Game.Core.Vehicle.Parameters;

/// <summary>What a buyer reads: km/h, seconds to 100 km/h, fuel for 100 km, kilograms.</summary>
public readonly record struct VehicleParameters(float MaxSpeed, float AccelerationTime, float FuelConsumption,
    EVehicleFuelType FuelType, float InventoryCapacity, int InventoryCellsCount, int SeatsCount)
{
    /// <summary>The end of each bar in the showroom.</summary>
    public static VehicleParameters Max { get; } = new(240, 4, 20, EVehicleFuelType.Gas, 100, 24, 6);

    public VehicleParametersNormalized GetNormalized() => new(
        Share(MaxSpeed, Max.MaxSpeed),
        AccelerationTime > 0 ? Share(Max.AccelerationTime, AccelerationTime) : 1,
        Share(FuelConsumption, Max.FuelConsumption),
        Share(InventoryCapacity, Max.InventoryCapacity),
        Share(InventoryCellsCount, Max.InventoryCellsCount),
        Share(SeatsCount, Max.SeatsCount));

    private static float Share(float value, float most) => Math.Clamp(value / most, 0, 1);
}

/// <summary>The same from 0 to 1. Quicker is more.</summary>
public readonly record struct VehicleParametersNormalized(float MaxSpeed, float AccelerationTime, float FuelConsumption,
    float InventoryCapacity, float InventoryCellsCount, float SeatsCount);
