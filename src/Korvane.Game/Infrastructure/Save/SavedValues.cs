using System.Text.Json;

namespace Korvane.Game.Infrastructure.Save;

/// <summary>
/// Reads the small maps that settings are saved as, entry by entry: for each of their classes the serialiser would compile
/// dozens of methods, while the first screen waits.
/// </summary>
internal static class SavedValues
{
    /// <exception cref="JsonException">It is no map, or has something else than texts.</exception>
    public static OrderedDictionary<string, string> ReadTexts(string saved)
    {
        var texts = new OrderedDictionary<string, string>();
        foreach (var (name, value) in Entries(saved))
            texts[name] = Checked(value, static value => value.GetString() ?? "");
        return texts;
    }

    /// <param name="text">Null when nothing was saved.</param>
    /// <param name="isPossible">What it refuses counts as never set, and so does what has no name any more.</param>
    /// <exception cref="JsonException">It is no map, or has values of another kind.</exception>
    public static Dictionary<TItem, TValue> Read<TItem, TValue>(string? text, Func<JsonElement, TValue> read, Func<TItem, TValue, bool> isPossible)
        where TItem : struct, Enum
    {
        var values = new Dictionary<TItem, TValue>();
        foreach (var (name, entry) in Entries(text ?? "null"))
        {
            var value = Checked(entry, read);
            if (Enum.TryParse(typeof(TItem), name, out var item) && Enum.IsDefined(typeof(TItem), item) && isPossible((TItem)item, value))
                values[(TItem)item] = value;
        }

        return values;
    }

    private static List<(string Name, JsonElement Value)> Entries(string text)
    {
        var entries = new List<(string, JsonElement)>();
        var map = JsonElement.Parse(text);
        if (map.ValueKind == JsonValueKind.Null)
            return entries;

        foreach (var entry in Checked(map, static map => map.EnumerateObject()))
            entries.Add((entry.Name, entry.Value));
        return entries;
    }

    private static T Checked<T>(JsonElement element, Func<JsonElement, T> read)
    {
        try
        {
            return read(element);
        }
        catch (Exception e) when (e is InvalidOperationException or FormatException)
        {
            throw new JsonException($"A setting can't be {element.ValueKind}", e);
        }
    }
}
