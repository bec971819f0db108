/*
 * Checks that alerts from the server are shown one at a time, each for the time its template sets,
 * and that a hidden view stops their clock. Alerts are published through a broker that the service
 * listens to, frames are run by Wait, and Shown reads the result from the widgets. The service
 * must be started and the view opened before an alert can be seen.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.References;
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Interface;
using Quillon.Messaging;

namespace Korvane.Game.Tests.Hud;

public sealed class AlertTests : IDisposable
{
    private readonly TestScreens _screens = new(new() { [typeof(AlertViewProvider)] = new() });
    private readonly Broker<AlertMessage> _server = new();
    private readonly AlertService _service;

    public AlertTests()
    {
        var config = new AlertServiceConfig { Prefabs = [Of("storm", 2), Of("restart", 4)] };
        _service = new AlertService(_screens.Views, _server, new(new ReadyConfigs(config)));
        _service.OnScopeStart();
        _server.Publish(new AlertMessage("storm")); // too early, and lost
        _screens.Open(typeof(AlertViewProvider));
    }

    public void Dispose()
    {
        _service.Dispose();
        _screens.Dispose();
    }

    [Fact]
    public void Announcements_come_one_after_the_other_each_for_its_own_time()
    {
        Assert.Equal("", Shown());
        foreach (var id in new[] { "storm", "gulls", "restart", "storm" }) // the second is unknown
            _server.Publish(new AlertMessage(id));
        Assert.Equal("storm", Shown());
        // The storm lasts 2 seconds, so the restart has begun by now. Its 4 seconds are not over
        // after 3 more, which is why the click is what ends it.
        Wait(2.5);
        Assert.Equal("restart", Shown());
        Wait(3);
        Assert.Equal("restart", Shown());
        _screens.Click(_screens.Get<AlertViewProvider>().View!.Object.FindInChildren<Button>()!);
        Wait(0.5);
        Assert.Equal("storm", Shown());
        Wait(3);
        Assert.Equal("", Shown());
    }

    [Fact]
    public void While_a_window_hides_them_they_wait_and_lose_none_of_their_time()
    {
        _server.Publish(new AlertMessage("storm"));
        Wait(1);
        _screens.Get<AlertViewProvider>().SetVisible(false);
        _server.Publish(new AlertMessage("restart"));
        // Far longer than both alerts together. The storm had used 1 of its 2 seconds, so it is
        // still there half a second after the return and gone a second later.
        Wait(10);
        _screens.Get<AlertViewProvider>().SetVisible(true);
        Wait(0.5);
        Assert.Equal("storm", Shown());
        Wait(1);
        Assert.Equal("restart", Shown());
    }

    /// <summary>
    /// The id doubles as the texts, so that Shown can tell alerts apart by the key of their first
    /// label.
    /// </summary>
    private static AlertElementReference Of(string id, float seconds) => new(new AlertReference(id), new Template(id, () =>
        new AlertElement(new IconPicture("M0 0"), Color.White, id, id) { ShowTime = seconds }.Object));

    /// <summary>
    /// Two alerts at once would give both ids in one string and fail the comparison; none gives an
    /// empty string.
    /// </summary>
    private string Shown() => string.Join(' ', _screens.Get<AlertViewProvider>().View!.Object
        .FindAllInChildren<AlertElement>().Select(alert => alert.Object.FindInChildren<Label>()!.Key));

    /// <summary>
    /// Goes in steps of 0.05 rather than one long frame, so that alerts begin and end between the
    /// steps as in play.
    /// </summary>
    private void Wait(double seconds)
    {
        for (; seconds > 0; seconds -= 0.05)
            _screens.Frame(0.05);
    }
}
