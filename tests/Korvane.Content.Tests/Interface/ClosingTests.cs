/*
 * Checks that a DesktopInterface on an invisible window can still shape text after it has been
 * disposed.
 */
using Korvane.Content.Interface;
using Quillon.Desktop;
using Quillon.Desktop.Graphics;
using Quillon.Desktop.Interface;
using Quillon.Interface;
using Quillon.Interface.Text;
using Quillon.Testing;

namespace Korvane.Content.Tests.Interface;

public sealed class ClosingTests
{
    [Fact]
    public void Texts_can_be_measured_until_the_game_has_closed()
    {
        using var test = new TestHost();
        using var window = new DesktopWindow(new() { Width = 64, Height = 64, VerticalSync = false, Invisible = true });
        using var device = new GlDevice(window);
        var screens = new DesktopInterface(test.Host, device, InterFiles.Load(), new Theme());
        screens.Dispose();

        var glyphs = new List<ShapedGlyph>();
        // The interface is already gone here, while device, window and host still live; the three
        // letters must still give one glyph each.
        screens.Interface.Glyphs.Shape("Bye", default, false, glyphs);
        Assert.Equal(3, glyphs.Count);
    }
}
