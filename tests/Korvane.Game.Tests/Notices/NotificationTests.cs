using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Notification;
using Quillon.Interface;
using Quillon.Localization;
using Quillon.Messaging;

namespace Korvane.Game.Tests.Notices;

public sealed class NotificationTests : IDisposable
{
    private readonly TestScreens _screens = new(new() { [typeof(NotificationViewProvider)] = new() });
    private readonly TestCurtain _curtain = new();
    private readonly Broker<NotificationMessage> _messages = new();
    private readonly NotificationService _notices;

    public NotificationTests()
    {
        var presenter = new NotificationPresenter(_screens.Views);
        presenter.OnScopeStart();
        _notices = new GameNotificationService(
            new OnlyNina(), new ReadyConfigs(new NotificationServiceConfig { Passing = [["safe", "unsafe"], ["no ammo"]] }), new TestTexts(),
            _screens.Host.Texts, presenter, _curtain, _messages, EScope.Game, _screens.Host.Time);
        _notices.OnScopeStart();
    }

    public void Dispose() => _screens.Dispose();

    [Fact]
    public void Notices_come_one_after_the_other_and_each_only_once()
    {
        _notices.AddNotification(Notice("first")); // before there is a screen for it
        _screens.Open(typeof(NotificationViewProvider));
        _curtain.Show();
        _notices.AddNotification(Notice("second"));
        _messages.Publish(new NotificationMessage(Notice("third")));
        _notices.AddNotification(Notice("second"));
        Assert.Equal("first", Shown());

        Wait(5.5);
        Assert.Equal("", Shown());
        _curtain.Hide();
        Wait(1);
        Assert.Equal("second", Shown());
        Wait(4.2);
        _notices.AddNotification(Notice("second")); // it has gone, so it may come again
        Assert.Equal("third", Shown());
        Wait(5);
        Assert.Equal("second", Shown());
    }

    [Fact]
    public void The_answer_to_what_somebody_just_did_waits_for_nothing()
    {
        _screens.Open(typeof(NotificationViewProvider));
        _notices.AddNotification(Notice("payday"));
        _notices.AddNotification(Notice("a letter"));
        Wait(1);

        _notices.ExpectAnswer();
        _notices.AddNotification(Notice("first throw"));
        Assert.Equal("first throw", Shown());
        _notices.ExpectAnswer();
        _notices.AddNotification(Notice("second throw"));
        Assert.Equal("second throw", Shown());

        Wait(5);
        Assert.Equal("a letter", Shown());
        Wait(5);
        Assert.Equal("payday", Shown()); // nobody had time to read it
        _notices.ExpectAnswer();
        Wait(3);
        _notices.AddNotification(Notice("no answer any more"));
        Assert.Equal("payday", Shown());
    }

    [Fact]
    public void Who_sells_twice_reads_both_sums()
    {
        _screens.Open(typeof(NotificationViewProvider));
        foreach (var sum in (string[])["50", "120"])
        {
            _notices.ExpectAnswer();
            _notices.AddNotification(Sale(sum));
            Wait(1);
            Assert.Equal($"Sold for {sum}", Shown());
        }

        Wait(1);
        _notices.AddNotification(Sale("70")); // by somebody else
        Assert.Equal("Sold for 120", Shown());

        static NotificationData Sale(string sum) => new(ENotificationType.Success, 0, "Sold for {0}", false, [sum], false, 0);
    }

    [Fact]
    public void What_is_true_only_now_waits_for_nothing_and_goes_with_its_moment()
    {
        _screens.Open(typeof(NotificationViewProvider));
        _notices.AddNotification(Notice("payday"));
        _notices.AddNotification(Notice("a letter"));
        Wait(1);

        _notices.AddNotification(Notice("unsafe"));
        Assert.Equal("unsafe", Shown());
        _notices.AddNotification(Notice("no ammo"));
        Assert.Equal("no ammo", Shown());
        Wait(5);
        Assert.Equal("unsafe", Shown()); // nobody had time to read it
        _notices.AddNotification(Notice("safe"));
        Assert.Equal("safe", Shown());
        Wait(5);
        Assert.Equal("a letter", Shown());
        Wait(5);
        Assert.Equal("payday", Shown());
    }

    [Fact]
    public void A_long_notice_stays_until_it_is_read()
    {
        _screens.Open(typeof(NotificationViewProvider));
        _notices.AddNotification(Notice(new('a', 150)));
        _notices.AddNotification(Notice("next"));
        Wait(10);
        Assert.NotEqual("next", Shown());
        Wait(1);
        Assert.Equal("next", Shown());
    }

    [Fact]
    public void In_the_menu_a_notice_waits_for_whoever_is_away()
    {
        var presenter = new NotificationPresenter(_screens.Views);
        presenter.OnScopeStart();
        var menu = new NotificationService(new ReadyConfigs(new NotificationServiceConfig()), new TestTexts(),
            _screens.Host.Texts, presenter, _curtain, new Broker<NotificationMessage>(), EScope.Menu, _screens.Host.Time);
        menu.OnScopeStart();
        _screens.Frame();
        _screens.Frame();
        menu.AddNotification(Notice("You were away"));
        Wait(60);
        Assert.Equal("You were away", Shown());

        _screens.Move(300, 200);
        Wait(3);
        Assert.Equal("You were away", Shown());
        Wait(2);
        Assert.Equal("", Shown());
    }

    [Theory]
    [InlineData(true, 84)]
    [InlineData(false, HudPlaces.NoticeTop)]
    public void A_notice_stays_below_a_bar_that_is_shown(bool isShown, float top)
    {
        var bar = new Quillon.GameObject("Bar") { Active = isShown };
        _screens.Host.Scenes.Active.Add(bar.Add(new NoticeCeiling(84)).Object);
        bar.Add(new NoticeCeiling(HudPlaces.NoticeTopAboveWindow));
        _screens.Open(typeof(NotificationViewProvider));
        _notices.AddNotification(Notice("welcome"));
        Wait(1);
        Assert.Equal(-top, Find("welcome").Object.FindInParent<NotificationUI>()!.Rect.AnchoredPosition.Y, 0.1f);
    }

    [Fact]
    public void A_call_goes_beside_a_panel_and_back()
    {
        const float PanelWidth = 600;
        var call = new Game.UI.Phone.CallView();
        _screens.Host.Scenes.Active.Add(call);
        var bar = call.Object.FindInChildren<Portrait>()!.Object.FindInParent<Row>()!.ParentWidget!;
        Wait(1);
        var before = bar.Rect.World.Min.X;
        var panel = new Quillon.GameObject("Panel").Add(new NoticeCeiling(HudPlaces.NoticeTopAboveWindow, left: PanelWidth)).Object;
        _screens.Host.Scenes.Active.Add(panel);
        Wait(1);
        Assert.InRange(bar.Rect.World.Min.X, PanelWidth, PanelWidth + 400);
        panel.Destroy();
        Wait(1);
        Assert.Equal(before, bar.Rect.World.Min.X, 0.1f);
    }

    [Theory]
    [InlineData(0, 1, Label = "its button runs the action, once")]
    [InlineData(1, 0, Label = "the cross does not")]
    public void A_click_makes_room(int button, int expectedClicks)
    {
        _screens.Open(typeof(NotificationViewProvider));
        var clicks = 0;
        _notices.AddNotification(new NotificationMessage(Notice("job offer"), () => clicks++));
        _notices.AddNotification(Notice("next"));
        Wait(0.5);

        var pressed = Find("job offer").Object.FindInParent<NotificationUI>()!.Object.FindAllInChildren<Button>()[button];
        _screens.Click(pressed);
        _screens.Click(pressed);
        Assert.Equal(expectedClicks, clicks);
        Assert.NotNull(Find("next"));
    }

    [Theory]
    [InlineData("{0} owes you", false, "Marco", false, 0, "Marco owes you", Label = "a plain text is filled")]
    [InlineData("{0} of {1}", false, "Marco", false, 0, "{0} of {1}", Label = "one that doesn't fit its parameters is shown as it is")]
    [InlineData("{curly}", false, "", false, 0, "{curly}", Label = "without parameters nothing is filled")]
    [InlineData("_key", true, "_a _b _c", true, 5, "<_key>(<_a>, _b, <_c>)", Label = "the mask says which parameters are text keys")]
    [InlineData("_key", true, "_a @17 @18", true, -1, "<_key>(<_a>, Nina Ash, @18)", Label = "mentions become names that the player knows")]
    public void Texts(string message, bool isKey, string parameters, bool areKeys, int mask, string expected)
    {
        _screens.Open(typeof(NotificationViewProvider));
        var values = parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        _notices.AddNotification(new NotificationData(ENotificationType.Log, 1, message, isKey, values, areKeys, mask));
        Assert.Equal(expected, Shown());
    }

    [Theory]
    [InlineData("$1,000", "1 000 $")]
    [InlineData("-$50", "-50 $")]
    [InlineData("1 000 $", "1 000 $")]
    [InlineData("Cash&Co $5", "Cash&Co $5")]
    public void Amounts_from_the_world_are_written_as_their_reader_writes_them(string sent, string expected)
    {
        var russian = new Locale("ru", "Русский");
        _screens.Host.Texts.Add(russian);
        _screens.Host.Texts.Select(russian);
        _screens.Open(typeof(NotificationViewProvider));
        _notices.AddNotification(new NotificationData(ENotificationType.Log, 1, "{0}", IsLocalizedMessage: false, [sent], IsLocalizedParams: false, 0));
        Assert.Equal(expected, Shown().Replace('\u00A0', ' '));
    }

    private static NotificationData Notice(string text) => new(ENotificationType.Log, text, isLocalized: false);

    private string Shown() => Labels().LastOrDefault()?.Text ?? "";

    private Label Find(string text) => Labels().Single(label => label.Text == text);

    private List<Label> Labels() => _screens.Get<NotificationViewProvider>().View!.Object.FindAllInChildren<Label>()
        .FindAll(label => label.Key is null);

    private void Wait(double seconds)
    {
        for (; seconds > 0; seconds -= 0.1)
            _screens.Frame(0.1);
    }

    private sealed class OnlyNina : INicknamesService
    {
        public string ReplaceMentionNicknames(string messageValue, bool forChat) => messageValue.Replace("@17", "Nina Ash");
    }
}
