/*
 * Drives widgets on a TestScreen by gamepad, and in a few cases by mouse or keyboard, and checks
 * where the focus goes, what is clicked and what still reaches the game. A test builds a small
 * tree of widgets, sends buttons by name through screen.Pad, lets time pass through screen.Frame,
 * and then looks at the focus, a counter or a list of names. Many tests begin with dpadDown, which
 * brings the focus to the first widget before the buttons under test. Frames are given in seconds,
 * and the tests about questions depend on the pauses between presses.
 */
using System.Numerics;
using Quillon.Input;

namespace Quillon.Interface.Tests;

public class GamepadTests
{
    /// <summary>
    /// The first case runs so: south types q, dpadRight and south type w, north adds a blank, south
    /// types a second w, west erases it and start submits, which leaves "qw ". In the Integer case
    /// dpadLeft goes from 1 round the end of the row to 0, which makes "10".
    /// </summary>
    [Theory]
    [InlineData(InputContent.Standard, "south dpadRight south north south west start", "qw ", true, Label = "letters, a blank, one erased")]
    [InlineData(InputContent.Standard, "dpadUp dpadUp south dpadDown dpadDown south south east", "Ww", false, Label = "shift holds for one letter")]
    [InlineData(InputContent.Standard, "dpadUp dpadUp dpadRight south dpadUp south start", "м", true, Label = "the second alphabet")]
    [InlineData(InputContent.Integer, "south dpadLeft south start", "10", true, Label = "numbers have a small one, and rows go round")]
    [InlineData(InputContent.MultiLine, "south start", "q", true, Label = "done is no new line")]
    public void It_types_on_a_keyboard_on_the_screen(InputContent content, string buttons, string expected, bool isSubmitted)
    {
        var field = new TextInput(content: content);
        var submitted = false;
        field.Submitted += _ => submitted = true;
        using var screen = new TestScreen(field);
        screen.Input["Player"].Enabled = true;
        screen.Pad("dpadDown");
        // The Player actions are enabled above so that a south that slips past the keyboard would
        // perform Jump and fail the test at once.
        screen.Input["Player"]["Jump"].Performed += _ => Assert.Fail("Typing is no jump");

        // The south put in front presses the focused field, which opens the keyboard, so the
        // buttons of the case already find it open.
        foreach (var button in buttons.Split(' ').Prepend("south"))
            screen.Pad(button);

        Assert.Equal((expected, isSubmitted), (field.Text, submitted));
        // One canvas is left, so the keyboard has taken its own away, after start as well as after
        // east.
        Assert.Single(screen.Interface.Canvases);
    }

    /// <summary>
    /// The list opens at index 1, so a single dpadDown reaches index 2 and south takes it. With
    /// east the same step is dropped and 1 remains.
    /// </summary>
    [Theory]
    [InlineData("south dpadDown south", 2, Label = "it opens at what is chosen")]
    [InlineData("south dpadDown east", 1, Label = "back closes it without a change")]
    public void A_dropdown_gives_the_focus_back(string buttons, int expected)
    {
        var dropdown = new Dropdown(["_a", "_b", "_c"], selected: 1).Sized(200);
        using var screen = new TestScreen(dropdown);

        foreach (var button in buttons.Split(' ').Prepend("dpadDown"))
            screen.Pad(button);

        Assert.Equal(expected, dropdown.Selected);
        Assert.Same(dropdown, screen.Interface.Focus);
        Assert.Single(screen.Interface.Canvases);
    }

    /// <summary>
    /// The focus goes to _a and then to _b before the question comes. The question has to offer
    /// _yes for its accent tone, although _no stands before it.
    /// </summary>
    [Theory]
    [InlineData(false, false, "_b")]
    [InlineData(true, false, "_b", Label = "also to what stands aside")]
    [InlineData(false, true, "_c", Label = "and to its neighbour when the answer has taken it away")]
    public void A_new_screen_offers_its_main_button_and_the_one_below_remembers_its_place(bool isAside, bool vanishes, string expected)
    {
        var (second, yes) = (new Button("_b") { IsAside = isAside }, new Button("_yes", tone: Tone.Accent));
        using var screen = new TestScreen(new Column { new Button("_a"), second, new Button("_c") }.At(Place.Top()));
        screen.Pad("dpadDown");
        screen.Pad("dpadDown");
        var question = new Canvas { TakesKeys = true, Order = 1 };
        question.Add(new Row { new Button("_no"), yes });

        screen.Host.Scenes.Persistent.Add(question);
        Rest();
        Assert.Same(yes, screen.Interface.Focus);
        // The button goes while the question is still open, so the place to return to is already
        // missing when the question closes. The focus then has to find a neighbour, here _c.
        if (vanishes)
            second.Object.Destroy();
        // Two rests follow, 0.8 seconds in eight frames, so that the assertion sees where the
        // focus has settled and not a state on the way.
        question.Object.Destroy();
        Rest();
        Rest();
        Assert.Equal(expected, (screen.Interface.Focus as Button)?.Label?.Key);

        void Rest() => Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
    }

    /// <summary>
    /// Somebody presses at a steady pace of 0.4 seconds, twice before the question and three times
    /// after it, and none of these presses may answer. After a pause of 0.9 seconds the next press
    /// counts, so it is the silence that ends the series and not the age of the question.
    /// </summary>
    [Theory]
    [InlineData("south")]
    [InlineData("mouse")]
    [InlineData("space")]
    [InlineData("mouse", true)]
    [InlineData("south", true)]
    public void Whoever_jumps_strikes_or_buys_on_when_a_question_comes_says_nothing_to_it(string button, bool isInShop = false)
    {
        var answers = 0;
        var buy = new Button("_buy");
        using var screen = new TestScreen(buy.Sized(400, 400).At(Place.Center()));
        screen.Canvas.FirstFocus = buy;
        // Outside the shop there is no screen below the question, and the locked cursor set
        // further down leaves the first presses to the game.
        if (!isInShop)
            screen.Canvas.Object.Destroy();
        screen.Frame();
        // Both _buy and _yes are placed in the centre, so the pointer can stay here and the last
        // mouse press still hits _yes.
        screen.Move(640, 360);
        screen.Input.State.Cursor = isInShop ? CursorMode.Free : CursorMode.Locked;
        Press();
        Array.ForEach([0.2, 0.2], screen.Frame);
        Press();

        var yes = new Button("_yes", () => answers++, tone: Tone.Accent);
        var question = new Canvas { TakesKeys = true, IsUnasked = true, FirstFocus = yes };
        question.Add(yes.At(Place.Center()));
        screen.Host.Scenes.Persistent.Add(question);
        screen.Input.State.Cursor = CursorMode.Free;
        for (var i = 0; i < 3; i++)
        {
            Array.ForEach([0.2, 0.2], screen.Frame);
            Press();
        }

        Assert.Equal(0, answers);
        Array.ForEach([0.3, 0.3, 0.3], screen.Frame);
        Press();
        Assert.Equal(1, answers);

        void Press()
        {
            if (button == "south")
                screen.Pad(button);
            else if (button == "space")
                screen.Key(button);
            else
                Array.ForEach([true, false], isDown => screen.Press(isDown));
        }
    }

    /// <summary>
    /// The presses come 0.4 seconds apart, a pace at which the test above has them ignored. Here
    /// the focus moves on from _thing to _buy before the question comes, and the next press has to
    /// answer it.
    /// </summary>
    [Fact]
    public void Whoever_goes_from_button_to_button_answers_the_question_that_comes_of_it()
    {
        var answers = 0;
        var (thing, buy, yes) = (new Button("_thing"), new Button("_buy"), new Button("_yes", () => answers++, tone: Tone.Accent));
        using var screen = new TestScreen(new Column { thing, buy }.At(Place.Center()));
        var question = new Canvas { TakesKeys = true, IsUnasked = true, FirstFocus = yes };
        question.Add(yes);
        buy.Clicked += () => screen.Host.Scenes.Persistent.Add(question);
        foreach (var button in new[] { thing, thing, buy, yes })
        {
            // The test does not set the focus on _yes. It has to arrive there through FirstFocus
            // of the question, or the last south would answer nothing.
            if (button != yes)
                screen.Interface.SetFocus(button);
            screen.Pad("south");
            Array.ForEach([0.2, 0.2], screen.Frame);
        }

        Assert.Equal(1, answers);
    }

    /// <summary>
    /// The jump before the question lies a full second back, so no series is running. A press 0.4
    /// seconds after the question came is still ignored, but one 0.3 seconds later answers, which a
    /// steady series in the longer test above does not achieve at a similar pace.
    /// </summary>
    [Theory]
    [InlineData("south")]
    [InlineData("space")]
    public void A_single_jump_right_after_a_question_has_come_says_nothing_to_it(string button)
    {
        var answers = 0;
        using var screen = new TestScreen();
        screen.Canvas.Object.Destroy();
        Jump();
        Array.ForEach([0.5, 0.5], screen.Frame);

        var yes = new Button("_yes", () => answers++, tone: Tone.Accent);
        var question = new Canvas { TakesKeys = true, IsUnasked = true, FirstFocus = yes };
        question.Add(yes);
        screen.Host.Scenes.Persistent.Add(question);
        Array.ForEach([0.2, 0.2], screen.Frame);
        Jump();
        Assert.Equal(0, answers);

        Array.ForEach([0.15, 0.15], screen.Frame); // whoever meant it soon presses again
        Jump();
        Assert.Equal(1, answers);

        void Jump()
        {
            if (button == "south")
                screen.Pad(button);
            else
                screen.Key(button);
        }
    }

    /// <summary>
    /// The press comes 0.2 seconds after the question and 0.4 after the jump, early enough to be
    /// ignored in the tests above. ExpectQuestion makes the difference, although the canvas is
    /// marked IsUnasked, and it is called before the canvas is added.
    /// </summary>
    [Fact]
    public void Whoever_has_asked_for_a_question_answers_it_at_once()
    {
        var answers = 0;
        using var screen = new TestScreen();
        screen.Canvas.Object.Destroy();
        screen.Frame(1);
        screen.Pad("south"); // they have jumped there
        screen.Frame(0.1);
        screen.Interface.ExpectQuestion();
        screen.Frame(0.1);

        var yes = new Button("_yes", () => answers++, tone: Tone.Accent);
        var question = new Canvas { TakesKeys = true, IsUnasked = true, FirstFocus = yes };
        question.Add(yes);
        screen.Host.Scenes.Persistent.Add(question);
        Array.ForEach([0.1, 0.1], screen.Frame);
        screen.Pad("south");
        Assert.Equal(1, answers);
    }

    /// <summary>
    /// The article has to start at _buy for its accent tone although _back comes first, while the
    /// list has to return to _b, where the two dpadDown left it. Three rounds show that the
    /// remembered place is not used up by the first return.
    /// </summary>
    [Fact]
    public void A_page_begins_at_its_main_button_and_one_that_comes_back_where_it_was_left()
    {
        var (second, buy) = (new Button("_b"), new Button("_buy", tone: Tone.Accent));
        var (list, article) = (new Column { new Button("_a"), second }, new Column { new Button("_back") { Shortcut = "escape" }, buy });
        article.Visible = false;
        using var screen = new TestScreen(new Column { list, article });
        screen.Pad("dpadDown");
        screen.Pad("dpadDown");

        for (var round = 0; round < 3; round++)
        {
            Turn(toArticle: true);
            Assert.Same(buy, screen.Interface.Focus);
            Turn(toArticle: false);
            Assert.Same(second, screen.Interface.Focus);
        }

        void Turn(bool toArticle)
        {
            (list.Visible, article.Visible) = (!toArticle, toArticle);
            // Both pages have changed their visibility in one step before these frames run, so
            // there is no frame in which both or neither are shown.
            Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
        }
    }

    /// <summary>
    /// In the first case nobody has moved, so the focus may go over to the late main button. In the
    /// second, dpadRight has led from _a to _b, and a choice of the player's own has to outlast the
    /// arrival of _play.
    /// </summary>
    [Theory]
    [InlineData("", "_play", Label = "it has the focus when it comes")]
    [InlineData("dpadRight", "_b", Label = "unless the player has chosen meanwhile")]
    public void A_main_button_may_come_late(string buttons, string expected)
    {
        using var screen = new TestScreen();
        screen.Canvas.Add(new Row { new Button("_a"), new Button("_b") });
        // This button moves nothing by itself, but after it and a rest the screen offers its first
        // button, as A_list_may_come_after_its_search asserts. Without it dpadRight would have no
        // place to start from.
        screen.Pad("leftStickPress");
        Rest();
        // An empty string splits into one empty entry, which would be passed to Pad as a button,
        // so empty entries are removed.
        foreach (var button in buttons.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            screen.Pad(button);

        screen.Canvas.Add(new Button("_play", tone: Tone.Accent).At(Place.Bottom()));
        Rest();
        Assert.Equal(expected, (screen.Interface.Focus as Button)?.Label?.Key);

        void Rest() => Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
    }

    /// <summary>
    /// From _you, dpadRight enters the right panel at _woman. The next dpadDown goes to _skin,
    /// which the growing label pushes to the far end of its row, and not to _done, and one more
    /// leaves the panel for _done. In the left panel the way is _you, _face, _hair, _done.
    /// </summary>
    [Theory]
    [InlineData("dpadRight", "_woman")]
    [InlineData("dpadRight dpadDown", "_skin", Label = "to what stands aside in the same panel")]
    [InlineData("dpadRight dpadDown dpadDown", "_done", Label = "and from there to the next panel")]
    [InlineData("dpadDown dpadDown dpadDown", "_done")]
    public void Arrows_stay_in_a_panel_while_it_goes_on(string buttons, string expected)
    {
        var pages = new Column { new Button("_you"), new Button("_face"), new Button("_hair") }.Sized(160);
        var page = new Column { new Row { new Button("_woman"), new Button("_man") }, new Row { new Label { Text = "_" }.Growing(), new Button("_skin") } }.Sized(400);
        using var screen = new TestScreen(new Column { new Row { pages, page }, new Button("_done") });

        foreach (var button in buttons.Split(' ').Prepend("dpadDown"))
            screen.Pad(button);
        Assert.Equal(expected, (screen.Interface.Focus as Button)?.Label?.Key);
    }

    /// <summary>
    /// The three shelves make their column taller than the card, so some of them lie lower than it
    /// and nearer than _buy, which the spacer pushes to the far end of the next row. Down has to
    /// take _buy all the same.
    /// </summary>
    [Fact]
    public void Down_leads_out_of_a_panel_and_not_into_the_one_beside_it()
    {
        var (card, shelves) = (new Button("_card").Sized(120, 60), new Column { new Button("_hats"), new Button("_shoes"), new Button("_bags") }.Sized(160));
        using var screen = new TestScreen(new Column
        {
            new Row(items: Align.Stretch) { shelves, new Column { card }.Sized(500) }, new Row { new Spacer { Grow = 1 }, new Button("_buy") },
        });
        screen.Interface.SetFocus(card);
        screen.Pad("dpadDown");
        Assert.Equal("_buy", (screen.Interface.Focus as Button)?.Label?.Key);
    }

    /// <summary>
    /// The right edge of _paprika is at 200, so _more begins 280 further on and _buy 720. But _more
    /// starts at a height of 410, below the lower edge of _paprika at 340, while _buy begins at the
    /// same height of 300, and that has to outweigh the distance.
    /// </summary>
    [Fact]
    public void Sideways_leads_to_what_lies_ahead_and_not_to_a_nearer_bar_below()
    {
        var paprika = new Button("_paprika").Sized(200, 40);
        using var screen = new TestScreen(new Panel
        {
            paprika.At(Place.TopLeft(0, 300)), new Button("_more").Sized(40, 40).At(Place.TopLeft(480, 410)), new Button("_buy").Sized(260, 50).At(Place.TopLeft(920, 300)),
        }.Sized(1280, 600));
        screen.Interface.SetFocus(paprika);
        screen.Pad("dpadRight");
        Assert.Equal("_buy", (screen.Interface.Focus as Button)?.Label?.Key);
    }

    /// <summary>
    /// The grid holds _a and _b in its first line and _c alone in the second. From _c, right has to
    /// leave for _buy although _b lies further right in the grid, and from _b, down has to reach _c
    /// although nothing lies straight below.
    /// </summary>
    [Theory]
    [InlineData("dpadDown dpadRight", "_buy", Label = "out of a short line, not up into the long one")]
    [InlineData("dpadRight dpadDown", "_c", Label = "down into the short line")]
    public void Sideways_a_grid_is_left_at_the_end_of_each_line(string buttons, string expected)
    {
        var grid = new Grid(2) { new Button("_a"), new Button("_b"), new Button("_c") }.Sized(200);
        using var screen = new TestScreen(new Row { new ScrollView { grid }.Sized(200, 200), new Button("_buy") });

        foreach (var button in buttons.Split(' ').Prepend("dpadDown"))
            screen.Pad(button);
        Assert.Equal(expected, (screen.Interface.Focus as Button)?.Label?.Key);
    }

    /// <summary>
    /// A button that stands aside has the focus while it is alone, but this counts as no choice of
    /// the player's. Once ordinary buttons arrive, the focus has to go on to the first of them.
    /// </summary>
    [Fact]
    public void A_list_may_come_after_its_search()
    {
        using var screen = new TestScreen(new Button("_search") { IsAside = true });
        screen.Pad("leftStickPress");
        Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
        Assert.Equal("_search", (screen.Interface.Focus as Button)?.Label?.Key);

        screen.Canvas.Add(new Column { new Button("_first"), new Button("_second") }.At(Place.Bottom()));
        Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
        Assert.Equal("_first", (screen.Interface.Focus as Button)?.Label?.Key);
    }

    /// <summary>
    /// The main button _buy is there to tempt: when _c is destroyed or switched off, the focus has
    /// to go to _b beside it and not back to what the screen would offer at first.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "it is only switched off")]
    public void What_vanishes_leaves_its_neighbour_the_focus(bool stays)
    {
        var (second, third) = (new Button("_b"), new Button("_c"));
        using var screen = new TestScreen(new Column { new Button("_buy", tone: Tone.Accent), new Row { new Button("_a"), second, third } });
        screen.Interface.SetFocus(second);
        screen.Pad("dpadRight");

        if (stays)
            third.Interactable = false;
        else
            third.Object.Destroy();
        Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
        Assert.Same(second, screen.Interface.Focus);
    }

    /// <summary>
    /// Filling the list again makes new buttons, so the focus cannot be kept by reference and has
    /// to be found by its place. The panel above is 90 high and pushes the list down first, so a
    /// place remembered from before the move would lead to another row.
    /// </summary>
    [Fact]
    public void A_list_that_is_filled_anew_keeps_its_place_also_after_it_has_moved()
    {
        var (list, above) = (new Column(), new Panel { Visible = false }.Sized(100, 90));
        using var screen = new TestScreen(new Column { above, list });
        Fill();
        screen.Pad("dpadDown");
        screen.Pad("dpadDown");

        above.Visible = true;
        Array.ForEach([0.1, 0.1], screen.Frame);
        list.Object.DestroyChildren();
        Fill();
        Array.ForEach([0.1, 0.1, 0.1, 0.1, 0.1, 0.1, 0.1, 0.1], screen.Frame);
        Assert.Equal("_b", (screen.Interface.Focus as Button)?.Label?.Key);

        void Fill() => list.Add([new Button("_a"), new Button("_b"), new Button("_c"), new Button("_d")]);
    }

    /// <summary>
    /// The second dpadDown leaves the focus on the row whose Subject is 3. It has to follow that
    /// subject to index 2 in the first case and to index 0 in the second, and in the third, where 3
    /// is gone, go to 2.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, 3, Label = "somebody comes in on top")]
    [InlineData(new[] { 3, 2 }, 3)]
    [InlineData(new[] { 2 }, 2, Label = "who is gone leaves the frame to a neighbour")]
    public void The_frame_stays_with_whom_one_has_chosen_when_a_list_changes(int[] after, int expected)
    {
        var (shown, clicked) = (new[] { 2, 3 }, 0);
        // The row reads the local array through its closure. Below, the new array is assigned
        // before Count, so rows bound for the new count do not look into the old one.
        var list = new ListView<Button>(Row, (row, index) => row.Subject = shown[index], rowHeight: 40) { Count = 2 };
        using var screen = new TestScreen(list.Sized(200, 200).At(Place.TopLeft()));
        screen.Pad("dpadDown");
        screen.Pad("dpadDown");

        (shown, list.Count) = (after, after.Length);
        Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
        screen.Pad("south");
        Assert.Equal(expected, clicked);

        Button Row()
        {
            var row = new Button();
            // Subject is read at the click and not when the row is made, because binding may give
            // the same row another subject later.
            row.Clicked += () => clicked = (int)row.Subject!;
            return row;
        }
    }

    /// <summary>
    /// Fifty rows of 40 make 2000 in a view of 100. One second of the stick has to scroll by at
    /// least 300, which puts row 7 at the upper edge. The next dpadDown then has to go on from
    /// there, beyond row 5, and not to row 1 below the old focus.
    /// </summary>
    [Fact]
    public void The_right_stick_scrolls_a_list_and_arrows_go_on_in_sight()
    {
        var list = new ListView<Button>(() => new Button(), (row, index) => row.Object.Name = $"{index}", rowHeight: 40) { Count = 50 };
        using var screen = new TestScreen(list.Sized(200, 100).At(Place.TopLeft()));
        screen.Pad("dpadDown");

        screen.Input.State.Write("gamepad/rightStick", -Vector2.UnitY);
        screen.Frame(0.5);
        screen.Frame(0.5);
        screen.Input.State.Write("gamepad/rightStick", default(Vector2));
        screen.Frame(0.1);
        Assert.InRange(list.Offset.Y, 300, list.Range.Y);

        screen.Pad("dpadDown");
        Assert.True(int.Parse(screen.Interface.Focus!.Object.Name) > 5);
    }

    /// <summary>
    /// Pushing the stick to the right has to arrive as a drag to the left with no vertical part,
    /// and the right trigger as a scroll upward, both within one frame. The map needs the focus
    /// first, which dpadDown gives it.
    /// </summary>
    [Fact]
    public void The_stick_turns_sideways_what_follows_it_and_the_triggers_bring_it_nearer()
    {
        var (moved, turned) = (Vector2.Zero, 0f);
        var map = new Panel { FollowsStick = true }.Sized(200, 100);
        map.On(PointerKind.Drag, data => moved += data.Delta);
        map.On(PointerKind.Scroll, data => turned += data.Delta.Y);
        using var screen = new TestScreen(map);
        screen.Pad("dpadDown");

        screen.Input.State.Write("gamepad/rightStick", Vector2.UnitX);
        screen.Input.State.Write("gamepad/rightTrigger", 1);
        screen.Frame(0.1);

        Assert.True(moved is { X: < 0, Y: 0 } && turned > 0);
    }

    /// <summary>
    /// The field has the focus in both cases. The button _back is not next to it and is reached by
    /// east through its escape shortcut.
    /// </summary>
    [Theory]
    [InlineData("dpadRight south", "side", Label = "arrows leave a field, which has a keyboard of its own")]
    [InlineData("east", "back", Label = "going back does so from a field, too")]
    public void A_field_holds_nobody(string buttons, string expected)
    {
        var clicked = new List<string>();
        var field = new TextInput().Sized(200, 40);
        using var screen = new TestScreen(new Row
        {
            field, new Button("_side", () => clicked.Add("side")), new Button("_back", () => clicked.Add("back")) { Shortcut = "escape" },
        });
        screen.Pad("dpadDown");
        Assert.Same(field, screen.Interface.Focus);

        foreach (var button in buttons.Split(' '))
            screen.Pad(button);

        Assert.Equal([expected], clicked);
    }

    /// <summary>
    /// The slider answers dpadRight, so its value rises, but has no use for south. That press has
    /// to go to the button with the enter shortcut while the focus is elsewhere.
    /// </summary>
    [Fact]
    public void On_what_only_arrows_move_a_click_means_the_main_button()
    {
        var (slider, clicked) = (new Slider(), 0);
        using var screen = new TestScreen(new Column { slider, new Button("_apply", () => clicked++) { Shortcut = "enter" } });
        screen.Interface.SetFocus(slider);

        screen.Pad("dpadRight");
        screen.Pad("south");

        Assert.Equal((true, 1), (slider.Value > 0, clicked));
    }

    /// <summary>
    /// The first west takes the panel that has the focus, and the arrow then chooses where it goes.
    /// No expected text contains "clicked", so the south that puts it down must not count as a
    /// click on b as well.
    /// </summary>
    [Theory]
    [InlineData("west dpadRight west", "took a, dropped on b", Label = "one button takes it and puts it down")]
    [InlineData("west dpadRight south", "took a, dropped on b", Label = "a click puts it down, too")]
    [InlineData("west dpadRight east", "took a, dropped on a", Label = "going back leaves it where it was")]
    public void It_carries_what_a_pointer_drags(string buttons, string expected)
    {
        var told = new List<string>();
        using var screen = new TestScreen(new Row { Cell("a"), Cell("b") });
        screen.Pad("dpadDown");

        foreach (var button in buttons.Split(' '))
            screen.Pad(button);

        Assert.Equal(expected, string.Join(", ", told));

        Widget Cell(string name)
        {
            var cell = new Panel().Sized(50, 50);
            cell.On(PointerKind.Click, _ => told.Add("clicked"));
            cell.On(PointerKind.BeginDrag, _ => told.Add($"took {name}"));
            // The drag itself is handled without a note, so the list tells where it began, where
            // it ended and whether a click came between.
            cell.On(PointerKind.Drag, static _ => { });
            cell.On(PointerKind.Drop, _ => told.Add($"dropped on {name}"));
            return cell;
        }
    }

    /// <summary>
    /// While the call shares the keys with the game, south clicks nothing until back has led to it.
    /// The first visit ends with east on _hangUp, and the second must begin at _answer again. Of
    /// the last two presses the first answers and the other finds no key owner, so "yes" appears
    /// once.
    /// </summary>
    [Fact]
    public void One_button_leads_to_what_lies_over_the_game_and_a_click_leads_back()
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(new Label("_street"));
        screen.Interface.Canvases[0].Object.Destroy();
        var call = new Canvas { SharesKeys = true };
        call.Add(new Row { new Button("_hangUp", () => clicked.Add("no")), new Button("_answer", () => clicked.Add("yes")) { Shortcut = "enter" } });
        screen.Host.Scenes.Persistent.Add(call);
        screen.Frame(0.1);

        screen.Pad("south");
        Assert.Empty(clicked);

        Reach();
        screen.Pad("dpadLeft");
        screen.Pad("east");
        Reach(); // again at what waits for an answer
        screen.Pad("south");
        screen.Pad("south");
        Assert.Equal(["yes"], clicked);
        Assert.Null(screen.Interface.KeyOwner);

        void Reach()
        {
            screen.Pad("back");
            Array.ForEach([0.1, 0.1, 0.1], screen.Frame);
        }
    }

    /// <summary>
    /// With no call there, back changes nothing. With one, it goes to the button with the enter
    /// shortcut, though _decline comes first, and then back to _b. The last part destroys the call
    /// while it has the focus, which has to return to _b just the same.
    /// </summary>
    [Fact]
    public void Select_leads_from_a_screen_to_a_call_and_back_to_the_same_place()
    {
        var (first, second, accept) = (new Button("_a"), new Button("_b"), new Button("_accept") { Shortcut = "enter" });
        using var screen = new TestScreen(new Column { first, second });
        screen.Pad("dpadDown");
        screen.Pad("dpadDown");
        screen.Pad("back");
        Assert.Same(second, screen.Interface.Focus);

        var call = new Canvas { Order = 5, SharesKeys = true };
        call.Add(new Row { new Button("_decline"), accept });
        screen.Host.Scenes.Persistent.Add(call);
        screen.Frame();
        screen.Pad("back");
        Assert.Same(accept, screen.Interface.Focus);
        screen.Pad("back");
        Assert.Same(second, screen.Interface.Focus);

        screen.Pad("back");
        call.Object.Destroy();
        Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
        Assert.Same(second, screen.Interface.Focus);
    }

    /// <summary>
    /// On this pad dpadLeft also performs LeftIndicator. While a screen is open the press belongs
    /// to the screen, but the trigger held down still has to give full throttle. Once the canvas is
    /// gone, the same press signals.
    /// </summary>
    [Fact]
    public void Who_chooses_on_a_screen_at_the_wheel_signals_nothing_and_drives_on()
    {
        using var screen = new TestScreen(new Button("_a"));
        var (car, signals) = (screen.Input["Vehicle"], 0);
        car.Enabled = true;
        car["LeftIndicator"].Performed += _ => signals++;
        screen.Input.State.Write("gamepad/rightTrigger", 1);

        screen.Pad("dpadLeft");
        Assert.Equal((0, 1f), (signals, car["Throttle"].Value));

        screen.Interface.Canvases[0].Object.Destroy();
        screen.Frame(0.1);
        screen.Pad("dpadLeft");
        Assert.Equal(1, signals);
    }

    /// <summary>
    /// The slider keeps the position it had when the empty canvas came over it. Had dpadRight still
    /// reached it, its value would have left 0.5.
    /// </summary>
    [Fact]
    public void A_control_that_another_screen_has_covered_gets_no_keys()
    {
        var slider = new Slider(value: 0.5f);
        using var screen = new TestScreen(slider);
        screen.Pad("dpadDown");
        screen.Host.Scenes.Persistent.Add(new Canvas { TakesKeys = true, Order = 1 });

        screen.Pad("dpadRight");

        Assert.Equal(0.5f, slider.Value);
    }

    /// <summary>
    /// Here the question is a panel in the same canvas and not a canvas of its own. It has to hold
    /// the arrows inside, so the second dpadUp stays on _yes although the cells lie above it. When
    /// it is hidden again, an arrow first brings back the cell that had the focus before.
    /// </summary>
    [Fact]
    public void A_question_over_a_screen_keeps_keys_from_what_lies_below_and_gives_them_back()
    {
        var (cells, question) = (new Row { new Button("_left"), new Button("_right") }, new Panel { CatchesPointer = true, Visible = false, Place = Place.Fill() });
        var (no, yes) = (new Button("_no"), new Button("_yes", tone: Tone.Accent));
        question.Add(new Row { no, yes }.At(Place.Center()));
        using var screen = new TestScreen(cells.At(Place.Top()), question);
        screen.Pad("dpadDown");
        screen.Pad("dpadRight");
        var cell = screen.Interface.Focus;

        question.Visible = true;
        screen.Frame();
        screen.Pad("dpadUp");
        Assert.Same(yes, screen.Interface.Focus);
        screen.Pad("dpadUp");
        Assert.Same(yes, screen.Interface.Focus);
        screen.Pad("dpadLeft");
        Assert.Same(no, screen.Interface.Focus);

        question.Visible = false;
        screen.Frame();
        screen.Pad("dpadUp");
        Assert.Same(cell, screen.Interface.Focus);
    }
}
