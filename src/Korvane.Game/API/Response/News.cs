/*
 * Shapes the answers about news: a list of items with its paging links, or a single item. Both
 * wrappers take their content from data, an array in one and an object in the other.
 */
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public record struct NewsListResponseWrapper(
    [property: JsonPropertyName("data")] List<NewsResponse>? NewsResponse, PaginationLinks Links);

public record struct NewsResponseWrapper([property: JsonPropertyName("data")] NewsResponse NewsResponse);

public record struct NewsResponse
{
    public string? Id { get; set; }
    public string? Title { get; set; }
    public string? Description { get; set; }
    public string? ShortDescription { get; set; }
    public string? ImageLink { get; set; }
    public string? CreatedAt { get; set; }
}
