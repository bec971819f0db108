using Korvane.Game.UI.AdminPanel.Cells;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel;

/// <summary>All that the staff have imposed on somebody.</summary>
public sealed class AdminPenaltyHistoryView : AdminPopup
{
    private readonly ListView<TextCells> _list;
    private readonly EmptyNote _empty = new(MaterialIconKind.CheckCircleOutline, "_adminPenaltyNone");
    private IReadOnlyList<HistoryRow> _rows = [];

    public AdminPenaltyHistoryView() : base("_adminPenaltyHistory", 820, 460)
    {
        _list = new ListView<TextCells>(static () => new(130, 130, 150, 0, 70), (cells, index) =>
            cells.Show(_rows[index].Date, _rows[index].Tag, _rows[index].Admin, _rows[index].Reason, _rows[index].Duration), TextCells.RowHeight) { Place = Place.Fill() };
        Body.Add(new Panel { _list, _empty }.Growing());
    }

    public void Open(IReadOnlyList<HistoryRow> rows)
    {
        (_rows, _list.Count, _empty.Visible) = (rows, rows.Count, rows.Count == 0);
        Open();
    }

    /// <summary>As it is read.</summary>
    public readonly record struct HistoryRow(string Date, string Tag, string Admin, string Reason, string Duration);
}
