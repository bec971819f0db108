/*
 * Checks what a screen's provider tells and shows from Show to Hide, while its view loads, slides,
 * comes from the cache or fails. Listen writes a provider's events into a shared list, Wait runs
 * frames of 0.02 s, and the tests compare that list, the number of views made and the canvases on
 * screen. Since a view is made a frame after it was asked for, calls without a Wait between them
 * fall into the load.
 */
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Tests.Views;

public sealed class ViewProviderTests : IDisposable
{
    /// <summary>
    /// Room for one closed view, besides the HUD, which is kept, and the shop, which is released.
    /// Phone and ring take time to slide.
    /// </summary>
    private readonly TestScreens _screens = new(new()
    {
        [typeof(HudProvider)] = new() { IsAlwaysCached = true },
        [typeof(MapProvider)] = new(),
        [typeof(ShopProvider)] = new() { IsAlwaysRelease = true },
        [typeof(PhoneProvider)] = new() { IsAnimated = true },
        [typeof(CallProvider)] = new(),
        [typeof(RingProvider)] = new() { IsAnimated = true },
    }, cacheSize: 1);

    private readonly List<string> _heard = [];

    public void Dispose() => _screens.Dispose();

    [Fact]
    public void A_screen_tells_each_step_in_order()
    {
        var map = Listen<MapProvider>();
        map.Show();
        map.Show(); // while it is loading
        Wait(0.1);
        map.Show(); // while it is shown
        // The map is not animated, so hiding ends within the call and the second Hide says
        // nothing.
        map.Hide();
        map.Hide();
        Assert.Equal("ShowRequested Ready HideRequested Hiding Hided", string.Join(' ', _heard));
    }

    [Fact]
    public void The_last_wish_during_a_load_counts()
    {
        var map = Listen<MapProvider>();
        map.Show();
        map.Hide();
        map.Show();
        Wait(0.1);
        Assert.True(map.IsReady);
        map.Hide();

        var shop = Listen<ShopProvider>();
        _heard.Clear();
        shop.Show();
        shop.Hide();
        // The wish to hide waits for the load: until then only ShowRequested has been heard.
        Assert.Empty(_heard.Skip(1));
        Wait(0.1);
        Assert.Equal("ShowRequested Ready HideRequested Hiding Hided", string.Join(' ', _heard));
        Assert.Null(shop.View);
    }

    [Fact]
    public void A_call_that_comes_while_the_phone_still_slides_away_is_seen()
    {
        var phone = Listen<PhoneProvider>();
        _screens.Open(typeof(PhoneProvider));
        // Half a second is enough for the slide to end, a tenth is not.
        Wait(0.5);
        phone.Hide();
        Wait(0.1);
        Assert.False(phone.IsReady);
        phone.Show();
        Wait(0.5);
        Assert.True(TestScreens.IsSeen(phone));
        // The view that was sliding away is used again rather than made anew.
        Assert.Equal(1, _screens.Factory.Made);

        phone.Hide();
        Wait(0.1);
        phone.Show();
        // The last wish counts here too, though the slide was turned round in between.
        phone.Hide();
        Wait(0.5);
        Assert.Null(phone.View);
        Assert.Equal("Hided", _heard[^1]);
    }

    [Fact]
    public void A_call_that_is_withdrawn_while_it_loads_never_appears()
    {
        var call = Listen<CallProvider>();
        call.Show();
        call.Hide();
        Wait(0.1);
        _screens.Open(typeof(MapProvider)); // brings back all that is open

        // Unlike the shop, a call that is withdrawn says HideRequested at once and does not become
        // ready.
        Assert.Equal("ShowRequested HideRequested", string.Join(' ', _heard));
        Assert.Single(_screens.Interface.Canvases);
        _screens.Open(typeof(CallProvider));
        Assert.True(TestScreens.IsSeen(call));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1, Label = "opened again on its way out, it stays")]
    public void A_ring_has_closed_before_it_is_out_of_sight(bool opensAgain, int expectedOnScreen)
    {
        var ring = Listen<RingProvider>();
        ring.Show();
        Wait(0.5);

        ring.Hide();
        // A hasty screen says Hided within the call, while its canvas stays until the slide is
        // over.
        Assert.Equal("Hided", _heard[^1]);
        Wait(0.1);
        Assert.Single(_screens.Interface.Canvases);
        if (opensAgain)
            ring.Show();
        Wait(0.5);

        Assert.Equal((expectedOnScreen, opensAgain), (_screens.Interface.Canvases.Count, TestScreens.IsSeen(ring)));
    }

    [Theory]
    [InlineData(false, 2, Label = "a preload that was given up leaves nothing behind")]
    [InlineData(true, 1, Label = "unless the screen was asked for meanwhile")]
    public void A_cancelled_preload(bool isShownMeanwhile, int expectedMade)
    {
        var map = _screens.Get<MapProvider>();
        // The token is cancelled already. After a wait the first view is gone and Show makes a
        // second; without one Show takes over the load under way, and one view is enough.
        map.PreloadView(new CancellationToken(canceled: true));
        if (!isShownMeanwhile)
            Wait(0.1);
        map.Show();
        Wait(0.1);

        Assert.Equal((expectedMade, true), (_screens.Factory.Made, TestScreens.IsSeen(map)));
    }

    [Fact]
    public void A_screen_without_a_line_in_the_list_is_never_handed_out()
    {
        // The second try must fail too: the first may not leave a provider behind.
        for (var attempt = 0; attempt < 2; attempt++)
            Assert.Throws<KeyNotFoundException>(_screens.Get<UnlistedProvider>);
    }

    [Fact]
    public void A_failed_load_is_logged_and_can_be_tried_again()
    {
        var map = Listen<MapProvider>();
        _screens.Factory.Fault = new InvalidOperationException("broken");
        map.Show();
        // The fault comes out of a frame run by Wait, and HideRequested takes back the wish, so
        // that Show can start again.
        Assert.Throws<InvalidOperationException>(() => Wait(0.1));
        Assert.Equal("ShowRequested HideRequested", string.Join(' ', _heard));

        _screens.Factory.Fault = null;
        map.Show();
        Wait(0.1);
        Assert.True(map.IsReady);
    }

    [Fact]
    public void A_listener_that_fails_does_not_keep_the_others_from_theirs()
    {
        var map = _screens.Get<MapProvider>();
        // Added before the others, so a plain call of the event would stop here and they would not
        // hear of it.
        map.Ready += () => throw new InvalidOperationException("clumsy");
        Listen<MapProvider>();
        map.Show();
        Assert.Throws<InvalidOperationException>(() => Wait(0.1));
        Assert.Contains("Ready", _heard);
        map.Hide();
        Assert.Null(map.View);
    }

    [Fact]
    public void Closed_screens_are_kept_as_far_as_there_is_room()
    {
        var (hud, map, shop) = (_screens.Get<HudProvider>(), _screens.Get<MapProvider>(), _screens.Get<ShopProvider>());
        hud.PreloadView();
        hud.Show(); // shares the view that is being made
        Wait(0.1);
        Assert.Equal(1, _screens.Factory.Made);

        var first = hud.View;
        hud.Hide();
        // Views made so far: HUD 1, then map 2, shop 3 and the map again 4.
        foreach (var provider in new IViewProvider[] { map, shop, map })
        {
            provider.Show();
            Wait(0.1);
            provider.Hide();
        }

        Assert.Equal(4, _screens.Factory.Made); // the map had to go for the shop
        hud.Show();
        Assert.Same(first, hud.View); // and the HUD never goes; it opens at once
    }

    [Fact]
    public void A_view_that_arrives_after_the_end_of_its_scope_is_destroyed()
    {
        _screens.Get<MapProvider>().Show();
        // The load is still under way. The end of the test disposes both again, so they must bear
        // a second call.
        _screens.Views.Dispose();
        _screens.Cache.Dispose();
        Wait(0.1);
        Assert.Empty(_screens.Interface.Canvases);
    }

    private T Listen<T>() where T : class, IViewProvider
    {
        var provider = _screens.Get<T>();
        provider.ShowRequested += _ => _heard.Add("ShowRequested");
        provider.Ready += () => _heard.Add("Ready");
        provider.HideRequested += _ => _heard.Add("HideRequested");
        // The view must still be there when Hiding is told, so that listeners can let go of it.
        provider.Hiding += () => _heard.Add(provider.GetBaseView() is null ? "Hiding too late" : "Hiding");
        provider.Hided += () => _heard.Add("Hided");
        return provider;
    }

    private void Wait(double seconds)
    {
        // A wait of 0.1 makes about five frames, one of 0.5 about 25.
        for (; seconds > 0; seconds -= 0.02)
            _screens.Frame(0.02);
    }

    private sealed class UnlistedProvider : BaseViewProvider<MapView>;

    private sealed class CallProvider : BaseViewProvider<PhoneView>
    {
        protected override EViewHideManner HideManner => EViewHideManner.Withdrawing;
    }

    private sealed class RingProvider : BaseViewProvider<MapView>
    {
        protected override EViewHideManner HideManner => EViewHideManner.Hasty;
    }
}
