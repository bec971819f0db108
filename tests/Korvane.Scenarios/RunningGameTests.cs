using Quillon;

namespace Korvane.Scenarios;

public sealed class RunningGameTests
{
    [Fact]
    public void A_second_start_on_the_same_data_finds_the_first_even_before_that_listens()
    {
        var folder = Path.Combine(Path.GetTempPath(), $"korvane-{Guid.NewGuid():N}");
        Assert.False(Start(folder));
        Assert.True(Start(folder + Path.DirectorySeparatorChar));
        Assert.Equal(!OperatingSystem.IsLinux(), Start(folder.ToUpperInvariant()));
    }

    private static bool Start(string folder) => new RunningGame(new HostOptions { DataFolder = folder }).TryHandOver(null);
}
