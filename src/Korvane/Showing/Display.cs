using System.Diagnostics;
using System.Numerics;
using Korvane.CommandLine;
using Korvane.Content.Interface;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.WebPages;
using Korvane.Measuring;
using Korvane.Running;
using Quillon;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Images;
using Quillon.Desktop.Interface;
using Quillon.Desktop.Rendering;
using Quillon.Interface;
using Quillon.Network;
using Quillon.Rendering;

namespace Korvane.Showing;

/// <summary>A host with a window: what it shows is drawn, and whoever sits before it is heard.</summary>
public sealed class Display : IDisposable
{
    private const double BusyPictureSeconds = 0.04, BusyPictureSecondsInSoftware = 0.08, LongestFrame = 0.1;

    private readonly DesktopInterface _screens;
    private readonly Action _paintScreens;
    private readonly IDisposable _entered;
    private readonly ProgramLog _log;
    private readonly MemoryKeeper _memory;
    private readonly EndSignal _end;
    private SceneRenderer? _renderer; // null until there is a camera, so the first screens needn't wait for it
    private Camera? _drawnThrough;
    private long _lastDrawn, _lastFrame;
    private bool _wasDrawn, _isRenewing, _isPresentDue;

    /// <param name="prepare">Gets the host on a worker while the window opens, which takes a while.</param>
    public Display(ProgramOptions options, Action<Host>? prepare = null)
    {
        _end = new EndSignal(options.ForHost().DataFolder);
        var looks = Task.Run(static () => (Fonts: new FontSet(InterFiles.Load()), Theme: new KorvaneTheme()));
        var founding = Task.Run(() => Found(options, prepare));
        Window = new DesktopWindow(new()
        {
            Title = "Korvane", Width = options.Width, Height = options.Height,
            VerticalSync = !options.IsPicture, Invisible = options.IsPicture, SuitsDisplay = !options.HasSize,
        });
        Device = new GlDevice(Window);
        var painter = new InterfacePainter(Device, looks.Result.Fonts);
        (Host, _log) = founding.GetAwaiter().GetResult();
        _entered = Host.Enter();
        Host.Time.LongestFrame = LongestFrame;
        Host.App.Device = Device.Describe();
        Host.App.StartLink = options.Link;
        DesktopApplication.Connect(Host, Window);
        if (!options.IsPicture)
        {
            Host.App.AddressOpener = OpenPage;
            ShowIcon();
        }

        World = Host.Add(new RenderWorld(Host));
        World.Quality = Device.IsSoftware && !options.IsPicture ? QualitySettings.Low : QualitySettings.High;
        World.FixedQuality = QualityNamed(options.Quality);
        Host.Loop.Add(FramePhase.Input, CatchUp);
        Host.Loop.Add(FramePhase.FinishPicture, FinishPicture);
        Host.Loop.Add(FramePhase.Draw, Draw);
        Host.Loop.Add(FramePhase.Draw, () => _renderer?.Times.End("screens"), order: 200);
        _memory = new MemoryKeeper(Host);
        _screens = new DesktopInterface(Host, GameInput.Create(Host), painter, looks.Result.Theme);
        _screens.Painter.WorldDepth = () => _renderer?.WindowDepth;
        _screens.Painter.WorldPicture = () => _renderer?.WindowPicture;
        _screens.IsWorldUnfinished = () => _renderer?.IsUnfinished == true;
        _paintScreens = () => _screens.Painter.Draw();
        Report = new FrameReport(Host, Device);
    }

    public DesktopWindow Window { get; }
    public GlDevice Device { get; private set; }
    public SceneRenderer Renderer => _renderer ??= new(Device, Host) { WindowNeeded = Present };
    public FrameReport Report { get; }
    public Host Host { get; }
    public RenderWorld World { get; }
    public bool IsDrawing { get; set; } = true;

    private bool IsEnding => Window.CloseRequested || _end.IsAsked || Host.App.IsQuitting;
    private bool HasScene => _renderer is not null || World.Cameras.Length > 0;

    /// <summary>Who is on the way to the city waits for the choice of a place first. Meanwhile the world gets ready in small steps.</summary>
    private bool IsWorldAwaited => !Host.TryGet<NetworkClient>(out var client) || client is not { IsActive: true, LocalPlayer: null };

    /// <summary>Null for any other name.</summary>
    public static QualitySettings? QualityNamed(string? name) => name switch
    {
        "low" => QualitySettings.Low,
        "medium" => QualitySettings.Medium,
        "high" => QualitySettings.High,
        "ultra" => QualitySettings.Ultra,
        _ => null,
    };

    /// <summary>Does now what the first picture of a scene would have to wait for.</summary>
    /// <param name="arrival">Ends when the scene's first large pieces are about to come.</param>
    public async Task ExpectSceneAsync(Task arrival)
    {
        const int FirstSceneMegabytes = 96;
        var isFirst = _renderer is null && Device.IsSoftware;
        if (isFirst)
            NativeHeap.GiveBack();
        while (!Device.IsLost && Renderer.CompileNext())
            await Host.Tasks.NextFrame();
        await arrival;
        if (!isFirst)
            return;

        NativeHeap.GiveBack(); // what the menu's start has left behind
        NativeHeap.LayIn(FirstSceneMegabytes);
    }

    /// <summary>Until the window is closed or the game quits.</summary>
    public void Run(Func<bool>? until = null)
    {
        if (_lastFrame == 0)
            _lastFrame = Stopwatch.GetTimestamp();
        Window.Dragged = GoOn;
        while (!IsEnding && until?.Invoke() != true)
        {
            Window.PumpEvents();
            GoOn();
        }

        Window.Dragged = null;

        void GoOn()
        {
            var now = Stopwatch.GetTimestamp();
            Advance(Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds);
            _lastFrame = now;
            Rest(now);
        }
    }

    /// <summary>For those who can't go on without it.</summary>
    /// <exception cref="OperationCanceledException">Somebody wants the program to end.</exception>
    public void RunUntil(Func<bool> condition)
    {
        var isMet = false;
        Run(until: () => isMet = condition());
        if (!isMet)
            throw new OperationCanceledException();
    }

    /// <summary>As fast as it goes and undrawn, while all that counts is to get into the city.</summary>
    /// <exception cref="OperationCanceledException">Somebody wants the program to end.</exception>
    public void Hurry()
    {
        if (IsEnding)
            throw new OperationCanceledException();

        var (last, now) = (_lastFrame, Stopwatch.GetTimestamp());
        _lastFrame = now;
        Window.PumpEvents();
        Host.Frame(last == 0 ? 0 : Stopwatch.GetElapsedTime(last, now).TotalSeconds, isSeen: false);
        Thread.Sleep(1);
    }

    public void Frame(double seconds)
    {
        Window.PumpEvents();
        Advance(seconds);
        _lastFrame = Stopwatch.GetTimestamp();
    }

    /// <summary>So much game time passes at once, and little of it is drawn.</summary>
    public void Skip(double seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            Host.Frame(1 / 60.0, isSeen: frame % 45 == 44);
    }

    public static PixelPicture ReadPicture(string file) =>
        new(new SkiaImageDecoder().Decode(Path.GetFileName(file), File.ReadAllBytes(file)));

    public void SavePicture(string file) => Save(TakePicture(), file);

    public Texture TakePicture()
    {
        // What waits for the graphics card gets there unseen. The picture is not presented, or it couldn't be read back.
        foreach (var isSeen in (ReadOnlySpan<bool>)[false, false, false, true])
            Host.Frame(0, isSeen);
        var picture = new Texture("Shot", Window.PixelWidth, Window.PixelHeight);
        Device.Read(picture.Pixels, 0, 0, picture.Width, picture.Height);
        for (var i = 3; i < picture.Pixels.Length; i += 4)
            picture.Pixels[i] = 255;
        return picture;
    }

    public static void Save(Texture picture, string file)
    {
        var encoder = new SkiaImageDecoder();
        File.WriteAllBytes(file, file.EndsWith(".jpg") ? encoder.EncodeJpeg(picture) : encoder.EncodePng(picture));
    }

    public void Dispose()
    {
        _memory.Dispose();
        _screens.Dispose();
        _renderer?.Dispose();
        _entered.Dispose();
        Host.Dispose();
        _log.Dispose();
        _end.Dispose();
        Device.Dispose();
        Window.Dispose();
    }

    private void Advance(double seconds)
    {
        var isSeen = HasGraphics() && IsDrawing && (!Host.App.IsBusy || Stopwatch.GetElapsedTime(_lastDrawn).TotalSeconds > (Device.IsSoftware ? BusyPictureSecondsInSoftware : BusyPictureSeconds));
        var isUnhurried = isSeen && Device.IsSoftware && !Host.App.IsBusy && Host.App.FrameCap <= 0;
        _renderer?.FinishesLater = isUnhurried;
        Host.Frame(seconds, isSeen);
        _renderer?.FinishesLater = false;
        if (!isSeen)
        {
            Present();
            Thread.Sleep(1); // the workers may need this processor
            return;
        }

        // In software the other processors still colour this picture while the next frame's game is worked out.
        _isPresentDue = !Device.IsMuted;
        if (isUnhurried)
        {
            Device.HandOver(isUrgent: true);
            NativeHeap.RefillReserve();
        }
        else
        {
            Present();
        }

        _lastDrawn = Stopwatch.GetTimestamp();
    }

    private bool OpenPage(string address)
    {
        if (DesktopWindow.OpenAddress(address))
            return true;

        Host.Scenes.Persistent.Add(new PageAddress(address));
        return false;
    }

    /// <summary>Windows and macOS take it from the program's file.</summary>
    private void ShowIcon()
    {
        if (!OperatingSystem.IsLinux() || typeof(Display).Assembly.GetManifestResourceStream("Korvane.rgba") is not { } file)
            return;

        var pixels = new byte[file.Length];
        file.ReadExactly(pixels);
        Window.SetIcon(pixels, (int)Math.Sqrt(pixels.Length / 4));
    }

    private void FinishPicture()
    {
        if (_renderer is not { IsUnfinished: true } renderer)
            return;

        renderer.FinishLast(_paintScreens);
        Present();
    }

    private void Present()
    {
        if (_isPresentDue && !Window.IsContextLost)
            Window.Present();
        _isPresentDue = false;
    }

    private static (Host, ProgramLog) Found(ProgramOptions options, Action<Host>? prepare)
    {
        var host = new Host(options.ForHost());
        using var entered = host.Enter();
        var log = new ProgramLog(host);
        host.Add<IImageDecoder>(new SkiaImageDecoder());
        prepare?.Invoke(host);
        return (host, log);
    }

    /// <summary>Behind a picture the world is drawn once for each camera, so that all is ready when the picture goes.</summary>
    private void Draw()
    {
        var isNew = World.MainCamera != _drawnThrough && (IsWorldAwaited || _renderer is { IsBehind: false });
        if (HasScene && (isNew || !Backdrop.HidesWorld(_screens.Interface)))
        {
            Renderer.Draw();
            _drawnThrough = World.MainCamera;
        }
        else
        {
            Present();
            _renderer?.TakeChanges(isHurried: Host.App.IsBusy && IsWorldAwaited, IsWorldAwaited);
            if (!IsWorldAwaited && !Host.App.IsBusy)
                _renderer?.Prepare(); // while they choose their place
            Device.SetTarget(null);
            Device.Clear(color: Vector4.UnitW);
        }

        _wasDrawn = true;
    }

    /// <summary>While nothing is drawn nobody sees a stutter, so all that is new goes to the graphics card at once.</summary>
    private void CatchUp()
    {
        if (!_wasDrawn && HasScene && !_isRenewing && !Window.IsContextLost)
            Renderer.TakeChanges(isHurried: IsWorldAwaited, IsWorldAwaited);
        _wasDrawn = false;
    }

    /// <summary>After a reset of the driver everything is made anew. Until it is back, the game goes on unseen.</summary>
    private bool HasGraphics()
    {
        if (!Device.IsLost)
            return true;

        if (!_isRenewing)
        {
            Log.Warning("The graphics context was lost; pictures and meshes are made anew");
            _screens.Painter.Dispose();
            _renderer?.Dispose();
            (_renderer, _drawnThrough) = (null, null);
            Device.Dispose();
        }

        _isRenewing = !Window.RenewContext();
        if (_isRenewing)
            return false;

        Device = new GlDevice(Window);
        _screens.PaintWith(Device);
        return true;
    }

    /// <summary>The menu asks for fewer frames than a screen may show.</summary>
    private void Rest(long frameStart)
    {
        if (Host.App.FrameCap <= 0)
            return;

        var left = 1000.0 / Host.App.FrameCap - Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds;
        if (left >= 1)
            Thread.Sleep((int)left);
    }
}
