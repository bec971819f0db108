// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public class RentedParkingLotResponse
{
    [JsonPropertyName("data")] public RentedParkingLotData[]? Lots { get; set; }
}

public class RentedParkingLotData
{
    public uint OwnerId { get; set; }
    public string? ParkingId { get; set; }
    public string? ParkingLotId { get; set; }
    /// <summary>
    /// A byte holds 0 to 255; a larger number fails the reading.
    /// </summary>
    public byte Days { get; set; }
    public DateTime StartedAt { get; set; }
    public DateTime ExpiresAt { get; set; }

    /// <summary>
    /// The end itself is already expired: with ExpiresAt at 12:00 and no zone, taken as UTC, a
    /// nowUtc of 12:00 gives true.
    /// </summary>
    public bool IsExpired(DateTime nowUtc) => RentExpiration.IsExpired(ExpiresAt, nowUtc);
}

public class ParkingLotRentData
{
    /// <summary>
    /// An int here but a uint in the other parking types, so passing an id across needs a
    /// conversion.
    /// </summary>
    public int OwnerId { get; set; }
    public string? ParkingId { get; set; }
    public string? ParkingLotId { get; set; }
    public long Price { get; set; }
    public int BalanceType { get; set; }
    public byte Days { get; set; }
    public DateTime StartedAt { get; set; }
    public DateTime ExpiresAt { get; set; }
}

public class ParkingLotSellData
{
    [JsonPropertyName("seller_id")] public uint OwnerId { get; set; }
    public string? ParkingId { get; set; }
    public string? ParkingLotId { get; set; }
}

/// <summary>
/// Same fields as ParkingLotSellData, but OwnerId is not renamed to seller_id here.
/// </summary>
public class ParkingLotReleaseData
{
    public uint OwnerId { get; set; }
    public string? ParkingId { get; set; }
    public string? ParkingLotId { get; set; }
}
