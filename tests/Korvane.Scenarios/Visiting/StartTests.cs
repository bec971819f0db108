/*
 * Starts the game against a world that misbehaves and checks what the player is told and whether
 * the menu is still reached. A WorldFaults object says what goes wrong, and a HomeWorld added to
 * the host stands for a saved world that failed or could not be read. Faults that run out, or are
 * lifted midway, show that the start recovers; the lasting ones show that it explains itself and
 * lets the player quit. Faults and added worlds are in place before the first run, since the start
 * begins to meet them there.
 */
using System.Text.Json;
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.LocalWorld;
using Korvane.Visitors;
using Quillon.Logging;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.Scenarios.Visiting;

/// <summary>What may go wrong before the menu, and how a player gets past it.</summary>
public sealed class StartTests
{
    [Fact]
    public void An_old_version_is_told_so()
    {
        using var visit = new Visit(new WorldFaults { MinimumVersion = "99.0.0" });
        visit.RunUntil(() => visit.Reads("There is a new version"));
    }

    [Fact]
    public void When_nobody_answers_the_player_can_ask_again()
    {
        // Kept in a variable because the test changes it while the visit is running.
        var faults = new WorldFaults { IsSilent = true };
        using var visit = new Visit(faults, endsOnError: false);
        visit.RunUntil(() => visit.Reads("Nobody is answering"));
        // The silence has to end before the click, or the new attempt would fail like the first.
        faults.IsSilent = false;
        visit.ClickText("Try again");
        visit.RunUntil(() => visit.IsInMenu);
    }

    /// <summary>
    /// Each row pairs the cause of a failure with the texts that must all be on screen; the second
    /// row also demands the folder's path.
    /// </summary>
    public static TheoryData<Exception, string[]> Closed => new()
    {
        { new IOException("a virus scanner reads it"), ["Another program holds your saved world"] },
        { new ClosedFolderException("/home/ada/world"), ["may not write to the folder below", "/home/ada/world"] },
        { new NewerSaveException("world.json"), ["A newer version of the game has saved this world"] },
    };

    [Theory]
    [MemberData(nameof(Closed))]
    public void Why_a_world_does_not_open_is_told_at_once(Exception reason, string[] told)
    {
        using var visit = new Visit(new WorldFaults { FailedRequests = 100 });
        // The reason is wrapped in another exception, so the right text appears only if the start
        // looks inside to the cause.
        visit.Host.Add(new HomeWorld(Task.FromException<bool>(new InvalidOperationException("a keeper could not be made", reason)), ""));
        visit.RunUntil(() => visit.Reads(told[0]));
        visit.Run(10); // meanwhile the start finds that nobody answers, which is no news
        // Checked again after ten seconds, so a later message about the missing answers may not
        // have replaced the explanation.
        Assert.All(told, text => Assert.True(visit.Reads(text)));
        visit.ClickText("Close the game");
        Assert.True(visit.Host.App.IsQuitting);
    }

    [Fact]
    public void Whoever_enters_by_a_script_does_not_wait_for_a_world_that_can_not_start()
    {
        using var visit = new Visit(new WorldFaults { FailedRequests = 100 });
        visit.Host.Add(new HomeWorld(Task.FromException<bool>(new InvalidOperationException("a keeper could not be made", new ArgumentException("no such place"))), ""));
        // Enter has to throw rather than wait, and its message carries the inner "no such place",
        // not the outer text about the keeper.
        Assert.Equal("The world can't start: no such place", Assert.Throws<EntryFailedException>(visit.Enter).Message);
    }

    [Fact]
    public void Whoever_comes_back_to_a_world_that_can_not_be_read_learns_where_its_files_are()
    {
        using var visit = new Visit();
        visit.Host.Add(new HomeWorld(Task.FromResult(true), "/home/ada/world"));
        visit.Click("_introductionAgree");
        visit.Click("_welcomeLogin");
        // The folder in the greeting is the second argument given to HomeWorld above; the usual
        // words about things being where they were left must be absent.
        visit.RunUntil(() => visit.Reads("the old files lie in /home/ada/world"));
        Assert.False(visit.Reads("where you left them"));
    }

    [Fact]
    public void A_world_without_room_for_its_content_says_so_and_opens_once_there_is_some()
    {
        using var folder = new TempFolder();
        var cache = folder.Subfolder("cache");
        var obstacle = Path.Combine(cache, "delivery"); // a file where a folder should be can't be filled either
        File.WriteAllText(obstacle, "");
        // The inner block closes the visit before the folder declared above it is deleted.
        using (var visit = new Visit(folder: folder, endsOnError: false))
        {
            visit.RunUntil(() => visit.Reads("This world's disk is full"));
            File.Delete(obstacle);
            // Nothing is clicked after the obstacle goes, so the start has to try again by itself.
            visit.RunUntil(() => visit.IsInMenu);
        }
    }

    [Fact]
    public void A_guest_reaches_the_street_though_answers_are_missing()
    {
        using var visit = new Visit(new WorldFaults { ExpiredLogins = 3 });
        visit.Enter();
        Assert.NotNull(visit.Player);
    }

    [Fact]
    public void Broken_downloads_go_on_by_themselves()
    {
        using var visit = new Visit(new WorldFaults { BrokenDownloads = 2 }, endsOnError: false);
        // Seeing the failure first proves that the fault took effect; the menu must then come
        // without a click.
        visit.RunUntil(() => visit.Reads("that didn't work"));
        visit.RunUntil(() => visit.IsInMenu);
    }

    [Fact]
    public void Without_a_network_the_start_waits_for_one()
    {
        using var visit = new Visit();
        // Set before any time runs, so the start finds no network from its first step.
        visit.Host.App.IsOffline = true;
        visit.RunUntil(() => visit.Reads("No internet connection"));
        visit.Host.App.IsOffline = false;
        visit.RunUntil(() => visit.IsInMenu);
    }

    [Fact]
    public void An_unreadable_catalogue_is_asked_for_again()
    {
        using var visit = new Visit(new WorldFaults { UnreadableCatalogues = 2 }, endsOnError: false);
        // Waiting for "retry 2" shows that the attempts are counted on, and that one more request
        // after the first was not enough.
        visit.RunUntil(() => visit.Reads("that didn't work, retry 2"));
        visit.RunUntil(() => visit.IsInMenu);
    }

    [Fact]
    public void After_ten_attempts_the_start_gives_up_and_lets_the_player_go()
    {
        using var visit = new Visit(new WorldFaults { UnreadableCatalogues = 10 }, endsOnError: false);
        List<LogEntry> errors = [];
        visit.Host.Log.Written += entry => errors.AddRange(entry.Level == LogLevel.Error ? [entry] : []);
        // Ten unreadable answers give ten errors and giving up adds one, which makes eleven.
        visit.RunUntil(() => errors.Count == 11); // each attempt, and the end with what was behind it
        // The parser's exception may lie under several wrappers, so the innermost one is taken; a
        // type derived from JsonException also passes, but a last entry without an exception
        // fails.
        Assert.IsType<JsonException>(errors[^1].Exception?.GetBaseException(), exactMatch: false);
        visit.RunUntil(() => visit.Reads("Close the game"));
        visit.Run(0.5);
        visit.ClickText("Close the game");
        Assert.True(visit.Host.App.IsQuitting);
    }
}
