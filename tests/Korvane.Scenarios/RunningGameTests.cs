/*
 * Checks that a second start finds the game already running on the same data, and that links reach
 * the right one. TryHandOver returns false when there is nobody to hand over to and true when
 * another game took over; its first call also makes a game findable.
 */
using Korvane.Worlds;
using Quillon;
using Quillon.Testing;

namespace Korvane.Scenarios;

public sealed class RunningGameTests : IDisposable
{
    private readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("games/")]
    [InlineData("GAMES", Label = "one folder for Windows and macOS")]
    [InlineData("link")]
    [InlineData("link/../link/")]
    public void A_second_start_on_the_same_data_finds_the_first_even_before_that_listens(string spelling)
    {
        var games = _folder.Subfolder("games");
        // Only the link spellings need the symbolic link, so the others run even where links are
        // forbidden.
        if (spelling.StartsWith("link") && !TryLink(games))
            Assert.Skip("This user may make no links");

        using var first = Prepare(games);
        Assert.False(first.TryHandOver(null));
        using var second = Prepare(Path.Combine(_folder.Path, spelling));
        // On Linux GAMES is a different folder from games, so there the second start must find
        // nobody.
        Assert.Equal(spelling != "GAMES" || !OperatingSystem.IsLinux(), second.TryHandOver(null));
    }

    [Fact]
    public void Links_find_whoever_plays_in_somebody_elses_world_and_all_else_does_not()
    {
        using var guest = Prepare(_folder.Subfolder("guests/2"));
        Assert.False(guest.TryHandOver(null));
        using var own = new RunningGame(new HostOptions { DataFolder = _folder.Path }, _folder.Subfolder("guests/1"), _folder.Subfolder("guests/2"));
        // A plain start must not be handed to the guest in guests/2, though that one is running;
        // only the link below is.
        Assert.False(own.TryHandOver(null));
        Assert.True(own.TryHandOver("korvane://spectate?server=1&order=3"));
    }

    private bool TryLink(string target)
    {
        try
        {
            Directory.CreateSymbolicLink(Path.Combine(_folder.Path, "link"), target);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static RunningGame Prepare(string folder) => new(new HostOptions { DataFolder = folder });
}
