/*
 * Shows past penalties as a table, or a note when there are none. Open fills both before it calls
 * the inherited Open, which makes the popup visible.
 */
using Korvane.Game.UI.AdminPanel.Cells;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel;

/// <summary>All that the staff have imposed on somebody.</summary>
public sealed class AdminPenaltyHistoryView : AdminPopup
{
    private readonly TextTable _list = new(130, 130, 150, 0, 70) { Place = Place.Fill() };
    private readonly EmptyNote _empty = new(MaterialIconKind.CheckCircleOutline, "_adminPenaltyNone");

    public AdminPenaltyHistoryView() : base("_adminPenaltyHistory", 820, 460) => Body.Add(new Panel { _list, _empty }.Growing());

    public void Open(IReadOnlyList<HistoryRow> rows)
    {
        // The five texts go into the five columns declared above, so their order and number have
        // to match.
        _list.Show(rows, static (cells, row) => cells.Show(row.Date, row.Tag, row.Admin, row.Reason, row.Duration));
        _empty.Visible = rows.Count == 0;
        Open();
    }

    /// <summary>As it is read.</summary>
    public readonly record struct HistoryRow(string Date, string Tag, string Admin, string Reason, string Duration);
}
