using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.Authentication;

/// <summary>On a client: says who plays. On a server: holds newcomers back until somebody answers them.</summary>
public sealed partial class ServerAuthenticator : NetworkAuthenticator
{
    private const double CredentialsWaitSeconds = 10;

    private AccountPersistentService _account = null!; // Construct fills it before a client starts
    private DisconnectReasonHolder _disconnectReasonHolder = null!; // like the account

    private bool HasCredentials => _account.PlayerId != 0 && !string.IsNullOrEmpty(_account.Token);

    public void Construct(AccountPersistentService account, DisconnectReasonHolder disconnectReasonHolder) =>
        (_account, _disconnectReasonHolder) = (account, disconnectReasonHolder);

    protected override void OnStartClient()
    {
        var client = Host.Get<NetworkClient>();
        client.Handle<AuthResponseMessage>(OnAuthResponseMessage, needsAuthentication: false);
        client.Handle<DisconnectReasonMessage>(OnDisconnectReasonReceived, needsAuthentication: false);
    }

    protected override void OnStopClient()
    {
        var client = Host.Get<NetworkClient>();
        client.Unhandle<AuthResponseMessage>();
        client.Unhandle<DisconnectReasonMessage>();
    }

    protected override void OnClientAuthenticate() => Host.Tasks.Detach(SendAuthRequestAsync());

    /// <summary>Whoever is still without a token after the wait asks anyway: the server knows what to answer.</summary>
    private async Task SendAuthRequestAsync()
    {
        var client = Host.Get<NetworkClient>();
        var connection = client.Connection;
        var deadline = Host.Time.RealTime + CredentialsWaitSeconds;
        while (!HasCredentials && Host.Time.RealTime < deadline)
        {
            await Host.Tasks.NextFrame();
            if (client.Connection != connection)
                return;
        }

        client.Send(new AuthRequestMessage(
            AuthProtocol.Version, _account.PlayerId, _account.Token, ClientVersion.Current, Host.App.Platform));
    }

    private void OnAuthResponseMessage(AuthResponseMessage message)
    {
        _account.ConnectedPlayerId = message.PlayerId;
        ClientAccept();
    }

    /// <summary>The server waits for those who haven't heard it yet, so whoever has hangs up.</summary>
    private void OnDisconnectReasonReceived(DisconnectReasonMessage message)
    {
        _disconnectReasonHolder.Set(message.Reason, DisconnectDetails.Decode(message.Details));
        ClientReject();
    }
}
