using Korvane.Game.Infrastructure.Data;

namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <param name="MaxSpeed">km/h, like the next.</param>
/// <param name="PushSpeed">With the feet.</param>
/// <param name="WheelTorque">Of a motorcycle on joints.</param>
/// <param name="AcccelerationForce">Newtons, like the next.</param>
/// <param name="Deceleration">Metres per second squared while it rolls.</param>
public readonly record struct EngineData(float MaxSpeed, float PushSpeed, float WheelTorque, float AcccelerationForce,
    float PushForce, float Deceleration)
{
    public static EngineData Default { get; } = new(55.5f, 4.5f, 20, 1500, 300, 3);
}

/// <summary>Share of its sideways speed that a wheel keeps: 0 is full grip.</summary>
public readonly record struct WheelFrictionData(float FrontWheelSideFriction, float RearWheelSideFriction,
    float RearWheelHandbrakeSideFriction)
{
    public static WheelFrictionData Default { get; } = new(0.5f, 0.5f, 0.92f);
}

/// <summary>What the rear wheel's joint does, on a motorcycle that has one.</summary>
public readonly record struct BrakeData(JointDriveData DefaultDriveData, JointDriveData BrakeDriveData,
    JointDriveData HandbrakeDriveData)
{
    public static BrakeData Default { get; } = new(new(0, 0, float.PositiveInfinity), new(0, 800, 60), new(0, 5000, 500));
}

/// <param name="SteerAngle">Most degrees of the handlebar.</param>
/// <param name="SteeringLerpSpeed">How fast the steering follows the rider, per second.</param>
/// <param name="MaxSpeedFactor">Share of the top speed at which it steers least and leans most.</param>
/// <param name="MinSteerPercent">Share of the steering angle that is left there.</param>
/// <param name="MaxLeanAngle">Degrees.</param>
public readonly record struct SteerData(float SteerAngle, float SteeringLerpSpeed, float MaxSpeedFactor,
    float MinSteerPercent, float MaxLeanAngle, float BalanceStrength, float BalanceDampingStrength)
{
    public static SteerData Default { get; } = new(30, 2, 1, 0.2f, 35, 900, 100);
}
