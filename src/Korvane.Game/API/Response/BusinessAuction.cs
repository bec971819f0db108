// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Response;

/// <summary>
/// Data is null in a default value, so check it before looping.
/// </summary>
public record struct BusinessAuctionLotResponseWrapper(List<BusinessAuctionLotResponse>? Data);

public record struct BusinessAuctionLotResponse
{
    public uint Id { get; set; }
    public uint Duration { get; set; }
    public uint BusinessId { get; set; }
    /// <summary>
    /// A bare number, unlike a bet's CreatedAt, which is a DateTime; nothing here converts it.
    /// </summary>
    public long StartAt { get; set; }
    public bool IsTraded { get; set; }
    /// <summary>
    /// Can be null as well as empty, so a lot without bets may show up either way.
    /// </summary>
    public BusinessAuctionLotBetResponse[]? Bets { get; set; }
}

public record struct BusinessAuctionLotBetResponse
{
    public uint Id { get; set; }
    /// <summary>
    /// Unsigned, so compare before subtracting: in unchecked arithmetic a result below 0 wraps to a
    /// huge number.
    /// </summary>
    public ulong Amount { get; set; }
    public OwnerResponse Player { get; set; }
    public DateTime CreatedAt { get; set; }
}

public class BusinessAuctionLotCreateResponse : BaseResponse
{
    public uint Id { get; set; }
}

public class BusinessAuctionLotBetCreateResponseWrapper : BaseResponse
{
    /// <summary>
    /// A struct, so it is never null. When data is missing, BetId and PlayerBankBalance are both 0,
    /// and that 0 is no real balance.
    /// </summary>
    public BusinessAuctionLotsBetCreateResponse Data { get; set; }
}

public record struct BusinessAuctionLotsBetCreateResponse(uint BetId, ulong PlayerBankBalance);

public class BusinessAuctionLotsRemoveResponse : BaseResponse
{
    public ulong Amount { get; set; }
}
