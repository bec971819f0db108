using System.Numerics;
using Korvane.Content.Interface;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Map.MapViews;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Interface;
using Quillon.Interface;
using Quillon.Rendering;

namespace Quillon.Benchmarks;

/// <summary>The game's screens in a window. The driver hears everything except to draw.</summary>
internal sealed class ScreenBench : IDisposable
{
    private const int Openings = 15;

    /// <summary>In the game the world lies behind a window, and no picture that has to be stretched first.</summary>
    private static readonly Picture Behind = new PixelPicture(new Texture("Behind", 1, 1, [90, 90, 90, 255]));

    private readonly DesktopWindow _window = new(new() { Width = 1280, Height = 720, Invisible = true, VerticalSync = false });
    private DesktopInterface? _screens; // null until there is a host

    public static void Run(Table table)
    {
        table.Section("Screens, 1280×720");
        foreach (var page in (string[])["members", "settings"])
        {
            using var bench = new ScreenBench();
            var (first, later) = bench.Open(page);
            table.Add($"the window \"{page}\" opens, while the runtime compiles it", first, "ms");
            table.Add("  and later", later, "ms", 100);
        }

        using (var people = new ScreenBench())
            table.Add("a list of 2,000 people scrolls", Bench.Run(people.ScrollPeople, frameSeconds: 1 / 60.0).Milliseconds, "ms", 2);
        using (var map = new ScreenBench())
            table.Add("the big map is dragged about", Bench.Run(map.DragMap, frameSeconds: 1 / 60.0).Milliseconds, "ms", 1);
        MeasureHud(table, "on foot", "plan-walk");
        MeasureHud(table, "at the wheel", "plan-drive");
    }

    public void Dispose()
    {
        _screens?.Dispose();
        _window.Dispose();
    }

    private static void MeasureHud(Table table, string where, string page)
    {
        using var bench = new ScreenBench();
        var (milliseconds, bytes) = Bench.Run(host => bench.Move(host, page), frameSeconds: 1 / 60.0);
        table.Add($"a frame of the whole heads-up display, {where}", milliseconds, "ms", 0.3);
        table.Add($"  allocated in all {bytes.Length} of them together", bytes.Sum(), "bytes", 0);
    }

    private void Prepare(Host host)
    {
        GameTexts.AddTo(host.Texts);
        host.Texts.Select(GameTexts.English);
        _screens = new DesktopInterface(host, new GlDevice(_window) { IsMuted = true }, InterFiles.Load(), new KorvaneTheme());
    }

    private (double First, double Later) Open(string page)
    {
        var folder = Directory.CreateTempSubdirectory("quillon-");
        using var host = new Host(new HostOptions { DataFolder = folder.FullName });
        using var entered = host.Enter();
        Prepare(host);
        host.Frame(0.02);
        var times = new double[Openings];
        for (var i = 0; i < Openings; i++)
        {
            var start = ThreadClock.Milliseconds;
            var screen = Gallery.Build(page, Behind);
            host.Scenes.Persistent.Add(screen);
            host.Frame(0.02); // it is there
            host.Frame(0.02); // and what it has loaded
            times[i] = ThreadClock.Milliseconds - start;
            screen.Object.Destroy();
            host.Frame(0.02);
        }

        return (times[0], times[1..].Order().ElementAt(Openings / 2));
    }

    private void ScrollPeople(Host host)
    {
        Prepare(host);
        host.Scenes.Persistent.Add(Gallery.Build("members"));
        var (list, down) = (host.Scenes.FindAll<ScrollView>().First(), 1f);
        host.Loop.Add(FramePhase.Update, () =>
        {
            var height = list.Position.Y - down / 1_500;
            if (height is < 0 or > 1)
                down = -down;
            list.Position = new Vector2(0, Math.Clamp(height, 0, 1));
        });
    }

    private void DragMap(Host host)
    {
        Prepare(host);
        host.Scenes.Persistent.Add(Gallery.Build("map"));
        var map = host.Scenes.FindAll<MapView>().First().Map;
        host.Loop.Add(FramePhase.Update, () =>
        {
            var (sin, cos) = Math.SinCos(host.Time.RealTime);
            map.Look(new Vector2(-2690 + 900 * (float)sin, 900 * (float)cos), 0.3f);
        });
    }

    /// <summary>Somebody who never stops turning and changes speed all the time.</summary>
    private void Move(Host host, string page)
    {
        Prepare(host);
        host.Scenes.Persistent.Add(Gallery.Build(page));
        var map = host.Scenes.FindAll<MiniMapView>().First();
        var wheel = host.Scenes.FindAll<VehicleView>().FirstOrDefault();
        host.Loop.Add(FramePhase.Update, () =>
        {
            var (sin, cos) = Math.SinCos(host.Time.RealTime);
            map.Map.Look(new Vector2(-2690 + 30 * (float)sin, -1640 + 30 * (float)cos), 0.8f, (float)host.Time.RealTime * 40 % 360);
            wheel?.ChangeSpeed(90 + 80 * (float)sin);
        });
    }
}
