using System.Diagnostics;

namespace Korvane;

/// <summary>What frames cost, measured over so many of them without a pause.</summary>
/// <param name="Times">Milliseconds of each, from the shortest to the longest.</param>
/// <param name="Work">Milliseconds of processor time a frame on all threads, which other programs hardly disturb.</param>
/// <param name="Bytes">Allocated a frame by the main thread; "QuietShare" of the frames allocated nothing.</param>
internal sealed record FrameCosts(double[] Times, double Work, long Bytes, double QuietShare, int Calls, long Triangles)
{
    public double Median => Times[Times.Length / 2];

    public override string ToString() => $"median {Median:0.00} ms, best {Times[0]:0.0}, slowest {string.Join(' ', Times.TakeLast(4).Select(time => $"{time:0}"))}; " +
        $"{Work:0} ms on all cores, {Calls} calls, {Triangles / 1000}k triangles, {Bytes} bytes a frame, none in {QuietShare:0%}";
}

/// <summary>Measures the frames of a display.</summary>
internal sealed class FrameMeter(Display display)
{
    /// <summary>Everything: with the driver, without it, and pass by pass.</summary>
    public void Print(int frames)
    {
        Console.WriteLine($"{display.Window.PixelWidth}x{display.Window.PixelHeight}: {Measure(frames)}");
        Console.WriteLine($"  without the driver: {MeasureOwnWork(frames)}");
        Console.WriteLine($"  {display.Report}");
        var passes = display.Renderer.Times;
        passes.Enabled = true;
        Measure(Math.Min(frames, 30));
        Console.WriteLine("  " + string.Join(", ", passes.Averages.Select(pass => $"{pass.Name} {pass.Milliseconds:0.0} ({pass.Triangles / 1000}k)")));
        passes.Enabled = false;
        Console.WriteLine($"  {Environment.WorkingSet >> 20} MB, of these {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} for objects " +
            $"and {display.Renderer.StaticBytes >> 20} for the static world");
    }

    /// <param name="least">Milliseconds that a frame lasts at least, as with a screen that waits.</param>
    public FrameCosts Measure(int frames, double least = 0)
    {
        var times = new double[frames];
        var (device, work, bytes, quiet, seconds) = (display.Device, Environment.CpuUsage.TotalTime, 0L, 0, 1 / 60.0);
        (device.DrawCalls, device.Triangles) = (0, 0);
        for (var i = 0; i < frames; i++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            display.Frame(seconds);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            (bytes, quiet) = (bytes + allocated, quiet + (allocated == 0 ? 1 : 0));
            if (times[i] < least)
                Thread.Sleep((int)(least - times[i]));
            seconds = Math.Min(Stopwatch.GetElapsedTime(start).TotalSeconds, 0.1);
        }

        Array.Sort(times);
        return new(times, (Environment.CpuUsage.TotalTime - work).TotalMilliseconds / frames, bytes / frames, (double)quiet / frames,
            device.DrawCalls / frames, device.Triangles / frames);
    }

    /// <summary>Whole frames at 60 a second, in which the driver is told everything except to draw.</summary>
    public FrameCosts MeasureOwnWork(int frames)
    {
        display.Device.IsMuted = true;
        var costs = Measure(frames, least: 1000 / 60.0);
        display.Device.IsMuted = false;
        return costs;
    }
}
