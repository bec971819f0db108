// Only a server that several worlds share asks for these.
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
