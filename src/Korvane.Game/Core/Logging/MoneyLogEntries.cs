/*
 * Turns changes of balance and purchases into log entries: attributed properties for the JSON,
 * Description as one line for reading, and for purchases a short DONATE line through TryBuildDto.
 * Values are fixed in the constructors, and kinds of balance are kept as upper-case names rather
 * than enum numbers. MoneyLogEntry does not override TryBuildDto, so the base class answers for
 * it.
 */
using System.Globalization;
using System.Text.Json.Serialization;
using Korvane.Game.Core.Money;

namespace Korvane.Game.Core.Logging;

/// <summary>Somebody has more money, or less.</summary>
public sealed class MoneyLogEntry(uint characterId, string? characterName, EBalanceType balanceType, long before, long after, string? text)
    : LogEntry(LogTypes.Money)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    /// <summary>
    /// The name of the enum member goes into the log, so renaming a member changes what is written.
    /// The invariant form keeps the result the same under cultures with their own casing, such as
    /// the Turkish i.
    /// </summary>
    [JsonPropertyName("balance_type")] public string BalanceType { get; } = balanceType.ToString().ToUpperInvariant();
    [JsonPropertyName("before")] public long Before { get; } = before;
    [JsonPropertyName("after")] public long After { get; } = after;
    /// <summary>
    /// Negative when the balance went down: 500 to 350 gives -150.
    /// </summary>
    [JsonPropertyName("diff")] public long Diff { get; } = after - before;
    [JsonPropertyName("text")] public string? Text { get; } = text;

    /// <summary>
    /// The format has a section each for gains, losses and zero: +150, -150 and 0.
    /// </summary>
    [JsonIgnore] public override string Description => string.Create(
        CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] {BalanceType} {Before} -> {After} ({Diff:+#;-#;0}) {Text}");
}

/// <summary>Somebody has paid with the city's second money.</summary>
public sealed class DonationLogEntry : LogEntry
{
    private const string HardCurrencyBalanceType = "KV";

    /// <summary>
    /// Leaves Amount at 0 and BalanceType at KV; the longer constructor runs this one first and
    /// then overwrites both.
    /// </summary>
    public DonationLogEntry(uint characterId, string? characterName, string? op, uint itemId, int price) : base(LogTypes.Donation) =>
        (CharacterId, CharacterName, Op, ItemId, Price) = (characterId, characterName, op, itemId, price);

    /// <summary>What was bought is money.</summary>
    public DonationLogEntry(uint characterId, string? characterName, string? op, uint itemId, int price, long amount, EBalanceType balanceType)
        : this(characterId, characterName, op, itemId, price) => (Amount, BalanceType) = (amount, balanceType.ToString().ToUpperInvariant());

    [JsonPropertyName("character_id")] public uint CharacterId { get; }
    [JsonPropertyName("character_name")] public string? CharacterName { get; }
    [JsonPropertyName("op")] public string? Op { get; }
    [JsonPropertyName("item_id")] public uint ItemId { get; }
    [JsonPropertyName("price")] public int Price { get; }
    [JsonPropertyName("amount")] public long Amount { get; }
    [JsonPropertyName("balance_type")] public string BalanceType { get; } = HardCurrencyBalanceType;

    [JsonIgnore] public override string Description => string.Create(
        CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] {Op} item {ItemId} for {Price} KV, {Amount} to {BalanceType}");

    public override bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        dto = Line(time, "DONATE", string.Create(CultureInfo.InvariantCulture, $"{CharacterName}: {Op} {ItemId} ({Price} KV)"));
        return true;
    }
}
