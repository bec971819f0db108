/*
 * Holds a car's handling as whole numbers of fixed steps, so that a fraction fits in a byte or a
 * ushort. The numbers mean nothing to the physics by themselves: ControlDataUtils scales them into
 * a CarHandling and rounds a CarHandling back into them. ControlConfig keeps one record per model,
 * starting from Default, and the tuning sliders overwrite single fields of it. A new field
 * therefore needs a line in both directions of the conversion.
 */
using Korvane.Game.Core.Vehicle.Fuel;

namespace Korvane.Game.Core.Vehicle.ControlConfig;

/// <summary>Centimetres.</summary>
public readonly record struct Vector3ShortData(short X, short Y, short Z);

/// <param name="MaxRatio">Hundredths.</param>
/// <param name="MaxSpeed">The gear pulls up to here, in km/h.</param>
/// <param name="TargetSpeedForNextGear">From here on the next one may be taken, in km/h.</param>
public readonly record struct GearData(ushort MaxRatio, ushort MaxSpeed, ushort TargetSpeedForNextGear);

/// <summary>
/// How a car drives, small enough to travel with it. <see cref="ControlDataUtils"/> knows the unit of each number. The
/// order is that of the wire.
/// </summary>
public record struct CarControlData
{
    /// <summary>
    /// Not scaled. A zero becomes 1 when the record is applied.
    /// </summary>
    public ushort Mass;
    public Vector3ShortData COMLocalPosition;
    /// <summary>
    /// The number of a DriveKind, cast in both directions, so renumbering that enum changes what
    /// stored records mean.
    /// </summary>
    public byte WheelDriveType;
    /// <summary>
    /// ControlDataUtils neither applies this nor fills it in.
    /// </summary>
    public Vector3ShortData ModelOffset;
    /// <summary>
    /// Thousandths: 10 becomes 0.01.
    /// </summary>
    public ushort SuspensionDistance;
    /// <summary>
    /// Hundreds, as is the damper: 350 becomes 35,000, which a ushort couldn't hold with finer
    /// steps for stiff springs.
    /// </summary>
    public ushort Spring;
    public ushort Damper;
    public byte TargetPosition;
    /// <summary>
    /// Tenths: 15 becomes 1.5.
    /// </summary>
    public byte SteeringWheelAngleMultiplier;
    public ushort AntiRollFrontHorizontal;
    public ushort AntiRollRearHorizontal;
    public ushort AntiRollForward;
    public bool UseSteeringLimiter;
    public bool UseCounterSteering;
    public bool UseSteeringSensitivity;
    public byte CounterSteeringFactor;
    /// <summary>
    /// Hundredths, so 100 leaves a factor of 1 and a byte ends at 2.55.
    /// </summary>
    public byte SteeringSensitivityFactor;
    public byte TotalGears;
    /// <summary>
    /// Null or empty keeps the gears that the model has. Copies of the record share this array, so
    /// put a new array here instead of changing an element. Equality compares the reference, not
    /// the gears.
    /// </summary>
    public GearData[]? Gears;
    public ushort FinalRatio;
    public ushort ClutchInertia;
    public ushort GearShiftingDelay;
    public ushort GearShiftingThreshold;
    public ushort GearShiftUpRPM;
    public ushort GearShiftDownRPM;
    public ushort EngineInertia;
    public ushort MaxEngineTorque;
    public ushort MaxEngineTorqueAtRPM;
    public ushort MinEngineRPM;
    public ushort MaxEngineRPM;
    public ushort BrakeTorque;
    public ushort DownForce;
    public ushort MaxSpeed;
    public bool UseABS;
    public byte ABSThreashold;
    public bool UseTCS;
    public byte TCSStrength;
    public bool UseESP;
    public byte ESPThreashold;
    public byte ESPStrength;
    public bool UseSteeringHelper;
    public byte SteeringHelperLinear;
    public byte SteeringHelperAngular;
    public bool UseTractionHelper;
    public byte TractionHelperStrength;
    public bool UseAngularDragHelper;
    public byte AngularDragHelperStrength;
    public bool UseExhaustFlame;
    /// <summary>
    /// Not part of the handling; ControlConfig reads it from here.
    /// </summary>
    public VehicleFuelData FuelData;

    /// <summary>
    /// Built once and handed out as a copy, though the Gears array in it is the same for all
    /// copies. Fields not named here stay zero or false.
    /// </summary>
    public static CarControlData Default { get; } = new()
    {
        Mass = 1500,
        COMLocalPosition = new(0, 20, 0),
        WheelDriveType = 1,
        SuspensionDistance = 10,
        Spring = 350,
        Damper = 45,
        TargetPosition = 50,
        SteeringWheelAngleMultiplier = 15,
        AntiRollFrontHorizontal = 1000,
        AntiRollRearHorizontal = 1000,
        UseSteeringLimiter = true,
        UseCounterSteering = true,
        UseSteeringSensitivity = true,
        CounterSteeringFactor = 50,
        SteeringSensitivityFactor = 100,
        TotalGears = 6,
        Gears =
        [
            new(435, 40, 30), new(250, 80, 60), new(166, 120, 90), new(123, 160, 120), new(100, 200, 150),
            new(85, 240, 180),
        ],
        FinalRatio = 323,
        ClutchInertia = 25,
        GearShiftingDelay = 35,
        GearShiftingThreshold = 75,
        GearShiftUpRPM = 6500,
        GearShiftDownRPM = 3500,
        EngineInertia = 15,
        MaxEngineTorque = 300,
        MaxEngineTorqueAtRPM = 5500,
        MinEngineRPM = 800,
        MaxEngineRPM = 7000,
        BrakeTorque = 2000,
        DownForce = 25,
        MaxSpeed = 240,
        ABSThreashold = 35,
        UseTCS = true,
        TCSStrength = 50,
        UseESP = true,
        ESPThreashold = 50,
        ESPStrength = 25,
        UseSteeringHelper = true,
        SteeringHelperLinear = 10,
        SteeringHelperAngular = 10,
        UseTractionHelper = true,
        TractionHelperStrength = 10,
        FuelData = VehicleFuelData.Default,
    };
}
