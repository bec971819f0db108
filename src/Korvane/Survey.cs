using System.Diagnostics;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon;
using Quillon.Desktop;

namespace Korvane;

/// <summary>Measures the running game where the player stands and in a race across the city, and prints a line for each figure.</summary>
internal sealed class Survey(Display display, Rehearsal rehearsal)
{
    private readonly FrameMeter _meter = new(display);

    public static void TellPeak() => Tell("peak memory", Process.GetCurrentProcess().PeakWorkingSet64 >> 20);

    /// <param name="raceSeconds">The race ends earlier at the other side of the city.</param>
    public void Take(float raceSeconds)
    {
        display.Frame(0);
        while (display.World.WarmUpNext!())
        {
        }

        NativeHeap.GiveBack(); // as when the curtain rises, behind which a player's game does all this

        // People arrive and get dressed, and the runtime compiles what runs often.
        rehearsal.Play("say time 0.42,wait 20");
        _meter.Measure(60);
        var (drawn, own) = (_meter.Measure(150), _meter.Measure(600, isDrawn: false));
        Tell("frame", drawn.Median);
        Tell("frame work", drawn.Work);
        Tell("frame main work", drawn.MedianMainWork);
        Tell("own work", own.MedianMainWork);
        Tell("bytes", own.MedianBytes);
        Tell("quiet frames", own.QuietShare * 100);
        Tell("memory", Environment.WorkingSet >> 20);
        if (raceSeconds > 0)
            Run(raceSeconds);
    }

    private void Run(float seconds)
    {
        var way = Race.FindWay();
        rehearsal.Play(FormattableString.Invariant($"say tp {way[0].X} {way[0].Z},wait 8"));
        display.Run(until: () => !display.Host.App.IsBusy);
        var racer = new GameObject("Racer");
        var race = racer.Add(new Race(display.Host.Scopes.Newest.Resolve<ILocalPlayerProvider>().Player!, way));
        display.Host.Scenes.Active.Add(racer);
        var (end, memory) = (display.Host.Time.RealTime + seconds, 0L);
        var (paused, longestPause) = (GC.GetTotalPauseDuration(), 0.0);
        var costs = _meter.Measure(() =>
        {
            longestPause = Math.Max(longestPause, (GC.GetTotalPauseDuration() - paused).TotalMilliseconds);
            paused = GC.GetTotalPauseDuration();
            memory = Math.Max(memory, Environment.WorkingSet);
            return !race.IsOver && display.Host.Time.RealTime < end;
        });
        racer.Destroy();
        Tell("race metres", race.Metres);
        Tell("race frame", costs.Median);
        Tell("race worst frame", costs.Times[^1]);
        Tell("race work", costs.Work);
        Tell("race worst main work", costs.MainWork[^1]);
        Tell("race longest pause", longestPause);
        Tell("race slow frames", 100.0 * costs.Times.Count(static time => time > 50) / costs.Times.Length);
        Tell("race without ground", race.FramesWithoutGround);
        Tell("race without detail", race.FramesWithoutDetail);
        Tell("race memory", memory >> 20);
    }

    private static void Tell(string figure, double value) => Console.WriteLine(FormattableString.Invariant($"{figure} = {value:0.##}"));
}
