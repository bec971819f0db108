namespace Quillon.Interface.Tests;

public class GamepadTests
{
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
        screen.Input["Player"]["Jump"].Performed += _ => Assert.Fail("Typing is no jump");

        foreach (var button in buttons.Split(' ').Prepend("south"))
            screen.Pad(button);

        Assert.Equal((expected, isSubmitted), (field.Text, submitted));
        Assert.Single(screen.Interface.Canvases);
    }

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

    [Fact]
    public void A_new_screen_offers_its_main_button_and_the_one_below_remembers_its_place()
    {
        var (second, yes) = (new Button("_b"), new Button("_yes", tone: Tone.Accent));
        using var screen = new TestScreen(new Column { new Button("_a"), second });
        screen.Pad("dpadDown");
        screen.Pad("dpadDown");
        var question = new Canvas { TakesKeys = true, Order = 1 };
        question.Add(new Row { new Button("_no"), yes });

        screen.Host.Scenes.Persistent.Add(question);
        Rest();
        Assert.Same(yes, screen.Interface.Focus);
        question.Object.Destroy();
        Rest();
        Assert.Same(second, screen.Interface.Focus);

        void Rest() => Array.ForEach([0.1, 0.1, 0.1, 0.1], screen.Frame);
    }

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
}
