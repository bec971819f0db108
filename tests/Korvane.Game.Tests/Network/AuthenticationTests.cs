/*
 * Checks the server's door: clients send a request, and the game accepts or rejects it through the
 * callbacks given to Bind. TestNetwork calls Authenticate for each host, which builds an
 * authenticator with its own account and reason holder and files both in lists. LogIn gives a
 * client its token and character, and Run lets network time pass. Until Bind is called, the server
 * has to hold early clients back.
 */
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Network.Authentication;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Quillon;
using Quillon.Network;
using Quillon.Testing;

namespace Korvane.Game.Tests.Network;

public sealed class AuthenticationTests : IDisposable
{
    private readonly TestNetwork _network;
    /// <summary>
    /// Filled in the order the hosts are made: index 0 belongs to the server, so the first client
    /// is 1. _reasons follows the same numbering.
    /// </summary>
    private readonly List<AccountPersistentService> _accounts = [];
    private readonly List<DisconnectReasonHolder> _reasons = [];
    private readonly List<string> _heard = [];

    public AuthenticationTests() => _network = new TestNetwork(new NetworkTemplates(), authenticate: Authenticate);

    private ServerAuthenticator Door => (ServerAuthenticator)_network.Server.Authenticator!;

    public void Dispose() => _network.Dispose();

    [Fact]
    public void A_client_waits_for_its_token_and_learns_who_it_is()
    {
        Door.Bind(static _ => { }, (client, request) => Door.Accept(client, request.PlayerId));
        var client = _network.AddClient(ready: false);
        // Three seconds without a token are not enough to make the client ask; the next test shows
        // that it does so in the end.
        _network.Run(3);
        Assert.False(client.IsAuthenticated);

        LogIn(1, 42);
        _network.Run(0.2);
        Assert.True(client.IsAuthenticated);
        Assert.Equal(42u, _accounts[1].ConnectedPlayerId);
    }

    [Fact]
    public void Without_a_token_it_asks_after_all_and_hears_the_server_out()
    {
        Door.Bind(static _ => { }, (client, request) =>
        {
            // The reason goes out before the rejection, so the client has it when the connection
            // ends.
            client.Send(new DisconnectReasonMessage(EDisconnectReason.AuthFailed, $"{request.PlayerId}"));
            Door.Reject(client);
        });
        var client = _network.AddClient(ready: false);

        _network.RunUntil(() => !client.IsActive, seconds: 12);
        Assert.True(_reasons[1].TryConsume(out var reason, out var details));
        // No character was set, so the request carried PlayerId 0, which comes back as the text
        // "0".
        Assert.Equal((EDisconnectReason.AuthFailed, "0"), (reason, details.Value));
    }

    [Fact]
    public void Who_comes_too_early_is_kept_in_order_and_the_65th_is_sent_away()
    {
        for (var i = 1; i <= 65; i++)
        {
            _network.AddClient(ready: false);
            LogIn(i, (uint)i);
        }

        _network.Run(2);
        // Clients counts from zero, so 64 is the 65th, and index 2 below is client 3, who leaves
        // while waiting.
        Assert.False(_network.Clients[64].IsActive);
        _network.Clients[2].Disconnect();
        _network.Run(0.2);

        Door.Bind(client => _heard.Add($"opened {client.Id}"), (_, request) => _heard.Add($"asked {request.PlayerId}"));
        // Of 65 one was refused and one left, so 63 remain, each with an opening and a request.
        // Nothing runs in between: Bind itself has to replay them.
        Assert.Equal(63 * 2, _heard.Count);
        Assert.Equal(["opened 1", "opened 2", "opened 4"], _heard[..3]);
        // All 63 openings come first, so the requests begin at index 63.
        Assert.Equal(["asked 1", "asked 2", "asked 4"], _heard[63..66]);
    }

    private ServerAuthenticator Authenticate(Host host)
    {
        _accounts.Add(new AccountPersistentService(host.Credentials, host.Preferences));
        _reasons.Add(new DisconnectReasonHolder());
        var door = new GameObject("Door");
        host.Scenes.Active.Add(door);
        var authenticator = door.Add<ServerAuthenticator>();
        authenticator.Construct(_accounts[^1], _reasons[^1]);
        return authenticator;
    }

    private void LogIn(int client, uint character)
    {
        _accounts[client].Token = "token";
        _accounts[client].SetPlayerResponse(new PlayerResponseBase { Id = character });
    }
}
