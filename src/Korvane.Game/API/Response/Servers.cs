using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public record struct ServerListResponseWrapper(
    [property: JsonPropertyName("data")] List<ServerResponse>? ServerListResponse);

public record struct ServerResponse
{
    public int Id { get; set; }
    public int ServerId { get; set; }
    public int Position { get; set; }
    public string? Ip { get; set; }
    public int Port { get; set; }
    public string? Name { get; set; }
    public string? Lang { get; set; }
    public string? Region { get; set; }
    public bool IsActive { get; set; }
    public bool IsDisabled { get; set; }
    public int MaxOnline { get; set; }
    [JsonPropertyName("current_online")] public EServerLoad Load { get; set; }
    public int PlayerCount { get; set; }
    public string? ImageLink { get; set; }

    /// <summary>By which the game server proves who it is. A back end that names none leaves it to the first visit.</summary>
    public string? PublicKey { get; set; }
}

public enum EServerLoad
{
    Free = 0,
    Medium = 1,
    High = 2,
}
