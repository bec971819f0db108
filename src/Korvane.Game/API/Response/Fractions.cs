// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Response;

public class FractionPlayerResponseWrapper : PaginationResponse
{
    public List<FractionPlayerResponse>? Data { get; set; }
}

/// <summary>
/// Holds the same rows as FractionPlayerResponseWrapper but without its base class, so it carries
/// no paging information.
/// </summary>
public class FractionRankPlayerResponseWrapper
{
    public List<FractionPlayerResponse>? Data { get; set; }
}

public record struct FractionPlayerResponse
{
    public uint PlayerId { get; set; }
    public int Rank { get; set; }
    public string? Name { get; set; }
    public int Level { get; set; }
    /// <summary>
    /// Text and not a DateTime, so it has to be parsed before dates can be compared.
    /// </summary>
    public string? LastSeen { get; set; }
}

public record struct FractionResponseWrapper(List<FractionResponse>? Data);

/// <summary>
/// A default value has Id 0 and InventoryOpen false.
/// </summary>
public record struct FractionResponse(uint Id, string? Code, bool InventoryOpen);
