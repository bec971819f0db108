/*
 * Checks what the start-up learns about a download: which steps of progress are announced, and
 * what comes back when the content cannot be found.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class AssetDownloadTests
{
    [Fact]
    public void Only_steps_that_can_be_seen_are_reported()
    {
        var reporter = new AssetDownloadReporter();
        var shown = new List<float>();
        reporter.ProgressUpdated += () => shown.Add(reporter.Progress);
        // 0.004 and 0.009 are less than a hundredth and stay silent, 0.011 is told, 0.015 is only
        // 0.004 further, and 1 is told again.
        foreach (var value in (float[])[0.004f, 0.009f, 0.011f, 0.015f, 1])
            reporter.Report(value);
        // Goes back to 0 without raising the event, so the list below has no third entry.
        reporter.Reset();
        Assert.Equal([0.011f, 1], shown);
        Assert.Equal(0, reporter.Progress);
    }

    [Fact]
    public void Content_that_did_not_arrive_is_no_success()
    {
        using var test = new TestHost();
        var update = new AssetDownloadService(new AssetDownloadReporter(), test.Host).UpdateContentAsync(); // no catalogue
        // The error comes out of RunUntil, not out of the task, which completes with false. The
        // frame count keeps the host running for a few frames even if the task is done at once.
        Assert.Throws<InvalidAssetKeyException>(() => test.RunUntil(() => update.IsCompleted && test.Host.Time.FrameCount > 2));
        Assert.False(update.Result);
    }
}
