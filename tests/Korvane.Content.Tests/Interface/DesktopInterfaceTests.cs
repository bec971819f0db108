using Korvane.Content.Interface;
using Korvane.Game.Infrastructure.Input;
using Quillon;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Interface;
using Quillon.Interface;
using Quillon.Interface.Text;
using Quillon.Testing;

namespace Korvane.Content.Tests.Interface;

/// <summary>One class, since only one window may open at a time.</summary>
public sealed class DesktopInterfaceTests
{
    /// <summary>Without a graphics card a picture is finished in the next frame, after its game.</summary>
    [Fact]
    public void What_opens_and_closes_after_a_picture_was_laid_out_comes_with_the_next()
    {
        using var test = new TestHost();
        using var window = new DesktopWindow(new() { Width = 64, Height = 64, VerticalSync = false, Invisible = true });
        using var device = new GlDevice(window);
        using var screens = new DesktopInterface(test.Host, GameInput.Create(test.Host), new InterfacePainter(device, new FontSet(InterFiles.Load())), new Theme());
        var (bag, map) = (Screen("FF0000"), Screen("0000FF"));
        test.Frames(1);
        map.Object.Active = false;
        test.Frames(1);

        (bag.Object.Active, map.Object.Active) = (false, true);
        screens.Painter.Draw();
        Assert.Equal([255, 0, 0], Pixel());

        test.Frames(1);
        Assert.Equal([0, 0, 255], Pixel());

        Canvas Screen(string color)
        {
            var canvas = new Canvas().Painted(new Surface { Fill = Color.FromHex(color) });
            test.Host.Scenes.Persistent.Add(canvas);
            return canvas;
        }

        byte[] Pixel()
        {
            var rgba = new byte[4];
            device.SetTarget(null);
            device.Read(rgba, 32, 32, 1, 1);
            return rgba[..3];
        }
    }

    [Fact]
    public void Texts_can_be_measured_until_the_game_has_closed()
    {
        using var test = new TestHost();
        using var window = new DesktopWindow(new() { Width = 64, Height = 64, VerticalSync = false, Invisible = true });
        using var device = new GlDevice(window);
        var screens = new DesktopInterface(test.Host, GameInput.Create(test.Host), new InterfacePainter(device, new FontSet(InterFiles.Load())), new Theme());
        screens.Dispose();

        var glyphs = new List<ShapedGlyph>();
        screens.Interface.Glyphs.Shape("Bye", default, false, glyphs);
        Assert.Equal(3, glyphs.Count);
    }
}
