/*
 * Holds two lists of reports and the view of a single one, and ShowList and ShowDetail switch
 * between them. Choosing a row only raises ReportSelected; whoever listens has to fill ReportView
 * and call ShowDetail. While a report is open, a request to close the panel becomes a request to
 * leave the report. Opening the page leads back to the lists.
 */
using Korvane.Game.UI.AdminPanel.Cells;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Tools;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>What players have told the staff: those that wait, those that were answered, and one of them.</summary>
public sealed class AdminReportsPageView : AdminTabPageView, IAdminCloseHandler
{
    private readonly Column _list;
    private readonly LoadingCircle _loader = new() { Visible = false };
    private readonly ReportList _unprocessed, _answered;
    private readonly Label _activeCount = new() { Role = TextRole.Number };

    public AdminReportsPageView()
    {
        (_unprocessed, _answered) = (new("_adminReportsNew", Select), new("_adminReportsAnswered", Select));
        _list = new Column(gap: 10)
        {
            new Row(gap: 10)
            {
                new SearchField("_adminReportsSearch", text => SearchChanged?.Invoke(text)) { UntypedKey = PanelKey }.Growing(),
                new Label("_adminReportsActive", TextRole.Caption),
                _activeCount,
                _loader.Sized(28, 28),
                new Button("_adminRefresh", () => RefreshRequested?.Invoke(), tone: Tone.Quiet),
            },
            new Row(gap: 16, items: Align.Stretch) { _unprocessed.Growing(), _answered.Growing() }.Growing(),
        };
        Add(_list.Growing());
        Add(ReportView.Growing());
    }

    public event Action<string>? SearchChanged;
    public event Action? RefreshRequested;
    public event Action<int>? ReportSelected;
    public event Action? CloseReportViewRequested;

    /// <summary>
    /// Starts hidden, since the lists are what the page opens with.
    /// </summary>
    public AdminReportView ReportView { get; } = new(PanelKey) { Visible = false };

    public void ShowList() => (_list.Visible, ReportView.Visible) = (true, false);

    public void ShowDetail() => (_list.Visible, ReportView.Visible) = (false, true);

    public void SetLoading(bool isLoading) => _loader.Visible = isLoading;

    public void SetUnprocessed(IReadOnlyList<ReportRow> rows) => Show(_unprocessed, rows);

    public void SetAnswered(IReadOnlyList<ReportRow> rows) => Show(_answered, rows);

    /// <summary>
    /// This only asks for the report to be left and doesn't hide it. Until ShowList is called or
    /// the page closes, further requests are answered with true as well.
    /// </summary>
    public bool HandleCloseRequest()
    {
        if (!ReportView.Visible)
            return false;

        CloseReportViewRequested?.Invoke();
        return true;
    }

    protected override void OnOpened() => ShowList();

    protected override void OnClosed()
    {
        // HandleCloseRequest goes by this flag, so it mustn't stay set once the page is closed.
        // The lists return in OnOpened.
        ReportView.Visible = false;
        SetLoading(false);
    }

    /// <summary>
    /// The total covers both lists, whichever was replaced: 3 new and 5 answered reports give 8.
    /// The list has to take its rows first, because RowCount counts what it holds.
    /// </summary>
    private void Show(ReportList list, IReadOnlyList<ReportRow> rows)
    {
        list.Show(rows);
        _activeCount.Text = $"{_unprocessed.RowCount + _answered.RowCount}";
    }

    private void Select(int id) => ReportSelected?.Invoke(id);

    public readonly record struct ReportRow(int Id, string PlayerName, string Beginning, string Time);

    private sealed class ReportList : Column
    {
        private readonly Label _count = new() { Role = TextRole.Number };
        private readonly ListView<AdminReportListCell> _rows;
        /// <summary>
        /// The caller's own list, not a copy. Cells read it by index, so it mustn't shrink while it
        /// is shown.
        /// </summary>
        private IReadOnlyList<ReportRow> _shown = [];

        public ReportList(string titleKey, Action<int> select) : base(gap: 8)
        {
            // The second function looks up _shown when it runs, so a cell bound after Show gets
            // one of the new rows.
            _rows = new(() => new(select), (cell, index) => cell.Bind(_shown[index]), AdminReportListCell.RowHeight, gap: 4);
            Add(new Row(gap: 10) { new Label(titleKey, TextRole.Strong), _count });
            Add(_rows.Growing());
        }

        public int RowCount => _shown.Count;

        /// <summary>
        /// The parts are assigned from left to right: the rows are in place before the count
        /// changes, so a cell bound at that moment finds its row.
        /// </summary>
        public void Show(IReadOnlyList<ReportRow> rows) => (_shown, _rows.Count, _count.Text) = (rows, rows.Count, $"{rows.Count}");
    }
}
