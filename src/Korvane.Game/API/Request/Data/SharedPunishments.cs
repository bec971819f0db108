// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Request.Data;

/// <summary>
/// A default value has Type 0, which names no EPunishmentApiType member, and Status Inactive, so an
/// active punishment needs both set explicitly.
/// </summary>
public record struct PunishmentCreateData
{
    public uint AdminId { get; set; }
    public uint PlayerId { get; set; }
    public EPunishmentApiType Type { get; set; }
    public string? Reason { get; set; }
    public int Duration { get; set; }
    public EPunishmentApiStatus Status { get; set; }
}

public record struct PunishmentCloseData(uint AdminId, string? Reason);

public record struct DemorganCreateData(uint InitiatorId, int Duration, string? Reason);

/// <summary>
/// Signed, so the type itself does not rule out a negative remainder.
/// </summary>
public record struct DemorganRemainingData(int Remaining);
