using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Tests;

/// <summary>Staff who are in trouble themselves, and their colleagues.</summary>
public sealed partial class HostileClientTests
{
    /// <summary>The terminal stands above everybody. The first of the ways is how an honest colleague ends it.</summary>
    [Theory]
    [InlineData("prison {0} 60 noise", "release {0}", "prison {0} 1 noise", "gethere {0}")]
    [InlineData("mute {0} 60 noise", "unmute {0}", "mute {0} 1 noise")]
    [InlineData("vehicleban {0} 60 noise", "vehicleban {0} 1 noise")]
    [InlineData("weaponban {0} 60 noise", "weaponban {0} 1 noise")]
    [InlineData("warn {0} noise", "unwarn {0} mercy")]
    [InlineData("ban {0} 3 noise", "unban {0} mercy", "ban {0} 1 noise")]
    public void Nobody_ends_their_own_punishment_or_one_from_above(string penalty, params string[] ways)
    {
        using (_city.World.Host.Enter())
        {
            foreach (var player in (WorldPlayer[])[_thiefHere, _victimHere])
                _city.Resolve<Ranks>().SetLevel(player, EAdminLevel.SeniorAdmin);
        }

        Assert.True(Say(null, penalty));
        foreach (var way in ways)
            Assert.Equal((false, false), (Say(_thiefHere, way), Say(_victimHere, way)));
        Assert.True(Say(_victimHere, penalty)); // as long, or longer, which makes it nobody else's
        Assert.Equal((ways[0].StartsWith("unwarn", StringComparison.Ordinal), false), (Say(_victimHere, ways[0]), Say(_victimHere, ways[0]))); // warnings pile up

        Assert.True(Say(null, ways[0]));
        if (ways[0].Contains(" 1 ", StringComparison.Ordinal))
            _city.Run(61); // nobody lifts these, they only get shorter
        Assert.True(Say(_victimHere, penalty));
        Assert.Equal((false, true), (Say(_thiefHere, ways[0]), Say(_victimHere, ways[0])));

        bool Say(WorldPlayer? who, string line)
        {
            using var entered = _city.World.Host.Enter();
            return _city.Resolve<ConsoleWords>().TryRun(string.Format(CultureInfo.InvariantCulture, line, $"#{_thiefHere.CharacterId}"), who, out _) == EAdminCommandResult.Success;
        }
    }
}
