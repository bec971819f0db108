/*
 * Checks how ApiClient turns failures, statuses, bodies and time limits into its own exceptions or
 * a plain response. FakeBackend takes the place of the network and can throw, answer or stay
 * silent. Endless supplies a body without end, and Alarm replaces the clock, so that no test has
 * to wait for a real time limit.
 */
using System.Net;
using System.Net.Sockets;
using System.Security.Authentication;
using Korvane.Game.API;

namespace Korvane.Game.Tests.API;

public sealed class ApiClientTests
{
    private const string ApiUrl = "https://api.test/api/";

    /// <summary>
    /// The sorting goes by the cause: a socket error or a failed authentication is looked for
    /// inside the HttpRequestException. A cancellation counts as a timeout when it arrives by
    /// itself, but not when it's wrapped in another exception.
    /// </summary>
    public static TheoryData<string, Exception, EApiTransportError> TransportFailures => new()
    {
        { "the cable is out", Socket(SocketError.NetworkDown), EApiTransportError.NoConnection },
        { "no way to the host", Socket(SocketError.HostUnreachable), EApiTransportError.NoConnection },
        { "the name is unknown", Socket(SocketError.HostNotFound), EApiTransportError.HostNotFound },
        { "name service is busy", Socket(SocketError.TryAgain), EApiTransportError.HostNotFound },
        { "nobody listens", Socket(SocketError.ConnectionRefused), EApiTransportError.ConnectionRefused },
        { "the system gave up waiting", Socket(SocketError.TimedOut), EApiTransportError.Timeout },
        { "the connection broke", Socket(SocketError.ConnectionReset), EApiTransportError.Unknown },
        { "a false certificate", new HttpRequestException("", new AuthenticationException()), EApiTransportError.Tls },
        { "a body that can't be unpacked", new InvalidDataException(), EApiTransportError.Unknown },
        { "our own time limit", new TaskCanceledException(), EApiTransportError.Timeout },
        { "a wait that was given up deeper down", new HttpRequestException("", new TaskCanceledException()), EApiTransportError.Unknown },
    };

    [Theory, MemberData(nameof(TransportFailures))]
    public async Task No_response(string story, Exception failure, EApiTransportError expected)
    {
        var client = new ApiClient(new HttpClient(new FakeBackend(_ => throw failure)), ApiUrl);
        var fault = await Assert.ThrowsAsync<ApiTransportException>(() => client.SendRequestAsync(Get("users/me")));
        // The story goes into the message, so a failing case can be told from the others.
        Assert.True(expected == fault.Error, $"{story}: {fault.Error}");
        Assert.Same(failure, fault.InnerException);
        Assert.Equal(ApiUrl + "users/me", fault.Url);
    }

    [Theory]
    [InlineData(401, typeof(ApiUnauthorizedException), "please login", Label = "a refused token has a class of its own")]
    [InlineData(500, typeof(ApiServerException), "internal server error")]
    [InlineData(503, typeof(ApiServerException), "service unavailable")]
    [InlineData(507, typeof(ApiServerException), "unexpected status")]
    public async Task An_answer_that_is_a_fault(int status, Type kind, string words)
    {
        var client = new ApiClient(new HttpClient(new FakeBackend((HttpStatusCode)status, "{\"error\":\"x\"}")), ApiUrl);
        // This accepts subclasses too, which the 401 needs; the next check then pins the exact
        // class.
        var fault = await Assert.ThrowsAnyAsync<ApiServerException>(() => client.SendRequestAsync(Get("users/me")));
        Assert.IsType(kind, fault);
        Assert.Equal(status, fault.Code);
        Assert.Equal("{\"error\":\"x\"}", fault.ResponseBody);
        Assert.Contains(words, fault.Message);
    }

    /// <summary>
    /// These come back as responses, redirects and client errors included, and the body isn't
    /// judged: it isn't even JSON here.
    /// </summary>
    [Theory]
    [InlineData(204)]
    [InlineData(302)]
    [InlineData(404)]
    [InlineData(422)]
    [InlineData(429)]
    public async Task Any_other_answer_is_for_the_caller(int status)
    {
        var client = new ApiClient(new HttpClient(new FakeBackend((HttpStatusCode)status, "<html>")), ApiUrl);
        Assert.Equal(status, (int)(await client.SendRequestAsync(Get("users/me"))).StatusCode);
    }

    [Fact]
    public async Task A_giant_answer_is_no_answer_and_an_odd_one_is_empty()
    {
        var giant = new ApiClient(new HttpClient(new FakeBackend(_ => Task.FromResult(new HttpResponseMessage
        {
            Content = new StreamContent(new Endless()),
        }))), ApiUrl);
        // The body never ends and has no known length, so the client has to give up while reading.
        await Assert.ThrowsAsync<ApiTransportException>(() => giant.SendRequestAsync(Get("users/me")));

        var odd = new ByteArrayContent([1, 2, 3]);
        // The header is added without validation so that a charset unknown to .NET gets through;
        // reading must then give an empty text and not throw.
        odd.Headers.TryAddWithoutValidation("Content-Type", "text/html; charset=klingon");
        Assert.Equal("", await ApiClient.ReadContentAsync(new HttpResponseMessage { Content = odd }));
    }

    [Theory]
    [InlineData(0, 15)]
    [InlineData(-5, 15)]
    [InlineData(1, 1)]
    [InlineData(30, 30)]
    public async Task A_request_ends_when_its_time_is_over(int askedSeconds, int expectedSeconds)
    {
        // The back end's task is never completed, so nothing but the time limit can end the
        // request. Zero and negative values fall back to 15 seconds.
        var (silent, alarm) = (new FakeBackend(_ => new TaskCompletionSource<HttpResponseMessage>().Task), new Alarm());
        var request = new ApiClient(new HttpClient(silent), ApiUrl, alarm).SendRequestAsync(Get("users/me") with { TimeoutSeconds = askedSeconds });
        // The request hasn't been awaited yet, so the client must set its timer before it first
        // gives up control.
        Assert.Equal(expectedSeconds, alarm.Due.TotalSeconds);

        alarm.Ring();

        Assert.Equal(EApiTransportError.Timeout, (await Assert.ThrowsAsync<ApiTransportException>(() => request)).Error);
    }

    [Theory]
    [InlineData("users/me", ApiUrl + "users/me")]
    [InlineData("https://other.test/api/graphics", "https://other.test/api/graphics", Label = "absolute addresses stay")]
    [InlineData(null, ApiUrl)]
    public void Address(string? route, string expected) =>
        Assert.Equal(expected, new ApiClient(new HttpClient(), ApiUrl).ResolveRequestUrl(route));

    private static RequestData Get(string route) =>
        new() { Url = route, Method = HttpMethod.Get, ContentType = "application/json" };

    /// <summary>
    /// HttpClient reports network trouble in this shape, with the socket's error as the inner
    /// exception.
    /// </summary>
    private static HttpRequestException Socket(SocketError error) => new("", new SocketException((int)error));

    /// <summary>
    /// A read claims to have filled the whole buffer and never returns 0, which would mean the end.
    /// It can't seek, so StreamContent can't tell a length beforehand. The overloads are all
    /// overridden because the reader may choose any of them.
    /// </summary>
    private sealed class Endless : MemoryStream
    {
        public override bool CanSeek => false;
        public override int Read(Span<byte> buffer) => buffer.Length;
        public override int Read(byte[] buffer, int offset, int count) => count;
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken token = default) => new(buffer.Length);
        public override Task<int> ReadAsync(byte[] buffer, int offset, int count, CancellationToken token) => Task.FromResult(count);
    }

    /// <summary>Time passes when the test says so.</summary>
    private sealed class Alarm : TimeProvider
    {
        public TimeSpan Due { get; private set; }
        public Action Ring { get; private set; } = () => { };

        /// <summary>
        /// The due time and the callback are kept for the test, those of the latest timer if there
        /// are several. The timer handed back is real, so it can be disposed of, but with infinite
        /// times it never fires by itself.
        /// </summary>
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            (Due, Ring) = (dueTime, () => callback(state));
            return base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        }
    }
}
