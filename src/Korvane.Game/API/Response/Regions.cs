// Only a server that several worlds share asks for these.
using Korvane.Game.API.Request.Data;

namespace Korvane.Game.API.Response;

public record struct RegionResponseWrapper(List<RegionResponse>? Data);

public record struct RegionResponse
{
    public uint Id { get; set; }
    public PositionData Position { get; set; }
    public bool IsRestricted { get; set; }
    public uint OwnerId { get; set; }
}

public record struct RegionCaptureResponseWrapper(List<RegionCaptureResponse>? Data);

/// <summary>
/// Both sides are plain uint, so a side missing from the answer reads as 0.
/// </summary>
public record struct RegionCaptureResponse
{
    public uint RegionId { get; set; }
    public uint AttackerId { get; set; }
    public uint DefenderId { get; set; }
    /// <summary>
    /// Left as text and not parsed here, so a malformed time does not fail the reading of the whole
    /// list.
    /// </summary>
    public string? EndedAt { get; set; }
}

public record struct GraffitiResponseWrapper(List<GraffitiResponse>? Data);

public record struct GraffitiResponse(uint Id, uint OwnerId, TriggerResponse Trigger);
