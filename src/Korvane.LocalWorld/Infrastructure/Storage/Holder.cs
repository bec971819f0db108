using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvane.LocalWorld.Infrastructure.Storage;

/// <summary>Saved under these names. A new one raises <see cref="WorldState.Form"/>.</summary>
public enum HolderKind { City, Account, Character, Vehicle, House, Business, Faction, Thing, ParkingPlace }

/// <summary>Whoever or whatever can own, contain and be remembered, whether it is in the city at the moment or not.</summary>
[JsonConverter(typeof(Converter))]
public readonly record struct Holder(HolderKind Kind, uint Id = 0)
{
    /// <summary>Where money and things come from and go to when nobody else has them.</summary>
    public static readonly Holder City = default;

    public static Holder Account(uint id) => new(HolderKind.Account, id);

    public static Holder Character(uint id) => new(HolderKind.Character, id);

    public static Holder Vehicle(uint id) => new(HolderKind.Vehicle, id);

    public static Holder House(uint id) => new(HolderKind.House, id);

    public static Holder Business(uint id) => new(HolderKind.Business, id);

    public static Holder Faction(uint id) => new(HolderKind.Faction, id);

    public override string ToString() => $"{Kind} {Id}";

    private static Holder Parse(string? text) =>
        text?.Split(' ') is [var kind, var id] && Enum.TryParse<HolderKind>(kind, out var known) && uint.TryParse(id, out var number)
            ? new(known, number)
            : throw new JsonException($"{text} is no holder");

    private sealed class Converter : JsonConverter<Holder>
    {
        public override Holder Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Parse(reader.GetString());

        public override Holder ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Parse(reader.GetString());

        public override void Write(Utf8JsonWriter writer, Holder holder, JsonSerializerOptions options) => writer.WriteStringValue(holder.ToString());

        public override void WriteAsPropertyName(Utf8JsonWriter writer, Holder holder, JsonSerializerOptions options) =>
            writer.WritePropertyName(holder.ToString());
    }
}
