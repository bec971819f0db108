/*
 * Turns the JSON forms of validation messages into one dictionary by field, putting texts without
 * a field under NoField, and writes the by-field form whatever was read.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

/// <summary>The back end sends one text, several texts, or texts by field.</summary>
internal sealed class ValidationMessagesConverter : JsonConverter<Dictionary<string, string[]>?>
{
    private const string NoField = "message";

    public override Dictionary<string, string[]>? Read(
        ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.String:
                // The single text Taken becomes a list of one under the key message, as if that
                // were a field.
                return new() { [NoField] = [reader.GetString()!] };
            case JsonTokenType.StartArray:
                return new() { [NoField] = JsonSerializer.Deserialize<string[]>(ref reader, options)! };
            case JsonTokenType.StartObject:
                return JsonSerializer.Deserialize<Dictionary<string, string[]>>(ref reader, options);
            // A number or boolean is a single token, so the reader already stands at its end and
            // null can be returned without reading on.
            default:
                return null;
        }
    }

    public override void Write(
        Utf8JsonWriter writer, Dictionary<string, string[]>? value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, options);
}
