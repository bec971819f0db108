// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

/// <summary>
/// Both parts are nullable, so a reader has to handle a catalogue without cases or without economy
/// settings.
/// </summary>
public class DonateCaseCatalogResponse
{
    public DonateCaseResponse[]? Cases { get; set; }
    public DonateCaseEconomyResponse? Economy { get; set; }
}

public class DonateCaseResponse
{
    public uint Id { get; set; }
    public int Price { get; set; }
    public int IconIndex { get; set; }
    public string? NameKey { get; set; }
    public string? DescriptionKey { get; set; }
    public DonateCaseLotResponse[]? Lots { get; set; }
}

public class DonateCaseLotResponse
{
    public uint Id { get; set; }
    /// <summary>
    /// A raw byte and not an enum, so any number from 0 to 255 gets through reading, even one that
    /// the game does not know. Rarity below works the same way.
    /// </summary>
    public byte Type { get; set; }
    public long Value { get; set; }
    public uint Count { get; set; }
    public uint MaterialIndex { get; set; }
    /// <summary>
    /// Nothing here makes the weights of a case add up to a fixed total, and float sums are not
    /// exact.
    /// </summary>
    public float Weight { get; set; }
    public int ValueKv { get; set; }
    public float SellRate { get; set; }
    public byte Rarity { get; set; }
}

public class DonateCaseEconomyResponse
{
    public float TargetRtp { get; set; }
    public uint WindowSize { get; set; }
    public int GuaranteeThreshold { get; set; }
    public float BandMin { get; set; }
    public float BandMax { get; set; }
    public int CompensationCap { get; set; }
    /// <summary>
    /// The JSON name has no Is prefix, so without the attribute the flag would not be matched and
    /// would stay false.
    /// </summary>
    [JsonPropertyName("guarantee_enabled")] public bool IsGuaranteeEnabled { get; set; }
}

public class DonateCasePlayerResponse
{
    public DonateCaseStockResponse[]? Stock { get; set; }
    public DonateCaseStatsResponse? Window { get; set; }
}

/// <summary>
/// Nothing here keeps CaseId unique within the Stock array.
/// </summary>
public class DonateCaseStockResponse
{
    public uint CaseId { get; set; }
    public uint Count { get; set; }
}

public class DonateCaseStatsResponse
{
    /// <summary>
    /// The JSON name ends in _kv, which the property name lacks, so the attribute is what binds
    /// them; the same goes for Returned.
    /// </summary>
    [JsonPropertyName("spent_kv")] public long Spent { get; set; }
    [JsonPropertyName("returned_kv")] public long Returned { get; set; }
    public uint OpensCount { get; set; }
}

public class DonateCaseOpenResponse : BaseResponse
{
    /// <summary>
    /// Null when the answer carries no result, so check it before taking over the new balance and
    /// counts.
    /// </summary>
    public DonateCaseOpenDataResponse? Data { get; set; }
}

/// <summary>
/// Spent, Returned and OpensCount use the same names as in DonateCaseStatsResponse, so change them
/// in both. HardCurrency and StockLeft read 0 when missing.
/// </summary>
public class DonateCaseOpenDataResponse
{
    public long HardCurrency { get; set; }
    public uint StockLeft { get; set; }
    [JsonPropertyName("spent_kv")] public long Spent { get; set; }
    [JsonPropertyName("returned_kv")] public long Returned { get; set; }
    public uint OpensCount { get; set; }
}
