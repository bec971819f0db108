/*
 * Draws a code of fixed length as a row of cells, while an invisible text field laid over the same
 * area holds the actual text. Each change of that field runs through OnChanged, which repaints
 * letters and cells before it tells the listeners. The field is the only store of the code; the
 * cells merely mirror it, so whatever alters the text must be followed by Show.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.UpdatePassword;

/// <summary>A code with a cell for each character. One invisible field below the cells does the typing.</summary>
public sealed class CodeInputItem : Panel
{
    private static readonly Surface Cell = MenuPieces.Field;
    private static readonly Surface NextCell = Cell with { Border = Palette.Accent, BorderWidth = 1.5f };
    private static readonly Surface WrongCell = NextCell with { Border = Palette.Bad };

    private readonly TextInput _field = new();
    private readonly Panel[] _cells;
    private readonly Label[] _letters;

    public CodeInputItem(int length = 5)
    {
        _field.Limit = length;
        _field.Changed += OnChanged;
        // Raised for a partly filled code too, so listeners have to check the length themselves.
        _field.Submitted += _ => Submitted?.Invoke();
        _letters = [.. Enumerable.Range(0, length).Select(_ => new Label { Role = TextRole.Heading, Place = Place.Center() })];
        _cells = [.. _letters.Select(letter => new Panel { letter }.Painted(Cell).Growing())];
        Add(_field.Faded(0).At(Place.Fill()));
        Add(new Row(gap: 10, items: Align.Stretch) { _cells }.At(Place.Fill()).Also(row => row.BlocksPointer = false));
        Height = 64;
    }

    public event Action<string>? CodeChanged;
    public event Action<string>? CodeCompleted;
    public event Action? Submitted;

    public string Code => _field.Text;
    public int CodeLength => _cells.Length;

    public void Focus() => _field.Focus();

    public void Clear()
    {
        _field.SetSilently("");
        Show();
    }

    /// <summary>
    /// False marks the cell that the next character goes to: with "12" in five cells that is index
    /// 2, and a full code marks none. True marks all cells, until the next change or Clear repaints
    /// them.
    /// </summary>
    public void SetInvalidState(bool isInvalid)
    {
        for (var i = 0; i < CodeLength; i++)
            _cells[i].Surface = isInvalid ? WrongCell : i == Code.Length ? NextCell : Cell;
    }

    private void OnChanged(string code)
    {
        Show();
        CodeChanged?.Invoke(code);
        if (code.Length >= CodeLength)
            CodeCompleted?.Invoke(code);
    }

    private void Show()
    {
        SetInvalidState(false);
        for (var i = 0; i < CodeLength; i++)
            _letters[i].Text = i < Code.Length ? Code[i].ToString() : "";
    }
}
