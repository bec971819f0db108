/*
 * Runs the desktop interface on a small invisible window with a real graphics device. One test
 * reads back a pixel to see which frame's picture is drawn, one follows the pointer when a ring
 * opens, and one shapes text after closing. Window, device and interface are made in this order
 * and disposed in reverse, as each needs the one before it.
 */
using System.Numerics;
using Korvane.Content.Interface;
using Korvane.Game.Infrastructure.Input;
using Quillon;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Interface;
using Quillon.Input;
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
        // Leaves only the red screen on, so the next frame lays out a picture that is red.
        map.Object.Active = false;
        test.Frames(1);

        (bag.Object.Active, map.Object.Active) = (false, true);
        // The screens have been swapped but no frame has run, so this still draws the picture laid
        // out before: red. Blue comes only with the next frame.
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

        // Reads the middle of the 64 by 64 window itself, not of another target, and leaves out
        // the alpha.
        byte[] Pixel()
        {
            var rgba = new byte[4];
            device.SetTarget(null);
            device.Read(rgba, 32, 32, 1, 1);
            return rgba[..3];
        }
    }

    [Theory]
    [InlineData(InputDevice.Keyboard, false, true)]
    [InlineData(InputDevice.Keyboard, true, false, Label = "it is pointing at something")]
    [InlineData(InputDevice.Gamepad, false, false)]
    public void The_mouse_begins_in_the_middle_of_a_ring_wherever_it_last_pointed(InputDevice device, bool isFree, bool isInMiddle)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere the mouse on the developer's own screen would jump");
        using var test = new TestHost();
        using var window = new DesktopWindow(new() { Width = 64, Height = 64, VerticalSync = false, Invisible = true });
        using var gl = new GlDevice(window);
        var input = GameInput.Create(test.Host);
        using var screens = new DesktopInterface(test.Host, input, new InterfacePainter(gl, new FontSet(InterFiles.Load())), new Theme());
        using var rule = new CursorRule(test.Host);
        Run();
        // Stands for something else that already holds the cursor free. The pointer is in use then
        // and must stay where it is when the ring opens.
        using var phone = isFree ? rule.Hold() : null;
        input.State.MoveMouse(new(5, 5), default);
        input.State.Device = device;
        Run();

        using var ring = rule.Hold(fromMiddle: true);
        Run();
        // Half of 64 is 32, the middle of the window; (5, 5) is where the mouse was put before the
        // ring.
        Assert.Equal(isInMiddle ? new(32, 32) : new Vector2(5, 5), input.State.PointerPosition);

        // Events are pumped before each frame, so that the frame can act on them. Three rounds
        // give a change time to get through.
        void Run()
        {
            for (var i = 0; i < 3; i++)
            {
                window.PumpEvents();
                test.Frames(1);
            }
        }
    }

    [Fact]
    public void Texts_can_be_measured_until_the_game_has_closed()
    {
        using var test = new TestHost();
        using var window = new DesktopWindow(new() { Width = 64, Height = 64, VerticalSync = false, Invisible = true });
        using var device = new GlDevice(window);
        var screens = new DesktopInterface(test.Host, GameInput.Create(test.Host), new InterfacePainter(device, new FontSet(InterFiles.Load())), new Theme());
        // Disposed by hand and not by using, since the glyphs are asked for afterwards.
        screens.Dispose();

        var glyphs = new List<ShapedGlyph>();
        screens.Interface.Glyphs.Shape("Bye", default, false, glyphs);
        Assert.Equal(3, glyphs.Count);
    }
}
