using System.Diagnostics;

namespace Quillon.Desktop;

/// <summary>How long the calling thread has worked, which other programs don't disturb. Where the system doesn't tell, the time of day.</summary>
public static unsafe class ThreadClock
{
    private const int OfThread = 3;

    private static readonly delegate* unmanaged<int, long*, int> Read = (delegate* unmanaged<int, long*, int>)NativeHeap.Find("clock_gettime");

    public static double Milliseconds
    {
        get
        {
            var time = stackalloc long[2];
            return Read is not null && Read(OfThread, time) == 0 ? time[0] * 1e3 + time[1] / 1e6 : Stopwatch.GetElapsedTime(0).TotalMilliseconds;
        }
    }
}
