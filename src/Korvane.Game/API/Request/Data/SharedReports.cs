// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Request.Data;

public record struct ReportCreateData(uint PlayerId, string? Message, uint ReportedPlayerId);

public class ReportData
{
    public uint Id { get; set; }
    public uint PlayerId { get; set; }
    public string? PlayerName { get; set; }
    /// <summary>
    /// Null when no reported player is given, while ReportCreateData has a plain uint there and
    /// holds 0 when unset.
    /// </summary>
    public uint? ReportedPlayerId { get; set; }
    public uint? AdminId { get; set; }
    public string? AdminName { get; set; }
    /// <summary>
    /// Null means that no status is given, which is not the same as New, whose number is 0.
    /// </summary>
    public EReportStatus? Status { get; set; }
    public string? InitialMessage { get; set; }
    /// <summary>
    /// Can be null as well as empty, so check it before looping.
    /// </summary>
    public List<ReportMessageData>? Messages { get; set; }
    public string? CreatedAt { get; set; }
}

public class ReportMessageData
{
    public string? Message { get; set; }
    public string? AdminName { get; set; }
    public string? CreatedAt { get; set; }
}

public record struct ReportReplyData(string? Message, uint AdminId);

/// <summary>
/// A default value carries New, because that member is 0.
/// </summary>
public record struct ReportUpdateData(EReportStatus Status);
