/*
 * Checks a ten-second timer on the test host's clock: starting anew, stopping, pausing the game
 * and restarting from its own event. A handler added in the constructor counts how often the time
 * ran out.
 */
using Quillon.Testing;
using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Tests.Helpers;

public sealed class TimerTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly Timer _timer = new(10);
    private int _elapsed;

    public TimerTests() => _timer.Elapsed += () => _elapsed++;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_new_start_begins_the_whole_interval_again()
    {
        _timer.Start();
        _host.Run(6);
        _timer.Start();
        _host.Run(9);
        // Fifteen seconds have passed in all, but only nine since the second start. The rest is
        // rounded because frames needn't add up to whole seconds.
        Assert.Equal((0, 1), (_elapsed, MathF.Round(_timer.TimeRemaining)));

        _host.Run(2);
        Assert.Equal((1, 0), (_elapsed, _timer.TimeRemaining));
        // Without another start it runs out once and then stays quiet.
        _host.Run(20);
        Assert.Equal(1, _elapsed);
    }

    [Fact]
    public void A_stopped_timer_remembers_what_was_left()
    {
        _timer.Start();
        _host.Run(3);
        _timer.Stop();
        _host.Run(20);
        // Ten less the three seconds before the stop leaves 7, and the twenty after it change
        // nothing.
        Assert.Equal((0, 7), (_elapsed, MathF.Round(_timer.TimeRemaining)));
    }

    [Fact]
    public void It_rests_while_the_game_is_paused_and_can_start_itself_again()
    {
        // The timer is started again from within its own event, so it must have finished with the
        // old run before it calls the handlers.
        _timer.Elapsed += () => _timer.Start();
        _timer.Start();
        _host.Host.Time.Scale = 0;
        _host.Run(20);
        Assert.Equal((0, 10), (_elapsed, _timer.TimeRemaining));

        _host.Host.Time.Scale = 1;
        // In 25 seconds it runs out near 10 and 20; the third time would be near 30.
        _host.Run(25);
        Assert.Equal(2, _elapsed);
    }
}
