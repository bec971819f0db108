using System.Net;
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Tests.API;
using Korvane.Game.Tests.Notices;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class LobbyServiceTests
{
    [Theory]
    [InlineData(200, "{\"data\":[]}", true, Label = "somebody new, who is asked for a name")]
    [InlineData(200, "<html>Please log in to this network</html>", false)]
    [InlineData(429, "{\"error\":\"too_many_requests\"}", false)]
    [InlineData(429, "{\"error\":\"too_many_requests\"}", true, "{\"data\":[{\"id\":3}]}", Label = "somebody known, who plays on")]
    public void Whose_characters_cant_be_read_is_not_taken_for_somebody_new(int status, string characters, bool isConnected, string? before = null)
    {
        var list = before is null ? null : FakeBackend.Response(HttpStatusCode.OK, before);
        using var test = new TestHost(options => options with
        {
            Http = new FakeBackend(request => Task.FromResult(request.Url.EndsWith("/servers")
                ? FakeBackend.Response(HttpStatusCode.OK, "{\"data\":[{\"id\":1,\"is_active\":true}]}")
                : list ?? FakeBackend.Response((HttpStatusCode)status, characters))),
        });
        var account = new AccountPersistentService(test.Host.Credentials, test.Host.Preferences);
        var adapter = new ClientNetAdapter(account, new ServiceAddresses(), test.Host.Http, test.Host.App);
        var lobby = new LobbyService(adapter, account, new TestTexts(), new MenuConfig<LobbyPresenterConfig>(new ReadyConfigs()));

        test.Finish(lobby.LoadServersAsync());
        list = null;
        test.Finish(lobby.LoadCharactersAsync());

        Assert.Equal((true, isConnected), (lobby.AreServersKnown, lobby.IsConnected));
    }
}
