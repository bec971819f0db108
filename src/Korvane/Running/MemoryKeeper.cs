using Autofac.Core;
using Korvane.Content.Delivery;
using Quillon;
using Quillon.Desktop;
using Quillon.Network;

namespace Korvane.Running;

/// <summary>
/// Keeps memory small. Streaming leaves large arrays behind, and the collector by itself would let them pile up, and keep
/// their room long after.
/// </summary>
internal sealed class MemoryKeeper : IDisposable
{
    private const long MostGarbage = 9 << 20;

    /// <summary>The collector gives room back to the system when it has lain empty through this many collections.</summary>
    private const int RoundsToGiveBack = 6;

    private const int LooksInRound = 4;

    /// <summary>Room goes back only after so many looks with less allocated than this: in a fast drive it is needed again at once.</summary>
    private const int CalmLooks = 12, CalmBytes = 2 << 20;

    /// <summary>After a jump across the city all processors build cells, and garbage piles up many times as fast.</summary>
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(250), BetweenLooksInJump = TimeSpan.FromMilliseconds(40);

    private readonly Host _host;
    private readonly PeriodicTimer _looks = new(BetweenLooks);
    private bool _wasBusy, _wasStocking, _isJumping;
    private volatile bool _isRestDue; // what lies empty in the C library's heap should go back

    public MemoryKeeper(Host host)
    {
        _host = host;
        host.Loop.Add(FramePhase.EndOfFrame, SweepAfterLoading);
        host.Tasks.Detach(Task.Run(WatchAsync));
    }

    public void Dispose() => _looks.Dispose();

    /// <summary>What only the first build or the loading needed goes while nobody moves yet. After other waits the room is needed again at once.</summary>
    private void SweepAfterLoading()
    {
        var isStocking = _host.TryGet<DeliveredStock>(out var stock) && stock.Progress is not null;
        if (_wasStocking && !isStocking)
            Sweep();
        if (_wasBusy != _host.App.IsBusy)
            FollowCurtain(isDown: _host.App.IsBusy);
        (_wasBusy, _wasStocking) = (_host.App.IsBusy, isStocking);
        if (_isRestDue)
            _isRestDue = !NativeHeap.TryGiveBackBesidePictures();
    }

    private void FollowCurtain(bool isDown)
    {
        var isInCity = _host.TryGet<NetworkClient>(out var client) && client.LocalPlayer is not null;
        _isJumping = isInCity && isDown;
        _looks.Period = _isJumping ? BetweenLooksInJump : BetweenLooks;
        if (_isJumping)
            NativeHeap.GiveBack();
        else if (isInCity)
            Sweep();
    }

    private void Sweep()
    {
        _host.Assets.Readers.ForgetClasses();
        ReflectionCacheSet.Shared.Clear(); // the scopes are built
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.GiveBack();
    }

    private async Task WatchAsync()
    {
        var (least, looksLeft) = (long.MaxValue, 0); // since the last collection; until the last round
        var (allocated, calmLooks) = (0L, 0);
        while (await _looks.WaitForNextTickAsync())
        {
            var used = GC.GetTotalMemory(forceFullCollection: false);
            least = Math.Min(least, used);
            calmLooks = GC.GetTotalAllocatedBytes() - allocated < CalmBytes ? calmLooks + 1 : 0;
            allocated = GC.GetTotalAllocatedBytes();
            if (used - least > MostGarbage * (_wasBusy ? 2 : 1))
            {
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: _isJumping); // or the builders would outrun it
                (least, looksLeft) = (GC.GetTotalMemory(forceFullCollection: false), RoundsToGiveBack * LooksInRound);
            }
            else if (!_wasBusy && calmLooks == 0)
            {
                GC.Collect(1); // a little at a time, since a frame waits for all that survives
            }
            else if (!_wasBusy && calmLooks >= CalmLooks && looksLeft > 0)
            {
                GC.Collect(--looksLeft % LooksInRound == 0 ? GC.MaxGeneration : 0, GCCollectionMode.Forced, blocking: false);
                _isRestDue |= looksLeft == 0;
            }
        }
    }
}
