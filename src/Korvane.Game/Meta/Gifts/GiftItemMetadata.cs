using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvane.Game.Meta.Gifts;

/// <summary>How many of a thing a gift holds, and in which colour.</summary>
public sealed record GiftItemMetadata([property: JsonPropertyName("count")] uint Count, [property: JsonPropertyName("material_index")] uint MaterialIndex)
{
    private static readonly GiftItemMetadata Single = new(1, 0);

    /// <summary>One plain thing when the text says nothing sensible.</summary>
    public static GiftItemMetadata Parse(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return Single;

        try
        {
            return JsonSerializer.Deserialize<GiftItemMetadata>(text) is { Count: > 0 } metadata ? metadata : Single;
        }
        catch (JsonException)
        {
            return Single;
        }
    }

    public override string ToString() => JsonSerializer.Serialize(this);
}
