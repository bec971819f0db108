/*
 * Sends one HTTP request and sorts the outcome into a response or an ApiException.
 * SendRequestAsync resolves the address, builds the request and passes it to SendAsync, which sets
 * the time limit and turns any failure of the exchange into an ApiTransportException.
 * ExchangeAsync reads headers and body under that same limit, so a response that comes back is
 * wholly in memory. Status 401 and those from 500 on then become exceptions that carry the body.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Mime;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Text;

namespace Korvane.Game.API;

/// <summary>The only place that speaks HTTP to the back end. One attempt for each request; nothing is repeated.</summary>
/// <param name="time">What time limits are counted by; real time when null, since the back end knows nothing of our frames.</param>
public sealed class ApiClient(HttpClient http, string apiUrl, TimeProvider? time = null)
{
    public const int RequestTimeoutSeconds = 15;
    public const int ServerErrorStatusCode = 500;
    /// <summary>
    /// 8 &lt;&lt; 20 is 8,388,608, or 8 MiB. A longer body makes the buffering throw, which ends as
    /// a transport error.
    /// </summary>
    private const int LargestAnswer = 8 << 20; // bytes

    /// <summary>Any answer but 401 and those from 500 on; all else is an <see cref="ApiException"/>.</summary>
    public async Task<HttpResponseMessage> SendRequestAsync(RequestData data)
    {
        var url = ResolveRequestUrl(data.Url);
        using var request = CreateRequest(data, url);
        var response = await SendAsync(request, data.TimeoutSeconds, url);
        // A 404 or 422 is returned like a 200, so callers must look at the status themselves. The
        // returned response is theirs to dispose.
        if (response.StatusCode != HttpStatusCode.Unauthorized && (int)response.StatusCode < ServerErrorStatusCode)
            return response;

        // The caller never sees this response, so it is disposed here, once its body has been read
        // for the exception.
        using (response)
        {
            var body = await ReadContentAsync(response);
            throw response.StatusCode == HttpStatusCode.Unauthorized
                ? new ApiUnauthorizedException(url, body)
                : new ApiServerException(response.StatusCode, url, body);
        }
    }

    /// <summary>
    /// An absolute address is used as it stands. Any other route is joined to apiUrl with no slash
    /// put between them, and null gives apiUrl alone.
    /// </summary>
    public string ResolveRequestUrl(string? route) =>
        Uri.IsWellFormedUriString(route, UriKind.Absolute) ? route! : apiUrl + route;

    /// <summary>Empty when it can't be read.</summary>
    public static async Task<string> ReadContentAsync(HttpResponseMessage response)
    {
        try
        {
            return await response.Content.ReadAsStringAsync();
        }
        catch (Exception e) when (e is HttpRequestException or IOException or InvalidOperationException)
        {
            return "";
        }
    }

    /// <summary>
    /// Goes from the surest sign to the vaguest: timeout, then socket code, then TLS. Null or an
    /// unfamiliar failure gives Unknown.
    /// </summary>
    public static EApiTransportError ResolveTransportError(Exception? failure)
    {
        // Who gives up closes the socket, so the sockets' own complaint lies inside.
        if (failure is OperationCanceledException || FindInnerException<TimeoutException>(failure) is not null)
            return EApiTransportError.Timeout;
        if (FindInnerException<SocketException>(failure) is { } socket)
            return ResolveSocketError(socket.SocketErrorCode);
        return FindInnerException<AuthenticationException>(failure) is null ? EApiTransportError.Unknown : EApiTransportError.Tls;
    }

    /// <summary>
    /// Starts with the failure itself and follows InnerException inwards, since HttpClient wraps
    /// the socket or TLS error in its own exception. Null when no link in the chain fits.
    /// </summary>
    public static T? FindInnerException<T>(Exception? failure) where T : Exception
    {
        for (; failure is not null; failure = failure.InnerException)
        {
            if (failure is T found)
                return found;
        }

        return null;
    }

    private static HttpRequestMessage CreateRequest(RequestData data, string url)
    {
        var request = new HttpRequestMessage(data.Method, url);
        // ContentType only fills the Accept header; the body below is sent as JSON whatever it
        // says.
        request.Headers.Accept.ParseAdd(data.ContentType);
        // A GET carries no content, even when data has a Body. Other methods send an empty text
        // for a null one.
        if (data.Method != HttpMethod.Get)
            request.Content = new StringContent(data.Body ?? "", Encoding.UTF8, MediaTypeNames.Application.Json);
        if (!string.IsNullOrEmpty(data.Token))
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", data.Token);
        return request;
    }

    private async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, int timeoutSeconds, string url)
    {
        // A limit below 1 means none was given: 0 becomes 15 seconds, while 8 stays 8.
        using var timeout = new CancellationTokenSource(
            TimeSpan.FromSeconds(timeoutSeconds < 1 ? RequestTimeoutSeconds : timeoutSeconds), time ?? TimeProvider.System);
        try
        {
            return await ExchangeAsync(request, timeout.Token);
        }
        catch (Exception e) // whatever a handler throws, no response has arrived
        {
            // The timer is asked first, because a cancelled exchange can surface as various
            // exceptions. The cause is kept as the inner exception.
            throw new ApiTransportException(timeout.IsCancellationRequested ? EApiTransportError.Timeout : ResolveTransportError(e), url, e);
        }
    }

    /// <summary>None of its steps waits for a frame.</summary>
    private async Task<HttpResponseMessage> ExchangeAsync(HttpRequestMessage request, CancellationToken token)
    {
        // Returns once the headers are in, so that the body can be loaded below with its own size
        // limit and the same token.
        var response = await http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, token).ConfigureAwait(false);
        try
        {
            await response.Content.LoadIntoBufferAsync(LargestAnswer, token).ConfigureAwait(false);
            return response;
        }
        catch
        {
            // Nobody else holds the response yet, so a failed or cancelled load has to release its
            // connection here.
            response.Dispose();
            throw;
        }
    }

    private static EApiTransportError ResolveSocketError(SocketError error) => error switch
    {
        SocketError.NetworkDown or SocketError.NetworkUnreachable or SocketError.HostUnreachable =>
            EApiTransportError.NoConnection,
        SocketError.HostNotFound or SocketError.TryAgain or SocketError.NoData => EApiTransportError.HostNotFound,
        SocketError.ConnectionRefused => EApiTransportError.ConnectionRefused,
        SocketError.TimedOut => EApiTransportError.Timeout,
        _ => EApiTransportError.Unknown,
    };
}
