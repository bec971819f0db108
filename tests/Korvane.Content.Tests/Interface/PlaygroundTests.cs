/*
 * Plays the gallery's pages with a mouse, a keyboard, a finger and a gamepad, and checks that each
 * hand gets the same answer. A test opens a page, uses controls by the key of their label, and
 * then reads either the echo label, where the page writes what happened, or the titles of the
 * canvases that take keys. Open must come before anything else, as it puts in the texts and the
 * page. Time passes only through frames, so each use is followed by a rest.
 */
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Tests;

namespace Korvane.Content.Tests.Interface;

/// <summary>The living pages of the gallery, used in every way that a player has.</summary>
public sealed class PlaygroundTests : IDisposable
{
    private readonly TestScreen _player = new(GameInput.Create);
    private Canvas _page = null!; // Open comes first

    public enum Hand
    {
        Mouse,
        Keyboard,
        Finger,
        Gamepad,
    }

    public static TheoryData<Hand> Hands => [.. Enum.GetValues<Hand>()];

    /// <summary>
    /// Looked up anew at each reading. Single throws unless there is exactly one such label, and it
    /// is found even while inactive.
    /// </summary>
    private string Heard => _player.Host.Scenes.FindAll<Label>(includeInactive: true).Single(label => label.Object.Name == Gallery.Echo).Text;

    public void Dispose() => _player.Dispose();

    [Theory, MemberData(nameof(Hands))]
    public void Every_button_switch_and_tab_answers(Hand hand)
    {
        Open("widgets");
        var controls = _page.Object.FindAllInChildren<Control>().Where(control => control is not (Slider or Dropdown or ConfirmSlider));

        // Backwards, so that of each group the one that is chosen at first is no longer chosen when its turn comes.
        // The switch that takes a button away comes last.
        foreach (var control in controls.Reverse().OrderBy(control => control is SwitchToggle))
        {
            var before = Heard;
            // The focus doesn't come to a disabled control, so with keys Use would fail on its way
            // there. Only mouse and finger can try one.
            if (control.IsInteractable || hand is Hand.Mouse or Hand.Finger)
                Use(control, hand);
            // Fails both for an enabled control that says nothing and for a disabled one that
            // answers.
            Assert.True(control.IsInteractable == (Heard != before), $"{control.Object} said '{Heard}'");
        }
    }

    [Theory, MemberData(nameof(Hands))]
    public void Screens_open_over_each_other(Hand hand)
    {
        Open("playground");

        Use("_galleryShop", hand);
        Assert.Equal("Shop", Seen());
        Use("_galleryMap", hand);
        Use("_galleryPhone", hand);
        // The titles come in the order of the canvases, so this checks the order as well as what
        // is open.
        Assert.Equal("Map Phone", Seen());
        Use("_popUpClose", hand);
        Use("_popUpClose", hand);
        Assert.Equal("Playground", Seen());
    }

    [Theory, MemberData(nameof(Hands))]
    public void Each_kind_of_question_answers(Hand hand)
    {
        Open("playground");
        // The button that asks, the button that answers, and how the echo must end after it.
        foreach (var (question, button, expected) in new[]
        {
            ("_galleryConfirm", "_popUpYes", "True"), ("_gallerySlide", "_popUpNo", "False"), ("_galleryNumber", "_popUpDone", "(True, 0)"),
            ("_galleryPayment", "_popUpCash", "(True, Cash)"), ("_galleryTell", "_popUpClose", "Closing"), ("_galleryPickColour", "_colorApply", "B4573D"),
        })
        {
            Use(question, hand);
            Use(button, hand);
            Rest(1.5); // the loader
            Assert.EndsWith(expected, Heard);
        }
    }

    [Theory, MemberData(nameof(Hands))]
    public void The_button_of_a_notice_runs_its_action(Hand hand)
    {
        Open("playground");

        Use("_galleryNoticeAction", hand);
        Use("_noticeOpen", hand);

        Assert.Equal("Playground Phone", Seen());
    }

    [Theory]
    [InlineData(7, 0.0, false)]
    [InlineData(8, 0.0, true)]
    [InlineData(8, 1.0, false, Label = "it slides back between slow presses")]
    public void Keys_push_the_slider_of_a_question(int presses, double pause, bool isConfirmed)
    {
        Open("playground");
        Use("_gallerySlide", Hand.Keyboard);
        // Brings the focus from where the question opens to its slider.
        _player.Key("tab");
        for (var i = 0; i < presses; i++)
        {
            _player.Key("right");
            Rest(pause);
        }

        // Seven presses fall short and eight are enough, but not with a second between them. With
        // a pause of 0 no frame is added.
        Assert.Equal(isConfirmed, Heard.EndsWith("True", StringComparison.Ordinal));
    }

    private void Open(string name)
    {
        GameTexts.AddTo(_player.Host.Texts);
        _player.Host.Texts.Select(GameTexts.English);
        _player.Canvas.Object.Destroy();
        _player.Host.Scenes.Persistent.Add(_page = Gallery.Build(name));
        Rest(0.5);
    }

    /// <summary>
    /// The key belongs to a label, so the control is looked for among its parents.
    /// </summary>
    private void Use(string key, Hand hand) => Use(_player.Find(key)!.Object.FindInParent<Control>()!, hand);

    private void Use(Control control, Hand hand)
    {
        // Mouse and finger skip this loop. The others step on until the focus is on this very
        // control, and fail after 60 presses.
        for (var steps = 0; hand is Hand.Keyboard or Hand.Gamepad && _player.Interface.Focus != control; steps++)
        {
            Assert.True(steps < 60, $"The focus never comes to {control.Object}");
            (hand == Hand.Keyboard ? () => _player.Key("tab") : (Action)(() => _player.Pad("rightShoulder")))();
        }

        if (hand is Hand.Mouse or Hand.Finger && control.Object.FindInParent<ScrollView>() is { } list)
        {
            // The pointer has to hit the control where it is drawn, so it is scrolled into view
            // and a frame puts it in its new place.
            list.ScrollTo(control, atOnce: true);
            _player.Frame();
        }

        Action use = hand switch
        {
            Hand.Mouse => () => _player.Click(control),
            Hand.Finger => () => _player.Tap(control),
            Hand.Keyboard => () => _player.Key("enter"),
            _ => () => _player.Pad("south"),
        };
        use();
        // Gives whatever was opened or closed the time to finish before the next step looks for
        // it.
        Rest(0.6);
    }

    /// <summary>
    /// A canvas still fading has an alpha below 1 and is left out. The first label found in each is
    /// taken for its title.
    /// </summary>
    private string Seen() => string.Join(' ', _player.Interface.Canvases.Where(canvas => canvas is { TakesKeys: true, Alpha: 1 })
        .Select(canvas => canvas.Object.FindInChildren<Label>()!.Text));

    private void Rest(double seconds)
    {
        // Runs whole frames of 0.1 s, so a rest counts as one more: 0.25 gives three.
        for (; seconds > 0; seconds -= 0.1)
            _player.Frame(0.1);
    }
}
