// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public class DonateServicePricesResponse : BaseResponse
{
    [JsonPropertyName("data")] public List<DonateServicePriceResponse>? Prices { get; set; }
}

public class DonateServicePriceResponse
{
    /// <summary>
    /// Text, unlike the numeric id of a currency pack, so the two cannot share a lookup.
    /// </summary>
    public string? Id { get; set; }
    public int Price { get; set; }
}

public class DonateCurrencyPackResponse
{
    public uint Id { get; set; }
    public int Price { get; set; }
    public long Amount { get; set; }
    public int IconIndex { get; set; }
}

public class DonateSpendResponse : BaseResponse
{
    /// <summary>
    /// Here data is a bare number and not an object. Null keeps a missing balance apart from a
    /// balance of 0.
    /// </summary>
    [JsonPropertyName("data")] public long? HardCurrency { get; set; }
}
