using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Quillon.Storage;

namespace Korvane.LocalWorld.Infrastructure.Storage;

/// <summary>One record of each class, made when it is first asked for. Features never see each other's.</summary>
[JsonConverter(typeof(Converter))]
public sealed class Records
{
    private readonly Dictionary<string, object> _records = []; // as text until somebody asks

    /// <summary>Change it in place; the next save keeps it.</summary>
    public T Get<T>() where T : class, new() => Find<T>() ?? Set(new T());

    /// <summary>Null when there is none yet.</summary>
    public T? Find<T>() where T : class => _records.GetValueOrDefault(typeof(T).Name) switch
    {
        T record => record,
        null or JsonElement { ValueKind: JsonValueKind.Null } => null,
        JsonElement stored => Set(stored.Deserialize<T>(Json.Options)!),
        var other => throw new InvalidOperationException($"{other.GetType()} and {typeof(T)} need different names"),
    };

    /// <summary>Nothing but records of these classes.</summary>
    public bool HasOnly(params ReadOnlySpan<string> names)
    {
        foreach (var name in _records.Keys)
        {
            if (!names.Contains(name))
                return false;
        }

        return true;
    }

    /// <summary>Takes the place of the one before.</summary>
    public T Set<T>(T record) where T : class
    {
        if (Form<T>.Lost is { } lost)
            throw new InvalidOperationException($"{lost} is saved and never read, so it would be empty after a restart: make it {{ get; init; }}");

        _records[typeof(T).Name] = record;
        return record;
    }

    /// <summary>Where it has a field and no way to set it. What is worked out from other members has no field.</summary>
    private static bool IsNeverRead(JsonPropertyInfo member) => member is { Get: not null, Set: null, AssociatedParameter: null } && member.AttributeProvider switch
    {
        PropertyInfo property => property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic) is not null,
        var field => field is FieldInfo,
    };

    private static IEnumerable<string> FindNeverRead(Type type, HashSet<Type> seen)
    {
        if (!seen.Add(type))
            return [];

        var form = Json.Options.GetTypeInfo(type);
        return form.Properties.Where(IsNeverRead).Select(member => $"{type.Name}.{member.Name}")
            .Concat(form.Properties.Select(static member => member.PropertyType).Append(form.ElementType).OfType<Type>().SelectMany(part => FindNeverRead(part, seen)));
    }

    /// <summary>Looked at once for each class.</summary>
    private static class Form<T>
    {
        /// <summary>Null where all that is saved comes back.</summary>
        public static readonly string? Lost = FindNeverRead(typeof(T), []).FirstOrDefault();
    }

    private sealed class Converter : JsonConverter<Records>
    {
        public override Records Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var records = new Records();
            foreach (var (name, stored) in JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(ref reader, options)!)
                records._records.Add(NameOf(name, stored), stored);
            return records;
        }

        // Older saves call two records by one name: whom one has spoken to, and who knows whose name.
        private static string NameOf(string name, JsonElement stored) =>
            name == "Acquaintances" && stored.ValueKind == JsonValueKind.Object && stored.TryGetProperty("People", out _) ? "SpokenTo" : name;

        public override void Write(Utf8JsonWriter writer, Records records, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            foreach (var (name, record) in records._records)
            {
                writer.WritePropertyName(name);
                JsonSerializer.Serialize(writer, record, record.GetType(), options);
            }

            writer.WriteEndObject();
        }
    }
}
