namespace Korvane.Game.Meta.RealEstate;

/// <summary>A class of houses, and the fee for the details of one of them.</summary>
public readonly record struct RealtorClassData(uint InfoPrice, uint Id, string? NameKey);

/// <summary>A house as it is listed.</summary>
public readonly record struct RealtorPartInformation(uint Id, string? NameKey, string? NameNumber);

/// <summary>The details that were paid for; the id is 0 without any.</summary>
public readonly record struct RealtorInformation(
    uint Id, string? NameKey, string? NameNumber, uint CarParkingLot, uint Price, uint Rent, Vector3 Position);
