/*
 * Receives the commands of the staff's panel, checks the sender, lets another service do the work
 * and sends the result back through the provider's Target methods. The two commands that run
 * console words pass the sender on to ConsoleWords; the others compare the sender's level here
 * before they touch a service. Has does so silently, while Allows also tells the sender in the
 * chat which level is needed. Apart from the time of its start the class holds no state, so each
 * request stands alone.
 */
using System.Globalization;
using System.Reflection;
using Korvane.Content.Admin;
using Korvane.Content.Enterprise;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Logging;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.AdminPanel;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.API.Connections;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Network;
using Quillon.Tasks;
using static Korvane.Game.Core.Admin.EAdminLevel;

namespace Korvane.LocalWorld.Admin;

/// <summary>
/// Answers the staff's panel. Whoever may not ask gets an empty answer, since the panel waits for one, and its lists of
/// factions are told apart by their order alone.
/// </summary>
public sealed class AdminKeeper(
    ConsoleWords words, Subjects subjects, PlayerFiles files, PenaltyBook penalties, ReportDesk reports, StaffVehicles vehicles, StaffChat chat,
    AuditLog log, Titles titles, Clock time, FrameTasks tasks) : INetworkAdminProviderCommands
{
    /// <summary>
    /// The length limits a typed line, each argument and a search. The arguments are counted before
    /// the target is put in front, so a word can get 9 of them.
    /// </summary>
    private const int LongestLine = 256, MostArguments = 8;
    private static readonly string TooLong = $"Say it shorter: {LongestLine} letters at most";

    /// <summary>
    /// Both are taken when the keeper is made: the first is shown as a date, the second is
    /// subtracted from the clock to give the seconds since then.
    /// </summary>
    private readonly DateTime _startedAt = time.UtcNow;
    private readonly double _start = time.RealTime;

    public void CmdExecuteConsoleCommand(NetworkAdminProvider provider, string input, ClientConnection sender)
    {
        // Stays the reply only if TryRun isn't reached, since that call overwrites it.
        var reply = TooLong;
        // The pattern fails for null as well, so TryRun gets neither null nor more than 256
        // letters.
        var result = input is { Length: <= LongestLine } ? words.TryRun(input, sender.Player(), out reply) : EAdminCommandResult.Failure;
        provider.Server.TargetExecuteResult(result);
        chat.Answer(sender.Player(), result, reply);
    }

    public void CmdExecuteCommand(NetworkAdminProvider provider, string commandId, uint targetCharacterId, string[] args, ClientConnection sender)
    {
        var reply = TooLong;
        // Null is refused at each level here: the command, the array and any single argument.
        var isReadable = commandId is not null && args is { Length: <= MostArguments } && args.All(static text => text is { Length: <= LongestLine });
        // Target 0 means that nobody was chosen, and the arguments go on as they are. Otherwise
        // the target becomes the first argument: character 57 with the argument "10" gives the
        // sign with 57 behind it, then "10".
        var result = !isReadable ? EAdminCommandResult.Failure : words.TryRun(commandId!,
            targetCharacterId == 0 ? args : [$"{Subjects.CharacterSign}{targetCharacterId}", .. args], sender.Player(), out reply);
        if (result != EAdminCommandResult.TargetOffline || targetCharacterId == 0) // the panel says itself that somebody has left
            chat.Answer(sender.Player(), result, reply);
        provider.Server.TargetExecuteResult(result); // afterwards, so that the reason is read first
    }

    public void CmdRequestPlayerInfo(NetworkAdminProvider provider, string query, ClientConnection sender)
    {
        // A level too low, a query that is null or too long, and a search without a result all end
        // in null, so the panel gets the same negative answer for each.
        var found = Has(sender, AdminPlayerPresenter.LowestToSearch) && query is { Length: <= LongestLine } ? subjects.Search(query) : null;
        if (found is null)
            provider.Server.TargetPlayerInfo(false, default, []);
        else
            provider.Server.TargetPlayerInfo(true, files.Read(found), files.VehiclesOf(found.CharacterId));
    }

    public void CmdRequestPunishmentHistory(NetworkAdminProvider provider, uint characterId, ClientConnection sender) =>
        provider.Server.TargetPunishmentHistory(Has(sender, JuniorModerator) ? penalties.HistoryOf(characterId) : []);

    public void CmdSellPlayerVehicle(NetworkAdminProvider provider, uint characterId, uint gid, ClientConnection sender)
    {
        // The sale is awaited, so it runs detached and this command returns before it ends.
        // Whoever is refused still gets an answer: the unchanged vehicles if their level lets them
        // search, otherwise an empty list.
        if (Allows(sender, HeadAdmin))
            tasks.Detach(SellAsync());
        else
            provider.Server.TargetPlayerVehicles(Has(sender, AdminPlayerPresenter.LowestToSearch) ? files.VehiclesOf(characterId) : []);

        async Task SellAsync()
        {
            await vehicles.SellAsync(sender.Player(), characterId, gid);
            // Read only after the sale has ended, so that the list shows its outcome.
            provider.Server.TargetPlayerVehicles(files.VehiclesOf(characterId));
        }
    }

    /// <summary>
    /// The panel gets no list back; a sender below Moderator reads the refusal in the chat.
    /// </summary>
    public void CmdTpVehicle(NetworkAdminProvider provider, uint netId, ClientConnection sender)
    {
        if (Allows(sender, Moderator))
            vehicles.Bring(sender.Player(), netId);
    }

    /// <summary>
    /// Going to a vehicle takes only Helper, while fetching one takes Moderator. A lower level is
    /// ignored without a word.
    /// </summary>
    public void CmdGotoVehicle(NetworkAdminProvider provider, uint netId, ClientConnection sender)
    {
        if (Has(sender, Helper))
            vehicles.GoTo(sender.Player(), netId);
    }

    public void CmdRequestVehicles(NetworkAdminProvider provider, ClientConnection sender) => TellVehicles(provider, sender);

    public void CmdSpawnVehicle(NetworkAdminProvider provider, uint modelId, Color color, uint fractionId, ClientConnection sender)
    {
        if (Has(sender, SeniorModerator))
            vehicles.Spawn(sender.Player(), modelId, color, fractionId);
        // Sent in any case, and after the spawning, so that the panel shows the present vehicles.
        // Below SeniorModerator nothing is spawned and the list is empty.
        TellVehicles(provider, sender);
    }

    public void CmdDespawnVehicle(NetworkAdminProvider provider, uint netId, ClientConnection sender)
    {
        if (Has(sender, SeniorModerator))
            vehicles.Remove(sender.Player(), netId);
        // As after spawning, the answer comes whether or not something was removed.
        TellVehicles(provider, sender);
    }

    public void CmdChangeVehicleColor(NetworkAdminProvider provider, uint netId, Color color, ClientConnection sender)
    {
        if (Has(sender, SeniorModerator))
            vehicles.Paint(sender.Player(), netId, color);
    }

    /// <summary>
    /// Relies on the numeric order of EFraction: the list starts at Gang1 or at Medic and takes
    /// everything above, so values below Medic never appear. A new faction has to be numbered with
    /// that in mind. One with the number 3 is sent as 3 with the text key "_faction3".
    /// </summary>
    public void CmdRequestFractions(NetworkAdminProvider provider, bool onlyGangs, ClientConnection sender) => provider.Server.TargetFractions(!Has(sender, Helper) ? [] :
    [
        .. Enum.GetValues<EFraction>().Where(fraction => fraction >= (onlyGangs ? EFraction.Gang1 : EFraction.Medic))
            .Select(static fraction => new AdminFractionInfo((uint)fraction, $"_faction{(int)fraction}")),
    ]);

    /// <summary>
    /// A business counts as for sale while the city holds its title. This list takes HeadAdmin,
    /// though that of the factions takes only Helper.
    /// </summary>
    public void CmdRequestBusinesses(NetworkAdminProvider provider, bool onlyForSale, ClientConnection sender) => provider.Server.TargetBusinesses(!Has(sender, HeadAdmin) ? [] :
    [
        .. BusinessTable.All.Where(business => !onlyForSale || titles.OwnerOf(Holder.Business(business.Id)) == Holder.City)
            .Select(static business => new AdminBusinessInfo(business.Id, business.NameKey)),
    ]);

    public void CmdRequestTeleportCategories(NetworkAdminProvider provider, ClientConnection sender) =>
        provider.Server.TargetTeleportCategories(Has(sender, Helper) ? StaffTable.Teleports.GetCategories() : []);

    /// <summary>
    /// A point with a text key sends the key and true; one without sends its plain name and false,
    /// so the flag tells how the first value is to be read.
    /// </summary>
    public void CmdRequestTeleportPoints(NetworkAdminProvider provider, EAdminTeleportCategory category, ClientConnection sender) =>
        provider.Server.TargetTeleportPoints(!Has(sender, Helper) ? [] : [.. StaffTable.Teleports.GetPoints(category).Select(static point =>
            new AdminTeleportPoint(point.NameKey.Length > 0 ? point.NameKey : point.Name, point.Number, point.NameKey.Length > 0, point.Position))]);

    /// <summary>
    /// AuditLog puts the newest line first and keeps 200 at most.
    /// </summary>
    public void CmdRequestLogs(NetworkAdminProvider provider, ClientConnection sender) =>
        provider.Server.TargetLogs(Has(sender, Helper) ? log.Read() : Array.Empty<ServerLogEntryDto>());

    public void CmdRequestServerInfo(NetworkAdminProvider provider, ClientConnection sender)
    {
        var program = typeof(AdminKeeper).Assembly;
        // The version falls back to "0" when the assembly carries none; the module's id tells
        // builds of the same version apart. The invariant culture keeps the date in one form on
        // every machine.
        provider.Server.TargetServerInfo(!Has(sender, HeadAdmin) ? default : new(
            program.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "0", $"{program.ManifestModule.ModuleVersionId}",
            ConnectionKeeper.ServerId, _startedAt.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture), time.RealTime - _start));
    }

    public void CmdRequestReports(NetworkAdminProvider provider, ClientConnection sender) =>
        provider.Server.TargetReports(Has(sender, Helper) ? reports.Read(sender.Player()) : []);

    public void CmdRequestReport(NetworkAdminProvider provider, uint reportId, ClientConnection sender)
    {
        // Null stands for a level too low as well as for no report from the desk; the panel is
        // told false in both cases.
        var report = Has(sender, Helper) ? reports.Read(sender.Player(), reportId) : null;
        provider.Server.TargetReport(report is not null, report ?? default);
    }

    /// <summary>
    /// The level is checked first, so for anyone below Helper the desk isn't asked at all. False
    /// means either that or a refusal by the desk; the next three commands work the same way.
    /// </summary>
    public void CmdUpdateReportStatus(NetworkAdminProvider provider, uint reportId, EReportStatus status, ClientConnection sender) =>
        provider.Server.TargetReportStatusUpdated(Has(sender, Helper) && reports.SetStatus(sender.Player(), reportId, status));

    public void CmdAssignReport(NetworkAdminProvider provider, uint reportId, ClientConnection sender) =>
        provider.Server.TargetReportAssigned(Has(sender, Helper) && reports.Assign(sender.Player(), reportId));

    public void CmdUnassignReport(NetworkAdminProvider provider, uint reportId, ClientConnection sender) =>
        provider.Server.TargetReportUnassigned(Has(sender, Helper) && reports.Unassign(sender.Player(), reportId));

    public void CmdReplyReport(NetworkAdminProvider provider, uint reportId, string message, ClientConnection sender) =>
        provider.Server.TargetReportReplied(Has(sender, Helper) && reports.Reply(sender.Player(), reportId, message));

    /// <summary>
    /// Takes Moderator, unlike the other report commands, and uses Allows, so the refused sender
    /// reads the reason besides getting false.
    /// </summary>
    public void CmdDeleteReport(NetworkAdminProvider provider, uint reportId, ClientConnection sender) =>
        provider.Server.TargetReportDeleted(Allows(sender, Moderator) && reports.Delete(sender.Player(), reportId));

    public void CmdSendAdminChat(NetworkAdminProvider provider, string text, ClientConnection sender)
    {
        // Only the sanitized text goes to the chat. If the level is too low or TrySanitize fails,
        // the message is dropped without an answer.
        if (Has(sender, Helper) && PlayerTextUtils.TrySanitize(text, PlayerTextUtils.StaffMessageMaxLength, out var clean))
            chat.Send(sender.Player(), clean);
    }

    public void CmdRequestAdminChat(NetworkAdminProvider provider, ClientConnection sender) =>
        provider.Server.TargetAdminChat(Has(sender, Helper) ? chat.Read() : []);

    /// <summary>
    /// Checks the level itself, so its callers may call it for anybody.
    /// </summary>
    private void TellVehicles(NetworkAdminProvider provider, ClientConnection sender) =>
        provider.Server.TargetVehicles(Has(sender, SeniorModerator) ? vehicles.Read() : []);

    /// <summary>For buttons that every level sees: those below read what it takes.</summary>
    private bool Allows(ClientConnection sender, EAdminLevel lowest)
    {
        if (Has(sender, lowest))
            return true;

        // Callers must not send a refusal of their own, or the sender would read two.
        chat.Answer(sender.Player(), EAdminCommandResult.Failure, ConsoleWords.Refuse(sender.Player(), lowest));
        return false;
    }

    /// <summary>
    /// Compares by the order of EAdminLevel, so a higher rank must have a higher value. The level
    /// is read at each call, not remembered from an earlier one.
    /// </summary>
    private static bool Has(ClientConnection sender, EAdminLevel lowest) => sender.Player().AdminLevel >= lowest;
}
