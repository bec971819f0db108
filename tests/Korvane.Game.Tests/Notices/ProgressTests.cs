using Korvane.Game.Tests.Views;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.Tests.Notices;

public sealed class ProgressTests
{
    [Fact]
    public void A_bar_that_is_begun_anew_stays_for_its_whole_new_time()
    {
        using var screens = new TestScreens(new() { [typeof(ProgressViewProvider)] = new() });
        var (progress, screen) = (new ProgressService(screens.Views), screens.Get<ProgressViewProvider>());
        progress.OnScopeStart();
        progress.Show(9, "_first");
        progress.Show(2, "_second"); // while it is loading
        screens.Open(typeof(ProgressViewProvider));
        var bar = screen.View!.Object.FindInChildren<ProgressBar>()!;
        progress.Update(1.5f);
        Assert.Equal((0.75f, true), (bar.Value, screens.Find("_second") is not null));

        progress.Show(4, "_third");
        progress.Update(3);
        Assert.Equal((0.75f, true), (bar.Value, screen.IsReady));
        progress.Update(1);

        Assert.False(screen.IsReady);
    }
}
