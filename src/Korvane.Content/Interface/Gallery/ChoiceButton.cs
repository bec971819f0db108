/*
 * Keeps one line marked among sibling buttons: a click runs Mark first, then the caller's action.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>A line of a list of which one is marked: the one that was clicked last.</summary>
internal sealed class ChoiceButton : Button
{
    private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet);
    private static readonly ButtonLook Marked = Plain with { Normal = Plain.Hover };

    private readonly Label _name = new() { Grow = 1 };

    public ChoiceButton(Choice name, Action onClick) : base(tone: Tone.Quiet)
    {
        Height = 34;
        name.ShowOn(_name);
        Add(_name);
        Clicked += Mark;
        Clicked += onClick;
    }

    public void Mark()
    {
        // Siblings are found through the parent, so the button must already have one. The same
        // pass clears the old mark.
        foreach (var line in ParentWidget!.OfType<ChoiceButton>())
            (line.Look, line._name.Color) = line == this ? (Marked, Palette.Accent) : (Plain, Palette.Ink);
    }
}
