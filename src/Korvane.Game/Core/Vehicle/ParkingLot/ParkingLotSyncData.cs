using Korvane.Game.Core.Data;

namespace Korvane.Game.Core.Vehicle.ParkingLot;

public enum EParkingLotType : byte
{
    Home = 0,
    Apartment = 1,
    Parking = 2,
}

/// <summary>A place that the player can have a vehicle brought to.</summary>
public readonly record struct ParkingLotSyncData(EParkingLotType Type, IdentifiedPoint Data)
{
    public string? Id => Data.Id;
    public PointData Point => Data.Point;
}

/// <summary>Each is the number of its days.</summary>
public enum ERentDuration : byte
{
    None = 0,
    OneDay = 1,
    ThreeDays = 3,
    SevenDays = 7,
}

public readonly record struct RentDurationPrice(ERentDuration Duration, int Price);
