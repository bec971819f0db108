/*
 * Saves four times, the second time against a blocked file name, and checks that a connected
 * player gets one notice when saving fails and one when it works again.
 */
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Infrastructure;

public sealed class SaveWarningTests
{
    [Fact]
    public void Players_hear_that_the_disk_refuses_their_progress_and_that_it_takes_it_again()
    {
        using var city = new TestCity();
        var heard = city.Enter(1).HearNotices();
        var (state, tries) = (city.Resolve<WorldState>(), 0);
        state.Saved += _ => tries++;

        Save();
        var obstacle = Directory.CreateDirectory(Path.Combine(city.World.Host.Options.DataFolder, "world.json.next"));
        Save();
        obstacle.Delete();
        Save();
        Save();
        Assert.Equal(["_noticeNotSaved", "_noticeSavedAgain"], heard.Where(static key => key.Contains("Saved")));

        // Waits until Saved has been raised for this very try, also for the blocked one, then
        // gives the notice time to reach the client. The fourth call shows that a further success
        // is not announced again.
        void Save()
        {
            var before = tries;
            state.Save().Wait(TestContext.Current.CancellationToken);
            city.RunUntil(() => tries > before);
            city.Run(0.2);
        }
    }
}
