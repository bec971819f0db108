// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;
using Korvane.Game.Meta.Business;
using Korvane.Game.Meta.Shop;

namespace Korvane.Game.API.Request.Data;

public class BusinessData
{
    public EBusinessType Type { get; set; }
    public string? Name { get; set; }
    public EShopViews ViewId { get; set; }
    public ulong Price { get; set; }
    [JsonPropertyName("rent_amount")] public uint Rent { get; set; }
    public byte ProfitPercent { get; set; }
    public byte IsSaleable { get; set; }
    public ulong Balance { get; set; }
    public uint SupplyCapacity { get; set; }
    public uint SupplyCurrent { get; set; }
    public uint SupplyOrdered { get; set; }
    public uint SupplyPrice { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public uint? TriggerId { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public uint? InfoTriggerId { get; set; }
}

public class BusinessAuctionLotData
{
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public long? StartAt { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public uint? Duration { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public uint? BusinessId { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public bool? IsTraded { get; set; }
}

public class BusinessAuctionLotBetData
{
    public ulong Amount { get; set; }
    public uint PlayerId { get; set; }
}

public class BusinessSaleableData
{
    public byte IsSaleable { get; set; }
}

public class BusinessLeaseData
{
    public uint LeaseDays { get; set; }
    public ulong StatePrice { get; set; }
    public ulong PaidPrice { get; set; }
}

public class BusinessLeaseTerminateData
{
    public EBusinessLeaseEndReason Reason { get; set; }
}

public class BusinessBalanceData
{
    public ulong Amount { get; set; }
    public bool ToBusiness { get; set; }
}

public class BusinessSuppliesData
{
    public uint SuppliesAmount { get; set; }
    public long BalanceChange { get; set; }
    public EBusinessSupplyType SupplyType { get; set; }
}

public class BusinessStockData
{
    public uint BusinessId { get; set; }
    public uint ItemId { get; set; }
    public uint Price { get; set; }
    [JsonPropertyName("dp_price")] public long HardCurrencyPrice { get; set; }
    public uint Quantity { get; set; }
    public string? Category { get; set; }
}

public enum EBusinessLeaseEndReason
{
    Sold = 0,
    Expired = 1,
    Seized = 2,
    Revoked = 3,
}

public enum EBusinessSupplyType
{
    Current = 0,
    Ordered = 1,
}
