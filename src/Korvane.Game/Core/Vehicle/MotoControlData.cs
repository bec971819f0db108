using System.Text.Json.Serialization;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;

namespace Korvane.Game.Core.Vehicle;

/// <summary>How a motorcycle rides, in the order of the wire.</summary>
/// <param name="GroundDistance">Metres below a wheel's middle where there has to be ground, for a motorcycle on joints.</param>
public readonly record struct MotoControlData(EngineData EngineData, WheelFrictionData WheelFrictionData,
    BrakeData BrakeData, SteerData SteerData, float GroundDistance, VehicleFuelData FuelData)
{
    public static MotoControlData Default { get; } = new(EngineData.Default, WheelFrictionData.Default,
        BrakeData.Default, SteerData.Default, 0.3f, VehicleFuelData.Default);

    /// <summary>It has a top speed, and nothing that a body couldn't take. Only the force of a drive may be endless.</summary>
    [JsonIgnore]
    public bool IsUsable
    {
        get
        {
            var ((top, walk, torque, pull, push, drag), (front, rear, loose)) = (EngineData, WheelFrictionData);
            var (angle, lerp, factor, least, lean, balance, damping) = SteerData;
            return top > 0 && float.IsFinite(top + walk + torque + pull + push + drag + front + rear + loose
                + angle + lerp + factor + least + lean + balance + damping + GroundDistance) && least <= 1;
        }
    }
}
