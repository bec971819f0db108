using System.Diagnostics;
using System.Numerics;
using Quillon;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Images;
using Quillon.Desktop.Rendering;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Scenarios;

/// <summary>
/// Shows a scenario while it runs: on the left what the player sees, on the right the same from the side.
/// <c>KORVANE_WATCH=window</c> opens a window; any other value is a folder that gets fifteen pictures for each second.
/// </summary>
public sealed class Onlooker : IDisposable
{
    private const int FramesPerPicture = 4;
    private const double FrameSeconds = 1 / 60.0;

    private static readonly string? Wish = Environment.GetEnvironmentVariable("KORVANE_WATCH");
    private static readonly SemaphoreSlim Turn = new(1); // scenarios are shown one after the other

    private readonly Host _host;
    private readonly Transform _subject;
    private readonly Vector3 _offset;
    private readonly DesktopWindow _window;
    private readonly GlDevice _device;
    private readonly SceneRenderer _renderer;
    private readonly GameObject _eye = new("Onlooker");
    private readonly string? _folder;
    private long _shown = Stopwatch.GetTimestamp();
    private int _frames;

    /// <param name="offset">Where the onlooker stands, seen from the subject.</param>
    /// <param name="isAlone">Takes the whole picture: what this host's own player sees doesn't matter.</param>
    public Onlooker(Host host, Transform subject, Vector3 offset, bool isAlone = false)
    {
        Turn.Wait();
        (_host, _subject, _offset) = (host, subject, offset);
        var name = TestContext.Current.Test?.TestDisplayName.Split('.', 5)[^1] ?? "Scenario";
        if (Wish != "window")
            _folder = Directory.CreateDirectory(Path.Combine(Wish!, string.Concat(name.Where(char.IsLetterOrDigit)))).FullName;

        using var entered = host.Enter();
        var height = _folder is null ? 720 : 360;
        _window = new DesktopWindow(new() { Title = name, Width = height * 16 / 9, Height = height, Invisible = _folder is not null });
        _device = new GlDevice(_window);
        var world = host.Get<RenderWorld>();
        (world.Quality, world.Sky.Time) = (QualitySettings.Medium, 0.4f);
        _renderer = new SceneRenderer(_device, host);

        world.MainCamera?.Viewport = (Vector2.Zero, new(0.5f, 1));
        world.MainCamera?.Enabled = !isAlone;
        _eye.Add(new Camera { Order = 1, FieldOfView = 40, Viewport = (new(isAlone ? 0 : 0.5f, 0), Vector2.One) });
        host.Scenes.Active.Add(_eye);
    }

    /// <summary>Somebody wants to see the scenarios.</summary>
    public static bool IsWanted => Wish is not null;

    /// <summary>Gives a box a look, with a line every metre so that sliding feet would show.</summary>
    public static void Paint(BoxCollider box)
    {
        if (!IsWanted)
            return;

        var (half, look) = (box.Size / 2, new MeshBuilder { Tint = Color.FromHex(box.IsTrigger ? "3F7FA6" : "9A9C9E") });
        look.Box(box.IsTrigger ? -half with { Y = half.Y - 0.01f } : -half, half, bottom: true);
        look.Tint = Color.FromHex("55585C");
        var (x, z) = (MathF.Min(half.X, 60), MathF.Min(half.Z, 60));
        for (var at = MathF.Ceiling(-z); at < z; at++)
            look.Box(new(-x, half.Y, at - 0.015f), new(x, half.Y + 0.004f, at + 0.015f));
        for (var at = MathF.Ceiling(-x); at < x; at++)
            look.Box(new(at - 0.015f, half.Y, -z), new(at + 0.015f, half.Y + 0.004f, z));
        box.Object.Add(new MeshRenderer(look.ToMesh("Box"), new Quillon.Rendering.Material("Box")));
    }

    /// <summary>After each frame of the scenario.</summary>
    public void Show()
    {
        if (_folder is not null && _frames++ % FramesPerPicture != 0)
            return;

        using var entered = _host.Enter();
        _eye.Transform.SetPose(_subject.Position + Vector3.UnitY * 0.9f + _offset, Rotations.Look(-_offset));
        _window.PumpEvents();
        _renderer.Draw();
        if (_folder is not null)
        {
            Save(Path.Combine(_folder, $"{_frames / FramesPerPicture:0000}.jpg"));
            return;
        }

        _window.Present();
        Thread.Sleep(TimeSpan.FromSeconds(Math.Max(FrameSeconds - Stopwatch.GetElapsedTime(_shown).TotalSeconds, 0)));
        _shown = Stopwatch.GetTimestamp();
    }

    public void Dispose()
    {
        using (_host.Enter())
            _renderer.Dispose();
        _device.Dispose();
        _window.Dispose();
        Turn.Release();
    }

    private void Save(string file)
    {
        var picture = new Texture("Picture", _window.PixelWidth, _window.PixelHeight);
        _device.Read(picture.Pixels, 0, 0, picture.Width, picture.Height);
        for (var i = 3; i < picture.Pixels.Length; i += 4)
            picture.Pixels[i] = 255;
        File.WriteAllBytes(file, new SkiaImageDecoder().EncodeJpeg(picture));
    }
}
