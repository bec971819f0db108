/*
 * Shows the reports of players as a searchable list, and one of them in detail. _selected decides
 * which: null is the list, an id is the report whose answer ShowDetail waits for. Select and Back
 * switch between the two and ask the server, and a reply or an assignment leads to a new request
 * instead of an edit of the stored data. Sending a player a map point gives the screen to the map
 * for a while; _returnTo carries the report across, and OnOpened takes it up again.
 */
using System.Globalization;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.ViewService;
using Quillon.Tasks;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>The queue of what players have reported. The server decides about each change, and is asked anew after it.</summary>
public sealed class AdminReportsPresenter(IViewService views, ILocalPlayerProvider players, SetMapPointService points, FrameTasks tasks)
    : AdminTabPresenter<AdminReportsPageView>(views, players)
{
    private const string Nothing = "—";

    /// <summary>
    /// The last answer in full, so that a search can filter it here without asking the server
    /// again.
    /// </summary>
    private AdminReportDto[] _reports = [];
    private AdminReportDto _open; // empty until its details have come
    private uint? _selected; // null while the list is shown
    private uint? _returnTo; // the report to show when the panel comes back from the map
    private string _search = "";

    protected override void Attach(AdminReportsPageView page)
    {
        page.SearchChanged += OnSearchChanged;
        page.RefreshRequested += RequestList;
        page.ReportSelected += Select;
        page.CloseReportViewRequested += Back;
        var report = page.ReportView;
        report.RefreshRequested += RequestDetail;
        report.BackRequested += Back;
        report.DeleteRequested += Delete;
        report.CloseReportRequested += CloseReport;
        report.MessageSubmitted += Reply;
        report.AssignRequested += Assign;
        report.UnassignRequested += Unassign;
        report.ActionClicked += OnActionClicked;
    }

    protected override void Detach(AdminReportsPageView page)
    {
        page.SearchChanged -= OnSearchChanged;
        page.RefreshRequested -= RequestList;
        page.ReportSelected -= Select;
        page.CloseReportViewRequested -= Back;
        var report = page.ReportView;
        report.RefreshRequested -= RequestDetail;
        report.BackRequested -= Back;
        report.DeleteRequested -= Delete;
        report.CloseReportRequested -= CloseReport;
        report.MessageSubmitted -= Reply;
        report.AssignRequested -= Assign;
        report.UnassignRequested -= Unassign;
        report.ActionClicked -= OnActionClicked;
    }

    protected override void OnOpened()
    {
        // Only a return from the map leads straight to a report. Any other opening begins with the
        // list and forgets the last selection.
        if (_returnTo is { } report)
            Select((int)report);
        else
            Back();
        // Good for one opening only, or the next plain one would land in the same report.
        _returnTo = null;
    }

    private void Back()
    {
        _selected = null;
        Page?.ShowList();
        RequestList();
    }

    private void RequestList()
    {
        // Without a provider no answer would come to end the loading state, so it is not shown
        // then.
        Page?.SetLoading(Admin is not null);
        Admin?.RequestReports(reports =>
        {
            Page?.SetLoading(false);
            _reports = reports;
            Render();
        });
    }

    private void OnSearchChanged(string text)
    {
        _search = text.Trim();
        Render();
    }

    private void Render()
    {
        // New reports go to the first list, Open and Pending ones to the second. A report with
        // another status, such as Close, appears in neither.
        var found = _reports.Where(Matches).ToLookup(static report => report.Status);
        Page?.SetUnprocessed([.. found[EReportStatus.New].Select(ToRow)]);
        Page?.SetAnswered([.. _reports.Where(report => report.Status is EReportStatus.Open or EReportStatus.Pending && Matches(report)).Select(ToRow)]);
    }

    /// <summary>
    /// Ids match by any part of their digits: "12" finds 12, 120 and 312. Names ignore case, and an
    /// empty search lets everything through.
    /// </summary>
    private bool Matches(AdminReportDto report) => _search.Length == 0
        || $"{report.Id}".Contains(_search, StringComparison.Ordinal) || $"{report.PlayerId}".Contains(_search, StringComparison.Ordinal)
        || report.PlayerName?.Contains(_search, StringComparison.OrdinalIgnoreCase) == true;

    private static AdminReportsPageView.ReportRow ToRow(AdminReportDto report) => new((int)report.Id, NameOf(report), report.InitialMessage ?? "", TimeOf(report.CreatedAt));

    private static string NameOf(AdminReportDto report) => string.IsNullOrEmpty(report.PlayerName) ? $"{report.PlayerId}" : report.PlayerName;

    /// <summary>
    /// A time that cannot be read is left empty.
    /// </summary>
    private static string TimeOf(string? text) => AdminTimes.TryRead(text, out var time) ? time.ToString("HH:mm", CultureInfo.InvariantCulture) : "";

    /// <summary>
    /// Emptying _open along with the new id keeps the player actions idle until ShowDetail fills
    /// it, so no command reaches the player of the report seen before.
    /// </summary>
    private void Select(int id)
    {
        (_selected, _open) = ((uint)id, default);
        Page!.ReportView.Clear();
        Page.ShowDetail();
        RequestDetail();
    }

    private void RequestDetail()
    {
        // The id is captured with the question, so that ShowDetail can tell which report was asked
        // for.
        if (_selected is { } id)
            Admin?.RequestReport(id, (isFound, report) => ShowDetail(id, isFound, report));
    }

    private void ShowDetail(uint asked, bool isFound, AdminReportDto report)
    {
        // With the panel closed or the list shown, there is nothing left to fill.
        if (Page is not { } page || _selected is not { } selected)
            return;

        if (asked != selected || isFound && report.Id != selected) // answers come in the order of the questions, not by their ids
        {
            // If 4 was asked for and 9 is selected by now, the answer is dropped and 9 is asked
            // for again.
            RequestDetail();
            return;
        }

        _open = report;
        page.ReportView.SetDetail(new($"{selected}", $"#{report.PlayerId}", NameOf(report), TimeOf(report.CreatedAt),
            string.IsNullOrEmpty(report.AdminName) ? Nothing : report.AdminName, report.InitialMessage ?? ""));
        // A message without an admin's name is shown under the player's.
        page.ReportView.SetMessages((report.Messages ?? []).Select(message => new AdminReportView.ReportMessage(
            string.IsNullOrEmpty(message.AdminName) ? NameOf(report) : message.AdminName, TimeOf(message.CreatedAt), message.Text ?? "")));
        page.ReportView.SetPlayerActions(report.PlayerOnline);
        // An AdminId of 0 means that nobody has taken the report.
        page.ReportView.SetAssignment(report.AdminId == 0, report.AssignedToMe);
    }

    /// <summary>
    /// Back runs whatever the answer is, and the list it asks for shows what the server has made of
    /// it.
    /// </summary>
    private void Delete() => Admin?.DeleteReport(_selected ?? 0, _ => Back());

    private void CloseReport() => Admin?.UpdateReportStatus(_selected ?? 0, EReportStatus.Close, _ => Back());

    private void Reply(string text)
    {
        Admin?.ReplyReport(_selected ?? 0, text, RefreshAfter);
        Page!.ReportView.ClearInput();
    }

    private void Assign() => Admin?.AssignReport(_selected ?? 0, RefreshAfter);

    private void Unassign() => Admin?.UnassignReport(_selected ?? 0, RefreshAfter);

    private void RefreshAfter(bool isDone)
    {
        // A refused change leaves the detail as it stands.
        if (isDone)
            RequestDetail();
    }

    private void OnActionClicked(EReportAction action)
    {
        // Until the details have come _open is empty, so PlayerOnline is false and a click does
        // nothing.
        if (_open is not { PlayerOnline: true, PlayerId: not 0 and var target })
            return;

        if (action == EReportAction.GpsPoint)
            AskForPlace(target);
        else
            Admin?.ExecuteCommand(action == EReportAction.Goto ? "goto" : "gethere", target, [], null);
    }

    /// <summary>The big map takes the panel's place until a point is picked or the map is left.</summary>
    private void AskForPlace(uint target)
    {
        // Kept apart from _selected, because OnOpened looks only here to tell a return from a
        // plain opening.
        _returnTo = _selected;
        points.RequestSetPoint((isPicked, place) =>
        {
            // Leaving the map without a point sends nothing, but the panel comes back either way.
            if (isPicked)
                Admin?.ExecuteCommand("gpspoint", target, [Write(place.X), Write(place.Y), Write(place.Z)], null);
            tasks.Detach(ReturnAsync());
        });

        // The invariant culture keeps the decimal point, 1.5 and not 1,5, and "R" writes enough
        // digits to read the same float back.
        static string Write(float number) => number.ToString("R", CultureInfo.InvariantCulture);
    }

    private async Task ReturnAsync()
    {
        await tasks.NextFrame(); // the map is still closing
        // The player may have gone while the map was open. Once the page is in sight again,
        // OnOpened reads _returnTo.
        if (Players.ContainsPlayer)
            Screen.Show();
    }
}
