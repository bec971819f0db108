/*
 * Runs the version check and the choice of a content source against a scripted back end. Each
 * request of the host's HTTP client ends in Answer, which finds the address in _answers and plays
 * the next reply that Reply stored there. The services ask only when a test calls them, so replies
 * have to be set before that. Test.Finish then runs the host until the returned task is done.
 */
using System.Net;
using System.Security.Authentication;
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.ClientVersioning;
using Korvane.Game.Tests.API;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

/// <summary>What the start-up asks a back end for. An address without an answer here is out of reach.</summary>
public sealed class BackendTests : IDisposable
{
    private readonly Dictionary<string, Queue<string>> _answers = [];
    private readonly TestHost _test;
    private readonly ClientNetAdapter _adapter;

    public BackendTests()
    {
        // The replies are looked up at the time of each request, so tests can add them after the
        // host is built.
        _test = new TestHost(options => options with { Http = new FakeBackend(request => Task.FromResult(Answer(request.Url))) });
        // The installed version that every required version below is compared with.
        _test.Host.App.Version = "1.4.2";
        var account = new AccountPersistentService(_test.Host.Credentials, _test.Host.Preferences);
        _adapter = new ClientNetAdapter(account, new ServiceAddresses { ApiUrl = "https://api.test/" }, _test.Host.Http, _test.Host.App);
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Versions are compared part by part as numbers: 1.4.10 is above 1.4.2, and 1.4 is below it.
    /// The last text closes its own quotes and so adds a "stamp" field to the JSON; this makes the
    /// client outdated although 1.4 alone would be fine.
    /// </summary>
    [Theory]
    [InlineData("1.4.2", EClientVersionStatus.Actual)]
    [InlineData("1.4.10", EClientVersionStatus.Outdated, Label = "10 is more than 2")]
    [InlineData("1.4", EClientVersionStatus.Actual)]
    [InlineData(" ", EClientVersionStatus.Unknown, Label = "no version is no answer")]
    [InlineData("1.4\",\"stamp\":\"of another build", EClientVersionStatus.Outdated)]
    public void The_required_version(string required, EClientVersionStatus expected)
    {
        // All four platforms get the same entry, so the result does not depend on where the test
        // runs.
        var entries = string.Join(',', Enumerable.Range(0, 4).Select(platform => $"{{\"platform\":{platform},\"min_version\":\"{required}\"}}"));
        // Each case passes only if the service asks again after the broken first reply.
        Reply("https://api.test/client/versions", "", $"[{entries}]"); // the first request fails
        var service = new ClientVersionService(_adapter, new ProjectConfig(), new ServiceAddresses(), _test.Host.Texts, _test.Host.Tasks);
        Assert.Equal(expected, _test.Finish(service.CheckAsync(default)));
    }

    [Fact]
    public void A_false_certificate_is_told_at_once()
    {
        // A second request would get the empty list, so Untrusted shows that the service did not
        // go on to use it.
        Reply("https://api.test/client/versions", "false", "[]");
        var service = new ClientVersionService(_adapter, new ProjectConfig(), new ServiceAddresses(), _test.Host.Texts, _test.Host.Tasks);
        Assert.Equal(EClientVersionStatus.Untrusted, _test.Finish(service.CheckAsync(default)));
    }

    [Fact]
    public void Content_comes_from_the_first_source_that_answers()
    {
        // Entries are trimmed, lose their closing slashes and are sorted by priority. The third is
        // the same as the second after that, so two sources remain, with a.test first.
        Reply("https://api.test/client/cdn",
            "[{\"url\":\" https://b.test/ \",\"priority\":2},{\"url\":\"https://a.test\",\"priority\":1},{\"url\":\"https://a.test//\",\"priority\":3}]");
        // Two broken connections, then a 404, which counts as an answer because it proves that the
        // server can be reached.
        Reply("https://b.test/", "", "", "404"); // any answer will do
        var router = new CdnRouter(_adapter, _test.Host.Http, _test.Host.Assets, _test.Host.Tasks);
        var probes = new List<string>();
        router.Probed += probe => probes.Add(probe.Source);

        _test.Finish(router.ResolveAsync(default));
        Assert.Equal(["https://a.test", "https://b.test"], router.Sources);
        // a.test has no reply and is given up after five probes; b.test succeeds with its third.
        Assert.Equal((5, 3), (probes.Count(source => source.Contains("a.test")), probes.Count(source => source.Contains("b.test"))));
        Assert.Equal((true, "https://b.test"), (router.IsResolved, router.ActiveSource));
        // A known source is recognised regardless of case and replaced by the active one, while
        // the path stays. Addresses of other hosts are left alone.
        Assert.Equal("https://b.test/x.zip", router.Rewrite("HTTPS://A.test/x.zip"));
        Assert.Equal("https://elsewhere.test/x.zip", router.Rewrite("https://elsewhere.test/x.zip"));
    }

    /// <summary>One after the other; the last one stays. An empty one stands for a broken connection.</summary>
    private void Reply(string url, params string[] answers) => _answers[url] = new(answers);

    /// <summary>
    /// Turns the stored text into a reply: most texts are the body of a 200, while the empty one,
    /// "false" and "404" stand for failures.
    /// </summary>
    private HttpResponseMessage Answer(string url)
    {
        if (!_answers.TryGetValue(url, out var answers))
            throw new HttpRequestException("out of reach");

        // Takes replies off the queue until one is left, which then serves all later requests.
        // Reply therefore needs at least one answer, since Peek throws on an empty queue.
        var answer = answers.Count > 1 ? answers.Dequeue() : answers.Peek();
        return answer switch
        {
            "" => throw new HttpRequestException("broken"),
            "false" => throw new HttpRequestException("", new AuthenticationException()),
            "404" => FakeBackend.Response(HttpStatusCode.NotFound, ""),
            _ => FakeBackend.Response(HttpStatusCode.OK, answer),
        };
    }
}
