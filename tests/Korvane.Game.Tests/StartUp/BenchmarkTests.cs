/*
 * Runs the graphics benchmark against invented frame rates and checks which presets it announces.
 * Each simulated frame lasts as long as the rate for the newest preset says, so the announcements
 * in steps choose the next input. The run ends with the controller's end event, and the scene must
 * then be as it was before.
 */
using Korvane.Game.Infrastructure.Bootstrap.Benchmark;
using Quillon;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class BenchmarkTests
{
    [Theory]
    [InlineData(new[] { 45, 40, 31, 25 }, 2, "Low Medium High Ultra High", Label = "steps back from the first that stutters")]
    [InlineData(new[] { 29 }, 2, "Low Low", Label = "there is nothing below Low")]
    [InlineData(new[] { 30, 30, 30, 30, 30 }, 2, "Low Medium High Ultra Custom", Label = "30 is smooth")]
    [InlineData(new[] { 60 }, 0, "Low Low", Label = "without time nothing was measured")]
    public void Announces_presets(int[] frameRates, float stepDuration, string expected)
    {
        using var test = new TestHost();
        var root = new GameObject();
        var benchmark = root.Add(new BenchmarkController(new BenchmarkConfig
        {
            Environment = new("Street", () => new GameObject("Street")),
            GraphicsView = new("Page", () => new GameObject("Page")),
            StepDuration = stepDuration,
        }));
        List<string> steps = [];
        var ends = 0;
        benchmark.OnBenchmarkStep += steps.Add;
        benchmark.OnBenchmarkEnd += () => ends++;
        test.Scene.Add(root);

        benchmark.StartBenchmark();
        // The first preset has to be announced within StartBenchmark, or the index below would be
        // -1. With 45, 40, 31, 25 the fourth preset gets 25, and longer runs repeat the last rate.
        for (var i = 0; i < 1000 && ends == 0; i++)
            test.Frames(seconds: 1.0 / frameRates[Math.Min(steps.Count, frameRates.Length) - 1]);
        // Further frames would reveal a second end event.
        test.Frames(10);

        Assert.Equal(expected, string.Join(' ', steps));
        Assert.Equal(1, ends);
        Assert.Same(root, Assert.Single(test.Scene.Roots)); // the street is gone
        Assert.Empty(root.Children);
    }
}
