using Korvane.Game.API;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.Game.Infrastructure.ClientVersioning;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Quillon.Network;
using Quillon.Storage;
using Quillon.Tasks;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>The way from the lobby into a city, or back again with the reason in <see cref="DisconnectReasonHolder"/>.</summary>
public sealed class ServerEntryService(
    AccountPersistentService account, NetworkManagerService network, NetworkClient client, ICurtainService curtain,
    ISceneLoader scenes, DisconnectReasonHolder reasons, FrameTasks tasks, Preferences preferences, AuthorizationService authorization,
    ServiceAddresses services, IClientVersionService versions, HomeWorld? home = null) : IDisposable
{
    private const double ConnectTimeoutSeconds = 20;
    private const float GameSceneLoadProgress = 0.4f;
    private const float PlayerSpawnWaitProgress = 0.55f;
    private const float PlayerSpawnWaitDuration = 8;

    private readonly KnownServers _known = new(preferences);
    private readonly CancellationTokenSource _end = new();

    public bool IsConnecting { get; private set; }

    public void Dispose() => _end.Cancel();

    /// <summary>False when the player is still in the menu.</summary>
    public async Task<bool> EnterAsync(ServerData server, PlayerResponseBase character)
    {
        if (IsConnecting)
            return false;

        account.SetPlayerResponse(character);
        account.CurrentServerId = server.Id;
        account.SaveLastPlayedServer(server.Id);
        account.SaveLastPlayer(server.Id, character.Id);
        IsConnecting = true;
        curtain.Show();
        var isIn = false;
        try
        {
            isIn = await ConnectAsync(server) || await LogInAgainAsync() && await ConnectAsync(server);
        }
        finally
        {
            IsConnecting = false;
            if (!isIn)
                GiveUp();
        }

        if (isIn)
            LoadCity();
        return isIn;
    }

    /// <summary>A world that starts anew has forgotten who was logged in, while they looked at the lobby. It may be of another build now.</summary>
    private async Task<bool> LogInAgainAsync()
    {
        if (!authorization.CanAutoLogin || !reasons.TryTake(EDisconnectReason.AuthFailed))
            return false;

        client.Disconnect();
        var isOutdated = await versions.CheckAsync(_end.Token) == EClientVersionStatus.Outdated;
        if (!isOutdated && (await authorization.AutoLoginAsync()).IsSuccess)
            return true;

        reasons.Set(isOutdated ? EDisconnectReason.VersionMismatch : EDisconnectReason.AuthFailed);
        return false;
    }

    private void GiveUp()
    {
        client.Disconnect();
        reasons.SetIfEmpty(EDisconnectReason.ConnectionLost);
        curtain.Hide();
    }

    private async Task<bool> ConnectAsync(ServerData server)
    {
        var manager = network.Instance!;
        (manager.NetworkAddress, manager.Port, manager.ServerKey) = (server.Ip, server.Port, ExpectedKeyOf(server));
        try
        {
            manager.StartClient();
        }
        catch (Exception e) when (e is System.Net.Sockets.SocketException or ArgumentException)
        {
            Log.Warning($"{server.Name} has no usable address", e);
            return false;
        }

        await tasks.Until(() => client.IsAuthenticated || !client.IsActive, token: _end.Token).AsTask().Within(ConnectTimeoutSeconds);
        CheckIdentity(server, manager.ServerKey);
        return client.IsAuthenticated;
    }

    /// <summary>Only services that have proved who they are can tell the key of a server, and the player's own world can.</summary>
    private bool IsVouchedFor(ServerData server) =>
        server.PublicKey is not null && (home is not null || services.ApiUrl.StartsWith(Uri.UriSchemeHttps, StringComparison.OrdinalIgnoreCase));

    private string? ExpectedKeyOf(ServerData server) =>
        IsVouchedFor(server) ? server.PublicKey : _known.Find(server.Ip, server.Port) ?? server.PublicKey;

    /// <summary>A server that shows another key than expected has heard nothing of us, neither login nor token.</summary>
    private void CheckIdentity(ServerData server, string? expected)
    {
        if (client.ServerKey is not { } shown)
            return;

        if (expected is not null && shown != expected)
            reasons.Set(EDisconnectReason.WrongServer, new DisconnectDetails(
                IsVouchedFor(server) ? "_serverIdentityFalse" : "_serverIdentityChanged", [server.Name], IsLocalizationKey: true));
        if (!IsVouchedFor(server))
            _known.Remember(server.Ip, server.Port, shown); // after the warning it is the player's choice to come again
    }

    /// <summary>Replaces the menu. The bar creeps on while the player waits for a place.</summary>
    private void LoadCity() => scenes.LoadAddressable(
        Constants.Scene.Game,
        () => curtain.ReportProgressPoint(PlayerSpawnWaitProgress, PlayerSpawnWaitDuration),
        progress => curtain.ReportProgress(progress * GameSceneLoadProgress));
}
