/*
 * A row for one report: number, player, the beginning of the text and the time. The constructor
 * lays out empty labels, and Bind fills them and can be called again for another report.
 */
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Cells;

public sealed class AdminReportListCell : Button
{
    public const float RowHeight = 42;

    private readonly Label _id = new() { Color = Palette.Accent, Width = 40 };
    private readonly Label _nickname = new() { Width = 130, MaxLines = 1 };
    private readonly Label _beginning = new() { Color = Palette.Dim, Grow = 1, Wraps = true, MaxLines = 2, Size = 12 };
    private readonly Label _time = new() { Color = Palette.Dim };
    private int _reportId;

    public AdminReportListCell(Action<int> onClick)
    {
        Add(_id);
        Add(_nickname);
        Add(_beginning);
        Add(_time);
        // Reads the field at the click, so the id is that of the report bound last.
        Clicked += () => onClick(_reportId);
    }

    public void Bind(AdminReportsPageView.ReportRow row) =>
        (_reportId, _id.Text, _nickname.Text, _beginning.Text, _time.Text) = (row.Id, $"{row.Id}", row.PlayerName, row.Beginning, row.Time);
}
