/*
 * Runs the two popups of the staff panel that deal with penalties. The first presenter holds one
 * callback at a time: Open stores it, a confirmation hands it the typed texts, and it is dropped
 * when it accepts them, on cancel or on detach. The second keeps no state and turns each entry
 * into a row of finished texts. AdminTimes reads the server's dates for this history and for the
 * report queue.
 */
using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI;
using Korvane.Game.UI.AdminPanel;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Asks for time and reason until whoever wants to know is content with them.</summary>
public sealed class AdminPenaltyPopupPresenter(IViewService views) : Presenter<AdminPanelView>(views.GetViewProvider<AdminPanelViewProvider>())
{
    private Func<string, string, bool>? _onConfirm; // null while nothing is asked

    /// <param name="onConfirm">Gets both as typed. False leaves the question open.</param>
    public void Open(bool hasTime, Func<string, string, bool> onConfirm)
    {
        // A second call before an answer replaces the first callback, which then never hears of
        // it.
        _onConfirm = onConfirm;
        View?.PenaltyPopup.Open(hasTime);
    }

    protected override void Attach(AdminPanelView view)
    {
        view.PenaltyPopup.Confirmed += OnConfirmed;
        view.PenaltyPopup.Cancelled += Close;
    }

    protected override void Detach(AdminPanelView view)
    {
        view.PenaltyPopup.Confirmed -= OnConfirmed;
        view.PenaltyPopup.Cancelled -= Close;
        // The callback goes with the view, so the popup of the next view cannot confirm what was
        // asked in this one.
        _onConfirm = null;
    }

    private void OnConfirmed(string time, string reason)
    {
        // Only an explicit false keeps the popup. With nobody asking the result is null, which
        // also differs from false, so the popup closes.
        if (_onConfirm?.Invoke(time, reason) != false)
            Close();
    }

    private void Close()
    {
        _onConfirm = null;
        View?.PenaltyPopup.Close();
    }
}

/// <summary>Writes punishments so that they can be read.</summary>
public sealed class AdminPenaltyHistoryPresenter(IViewService views, ILocalizationController texts)
{
    private const string Nothing = "—";

    private static readonly Dictionary<string, string> TypeLabelKeys = new()
    {
        ["PRISON"] = "_adminPenaltyTypePrison",
        ["BAN"] = "_adminPenaltyTypeBan",
        ["WARN"] = "_adminPenaltyTypeWarn",
        ["MUTE"] = "_adminPenaltyTypeMute",
        ["VEHICLE_BAN"] = "_adminPenaltyTypeVehicleBan",
        ["WEAPON_BAN"] = "_adminPenaltyTypeWeaponBan",
    };

    public void Open(AdminPunishmentEntry[] entries) => views.GetViewProvider<AdminPanelViewProvider>().View?.PenaltyHistoryPopup.Open(Array.ConvertAll(entries,
        entry => new AdminPenaltyHistoryView.HistoryRow(DateOf(entry), TypeOf(entry), entry.AdminName ?? "", entry.Reason ?? "", DurationOf(entry))));

    /// <summary>
    /// Keys match by exact case. A type outside the table is shown as it came, a missing one as
    /// empty text.
    /// </summary>
    private string TypeOf(AdminPunishmentEntry entry) => entry.Type is { } type && TypeLabelKeys.TryGetValue(type, out var key)
        ? texts.GetFormattedLocalizedString(key)
        : entry.Type ?? "";

    private static string DateOf(AdminPunishmentEntry entry) => string.IsNullOrEmpty(entry.Date) ? Nothing
        : AdminTimes.TryRead(entry.Date, out var date) ? date.ToString("dd.MM.yyyy HH:mm", CultureInfo.InvariantCulture)
        : entry.Date;

    private string DurationOf(AdminPunishmentEntry entry)
    {
        var span = TimeSpan.FromSeconds(entry.DurationSeconds);
        // The casts cut to whole units: 90000 seconds are 25 hours and give 1 day, 5400 seconds
        // give 1 hour. Less than a second counts as no duration.
        return span < TimeSpan.FromSeconds(1) ? Nothing
            : span.TotalDays >= 1 ? texts.GetFormattedLocalizedString("_daysShortFormatted", (int)span.TotalDays)
            : span.TotalHours >= 1 ? texts.GetFormattedLocalizedString("_hoursShortFormatted", (int)span.TotalHours)
            : texts.GetFormattedLocalizedString("_minutesShortFormatted", (int)span.TotalMinutes);
    }
}

/// <summary>Moments as the server writes them, in the time of this machine.</summary>
internal static class AdminTimes
{
    /// <summary>
    /// On false the moment in local means nothing, so the result has to be looked at first.
    /// </summary>
    public static bool TryRead(string? text, out DateTime local)
    {
        // Text without an offset is taken as UTC, and text with one is converted to it, so
        // ToLocalTime starts from UTC either way: 12:00+02:00 becomes 10:00 first.
        var isRead = DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var utc);
        local = utc.ToLocalTime();
        return isRead;
    }
}
