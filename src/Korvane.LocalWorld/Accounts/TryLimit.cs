using Quillon;

namespace Korvane.LocalWorld.Accounts;

/// <summary>After some failures in a row a door stays shut for a while.</summary>
internal sealed class TryLimit(Clock time, int tries, double pauseSeconds)
{
    private readonly Dictionary<string, (int Failures, double Last)> _doors = new(StringComparer.OrdinalIgnoreCase);

    public bool IsShut(string door) => Find(door).Failures >= tries;

    /// <summary>The tries that are left.</summary>
    public int Fail(string door)
    {
        var failures = Find(door).Failures + 1;
        _doors[door] = (failures, time.RealTime);
        return Math.Max(0, tries - failures);
    }

    public void Forget(string door) => _doors.Remove(door);

    private (int Failures, double Last) Find(string door) =>
        _doors.TryGetValue(door, out var state) && time.RealTime - state.Last < pauseSeconds ? state : default;
}
