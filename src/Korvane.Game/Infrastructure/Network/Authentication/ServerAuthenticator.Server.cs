/*
 * Server half of the authenticator: hands new connections and their authentication requests to the
 * two handlers given to Bind, whose side answers through Accept or Reject. While no handlers are
 * bound, both kinds wait in lists of limited length, and Bind replays them, connections before
 * requests. Unbind goes back to waiting, and stopping the server drops whatever still waits.
 */
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.Authentication;

public sealed partial class ServerAuthenticator
{
    private const int MaxBufferedConnections = 64;

    private readonly List<ClientConnection> _bufferedConnections = [];
    private readonly List<BufferedAuthRequest> _bufferedRequests = [];
    private Action<ClientConnection>? _connectionOpened;
    private Action<ClientConnection, AuthRequestMessage>? _authenticationRequested;

    /// <summary>Both handlers first hear of those who came before.</summary>
    public void Bind(Action<ClientConnection> connectionOpened, Action<ClientConnection, AuthRequestMessage> authenticationRequested)
    {
        // Stored before the replay, so whatever arrives while it runs goes straight to the
        // handlers and doesn't change a list that is being enumerated.
        _connectionOpened = connectionOpened;
        _authenticationRequested = authenticationRequested;
        foreach (var connection in _bufferedConnections.Where(static connection => connection.IsAlive()))
            connectionOpened(connection);
        _bufferedConnections.Clear();
        // Requests come second, so the handlers have heard of a waiting connection before they get
        // its request.
        foreach (var request in _bufferedRequests.Where(static request => request.Connection.IsAlive()))
            authenticationRequested(request.Connection, request.Message);
        _bufferedRequests.Clear();
    }

    public void Unbind(Action<ClientConnection> connectionOpened)
    {
        // Delegates are equal when target and method match. An owner that unbinds late, after
        // another has bound, therefore leaves the newer handlers in place.
        if (_connectionOpened == connectionOpened)
            (_connectionOpened, _authenticationRequested) = (null, null);
    }

    public void Accept(ClientConnection connection, uint playerId)
    {
        // The client takes its player id from this message and accepts the connection on its own
        // side only when it arrives.
        connection.Send(new AuthResponseMessage(playerId));
        ServerAccept(connection);
    }

    public void Reject(ClientConnection connection) => ServerReject(connection);

    /// <summary>
    /// The request is what authentication starts from, so it has to be let through on connections
    /// that aren't authenticated yet.
    /// </summary>
    protected override void OnStartServer() =>
        Host.Get<NetworkServer>().Handle<AuthRequestMessage>(OnAuthRequestMessage, needsAuthentication: false);

    protected override void OnStopServer()
    {
        Host.Get<NetworkServer>().Unhandle<AuthRequestMessage>();
        _bufferedConnections.Clear();
        _bufferedRequests.Clear();
    }

    protected override void OnServerAuthenticate(ClientConnection connection)
    {
        if (_connectionOpened is not null)
        {
            _connectionOpened(connection);
            return;
        }

        // The dead go first so that they take no room from the living; with 64 still waiting, the
        // next one is rejected.
        _bufferedConnections.RemoveAll(static waiting => !waiting.IsAlive());
        if (_bufferedConnections.Count < MaxBufferedConnections)
            _bufferedConnections.Add(connection);
        else
            Reject(connection);
    }

    private void OnAuthRequestMessage(ClientConnection connection, AuthRequestMessage message)
    {
        if (_authenticationRequested is not null)
        {
            _authenticationRequested(connection, message);
            return;
        }

        // The same limit as for connections, but counted on its own list.
        _bufferedRequests.RemoveAll(static waiting => !waiting.Connection.IsAlive());
        if (_bufferedRequests.Count < MaxBufferedConnections)
            _bufferedRequests.Add(new BufferedAuthRequest(connection, message));
        else
            Reject(connection);
    }

    private readonly record struct BufferedAuthRequest(ClientConnection Connection, AuthRequestMessage Message);
}
