using Korvane.LocalWorld;
using Quillon;
using Quillon.Network;

namespace Korvane.CommandLine;

/// <summary>Names of what may go wrong, for <c>--fault old-version,slow</c>: the world's, and two of the player's own line.</summary>
public static class Faults
{
    private const string BadLine = "bad-line", Offline = "offline";
    private const double OfflineSeconds = 10;

    public static WorldFaults Parse(IEnumerable<string> names)
    {
        var faults = new WorldFaults();
        foreach (var name in names.Except([BadLine, Offline]))
        {
            if (!FaultNames.TrySwitchOn(faults, name))
                throw new ArgumentException($"No fault is called {name}. There are: {string.Join(", ", [BadLine, Offline, .. FaultNames.All])}");
        }

        return faults;
    }

    /// <summary>How bad the client's line to the world is.</summary>
    public static LinkFaults LineOf(IEnumerable<string> names) => names.Contains(BadLine)
        ? new LinkFaults { DelaySeconds = 0.12, JitterSeconds = 0.05, Loss = 0.1, SilentSeconds = 0.4 }
        : LinkFaults.None;

    /// <summary>If it is asked for, the network comes only some time after the start.</summary>
    public static async Task StayOfflineAsync(Host host, IEnumerable<string> names)
    {
        host.App.IsOffline = names.Contains(Offline);
        await host.Tasks.RealDelay(OfflineSeconds);
        host.App.IsOffline = false;
    }
}
