namespace Korvane.Game.Core.Vehicle.Fuel;

/// <summary>What a model drinks. The last three follow from the others.</summary>
/// <param name="Max">Size of the tank.</param>
/// <param name="Consumption">For 100 km.</param>
public readonly record struct VehicleFuelData(EVehicleFuelType FuelType, int Max, float Consumption,
    float ConsumptionPerHour = 0, float MinConsumption = 0, float MaxConsumption = 0)
{
    public static VehicleFuelData Default { get; } = new(EVehicleFuelType.Gas, 50, 8);

    /// <summary>An hour at half the top speed, at least half of that, at most half as much again.</summary>
    public VehicleFuelData CalculateConsumptionPerHour(float maxSpeed)
    {
        var perHour = Consumption * maxSpeed * 0.5f / 100;
        return this with
        {
            ConsumptionPerHour = perHour,
            MinConsumption = 0.5f * perHour,
            MaxConsumption = 1.5f * perHour,
        };
    }
}
