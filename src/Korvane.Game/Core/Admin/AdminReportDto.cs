using Korvane.Game.API.Request.Data;

namespace Korvane.Game.Core.Admin;

/// <summary>A player's complaint; the admin's id is 0 while nobody looks after it.</summary>
public readonly record struct AdminReportDto(
    uint Id, uint PlayerId, string? PlayerName, uint ReportedPlayerId, uint AdminId, string? AdminName, EReportStatus Status,
    string? InitialMessage, string? CreatedAt, bool PlayerOnline, bool AssignedToMe, AdminReportMessageDto[]? Messages);

/// <summary>The player's own have no admin's name.</summary>
public readonly record struct AdminReportMessageDto(string? Text, string? AdminName, string? CreatedAt);
