using Korvane.Game.UI.AdminPanel.Cells;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>What has happened in the city, and what the staff did about it.</summary>
public sealed class AdminLogsPageView : AdminTabPageView
{
    private readonly ListView<TextCells> _general, _admin;
    private IReadOnlyList<GeneralRow> _generalRows = [];
    private IReadOnlyList<AdminRow> _adminRows = [];

    public AdminLogsPageView()
    {
        _general = new(static () => new(90, 120, 0), (cells, index) =>
            cells.Show($"[{_generalRows[index].Time}]", $"[{_generalRows[index].Type}]", _generalRows[index].Message), TextCells.RowHeight);
        _admin = new(static () => new(90, 110, 150, 0, 150), (cells, index) =>
            cells.Show(_adminRows[index].Time, _adminRows[index].Tag, _adminRows[index].Admin, _adminRows[index].Action, _adminRows[index].Target), TextCells.RowHeight);
        Add(new SearchField("_adminLogsSearch", text => SearchChanged?.Invoke(text)) { UntypedKey = PanelKey });
        Add(Head("_adminLogsStaff", () => ClearAdminRequested?.Invoke()));
        Add(_admin.Growing());
        Add(Head("_adminLogsGeneral", () => ClearGeneralRequested?.Invoke()));
        Add(_general.Growing());
    }

    public event Action<string>? SearchChanged;
    public event Action? ClearGeneralRequested;
    public event Action? ClearAdminRequested;

    public void SetGeneral(IReadOnlyList<GeneralRow> rows) => (_generalRows, _general.Count) = (rows, rows.Count);

    public void SetAdmin(IReadOnlyList<AdminRow> rows) => (_adminRows, _admin.Count) = (rows, rows.Count);

    private static Row Head(string key, Action clear) => new(gap: 10)
    {
        new Label(key, TextRole.Strong) { Grow = 1 },
        new Button("_adminLogsClear", clear, tone: Tone.Quiet),
    };

    public readonly record struct GeneralRow(string? Time, string? Type, string? Message);

    public readonly record struct AdminRow(string? Time, string? Tag, string? Admin, string? Action, string? Target);
}
