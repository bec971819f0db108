/*
 * Starts a whole test city and fails with the names of commands from PlayerObject's assembly that
 * its server leaves unanswered.
 */
using Korvane.Game.Core.Player;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests;

public sealed class AnswerTests
{
    [Fact]
    public void Whatever_the_game_asks_of_a_server_is_answered()
    {
        using var city = new TestCity();
        Assert.Empty(city.World.Host.Get<NetworkServer>().Unanswered(typeof(PlayerObject).Assembly).Select(static commands => commands.Name));
    }
}
