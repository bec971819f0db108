using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Cells;

/// <summary>A line of a table. Players have written much of it, so every letter is shown as it is.</summary>
public sealed class TextCells : Row
{
    private readonly Label[] _cells;

    /// <param name="widths">0 for those that share the rest.</param>
    public TextCells(params float[] widths) : base(gap: 10, padding: new Edges(10, 4), items: Align.Start)
    {
        _cells = Array.ConvertAll(widths, static width => new Label { MaxLines = 1, Width = width > 0 ? width : float.NaN, Grow = width > 0 ? 0 : 1, Size = 13 });
        foreach (var cell in _cells)
            Add(cell);
        _cells[0].Color = Palette.Dim;
    }

    /// <summary>Long texts go on below, where the line may be as high as it likes.</summary>
    public bool Wraps
    {
        init
        {
            foreach (var cell in _cells)
                (cell.Wraps, cell.MaxLines) = (value, value ? 0 : 1);
        }
    }

    /// <summary>Null counts as empty.</summary>
    public TextCells Show(params ReadOnlySpan<string?> texts)
    {
        for (var i = 0; i < _cells.Length; i++)
            _cells[i].Text = texts[i] ?? "";
        return this;
    }
}
