/*
 * Sends an administrator's questions and orders to the server and brings each answer to the
 * callback that waits for it. A request with an answer goes through Waits, which puts the callback
 * into the slot for its kind before the command is sent; the matching TargetRpc method then
 * completes that slot. Requests that share a slot displace each other, except for factions, which
 * queue up. Orders without an answer only check ClientActive(). Apart from this, the server sets
 * the level through a SyncVar and can push chat messages, spectating and flying to the client. No
 * rights are checked on the way out.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Logging;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <inheritdoc cref="INetworkAdminProvider"/>
public sealed partial class NetworkAdminProvider : NetworkComponent, INetworkAdminProvider
{
    /// <summary>In place of a faction: everybody may drive it.</summary>
    public const uint AllPlayersFractionId = uint.MaxValue;

    /// <summary>
    /// A PendingCallback hands over a single value, so answers with several parts are packed into a
    /// tuple here and unpacked in the request method.
    /// </summary>
    private readonly PendingCallback<(bool, AdminPlayerInfoData, AdminPlayerVehicleInfo[])> _playerInfo = new();
    private readonly PendingCallback<AdminPunishmentEntry[]> _punishments = new();
    private readonly PendingCallback<AdminPlayerVehicleInfo[]> _playerVehicles = new();
    /// <summary>
    /// Shared by ExecuteCommand and ExecuteConsoleCommand, so a console command sent while another
    /// command waits takes over its place.
    /// </summary>
    private readonly PendingCallback<EAdminCommandResult> _execute = new();
    private readonly PendingCallback<AdminTeleportCategoryInfo[]> _categories = new();
    private readonly PendingCallback<AdminTeleportPoint[]> _points = new();
    /// <summary>
    /// Shared by listing, spawning and despawning, which are all answered with a list of vehicles.
    /// A spawn sent right after a list request therefore takes the place of that request's
    /// callback.
    /// </summary>
    private readonly PendingCallback<AdminVehicleInfo[]> _vehicles = new();
    /// <summary>
    /// The one slot that is filled with Enqueue and not with Replace, so several askers can wait at
    /// once.
    /// </summary>
    private readonly PendingCallback<AdminFractionInfo[]> _fractions = new();
    private readonly PendingCallback<AdminBusinessInfo[]> _businesses = new();
    private readonly PendingCallback<ServerLogEntryDto[]> _logs = new();
    private readonly PendingCallback<AdminServerInfoData> _serverInfo = new();
    private readonly PendingCallback<AdminChatMessage[]> _chat = new();
    private readonly PendingCallback<AdminReportDto[]> _reports = new();
    private readonly PendingCallback<(bool, AdminReportDto)> _report = new();
    /// <summary>
    /// Five slots although the type is the same, because a bare bool doesn't tell what it answers.
    /// Assigning a report and replying to it can thus wait side by side.
    /// </summary>
    private readonly PendingCallback<bool> _status = new(), _assign = new(), _unassign = new(), _reply = new(), _delete = new();

    public event Action<EAdminLevel>? LevelChanged;
    public event Action<AdminChatMessage>? AdminChatReceived;

    /// <summary>
    /// A change calls OnLevelChanged, which raises LevelChanged. The setter is private, so other
    /// classes can only read the level.
    /// </summary>
    [SyncVar(nameof(OnLevelChanged))] public partial EAdminLevel Level { get; private set; }

    public bool IsAdmin => Level != EAdminLevel.None;

    /// <summary>
    /// Looked up anew on each use and null when the player has no state machine, so the handlers
    /// below check it first.
    /// </summary>
    private PlayerActionStateMachine? Actions => Object.Get<IPlayer>().ActionStateMachine;

    /// <summary>
    /// Compares the numbers behind the enum, so its members have to stay in order of rank. A level
    /// added out of order would change who passes.
    /// </summary>
    public bool HasLevel(EAdminLevel required) => Level >= required;

    public void RequestPlayerInfo(string query, Action<bool, AdminPlayerInfoData, AdminPlayerVehicleInfo[]>? callback)
    {
        // A null callback stays null and is not wrapped, as the wrapper would try to call it when
        // the answer comes. RequestReport does the same.
        if (Waits(_playerInfo, callback is null ? null : answer => callback(answer.Item1, answer.Item2, answer.Item3)))
            CmdRequestPlayerInfo(query);
    }

    public void RequestPunishmentHistory(uint characterId, Action<AdminPunishmentEntry[]>? callback)
    {
        if (Waits(_punishments, callback))
            CmdRequestPunishmentHistory(characterId);
    }

    public void SellPlayerVehicle(uint characterId, uint gid, Action<AdminPlayerVehicleInfo[]>? callback)
    {
        // Has a slot apart from the player info, though both answers hold vehicles, so a sale
        // doesn't displace a request for info that still waits.
        if (Waits(_playerVehicles, callback))
            CmdSellPlayerVehicle(characterId, gid);
    }

    public void TpVehicle(uint netId)
    {
        if (ClientActive())
            CmdTpVehicle(netId);
    }

    public void ExecuteCommand(string commandId, uint targetCharacterId, string[]? args, Action<EAdminCommandResult>? callback)
    {
        // The command takes no null array, so a command without arguments is sent with an empty
        // one.
        if (Waits(_execute, callback))
            CmdExecuteCommand(commandId, targetCharacterId, args ?? []);
    }

    public void ExecuteConsoleCommand(string input, Action<EAdminCommandResult>? callback)
    {
        if (Waits(_execute, callback))
            CmdExecuteConsoleCommand(input);
    }

    public void RequestTeleportCategories(Action<AdminTeleportCategoryInfo[]>? callback)
    {
        if (Waits(_categories, callback))
            CmdRequestTeleportCategories();
    }

    public void RequestTeleportPoints(EAdminTeleportCategory category, Action<AdminTeleportPoint[]>? callback)
    {
        if (Waits(_points, callback))
            CmdRequestTeleportPoints(category);
    }

    public void RequestVehicles(Action<AdminVehicleInfo[]>? callback)
    {
        if (Waits(_vehicles, callback))
            CmdRequestVehicles();
    }

    public void SpawnVehicle(uint modelId, Color color, uint fractionId, Action<AdminVehicleInfo[]>? callback)
    {
        if (Waits(_vehicles, callback))
            CmdSpawnVehicle(modelId, color, fractionId);
    }

    public void DespawnVehicle(uint netId, Action<AdminVehicleInfo[]>? callback)
    {
        if (Waits(_vehicles, callback))
            CmdDespawnVehicle(netId);
    }

    public void ChangeVehicleColor(uint netId, Color color)
    {
        // No slot is touched, so a list request that is waiting keeps its callback.
        if (ClientActive())
            CmdChangeVehicleColor(netId, color);
    }

    public void GotoVehicle(uint netId)
    {
        if (ClientActive())
            CmdGotoVehicle(netId);
    }

    public void RequestFractions(bool onlyGangs, Action<AdminFractionInfo[]>? callback)
    {
        if (!ClientActive())
            return;

        // If A, B and C ask in turn and B passes null, the queue holds A, an empty action and C.
        // Without the empty action B's answer would go to C. This relies on one answer for each
        // command, in the order they were sent.
        _fractions.Enqueue(callback ?? (static _ => { })); // each answer is for the oldest, also when it doesn't listen
        CmdRequestFractions(onlyGangs);
    }

    public void RequestBusinesses(bool onlyForSale, Action<AdminBusinessInfo[]>? callback)
    {
        if (Waits(_businesses, callback))
            CmdRequestBusinesses(onlyForSale);
    }

    public void RequestLogs(Action<ServerLogEntryDto[]>? callback)
    {
        if (Waits(_logs, callback))
            CmdRequestLogs();
    }

    public void RequestServerInfo(Action<AdminServerInfoData>? callback)
    {
        if (Waits(_serverInfo, callback))
            CmdRequestServerInfo();
    }

    public void RequestReports(Action<AdminReportDto[]>? callback)
    {
        if (Waits(_reports, callback))
            CmdRequestReports();
    }

    public void RequestReport(uint reportId, Action<bool, AdminReportDto>? callback)
    {
        if (Waits(_report, callback is null ? null : answer => callback(answer.Item1, answer.Item2)))
            CmdRequestReport(reportId);
    }

    public void UpdateReportStatus(uint reportId, EReportStatus status, Action<bool>? callback)
    {
        if (Waits(_status, callback))
            CmdUpdateReportStatus(reportId, status);
    }

    public void AssignReport(uint reportId, Action<bool>? callback)
    {
        if (Waits(_assign, callback))
            CmdAssignReport(reportId);
    }

    public void UnassignReport(uint reportId, Action<bool>? callback)
    {
        if (Waits(_unassign, callback))
            CmdUnassignReport(reportId);
    }

    public void ReplyReport(uint reportId, string message, Action<bool>? callback)
    {
        if (Waits(_reply, callback))
            CmdReplyReport(reportId, message);
    }

    public void DeleteReport(uint reportId, Action<bool>? callback)
    {
        if (Waits(_delete, callback))
            CmdDeleteReport(reportId);
    }

    public void SendAdminChat(string text)
    {
        if (ClientActive())
            CmdSendAdminChat(text);
    }

    public void RequestAdminChat(Action<AdminChatMessage[]>? callback)
    {
        if (Waits(_chat, callback))
            CmdRequestAdminChat();
    }

    /// <summary>False where nothing can be asked.</summary>
    private bool Waits<T>(PendingCallback<T> slot, Action<T>? callback)
    {
        // Checked before the slot is touched. Otherwise a question that is never sent would
        // displace a callback whose answer may still come.
        if (!ClientActive())
            return false;

        // Done even when the callback is null, so a request that doesn't listen still displaces
        // the earlier one. The caller sends its command only after this, so the answer can't come
        // before its callback is in place.
        slot.Replace(callback);
        return true;
    }

    [Command] private partial void CmdRequestPlayerInfo(string query);
    [Command] private partial void CmdRequestPunishmentHistory(uint characterId);
    [Command] private partial void CmdSellPlayerVehicle(uint characterId, uint gid);
    [Command] private partial void CmdTpVehicle(uint netId);
    [Command] private partial void CmdSendAdminChat(string text);
    [Command] private partial void CmdRequestAdminChat();
    [Command] private partial void CmdExecuteCommand(string commandId, uint targetCharacterId, string[] args);
    [Command] private partial void CmdExecuteConsoleCommand(string input);
    [Command] private partial void CmdRequestTeleportCategories();
    [Command] private partial void CmdRequestTeleportPoints(EAdminTeleportCategory category);
    [Command] private partial void CmdRequestVehicles();
    [Command] private partial void CmdSpawnVehicle(uint modelId, Color color, uint fractionId);
    [Command] private partial void CmdDespawnVehicle(uint netId);
    [Command] private partial void CmdChangeVehicleColor(uint netId, Color color);
    [Command] private partial void CmdGotoVehicle(uint netId);
    [Command] private partial void CmdRequestFractions(bool onlyGangs);
    [Command] private partial void CmdRequestBusinesses(bool onlyForSale);
    [Command] private partial void CmdRequestLogs();
    [Command] private partial void CmdRequestServerInfo();
    [Command] private partial void CmdRequestReports();
    [Command] private partial void CmdRequestReport(uint reportId);
    [Command] private partial void CmdUpdateReportStatus(uint reportId, EReportStatus status);
    [Command] private partial void CmdAssignReport(uint reportId);
    [Command] private partial void CmdUnassignReport(uint reportId);
    [Command] private partial void CmdReplyReport(uint reportId, string message);
    [Command] private partial void CmdDeleteReport(uint reportId);

    /// <summary>
    /// Packs the parts in the order in which RequestPlayerInfo takes them out again as Item1 to
    /// Item3.
    /// </summary>
    [TargetRpc] private void TargetPlayerInfo(bool found, AdminPlayerInfoData data, AdminPlayerVehicleInfo[] vehicles) => _playerInfo.Complete((found, data, vehicles));
    [TargetRpc] private void TargetPunishmentHistory(AdminPunishmentEntry[] entries) => _punishments.Complete(entries);
    [TargetRpc] private void TargetPlayerVehicles(AdminPlayerVehicleInfo[] vehicles) => _playerVehicles.Complete(vehicles);
    [TargetRpc] private void TargetExecuteResult(EAdminCommandResult result) => _execute.Complete(result);
    [TargetRpc] private void TargetAdminChat(AdminChatMessage[] messages) => _chat.Complete(messages);
    /// <summary>
    /// A single new message, raised as an event for whoever listens. It leaves _chat alone, which
    /// waits for the list that RequestAdminChat asked for.
    /// </summary>
    [TargetRpc] private void TargetPushAdminChat(AdminChatMessage message) => AdminChatReceived?.Invoke(message);
    [TargetRpc] private void TargetTeleportCategories(AdminTeleportCategoryInfo[] categories) => _categories.Complete(categories);
    [TargetRpc] private void TargetTeleportPoints(AdminTeleportPoint[] points) => _points.Complete(points);
    /// <summary>
    /// Serves three kinds of request and doesn't say which one it answers; the callback in the
    /// shared slot gets the list.
    /// </summary>
    [TargetRpc] private void TargetVehicles(AdminVehicleInfo[] vehicles) => _vehicles.Complete(vehicles);
    [TargetRpc] private void TargetFractions(AdminFractionInfo[] fractions) => _fractions.Complete(fractions);
    [TargetRpc] private void TargetBusinesses(AdminBusinessInfo[] businesses) => _businesses.Complete(businesses);
    [TargetRpc] private void TargetLogs(ServerLogEntryDto[] logs) => _logs.Complete(logs);
    [TargetRpc] private void TargetServerInfo(AdminServerInfoData info) => _serverInfo.Complete(info);
    [TargetRpc] private void TargetReports(AdminReportDto[] reports) => _reports.Complete(reports);
    [TargetRpc] private void TargetReport(bool found, AdminReportDto report) => _report.Complete((found, report));
    [TargetRpc] private void TargetReportStatusUpdated(bool success) => _status.Complete(success);
    [TargetRpc] private void TargetReportAssigned(bool success) => _assign.Complete(success);
    [TargetRpc] private void TargetReportUnassigned(bool success) => _unassign.Complete(success);
    [TargetRpc] private void TargetReportReplied(bool success) => _reply.Complete(success);
    [TargetRpc] private void TargetReportDeleted(bool success) => _delete.Complete(success);

    [TargetRpc]
    private void TargetBeginSpectateFollow(uint targetNetId)
    {
        if (Actions is not { } actions || !actions.TryGetState<SpectateState>(out var spectate))
            return;

        // The target is set before the state is entered, so spectating starts with someone to
        // follow. A player who spectates already only gets the new target and doesn't enter the
        // state a second time.
        spectate.SetTarget(targetNetId);
        if (!actions.CurrentStateIs(typeof(SpectateState)))
            actions.Enter<SpectateState>();
    }

    [TargetRpc]
    private void TargetStopSpectate()
    {
        // Does nothing unless the player is spectating, so a late message can't break off another
        // action. A motion state is tried first, and idle is entered only when none could be.
        if (Actions is { } actions && actions.CurrentStateIs(typeof(SpectateState)) && !actions.TryEnterMotionStates())
            actions.Enter<IdleState>();
    }

    [TargetRpc]
    private void TargetSetFly(bool enabled)
    {
        // Leaves when the state is already as wanted: true while in GodModeState, or false while
        // outside it. The second case matters, since switching off would otherwise push a player
        // out of some unrelated action.
        if (Actions is not { } actions || actions.CurrentStateIs(typeof(GodModeState)) == enabled)
            return;

        if (enabled)
            actions.Enter<GodModeState>();
        else
            actions.TryEnterMotionStates();
    }

    /// <summary>
    /// Listeners get the new level only; one that needs the old level has to remember it.
    /// </summary>
    private void OnLevelChanged(EAdminLevel old, EAdminLevel level) => LevelChanged?.Invoke(level);
}
