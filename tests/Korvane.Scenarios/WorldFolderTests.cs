/*
 * Tests what worlds keep in their data folder: the port they come back at, the claim that keeps a
 * second world out, and a save that can't be read. Each test has a temporary folder of its own,
 * and worlds meet only through what lies in it.
 */
using Autofac.Core;
using Korvane.CommandLine;
using Korvane.Worlds;
using Quillon;
using Quillon.Testing;

namespace Korvane.Scenarios;

public sealed class WorldFolderTests
{
    [Fact]
    public void A_world_comes_back_where_it_was_also_at_a_port_of_its_keepers_choice()
    {
        using var data = new TempFolder();
        var settings = new HostOptions { DataFolder = data.Path };
        var chosen = Open(0);
        Assert.Equal(chosen, Open(0));
        File.WriteAllText(Path.Combine(data.Path, "last-port"), "1"); // as if it had been elsewhere since
        // Evaluated from left to right: opening at the chosen port has to store it over the 1, or
        // the plain opening after it wouldn't find it again.
        Assert.Equal((chosen, chosen), (Open(chosen), Open(0)));

        int Open(int port)
        {
            var door = RememberedPort.Open(settings, port, null);
            // Frees the port, so that the next opening can have the same one.
            door.Socket.Dispose();
            return new Uri(door.Services.ApiUrl).Port;
        }
    }

    [Fact]
    public async Task A_second_world_learns_where_the_first_one_is_and_waits_when_that_is_ending()
    {
        using var data = new TempFolder();
        var settings = new HostOptions { DataFolder = data.Path };
        var first = new WorldFolder(settings);
        Assert.False(first.IsTaken);
        first.Publish("http://127.0.0.1:4100/api/");
        using (var second = new WorldFolder(settings))
            Assert.Equal((true, "http://127.0.0.1:4100/api/"), (second.IsTaken, second.Address));

        first.Leave();
        var again = Task.Run(() => new WorldFolder(settings)); // while the first one still saves
        // Gives the constructor time to run into the claim that is still held. Had it given up
        // instead of waiting, next would be taken.
        await Task.Delay(100, TestContext.Current.CancellationToken);
        first.Dispose();
        using var next = await again;
        Assert.False(next.IsTaken);

        using var late = new WorldFolder(settings);
        Assert.Equal((true, null), (late.IsTaken, late.Address)); // a game's own world has no door for others
    }

    [Fact]
    public async Task A_world_that_can_neither_open_nor_be_saved_says_so_at_once()
    {
        using var data = new TempFolder();
        var save = Path.Combine(data.Path, "world", "world.json");
        // A folder can't be replaced by a file of the same name. This also creates the world
        // folder for the next line.
        Directory.CreateDirectory($"{save}.next"); // in the way of each save
        File.WriteAllText(save, """{"Form":1,"Holders":{"City 0":{"CityClockState":{"Now":"soup"}}}}""");
        var world = new OwnWorld(new ProgramOptions { DataFolder = data.Path });
        // The limit turns a hanging start into a TimeoutException, which fails the test.
        await Assert.ThrowsAsync<DependencyResolutionException>(() => world.Started.WaitAsync(TimeSpan.FromSeconds(60), TestContext.Current.CancellationToken));
        world.Dispose();
    }
}
