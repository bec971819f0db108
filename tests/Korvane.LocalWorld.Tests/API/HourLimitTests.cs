/*
 * Leads HourLimit, with three passes for each key, through a sliding hour by moving the host's
 * clock.
 */
using Korvane.LocalWorld.API.Accounts;
using Quillon;

namespace Korvane.LocalWorld.Tests.API;

public sealed class HourLimitTests
{
    [Fact]
    public void Friends_at_home_get_in_and_a_crowd_waits_an_hour()
    {
        using var host = new Host(new HostOptions());
        var limit = new HourLimit(host.Time, most: 3);
        Assert.True(limit.TryPass("home"));
        host.Frame(1_800);
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => limit.TryPass("home")));
        Assert.True(limit.TryPass("elsewhere"));
        // At 3601 seconds only the first pass is over an hour old; the two from 1800 still count.
        host.Frame(1_801);
        Assert.Equal([true, false], Enumerable.Range(0, 2).Select(_ => limit.TryPass("home")));
    }
}
