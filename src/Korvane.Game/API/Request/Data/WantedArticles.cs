// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Request.Data;

public record struct WantedArticleData
{
    public uint ArticleId { get; set; }
    public uint PlayerId { get; set; }
    /// <summary>
    /// Null when no officer is given, which keeps it apart from an id of 0.
    /// </summary>
    public uint? OfficerId { get; set; }
    /// <summary>
    /// Travels as value. WantedArticle uses the same JSON name, so keep the two in step.
    /// </summary>
    [JsonPropertyName("value")] public uint Points { get; set; }
}

public record struct WantedArticle
{
    public uint Id { get; set; }
    public uint ArticleId { get; set; }
    public uint PlayerId { get; set; }
    public uint? OfficerId { get; set; }
    [JsonPropertyName("value")] public uint Points { get; set; }
}

/// <summary>
/// Articles is null in a default value, so check it before looping.
/// </summary>
public record struct WantedArticleWrapper([property: JsonPropertyName("data")] WantedArticle[]? Articles);

/// <summary>
/// Data is a struct and never null; when it is missing, the article has Id 0.
/// </summary>
public record struct CreateWantedArticleResponse(WantedArticle Data);
