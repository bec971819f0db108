using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Taxi;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;
using Quillon.Localization;

namespace Korvane.Game.Tests.Notices;

public sealed class PopUpTests : IDisposable
{
    private static readonly NetworkPopUpData Question = new("_title", "_text");

    private readonly TestScreens _screens = new(new() { [typeof(PopUpViewProvider)] = new() });
    private readonly List<string> _heard = [];
    private readonly PopUpService _popUps;

    public PopUpTests()
    {
        _popUps = new PopUpService(_screens.Views, new TestTexts(), new Loader(_heard));
        _screens.Open(typeof(PopUpViewProvider));
    }

    public void Dispose() => _screens.Dispose();

    [Theory]
    [InlineData("_popUpYes", "True, loader")]
    [InlineData("_popUpNo", "False")]
    public void Confirm(string button, string expected)
    {
        _popUps.ShowConfirm(Question, Hear, useLoader: true);
        Answer(button, expected);
    }

    [Theory]
    [InlineData("_popUpCard", "True Bank, loader")]
    [InlineData("_popUpCash", "True Cash, loader")]
    [InlineData("_popUpNo", "False Bank")]
    public void Payment(string button, string expected)
    {
        _popUps.ShowConfirmPayment(Question, (isConfirmed, balance) => _heard.Add($"{isConfirmed} {balance}"));
        Answer(button, expected);
    }

    [Theory]
    [InlineData("42", "_popUpDone", "True 42")]
    [InlineData("99999999999", "_popUpDone", "True 0", Label = "too large for a number")]
    [InlineData("42", "_popUpNo", "False 0")]
    public void Number(string typed, string button, string expected)
    {
        _popUps.ShowNumberInput(Question, (isConfirmed, number) => _heard.Add($"{isConfirmed} {number}"));
        _screens.Frame();
        _screens.Type(typed); // at once, without a click
        Answer(button, expected);
    }

    [Theory]
    [InlineData(0.5f, "")]
    [InlineData(1.5f, "True")]
    public void A_slider_says_yes_at_its_very_end(float way, string expected)
    {
        _popUps.ShowConfirmSlider(Question, Hear);
        Settle();
        var slider = _screens.Get<PopUpViewProvider>().View!.Object.FindInChildren<ConfirmSlider>()!;
        var start = slider.Rect.ToWorld(slider.Rect.Local.Min) + new System.Numerics.Vector2(20);
        _screens.Move(start.X, start.Y);
        _screens.Press(true);
        _screens.Move(start.X + slider.Rect.Size.X * way, start.Y);
        _screens.Press(false);
        Assert.Equal(expected, string.Join(", ", _heard));
    }

    [Theory]
    [InlineData("", "l o enter", "hello")]
    [InlineData("south", "south start", "helq", Label = "also with a gamepad")]
    public void Whoever_is_writing_when_it_comes_ends_the_line_before_answering(string before, string buttons, string expected)
    {
        var field = new TextInput();
        field.Submitted += _heard.Add;
        _screens.Host.Scenes.Persistent.Add(new Canvas { field });
        field.Focus();
        _screens.Type("hel");
        Use(before);

        _popUps.ShowConfirm(Question, Hear);
        Settle();
        Use(buttons);
        Assert.Equal([expected], _heard);

        Settle();
        Use(buttons.Split(' ')[^1] == "enter" ? "enter" : "south");
        Assert.Equal([expected, "True"], _heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_asked_in_the_middle_of_a_conversation_writes_on_afterwards(bool hasMouse)
    {
        var (letter, phone) = (new TextInput(), new Canvas { TakesKeys = true });
        letter.Submitted += text =>
        {
            _heard.Add(text);
            letter.SetSilently("");
            letter.Focus(); // for the next line
        };
        phone.Add(letter);
        _screens.Host.Scenes.Persistent.Add(phone);
        letter.Focus();
        _screens.Type("hel");
        _popUps.ShowConfirm(Question, Hear);
        Settle();
        if (hasMouse)
            _screens.Click(_screens.Find("_popUpYes")!);
        Use("l o enter");
        if (!hasMouse)
        {
            Use("enter");
            Assert.Equal(["hello"], _heard); // a double press only ends the line
            Settle();
            Use("enter");
        }

        Use("! enter");

        Assert.Equal(hasMouse ? ["True", "hello", "!"] : ["hello", "True", "!"], _heard);
    }

    [Theory]
    [InlineData("escape")]
    [InlineData("escape escape", true, Label = "the first one leaves a field that was clicked")]
    public void Whoever_says_no_by_Escape_in_the_middle_of_a_line_writes_on_too(string buttons, bool isClicked = false)
    {
        var (letter, phone) = (new TextInput(), new Canvas { TakesKeys = true });
        phone.Add(letter);
        _screens.Host.Scenes.Persistent.Add(phone);
        if (isClicked)
            _screens.Interface.SetFocus(letter);
        else
            letter.Focus();
        _screens.Type("hel");
        _popUps.ShowConfirm(Question, Hear);
        Settle();
        Use($"{buttons} l o");

        Assert.Equal(["False"], _heard);
        Assert.Equal("hello", letter.Text);
    }

    [Fact]
    public void A_driver_who_is_writing_then_types_the_price_of_the_ride()
    {
        var (chat, price) = (new TextInput(), new TaxiPriceView());
        _screens.Host.Scenes.Persistent.Add(new Canvas { chat });
        chat.Focus();
        _screens.Type("hel");

        _screens.Host.Scenes.Persistent.Add(price);
        price.SetText("Late Clock", "900 m", 448);
        Settle();
        Use("l o enter 5 0 0");
        Assert.Equal("hello", chat.Text);
        Assert.True(price.TryGetPrice(out var dollars));
        Assert.Equal(500u, dollars);
    }

    private void Use(string buttons)
    {
        foreach (var button in buttons.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (button.Length == 1)
                _screens.Type(button);
            else if (button is "enter" or "escape")
                _screens.Key(button);
            else
                _screens.Pad(button);
        }
    }

    [Fact]
    public void Amounts_from_the_world_are_written_as_their_reader_writes_them()
    {
        var russian = new Locale("ru", "Русский");
        _screens.Host.Texts.Add(russian);
        _screens.Host.Texts.Select(russian);
        Assert.Equal("<_text>(1 000 $)", _popUps.PrepareContent(new("_title", "_text", "$1,000")).Replace('\u00A0', ' '));
    }

    [Fact]
    public void A_new_question_takes_the_place_of_the_old_one()
    {
        _popUps.ShowConfirm(Question, _ => _heard.Add("old"));
        _popUps.ShowConfirm(Question, _ => _popUps.ShowConfirm(Question, _ => _heard.Add("next")));
        Answer("_popUpYes", "");
        Answer("_popUpYes", "next");

        _popUps.ShowInTurn(() => _popUps.ShowConfirm(Question, Hear));
        _popUps.Cancel();
        Settle();
        Assert.Null(_screens.Find("_popUpYes"));
    }

    [Fact]
    public void Whoever_follows_a_link_over_a_friends_question_is_still_asked_when_the_friend_has_lost_patience()
    {
        _popUps.ShowInTurn(() => _popUps.ShowConfirm(Question, _ => _heard.Add("friend")));
        _popUps.ShowConfirm(Question, _ => _heard.Add("own"));
        _popUps.Cancel();
        Answer("_popUpYes", "own");
    }

    [Theory]
    [InlineData(false, "own, friend")]
    [InlineData(true, "own", Label = "the friend has lost patience")]
    public void A_friends_question_waits_for_what_the_player_is_about_to_confirm(bool isTakenBack, string expected)
    {
        _popUps.ShowConfirm(Question, _ => _popUps.ShowConfirm(Question, _ => _heard.Add("own")));
        _popUps.ShowInTurn(() => _popUps.ShowConfirm(Question, _ => _heard.Add("friend")));
        if (isTakenBack)
            _popUps.Cancel();
        Answer("_popUpYes", "");
        Answer("_popUpYes", "own");
        Settle();
        if (_screens.Find("_popUpYes") is { } next)
            _screens.Click(next);
        Assert.Equal(expected, string.Join(", ", _heard));
    }

    private void Answer(string button, string expected)
    {
        Settle();
        var label = _screens.Find(button)!;
        _screens.Click(label);
        _screens.Click(label); // a double click answers once
        Assert.Equal(expected, string.Join(", ", _heard));
    }

    private void Settle()
    {
        _screens.Frame(0.3);
        _screens.Frame(0.3);
    }

    private void Hear(bool isConfirmed) => _heard.Add($"{isConfirmed}");

    private sealed class Loader(List<string> heard) : ILoaderViewService
    {
        public void Show() => heard.Add("loader");
        public void Show(float autoDisableTime) => Show();
        public void Hide() { }
    }
}
