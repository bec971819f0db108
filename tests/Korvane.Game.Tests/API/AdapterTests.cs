/*
 * Runs ClientNetAdapter against a fake back end and checks what it sends, what it makes of the
 * answers and what becomes of the account's token. The constructor wires the fake into a TestHost,
 * whose HTTP client the adapter uses. A test fills _answers by route, lets Finish run the call to
 * its end, and then looks at the result, the token or the last recorded request.
 */
using System.Net;
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Infrastructure.Account;
using Quillon.Testing;

namespace Korvane.Game.Tests.API;

public sealed class AdapterTests : IDisposable
{
    /// <summary>
    /// The key is what follows "/api/" in the address. A route without an entry is answered with
    /// 500 and an empty body.
    /// </summary>
    private readonly Dictionary<string, (int Status, string Body)> _answers = [];
    private readonly FakeBackend _backend;
    private readonly TestHost _test;
    private readonly AccountPersistentService _account;
    private readonly ClientNetAdapter _adapter;

    public AdapterTests()
    {
        _backend = new FakeBackend(request =>
        {
            // The table is read when a request comes in, so a test can still add or change answers
            // after the adapter has been built.
            var (status, body) = _answers.GetValueOrDefault(request.Url.Split("/api/")[1], (500, ""));
            return Task.FromResult(FakeBackend.Response((HttpStatusCode)status, body));
        });
        _test = new TestHost(options => options with { Http = _backend });
        var host = _test.Host;
        _account = new AccountPersistentService(host.Credentials, host.Preferences);
        _adapter = new ClientNetAdapter(_account, new ServiceAddresses(), host.Http, host.App);
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// The status is 200 in each case, so the body alone decides: a token is stored, an error gives
    /// an answer but no token, and anything else gives null.
    /// </summary>
    [Theory]
    [InlineData("{\"access_token\":\"t\",\"expires_in\":60}", true, "t")]
    [InlineData("{\"error\":\"bad_credentials\"}", true, "", Label = "a refusal reaches the caller")]
    [InlineData("{\"expires_in\":60}", false, "", Label = "neither token nor error is no answer")]
    [InlineData("<html>", false, "", Label = "a broken answer is none")]
    public void Log_in(string body, bool hasAnswer, string token)
    {
        _answers["auth/login"] = (200, body);
        Assert.Equal(hasAnswer, _test.Finish(_adapter.LoginAsync("ada_lark", "secret")) is not null);
        Assert.Equal(token, _account.Token);
    }

    [Fact]
    public void The_login_carries_the_solved_riddle_and_goes_without_when_there_is_none()
    {
        // The challenge route has no entry yet and fails with 500, so the login must go out
        // without the proof, not even as empty fields.
        _answers["auth/login"] = (200, "{}");
        _test.Finish(_adapter.LoginAsync("ada_lark", "secret"));
        Assert.Equal("{\"login\":\"ada_lark\",\"password\":\"secret\"}", _backend.Requests[^1].Body);

        _answers["auth/pow/challenge"] = (200, "{\"challenge_id\":\"c1\",\"seed\":\"s\",\"difficulty\":8}");
        _test.Finish(_adapter.LoginAsync("ada_lark", "secret"));
        // The login is the last request because the riddle is fetched before it. The nonce is
        // worked out by the client, so only its presence is checked.
        Assert.Contains("\"challenge_id\":\"c1\",\"nonce\":\"", _backend.Requests[^1].Body);
    }

    [Fact]
    public void A_registration_without_proof_leaves_its_names_out()
    {
        _answers["auth/registration"] = (200, "{\"access_token\":\"t\"}");
        _test.Finish(_adapter.RegistrationAsync(new RegistrationData { Login = "ada_lark", Email = "ada@korvane.test", Country = "1" }));
        var body = _backend.Requests[^1].Body;
        // An unset phone model is still written as null, so leaving out the nonce is a rule for
        // the proof and not for empty values in general.
        Assert.Contains("\"phone_model\":null,\"country\":\"1\",\"hash_key\":\"", body);
        Assert.DoesNotContain("nonce", body);
    }

    /// <summary>
    /// Without a token the result is false even though the server would say 200. A 204 is a success
    /// in HTTP, yet the session stays and the token is kept.
    /// </summary>
    [Theory]
    [InlineData("", 200, false, "", Label = "nobody is logged in")]
    [InlineData("t", 200, true, "")]
    [InlineData("t", 204, false, "t", Label = "only a clear yes ends the session")]
    public void Log_out(string token, int status, bool expected, string left)
    {
        _answers["auth/logout"] = (status, "");
        _account.Token = token;
        Assert.Equal(expected, _test.Finish(_adapter.LogoutAsync()));
        Assert.Equal(left, _account.Token);
    }

    [Fact]
    public void A_refused_token_is_named_before_the_caller_hears_of_it()
    {
        var refused = new List<string>();
        _adapter.Unauthorized += refused.Add;
        _answers["users/me"] = (401, "");
        _account.Token = "old";
        // The call throws to its caller, and the list below shows that the event was raised once,
        // with the token that was refused.
        Assert.Throws<ApiUnauthorizedException>(() => _test.Finish(_adapter.GetAccountAsync()));
        Assert.Equal(["old"], refused);
        Assert.Equal("Bearer old", _backend.Requests[^1].Authorization);
    }
}
