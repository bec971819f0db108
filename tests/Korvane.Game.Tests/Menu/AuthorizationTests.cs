/*
 * Runs the real account, adapter and login services against a back end made of a table, to check
 * what each answer does to credentials, screens and automatic logins. A request goes by its route:
 * it is noted in _asked, held back by a task in _delays if there is one, and then answered from
 * _answers. A test therefore sets the answers first, calls the service, and lets the host run
 * until the task is done. Events of the service fill _screens and _autoLogins, which show what the
 * menu would have been told.
 */
using System.Collections.Concurrent;
using System.Net;
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Tests.API;
using Korvane.Game.UI.MainMenu;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class AuthorizationTests : IDisposable
{
    private const string Welcome = "{\"access_token\":\"fresh\"}";

    /// <summary>
    /// Keyed by the part of the address after "/api/". A test may replace an entry at any step, and
    /// a route without one is answered with status 500.
    /// </summary>
    private readonly Dictionary<string, (int Status, string Body)> _answers = new()
    {
        ["auth/login"] = (200, Welcome),
        ["auth/registration"] = (200, Welcome),
        ["users/me"] = (200, "{\"data\":[{\"login\":\"ada_lark\"}]}"),
    };

    private readonly Dictionary<string, Task> _delays = [];
    /// <summary>
    /// Requests may be noted from several threads at once, hence the concurrent bag. It keeps no
    /// order, so tests only count or search in it.
    /// </summary>
    private readonly ConcurrentBag<string> _asked = [];
    private readonly TestHost _test;
    private readonly AccountPersistentService _account;
    private readonly ClientNetAdapter _adapter;
    private readonly EarlyLogin _early;
    private readonly AuthorizationService _authorization;
    private readonly List<EMenuViewState> _screens = [];
    private int _autoLogins;

    public AuthorizationTests()
    {
        var backend = new FakeBackend(async request =>
        {
            var route = request.Url.Split("/api/")[1];
            _asked.Add(route);
            // The delay comes before the lookup, so a request held back gets the answer that
            // stands in the table when it is let go.
            await _delays.GetValueOrDefault(route, Task.CompletedTask);
            var (status, body) = _answers.GetValueOrDefault(route, (500, ""));
            return FakeBackend.Response((HttpStatusCode)status, body);
        });
        _test = new TestHost(options => options with { Http = backend });
        var host = _test.Host;
        _account = new AccountPersistentService(host.Credentials, host.Preferences);
        _adapter = new ClientNetAdapter(_account, new ServiceAddresses(), host.Http, host.App);
        // The service shares this EarlyLogin with the tests, so a login begun through _early is
        // one that AutoLoginAsync can find.
        _authorization = new AuthorizationService(_adapter, _account, new AccountService(_adapter, _account), _early = new(_adapter, _account), host.Time);
        _authorization.ViewChangeRequest += _screens.Add;
        _authorization.AutoLoginRequested += () => _autoLogins++;
    }

    public void Dispose()
    {
        // The service goes first, while the host whose clock and network it was given is still
        // there.
        _authorization.Dispose();
        _test.Dispose();
    }

    [Fact]
    public void Who_has_logged_in_is_known_and_stands_in_the_lobby()
    {
        Assert.True(_test.Finish(_authorization.LoginAsync("ada_lark", "nine bowls")).IsSuccess);

        Assert.Equal([EMenuViewState.Lobby], _screens);
        Assert.Equal("ada_lark", _account.Account!.Login);
        Assert.True(_authorization.IsLoggedIn);
    }

    /// <summary>
    /// A good early login is left unfinished, so that the menu meets it under way; a failed one is
    /// finished first, so that its outcome is known. With 503 the second try succeeds, which makes
    /// two requests. After 422 or 401 there is no second request, and the automatic login fails as
    /// well.
    /// </summary>
    [Theory]
    [InlineData(200, Welcome, 1, Label = "the menu waits for the login that is under way")]
    [InlineData(503, "", 2, Label = "one that has failed is worth another")]
    [InlineData(422, "{\"error\":\"bad_credentials\"}", 1, Label = "a wrong password would only be refused again, and few tries are allowed")]
    [InlineData(401, "", 1, Label = "so would one that is refused this way")]
    public void Who_comes_back_is_logged_in_while_the_menu_loads(int status, string answer, int logins)
    {
        _account.SaveCredentials(new CredentialsData("ada_lark", "ada@lark.example", "nine bowls"));
        _answers["auth/login"] = (status, answer);
        var login = _early.BeginAsync();
        if (status != 200)
            _test.Finish(login);
        // From here on any new request would succeed, so a failure below can only come from the
        // early login's own result.
        _answers["auth/login"] = (200, Welcome);

        Assert.Equal(logins == 2 || status == 200, _test.Finish(_authorization.AutoLoginAsync()).IsSuccess);

        Assert.Equal(logins, _asked.Count(static route => route == "auth/login"));
        Assert.Equal("ada@lark.example", _account.Email);
    }

    /// <summary>
    /// On this route a 401 means wrong credentials, with or without a body, and must not start the
    /// renewal that a lapsed session gets. A status of 200 isn't enough either: without a token the
    /// login fails.
    /// </summary>
    [Theory]
    [InlineData(422, "{\"error\":\"bad_credentials\"}", "_apiErrorBadCredentials")]
    [InlineData(401, "{\"error\":\"bad_credentials\"}", "_apiErrorBadCredentials", Label = "this status means a lapsed token elsewhere")]
    [InlineData(401, "", "_apiErrorBadCredentials")]
    [InlineData(422, "{\"error\":\"too_many_requests\"}", "_hintTooManyRequests")]
    [InlineData(422, "{\"errors\":{\"login\":[\"no\"]}}", "_apiErrorIncorrectValue")]
    [InlineData(200, "{}", "_apiErrorServer", Label = "neither token nor error")]
    [InlineData(503, "", "_apiErrorServer")]
    public void A_refused_login_has_a_reason_and_changes_nothing(int status, string body, string key)
    {
        _answers["auth/login"] = (status, body);

        Assert.Equal(key, _test.Finish(_authorization.LoginAsync("ada_lark", "nine bowls")).ErrorKey);

        Assert.Empty(_screens);
        Assert.Equal(0, _autoLogins);
        Assert.False(_account.HasCredentials());
    }

    [Fact]
    public void A_lapsed_session_is_renewed_by_itself_but_not_again_and_again()
    {
        _test.Finish(_authorization.LoginAsync("ada_lark", "nine bowls"));
        _answers["users/servers"] = (401, "");

        Lapse();
        Assert.Equal(EMenuViewState.Authorization, _screens[^1]);
        Assert.Equal(1, _autoLogins);

        // Logging in again doesn't by itself permit another renewal. The lapse that follows at
        // once leaves the count at 1, and only the one after 20 more seconds raises it to 2.
        _test.Finish(_authorization.AutoLoginAsync());
        Lapse();
        Assert.Equal(1, _autoLogins);

        _test.Frames(1, seconds: 20);
        _test.Finish(_authorization.AutoLoginAsync());
        Lapse();
        Assert.Equal(2, _autoLogins);
    }

    /// <summary>
    /// Both are started before either is finished. The first then has to report failure although
    /// the back end accepts it, and the lobby is shown once, not twice.
    /// </summary>
    [Fact]
    public void Of_two_logins_at_once_the_later_one_is_remembered()
    {
        var (first, second) = (_authorization.LoginAsync("old_lark", "nine bowls"), _authorization.LoginAsync("ada_lark", "nine bowls"));

        Assert.Equal((false, true), (_test.Finish(first).IsSuccess, _test.Finish(second).IsSuccess));
        Assert.Equal("ada_lark", _account.Login);
        Assert.Equal([EMenuViewState.Lobby], _screens);
    }

    [Fact]
    public void A_login_that_was_overtaken_brings_nobody_into_its_account()
    {
        var late = new TaskCompletionSource();
        _delays["auth/login"] = late.Task;
        var first = _authorization.LoginAsync("old_lark", "nine bowls");
        // The login must have reached the back end before the registration starts, otherwise
        // nothing would be overtaken.
        _test.RunUntil(() => _asked.Contains("auth/login"));
        _answers["auth/registration"] = (200, "{\"access_token\":\"newcomer\"}");
        Assert.True(_test.Finish(_authorization.AccountCreateSecondStepAsync("ada_lark", "ada@korvane.test", "nine bowls", "nine bowls")).IsSuccess);

        // The late answer carries the token "fresh". Had it been taken, it would have replaced
        // "newcomer".
        late.SetResult();
        _test.Finish(first);

        Assert.Equal("newcomer", _account.Token);
    }

    [Fact]
    public void A_late_answer_to_the_old_token_leaves_the_new_one_alone()
    {
        _test.Finish(_authorization.LoginAsync("ada_lark", "nine bowls"));
        _account.Token = "old";
        _answers["users/servers"] = (401, "");
        // The request starts under the old token, and the new one is set before the host runs on.
        // The 401 thus concerns a token no longer in use and must neither clear the new one nor
        // ask for a login.
        var request = _adapter.GetServersListAsync();
        _account.Token = "new";

        _test.RunUntil(() => request.IsCompleted);

        Assert.Equal("new", _account.Token);
        Assert.Equal(0, _autoLogins);
    }

    /// <summary>
    /// The refusal comes with status 401 while an older account is still logged in. Taken for a
    /// lapsed session, it would lead to an automatic login with the old credentials.
    /// </summary>
    [Fact]
    public void Whoever_registers_never_ends_up_in_an_older_account()
    {
        _test.Finish(_authorization.LoginAsync("old_lark", "nine bowls"));
        _answers["auth/registration"] = (401, "{\"error\":\"account_already_exists\"}");

        var response = _test.Finish(_authorization.AccountCreateSecondStepAsync("ada_lark", "ada@korvane.test", "nine bowls", "nine bowls"));

        Assert.Equal("_apiErrorAccountExists", response.ErrorKey);
        Assert.Equal(0, _autoLogins);
    }

    /// <summary>
    /// A 401 counts as logged out, since there is no session left to end. After a 500 the lobby
    /// stays and the credentials are kept.
    /// </summary>
    [Theory]
    [InlineData(200, true)]
    [InlineData(401, true, Label = "the session had ended before")]
    [InlineData(500, false)]
    public void Log_out(int status, bool isOut)
    {
        _test.Finish(_authorization.LoginAsync("ada_lark", "nine bowls"));
        _answers["auth/logout"] = (status, "{}");

        Assert.Equal(isOut, _test.Finish(_authorization.LogoutAsync()));

        Assert.Equal(isOut ? EMenuViewState.Welcome : EMenuViewState.Lobby, _screens[^1]);
        Assert.Equal(isOut, !_account.HasCredentials());
        Assert.Equal(0, _autoLogins);
    }

    /// <summary>
    /// Needs a 401 set for "users/servers" beforehand. The call is expected to fail, so it is only
    /// waited for, and the exception is then taken out of the AggregateException in which a task
    /// wraps it.
    /// </summary>
    private void Lapse()
    {
        var request = _adapter.GetServersListAsync();
        _test.RunUntil(() => request.IsCompleted);
        Assert.IsType<ApiUnauthorizedException>(request.Exception?.InnerException);
    }
}
