// Only a server that several worlds share asks for these.
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

/// <summary>The back end sends an empty array in place of an inventory without anything in it.</summary>
internal sealed class EmptyInventoryConverter<T> : JsonConverter<T> where T : struct
{
    public override bool HandleNull => true;

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return default;
        if (reader.TokenType != JsonTokenType.StartArray)
            return JsonSerializer.Deserialize<T>(ref reader, options);

        var count = JsonElement.ParseValue(ref reader).GetArrayLength();
        return count == 0
            ? default
            : throw new JsonException($"Expected an object for {type.Name}, got an array with {count} element(s).");
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, options);
}
