// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Request.Data;

public class RealEstateFullData
{
    /// <summary>
    /// Null means that no owner id is set, which keeps it apart from an id of 0.
    /// </summary>
    public uint? OwnerId { get; set; }
    public uint TypeId { get; set; }
    public uint ClassId { get; set; }
    public string? Name { get; set; }
    public uint Price { get; set; }
    public uint CarParkingLots { get; set; }
    public long Balance { get; set; }
    public int DoorState { get; set; }
    public int ClosetState { get; set; }
    public uint? TriggerId { get; set; }
}

public class RealEstateClassData
{
    public string? Name { get; set; }
    public uint Tax { get; set; }
    public uint CellCount { get; set; }
    public int WeightCapacity { get; set; }
}

/// <summary>
/// A default value has Type 0, which names no member of ERealEstateStateType, so Type has to be set
/// explicitly.
/// </summary>
public record struct RealEstateStateData(int State, ERealEstateStateType Type);

/// <summary>
/// Ids can be null as well as empty, so check it before looping.
/// </summary>
public record struct RealEstateRentData(uint[]? Ids, uint Price);

/// <summary>
/// Sell is 0 and so also what an unset reason reads as.
/// </summary>
public enum ERealEstateRemoveReason
{
    Sell = 0,
    Seize = 1,
}

public enum ERealEstateStateType
{
    Doors = 1,
    Inventory = 2,
}
