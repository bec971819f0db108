/*
 * Reads from an object's name which side, height and end of the car it belongs to, so that
 * CarPartPlace and MultiplePart can match pieces to places by comparing whole labels.
 */
using Korvane.Game.Infrastructure.Utils;

namespace Korvane.Game.Core.Vehicle.Parts;

public enum ECarPartLocation
{
    None = 0,
    LeftFront = 1,
    RightFront = 2,
    LeftRear = 3,
    RightRear = 4,
}

/// <summary>Where on the car something belongs. A direction that doesn't matter is None.</summary>
public readonly record struct LocationLabel(LocationLabel.XDirection X, LocationLabel.YDirection Y,
    LocationLabel.ZDirection Z)
{
    public enum XDirection { None, Left, Right }
    public enum YDirection { None, Up, Down }
    public enum ZDirection { None, Front, Rear }

    /// <summary>"Wheel_Right_Front" is right and front.</summary>
    public static LocationLabel FromName(string name) => new(
        EnumUtils.GetEnumValueFromNameContains<XDirection>(name),
        EnumUtils.GetEnumValueFromNameContains<YDirection>(name),
        EnumUtils.GetEnumValueFromNameContains<ZDirection>(name));

    /// <summary>
    /// Height is ignored and both other directions are needed: "Wheel_Left_Rear" gives Left and
    /// Rear and so LeftRear, while a label with only Left falls through to None.
    /// </summary>
    public ECarPartLocation ToCarPartLocation() => (X, Z) switch
    {
        (XDirection.Left, ZDirection.Front) => ECarPartLocation.LeftFront,
        (XDirection.Right, ZDirection.Front) => ECarPartLocation.RightFront,
        (XDirection.Left, ZDirection.Rear) => ECarPartLocation.LeftRear,
        (XDirection.Right, ZDirection.Rear) => ECarPartLocation.RightRear,
        _ => ECarPartLocation.None,
    };
}
