/*
 * Advances the loading bar in small steps and compares the percentage it shows. The script leads
 * to 0.5 and then to 0.9, and reports of real progress compete with it.
 */
using Korvane.Game.Infrastructure.Curtain;

namespace Korvane.Game.Tests.StartUp;

public sealed class CurtainProgressTests
{
    private readonly CurtainProgress _progress = new([new(0.5f, 2), new(0.9f, 10)], catchUpSeconds: 0.4f);

    [Fact]
    public void Without_news_the_bar_creeps_by_its_script()
    {
        Run(2.1f);
        Assert.Equal(50, _progress.Percent);
        Run(20);
        Assert.Equal(90, _progress.Percent);
    }

    [Theory]
    [InlineData(0.3f, 90, Label = "less than the script says changes nothing")]
    [InlineData(0.6f, 60, Label = "real progress ends the script")]
    [InlineData(1.5f, 100)]
    public void Reports_while_the_script_is_at_a_half(float report, int expected)
    {
        // After 0.1 seconds the script is still heading for 0.5. A report of 0.3 stays below that
        // goal and the script goes on to 90, 0.6 replaces it, and 1.5 is cut to 100.
        Run(0.1f);
        _progress.Report(report);
        Run(20);
        Assert.Equal(expected, _progress.Percent);
        _progress.Report(0.1f);
        Run(1);
        Assert.Equal(expected, _progress.Percent); // it never moves back
    }

    [Fact]
    public void A_point_ends_the_script_even_if_it_lies_behind()
    {
        Run(0.1f);
        _progress.ReportPoint(new(0.2f, 1));
        Run(20);
        // The bar finishes the step to 0.5 that it had begun, but doesn't go on to 0.9.
        Assert.Equal(50, _progress.Percent);
    }

    private void Run(float seconds)
    {
        for (var i = 0; i < seconds * 20; i++)
            _progress.Advance(0.05f);
    }
}
