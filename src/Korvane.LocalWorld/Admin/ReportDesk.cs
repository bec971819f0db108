/*
 * Keeps the players' reports in the world's records, which are saved under the city. File adds a
 * report and tells the staff; the staff's own actions all pass through Change, which finds the
 * report, lets a delegate alter or refuse it, and only after success writes the audit log and
 * saves. An answer is delivered at once if the author has entered, otherwise by the Entered
 * handler at their next visit.
 */
using System.Globalization;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>What players tell the staff, who looks after it, and what they answer. Who is away reads the answer when they come back.</summary>
public sealed class ReportDesk(WorldState state, WorldPlayers players, Subjects subjects, Tidings tidings, AuditLog log, Clock time) : IScopeStart
{
    private const int MostOpen = 3, FirstLetters = 60;

    private static readonly TimeSpan Remembered = TimeSpan.FromDays(30); // if it is closed

    private Reports Book => state.World.Get<Reports>();

    public void OnScopeStart() => players.Entered += player =>
    {
        // Closed reports are searched too, so an answer still arrives if its report was closed in
        // the meantime. IsDelivered keeps it from being told twice.
        foreach (var answer in Book.All.Where(report => report.CharacterId == player.CharacterId).SelectMany(static report => report.Messages))
        {
            if (!answer.IsDelivered)
                Deliver(player, answer);
        }
    };

    /// <summary>False for whoever has some open ones already.</summary>
    public bool File(WorldPlayer author, string text)
    {
        // Every status but Close counts as open: with three such reports the fourth is refused,
        // also while the staff are already working on them.
        if (Open.Count(report => report.CharacterId == author.CharacterId) >= MostOpen)
            return false;

        // Old reports are cleared only here, when a new one is filed. Age runs from filing, not
        // closing: one filed 31 days ago and closed yesterday goes now, while an open one stays
        // however old it is.
        Book.All.RemoveAll(report => report.Status == EReportStatus.Close && time.UtcNow - report.At > Remembered);
        // LastId only grows and is saved with the book, so the number of a deleted report isn't
        // given out again. The first report gets 1, which leaves 0 free.
        Book.All.Add(new() { Id = ++Book.LastId, CharacterId = author.CharacterId, Message = text, At = time.UtcNow });
        Keep();
        foreach (var admin in players.All.Where(static player => player.AdminLevel >= EAdminLevel.Helper))
            admin.Notify(ENotificationType.Log, "_staffNewReport", $"{author}", BeginningOf(text));
        return true;
    }

    /// <summary>How those begin that are open. Those that wait the longest come first.</summary>
    public AdminReportDto[] Read(WorldPlayer admin) => Portion.Of(
        Open.Select(report => ToDto(report, admin) with { InitialMessage = BeginningOf(report.Message) }),
        static report => [report.PlayerName, report.AdminName, report.InitialMessage]);

    /// <summary>
    /// Null when no report has that id. Only this overload fills in the messages; the list above
    /// leaves them empty.
    /// </summary>
    public AdminReportDto? Read(WorldPlayer admin, uint id) => Find(id) is not { } report ? null
        : ToDto(report, admin) with
        {
            Messages = Portion.Of(report.Messages.Select(static message => new AdminReportMessageDto(message.Text, message.AdminName, Write(message.At))),
                static message => [message.Text, message.AdminName]),
        };

    /// <summary>
    /// IsDefined turns away a number that was cast to the enum without naming a status, before any
    /// report is touched.
    /// </summary>
    public bool SetStatus(WorldPlayer admin, uint id, EReportStatus status) => Enum.IsDefined(status) && Change(admin, id, "report status", $"{id} {status}", report =>
    {
        report.Status = status;
        return true;
    });

    /// <summary>False when somebody else has it.</summary>
    public bool Assign(WorldPlayer admin, uint id) => Change(admin, id, "report take", $"{id}", report =>
    {
        // Whoever already has the report may take it again; that succeeds and is logged once more.
        if (report.AdminId != 0 && report.AdminId != admin.CharacterId)
            return false;

        (report.AdminId, report.AdminName) = (admin.CharacterId, admin.Nickname);
        // Only a new report moves on to Pending, so taking over one that was already answered
        // keeps its status.
        if (report.Status == EReportStatus.New)
            report.Status = EReportStatus.Pending;
        return true;
    });

    /// <summary>Only by whoever has it.</summary>
    public bool Unassign(WorldPlayer admin, uint id) => Change(admin, id, "report release", $"{id}", report =>
    {
        if (report.AdminId != admin.CharacterId)
            return false;

        (report.AdminId, report.AdminName) = (0, "");
        return true;
    });

    public bool Reply(WorldPlayer admin, uint id, string message)
    {
        // From here on only the sanitized text is used, for the log as well as for the answer.
        // Text that can't be sanitized changes nothing.
        if (!PlayerTextUtils.TrySanitize(message, PlayerTextUtils.ReportMaxLength, out var text))
            return false;

        return Change(admin, id, "report reply", $"{id} {text}", report =>
        {
            var answer = new Answer { Text = text, AdminName = admin.Nickname, At = time.UtcNow };
            report.Messages.Add(answer);
            // Set whatever the status was, so answering a closed report opens it again and it
            // counts towards the author's three. The one who answers need not have taken it.
            report.Status = EReportStatus.Open;
            // An author who is still on the way in is left to the Entered handler, which finds the
            // answer undelivered.
            if (players.FindCharacter(report.CharacterId) is { HasEntered: true } author)
                Deliver(author, answer);
            return true;
        });
    }

    /// <summary>
    /// Remove itself serves as the change and returns true for a report that was found. Change
    /// still holds the report afterwards and can log its author.
    /// </summary>
    public bool Delete(WorldPlayer admin, uint id) => Change(admin, id, "report delete", $"{id}", Book.All.Remove);

    /// <summary>
    /// The callback records whether the message has come; while it is false, the answer is told
    /// again at the next entry.
    /// </summary>
    private void Deliver(WorldPlayer author, Answer answer) => tidings.Tell(author,
        new(ENotificationType.Log, 0, "_staffAnswer", true, [answer.AdminName, answer.Text], false, NotificationData.AllParametersMask),
        hasCome => answer.IsDelivered = hasCome);

    private IEnumerable<Report> Open => Book.All.Where(static report => report.Status != EReportStatus.Close);

    private static string BeginningOf(string text)
    {
        if (text.Length <= FirstLetters)
            return text;

        // Cuts to 60 letters, then back to the last space so that no word is split. Without a
        // space after the first letter, as in one very long word, the cut text stays whole.
        var beginning = PlayerTextUtils.Sanitize(text, FirstLetters);
        return $"{(beginning.LastIndexOf(' ') is > 0 and var end ? beginning[..end] : beginning)}…";
    }

    private Report? Find(uint id) => Book.All.Find(report => report.Id == id);

    /// <summary>
    /// The change runs before logging and saving, so a refused one leaves neither a log entry nor a
    /// save. False means either that the report is gone or that the delegate refused.
    /// </summary>
    private bool Change(WorldPlayer admin, uint id, string what, string text, Func<Report, bool> change)
    {
        if (Find(id) is not { } report || !change(report))
            return false;

        log.Write(admin, what, text, report.CharacterId);
        Keep();
        return true;
    }

    private void Keep() => state.Keep(Holder.City);

    private AdminReportDto ToDto(Report report, WorldPlayer admin) => new(
        report.Id, report.CharacterId, subjects.NameOf(report.CharacterId), 0, report.AdminId, report.AdminName, report.Status, report.Message, Write(report.At),
        players.FindCharacter(report.CharacterId) is { Object: not null }, report.AdminId == admin.CharacterId, []);

    /// <summary>
    /// This format carries no zone; the value is UTC.
    /// </summary>
    private static string Write(DateTime utc) => utc.ToString("s", CultureInfo.InvariantCulture);

    private sealed class Reports
    {
        public uint LastId { get; set; }
        public List<Report> All { get; init; } = [];
    }

    private sealed class Report
    {
        public uint Id { get; init; }
        public uint CharacterId { get; init; }
        public string Message { get; init; } = "";
        public DateTime At { get; init; }
        public EReportStatus Status { get; set; }

        /// <summary>0 while nobody looks after it.</summary>
        public uint AdminId { get; set; }

        public string AdminName { get; set; } = "";
        public List<Answer> Messages { get; init; } = [];
    }

    private sealed class Answer
    {
        public string Text { get; init; } = "";
        public string AdminName { get; init; } = "";
        public DateTime At { get; init; }
        public bool IsDelivered { get; set; }
    }
}
