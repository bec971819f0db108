/*
 * Logs premium time and cases, each as JSON fields plus a readable Description. Only a case
 * overrides TryBuildDto, and its line goes under DONATE although its log type is Case. Some values
 * of a case, such as MaterialIndex and FormulaVersion, appear in the JSON alone.
 */
using System.Globalization;
using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Logging;

/// <summary>Somebody has more premium time.</summary>
public sealed class PremiumLogEntry(uint characterId, string? characterName, string? op, uint days, string? expiresAt, string? text)
    : LogEntry(LogTypes.Premium)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("op")] public string? Op { get; } = op;
    /// <summary>
    /// Unsigned, so the entry can only describe added time; Description puts a plus in front, and
    /// 30 reads as +30d.
    /// </summary>
    [JsonPropertyName("days")] public uint Days { get; } = days;
    /// <summary>
    /// Printed as passed, without parsing, so its format is up to whoever builds the entry.
    /// </summary>
    [JsonPropertyName("expires_at")] public string? ExpiresAt { get; } = expiresAt;
    [JsonPropertyName("text")] public string? Text { get; } = text;

    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture,
        $"{CharacterName} [{CharacterId}] premium {Op} +{Days}d until {ExpiresAt} {Text}");
}

/// <summary>Somebody has opened a case, or sold what was in it.</summary>
public sealed class CaseLogEntry(
    uint characterId, string? characterName, string? op, uint caseId, uint lotId, uint materialIndex, int sellPrice, int credited, bool isPaidFromStock,
    int price, long deficit, bool isGuaranteed, uint formulaVersion)
    : LogEntry(LogTypes.Case)
{
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("op")] public string? Op { get; } = op;
    [JsonPropertyName("case_id")] public uint CaseId { get; } = caseId;
    [JsonPropertyName("lot_id")] public uint LotId { get; } = lotId;
    [JsonPropertyName("material_index")] public uint MaterialIndex { get; } = materialIndex;
    [JsonPropertyName("sell_price")] public int SellPrice { get; } = sellPrice;
    /// <summary>
    /// Kept apart from SellPrice, as the two need not match: Description prints this one, while
    /// TryBuildDto prints SellPrice. Compare both in the JSON when the lines seem to disagree.
    /// </summary>
    [JsonPropertyName("credited_kv")] public int Credited { get; } = credited;
    [JsonPropertyName("paid_from_stock")] public bool IsPaidFromStock { get; } = isPaidFromStock;
    [JsonPropertyName("price")] public int Price { get; } = price;
    [JsonPropertyName("deficit")] public long Deficit { get; } = deficit;
    [JsonPropertyName("guaranteed")] public bool IsGuaranteed { get; } = isGuaranteed;
    [JsonPropertyName("formula_version")] public uint FormulaVersion { get; } = formulaVersion;

    [JsonIgnore] public override string Description => string.Create(CultureInfo.InvariantCulture,
        $"{CharacterName} [{CharacterId}] case {CaseId} {Op} lot {LotId} ({Credited} KV credited, deficit {Deficit}, guaranteed {IsGuaranteed})");

    /// <summary>
    /// One form serves openings and sales alike, so Op is what tells them apart, and SellPrice is
    /// printed for either.
    /// </summary>
    public override bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        dto = Line(time, "DONATE", $"{CharacterName}: case {CaseId} {Op} lot {LotId} ({SellPrice} KV)");
        return true;
    }
}
