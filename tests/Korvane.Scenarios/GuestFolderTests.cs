using Korvane.Worlds;
using Quillon;
using Quillon.Storage;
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

    [Fact]
    public void Each_world_hears_only_the_login_for_itself()
    {
        using var data = new TempFolder();
        var store = new CredentialFile(data.Path);
        store.Write("login", "Ada's"); // by an older game
        var (old, other) = (new GuestLogins(store, "Nina's"), new GuestLogins(store, "Tom's"));
        Assert.Equal(("Ada's", null), (old.Read("login"), other.Read("login")));

        other.Write("login", "Bea's");
        Assert.Equal(("Ada's", "Bea's"), (old.Read("login"), other.Read("login")));
        other.Remove("login");
        Assert.Equal(("Ada's", null), (old.Read("login"), other.Read("login")));
    }
}
