using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.NPC;

/// <summary>What the player can answer, with the number that says it. Escape says what ends the talk.</summary>
internal sealed class AnswerButton : TalkButton
{
    private const int Keys = 9;

    private readonly Label _text = new() { Role = TextRole.Strong, Color = Palette.Ink, Grow = 1, Wraps = true };

    public AnswerButton(Answer answer, int number, System.Action choose) : base("", choose)
    {
        (IsHead, Justify) = (answer.IsHead, Justify.Start);
        ActionShortcut = answer.IsExit ? "UI/Cancel" : null;
        if (number <= Keys)
        {
            Shortcut = $"{number}";
            Add(new KeyCap(Shortcut));
        }

        if (answer.IsLocalized)
            _text.SetKey(answer.Text);
        else
            _text.Text = answer.Text;
        Add(_text);
    }

    /// <summary>The one that matters most.</summary>
    public bool IsHead { get; }

    public override void OnFocusChanged(bool hasFocus)
    {
        base.OnFocusChanged(hasFocus);
        _text.Color = hasFocus ? Palette.OnAccent : Palette.Ink;
    }
}
