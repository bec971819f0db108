/*
 * Lets JSON hold a Type as its full name, both as a value and as a dictionary key. Each way of
 * reading ends in Find, which asks the given ClassNames for the class.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillon.Storage;

/// <summary>Classes in data, written by their full names. Only those of the given assemblies are found again.</summary>
internal sealed class TypeNameConverter(ClassNames classes) : JsonConverter<Type>
{
    public override Type Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Find(reader.GetString());

    public override Type ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        Find(reader.GetString());

    public override void Write(Utf8JsonWriter writer, Type value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.FullName);

    public override void WriteAsPropertyName(Utf8JsonWriter writer, Type value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value.FullName!);

    /// <summary>
    /// Throws where the lookup gives null, so an unknown name stops the reading instead of leaving
    /// a missing Type in the data.
    /// </summary>
    private Type Find(string? name) => classes.Find<object>(name ?? "") ?? throw new JsonException($"No class is called '{name}'");
}
