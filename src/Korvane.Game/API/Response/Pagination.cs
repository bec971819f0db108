namespace Korvane.Game.API.Response;

public class PaginationResponse
{
    public PaginationMeta Meta { get; set; }
}

public record struct PaginationMeta
{
    public uint CurrentPage { get; set; }
    public uint? From { get; set; }
    public uint PerPage { get; set; }
    public uint? To { get; set; }
    public uint Total { get; set; }
    public uint LastPage { get; set; }
}

public record struct PaginationLinks
{
    public string? First { get; set; }
    public string? Last { get; set; }
    public string? Prev { get; set; }
    public string? Next { get; set; }
}
