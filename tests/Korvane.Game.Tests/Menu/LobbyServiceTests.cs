/*
 * Checks what the lobby makes of the lists of servers and characters, above all when the
 * characters can't be read. The list of servers is the same in each test, while _list decides the
 * answer to other requests. Tests set _list, let LoadServersAsync finish and then look at
 * IsConnected and SelectedCharacter. Account data lives in the host's credentials and preferences,
 * from which a further lobby can be opened.
 */
using System.Net;
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Tests.API;
using Korvane.Game.Tests.Notices;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class LobbyServiceTests : IDisposable
{
    private readonly TestHost _test;
    private readonly AccountPersistentService _account;
    private readonly LobbyService _lobby;
    /// <summary>
    /// Read anew at each request, so a test can change it between two loads. It has to be set
    /// before the first one.
    /// </summary>
    private (int Status, string Text) _list; // of characters, as the back end answers

    public LobbyServiceTests()
    {
        _test = new TestHost(options => options with
        {
            Http = new FakeBackend(request => Task.FromResult(request.Url.EndsWith("/servers")
                ? FakeBackend.Response(HttpStatusCode.OK, "{\"data\":[{\"id\":1,\"is_active\":true}]}")
                : FakeBackend.Response((HttpStatusCode)_list.Status, _list.Text))),
        });
        _account = new AccountPersistentService(_test.Host.Credentials, _test.Host.Preferences);
        _lobby = Open(_account);
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// An empty list is a valid answer and means a new player. A page of HTML with status 200
    /// isn't, nor is a refusal: the servers are known in both cases, but the lobby doesn't count as
    /// connected.
    /// </summary>
    [Theory]
    [InlineData(200, "{\"data\":[]}", true, Label = "somebody new, who is asked for a name")]
    [InlineData(200, "<html>Please log in to this network</html>", false)]
    [InlineData(429, "{\"error\":\"too_many_requests\"}", false)]
    public void Whose_characters_cant_be_read_is_not_taken_for_somebody_new(int status, string characters, bool isConnected)
    {
        _list = (status, characters);
        _test.Finish(_lobby.LoadServersAsync());

        Assert.Equal((true, isConnected), (_lobby.AreServersKnown, _lobby.IsConnected));
    }

    [Fact]
    public void Characters_once_known_are_kept_for_their_own_account_only()
    {
        _account.SaveCredentials(new("ada_lark", "", "nine bowls"));
        _list = (200, "{\"data\":[{\"id\":3}]}");
        _test.Finish(_lobby.LoadServersAsync());
        _list = (429, "{\"error\":\"too_many_requests\"}");
        _test.Finish(_lobby.LoadServersAsync());
        Assert.Equal((true, 3u), (_lobby.IsConnected, _lobby.SelectedCharacter?.Id));

        // Now another account is current while the back end still refuses. Character 3, kept a
        // moment ago, must not be offered to it.
        _account.SaveCredentials(new("tom_reed", "", "ten plates"));
        _test.Finish(_lobby.LoadServersAsync());
        Assert.Equal((false, null), (_lobby.IsConnected, _lobby.SelectedCharacter));
    }

    [Fact]
    public void Who_was_played_last_is_offered_again_also_after_a_sudden_end()
    {
        // Character 4 is the second in the list, so merely picking the first wouldn't pass.
        _account.SaveLastPlayer(1, 4);
        _list = (200, "{\"data\":[{\"id\":3},{\"id\":4}]}");
        // Reads the file afresh while the host is still running and hasn't been closed. The last
        // player must therefore already be on disk.
        var kept = new Preferences(Path.Combine(_test.Host.Options.DataFolder, "preferences.json"));
        var lobby = Open(new AccountPersistentService(_test.Host.Credentials, kept));
        _test.Finish(lobby.LoadServersAsync());
        Assert.Equal(4u, lobby.SelectedCharacter?.Id);
    }

    private LobbyService Open(AccountPersistentService account) => new(
        new ClientNetAdapter(account, new ServiceAddresses(), _test.Host.Http, _test.Host.App), account, new TestTexts(),
        new MenuConfig<LobbyPresenterConfig>(new ReadyConfigs()));
}
