using Korvane.Worlds;
using Quillon;

namespace Korvane.Scenarios;

public sealed class RunningGameTests
{
    [Theory]
    [InlineData("with a line at its end")]
    [InlineData("in capitals")]
    public void A_second_start_on_the_same_data_finds_the_first_even_before_that_listens(string spelling)
    {
        var folder = Path.Combine(Path.GetTempPath(), $"korvane-{Guid.NewGuid():N}");
        var isInCapitals = spelling == "in capitals";
        var first = Prepare(folder);

        Assert.False(first.TryHandOver(null));
        Assert.Equal(!isInCapitals || !OperatingSystem.IsLinux(),
            Prepare(isInCapitals ? folder.ToUpperInvariant() : folder + Path.DirectorySeparatorChar).TryHandOver(null));
        GC.KeepAlive(first); // or nobody is there to be found
    }

    private static RunningGame Prepare(string folder) => new(new HostOptions { DataFolder = folder });
}
