/*
 * Records one handled advert for the log in three shapes, all computed from the same constructor
 * values. The attributed properties give the JSON fields, Description gives a line of English, and
 * TryBuildDto gives a Russian line under MEDIA. Nothing can be set after construction, so the
 * three agree.
 */
using System.Globalization;
using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Logging;

/// <summary>An editor has handled somebody's advert.</summary>
public sealed class MediaAdLogEntry(
    uint characterId, string? characterName, uint editorId, string? editorName, string? op, int messageId,
    string? originalText, string? editedText, int price, int editorEarned) : LogEntry(LogTypes.Media)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("editor_id")] public uint EditorId { get; } = editorId;
    [JsonPropertyName("editor_name")] public string? EditorName { get; } = editorName;
    [JsonPropertyName("op")] public string? Op { get; } = op;
    [JsonPropertyName("message_id")] public int MessageId { get; } = messageId;
    [JsonPropertyName("original_text")] public string? OriginalText { get; } = originalText;
    [JsonPropertyName("edited_text")] public string? EditedText { get; } = editedText;
    [JsonPropertyName("price")] public int Price { get; } = price;
    [JsonPropertyName("editor_earned")] public int EditorEarned { get; } = editorEarned;

    /// <summary>
    /// A null or empty edit counts as no edit, so the text is shown once: "car" alone, but "car"
    /// -&gt; "red car" after an edit. A null original prints as empty quotes.
    /// </summary>
    [JsonIgnore] public string TextTransition => string.IsNullOrEmpty(EditedText) ? $"\"{OriginalText}\"" : $"\"{OriginalText}\" -> \"{EditedText}\"";

    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture,
        $"{EditorName} [{EditorId}] {Op} ad {MessageId} of {CharacterName} [{CharacterId}] for {Price} (+{EditorEarned}): {TextTransition}");

    /// <summary>
    /// Leaves out EditorEarned, which Description and the JSON do show.
    /// </summary>
    public override bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        dto = Line(time, "MEDIA", string.Create(CultureInfo.InvariantCulture,
            $"{EditorName} [{EditorId}] {Op} объявление {MessageId} игрока {CharacterName} [{CharacterId}] за {Price}: {TextTransition}"));
        return true;
    }
}
