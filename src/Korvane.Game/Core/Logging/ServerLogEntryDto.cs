namespace Korvane.Game.Core.Logging;

/// <summary>Only commands of admins fill what follows the flag.</summary>
public readonly record struct ServerLogEntryDto(
    string? Time, string? Category, string? Message, bool IsAdminAction, string? AdminName, string? ActionTag,
    string? TargetName, string? Details);
