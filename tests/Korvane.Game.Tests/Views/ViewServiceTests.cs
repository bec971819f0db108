/*
 * Checks which screens are visible after a run of openings, closings and hidings. The table test
 * writes each run as a line of short words, which Do turns into calls on the view service of a
 * fresh TestScreens, while Manners says how each provider behaves. Once all steps are done, frames
 * let the animations end, and the names of the visible providers are compared with the expected
 * ones. The remaining tests follow single providers by hand through being called off, getting
 * their configuration late and having none.
 */
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Tests.Views;

public sealed class ViewServiceTests
{
    /// <summary>
    /// Also the vocabulary of the scripts: Find and the final check look at these keys alone, so a
    /// provider that isn't listed here can be neither opened by a step nor noticed as visible.
    /// </summary>
    private static readonly Dictionary<Type, ViewProviderConfig> Manners = new()
    {
        [typeof(HudProvider)] = new() { SortOrder = EViewSortingOrder.Background },
        [typeof(MapProvider)] = new() { IsFullscreen = true },
        [typeof(ShopProvider)] = new() { IsFullscreen = true },
        [typeof(PhoneProvider)] = new() { IsAnimated = true },
        [typeof(StageProvider)] = new() { IsFullscreen = true, IsDisplayIgnore = true },
        [typeof(MenuProvider)] = new() { GivesWay = true },
        [typeof(FallProvider)] = new() { IsFullscreen = true, ClosesStages = true },
        [typeof(TicketProvider)] = new() { ClosesMenus = true },
    };

    /// <summary>
    /// Steps are parted by single spaces and run in order: a bare name opens a screen, a leading
    /// minus closes it, and a word with a colon names the screen to spare. In "hud map shop -shop"
    /// the shop replaces the map, so closing it leaves the HUD alone.
    /// </summary>
    [Theory]
    [InlineData("hud phone map", "map", Label = "a full-screen view hides those before it")]
    [InlineData("hud map phone", "map phone", Label = "what opens later lies above it")]
    [InlineData("hud map -map", "hud", Label = "closing it brings them back")]
    [InlineData("map hud", "map", Label = "what belongs to the street waits below a window")]
    [InlineData("map hud phone", "map phone", Label = "also when something else opens")]
    [InlineData("stage hud", "stage", Label = "or below a stage")]
    [InlineData("map hud -map", "hud", Label = "and comes when that closes")]
    [InlineData("hud map shop", "shop", Label = "there is one full-screen view at a time")]
    [InlineData("hud map shop -shop", "hud", Label = "and the one it replaced stays closed")]
    [InlineData("hud stage map", "stage map", Label = "a stage stays below whatever opens over it")]
    [InlineData("hud stage map fall -fall", "hud", Label = "a fall closes it for good")]
    [InlineData("hud menu phone", "hud menu phone", Label = "the menu stays below a question or a call")]
    [InlineData("hud menu map -map", "hud", Label = "and closes when a window opens")]
    [InlineData("hud menu ticket", "hud ticket", Label = "or a small one that wants an answer")]
    [InlineData("hud phone suppress:phone", "phone", Label = "all but one can be suppressed")]
    [InlineData("hud suppress:hud phone", "hud phone", Label = "what opens meanwhile is seen")]
    [InlineData("hud suppress:hud phone map -map", "hud", Label = "until the next screen opens or closes")]
    [InlineData("suppress:phone hud", "", Label = "what belongs to the street waits for the end")]
    [InlineData("hud phone suppress:phone release", "hud phone", Label = "after that all is as before")]
    [InlineData("hud map suppress:map hideall: showall", "map", Label = "the one comes back to end it, though something has hidden it too")]
    [InlineData("hud phone map hideall:", "", Label = "a hidden full-screen view doesn't bring the others back")]
    [InlineData("hud phone hideall:phone map -map", "hud phone", Label = "any screen that closes restores all")]
    [InlineData("hud map play", "", Label = "what is open waits for the end of a game of skill")]
    [InlineData("play hud phone", "", Label = "and so does what opens by itself")]
    [InlineData("hud play ticket shop -shop", "ticket", Label = "whatever wants an answer lies over the game")]
    [InlineData("hud map play ticket -ticket end", "map", Label = "after which all is as before")]
    public void Screens_cover_each_other(string steps, string seen)
    {
        using var screens = new TestScreens(Manners);
        foreach (var step in steps.Split(' '))
            Do(screens, step);
        screens.Frame(1); // animations
        screens.Frame();

        // Visibility is read per type, so the order of opening is lost; both sides are sorted
        // before they are compared. Dropping empty entries turns an expected "" into no screens at
        // all instead of one screen without a name.
        var open = Manners.Keys.Where(type => TestScreens.IsSeen(screens.Views.GetViewProvider(type)));
        Assert.Equal(seen.Split(' ', StringSplitOptions.RemoveEmptyEntries).Order(), open.Select(NameOf).Order());
    }

    [Fact]
    public void A_window_that_was_asked_for_can_be_called_off_until_it_is_there()
    {
        using var screens = new TestScreens(Manners);
        var (map, hud) = (screens.Get<MapProvider>(), screens.Get<HudProvider>());
        hud.Show();
        // A HUD that has just been shown doesn't count as something to call off, so the later
        // answers of true can only be due to the map.
        Assert.False(screens.Views.CallOff());

        map.Expect();
        Assert.True(screens.Views.CallOff());
        Assert.False(map.IsComing);

        map.Show();
        Assert.True(screens.Views.CallOff());
        // Two long frames give the opening time to finish, had it not been called off; without
        // them IsReady would be false merely because it was too early.
        screens.Frame(1);
        screens.Frame(1);
        Assert.False(map.IsReady);

        screens.Open(typeof(MapProvider));
        Assert.False(screens.Views.CallOff());
        Assert.True(map.IsReady && hud.IsReady);
    }

    [Fact]
    public void A_screen_shown_before_its_configuration_opens_with_it()
    {
        // Holds the configurations back until Deliver. Until then the map reports the default, not
        // full-screen, and showing it leaves it unready.
        using var screens = new TestScreens(Manners, isConfigured: false);
        var map = screens.Get<MapProvider>();
        Assert.False(map.IsFullscreen);
        screens.Open(typeof(MapProvider));
        Assert.False(map.IsReady);

        screens.Configs.Deliver();
        // No type is named again here: the map becomes ready from the request made before the
        // delivery.
        screens.Open();
        screens.Frame();
        screens.Frame();
        Assert.True(map.IsReady);
        Assert.True(screens.Views.ContainsFullscreenView());
    }

    [Fact]
    public void A_screen_that_its_feature_forgot_to_list_is_named_and_takes_no_other_along()
    {
        using var screens = new TestScreens(new() { [typeof(PhoneProvider)] = new() }, isConfigured: false);
        screens.Get<MapProvider>();
        var phone = screens.Get<PhoneProvider>();
        screens.Configs.Deliver();
        // The error comes out of the next frame, not out of Deliver, and its message has to name
        // the provider that isn't in the dictionary. The phone was requested in the same batch and
        // must still open afterwards.
        Assert.Contains(nameof(MapProvider), Assert.Throws<KeyNotFoundException>(() => screens.Frame()).Message);

        screens.Open(typeof(PhoneProvider));
        Assert.True(phone.IsReady);
    }

    /// <summary>
    /// The fixed words have to be matched before the bare name, which would otherwise take "play"
    /// or "showall" for a provider. An empty step, as from two spaces in a row, would fail at
    /// name[0].
    /// </summary>
    private static void Do(TestScreens screens, string step)
    {
        // Gives null for an unknown name and throws if two types share one. "hideall:" relies on
        // the null: its empty name finds nothing, so no screen is spared, whereas "hideall:phone"
        // spares the phone.
        Type? Find(string name) => Manners.Keys.SingleOrDefault(type => NameOf(type) == name);
        switch (step.Split(':'))
        {
            case ["suppress", var spared]:
                screens.Views.SuppressViews(Find(spared)!);
                break;
            case ["hideall", var spared]:
                screens.Views.DisplayViews(false, Find(spared) is { } type ? [type] : []);
                break;
            case ["showall"]:
                screens.Views.DisplayViews(true);
                break;
            case ["play" or "end"]:
                screens.Views.IsGamePlayed = step == "play";
                break;
            case ["release"]:
                screens.Views.ReleaseViews();
                break;
            case [var name] when name[0] == '-':
                screens.Views.HideProviders(Find(name[1..])!);
                break;
            case [var name]:
                screens.Open(Find(name)!);
                break;
        }
    }

    private static string NameOf(Type provider) => provider.Name.Replace("Provider", "").ToLowerInvariant();
}
