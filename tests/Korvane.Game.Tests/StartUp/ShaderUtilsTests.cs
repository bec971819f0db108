using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.Utils;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class ShaderUtilsTests
{
    [Theory]
    [InlineData(99, 5, Label = "somebody who takes their time has all programs")]
    [InlineData(2, 2, Label = "the street waits for nothing that it doesn't need")]
    public void Programs_get_ready_until_the_street_is_awaited(int chosenAfter, int expected)
    {
        using var test = new TestHost();
        var (world, compiled) = (test.Host.Add(new RenderWorld(test.Host)), 0);
        world.WarmUpNext = () => compiled < 5 && ++compiled > 0;

        test.Finish(new ShaderUtils(new ProjectConfig(), test.Host, test.Host.Tasks).WarmUpShaders(default, isAwaited: () => compiled >= chosenAfter));
        Assert.Equal(expected, compiled);
    }
}
