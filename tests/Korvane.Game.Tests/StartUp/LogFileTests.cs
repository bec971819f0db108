/*
 * Checks the log files on disk: what is written to them, how they are rotated, and what happens
 * when the name or the folder is taken. The first test goes through the host's log, the others use
 * RotatingLogFile directly. Writers are disposed before their files are read, except where nothing
 * could be written.
 */
using Korvane.Game.Infrastructure.Extensions;
using Quillon;
using Quillon.Logging;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class LogFileTests : IDisposable
{
    private readonly TestHost _test = new();

    private string Folder => _test.Host.Options.DataFolder;

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Errors_are_kept_with_their_stacks_and_all_else_in_short()
    {
        // Both writers listen to the same log: one keeps short lines in debug.log, the other
        // stacks in exceptions.log.
        using (new LogFileWriter(_test.Host))
        using (new ExceptionLogger(_test.Host))
        {
            Log.Warning("a gull");
            Log.Error("paint is missing");
            // The test host turns a logged error into an exception at the next frame, so it has to
            // be caught here.
            Assert.Throws<LoggedErrorException>(() => _test.Frames());
        }

        var lines = File.ReadAllLines(Path.Combine(Folder, "debug.log"));
        Assert.Collection(lines,
            line => Assert.Matches(@"^\[WARNING\]\[\d\d:\d\d:\d\d\] a gull$", line),
            line => Assert.Matches(@"^\[ERROR\]\[\d\d:\d\d:\d\d\] paint is missing$", line));
        // The name of this method can only come from the stack, as no message contains it.
        Assert.Contains(nameof(Errors_are_kept_with_their_stacks_and_all_else_in_short), File.ReadAllText(Path.Combine(Folder, "exceptions.log")));
    }

    [Fact]
    public void The_runs_before_and_full_files_are_kept_up_to_a_number()
    {
        foreach (var run in (string[])["first", "second", "third"])
        {
            using var file = new RotatingLogFile(Folder, "run", maxLines: 3, maxFiles: 3);
            file.WriteLine(run);
        }

        // Opening moves the older files up: "third" becomes run.1, "second" run.2, and "first" is
        // dropped. The text with a line break counts as two lines, so "fills it" is the third and
        // completes the file. "afresh" then causes another move, which pushes "third" to run.2 and
        // drops "second".
        using (var file = new RotatingLogFile(Folder, "run", maxLines: 3, maxFiles: 3))
        {
            file.WriteLine("two\nlines");
            file.WriteLine("fills it");
            file.WriteLine("afresh");
        }

        Assert.Equal(["afresh\n", "two\nlines\nfills it\n", "third\n"],
            ((string[])["run.log", "run.1.log", "run.2.log"]).Select(name => File.ReadAllText(Path.Combine(Folder, name))));
        Assert.False(File.Exists(Path.Combine(Folder, "run.3.log")));
    }

    [Fact]
    public void A_second_game_leaves_the_log_of_the_first_alone()
    {
        // Both are open at once, so the second has to take another name instead of rotating the
        // file that is in use.
        using (var first = new RotatingLogFile(Folder, "run", maxLines: 9, maxFiles: 3))
        using (var second = new RotatingLogFile(Folder, "run", maxLines: 9, maxFiles: 3))
        {
            second.WriteLine("second");
            first.WriteLine("first");
        }

        Assert.Equal(["first\n", "second\n"], ((string[])["run.log", "run-2.log"]).Select(name => File.ReadAllText(Path.Combine(Folder, name))));
    }

    [Fact]
    public void Without_a_place_for_files_the_game_goes_on()
    {
        // A file stands where the folder should be, so no log can be created below it. Neither the
        // constructor nor WriteLine may throw.
        var notAFolder = Path.Combine(Folder, "taken");
        File.WriteAllText(notAFolder, "");
        using var file = new RotatingLogFile(notAFolder, "run", maxLines: 3, maxFiles: 3);
        file.WriteLine("lost");
        Assert.Empty(File.ReadAllText(notAFolder));
    }
}
