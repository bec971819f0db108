using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>A line of a list of which one is marked: the one that was clicked last.</summary>
public sealed class ChoiceButton : Button
{
    private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet);
    private static readonly ButtonLook Marked = Plain with { Normal = Plain.Hover };

    private readonly Label _name = new() { Grow = 1, MaxLines = 1 };

    /// <param name="name">A key, or a literal choice for what players have named.</param>
    public ChoiceButton(Choice name, Action onClick) : base(tone: Tone.Quiet)
    {
        Height = 34;
        if (name.Icon is { } icon)
            Add(new Image(icon, 18) { Tint = Palette.Dim });
        name.ShowOn(_name);
        Add(_name);
        Clicked += Mark;
        Clicked += onClick;
    }

    /// <summary>Of the name while the line is the marked one.</summary>
    public Color MarkColor { get; set; } = Palette.Accent;

    /// <summary>Shows it as the chosen one, without a click.</summary>
    public void Mark()
    {
        foreach (var line in ParentWidget!.OfType<ChoiceButton>())
            (line.Look, line._name.Color) = line == this ? (Marked, MarkColor) : (Plain, Palette.Ink);
    }
}
