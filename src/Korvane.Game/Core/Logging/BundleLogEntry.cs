// Only a server that several worlds share asks for these.
using System.Globalization;
using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Logging;

/// <summary>Several things bought at once.</summary>
public sealed class BundleLogEntry(
    uint characterId, string? characterName, string? op, uint bundleId, uint premiumDays, long hardCurrency, long money, string? licenses, string? text)
    : LogEntry(LogTypes.Bundle)
{
    /// <summary>
    /// The attributes fix the names in the JSON, so renaming a property leaves the record's keys as
    /// they are.
    /// </summary>
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("op")] public string? Op { get; } = op;
    [JsonPropertyName("bundle_id")] public uint BundleId { get; } = bundleId;
    [JsonPropertyName("premium_days")] public uint PremiumDays { get; } = premiumDays;
    [JsonPropertyName("hard_currency")] public long HardCurrency { get; } = hardCurrency;
    [JsonPropertyName("money")] public long Money { get; } = money;
    [JsonPropertyName("licenses")] public string? Licenses { get; } = licenses;
    [JsonPropertyName("text")] public string? Text { get; } = text;

    /// <summary>
    /// Formatted with the invariant culture, so numbers read the same on any server. Null strings
    /// leave their place empty: no licenses gives "licenses []".
    /// </summary>
    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture,
        $"{CharacterName} [{CharacterId}] bundle {BundleId} {Op}: {PremiumDays}d, {HardCurrency} KV, "
        + $"{Money} to bank, licenses [{Licenses}] {Text}");

    public override bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        // The staff's line holds just who, which bundle and what was done, as in "Anna: bundle 3
        // buy"; days, currency, money and licenses stay in the JSON and Description.
        dto = Line(time, "DONATE", $"{CharacterName}: bundle {BundleId} {Op}");
        return true;
    }
}
