using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>Somebody in a list: portrait, name, a line about them, and what can be done with them.</summary>
public sealed class PersonRow : Row
{
    public const float RowHeight = 60;

    private readonly Portrait _portrait = new();
    private readonly Label _name = new() { Role = TextRole.Strong, MaxLines = 1 };
    private readonly Label _note = new() { Role = TextRole.Caption, MaxLines = 1 };

    /// <param name="name">As players may know it; nothing else goes into a list.</param>
    public PersonRow(string name = "", string noteKey = "", params ReadOnlySpan<Widget> buttons) : base(gap: 12, padding: new Edges(12, 8))
    {
        (Height, Surface) = (RowHeight, Surfaces.Card);
        Add(_portrait);
        Add(new Column(gap: 1) { _name, _note }.Growing());
        foreach (var button in buttons)
            Add(button);
        Show(name, noteKey);
    }

    /// <param name="isStranger">The name only says so, and the portrait is a plain head.</param>
    public PersonRow Show(string name, string noteKey = "", Picture? picture = null, bool isStranger = false)
    {
        _name.Text = name;
        _portrait.Show(isStranger ? null : name, picture);
        ShowNote(noteKey);
        return this;
    }

    public void ShowNote(string key, params object[] arguments)
    {
        if (_note.Visible = key.Length > 0)
            _note.SetKey(key, arguments);
    }
}
