namespace Korvane.Game.API;

/// <summary>One request to the back end.</summary>
public record struct RequestData
{
    /// <summary>A route such as "users/me", or an absolute address.</summary>
    public string? Url { get; set; }

    public HttpMethod Method { get; set; }

    /// <summary>The media type we ask for.</summary>
    public string ContentType { get; set; }

    /// <summary>Sent as a bearer token unless it is empty.</summary>
    public string? Token { get; set; }

    /// <summary>Below 1 means <see cref="ApiClient.RequestTimeoutSeconds"/>.</summary>
    public int TimeoutSeconds { get; set; }

    /// <summary>JSON text; a GET never sends it.</summary>
    public string? Body { get; private set; }

    public void SetBody<T>(T record) => Body = ApiJson.Write(record);
}
