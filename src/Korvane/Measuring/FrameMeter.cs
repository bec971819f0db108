using System.Diagnostics;
using Korvane.Showing;
using Quillon.Desktop;

namespace Korvane.Measuring;

/// <summary>What frames have cost.</summary>
/// <param name="Times">Milliseconds of each, from the shortest to the longest.</param>
/// <param name="MainWork">The part of each in which the main thread worked, in the same order.</param>
/// <param name="Work">Milliseconds of processor time a frame on all threads, which other programs hardly disturb.</param>
/// <param name="Bytes">Allocated by the main thread in each, from the least to the most.</param>
internal sealed record FrameCosts(double[] Times, double[] MainWork, double Work, long[] Bytes, int Calls, long Triangles)
{
    /// <summary>Milliseconds of a usual step of the physics.</summary>
    public double Physics { get; init; }

    /// <summary>The most milliseconds that the collector took of a frame.</summary>
    public double LongestPause { get; init; }

    public double Median => Times[Times.Length / 2];
    public double MedianMainWork => MainWork[MainWork.Length / 2];
    public long MedianBytes => Bytes[Bytes.Length / 2];

    /// <summary>Of the frames that allocated nothing.</summary>
    public double QuietShare => Bytes.Count(0) / (double)Bytes.Length;

    public override string ToString() =>
        $"median {Median:0.00} ms, best {Times[0]:0.0}, slowest {string.Join(' ', Times.TakeLast(4).Select(time => $"{time:0}"))}; " +
        $"main thread {MedianMainWork:0.00} ms, at most {string.Join(' ', MainWork.TakeLast(4).Select(time => $"{time:0}"))}; {Work:0} ms on all cores, " +
        $"{Calls} calls, {Triangles / 1000}k triangles, {Bytes.Average():0} bytes a frame, none in {QuietShare:0%}";
}

/// <summary>Measures the frames of a display.</summary>
internal sealed class FrameMeter(Display display)
{
    /// <summary>Milliseconds. A longer frame is felt.</summary>
    public const double Hitch = 50;

    /// <summary>Milliseconds from which on a frame comes near to that.</summary>
    private const double Slow = 38;

    /// <summary>Hears where the time of each slow frame went.</summary>
    public Action<string>? Hitched { get; set; }

    /// <summary>Everything: with the driver, without it, and pass by pass.</summary>
    public void Print(int frames)
    {
        Console.WriteLine($"{display.Window.PixelWidth}x{display.Window.PixelHeight}: {Measure(frames)}");
        Console.WriteLine($"  without the driver: {Measure(frames, isDrawn: false)}");
        Console.WriteLine($"  {display.Report}");
        var passes = display.Renderer.Times;
        passes.Enabled = true;
        Measure(Math.Min(frames, 30));
        Console.WriteLine("  all cores/main thread: " + string.Join(", ", passes.Averages.Select(pass => $"{pass.Name} {pass.Work:0}/{pass.MainWork:0.0} ({pass.Triangles / 1000}k)")));
        passes.Enabled = false;
        Console.WriteLine($"  {Environment.WorkingSet >> 20} MB, of these {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} for objects " +
            $"and {display.Renderer.StaticBytes >> 20} for the static world");
    }

    public FrameCosts Measure(int frames, bool isDrawn = true) => Measure(() => frames-- > 0, isDrawn);

    /// <summary>At most 60 frames a second, as with a screen that waits.</summary>
    /// <param name="isDrawn">False measures our own work: the driver is told everything except to draw.</param>
    public FrameCosts Measure(Func<bool> goesOn, bool isDrawn = true)
    {
        const double Least = 1000 / 60.0;
        var (times, main, bytes) = (new List<double>(), new List<double>(), new List<long>());
        var (device, work, seconds) = (display.Device, Environment.CpuUsage.TotalTime, Least / 1000);
        (device.DrawCalls, device.Triangles, device.IsMuted) = (0, 0, !isDrawn);
        var (steps, longestPause) = (new List<double>(), 0.0);
        while (goesOn())
        {
            device.NewestProgram = null;
            var (paused, triangles) = (GC.GetTotalPauseDuration(), device.Triangles);
            var (start, worked, before) = (Stopwatch.GetTimestamp(), ThreadClock.Milliseconds, GC.GetAllocatedBytesForCurrentThread());
            display.Frame(seconds);
            var (time, allocated) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
            main.Add(ThreadClock.Milliseconds - worked);
            times.Add(time);
            bytes.Add(allocated);
            var pause = (GC.GetTotalPauseDuration() - paused).TotalMilliseconds;
            longestPause = Math.Max(longestPause, pause);
            if (display.Report.PhysicsStep is { } step)
                steps.Add(step);
            if (time > Slow)
            {
                Hitched?.Invoke($"{time:0} ms, main thread {main[^1]:0}, collector {pause:0}, {(device.Triangles - triangles) / 1000}k triangles; {display.Report.Running}"
                    + $" ({display.Renderer.Times.Longest.Name} {display.Renderer.Times.Longest.Milliseconds:0}) {device.NewestProgram}");
            }

            Thread.Sleep((int)Math.Max(Least - time, 0));
            seconds = Math.Min(Stopwatch.GetElapsedTime(start).TotalSeconds, 0.1);
        }

        device.IsMuted = false;
        return new([.. times.Order()], [.. main.Order()], (Environment.CpuUsage.TotalTime - work).TotalMilliseconds / times.Count, [.. bytes.Order()],
            device.DrawCalls / times.Count, device.Triangles / times.Count)
        {
            Physics = steps.Order().ElementAtOrDefault(steps.Count / 2), LongestPause = longestPause,
        };
    }
}
