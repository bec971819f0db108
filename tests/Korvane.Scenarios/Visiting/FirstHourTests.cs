using Korvane.Visitors;

namespace Korvane.Scenarios.Visiting;

public sealed class FirstHourTests(ITestOutputHelper output)
{
    /// <summary>Minutes that each step was written for.</summary>
    private static readonly Dictionary<string, double> Script = new()
    {
        ["vera"] = 4, ["outfit"] = 3, ["pie"] = 5, ["kettle"] = 6, ["theory"] = 7, ["fuel"] = 7, ["shift"] = 12, ["wages"] = 3, ["soup"] = 8,
    };

    [Fact]
    public void Somebody_lives_the_whole_first_day()
    {
        using var visit = new Visit();
        visit.Enter();
        new FirstHour(visit, new Shortcuts(visit)).Play();
    }

    /// <summary>Takes some minutes: run it after changes to the story or to its places.</summary>
    [Fact(Explicit = true)]
    public void Each_step_takes_about_as_long_as_it_was_written_for()
    {
        using var visit = new Visit(isTaught: true);
        var way = new WholeWay(visit, output.WriteLine);
        visit.Enter();
        var (day, minutes, began) = (new FirstHour(visit, way), new Dictionary<string, double>(), Now());
        day.Lived += step =>
        {
            (minutes[step], began) = ((Now() - began) / 60, Now());
            output.WriteLine($"{step}: {minutes[step]:0.0} minutes of {Script.GetValueOrDefault(step)}");
        };
        way.Learn(static progress => progress.IsPlayerDone());
        day.Play();

        const double Chance = 0.5; // the last load lies near the cash machine or far from it, and adverts want to be read too
        Assert.All(Script, script => Assert.InRange(minutes[script.Key], script.Value * 2 / 3 - Chance, script.Value * 4 / 3 + Chance));

        double Now() => visit.Host.Time.RealTime + visit.SecondsOfReading;
    }
}
