// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;
using Korvane.Game.Meta.Business;
using Korvane.Game.Meta.Shop;

namespace Korvane.Game.API.Response;

public record struct BusinessResponseWrapper(List<BusinessResponse>? Data);

public record struct BusinessResponse
{
    public uint Id { get; set; }
    /// <summary>
    /// Null stands for a business without an owner in the data, so test it before reading the
    /// owner.
    /// </summary>
    public OwnerResponse? Owner { get; set; }
    /// <summary>
    /// The attribute is needed because the JSON name is type_id, which does not follow from Type.
    /// </summary>
    [JsonPropertyName("type_id")] public EBusinessType Type { get; set; }
    [JsonPropertyName("name")] public string? NameKey { get; set; }
    public EShopViews ViewId { get; set; }
    public ulong Price { get; set; }
    public ulong Balance { get; set; }
    public uint Rent { get; set; }
    /// <summary>
    /// A byte holds 0 to 255, so the type does not keep the percentage within 100.
    /// </summary>
    public byte ProfitPercent { get; set; }
    /// <summary>
    /// Not nullable: when supply is missing, Capacity, Current and Price are all 0, so check
    /// Capacity before dividing by it.
    /// </summary>
    public SupplyResponse Supply { get; set; }
    public TriggerResponse? InfoTrigger { get; set; }
    public TriggerResponse? Trigger { get; set; }
    public uint SupplyOrdered { get; set; }
    public bool IsSaleable { get; set; }
    /// <summary>
    /// Null and an empty array are both possible; null says that no stock came with this answer.
    /// </summary>
    public StockResponse[]? Stock { get; set; }
    /// <summary>
    /// A nullable struct, so a missing lease is null and not a lease with default dates.
    /// </summary>
    public BusinessLeaseResponse? Lease { get; set; }
    public DateTime? SupplyEmptySince { get; set; }
}

public record struct SupplyResponse(uint Capacity, uint Current, uint Price);

public record struct BusinessLeaseResponse
{
    public DateTime StartedAt { get; set; }
    public DateTime ExpiresAt { get; set; }
    public ulong StatePrice { get; set; }
    public ulong PaidPrice { get; set; }
}

public record struct StockResponseWrapper(List<StockResponse>? Data);

public record struct StockResponse
{
    public uint Id { get; set; }
    public uint BusinessId { get; set; }
    public uint ItemId { get; set; }
    public uint Quantity { get; set; }
    public uint Price { get; set; }
    /// <summary>
    /// Null means that no hard currency price is given, while 0 is a price. The JSON name is
    /// dp_price.
    /// </summary>
    [JsonPropertyName("dp_price")] public long? HardCurrencyPrice { get; set; }
    public string? Category { get; set; }
}

/// <summary>
/// Amount and Balance both read 0 when the answer lacks them, so look at the error before using
/// them as new values.
/// </summary>
public class BusinessBalanceResponse : BaseResponse
{
    public ulong Amount { get; set; }
    public ulong Balance { get; set; }
}

public class BusinessSuppliesResponse : BaseResponse
{
    public ulong Balance { get; set; }
}
