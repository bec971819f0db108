/*
 * Builds the labelled controls of the developer pages as rows that code creates first and fills
 * later. The button keeps its parts and takes new values on each Bind, while the toggle and the
 * dropdown are empty until Bind builds their children. Changes by the user leave through the
 * callbacks given to Bind.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Widgets;

/// <summary>A control of a page for developers. What is written into it from code raises nothing, and its texts are plain English.</summary>
public abstract class AdminWidget() : Row(gap: 10)
{
    protected static Label Name(string text) => new() { Text = text, Color = Palette.Dim, Width = 130, MaxLines = 1 };
}

public sealed class AdminHorizontalGroupWidget : AdminWidget;

public sealed class AdminSectionHeaderWidget : AdminWidget
{
    public void SetTitle(string text) => Add(Pieces.Literal(text, TextRole.Heading));
}

public sealed class AdminLabelWidget : AdminWidget
{
    private readonly Label _text = new();

    public AdminLabelWidget() => Add(_text);

    public void SetText(string text) => _text.Text = text;
}

public sealed class AdminButtonWidget : AdminWidget
{
    private readonly Button _button = new();
    private readonly Label _label = new() { MaxLines = 1 };
    private Action? _onClick; // null before it is bound

    public AdminButtonWidget()
    {
        _button.Add(_label);
        // Hooked up once and reads the field at the click, so a second Bind replaces the action
        // instead of adding one.
        _button.Clicked += () => _onClick?.Invoke();
        Add(_button.Growing());
    }

    public void Bind(string label, Action onClick) => (_label.Text, _onClick) = (label, onClick);
}

public sealed class AdminToggleWidget : AdminWidget
{
    public void Bind(string label, bool initial, Action<bool> onChanged)
    {
        // Clears what an earlier Bind built, so binding again doesn't leave two switches in the
        // row.
        Object.DestroyChildren();
        Add(Name(label));
        Add(new Switch("", initial, onChanged));
    }
}

public sealed class AdminDropdownWidget : AdminWidget
{
    public void Bind(string label, IReadOnlyList<string> options, int initialIndex, Action<int> onChanged)
    {
        Object.DestroyChildren();
        Add(Name(label));
        // With 3 options an index of 7 becomes 2 and -1 becomes 0; with none the upper bound is
        // held at 0, because Math.Clamp throws when the maximum is below the minimum.
        Add(new Dropdown([.. options.Select(static option => new Choice(option, IsLiteral: true))],
            Math.Clamp(initialIndex, 0, Math.Max(options.Count - 1, 0)), onChanged).Growing());
    }
}
