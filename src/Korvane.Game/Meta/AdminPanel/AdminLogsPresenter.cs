/*
 * Shows the server's log as two lists, general entries and admin actions, narrowed by one search
 * text. Opening the page requests the entries; the answer, the search and the clear buttons each
 * change a field and then call Render, which rebuilds both lists from those fields.
 */
using Korvane.Game.Core.Logging;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Filters what the server has written down.</summary>
public sealed class AdminLogsPresenter(IViewService views, ILocalPlayerProvider players) : AdminTabPresenter<AdminLogsPageView>(views, players)
{
    /// <summary>
    /// The last answer in full. Searching and clearing leave it untouched, so shortening the search
    /// brings rows back without a new request.
    /// </summary>
    private ServerLogEntryDto[] _entries = [];
    private string _search = "";
    private bool _isGeneralCleared, _isAdminCleared; // until the next answer

    /// <summary>
    /// Draws at once from what is held, so the page shows the previous entries until a new answer
    /// arrives.
    /// </summary>
    protected override void Attach(AdminLogsPageView page)
    {
        page.SearchChanged += OnSearchChanged;
        page.ClearGeneralRequested += ClearGeneral;
        page.ClearAdminRequested += ClearAdmin;
        Render();
    }

    protected override void Detach(AdminLogsPageView page)
    {
        page.SearchChanged -= OnSearchChanged;
        page.ClearGeneralRequested -= ClearGeneral;
        page.ClearAdminRequested -= ClearAdmin;
    }

    /// <summary>
    /// A new answer lifts both clear flags but keeps the search text.
    /// </summary>
    protected override void OnOpened() => Admin?.RequestLogs(entries =>
    {
        (_entries, _isGeneralCleared, _isAdminCleared) = (entries, false, false);
        Render();
    });

    private void OnSearchChanged(string text)
    {
        _search = text;
        Render();
    }

    /// <summary>
    /// Hides the general list on this page only; nothing is sent to the server.
    /// </summary>
    private void ClearGeneral()
    {
        _isGeneralCleared = true;
        Render();
    }

    private void ClearAdmin()
    {
        _isAdminCleared = true;
        Render();
    }

    /// <summary>
    /// Can run after the page has gone, when an answer comes late; then only the fields have
    /// changed.
    /// </summary>
    private void Render()
    {
        var entries = Array.FindAll(_entries, Matches);
        Page?.SetGeneral(_isGeneralCleared ? [] : [.. entries.Where(static entry => !entry.IsAdminAction)
            .Select(static entry => new AdminLogsPageView.GeneralRow(entry.Time, entry.Category, entry.Message))]);
        // An action without details shows its tag in lower case instead: "BAN" becomes "ban".
        Page?.SetAdmin(_isAdminCleared ? [] : [.. entries.Where(static entry => entry.IsAdminAction)
            .Select(static entry => new AdminLogsPageView.AdminRow(entry.Time, entry.ActionTag, entry.AdminName,
                string.IsNullOrEmpty(entry.Details) ? entry.ActionTag?.ToLowerInvariant() : entry.Details, entry.TargetName))]);
    }

    /// <summary>
    /// An empty search lets everything through. Category and details are shown but not searched.
    /// </summary>
    private bool Matches(ServerLogEntryDto entry) => _search.Length == 0
        || Has(entry.Message) || Has(entry.AdminName) || Has(entry.TargetName) || Has(entry.ActionTag);

    private bool Has(string? text) => text?.Contains(_search, StringComparison.OrdinalIgnoreCase) == true;
}
