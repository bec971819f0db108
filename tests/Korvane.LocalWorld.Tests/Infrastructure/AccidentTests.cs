/*
 * Checks what a WorldState reads back after its files were damaged, removed, swapped or written by
 * a newer build, and that the texts it found are kept. The constructor plays one world and copies
 * its files while it still runs, so a test starts with those files in a folder of its own. Happen
 * then damages files by name, a Run opens the folder as a world, and Contents gives the texts to
 * compare before and after. A Run has to be disposed before its files are damaged or opened again,
 * because closing writes too.
 */
using System.Text.RegularExpressions;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests.Infrastructure;

/// <summary>What may happen to the files of a world while it is closed.</summary>
public sealed class AccidentTests : IDisposable
{
    /// <summary>
    /// Must match the names WorldState writes, since Happen reads the named file first and throws
    /// if it is missing.
    /// </summary>
    private const string Save = "world.json", Before = "world.json.before", SomeChanges = "world.json.2", LastChanges = "world.json.3";

    private static readonly Holder Ada = Holder.Character(7);

    private readonly TempFolder _folder = new();

    /// <summary>Ada owns 1 coin in the save before the last, 2 in the last, and 3 since the world was killed.</summary>
    public AccidentTests()
    {
        // The copying below happens before run is disposed, so nothing that closing writes reaches
        // _folder.
        using var life = new TempFolder();
        using var run = new Run(life.Path);
        run.Own(1);
        run.State.Save().Wait();
        run.Own(2);
        run.State.Save().Wait();
        // No Save follows, so this amount is only among the changes: without world.json.3 the
        // tests expect 2.
        run.Own(3);
        foreach (var file in Directory.GetFiles(life.Path))
            File.Copy(file, PathOf(Path.GetFileName(file)));
    }

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// The number is the coins that must be read back, null a world reported as lost. With the save
    /// and both change files gone, 1 is left from the save before. With both saves unusable the
    /// world is lost even if the change files are whole, as changes need a save to start from.
    /// </summary>
    [Theory]
    [InlineData(3, Label = "no accident")]
    [InlineData(3, Save + " gone")]
    [InlineData(3, Save + " empty")]
    [InlineData(3, Save + " cut")]
    [InlineData(3, Save + " misspelt")]
    [InlineData(3, Save + " folder")]
    [InlineData(3, Before + " gone")]
    [InlineData(3, Before + " folder")]
    [InlineData(3, Before + " cut")]
    [InlineData(3, Save + " old", LastChanges + " old", Label = "written before saves had the number of their form")]
    [InlineData(3, Save + " nameless", Before + " nameless", SomeChanges + " nameless", LastChanges + " nameless", Label = "written before changes had names")]
    [InlineData(3, Save + " gone", Before + " nameless", SomeChanges + " nameless", LastChanges + " nameless")]
    [InlineData(3, LastChanges + " torn", Label = "killed while it wrote")]
    [InlineData(3, Save + " gone", SomeChanges + " empty")]
    [InlineData(2, LastChanges + " gone")]
    [InlineData(1, Save + " gone", SomeChanges + " gone", LastChanges + " gone")]
    [InlineData(null, Save + " cut", Before + " empty")]
    [InlineData(null, Save + " gone", Before + " gone")]
    [InlineData(null, Save + " folder", Before + " gone", SomeChanges + " gone", LastChanges + " gone")]
    [InlineData(null, Save + " gone", Before + " cut", SomeChanges + " gone", LastChanges + " gone")]
    public void Nothing_is_lost_that_some_file_still_holds(int? coins, params string[] accidents)
    {
        Happen(accidents);
        // Taken after the damage, so only texts that survived it have to be kept.
        var left = Contents();
        using (var run = new Run(_folder.Path))
        {
            Assert.Equal((coins ?? 0, coins is null), (run.Coins, run.State.IsLost));
            Assert.Subset(Contents(), left);
        }

        // Happen reads before it cuts, so the first run must have left a world.json even where it
        // began without one.
        if (coins is not null)
            Happen(Save + " cut"); // the one before it still has all changes that followed
        using (var again = new Run(_folder.Path))
            Assert.Equal((coins ?? 0, coins is null), (again.Coins, again.State.IsLost));
        if (coins is not null)
            return;

        Happen(Save + " cut", Before + " cut");
        using var later = new Run(_folder.Path);
        Assert.Subset(Contents(), left); // nor does a later damage write over what was kept
    }

    [Theory]
    [InlineData(Save + " newer")]
    [InlineData(LastChanges + " newer")]
    public void What_a_newer_build_has_written_stays_as_it_is(string accident)
    {
        Happen(accident);
        var left = Contents();
        Assert.Throws<NewerSaveException>(() => new Run(_folder.Path));
        // Equal, not Subset as elsewhere: the refused opening may not add a text either.
        Assert.Equal(left, Contents());
    }

    /// <summary>Somebody has copied a save into the folder of a world that has played on.</summary>
    [Theory]
    [InlineData(Save, 2, Label = "the last one before")]
    [InlineData(Before, 1)]
    [InlineData(Before, 1, Before + " nameless", Label = "written before saves named their changes")]
    public void A_save_that_is_put_back_is_not_mixed_with_later_changes(string copied, int coins, params string[] accidents)
    {
        Happen(accidents);
        // Read after the accidents, so that the copy has them too, and before the later run can
        // replace the file.
        var copy = File.ReadAllText(PathOf(copied));
        using (var later = new Run(_folder.Path))
            later.Own(4);
        File.WriteAllText(PathOf(Save), copy);
        var left = Contents();
        using (var back = new Run(_folder.Path))
        {
            Assert.Equal(coins, back.Coins);
            Assert.Subset(Contents(), left);
            back.Own(5);
        }

        // With the save cut, the 5 must come from an older save and its changes, without the 4 of
        // the abandoned run getting in.
        Happen(Save + " cut");
        using var again = new Run(_folder.Path);
        Assert.Equal(5, again.Coins);
    }

    [Fact]
    public void A_world_that_was_begun_afresh_stays_so_when_it_is_killed()
    {
        // The folder still holds the old world with 3 coins; the second run opens without isFresh
        // and must not return to it.
        using (var fresh = new Run(_folder.Path, isFresh: true))
        {
            Assert.Equal(0, fresh.Coins);
            fresh.Own(5);
        }

        using var again = new Run(_folder.Path);
        Assert.Equal((5, false), (again.Coins, again.State.IsLost));
    }

    [Fact]
    public void A_world_does_not_open_where_it_can_not_be_saved()
    {
        var folder = PathOf("file");
        File.WriteAllText(folder, ""); // no folder, so closed to anybody
        Assert.Equal(folder, Assert.Throws<ClosedFolderException>(() => new LocalWorldHost(new() { DataFolder = folder })).Folder);
    }

    [Fact]
    public void Whoever_ends_a_world_that_the_disk_refuses_is_told_and_loses_nothing_once_it_takes_it()
    {
        // The folder is made only after the world has opened, and the coins are set without Own,
        // so the write on closing is what meets it. Directory.Delete throws if the folder is gone,
        // so makeRoom can work only once.
        var obstacle = PathOf(Save + ".next");
        using (var run = new Run(_folder.Path, makeRoom: () => Directory.Delete(obstacle)))
        {
            Directory.CreateDirectory(obstacle);
            run.State.Of(Ada).Get<Purse>().Coins = 5;
        }

        using var again = new Run(_folder.Path);
        Assert.Equal(5, again.Coins);
    }

    [Fact]
    public void Changes_become_a_save_before_they_are_too_many_to_be_read()
    {
        using var run = new Run(_folder.Path);
        var isSaved = false;
        run.State.Saved += _ => isSaved = true;
        // Each letter has 2 << 20 = 2,097,152 characters, 33,554,432 in all 16. Nothing here calls
        // Save, so WorldState must start one itself.
        for (var i = 0; i < 16; i++)
            run.Own(i, letter: new string((char)('a' + i), 2 << 20));
        Assert.True(isSaved);
    }

    /// <summary>
    /// An accident is a file name, a space and a kind. They happen in order, and any unlisted kind,
    /// such as newer, raises the form to 99 and renames the holder.
    /// </summary>
    private void Happen(params string[] accidents)
    {
        foreach (var accident in accidents)
        {
            var (path, text) = (PathOf(accident.Split(' ')[0]), File.ReadAllText(PathOf(accident.Split(' ')[0])));
            File.Delete(path);
            if (accident.EndsWith("folder", StringComparison.Ordinal))
                Directory.CreateDirectory(path);
            else if (accident.Split(' ')[1] is var what and not "gone")
                File.WriteAllText(path, what switch
                {
                    "empty" => "",
                    "cut" => text[..(text.Length / 2)],
                    "misspelt" => text.Replace("Character 7", "Charakter 7"),
                    "torn" => text + "\n{\"Character 7\":{\"Pur",
                    "nameless" => WithoutNames(text),
                    "old" => WithoutNames(text).Replace("\"Form\":1,", "").Replace("{\"Form\":1}", ""),
                    _ => text.Replace("\"Form\":1", "\"Form\":99").Replace("Character 7", "Robot 7"),
                });
        }
    }

    /// <summary>
    /// Takes the comma before each name along, so the rest stays valid JSON:
    /// {"Form":1,"Id":"x","After":null} becomes {"Form":1}, which the old kind then removes whole.
    /// </summary>
    private static string WithoutNames(string text) => Regex.Replace(text, ""","(Id|After)":(null|"[^"]*")""", "");

    /// <summary>
    /// A set of texts without file names, so a file may be renamed and still count as kept. Folders
    /// are not listed.
    /// </summary>
    private HashSet<string> Contents() => [.. Directory.GetFiles(_folder.Path).Select(File.ReadAllText)];

    private string PathOf(string name) => Path.Combine(_folder.Path, name);

    private sealed record Purse
    {
        public int Coins { get; set; }
    }

    private sealed record Letter
    {
        public string Text { get; set; } = "";
    }

    private sealed class Run : IDisposable
    {
        private readonly Host _host;
        private readonly IDisposable _entered;

        public Run(string folder, bool isFresh = false, Action? makeRoom = null)
        {
            _host = new Host(new HostOptions { DataFolder = folder });
            _entered = _host.Enter();
            State = new WorldState(_host, new LocalWorldOptions { IsFresh = isFresh, WaitForRoom = Wait });

            // Answers true only if makeRoom was given, after running it; the pause is not waited
            // for.
            bool Wait(TimeSpan pause)
            {
                makeRoom?.Invoke();
                return makeRoom is not null;
            }
        }

        public WorldState State { get; }

        /// <summary>
        /// Find may give null, so a holder without a purse counts as 0 coins.
        /// </summary>
        public int Coins => State.Of(Ada).Find<Purse>()?.Coins ?? 0;

        public void Own(int coins, string letter = "")
        {
            State.Of(Ada).Get<Purse>().Coins = coins;
            State.Of(Ada).Get<Letter>().Text = letter;
            // Keeping needs updates and frames to go on, so they are driven here until the task
            // completes; only then are the coins in the files.
            for (var kept = State.KeepAsync(Ada); !kept.IsCompleted; Thread.Sleep(1))
            {
                State.Update(0.02f);
                _host.Frame(0.02);
            }
        }

        public void Dispose()
        {
            State.Dispose();
            _entered.Dispose();
            _host.Dispose();
        }
    }
}
