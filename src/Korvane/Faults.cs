/*
 * Turns the names of faults into settings, Parse for the world and LineOf for the client's line.
 * Both can be given the same names: Parse accepts the line's fault but does nothing for it, and
 * LineOf ignores all names but that one.
 */
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.LocalWorld;
using Quillon.Network;

namespace Korvane;

/// <summary>Names of what may go wrong, for <c>--fault old-version,slow</c>.</summary>
public static class Faults
{
    private const string BadLine = "bad-line";

    /// <summary>
    /// Each entry changes the one WorldFaults it is given, so several names add up, and a name
    /// given twice does no more than once. A new fault needs only an entry here.
    /// </summary>
    private static readonly Dictionary<string, Action<WorldFaults>> All = new()
    {
        [BadLine] = static _ => { }, // not the world's fault, see LineOf
        ["full"] = faults => faults.Refusal = EDisconnectReason.ServerFull,
        ["old-version"] = faults => faults.MinimumVersion = "99.0.0",
        ["silent"] = faults => faults.IsSilent = true,
        ["no-sources"] = faults => faults.HasNoSources = true,
        ["slow"] = faults => faults.BytesPerSecond = 200_000,
        ["broken"] = faults => faults.BrokenDownloads = 6,
        ["expired"] = faults => faults.ExpiredLogins = 1,
        ["accept-late"] = faults => faults.AcceptDelaySeconds = 25,
        ["no-offer"] = faults => faults.WithholdsSpawnOffers = true,
    };

    public static WorldFaults Parse(IEnumerable<string> names)
    {
        var faults = new WorldFaults();
        foreach (var name in names)
        {
            // An unknown name stops everything, so a typing error can't pass for a run without
            // faults.
            if (!All.TryGetValue(name, out var apply))
                throw new ArgumentException($"No fault is called {name}. There are: {string.Join(", ", All.Keys)}");
            apply(faults);
        }

        return faults;
    }

    /// <summary>How bad the client's line to the world is.</summary>
    public static LinkFaults LineOf(IEnumerable<string> names) => names.Contains(BadLine)
        ? new LinkFaults { DelaySeconds = 0.12, JitterSeconds = 0.05, Loss = 0.1 }
        : LinkFaults.None;
}
