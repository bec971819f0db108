using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.RadialMenu;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class RingTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false, Label = "a window has opened, under which the camera rests")]
    public void A_ring_that_goes_gives_the_view_back_to_whoever_may_turn_it(bool mayLook)
    {
        var input = _test.Host.Add(GameInput.Create(_test.Host));
        var ring = new RadialMenuView();
        _test.Scene.Add(ring);
        input["Camera"].Enabled = true;
        ring.Activate();
        Assert.False(input.Find("Camera/Look").Enabled);

        input["Camera"].Enabled = mayLook;
        ring.Deactivate();
        Assert.Equal(mayLook, input.Find("Camera/Look").Enabled);
    }
}
