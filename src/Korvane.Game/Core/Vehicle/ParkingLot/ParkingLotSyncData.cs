using Korvane.Game.Core.Data;

namespace Korvane.Game.Core.Vehicle.ParkingLot;

public enum EParkingLotType : byte
{
    Home = 0,
    Apartment = 1,
    Parking = 2,
}

/// <summary>A place that the player can have a vehicle brought to.</summary>
public readonly record struct ParkingLotSyncData(EParkingLotType Type, IdentifiedPoint Data);
