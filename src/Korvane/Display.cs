/*
 * Joins a window, a graphics device and a host, set up from ProgramOptions, and drives them frame
 * by frame. Run and Measure both go through Frame, which pumps the window's events, lets the host
 * advance and presents the picture if one is wanted. The drawing hangs in the host's loop as a
 * callback, so it happens inside Host.Frame. SavePicture goes past Frame, because it must read the
 * pixels before they are presented. The host stays entered from the constructor until Dispose.
 */
using System.Diagnostics;
using Korvane.Content.Interface;
using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Images;
using Quillon.Desktop.Interface;
using Quillon.Desktop.Rendering;
using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane;

/// <summary>A host with a window: what it shows is drawn, and whoever sits before it is heard.</summary>
public sealed class Display : IDisposable
{
    /// <summary>
    /// While the host is busy, at most about 25 pictures a second.
    /// </summary>
    private const double BusyPictureSeconds = 0.04;

    private readonly SceneRenderer _renderer;
    private readonly DesktopInterface _screens;
    private readonly FrameReport _report;
    private readonly IDisposable _entered;
    private readonly ProgramLog _log;
    private readonly EndSignal _end = new();
    private long _lastDrawn;
    private bool _wasBusy;

    public Display(ProgramOptions options)
    {
        Window = new DesktopWindow(new()
        {
            Title = "Korvane", Width = options.Width, Height = options.Height,
            VerticalSync = !options.IsPicture, Invisible = options.IsPicture,
        });
        Device = new GlDevice(Window);
        var settings = new HostOptions { Name = "Korvane", ThrowOnFault = Debugger.IsAttached };
        Host = new Host(options.DataFolder is { } folder ? settings with { DataFolder = folder } : settings);
        _entered = Host.Enter();
        _log = new ProgramLog(Host);
        Host.App.Device = Device.Describe();
        Host.App.StartLink = options.Link;
        Host.App.AddressOpener = DesktopWindow.OpenAddress;
        Host.Add<IImageDecoder>(new SkiaImageDecoder());
        World = Host.Add(new RenderWorld(Host));
        // With no preset given, a software device gets Low, unless pictures are being made: those
        // get High on any device.
        World.Quality = options.Quality switch
        {
            "low" => QualitySettings.Low,
            "medium" => QualitySettings.Medium,
            "high" => QualitySettings.High,
            _ => Device.IsSoftware && !options.IsPicture ? QualitySettings.Low : QualitySettings.High,
        };
        _renderer = new SceneRenderer(Device, Host);
        Host.Loop.Add(FramePhase.Draw, _renderer.Draw);
        Host.Loop.Add(FramePhase.EndOfFrame, GiveBackAfterLoading);
        _screens = new DesktopInterface(Host, Device, InterFiles.Load(), new KorvaneTheme());
        // Asked for through a function, so the painter gets the renderer's current depth and not
        // the one from start-up.
        _screens.Painter.WorldDepth = () => _renderer.WindowDepth;
        _report = new FrameReport(Host, Device);
    }

    public DesktopWindow Window { get; }
    public GlDevice Device { get; }
    public Host Host { get; }
    public RenderWorld World { get; }
    public bool IsDrawing { get; set; } = true;

    /// <summary>Until the window is closed or the game quits.</summary>
    public void Run(Func<bool>? until = null)
    {
        var last = Stopwatch.GetTimestamp();
        // The until condition is asked before each frame, so if it holds at once, no frame runs at
        // all.
        while (!Window.CloseRequested && !_end.IsAsked && !Host.App.IsQuitting && until?.Invoke() != true)
        {
            var now = Stopwatch.GetTimestamp();
            // After a pause of three seconds the game moves on by only 0.1, not by one huge step.
            Frame(Math.Min(Stopwatch.GetElapsedTime(last, now).TotalSeconds, 0.1));
            last = now;
            Rest(now);
        }
    }

    public void Frame(double seconds)
    {
        Window.PumpEvents();
        // A busy host goes on without a picture until the last one is more than 40 ms old, which
        // leaves the time to the loading.
        var isSeen = IsDrawing && (!Host.App.IsBusy || Stopwatch.GetElapsedTime(_lastDrawn).TotalSeconds > BusyPictureSeconds);
        Host.Frame(seconds, isSeen);
        if (!isSeen)
        {
            Thread.Sleep(1); // the workers may need this processor
            return;
        }

        Window.Present();
        _lastDrawn = Stopwatch.GetTimestamp();
    }

    /// <summary>Times, work and calls of so many frames, one after the other without a pause.</summary>
    public void Measure(int frames)
    {
        // Takes at least one frame; the median, the ends of the array and the averages need it.
        var times = new double[frames];
        // Counts this thread alone, whereas the processor time below is that of the whole process.
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var work = Environment.CpuUsage.TotalTime;
        Device.DrawCalls = 0;
        // The result is dropped, so that frames from before don't count as the slowest of this
        // run.
        _report.TakeSlowest();
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Frame(1 / 60.0);
            // Waits for the device before the clock is read, so its work is part of the time.
            Device.Finish();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        work = Environment.CpuUsage.TotalTime - work;
        var slowest = _report.TakeSlowest();
        // Puts the best first, the worst last and the median in the middle; the last eight are
        // then the slowest.
        Array.Sort(times);
        Console.WriteLine($"{Window.PixelWidth}x{Window.PixelHeight}: median {times[frames / 2]:0.0} ms, " +
            $"best {times[0]:0.0} ms, worst {times[^1]:0.0} ms, {work.TotalMilliseconds / frames:0} ms of processor time on all cores, " +
            $"{Device.DrawCalls / frames} calls, {allocated / frames} bytes a frame");
        Console.WriteLine($"  {_report}");
        Console.WriteLine($"  slowest frames {string.Join(", ", times.TakeLast(8).Select(time => $"{time:0}"))} ms, the last one: {slowest}");
        // The passes are timed in a second run, so the figures above come without the cost of
        // that. It stays switched on afterwards.
        _renderer.Times.Enabled = true;
        for (var i = 0; i < frames; i++)
            Frame(1 / 60.0);
        Console.WriteLine("  " + string.Join(", ", _renderer.Times.Averages.Select(pass =>
            $"{pass.Name} {pass.Milliseconds:0.0} ({pass.Triangles / 1000}k)")));
    }

    public static PixelPicture ReadPicture(string file) =>
        new(new SkiaImageDecoder().Decode(Path.GetFileName(file), File.ReadAllBytes(file)));

    public void SavePicture(string file)
    {
        // Once more without presenting, since a presented picture can't be read back.
        Host.Frame(0);
        var picture = new Texture("Shot", Window.PixelWidth, Window.PixelHeight);
        Device.Read(picture.Pixels, 0, 0, picture.Width, picture.Height);
        // Every fourth byte is alpha; set to 255, it keeps the saved picture from being
        // see-through.
        for (var i = 3; i < picture.Pixels.Length; i += 4)
            picture.Pixels[i] = 255;
        var encoder = new SkiaImageDecoder();
        File.WriteAllBytes(file, file.EndsWith(".jpg") ? encoder.EncodeJpeg(picture) : encoder.EncodePng(picture));
    }

    public void Dispose()
    {
        // What draws goes before the host and the device it uses, the host is left before it is
        // disposed of, and the window goes last because the device was made from it.
        _screens.Dispose();
        _renderer.Dispose();
        _entered.Dispose();
        Host.Dispose();
        _log.Dispose();
        _end.Dispose();
        Device.Dispose();
        Window.Dispose();
    }

    /// <summary>What only the loading needed, while nobody moves yet.</summary>
    private void GiveBackAfterLoading()
    {
        // True only in the frame in which the host stops being busy, so the long, blocking
        // collection comes once after each loading.
        if (_wasBusy && !Host.App.IsBusy)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        _wasBusy = Host.App.IsBusy;
    }

    /// <summary>The menu asks for fewer frames than a screen may show.</summary>
    private void Rest(long frameStart)
    {
        if (Host.App.FrameCap <= 0)
            return;

        // At a cap of 30 a frame has 33.3 ms; if it took 12, the thread sleeps for 21. Less than
        // one millisecond isn't worth a sleep, and a late frame gives a negative rest.
        var left = 1000.0 / Host.App.FrameCap - Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds;
        if (left >= 1)
            Thread.Sleep((int)left);
    }
}
