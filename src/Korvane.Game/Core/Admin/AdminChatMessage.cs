namespace Korvane.Game.Core.Admin;

/// <summary>Where there is a key, its text replaces the plain one.</summary>
public readonly record struct AdminChatMessage(
    string? Time, string? Sender, string? SenderKey, string? Text, string? MessageKey, string[]? Parameters);
