/*
 * Drives the window through the tasks in the options, one after the other on the same scene, so
 * each finds what the last one left. It waits until the scene is ready, sets place and time, and
 * plays the script; then come tour, sheets, figures and the single picture. A script that fails
 * ends the run with exit code 1, before any of those are made.
 */
using Korvane.CommandLine;
using Korvane.Measuring;
using Korvane.Running;
using Korvane.Sheets;
using Korvane.Showing;
using Korvane.Visitors;
using Korvane.Worlds;

namespace Korvane;

/// <summary>What the program does while nobody plays: scripts, pictures, figures.</summary>
internal sealed class Unattended(Display display, ProgramOptions options, OwnWorld? world)
{
    /// <param name="isReady">Null when pictures may be taken at once.</param>
    public void Run(Func<bool>? isReady)
    {
        display.Run(until: isReady ?? (() => true));
        // Read before the scripts and the rest, so that the figure printed by Measure covers the
        // start alone.
        var started = StartReport.SinceStart;
        // Invariant formatting matters because a comma divides the commands: 1.5 written as "1,5"
        // would break this one in two.
        if (options is { SkipsMenu: true, At: [var x, var z] })
            Play(FormattableString.Invariant($"say tp {x} {z},wait 6"));
        if (options is { SkipsMenu: true, Time: { } time })
            Play(FormattableString.Invariant($"say time {time},wait 1"));
        display.Skip(1.5); // screens come to rest
        if (options.Script is { } script && !new Rehearsal(display, world).TryPlay(script, Console.Error))
        {
            Environment.ExitCode = 1;
            return;
        }

        if (options.TourFolder is { } pictures)
            new Tour(display, options.Frames).Take(pictures, options.TourStops);
        if (options.SheetFolder is { } sheets)
            new ContactSheets(display).Take(sheets, options.OnlySheets);
        if (options.Frames > 0)
            Measure(started);
        if (options.Shot is { } file)
            display.SavePicture(file);
    }

    private void Play(string script) => new Rehearsal(display, world).Play(script);

    private void Measure(TimeSpan started)
    {
        Console.WriteLine($"ready {started.TotalSeconds:0.0} s after the start, {Environment.WorkingSet >> 20} MB");
        new FrameMeter(display).Print(options.Frames);
        if (options.Scene == $"{Stages.Looks}crowd")
            new CrowdMeter(display).Print(options.Frames);
    }
}
