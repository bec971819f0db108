using Korvane.Worlds;
using Quillon;
using Quillon.Testing;

namespace Korvane.Scenarios;

public sealed class GuestFolderTests
{
    [Fact]
    public async Task Two_games_are_two_people_and_whoever_comes_back_at_once_stays_the_same()
    {
        using var data = new TempFolder();
        var settings = new HostOptions { DataFolder = data.Path };
        var first = new GuestFolder(settings);
        using var second = new GuestFolder(settings);
        Assert.NotEqual(first.Path, second.Path);

        first.Leave();
        var again = Task.Run(() => new GuestFolder(settings)); // while the first game still puts its things away
        await Task.Delay(100);
        first.Dispose();
        using var same = await again;
        Assert.Equal(first.Path, same.Path);

        using var third = new GuestFolder(settings); // nobody is leaving now
        Assert.Equal(3, new[] { same.Path, second.Path, third.Path }.Distinct().Count());
    }
}
