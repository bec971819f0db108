using Quillon;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>After some failures in a row a door stays shut for a while.</summary>
internal sealed class TryLimit(Clock time, int tries, double pauseSeconds)
{
    private const int LongestName = 254; // of an e-mail address; a longer one is nobody's

    private readonly Dictionary<string, (int Failures, double Last)> _doors = new(StringComparer.OrdinalIgnoreCase);
    private double _toSweep;

    public bool IsShut(string door) => Find(door).Failures >= tries;

    /// <summary>The tries that are left.</summary>
    public int Fail(string door)
    {
        if (time.RealTime > _toSweep)
            Sweep();
        var failures = Find(door).Failures + 1;
        _doors[NameOf(door)] = (failures, time.RealTime);
        return Math.Max(0, tries - failures);
    }

    public void Forget(string door) => _doors.Remove(NameOf(door));

    private (int Failures, double Last) Find(string door) =>
        _doors.TryGetValue(NameOf(door), out var state) && time.RealTime - state.Last < pauseSeconds ? state : default;

    private static string NameOf(string door) => door.Length > LongestName ? door[..LongestName] : door;

    /// <summary>Nobody who only tries names fills the memory.</summary>
    private void Sweep()
    {
        _toSweep = time.RealTime + pauseSeconds;
        foreach (var (door, (_, last)) in _doors)
        {
            if (time.RealTime - last >= pauseSeconds)
                _doors.Remove(door);
        }
    }
}
