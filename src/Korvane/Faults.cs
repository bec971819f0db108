using Korvane.LocalWorld;

namespace Korvane;

/// <summary>Names of what may go wrong, for <c>--fault old-version,slow</c>.</summary>
public static class Faults
{
    private static readonly Dictionary<string, Action<WorldFaults>> All = new()
    {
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
            if (!All.TryGetValue(name, out var apply))
                throw new ArgumentException($"No fault is called {name}. There are: {string.Join(", ", All.Keys)}");
            apply(faults);
        }

        return faults;
    }
}
