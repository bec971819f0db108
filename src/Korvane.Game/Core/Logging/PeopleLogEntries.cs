/*
 * Describes what happens to characters as log entries, one class for each kind: kills, fractions,
 * logins, bags, trades, reports and cheating. Each passes its LogTypes value to the base class,
 * copies its constructor values into get-only properties for the JSON, and builds Description from
 * them when asked. Kills, reports and cheating also override TryBuildDto, which hands a time, a
 * category and a message to Line; the other four leave that to the base class. Null names are
 * allowed and print as nothing.
 */
using System.Globalization;
using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Logging;

/// <summary>Somebody has killed somebody.</summary>
public sealed class KillLogEntry(uint characterId, string? characterName, uint targetId, string? targetName, uint weaponId, string? weapon)
    : LogEntry(LogTypes.Kill)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("target_id")] public uint TargetId { get; } = targetId;
    [JsonPropertyName("target_name")] public string? TargetName { get; } = targetName;
    [JsonPropertyName("weapon_id")] public uint WeaponId { get; } = weaponId;
    [JsonPropertyName("weapon")] public string? Weapon { get; } = weapon;

    /// <summary>
    /// Names the weapon but not its number; WeaponId is found only in the JSON.
    /// </summary>
    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] killed {TargetName} [{TargetId}] with {Weapon}");

    /// <summary>
    /// Returns true whatever the values are, as a line can be built even from null names. It
    /// carries no ids and no weapon, so characters are told apart here by name alone.
    /// </summary>
    public override bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        dto = Line(time, "KILL", $"{CharacterName} убил {TargetName}");
        return true;
    }
}

/// <summary>Somebody has joined, left or risen.</summary>
public sealed class FractionLogEntry(
    uint characterId, string? characterName, string? op, uint targetId, string? targetName, uint fractionId, string? fraction, int rank)
    : LogEntry(LogTypes.Fraction)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("op")] public string? Op { get; } = op;
    [JsonPropertyName("target_id")] public uint TargetId { get; } = targetId;
    [JsonPropertyName("target_name")] public string? TargetName { get; } = targetName;
    [JsonPropertyName("fraction_id")] public uint FractionId { get; } = fractionId;
    [JsonPropertyName("fraction")] public string? Fraction { get; } = fraction;
    [JsonPropertyName("rank")] public int Rank { get; } = rank;

    /// <summary>
    /// FractionId and Rank are left out here, so a new rank can be read only from the JSON: the
    /// line has the same form for any rank.
    /// </summary>
    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] {Op} {TargetName} [{TargetId}] in {Fraction}");
}

/// <summary>Somebody has come into the city.</summary>
public sealed class AuthLogEntry(uint characterId, string? characterName, uint gameId, string? ip)
    : LogEntry(LogTypes.Auth)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("game_id")] public uint GameId { get; } = gameId;
    [JsonPropertyName("ip")] public string? Ip { get; } = ip;

    /// <summary>
    /// Prints two ids: CharacterId in the brackets after the name, and GameId further on. The
    /// address is written as it was given, and a null one leaves the line ending in "from".
    /// </summary>
    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] connected as {GameId} from {Ip}");
}

/// <summary>Something has come into a bag, or left it.</summary>
public sealed class PlayerInventoryLogEntry(uint characterId, string? characterName, string? op, uint itemId, string? item, uint quantity)
    : LogEntry(LogTypes.PlayerInventory)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("op")] public string? Op { get; } = op;
    [JsonPropertyName("item_id")] public uint ItemId { get; } = itemId;
    [JsonPropertyName("item")] public string? Item { get; } = item;
    /// <summary>
    /// Unsigned, so it can't show a direction: 3 gained and 3 lost both print as x3, and only Op
    /// tells them apart.
    /// </summary>
    [JsonPropertyName("qty")] public uint Quantity { get; } = quantity;

    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] {Op} {Item} x{Quantity}");
}

/// <summary>One thing of a trade between two people.</summary>
public sealed class TradeLogEntry(
    uint characterId, string? characterName, uint targetId, string? targetName, uint itemId, string? item, uint quantity, long price)
    : LogEntry(LogTypes.Trade)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("target_id")] public uint TargetId { get; } = targetId;
    [JsonPropertyName("target_name")] public string? TargetName { get; } = targetName;
    [JsonPropertyName("item_id")] public uint ItemId { get; } = itemId;
    [JsonPropertyName("item")] public string? Item { get; } = item;
    [JsonPropertyName("qty")] public uint Quantity { get; } = quantity;
    [JsonPropertyName("price")] public long Price { get; } = price;

    /// <summary>
    /// The direction is fixed: the character gives and the target receives, so whoever builds the
    /// entry must pass the giver first. Three loaves at a price of 50 read: A [1] gave bread x3 to
    /// B [2] for 50. Price is printed as passed, without multiplying it by Quantity.
    /// </summary>
    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] gave {Item} x{Quantity} to {TargetName} [{TargetId}] for {Price}");
}

/// <summary>Somebody finds an advert out of place.</summary>
public sealed class ReportLogEntry(uint characterId, string? characterName, uint ownerId, int messageId, string? text, string? reason)
    : LogEntry(LogTypes.Report)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    /// <summary>
    /// Only the number of the owner is kept, so both lines show the owner without a name.
    /// </summary>
    [JsonPropertyName("owner_id")] public uint OwnerId { get; } = ownerId;
    [JsonPropertyName("message_id")] public int MessageId { get; } = messageId;
    [JsonPropertyName("text")] public string? Text { get; } = text;
    [JsonPropertyName("reason")] public string? Reason { get; } = reason;

    /// <summary>
    /// Leaves out the text of the advert; the JSON and the line of TryBuildDto have it.
    /// </summary>
    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] reported ad {MessageId} of {OwnerId}: {Reason}");

    public override bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        dto = Line(time, "REPORT", $"{CharacterName} [{CharacterId}] reported ad {MessageId} of {OwnerId} ({Text}), reason: {Reason}");
        return true;
    }
}

/// <summary>Something that no honest client does.</summary>
public sealed class AntiCheatLogEntry(uint characterId, string? characterName, string? violation, string? position, string? text)
    : LogEntry(LogTypes.AntiCheat)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("violation")] public string? Violation { get; } = violation;
    /// <summary>
    /// Comes as finished text, so whoever builds the entry decides its form.
    /// </summary>
    [JsonPropertyName("position")] public string? Position { get; } = position;
    [JsonPropertyName("text")] public string? Text { get; } = text;

    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] {Violation} at {Position}: {Text}");

    /// <summary>
    /// Position is missing from this line and has to be looked up in Description or the JSON.
    /// </summary>
    public override bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        dto = Line(time, "ANTICHEAT", $"{CharacterName} [{CharacterId}]: {Violation} ({Text})");
        return true;
    }
}
