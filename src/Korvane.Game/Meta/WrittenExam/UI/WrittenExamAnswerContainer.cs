/*
 * A button for one answer, with its number as key and a look that is plain, selected or wrong. A
 * click only reports the answer, and the question page then sets the look through MarkSelected and
 * MarkWrong.
 */
using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Meta.WrittenExam.UI;

/// <summary>One answer. A wrong one stays crossed out and can't be chosen again.</summary>
public sealed class WrittenExamAnswerContainer : Button
{
    /// <summary>
    /// Has to stay above the looks: static fields are initialised in textual order, and the looks
    /// are tinted with these colours.
    /// </summary>
    private static readonly Color Green = Color.FromHex("92DD6F"), Red = Color.FromHex("E61414");
    private static readonly ButtonLook Plain = LookOf(Surfaces.Card, Surfaces.CardHover), Selected = LookOf(Tinted(Green), Tinted(Green)), Wrong = LookOf(Tinted(Red), Tinted(Red));

    public WrittenExamAnswerContainer(AnswerData answer, int number, Action<AnswerData> choose) : base(onClick: () => choose(answer))
    {
        (Answer, Look, Justify, Gap) = (answer, Plain, Justify.Start, 14);
        Shortcut = $"{number}";
        Add(new KeyCap(Shortcut));
        Add(new Label(answer.AnswerText) { Wraps = true, Grow = 1 });
    }

    public AnswerData Answer { get; }

    public void MarkSelected(bool isSelected)
    {
        // The page unselects all rows right after marking one wrong, which would otherwise turn it
        // plain again.
        if (Look != Wrong)
            Look = isSelected ? Selected : Plain;
    }

    public void MarkWrong() => (Look, Interactable) = (Wrong, false);

    private static Surface Tinted(Color color) => Surfaces.Card with { Fill = color.WithAlpha(0.12f), Border = color.WithAlpha(0.55f) };

    private static ButtonLook LookOf(Surface normal, Surface hover) => new(normal, hover, hover, normal) { Padding = new Edges(16, 13) };
}
