// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Response;

/// <summary>
/// Data has no explicit JSON name, so its key follows the serializer options.
/// </summary>
public record struct RealEstateListResponseWrapper(List<RealEstateResponse>? Data);

public record struct RealEstateResponse
{
    public uint Id { get; set; }
    /// <summary>
    /// Null when no owner is sent, which an Id of 0 alone would not show.
    /// </summary>
    public OwnerResponse? Owner { get; set; }
    public uint? TypeId { get; set; }
    public RealEstateClassResponse Class { get; set; }
    public string? Name { get; set; }
    public uint Price { get; set; }
    public uint CarParkingLots { get; set; }
    public long Balance { get; set; }
    public TriggerResponse Trigger { get; set; }
    public int DoorState { get; set; }
    public int ClosetState { get; set; }
}

public record struct RealEstateClassResponse
{
    public uint ClassId { get; set; }
    public uint Tax { get; set; }
    public string? Name { get; set; }
    public InventoryConfigResponse InventoryConfig { get; set; }
}

public record struct InventoryConfigResponse(uint CellCount, int WeightCapacity);

public record struct RealEstateClassListResponseWrapper(List<RealEstateClassFullResponse>? Data);

/// <summary>
/// Flat, with cells and weight beside the Id, whereas RealEstateClassResponse nests them in
/// InventoryConfig and calls the key ClassId; the two cannot stand in for each other.
/// </summary>
public record struct RealEstateClassFullResponse
{
    public uint Id { get; set; }
    public string? Name { get; set; }
    public uint Tax { get; set; }
    public uint CellCount { get; set; }
    public int WeightCapacity { get; set; }
}

/// <summary>
/// JSON object keys are text, so each one must parse as a uint or reading fails.
/// </summary>
public record struct RealEstateRentResponseWrapper(Dictionary<uint, long>? Balances);

public class RealEstateTransferBalanceResponse : BaseResponse
{
    public long Balance { get; set; }
    public ulong Amount { get; set; }
}
