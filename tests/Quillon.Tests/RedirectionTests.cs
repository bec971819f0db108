/*
 * Sends requests through the host's HTTP client to a handler that answers from a delegate, and
 * checks how redirections are followed. The handler replaces the network, so what it is asked is
 * what would have left the machine.
 */
using System.Net;
using System.Net.Http.Headers;

namespace Quillon.Tests;

public sealed class RedirectionTests
{
    /// <summary>
    /// The count includes the first request: 2 means one redirection was followed, 1 that none was,
    /// and 6 that the circle ended after five. The token is that of the last request, so for the
    /// POST it is the one the caller set.
    /// </summary>
    [Theory]
    [InlineData("GET", "https://one.test/new", 2, true)]
    [InlineData("GET", "/new", 2, true)]
    [InlineData("GET", "https://two.test/new", 2, false, Label = "a token is for one host")]
    [InlineData("POST", "https://two.test/new", 1, true, Label = "a password is told once")]
    [InlineData("GET", "https://one.test/old", 6, true, Label = "no circle lasts for ever")]
    public void Nobody_is_sent_elsewhere_with_a_secret(string method, string goal, int requests, bool hasToken)
    {
        var asked = new List<(Uri? Address, AuthenticationHeaderValue? Token)>();
        using var test = new TestHost(options => options with { Http = new Backend(request =>
        {
            asked.Add((request.RequestUri, request.Headers.Authorization));
            // Only /old redirects. Other paths answer OK, which ends the chain although a Location
            // is set.
            var answer = new HttpResponseMessage(request.RequestUri!.AbsolutePath == "/old" ? HttpStatusCode.TemporaryRedirect : HttpStatusCode.OK);
            answer.Headers.Location = new Uri(goal, UriKind.RelativeOrAbsolute);
            return answer;
        }) });

        using var request = new HttpRequestMessage(new HttpMethod(method), "https://one.test/old");
        request.Headers.Authorization = new("Bearer", "secret");
        Finish(test, test.Host.Http.SendAsync(request));

        Assert.Equal((requests, hasToken), (asked.Count, asked[^1].Token is not null));
    }

    [Fact]
    public void No_redirection_leads_out_of_the_encryption()
    {
        using var test = new TestHost(options => options with { Http = new Backend(_ =>
        {
            var answer = new HttpResponseMessage(HttpStatusCode.Found);
            answer.Headers.Location = new Uri("http://one.test/");
            return answer;
        }) });
        // The task wraps its failure in an AggregateException, hence the inner one.
        Assert.IsType<HttpRequestException>(Finish(test, test.Host.Http.GetAsync("https://one.test/")).Exception?.InnerException);
    }

    /// <summary>
    /// Runs frames until the request completes, since the host has to advance for it. After a
    /// minute it returns the task even if unfinished, and it does not throw the task's failure.
    /// </summary>
    private static Task Finish(TestHost test, Task request)
    {
        SpinWait.SpinUntil(() =>
        {
            test.Frames(1);
            return request.IsCompleted;
        }, TimeSpan.FromMinutes(1)); // part of it happens on other threads
        return request;
    }

    private sealed class Backend(Func<HttpRequestMessage, HttpResponseMessage> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token) => Task.FromResult(answer(request));
    }
}
