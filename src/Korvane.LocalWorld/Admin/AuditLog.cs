using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Unicode;
using Korvane.Game.Core.Logging;
using Korvane.LocalWorld.API.Connections;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.LocalWorld.Admin;

/// <summary>
/// The record of the city: everything that the staff do, who came, and where money went. All of it stands in a file, one
/// line of JSON each; the last lines that the staff may read are kept with the world.
/// </summary>
public sealed class AuditLog(
    Host host, WorldState state, ConsoleWords words, StaffRights rights, WorldPlayers players, Subjects subjects)
    : IScopeStart, IUpdate, IDisposable
{
    public const string Terminal = "Terminal";

    private const int MostShown = 200;
    private const long MostBytes = 64 * 1024 * 1024; // then a new file begins, and the one before the last goes

    private static readonly JsonSerializerOptions Json = new() { Encoder = JavaScriptEncoder.Create(UnicodeRanges.All) };

    private readonly string _file = Path.Combine(host.Options.DataFolder, "audit.jsonl");
    private List<string> _lines = []; // not written yet
    private Task _writing = Task.CompletedTask;

    public void OnScopeStart()
    {
        words.Done += (word, call) => Write(call.Caller, word, string.Join(' ', call.Arguments.Where((_, i) => i != call.Target?.Index)), call.Target?.Who.Id ?? 0);
        rights.Used += (player, what, details) => Write(player, what, details);
        players.Entered += player => Write(new AuthLogEntry(player.CharacterId, player.Nickname, player.OrderedId, player.Connection.Address));
    }

    /// <summary>The newest comes first.</summary>
    public ServerLogEntryDto[] Read() => Portion.Of(state.World.Get<ShownLines>().All.AsEnumerable().Reverse(),
        static line => [line.Time, line.Category, line.Message, line.AdminName, line.ActionTag, line.TargetName, line.Details]);

    /// <summary>Something that one of the staff has done.</summary>
    /// <param name="admin">Null for the terminal.</param>
    /// <param name="target">Number of a character; 0 when it was about nobody.</param>
    public void Write(WorldPlayer? admin, string what, string text = "", uint target = 0) => Write(new AdminActionLogEntry(
        admin?.CharacterId ?? 0, admin?.Nickname ?? Terminal, admin is null ? Terminal : $"{admin.AdminLevel}", what, text, target, target == 0 ? "" : subjects.NameOf(target)));

    /// <summary>A claim that no honest client makes, and that was refused. Once for each visit, since those who make one make many.</summary>
    public void Suspect(WorldPlayer player, string violation, string claim)
    {
        if (!player.Visit<Suspicions>().Written.Add(violation))
            return;

        Log.Warning($"{player} claims {claim}, which is refused");
        Note(player, violation, claim);
    }

    /// <summary>For the staff to look at.</summary>
    public void Note(WorldPlayer player, string what, string details) => Write(new AntiCheatLogEntry(player.CharacterId, player.Nickname, what,
        string.Create(CultureInfo.InvariantCulture, $"{player.Position.X:0} {player.Position.Y:0} {player.Position.Z:0}"), details));

    public void Write(LogEntry entry)
    {
        var now = host.Time.UtcNow;
        (entry.Server, entry.CreatedAt) = (ConnectionKeeper.ServerId, now.ToString("s", CultureInfo.InvariantCulture));
        _lines.Add(JsonSerializer.Serialize(entry, entry.GetType(), Json));
        if (!entry.TryBuildDto(now.ToLocalTime().ToString("dd.MM HH:mm", CultureInfo.InvariantCulture), out var dto))
            return;

        var shown = state.World.Get<ShownLines>().All;
        shown.Add(dto);
        if (shown.Count > MostShown)
            shown.RemoveAt(0);
    }

    public void Update(float delta)
    {
        if (_lines.Count == 0 || !_writing.IsCompleted)
            return;

        _writing = AppendAsync(_lines);
        _lines = [];
        host.Tasks.KeepStepWith(_writing);
    }

#pragma warning disable RS0030 // whoever ends the world waits for the disk
    public void Dispose()
    {
        _writing.Wait();
        AppendAsync(_lines).Wait();
    }

    /// <summary>The city goes on without its record. All of it runs elsewhere, since whoever ends the world waits for it on this thread.</summary>
    private Task AppendAsync(IReadOnlyList<string> lines) => Task.Run(() =>
    {
        try
        {
            if (new FileInfo(_file) is { Exists: true, Length: > MostBytes })
                PatientFile.Replace(_file, Path.Combine(host.Options.DataFolder, "audit-before.jsonl"));
            using var file = PatientFile.Open(_file, new() { Mode = FileMode.Append, Access = FileAccess.Write });
            file.Write(Encoding.UTF8.GetBytes(string.Concat(lines.Select(static line => line + '\n'))));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            host.Log.Warning($"Lines missing in {_file}: {lines.Count}. {e.Message}");
        }
    });
#pragma warning restore RS0030

    private sealed class Suspicions
    {
        public HashSet<string> Written { get; } = [];
    }

    private sealed class ShownLines
    {
        public List<ServerLogEntryDto> All { get; init; } = [];
    }
}
