/*
 * Writes each configuration of the game as JSON, reads it back and writes it again with the
 * readers' own options.
 */
using System.Text.Json;
using Korvane.Content.Delivery;
using Quillon.Testing;

namespace Korvane.Content.Tests.Delivery;

public sealed class GameBundlesTests
{
    [Fact]
    public void Every_configuration_is_the_same_after_its_way_through_a_bundle()
    {
        using var test = new TestHost();
        GameContent.AddTo(test.Host);
        var form = test.Host.Assets.Readers.Json;

        Assert.All(GameConfigs.Project.Concat(GameConfigs.Menu).Concat(GameConfigs.Game), config =>
        {
            var sent = JsonSerializer.Serialize(config, config.GetType(), form);
            var received = JsonSerializer.Deserialize(sent, config.GetType(), form);
            // The two texts are compared, so the configurations need no equality of their own, and
            // a value lost in reading shows up as a difference.
            Assert.Equal(sent, JsonSerializer.Serialize(received, config.GetType(), form));
        });
    }
}
