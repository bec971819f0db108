using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>How each motorcycle rides. Pull and top speed follow from its papers.</summary>
internal static class MotoHandlings
{
    public static MotoControlData DataOf(FleetCar bike, VehicleFuelData fuel)
    {
        var model = bike.Model;
        var data = MotoControlData.Default with { FuelData = fuel, GroundDistance = model.WheelRadius + 0.15f };
        return data with
        {
            EngineData = data.EngineData with
            {
                MaxSpeed = model.TopSpeed * 1.01f, // the last km/h take for ever
                AcccelerationForce = PullOf(model) * model.Mass,
                Deceleration = 1.2f,
            },
            WheelFrictionData = new(0.2f, 0.25f, 0.9f),
            SteerData = bike.IsOnJoints
                ? Steering(model.Name) with { SteerAngle = 26, MaxSpeedFactor = 0.3f, MinSteerPercent = 0.1f, MaxLeanAngle = 28 }
                : Steering(model.Name) with { MaxSpeedFactor = 0.45f },
        };
    }

    public static MotoTuning TuningOf(VehicleModel model)
    {
        var tuning = new MotoTuning
        {
            Drive = new() { MaxTractionAcceleration = PullOf(model) * 1.05f, BrakeDeceleration = 11, ReferenceSurfaceStiffness = 1 },
            BuoyancyForce = 7, // it sinks as slowly as a car
        };
        return model.Name switch
        {
            // Soft and patient, but it turns on a plate.
            "Whisk" => tuning with
            {
                Handling = new() { MaxYawRate = 75, HighSpeedYawScale = 0.25f, RollResponse = 9 },
                Suspension = new() { MaxCompression = 0.1f, DampingRatio = 0.8f },
            },
            // Flies over what others stop at, and slides when asked.
            "Grater" => tuning with
            {
                Handling = new() { MaxYawRate = 70, HighSpeedYawScale = 0.2f, HandbrakeYawBoost = 90 },
                Suspension = new() { MaxCompression = 0.24f, RideHeightBonus = 0.1f, DampingRatio = 0.55f },
                Grip = new() { SurfaceInfluence = 0.2f },
                RiseAssist = new() { MaxRise = 0.45f },
            },
            // Sharp: it falls into bends and holds on to the road.
            _ => tuning with
            {
                Handling = new() { MaxYawRate = 52, HighSpeedYawScale = 0.12f, RollResponse = 16 },
                Grip = new() { MaxLateralAcceleration = 32 },
                Suspension = new() { MaxCompression = 0.1f },
            },
        };
    }

    private static SteerData Steering(string name) => name switch
    {
        "Whisk" => SteerData.Default with { SteerAngle = 38, SteeringLerpSpeed = 5, MaxLeanAngle = 30 },
        "Grater" => SteerData.Default with { SteerAngle = 36, SteeringLerpSpeed = 5.5f, MaxLeanAngle = 36 },
        _ => SteerData.Default with { SteerAngle = 28, SteeringLerpSpeed = 6, MaxLeanAngle = 46 },
    };

    /// <summary>
    /// The pull falls with the square of the speed, so the time to a speed v is top / pull × artanh(v / top): from it
    /// follows the pull in m/s².
    /// </summary>
    private static float PullOf(VehicleModel model)
    {
        var share = Math.Min(100f / model.TopSpeed, 0.95f);
        return model.TopSpeed / 3.6f * MathF.Atanh(share) / model.Acceleration;
    }
}
