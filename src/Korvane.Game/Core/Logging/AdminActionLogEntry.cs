/*
 * Records a staff command as JSON, as a plain line in Description and as an entry for the staff
 * built by TryBuildDto.
 */
using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Logging;

/// <summary>Somebody of the staff has done something: who, whom, what, and why.</summary>
/// <param name="role">The level of who did it.</param>
/// <param name="op">The command.</param>
public sealed class AdminActionLogEntry(uint characterId, string? characterName, string? role, string? op, string? text, uint targetId, string? targetName)
    : LogEntry(LogTypes.AdminCommand)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("role")] public string? Role { get; } = role;
    [JsonPropertyName("op")] public string? Op { get; } = op;
    [JsonPropertyName("text")] public string? Text { get; } = text;
    [JsonPropertyName("target_id")] public uint TargetId { get; } = targetId;
    [JsonPropertyName("target_name")] public string? TargetName { get; } = targetName;

    [JsonIgnore] public override string Description => $"{CharacterName} [{CharacterId}] {Op} {Text} -> {TargetName}";

    public override bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        // Upper case only for the staff's entry; Op itself stays as given in the JSON.
        var tag = Op?.ToUpperInvariant();
        // Empty text or target leaves no gap or arrow: Anna, kick, no text, Ben gives "Anna KICK →
        // Ben", and with the text spam "Anna KICK spam → Ben".
        var message = $"{CharacterName} {tag}{(string.IsNullOrEmpty(Text) ? "" : $" {Text}")}{(string.IsNullOrEmpty(TargetName) ? "" : $" → {TargetName}")}";
        // Unlike Line, this fills the separate fields for name, tag, target and text.
        dto = new(time, "ADMIN", message, true, CharacterName, tag, TargetName, Text);
        return true;
    }
}
