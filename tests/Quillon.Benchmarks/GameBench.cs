/*
 * Measures the game from outside: Play starts it as a process with a script, waits for its end and
 * turns what it wrote into figures by name. Run does this for a first start, several later ones
 * and, unless only starts are wanted, a long survey, and only then fills the table. The starts
 * share one folder and their order matters, since only the first finds it empty. A figure that the
 * game didn't report ends the run with an exception when the table asks for it.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Quillon.Testing;

namespace Quillon.Benchmarks;

/// <summary>Starts the whole game several times in a new folder, with its local world and without a display, and reads what it tells.</summary>
internal static partial class GameBench
{
    private const int LaterStarts = 5;

    public static void Run(Table table, bool isStartOnly = false)
    {
        using var folder = new TempFolder();
        var first = Play(folder.Path, "wait 20,peak", "--hurry");
        // The array makes the starts happen here, one after another. Left lazy, they would run
        // again for each figure that Middle reads.
        var later = Enumerable.Range(0, LaterStarts).Select(_ => Play(folder.Path, "peak", "--hurry")).ToArray();
        // Comes after the starts, so its longer play leaves nothing in the folder that could
        // change their figures.
        var second = isStartOnly ? null : Play(folder.Path, "survey,race day,say time 0.9,race night", "--enter", "--fresh");

        table.Section("The first start, with a newcomer who hurries");
        table.Add("to the menu", first["The menu"], "s", 5);
        table.Add("until all content is built and delivered", first["The content"], "s", 60);
        table.Add("most memory, up to 20 s in the street", first["peak memory"], "MB", 1000);
        table.Add("memory then", first["present memory"], "MB", 900);

        table.Section($"Later starts, the middle one of {LaterStarts}, with somebody who clicks at once");
        table.Add("to the menu", Middle(static start => start["The menu"]), "s", 1.5);
        // The difference is taken within each start and the middle one chosen afterwards. Two
        // separate middles could come from different starts.
        table.Add("from there to the street: login, lobby, choice of a place", Middle(static start => start["The street"] - start["The menu"]), "s", 4);
        table.Add("most memory on the way", Middle(static start => start["peak memory"]), "MB", 900);
        if (second is null)
            return;

        table.Section("Ferry Square with its people, 1280×720, low preset");
        table.Add("a frame", second["frame"], "ms", 1000 / 30.0);
        table.Add("  its processor time on all cores", second["frame work"], "ms");
        table.Add("  of that on the main thread, with the driver", second["frame main work"], "ms");
        table.Add("main thread without the driver", second["own work"], "ms", 2);
        table.Add("a step of the physics", second["physics"], "ms", 2);
        table.Add("allocated in a usual frame", second["bytes"], "bytes", 0);
        table.Add("  frames that allocate nothing", second["quiet frames"], "%");
        table.Add("memory", second["memory"], "MB", 900);
        table.Add("the bag opens with 40 full cells, its slowest frame on the main thread", second["bag"], "ms", 100);

        table.Add("the phone is there after its key, the first time", second["phone first"], "ms", 150);
        table.Add("  and later", second["phone"], "ms", 150);
        table.Add("  its slowest frame on the main thread", second["phone work"], "ms", 30);
        AddRace(table, second, "day");
        AddRace(table, second, "night");

        // Sorts the five values and takes entry 2, the third, so one slow start doesn't count.
        double Middle(Func<Dictionary<string, double>, double> figure) => later.Select(figure).Order().ElementAt(LaterStarts / 2);
    }

    /// <summary>
    /// The same figures are reported for both races, told apart by the name in front, such as "day
    /// frame" and "night frame". The name must match the word after "race" in the script.
    /// </summary>
    private static void AddRace(Table table, Dictionary<string, double> figures, string name)
    {
        table.Section($"{figures[$"{name} metres"] / 1000:0.0} km across the city in a car at {figures[$"{name} speed"]:0} km/h, by {name}");
        table.Add("a frame", figures[$"{name} frame"], "ms", 1000 / 30.0);
        table.Add("  99 of 100 take at most", figures[$"{name} slow frame"], "ms");
        table.Add("  the slowest", figures[$"{name} worst frame"], "ms", 50);
        table.Add("  frames over 50 ms", figures[$"{name} hitches"], "", 0);
        table.Add("  most processor time of the main thread in a frame", figures[$"{name} worst main work"], "ms");
        table.Add("  longest pause for the collector in a frame", figures[$"{name} longest pause"], "ms");
        table.Add("a step of the physics", figures[$"{name} physics"], "ms", 2);
        table.Add("falls through the ground", figures[$"{name} falls"], "", 0);
        table.Add("frames without ground under the car or 40 m ahead", figures[$"{name} without ground"], "", 0);
        table.Add("frames with a hole in the city", figures[$"{name} holes"], "", 0);
        table.Add("frames with only the simple city 40 m ahead", figures[$"{name} without detail"], "", 0);
        table.Add("most memory", figures[$"{name} memory"], "MB", 900);
    }

    /// <summary>The figures of a survey by their names, and the seconds to each step of the start.</summary>
    private static Dictionary<string, double> Play(string folder, string script, params string[] how)
    {
        var here = new DirectoryInfo(AppContext.BaseDirectory); // the copy in here isn't precompiled, as that of a player is
        // Goes two folders up and into the folder of the same name under Korvane: from A/B/release
        // to A/Korvane/release. So the game must have been built in the same configuration as this
        // program.
        var program = Path.Combine(here.FullName, "..", "..", "Korvane", here.Name, OperatingSystem.IsWindows() ? "Korvane.exe" : "Korvane");
        // Arguments are given as a list, so a script with spaces in it arrives as one argument and
        // needs no quotes.
        using var game = Process.Start(new ProcessStartInfo(program, ["--data", folder, .. how, "--quality", "low", "--play", script])
        {
            RedirectStandardOutput = true,
            Environment =
            {
                ["SDL_AUDIO_DRIVER"] = "dummy", // all is mixed, and nobody has to hear it
            },
        })!;
        // Read to the end before waiting. The other way round, a game that fills the pipe would
        // wait for a reader while this waits for the game.
        var told = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        if (game.ExitCode != 0)
            throw new InvalidOperationException($"The game ended with {game.ExitCode}, see the logs in {folder}");

        var figures = new Dictionary<string, double>();
        // Output and log are searched as one text, output first. If a name comes up more than
        // once, the last value stays. A comma in a number becomes a point, so "1,5" and "1.5" both
        // give 1.5 whatever the language of the system.
        foreach (Match line in Figure().Matches(told + File.ReadAllText(Path.Combine(folder, "debug.log"))))
            figures[line.Groups["name"].Value] = double.Parse(line.Groups["value"].Value.Replace(',', '.'), CultureInfo.InvariantCulture);
        return figures;
    }

    /// <summary>
    /// Knows two forms. "own work = 1.8" must start its line and gives "own work", while "The menu
    /// 1.4 s after the start" may stand anywhere in a line, behind a time for example, and gives
    /// "The menu".
    /// </summary>
    [GeneratedRegex(@"^(?<name>[a-z ]+) = (?<value>[\d.]+)|(?<name>The [a-z ]+) (?<value>[\d.,]+) s after the start", RegexOptions.Multiline)]
    private static partial Regex Figure();
}
