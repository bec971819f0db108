using Quillon;
using Quillon.Desktop;

namespace Korvane;

/// <summary>
/// Keeps memory small. Streaming leaves large arrays behind, and the collector by itself would let them pile up to the
/// size of everything that lives.
/// </summary>
internal sealed class Housekeeping(Host host)
{
    private const long MostGarbage = 32 << 20;
    private const double SecondsBetweenLooks = 0.2;

    private long _least = long.MaxValue; // since the last collection
    private double _nextLook;
    private bool _wasBusy;

    public void Update()
    {
        // What only the loading needed goes while nobody moves yet.
        if (_wasBusy && !host.App.IsBusy)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            NativeHeap.GiveBack();
        }

        _wasBusy = host.App.IsBusy;
        if (host.Time.RealTime < _nextLook)
            return;

        _nextLook = host.Time.RealTime + SecondsBetweenLooks;
        var used = GC.GetTotalMemory(forceFullCollection: false);
        _least = Math.Min(_least, used);
        if (used - _least < (_wasBusy ? 2 : 1) * MostGarbage)
            return;

        _least = used;
        ThreadPool.UnsafeQueueUserWorkItem(static _ => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false), null);
    }
}
