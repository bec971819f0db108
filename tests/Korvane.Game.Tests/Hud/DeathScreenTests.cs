/*
 * Checks the screen of a player who lies on the ground and may call an ambulance once or, when the
 * time is over, give up. KnockDown sets the presenter up, shows the screen and waits until it is
 * there; Click and Wait then play the player's part. The presenter's events are gathered in one
 * list, so an ignored click shows as a missing word. The other views are there because the screen
 * has to hide them, give way to them or come back after them.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.DeathScreen;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.Tests.Hud;

public sealed class DeathScreenTests : IDisposable
{
    private readonly TestScreens _screens = new(new()
    {
        [typeof(DeathScreenViewProvider)] = new() { IsFullscreen = true },
        [typeof(VoiceInputViewProvider)] = new(),
        [typeof(PopUpViewProvider)] = new(),
        [typeof(ChatViewProvider)] = new(),
        [typeof(MenuViewProvider)] = new() { GivesWay = true, IsAnimated = true },
        [typeof(MapProvider)] = new() { IsFullscreen = true, IsAnimated = true },
    });

    private readonly DeathScreenPresenter _presenter;
    private readonly List<string> _heard = [];

    public DeathScreenTests()
    {
        _presenter = new DeathScreenPresenter(_screens.Views, new(_screens.Input));
        _presenter.OnScopeStart();
        _presenter.AmbulanceCalled += () => _heard.Add("ambulance");
        _presenter.PassedOut += () => _heard.Add("passed out");
        _screens.Open(typeof(PopUpViewProvider));
    }

    public void Dispose() => _screens.Dispose();

    [Fact]
    public void Somebody_on_the_ground_calls_once_and_gives_up_when_the_time_is_over()
    {
        KnockDown(seconds: 3, by: "Marco Bell");
        Assert.NotNull(_screens.Find("_deathInstigator"));
        Assert.NotNull(_screens.Find("_deathHeaderMelee"));
        Assert.False(_screens.Get<PopUpViewProvider>().IsReady);

        // Only the first of the three clicks counts: the second call is one too many, and the 3
        // seconds before giving up are not over.
        Click("_deathCallAmbulance", "_deathCallAmbulance", "_deathPassOut");
        // Loading the view again must not give the player a second call.
        _presenter.LoadView(); // taken elsewhere
        Click("_deathCallAmbulance");
        Assert.Equal("ambulance", string.Join(", ", _heard));

        // The new time replaces the 3 seconds. After 4 it is still too early, and after 5.1 the
        // button works.
        _presenter.SetLeftTime(5); // the server has the last word
        Wait(4);
        Click("_deathPassOut");
        Assert.Single(_heard);
        Wait(1.1);
        Click("_deathPassOut");
        Assert.Equal("ambulance, passed out", string.Join(", ", _heard));

        _presenter.UnloadView();
        Wait(0.1);
        Assert.Null(_screens.Find("_deathPassOut"));
        Assert.True(_screens.Get<PopUpViewProvider>().IsReady);
    }

    [Fact]
    public void Whoever_goes_down_fighting_pays_for_no_ambulance_by_the_next_blow()
    {
        // A press with a locked cursor is a blow in a fight, not a click on a button. It comes
        // just before the fall, so the screen ignores clicks for a while: 0.3 seconds after the
        // blow is too soon, 0.9 is late enough.
        _screens.Input.State.Cursor = CursorMode.Locked;
        _screens.Press(true);
        _screens.Press(false);
        _screens.Input.State.Cursor = CursorMode.Free;
        KnockDown(seconds: 3, by: "Marco Bell");
        Click("_deathCallAmbulance");
        Assert.Empty(_heard);

        Wait(0.6);
        Click("_deathCallAmbulance");
        Assert.Single(_heard);
    }

    [Fact]
    public void Whoever_goes_down_as_they_begin_a_line_writes_it_and_pays_for_no_ambulance_by_sending_it()
    {
        // The line has the focus before the screen appears. Its letters and the enter must go on
        // reaching it and must not press a button of the screen.
        var (line, chat) = (new TextInput(), new Canvas { TakesKeys = true });
        chat.Add(line);
        _screens.Host.Scenes.Persistent.Add(chat);
        line.Focus();
        KnockDown(seconds: 3, by: "Marco Bell");
        _screens.Type("Help");
        _screens.Key("enter");
        Assert.Equal("Help", line.Text);
        Assert.Empty(_heard);
    }

    [Fact]
    public void A_second_blow_shows_what_is_true_now()
    {
        KnockDown(seconds: 3, by: "Marco Bell");
        Click("_deathCallAmbulance");
        // A new Initialize starts afresh: the ambulance can be called again, an empty name removes
        // the line about who did it, and with -1 seconds the player can give up at once.
        KnockDown(seconds: -1, by: "");
        Assert.Null(_screens.Find("_deathInstigator")); // nobody else did it
        Click("_deathCallAmbulance", "_deathPassOut");
        Assert.Equal("ambulance, ambulance, passed out", string.Join(", ", _heard));
    }

    [Fact]
    public void Whoever_looks_at_the_map_meanwhile_can_still_call_and_give_up()
    {
        // Only about 1.8 of the 3 seconds pass in this test, so giving up at the end works just
        // because Returned is raised and sets the time to 0.
        _presenter.Returned += () => _presenter.SetLeftTime(0);
        KnockDown(seconds: 3, by: "");
        _screens.Open(typeof(MenuViewProvider), typeof(MapProvider));
        Wait(0.5);
        Assert.Null(_screens.Find("_deathPassOut"));

        // Closing the map must not bring the screen back while the menu is still open; it returns
        // once both are gone.
        _screens.Open(typeof(MenuViewProvider)); // the map leads back there
        Close<MapProvider>();
        Assert.Null(_screens.Find("_deathPassOut"));
        Close<MenuViewProvider>();
        Click("_deathCallAmbulance", "_deathPassOut");
        Assert.Equal("ambulance, passed out", string.Join(", ", _heard));

        // After UnloadView the player is up again, so closing the map has nothing to bring back.
        _presenter.UnloadView();
        _screens.Open(typeof(MapProvider));
        Close<MapProvider>();
        Assert.Null(_screens.Find("_deathPassOut"));
    }

    /// <summary>
    /// Half a second lets the closing animation end and whatever lies beneath appear.
    /// </summary>
    private void Close<T>() where T : IViewProvider
    {
        _screens.Views.HideProviders(typeof(T));
        Wait(0.5);
    }

    /// <summary>
    /// Initialize has to come before LoadView, which shows what it was given.
    /// </summary>
    private void KnockDown(int seconds, string by)
    {
        _presenter.Initialize(90, seconds, by, EHitType.Melee);
        _presenter.LoadView();
        Wait(0.3);
    }

    private void Click(params string[] buttons)
    {
        foreach (var button in buttons)
            _screens.Click(button);
    }

    /// <summary>
    /// Small steps of 0.05 let timers and animations run as they do in play.
    /// </summary>
    private void Wait(double seconds)
    {
        for (; seconds > 0; seconds -= 0.05)
            _screens.Frame(0.05);
    }
}
