/*
 * Runs one measuring loop while the lobby view is attached and writes the results into its server
 * list. Attaching starts the loop, a change of the servers replaces it, and detaching cancels it.
 * Each loop owns a token and works on the servers as they were when it began.
 */
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;
using Quillon.Tasks;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Shows how far away the servers are, as long as the lobby is open.</summary>
public sealed class ServerPingPresenter(
    LobbyService lobby, NetworkManagerService network, FrameTasks tasks, IViewService views)
    : Presenter<LobbyView>(views.GetViewProvider<LobbyViewProvider>())
{
    private const double PingRefreshSeconds = 10;

    private readonly ServerPingProbe _probe = new();
    private CancellationTokenSource _measuring = new();

    protected override void Attach(LobbyView view)
    {
        lobby.ServersChanged += Restart;
        Restart();
    }

    protected override void Detach(LobbyView view)
    {
        lobby.ServersChanged -= Restart;
        _measuring.Cancel();
    }

    private void Restart()
    {
        // The old loop must be cancelled before its source is replaced, or it would go on beside
        // the new one with nothing left to stop it.
        _measuring.Cancel();
        _measuring = new CancellationTokenSource();
        MeasureAsync(_measuring.Token).Forget();
    }

    private async Task MeasureAsync(CancellationToken token)
    {
        // Disabled servers and those without an address are left out. If none remain the loop ends
        // at once, and the next change of the servers starts another.
        var servers = lobby.Servers.Where(static server => server is { IsDisabled: false, Ip.Length: > 0 }).ToArray();
        while (servers.Length > 0)
        {
            foreach (var server in servers)
            {
                var ping = await _probe.MeasureAsync(server.Ip, token);
                // A restart may have come during the measurement; this keeps an outdated loop from
                // writing its result.
                token.ThrowIfCancellationRequested();
                // A negative ping means unavailable and must stay negative. Otherwise, at a send
                // rate of 30, a ping of 40 shows as 40 + 33 = 73.
                View?.Servers.SetPing(server.Id, ping < 0 ? ping : ping + SendLatency);
            }

            await tasks.RealDelay(PingRefreshSeconds, token);
        }
    }

    /// <summary>What a message waits on average before it is sent.</summary>
    private int SendLatency => network.Instance is { SendRate: > 0 } manager ? (int)Math.Round(1000.0 / manager.SendRate) : 0;
}
