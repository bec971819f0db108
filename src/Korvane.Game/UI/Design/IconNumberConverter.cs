using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvane.Game.UI.Design;

/// <summary>An icon as its number, like any enumeration. The usual converter would first learn all 13,000 names, and keep 7 MB of them.</summary>
public sealed class IconNumberConverter : JsonConverter<MaterialIconKind>
{
    public override MaterialIconKind Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => (MaterialIconKind)reader.GetInt32();

    public override void Write(Utf8JsonWriter writer, MaterialIconKind value, JsonSerializerOptions options) => writer.WriteNumberValue((int)value);
}
