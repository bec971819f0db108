/*
 * Checks that shader warm-up pauses and resumes with the curtain. The fake WarmUpNext counts its
 * calls and moves the curtain itself in the middle of the work, as a player's actions would.
 */
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.Utils;
using Korvane.Game.Tests.Notices;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class ShaderUtilsTests
{
    [Fact]
    public void The_street_waits_for_no_program_that_it_does_not_need_and_the_rest_gets_ready_behind_the_next_curtain()
    {
        using var test = new TestHost();
        var (world, curtain, ready) = (test.Host.Add(new RenderWorld(test.Host)), new TestCurtain(), 0);
        world.WarmUpNext = () =>
        {
            ready++;
            if (ready == 2) // they have chosen a place
                curtain.Show();
            if (ready == 4) // they are in the room behind a door
                curtain.Hide();
            // False on the sixth call says that nothing is left, which completes the task.
            return ready < 6;
        };
        var whole = new ShaderUtils(new ProjectConfig(), test.Host, test.Host.Tasks).WarmUpAside(curtain, default);
        test.Run(0.5f); // on a busy machine each takes a frame
        // The counts stop at 2 and 4 because the callback changes the curtain there; half a second
        // would be enough for more calls.
        Assert.Equal(2, ReadyAfter(curtain.Hide));
        Assert.Equal(4, ReadyAfter(curtain.Show));
        Assert.Equal(6, ReadyAfter(curtain.Show));
        Assert.True(whole.IsCompletedSuccessfully);

        int ReadyAfter(Action change)
        {
            change();
            test.Run(0.5f);
            return ready;
        }
    }
}
