using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Cells;

/// <summary>Lines of texts under each other, each with as much room as it takes.</summary>
public sealed class TextTable : ScrollView
{
    private readonly List<TextCells> _rows = []; // those that aren't needed now are invisible
    private readonly Column _column = new();
    private readonly float[] _widths;

    /// <inheritdoc cref="TextCells(float[])"/>
    public TextTable(params float[] widths)
    {
        _widths = widths;
        Add(_column);
    }

    public void Show<T>(IReadOnlyList<T> lines, Action<TextCells, T> fill)
    {
        while (_rows.Count < lines.Count)
        {
            var row = new TextCells(_widths) { Wraps = true };
            _rows.Add(row);
            _column.Add(row);
        }

        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Visible = i < lines.Count;
            if (i < lines.Count)
                fill(_rows[i], lines[i]);
        }
    }
}
