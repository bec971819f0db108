/*
 * Checks that a talk can be led by keys alone. The constructor opens a dialog with three answers,
 * and _said collects the id of each chosen answer and "end" when the view asks to be closed.
 */
using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.NPC;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class TalkTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly TestPlayer _player;
    private readonly DialogView _view = new();
    private readonly List<string> _said = [];

    public TalkTests()
    {
        _player = new TestPlayer(_test.Host);
        _test.Host.Scenes.Active.Add(_view);
        _view.ActionRequested += _said.Add;
        _view.CloseRequested += () => _said.Add("end");
        // Pie is the head and is lit first, though it stands second: up leads to soup, down to the
        // question. The question has no id of its own and opens a further dialog with one answer.
        _view.Initialize("_vera", new("_hello", Say("soup"), Say("pie") with { IsHead = true }, new Answer("_ask") { ChildDialog = new("_more", Say("uncle")) }));
        _player.Frame();
        _player.Frame();
    }

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData("enter", "pie end", Label = "the one that is lit from the beginning")]
    [InlineData("up enter", "soup end")]
    [InlineData("1", "soup end")]
    [InlineData("escape", "end")]
    [InlineData("space", "", Label = "whoever was jumping has said nothing")]
    [InlineData("down enter enter", "uncle end", Label = "the talk goes on by keys alone")]
    public void Keys_answer(string keys, string said)
    {
        foreach (var key in keys.Split(' '))
        {
            // Before each key exactly one button must be lit, also in the second dialog.
            Assert.Single(_view.Object.FindAllInChildren<Button>(), static button => button.Tone == Tone.Accent);
            _player.Key(key);
            _player.Frame(0.3); // nobody reads faster
        }

        Assert.Equal(said, string.Join(' ', _said));
    }

    [Fact]
    public void After_a_click_beside_the_answers_Enter_still_means_the_lit_one()
    {
        // Clicks the greeting, which is no answer.
        _player.Click("_hello");
        _player.Key("enter");
        Assert.Equal(["pie", "end"], _said);
    }

    private static Answer Say(string id) => new($"_{id}") { AnswerId = id };
}
