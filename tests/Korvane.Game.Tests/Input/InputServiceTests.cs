/*
 * Drives an InputService over an InputSystem in a TestHost and reads the outcome from the system's
 * maps and cursor state. Initialize is left to the tests, because one of them has to add a block
 * before the maps exist. They cover the forced cursor, the rule that a map is enabled only while
 * wanted and unblocked, and the double tap with three fingers.
 */
using Korvane.Game.Infrastructure.Input;
using Quillon.Input;
using Quillon.Testing;

namespace Korvane.Game.Tests.Input;

public sealed class InputServiceTests : IDisposable
{
    private static readonly Type[] Walking = [typeof(IPlayerInputMap), typeof(ISharedInputMap)];

    private readonly TestHost _test = new();
    private readonly InputSystem _input;
    private readonly InputService _service;

    public InputServiceTests()
    {
        _input = _test.Host.Add(GameInput.Create(_test.Host));
        _service = new InputService(_input, _test.Host.Time);
    }

    public void Dispose()
    {
        _service.Dispose();
        _test.Dispose();
    }

    [Fact]
    public void A_forced_cursor_stays_in_the_window_and_rests_a_camera_that_is_wanted()
    {
        _service.Initialize();
        using var cursor = new CursorLockService(_service, _test.Host.Add(new CursorRule(_test.Host)));
        cursor.OnScopeStart();
        _service.ToggleInputMap<ICameraInputMap>(true);

        // Forced twice and released once, the cursor must be locked again: SetForced is a flag,
        // not a counter.
        cursor.SetForced(true);
        cursor.SetForced(true);
        Assert.Equal((CursorMode.Confined, false), (_input.State.Cursor, _input["Camera"].Enabled));
        cursor.SetForced(false);
        Assert.Equal((CursorMode.Locked, true), (_input.State.Cursor, _input["Camera"].Enabled));
    }

    [Fact]
    public void A_map_is_on_while_it_is_wanted_and_nobody_blocks_it()
    {
        var (loader, chat) = (new object(), new object());
        _service.AddInputBlock(loader, Walking); // before the maps exist
        _service.Initialize();
        _service.ToggleInputMap<IPlayerInputMap>(true);
        Assert.False(_input["Player"].Enabled);

        // Two owners now block the same maps, so taking away the loader's block alone must not
        // enable Player.
        _service.AddInputBlock(chat, Walking);
        _service.RemoveInputBlock(loader);
        Assert.False(_input["Player"].Enabled);
        _service.RemoveInputBlock(chat);
        Assert.True(_input["Player"].Enabled);
        Assert.False(_input["Shared"].Enabled); // nobody wanted it

        _service.ToggleAllInputs(false);
        _service.ToggleAllInputs(false);
        // Blocks are also taken in while everything is off. One switch back on undoes both
        // switches off, yet Player stays held by the new block.
        _service.AddInputBlock(chat, Walking);
        Assert.False(_input["UI"].Enabled);
        _service.ToggleAllInputs(true);
        Assert.True(_input["UI"].Enabled);
        Assert.False(_input["Player"].Enabled);
    }

    [Theory]
    [InlineData("tap tap", 1)]
    [InlineData("tap pause tap", 0, Label = "too far apart")]
    [InlineData("tap pause tap tap", 1, Label = "the late one counts as the first")]
    [InlineData("tap press tap", 0, Label = "a long press starts over")]
    [InlineData("tap tap tap tap", 2)]
    public void Three_fingers_tap_twice(string gestures, int expected)
    {
        _service.Initialize();
        var performed = 0;
        Assert.True(_service.TryGetInputMap<IDevInputMap>(out var dev));
        dev.AdminPanelGesturePerformed += () => performed++;

        // In "tap pause tap tap" the first tap expires during the pause of 1 s, so the last two
        // make the pair. Four quick taps give two, since a finished pair lends no tap to the next.
        foreach (var gesture in gestures.Split(' '))
        {
            if (gesture == "pause")
            {
                _test.Run(1);
                continue;
            }

            Touch(FingerPhase.Began);
            // Held for 0.1 s the fingers tap, held for 0.7 s they press, so the service's limit
            // must lie between.
            _test.Run(gesture == "press" ? 0.7 : 0.1);
            Touch(FingerPhase.Ended);
            _test.Run(0.1);
        }

        Assert.Equal(expected, performed);
    }

    private void Touch(FingerPhase phase)
    {
        for (var finger = 1; finger <= 3; finger++)
            _input.State.Touch(finger, phase, default);
    }
}
