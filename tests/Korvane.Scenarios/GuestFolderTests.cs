/*
 * Checks how guests keep their identity: which folder a running game gets, which stored login
 * belongs to which world, and when two addresses mean one world. Each test works in its own
 * temporary folder, so nothing is carried from one to the next.
 */
using Korvane.CommandLine;
using Korvane.Worlds;
using Quillon;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.Scenarios;

public sealed class GuestFolderTests
{
    private const string Mark = "0123456789ABCDEF0123456789ABCDEF0123456789ABCDEF0123456789ABCDEF";

    [Fact]
    public async Task Two_games_are_two_people_and_whoever_comes_back_at_once_stays_the_same()
    {
        using var data = new TempFolder();
        var settings = new HostOptions { DataFolder = data.Path };
        var first = new GuestFolder(settings);
        using var second = new GuestFolder(settings);
        Assert.NotEqual(first.Path, second.Path);

        first.Leave();
        // Leave comes before this constructor and Dispose after it, so the newcomer has to wait
        // for the folder being given up instead of taking a fresh one.
        var again = Task.Run(() => new GuestFolder(settings)); // while the first game still puts its things away
        await Task.Delay(100);
        first.Dispose();
        using var same = await again;
        Assert.Equal(first.Path, same.Path);

        using var third = new GuestFolder(settings); // nobody is leaving now
        Assert.Equal(3, new[] { same.Path, second.Path, third.Path }.Distinct().Count());
    }

    [Fact]
    public void Each_world_hears_only_the_login_for_itself()
    {
        using var data = new TempFolder();
        var store = new CredentialFile(data.Path);
        store.Write("login", "Ada's"); // by an older game
        var (old, other) = (new GuestLogins(store, "Nina's"), new GuestLogins(store, "Tom's"));
        // A login stored without a world goes to the first world that asks, here Nina's; Tom's
        // must get null, not a copy.
        Assert.Equal(("Ada's", null), (old.Read("login"), other.Read("login")));

        other.Write("login", "Bea's");
        Assert.Equal(("Ada's", "Bea's"), (old.Read("login"), other.Read("login")));
        other.Remove("login");
        // Removing Tom's login must neither touch Nina's nor make the old one show through again.
        Assert.Equal(("Ada's", null), (old.Read("login"), other.Read("login")));
    }

    [Theory]
    [InlineData("127.0.0.1:4100", "http://127.0.0.1:4100/api/", true)]
    [InlineData("127.0.0.1:4100", "127.0.0.1:4200", false, Label = "two worlds on one machine")]
    [InlineData($"https://192.168.0.7:4100#{Mark}", $"https://10.0.0.2:4200#{Mark}", true, Label = "a world in the house that has moved")]
    public void Whoever_comes_back_to_a_world_is_still_known_there(string first, string later, bool isSame)
    {
        using var data = new TempFolder();
        using var folder = new GuestFolder(new HostOptions { DataFolder = data.Path });
        // With a mark, the mark decides and the address may change; without one the completed
        // address does, so another port is another world.
        Assert.Equal(isSame, WorldOf(first) == WorldOf(later));

        string? WorldOf(string services) => new ProgramOptions().Joining(services).AsGuest(folder).LoginWorld;
    }
}
