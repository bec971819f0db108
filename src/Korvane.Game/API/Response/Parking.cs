/*
 * Describes a rented parking lot. RentExpiration decides about expiry from the UTC time the caller
 * passes in, so no clock is read here.
 */
namespace Korvane.Game.API.Response;

public class PlayerRentedParkingLotData
{
    public string? ParkingId { get; set; }
    public string? ParkingLotId { get; set; }
    public byte Days { get; set; }
    public DateTime StartedAt { get; set; }
    public DateTime ExpiresAt { get; set; }

    public bool IsExpired(DateTime nowUtc) => RentExpiration.IsExpired(ExpiresAt, nowUtc);
}
