/*
 * Holds the paging links of a list; each can be null.
 */
namespace Korvane.Game.API.Response;

public record struct PaginationLinks
{
    public string? First { get; set; }
    public string? Last { get; set; }
    public string? Prev { get; set; }
    public string? Next { get; set; }
}
