/*
 * Converts a car's handling between CarControlData, whose fields are small whole numbers, and
 * CarHandling, whose values the controller uses. Apply multiplies each number by its step and lays
 * the result over an existing handling; SetCarControlData does so for a live controller.
 * GetCarControlData goes the other way through three helpers that scale, round and cast. The two
 * lists must mirror each other: a step changed in one and not in the other alters the car on each
 * round trip.
 */
using Korvane.Game.Core.Vehicle.Fuel;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.ControlConfig;

/// <summary>
/// Between the small numbers that travel and the units of the car's controller. What the record doesn't hold (the tyres'
/// grip, how far the wheels turn) stays as the model has it.
/// </summary>
public static class ControlDataUtils
{
    /// <summary>
    /// Turns centimetres into metres and percentages into shares; ratios and delays use it too, so
    /// 435 becomes a ratio of 4.35.
    /// </summary>
    private const float Hundredth = 0.01f;

    /// <summary>
    /// Starts from the handling that the controller has now, so what the record doesn't hold
    /// survives repeated calls. The handling is replaced as a whole, not changed field by field.
    /// </summary>
    public static void SetCarControlData(CarController controller, in CarControlData data) =>
        controller.Handling = Apply(data, controller.Handling);

    /// <summary>
    /// Returns a changed copy and leaves the model as it was. Mass, MaxTorqueRpm and MaxRpm are
    /// raised to at least 1, so an empty record can't make them zero. The gears are rebuilt only
    /// when the record has some; with null or an empty array the model's own stay. With the default
    /// record, a spring of 350 becomes 35,000, a suspension distance of 10 becomes 0.01 and a
    /// steering wheel multiplier of 15 becomes 1.5. ModelOffset and FuelData have no counterpart
    /// here and are not read.
    /// </summary>
    public static CarHandling Apply(in CarControlData data, CarHandling model) => model with
    {
        Mass = Math.Max(data.Mass, (ushort)1),
        CenterOfMass = new Vector3(data.COMLocalPosition.X, data.COMLocalPosition.Y, data.COMLocalPosition.Z) * Hundredth,
        Drive = (DriveKind)data.WheelDriveType,
        SuspensionDistance = data.SuspensionDistance * 0.001f,
        Spring = data.Spring * 100,
        Damper = data.Damper * 100,
        TargetPosition = data.TargetPosition * Hundredth,
        SteeringWheelMultiplier = data.SteeringWheelAngleMultiplier * 0.1f,
        AntiRollFront = data.AntiRollFrontHorizontal,
        AntiRollRear = data.AntiRollRearHorizontal,
        AntiPitch = data.AntiRollForward,
        UsesSteeringLimiter = data.UseSteeringLimiter,
        UsesCounterSteering = data.UseCounterSteering,
        UsesSteeringSensitivity = data.UseSteeringSensitivity,
        CounterSteering = data.CounterSteeringFactor * Hundredth,
        SteeringSensitivity = data.SteeringSensitivityFactor * Hundredth,
        TotalGears = data.TotalGears,
        Gears = data.Gears is { Length: > 0 } gears
            ? [.. gears.Select(gear => new Gear(gear.MaxRatio * Hundredth, gear.MaxSpeed, gear.TargetSpeedForNextGear))]
            : model.Gears,
        FinalRatio = data.FinalRatio * Hundredth,
        ClutchInertia = data.ClutchInertia * Hundredth,
        GearShiftDelay = data.GearShiftingDelay * Hundredth,
        GearShiftThreshold = data.GearShiftingThreshold * Hundredth,
        ShiftUpRpm = data.GearShiftUpRPM,
        ShiftDownRpm = data.GearShiftDownRPM,
        EngineInertia = data.EngineInertia * Hundredth,
        MaxTorque = data.MaxEngineTorque,
        MaxTorqueRpm = Math.Max(data.MaxEngineTorqueAtRPM, (ushort)1),
        IdleRpm = data.MinEngineRPM,
        MaxRpm = Math.Max(data.MaxEngineRPM, (ushort)1),
        BrakeTorque = data.BrakeTorque,
        DownForce = data.DownForce,
        MaxSpeed = data.MaxSpeed,
        HasExhaustFlames = data.UseExhaustFlame,
        UsesAbs = data.UseABS,
        AbsThreshold = data.ABSThreashold * Hundredth,
        UsesTractionControl = data.UseTCS,
        TractionControl = data.TCSStrength * Hundredth,
        UsesStabilityControl = data.UseESP,
        StabilityThreshold = data.ESPThreashold * Hundredth,
        StabilityControl = data.ESPStrength * Hundredth,
        UsesSteeringHelper = data.UseSteeringHelper,
        SteeringHelperLinear = data.SteeringHelperLinear * Hundredth,
        SteeringHelperAngular = data.SteeringHelperAngular * Hundredth,
        UsesTractionHelper = data.UseTractionHelper,
        TractionHelper = data.TractionHelperStrength * Hundredth,
        UsesAngularDragHelper = data.UseAngularDragHelper,
        AngularDragHelper = data.AngularDragHelperStrength * Hundredth,
    };

    /// <summary>
    /// The reverse of Apply, with each factor inverted. Whatever is finer than a step is lost: a
    /// spring of 35,040 becomes 350 and comes back as 35,000. The handling knows nothing of fuel,
    /// so the caller passes it in, and leaving it out stores a default value. ModelOffset isn't set
    /// and stays zero. The gears go into a new array, so the record shares none with the handling.
    /// </summary>
    public static CarControlData GetCarControlData(CarHandling car, VehicleFuelData fuel = default) => new()
    {
        Mass = Word(car.Mass),
        COMLocalPosition = new(Centimetres(car.CenterOfMass.X), Centimetres(car.CenterOfMass.Y),
            Centimetres(car.CenterOfMass.Z)),
        WheelDriveType = (byte)car.Drive,
        SuspensionDistance = Word(car.SuspensionDistance * 1000),
        Spring = Word(car.Spring / 100),
        Damper = Word(car.Damper / 100),
        TargetPosition = Percent(car.TargetPosition),
        SteeringWheelAngleMultiplier = (byte)Math.Clamp(MathF.Round(car.SteeringWheelMultiplier * 10), 0, 255),
        AntiRollFrontHorizontal = Word(car.AntiRollFront),
        AntiRollRearHorizontal = Word(car.AntiRollRear),
        AntiRollForward = Word(car.AntiPitch),
        UseSteeringLimiter = car.UsesSteeringLimiter,
        UseCounterSteering = car.UsesCounterSteering,
        UseSteeringSensitivity = car.UsesSteeringSensitivity,
        CounterSteeringFactor = Percent(car.CounterSteering),
        SteeringSensitivityFactor = Percent(car.SteeringSensitivity),
        TotalGears = (byte)car.TotalGears,
        Gears = [.. car.Gears.Select(gear => new GearData(Word(gear.Ratio * 100), Word(gear.MaxSpeed), Word(gear.NextGearSpeed)))],
        FinalRatio = Word(car.FinalRatio * 100),
        ClutchInertia = Word(car.ClutchInertia * 100),
        GearShiftingDelay = Word(car.GearShiftDelay * 100),
        GearShiftingThreshold = Word(car.GearShiftThreshold * 100),
        GearShiftUpRPM = Word(car.ShiftUpRpm),
        GearShiftDownRPM = Word(car.ShiftDownRpm),
        EngineInertia = Word(car.EngineInertia * 100),
        MaxEngineTorque = Word(car.MaxTorque),
        MaxEngineTorqueAtRPM = Word(car.MaxTorqueRpm),
        MinEngineRPM = Word(car.IdleRpm),
        MaxEngineRPM = Word(car.MaxRpm),
        BrakeTorque = Word(car.BrakeTorque),
        DownForce = Word(car.DownForce),
        MaxSpeed = Word(car.MaxSpeed),
        UseExhaustFlame = car.HasExhaustFlames,
        UseABS = car.UsesAbs,
        ABSThreashold = Percent(car.AbsThreshold),
        UseTCS = car.UsesTractionControl,
        TCSStrength = Percent(car.TractionControl),
        UseESP = car.UsesStabilityControl,
        ESPThreashold = Percent(car.StabilityThreshold),
        ESPStrength = Percent(car.StabilityControl),
        UseSteeringHelper = car.UsesSteeringHelper,
        SteeringHelperLinear = Percent(car.SteeringHelperLinear),
        SteeringHelperAngular = Percent(car.SteeringHelperAngular),
        UseTractionHelper = car.UsesTractionHelper,
        TractionHelperStrength = Percent(car.TractionHelper),
        UseAngularDragHelper = car.UsesAngularDragHelper,
        AngularDragHelperStrength = Percent(car.AngularDragHelper),
        FuelData = fuel,
    };

    /// <summary>
    /// Rounds first, because the cast alone would cut off the fraction, then limits the value,
    /// because the cast alone would wrap around: -3 gives 0 and 70,000 gives 65,535. The caller
    /// scales beforehand.
    /// </summary>
    private static ushort Word(float value) => (ushort)Math.Clamp(MathF.Round(value), 0, ushort.MaxValue);
    /// <summary>
    /// Scales by itself, so it takes the plain share: 0.35 gives 35. The limit is that of a byte
    /// and not 100, because a factor may exceed 1: 1.5 gives 150, and from 2.55 upwards it stays at
    /// 255. Halves go to the even number, so 0.125 gives 12.
    /// </summary>
    private static byte Percent(float share) => (byte)Math.Clamp(MathF.Round(share * 100), 0, 255);
    /// <summary>
    /// Signed, because a centre of mass can lie on either side of the origin: -0.2 gives -20. A
    /// short reaches to about 327 metres each way.
    /// </summary>
    private static short Centimetres(float metres) => (short)MathF.Round(metres * 100);
}
