/*
 * Checks that a world keeps running frames while the plan of its city is held back by an
 * unfinished Leisure task, and that reading the plan meanwhile throws with a hint to await it.
 */
using Korvane.LocalWorld.Infrastructure.City;
using Quillon.Storage;

namespace Korvane.LocalWorld.Tests;

public sealed class SlowStartTests
{
    [Fact]
    public async Task The_world_goes_on_for_as_long_as_the_plan_of_the_city_has_to_wait()
    {
        const int Seconds = 150; // longer than most that happens again and again
        var (leisure, folder) = (new TaskCompletionSource(), Directory.CreateTempSubdirectory("korvane-"));
        var running = Task.Run(() =>
        {
            using var world = new LocalWorldHost(new() { DataFolder = folder.FullName, IsInhabited = false, Leisure = leisure.Task });
            Assert.Contains("await city.GetPlanAsync()", Assert.Throws<InvalidOperationException>(() => world.Host.Scopes.Newest.Resolve<CitySurvey>().Plan).Message);
            while (world.Host.Time.RealTime < Seconds)
                world.Host.Frame(0.1);
        }, TestContext.Current.CancellationToken);

        // The limit only keeps a world that stands still from holding up all tests.
        await Task.WhenAny(running, Task.Delay(TimeSpan.FromMinutes(3), TestContext.Current.CancellationToken));
        // Read before the task is released, as afterwards a finished run would prove nothing. The
        // assertion comes last, so the world has ended and its folder is gone even when it fails.
        var hasGoneOn = running.IsCompletedSuccessfully;
        leisure.SetResult();
        await running;
        PatientFile.DeleteFolder(folder.FullName);
        Assert.True(hasGoneOn);
    }
}
