using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillon.Assets;

/// <summary>Templates in data, written by their names: what they build is code, which the reader has registered.</summary>
internal sealed class TemplateNameConverter(IReadOnlyDictionary<string, Template> templates) : JsonConverter<Template>
{
    public override Template Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        templates.GetValueOrDefault(reader.GetString() ?? "") ?? throw new JsonException($"No template is called '{reader.GetString()}'");

    public override void Write(Utf8JsonWriter writer, Template value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.Name);
}
