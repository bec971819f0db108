/*
 * Shows two tables, one of staff actions and one of general events, below a search field that
 * serves both. Nothing is filtered here: the typed text goes out through SearchChanged, and the
 * tables show what SetAdmin and SetGeneral were last given. The clear buttons only raise their
 * events, so the rows stay until the next such call.
 */
using Korvane.Game.UI.AdminPanel.Cells;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>What has happened in the city, and what the staff did about it.</summary>
public sealed class AdminLogsPageView : AdminTabPageView
{
    /// <summary>
    /// The widths follow the order of the texts given in SetGeneral and SetAdmin; 0 lets the
    /// message and the action share the rest.
    /// </summary>
    private readonly TextTable _general = new(90, 120, 0), _admin = new(90, 110, 150, 0, 150);

    public AdminLogsPageView()
    {
        Add(new Row { new SearchField("_adminLogsSearch", text => SearchChanged?.Invoke(text)) { UntypedKey = PanelKey }.Growing() });
        Add(Head("_adminLogsStaff", () => ClearAdminRequested?.Invoke()));
        Add(_admin.Growing());
        Add(Head("_adminLogsGeneral", () => ClearGeneralRequested?.Invoke()));
        Add(_general.Growing());
    }

    public event Action<string>? SearchChanged;
    public event Action? ClearGeneralRequested;
    public event Action? ClearAdminRequested;

    public void SetGeneral(IReadOnlyList<GeneralRow> rows) =>
        _general.Show(rows, static (cells, row) => cells.Show($"[{row.Time}]", $"[{row.Type}]", row.Message));

    public void SetAdmin(IReadOnlyList<AdminRow> rows) =>
        _admin.Show(rows, static (cells, row) => cells.Show(row.Time, row.Tag, row.Admin, row.Action, row.Target));

    private static Row Head(string key, Action clear) => new(gap: 10)
    {
        new Label(key, TextRole.Strong) { Grow = 1 },
        new Button("_adminLogsClear", clear, tone: Tone.Quiet),
    };

    public readonly record struct GeneralRow(string? Time, string? Type, string? Message);

    public readonly record struct AdminRow(string? Time, string? Tag, string? Admin, string? Action, string? Target);
}
