/*
 * Remembers when each address passed, and lets it through again only while fewer than the allowed
 * number of those passes are younger than an hour.
 */
using Quillon;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>Lets so many through in any hour for each address.</summary>
internal sealed class HourLimit(Clock time, int most)
{
    private const double Hour = 3600;

    private readonly Dictionary<string, Queue<double>> _passed = [];

    public bool TryPass(string address)
    {
        Forget();
        if (!_passed.TryGetValue(address, out var times))
            _passed.Add(address, times = []);
        // Refusals are not recorded, so asking again does not lengthen the wait.
        if (times.Count >= most)
            return false;

        times.Enqueue(time.RealTime);
        return true;
    }

    private void Forget()
    {
        foreach (var (address, times) in _passed)
        {
            // The oldest time comes first, so the loop may stop at the first recent one.
            while (times.TryPeek(out var first) && time.RealTime - first >= Hour)
                times.Dequeue();
            if (times.Count == 0)
                _passed.Remove(address);
        }
    }
}
