/*
 * Models a player's punishments and works out whether one still runs. A demorgan is judged by the
 * Remaining count it carries, a PunishmentResponse by its creation time, its Duration in seconds
 * and the caller's clock. PunishmentResponse.IsActive first rules out closed entries, then accepts
 * permanent ones, and only then asks GetRemaining.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Korvane.Game.API.Request.Data;

namespace Korvane.Game.API.Response;

public record struct PunishmentsResponse
{
    public DemorganResponse[]? Demorgans { get; set; }
    public JsonElement[]? Jails { get; set; }
    public PunishmentResponse[]? Bans { get; set; }
    public PunishmentResponse[]? Mutes { get; set; }
    public PunishmentResponse[]? Warns { get; set; }
    public PunishmentResponse[]? VehicleBans { get; set; }
    public PunishmentResponse[]? WeaponBans { get; set; }

    public readonly bool HasActiveDemorgan() => Demorgans is not null && Demorgans.Any(stay => stay.IsActive());
}

public record struct DemorganResponse
{
    public uint Id { get; set; }
    public uint PlayerId { get; set; }
    public string? StartedAt { get; set; }
    public int Duration { get; set; }
    public int Remaining { get; set; }
    public string? Reason { get; set; }
    public string? AdminName { get; set; }
    public uint AdminId { get; set; }

    public readonly bool IsActive() => Remaining > 0;
}

public record struct PunishmentResponse
{
    public uint Id { get; set; }
    public uint PlayerId { get; set; }
    public uint AdminId { get; set; }
    public EPunishmentApiType Type { get; set; }
    public string? TypeLabel { get; set; }
    public string? Reason { get; set; }
    public int? Duration { get; set; }
    public EPunishmentApiStatus Status { get; set; }
    public string? CloseReason { get; set; }
    public uint? ClosedBy { get; set; }
    public string? ClosedAt { get; set; }
    public string? CreatedAt { get; set; }

    /// <summary>
    /// Zero or less counts as no end too, not as already over.
    /// </summary>
    [JsonIgnore] public readonly bool IsPermanent => Duration is null or < 1;

    [JsonIgnore]
    public readonly bool IsClosed => Status != EPunishmentApiStatus.Active || !string.IsNullOrEmpty(ClosedAt);

    /// <summary>
    /// The permanent case must be tested apart, because GetRemaining returns zero for it too.
    /// </summary>
    public readonly bool IsActive(DateTime nowUtc) =>
        !IsClosed && (IsPermanent || GetRemaining(nowUtc) > TimeSpan.Zero);

    /// <summary>Zero when it is over, closed or permanent.</summary>
    public readonly TimeSpan GetRemaining(DateTime nowUtc)
    {
        // Text without a zone is taken as UTC and an offset is converted, so the subtraction below
        // works on two UTC times.
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        // An unreadable or null CreatedAt yields zero, which makes a timed entry inactive. Past
        // this test Duration has a value of at least 1.
        if (IsClosed || IsPermanent || !DateTime.TryParse(CreatedAt, CultureInfo.InvariantCulture, utc, out var created))
            return TimeSpan.Zero;

        // Created at 12:00 UTC with 3600 seconds, it has 15 minutes left at 12:45 and is clamped
        // to zero from 13:00 on.
        var remaining = created.AddSeconds(Duration!.Value) - nowUtc;
        return remaining > TimeSpan.Zero ? remaining : TimeSpan.Zero;
    }
}
