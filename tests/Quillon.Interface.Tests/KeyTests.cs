/*
 * Sends keys, typed text and held keys to small screens and checks what they click, where the
 * focus goes and what ends up in a field. Tests build buttons with Key, which adds the name of a
 * clicked button to _clicked, then send keys through Press or screen.Key and compare the list in
 * order. Hold stands for a key that the keyboard repeats. The tests about double presses depend on
 * time, with frames given in seconds: the same key may be ignored after 0.2 seconds and count
 * after 0.3.
 */
using System.Numerics;
using Quillon.Input;

namespace Quillon.Interface.Tests;

/// <summary>Everything works without a mouse.</summary>
public class KeyTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so the list starts empty. It is in the order
    /// of the clicks, which the assertions rely on.
    /// </summary>
    private readonly List<string> _clicked = [];

    /// <summary>
    /// The added enter shows where the focus has got to. Five tabs visit a, b, c, e and then a
    /// again, because the switched off button and the empty panel are passed over.
    /// </summary>
    [Theory]
    [InlineData("down", "a", Label = "the first key goes to the upper left corner")]
    [InlineData("tab tab tab", "c", Label = "Tab goes in reading order")]
    [InlineData("tab tab tab tab tab", "a", Label = "and begins anew after the last one")]
    [InlineData("down right", "b", Label = "arrows go to the neighbour")]
    [InlineData("down down", "c", Label = "and not to one that lies aside")]
    [InlineData("down down right", "b", Label = "a switched off one is skipped")]
    [InlineData("down left up", "a", Label = "at the rim the focus stays")]
    public void Keys_move_the_focus(string keys, string expected)
    {
        using var screen = new TestScreen(new Grid(2, gap: 8)
        {
            Key("a"), Key("b"),
            Key("c"), new Button("off") { Interactable = false },
            new Panel(), Key("e"),
        }.At(Place.TopLeft()).Sized(400));

        Press(screen, keys + " enter");
        Assert.Equal([expected], _clicked);
    }

    /// <summary>
    /// The tabs are 30 wide and the cells 70, so "clothes" runs from 68 to 98 and reaches beyond
    /// the right edge of "bottle". The arrow still has to stay in the row and take "bread".
    /// </summary>
    [Fact]
    public void Arrows_go_along_a_row_of_cells_and_not_up_to_the_narrow_tabs_above()
    {
        using var screen = new TestScreen(new Column
        {
            new Row(gap: 4) { Key("all").Sized(30, 20), Key("food").Sized(30, 20), Key("clothes").Sized(30, 20) },
            new Row(gap: 4) { Key("bottle").Sized(70, 70), Key("bread").Sized(70, 70) },
        }.At(Place.TopLeft()).Sized(400));

        Press(screen, "down down enter right enter");
        Assert.Equal(["bottle", "bread"], _clicked);
    }

    /// <summary>
    /// The middle of the wide button is at 300, above "goodbye" rather than "answer" if the row has
    /// no gap. Down has to take the first of the row even so, and up from the second has to find
    /// the wide one again.
    /// </summary>
    [Fact]
    public void Below_a_wide_one_lies_the_first_of_a_row_and_above_each_of_them_the_wide_one()
    {
        using var screen = new TestScreen(new Column
        {
            Key("wide").Sized(600, 40), new Row { Key("answer").Sized(200, 40), Key("goodbye").Sized(120, 40) },
        }.At(Place.TopLeft()));

        Press(screen, "down down enter right enter up enter");
        Assert.Equal(["answer", "goodbye", "wide"], _clicked);
    }

    /// <summary>
    /// The helper stands between the two fields in the row but has to come last in the order of
    /// Tab, since it is marked IsAside.
    /// </summary>
    [Fact]
    public void Tab_comes_to_helpers_of_a_field_after_the_next_field()
    {
        using var screen = new TestScreen(new Row
        {
            Key("password"), new Button("", () => _clicked.Add("eye")) { IsAside = true }, Key("once more"),
        }.At(Place.TopLeft()).Sized(400));

        Press(screen, "tab enter tab enter tab enter");
        Assert.Equal(["password", "once more", "eye"], _clicked);
    }

    /// <summary>
    /// The first enter clicks sell by its shortcut, which hides it and shows yes under the same
    /// shortcut. Presses at intervals of 0.2 seconds are still part of the first one, however many
    /// follow, while one after 0.3 seconds answers. Pressing on at "more" counts each time, because
    /// nothing new has come in its place.
    /// </summary>
    [Theory]
    [InlineData("enter enter", "sell", Label = "nobody has read the question that Enter would answer by now")]
    [InlineData("enter soon enter soon enter", "sell", Label = "nor does whoever presses it again and again")]
    [InlineData("enter wait enter", "sell yes", Label = "which is answered later")]
    [InlineData("tab enter enter enter", "more more more", Label = "the same is clicked as fast as somebody can")]
    [InlineData("tab tab tab enter enter", "sell", Label = "whoever has ended a line sends the form")]
    [InlineData("enter hold hold", "sell", Label = "a finger that stays on the key answers nothing either")]
    [InlineData("hold", "", Label = "nor does one that was there before the screen")]
    public void A_double_press_is_about_what_it_began_with(string keys, string expected)
    {
        var (sell, yes) = (Key("sell"), Key("yes"));
        (sell.Shortcut, yes.Shortcut, yes.Visible) = ("enter", "enter", false);
        // Key has already attached the handler that notes the name, so "sell" is in the list
        // before the buttons change places within the same click.
        sell.Clicked += () => (sell.Visible, yes.Visible) = (false, true);
        using var screen = new TestScreen(new Column { Key("more"), Key("less"), new TextInput(), sell, yes }.At(Place.TopLeft()).Sized(400));
        foreach (var key in keys.Split(' '))
        {
            if (key is "wait" or "soon")
                screen.Frame(key == "wait" ? 0.3 : 0.2);
            else if (key == "hold")
                Hold(screen);
            else
                screen.Key(key);
        }

        Assert.Equal(expected, string.Join(' ', _clicked));
    }

    /// <summary>
    /// Both buttons were there from the start and the click just moves the focus, so less is held
    /// back than when a question appears. Of four presses 0.2 seconds apart the first clicks thing,
    /// the second is ignored and the last two pay.
    /// </summary>
    [Theory]
    [InlineData("enter enter", "thing")]
    [InlineData("enter hold hold", "thing")]
    [InlineData("enter soon enter soon enter soon enter", "thing pay pay", Label = "whoever presses on means it")]
    public void A_thing_leads_on_to_what_pays_for_it_and_a_double_press_only_there(string keys, string expected)
    {
        var (thing, pay) = (Key("thing"), Key("pay"));
        pay.Tone = Tone.Accent;
        thing.Clicked += () => pay.Interface.SetFocus(pay);
        using var screen = new TestScreen(new Column { thing, pay });
        screen.Interface.SetFocus(thing);
        foreach (var key in keys.Split(' '))
        {
            if (key == "soon")
                screen.Frame(0.2);
            else if (key == "hold")
                Hold(screen);
            else
                screen.Key(key);
        }

        Assert.Equal(expected, string.Join(' ', _clicked));
    }

    /// <summary>
    /// The first press opens the form and puts the cursor into the amount, where an enter would
    /// submit it empty. The second press must neither submit nor take the cursor away, so that "50"
    /// arrives in the field and "paid" is missing from the list.
    /// </summary>
    [Theory]
    [InlineData("enter enter")]
    [InlineData("enter hold")]
    [InlineData("click click")]
    public void A_form_that_a_double_press_has_opened_is_filled_in_and_not_sent(string presses)
    {
        var (open, form, amount) = (Key("open"), new Panel { CatchesPointer = true, Visible = false }, new TextInput());
        open.Shortcut = "enter";
        open.Clicked += () =>
        {
            form.Visible = true;
            amount.Focus();
        };
        amount.Submitted += _ => _clicked.Add("paid");
        // The field lies at the lower edge, away from the button at the upper left, so a second
        // click at the same place meets the form and not the field.
        form.Add(amount.At(Place.BottomEdge()));
        using var screen = new TestScreen(open.At(Place.TopLeft()).Sized(200, 40), form.At(Place.Fill()));
        foreach (var press in presses.Split(' '))
        {
            if (press == "click")
                screen.Click(open);
            else if (press == "hold")
                Hold(screen);
            else
                screen.Key(press);
        }

        screen.Type("50");
        Assert.Equal("open 50", $"{string.Join(' ', _clicked)} {amount.Text}");
    }

    /// <summary>
    /// The first "t" goes down before the line has the focus, so neither it nor its repeats may be
    /// written. An "a" that goes down inside the line is written twice, once by the press and once
    /// by the repeat, and backspace takes both away in the same manner.
    /// </summary>
    [Fact]
    public void A_key_that_stays_down_writes_only_where_it_went_down()
    {
        var line = new TextInput();
        using var screen = new TestScreen(line.At(Place.TopLeft()).Sized(400));
        Write("t");
        line.Focus(); // the key has opened it
        Hold(screen, "t", "t");
        Hold(screen, "t", "t");
        Assert.Equal("", line.Text);

        Write("a");
        Hold(screen, "a", "a");
        Assert.Equal("aa", line.Text);
        screen.Key("backspace");
        Hold(screen, "backspace");
        Assert.Equal("", line.Text);

        void Write(string letter)
        {
            screen.Input.State.Key(letter, true);
            screen.Type(letter);
        }
    }

    /// <summary>
    /// The first escape destroys the upper canvas, which leaves the button below as the next one
    /// with that shortcut. A repeat of the same press must not reach it, but a new press must.
    /// </summary>
    [Fact]
    public void A_finger_that_stays_on_escape_closes_one_screen()
    {
        using var screen = new TestScreen(new Button("", () => _clicked.Add("below")) { Shortcut = "escape" });
        var above = new Canvas { Order = 1, TakesKeys = true };
        above.Add(new Button("", above.Object.Destroy) { Shortcut = "escape" });
        screen.Host.Scenes.Persistent.Add(above);
        screen.Frame();

        screen.Key("escape");
        Hold(screen, "escape");
        Assert.Equal((true, 0), (above.IsDestroyed, _clicked.Count));
        screen.Key("escape");
        Assert.Equal(["below"], _clicked);
    }

    /// <summary>
    /// Each press arrives twice, as a key and as a typed sign, and there are two presses. Of these
    /// four signals one click may come.
    /// </summary>
    [Fact]
    public void A_double_press_pays_once_also_by_a_key_that_could_type_a_sign()
    {
        var pay = Key("pay");
        (pay.Shortcut, pay.ClicksOnce) = ("1", true);
        using var screen = new TestScreen(pay.At(Place.TopLeft()));
        foreach (var sign in "11")
        {
            screen.Input.State.Key("1", true);
            screen.Type($"{sign}"); // the window tells it with each press
        }

        Assert.Equal(["pay"], _clicked);
    }

    /// <summary>
    /// The first enter submits the line, which hides the screen and leaves the call as the next to
    /// hear enter. The second belongs to the same double press and must not accept it, whether the
    /// call shares the keys or takes them. After 0.3 seconds enter accepts.
    /// </summary>
    [Theory]
    [InlineData(false, false, Label = "beside it")]
    [InlineData(true, false, Label = "over it")]
    [InlineData(true, true, Label = "by gamepad")]
    public void Whoever_ends_a_line_by_a_double_press_answers_no_call(bool isOver, bool isOnGamepad)
    {
        var line = new TextInput();
        using var screen = new TestScreen(line.At(Place.TopLeft()).Sized(400));
        var call = new Canvas { SharesKeys = !isOver, TakesKeys = isOver, Order = 1 };
        call.Add(new Button("", () => _clicked.Add("accepted")) { Shortcut = "enter" });
        screen.Host.Scenes.Persistent.Add(call);
        line.Submitted += _ => screen.Canvas.Visible = false;
        line.Focus();
        screen.Frame();

        // The first south opens the keyboard on the screen and the arrows lead to the key that
        // ends the line. The last two presses are the double press itself.
        if (isOnGamepad)
            Array.ForEach(["south", "dpadUp", "dpadUp", "dpadLeft", "south", "south"], screen.Pad); // on the keyboard's last key
        else
            Press(screen, "enter enter");
        Assert.Empty(_clicked);
        screen.Frame(0.3);
        Press(screen, "enter");
        Assert.Equal(["accepted"], _clicked);
    }

    /// <summary>
    /// The same three keys are sent twice. While the window is open they reach its two buttons
    /// alone, and once it is destroyed the two below.
    /// </summary>
    [Fact]
    public void Only_the_uppermost_screen_hears_keys()
    {
        using var screen = new TestScreen(Key("below"), new Button("", () => _clicked.Add("closed below")) { Shortcut = "escape" });
        var window = new Canvas { Order = 5, TakesKeys = true };
        window.Add(Key("above"));
        window.Add(new Button("", () => _clicked.Add("closed above")) { Shortcut = "escape" });
        screen.Host.Scenes.Persistent.Add(window);
        screen.Frame();

        Press(screen, "tab enter escape");
        window.Object.Destroy();
        screen.Frame();
        Press(screen, "tab enter escape");
        Assert.Equal(["above", "closed above", "below", "closed below"], _clicked);
    }

    /// <summary>
    /// After a click into the field the first escape just leaves it and the second closes the
    /// screen. If the screen itself has set the focus, one is enough.
    /// </summary>
    [Theory]
    [InlineData(true, 1, Label = "where the screen itself has put the cursor")]
    [InlineData(false, 2, Label = "where the player has clicked")]
    public void Escape_closes_a_screen_with_a_field(bool isOffered, int expectedPresses)
    {
        var field = new TextInput().At(Place.TopLeft()).Sized(200);
        using var screen = new TestScreen(field, new Button("", () => _clicked.Add("closed")) { Shortcut = "escape" });
        if (isOffered)
            field.Focus();
        else
            screen.Click(field);

        var presses = 0;
        // The limit of three lets a screen that does not close fail the assertion instead of
        // looping for ever.
        for (; _clicked.Count == 0 && presses < 3; presses++)
            screen.Key("escape");
        Assert.Equal(expectedPresses, presses);
    }

    /// <summary>
    /// The field had the focus when its canvas was hidden. Neither the typed "7" nor the keys after
    /// it may still go there, even if the canvas is fading and has not gone yet.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "also while it fades")]
    public void Whoever_types_into_a_screen_that_is_hidden_has_the_keys_of_the_one_below(bool fades)
    {
        using var screen = new TestScreen(Key("below"));
        var (field, above) = (new TextInput(), new Canvas { TakesKeys = true, Order = 1 });
        above.Add(field);
        screen.Host.Scenes.Persistent.Add(above);
        field.Focus();
        screen.Frame();

        if (fades)
            above.Display(false);
        else
            above.Enabled = false;
        screen.Frame();
        screen.Type("7");
        Press(screen, "tab enter");
        Assert.Equal(("", "below"), (field.Text, _clicked.Single()));
    }

    /// <summary>
    /// The first down goes to row 0 and the other 20 lead to row 20, although the view of 100 shows
    /// no more than two and a half rows. The footer must not be taken while there are rows left
    /// below.
    /// </summary>
    [Fact]
    public void A_list_scrolls_before_the_focus_leaves_it()
    {
        var list = new ListView<Button>(() => new Button(), (row, index) => row.Object.Name = $"{index}", rowHeight: 40) { Count = 50 };
        using var screen = new TestScreen(new Column { list.Sized(200, 100), Key("footer") }.At(Place.TopLeft()));

        Press(screen, string.Join(' ', Enumerable.Repeat("down", 21)));
        Assert.Equal("20", screen.Interface.Focus!.Object.Name);
        // The list gets a second to finish scrolling, as the check that follows needs the row at
        // its final place.
        screen.Frame(1);
        Assert.True(list.Rect.Contains(TestScreen.Center(screen.Interface.Focus)));
    }

    /// <summary>
    /// A south held for a second clicks once, while a stick held for a second steps the slider
    /// several times, to between 5 and 8 of 10. The stick leans up a little with 0.2, and this must
    /// not turn the direction away from the slider.
    /// </summary>
    [Fact]
    public void A_gamepad_does_the_same_and_a_held_direction_repeats()
    {
        var slider = new Slider(0, 10) { WholeNumbers = true };
        using var screen = new TestScreen(new Column { Key("a"), slider }.At(Place.TopLeft()).Sized(200));

        void Push(string control, Vector2 value, double seconds)
        {
            screen.Input.State.Write(control, value);
            // Time passes in frames of 0.05 seconds, so a push of 0.1 lasts two frames and repeats
            // are seen at a fine step.
            for (; seconds > 0; seconds -= 0.05)
                screen.Frame(0.05);
        }

        Push("gamepad/dpadDown", Vector2.UnitX, 0.1);
        Push("gamepad/dpadDown", default, 0.1);
        Push("gamepad/south", Vector2.UnitX, 1);
        Push("gamepad/south", default, 0.1);
        Assert.Equal(["a"], _clicked);

        Push("gamepad/leftStick", new Vector2(0, -1), 0.1);
        Push("gamepad/leftStick", new Vector2(1, 0.2f), 1);
        Assert.InRange(slider.Value, 5, 8);
    }

    [Fact]
    public void While_the_cursor_is_locked_keys_belong_to_the_game()
    {
        using var screen = new TestScreen(Key("a"));
        screen.Input.State.Cursor = CursorMode.Locked;
        Press(screen, "tab enter");
        Assert.Empty(_clicked);
    }

    /// <summary>
    /// The button on the screen and the game's action listen to the same key. The press closes the
    /// screen, and the game must not take it for an opening, neither at once nor when the screen
    /// stops blocking while the key is still down. It counts for the game after it was released and
    /// pressed anew.
    /// </summary>
    [Fact]
    public void Below_a_screen_the_games_keys_rest_and_one_that_is_still_held_counts_no_second_time()
    {
        using var screen = new TestScreen(new Button("", () => _clicked.Add("closed")) { ActionShortcut = "Shared/Phone" });
        screen.Input["Shared"].Enabled = true;
        screen.Input["Shared"]["Phone"].Performed += _ => _clicked.Add("opened");

        screen.Input.State.Key("p", true, default);
        screen.Frame();
        screen.Canvas.BlocksPointer = false; // as when it fades away
        screen.Frame();
        screen.Frame();
        Assert.Equal(["closed"], _clicked);

        screen.Input.State.Key("p", false, default);
        screen.Frame();
        screen.Key("p");
        Assert.Equal(["closed", "opened"], _clicked);
    }

    /// <summary>
    /// Backspace and enter are sent in five situations. Enter goes to send, then to accept once
    /// send is off, then to the focused button, then into the field, and to accept again when the
    /// screen is gone. Backspace reaches hangUp except where the field needs it. The notice is not
    /// heard in any of them, since accept has the same key at a higher order.
    /// </summary>
    [Fact]
    public void What_shares_the_keys_hears_those_that_the_open_screen_does_not_need_and_tells_which()
    {
        var (send, other, field) = (new Button("", () => _clicked.Add("sent")) { Shortcut = "enter" }, Key("other"), new TextInput());
        using var screen = new TestScreen(new Column { send, other, field }.At(Place.TopLeft()).Sized(400));
        var notice = Share(5, "opened", "enter");
        var accept = Share(6, "accepted", "enter");
        var hangUp = Share(6, "hung up", "backspace");

        Meet("hung up", "sent");
        send.Interactable = false;
        Meet("hung up", "accepted");
        screen.Interface.SetFocus(other);
        Meet("hung up", "other");
        field.Focus();
        Meet();
        screen.Interface.SetFocus(null);
        screen.Canvas.Object.Destroy();
        screen.Input.State.Cursor = CursorMode.Locked;
        Meet("hung up", "accepted");

        Button Share(int order, string name, string key)
        {
            var (canvas, button) = (new Canvas { Order = order, SharesKeys = true }, new Button("", () => _clicked.Add(name)) { Shortcut = key });
            canvas.Add(button);
            screen.Host.Scenes.Persistent.Add(canvas);
            return button;
        }

        void Meet(params string[] expected)
        {
            screen.Frame();
            // IsHeard is asked before the keys are sent, because its answer has to foretell what
            // they will do. The expected values come from the same names that are then compared
            // with the clicks.
            Assert.Equal((false, expected.Contains("accepted"), expected.Contains("hung up")),
                (screen.Interface.IsHeard(notice), screen.Interface.IsHeard(accept), screen.Interface.IsHeard(hangUp)));
            // The names passed to Meet are those of one round, so earlier clicks are cleared away.
            _clicked.Clear();
            Press(screen, "backspace enter");
            Assert.Equal(expected, _clicked);
        }
    }

    /// <summary>
    /// The first choice stands below the other in the column, so FirstFocus has to win over reading
    /// order. The click at 1200 lies outside the column of 400, and enter after it still means the
    /// first choice, until up leads to the second.
    /// </summary>
    [Fact]
    public void Enter_means_the_first_choice_until_arrows_lead_elsewhere_also_after_a_click_beside_it()
    {
        var (first, second) = (Key("first"), Key("second"));
        using var screen = new TestScreen(new Column { second, first }.At(Place.TopLeft()).Sized(400));
        screen.Canvas.FirstFocus = first;
        screen.Frame();

        Press(screen, "enter");
        screen.Move(1200, 20);
        screen.Press(true);
        screen.Press(false);
        Press(screen, "enter up enter");
        Assert.Equal(["first", "first", "second"], _clicked);
    }

    /// <summary>
    /// The waiting canvas keeps what is typed, the tab included, and hands it on when it goes:
    /// "ada" to the name and "gull" to the password. In the second round no field is asked for, so
    /// the texts stay as they were, and a focus one second later must not bring the kept typing
    /// back.
    /// </summary>
    [Fact]
    public void What_is_typed_while_a_screen_is_on_its_way_goes_into_its_fields()
    {
        var (name, password) = (new TextInput(), new TextInput());
        using var screen = new TestScreen(new Column { name, password }.At(Place.TopLeft()).Sized(400));

        Assert.Equal(("ada", "gull"), Type(() => name.Focus()));
        Assert.Equal(("ada", "gull"), Type(() => { })); // nobody asked for it
        screen.Frame(1);
        name.Focus();
        screen.Frame();
        Assert.Equal("ada", name.Text);

        (string, string) Type(Action arrive)
        {
            var wait = new Canvas { Order = 90, TakesKeys = true, KeepsTyping = true };
            screen.Host.Scenes.Persistent.Add(wait);
            screen.Frame();
            Press(screen, "enter"); // once more, in vain
            screen.Type("ada");
            Press(screen, "tab");
            screen.Type("gull");
            arrive();
            wait.Object.Destroy();
            screen.Frame();
            // Without this the second round would begin with a field still in focus, and its
            // typing could arrive although nobody asked for it.
            screen.Interface.SetFocus(null);
            return (name.Text, password.Text);
        }
    }

    /// <summary>
    /// After enter the field has lost the focus, but typing goes on in it, so "5" becomes "500". A
    /// click on an empty place breaks this tie, and the last "0" is lost.
    /// </summary>
    [Fact]
    public void Enter_ends_the_typing_until_somebody_types_again_before_touching_anything_else()
    {
        var amount = new TextInput();
        using var screen = new TestScreen(new Column { amount, Key("all of it") }.At(Place.TopLeft()).Sized(400));
        amount.Focus();
        screen.Type("5");
        Press(screen, "enter enter");
        Assert.False(amount.HasFocus);
        screen.Type("00"); // it was refused
        Assert.Equal("500", amount.Text);

        Press(screen, "enter");
        screen.Move(1200, 20);
        screen.Press(true);
        screen.Press(false);
        screen.Type("0");
        Assert.Equal("500", amount.Text);
    }

    /// <summary>
    /// The label is empty, so MinHeight gives the button a height that arrows and clicks can work
    /// with where a test sets no size.
    /// </summary>
    private Button Key(string name) => new("", () => _clicked.Add(name)) { MinHeight = 30 };

    /// <summary>Until the keyboard repeats the key.</summary>
    private static void Hold(TestScreen screen, string key = "enter", string sign = "")
    {
        // Half a second is longer than the pause after which a new press counts, so what Hold
        // sends is ignored for being a repeat and not for coming too early.
        screen.Frame(0.5);
        screen.Input.State.Key(key, true, repeated: true);
        // Keys such as enter and escape type no sign, so by default the repeat arrives as a key
        // alone.
        if (sign.Length > 0)
            screen.Input.State.Type(sign);
        screen.Frame();
    }

    /// <summary>
    /// No time is added between the keys here, so a pair such as "enter enter" is a double press.
    /// The text must not be empty, as splitting it would give one key without a name.
    /// </summary>
    private static void Press(TestScreen screen, string keys)
    {
        foreach (var key in keys.Split(' '))
            screen.Key(key);
    }
}
