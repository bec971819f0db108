using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Skills;
using Korvane.Game.Meta.Work;

namespace Korvane.Game.Core.Teleport;

/// <summary>Where a player is and what for: interiors, jail, duty, teleports, and requests that belong to no feature.</summary>
public interface INetworkCommonProvider : INetworkProvider
{
    /// <summary>The server moves the local player: where to, and whether the vehicle comes along.</summary>
    event Action<PointData, bool>? TeleportStarted;

    /// <summary>Of the local player, like the next one.</summary>
    event Action<InteriorData>? InteriorChanged;

    event Action<DemorganState>? DemorganChanged;

    /// <summary>Of any player.</summary>
    event Action<WorkData>? WorkDataChanged;

    /// <summary>An administrator, named here, wants the player to choose another name.</summary>
    event Action<string>? NicknameChangeRequested;

    /// <summary>The local player has a new name.</summary>
    event Action<string>? OwnNicknameChanged;

    /// <summary>The place that an arrow points at; null for none.</summary>
    event Action<Vector3?>? PointerChanged;

    /// <summary>The place that the way on the map leads to; null for none.</summary>
    event Action<Vector3?>? NavigationPathChanged;

    InteriorData CurrentInterior { get; }
    DemorganState Demorgan { get; }
    WorkData WorkData { get; }
    bool IsWorking { get; }
    EWorkType WorkType { get; }
    EPlayerProp HandItem { get; }

    void TeleportEnded();
    void RequestTeleportToPoint(Vector3 position, Vector3 rotation);
    void TeleportToOrderId(uint orderId);
    void RequestUnstuck();
    void SendToDemorgan(uint targetCharacterId, float durationSeconds, string reason);
    void ReleaseFromDemorgan(uint targetCharacterId);
    void SetPlayerSkillLevel(uint targetCharacterId, ESkillType skillType, int level);
    void SetPlayerSkillProgress(uint targetCharacterId, ESkillType skillType, long progress);
    void EnableCarMegaphone(bool isEnabled);
    void SubmitNewNickname(string firstName, string lastName);

    /// <summary>A newer report takes the place of one that has no answer yet; its caller never hears.</summary>
    void SubmitReport(string message, Action<EReportSubmitResult> callback);
}
