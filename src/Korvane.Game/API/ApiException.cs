/*
 * Gives callers of the API one family of exceptions to catch. ApiTransportException says why no
 * response came, and ApiServerException keeps the status and body of one that did.
 * ApiUnauthorizedException derives from the latter, so a handler for it must stand before one for
 * ApiServerException.
 */
using System.Net;

namespace Korvane.Game.API;

/// <summary>A request that brought no usable answer.</summary>
public abstract class ApiException(string message, string url, Exception? reason = null) : Exception(message, reason)
{
    public string Url { get; } = url;
}

/// <summary>No response arrived.</summary>
public class ApiTransportException(EApiTransportError error, string url, Exception? reason) : ApiException(
    $"Client network error: {GetDescription(error)}. Request did not reach the API server", url, reason)
{
    public EApiTransportError Error { get; } = error;

    /// <summary>
    /// Worded to fit into the exception's message, as in "Client network error: request timed out."
    /// A value without its own line gets the general text.
    /// </summary>
    public static string GetDescription(EApiTransportError error) => error switch
    {
        EApiTransportError.NoConnection => "no connection",
        EApiTransportError.HostNotFound => "API host not found",
        EApiTransportError.ConnectionRefused => "connection refused by API host",
        EApiTransportError.Timeout => "request timed out",
        EApiTransportError.Tls => "TLS handshake failed",
        _ => "request failed before any response",
    };
}

/// <summary>The back end is in trouble: a status of 500 or above.</summary>
public class ApiServerException : ApiException
{
    /// <summary>
    /// Builds the message from the status: 503 reads "API server error: service unavailable. Server
    /// response code: 503".
    /// </summary>
    public ApiServerException(HttpStatusCode status, string url, string body)
        : this($"API server error: {GetDescription(status)}. Server response code: {(int)status}", status, url, body)
    {
    }

    /// <summary>
    /// Lets a derived class word its own message; ApiUnauthorizedException comes this way, so Code
    /// can also be 401.
    /// </summary>
    protected ApiServerException(string message, HttpStatusCode status, string url, string body) : base(message, url) =>
        (StatusCode, ResponseBody) = (status, body);

    public HttpStatusCode StatusCode { get; }
    public string ResponseBody { get; }
    public int Code => (int)StatusCode;

    /// <summary>
    /// Covers 500 to 504 by name; any other, such as 507, is "unexpected status", and the number in
    /// the message tells which.
    /// </summary>
    public static string GetDescription(HttpStatusCode status) => status switch
    {
        HttpStatusCode.InternalServerError => "internal server error",
        HttpStatusCode.NotImplemented => "not implemented",
        HttpStatusCode.BadGateway => "bad gateway",
        HttpStatusCode.ServiceUnavailable => "service unavailable",
        HttpStatusCode.GatewayTimeout => "gateway timeout",
        _ => "unexpected status",
    };
}

/// <summary>The token is not accepted, or no longer.</summary>
public sealed class ApiUnauthorizedException(string url, string body) : ApiServerException(
    "API server error: unauthorized, please login. Server response code: 401", HttpStatusCode.Unauthorized, url, body);
