/*
 * Stands in for the network below HttpClient: a request is copied into a plain record, added to
 * the list, and then given to a function that supplies the answer.
 */
using System.Net;
using System.Text;

namespace Korvane.Game.Tests.API;

/// <summary>Answers in place of the back end and remembers what it was asked.</summary>
internal sealed class FakeBackend(Func<FakeBackend.Request, Task<HttpResponseMessage>> answer) : HttpMessageHandler
{
    public FakeBackend(HttpStatusCode status, string body)
        : this(_ => Task.FromResult(Response(status, body)))
    {
    }

    public List<Request> Requests { get; } = [];

    public static HttpResponseMessage Response(HttpStatusCode status, string body) =>
        new(status) { Content = new StringContent(body, Encoding.UTF8, "application/json") };

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage message, CancellationToken token)
    {
        // The body is read now, as the message's content may be gone once the call is over.
        var request = new Request(
            message.Method.Method, message.RequestUri!.ToString(), message.Headers.Authorization?.ToString(),
            message.Content is null ? null : await message.Content.ReadAsStringAsync(token));
        Requests.Add(request);
        // The request is already recorded, so it can be examined even if the answer throws.
        // Waiting with the token lets a caller cancel an answer that never comes.
        return await answer(request).WaitAsync(token);
    }

    public sealed record Request(string Method, string Url, string? Authorization, string? Body);
}
