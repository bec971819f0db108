using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.NPC;

/// <summary>What the player can answer, with the number that says it. Escape says what only ends the talk.</summary>
internal sealed class AnswerButton : TalkButton
{
    private const int Keys = 9;

    public AnswerButton(Answer answer, int number, System.Action choose) : base("", choose, answer.IsHead ? Tone.Accent : Tone.Normal)
    {
        Justify = Justify.Start;
        ActionShortcut = answer is { IsExit: true, AnswerId.Length: 0 } ? "UI/Cancel" : null;
        if (number <= Keys)
        {
            Shortcut = $"{number}";
            Add(Pieces.KeyCap(Shortcut));
        }

        var text = new Label { Role = TextRole.Strong, Color = answer.IsHead ? Palette.OnAccent : Palette.Ink, Grow = 1, Wraps = true };
        if (answer.IsLocalized)
            text.SetKey(answer.Text);
        else
            text.Text = answer.Text;
        Add(text);
    }
}
