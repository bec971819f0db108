using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Logging;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>
/// What administrators see and do. The server decides who may; only the player's own client learns the level. Of two
/// requests of a kind only the newer one hears an answer.
/// </summary>
public interface INetworkAdminProvider : INetworkProvider
{
    bool IsAdmin { get; }
    EAdminLevel Level { get; }

    event Action<EAdminLevel>? LevelChanged;

    /// <summary>Somebody of the staff has written to the others.</summary>
    event Action<AdminChatMessage>? AdminChatReceived;

    bool HasLevel(EAdminLevel required);

    void RequestPlayerInfo(string query, Action<bool, AdminPlayerInfoData, AdminPlayerVehicleInfo[]>? callback);
    void RequestPunishmentHistory(uint characterId, Action<AdminPunishmentEntry[]>? callback);

    /// <summary>The answer lists what the character still has.</summary>
    void SellPlayerVehicle(uint characterId, uint gid, Action<AdminPlayerVehicleInfo[]>? callback);

    /// <summary>Brings a vehicle.</summary>
    void TpVehicle(uint netId);

    /// <param name="targetCharacterId">0 for a command that is about nobody.</param>
    void ExecuteCommand(string commandId, uint targetCharacterId, string[]? args, Action<EAdminCommandResult>? callback);

    void ExecuteConsoleCommand(string input, Action<EAdminCommandResult>? callback);
    void RequestTeleportCategories(Action<AdminTeleportCategoryInfo[]>? callback);
    void RequestTeleportPoints(EAdminTeleportCategory category, Action<AdminTeleportPoint[]>? callback);

    /// <summary>Those that the staff have made. This and the next two share their answer.</summary>
    void RequestVehicles(Action<AdminVehicleInfo[]>? callback);

    /// <param name="fractionId">0 for the admin alone, <see cref="NetworkAdminProvider.AllPlayersFractionId"/> for everybody.</param>
    void SpawnVehicle(uint modelId, Color color, uint fractionId, Action<AdminVehicleInfo[]>? callback);

    void DespawnVehicle(uint netId, Action<AdminVehicleInfo[]>? callback);
    void ChangeVehicleColor(uint netId, Color color);
    void GotoVehicle(uint netId);

    /// <summary>Here everybody who asks hears, in turn.</summary>
    void RequestFractions(bool onlyGangs, Action<AdminFractionInfo[]>? callback);

    void RequestBusinesses(bool onlyForSale, Action<AdminBusinessInfo[]>? callback);
    void RequestLogs(Action<ServerLogEntryDto[]>? callback);
    void RequestServerInfo(Action<AdminServerInfoData>? callback);
    void RequestReports(Action<AdminReportDto[]>? callback);
    void RequestReport(uint reportId, Action<bool, AdminReportDto>? callback);
    void UpdateReportStatus(uint reportId, EReportStatus status, Action<bool>? callback);
    void AssignReport(uint reportId, Action<bool>? callback);
    void UnassignReport(uint reportId, Action<bool>? callback);
    void ReplyReport(uint reportId, string message, Action<bool>? callback);
    void DeleteReport(uint reportId, Action<bool>? callback);
    void SendAdminChat(string text);
    void RequestAdminChat(Action<AdminChatMessage[]>? callback);
}
