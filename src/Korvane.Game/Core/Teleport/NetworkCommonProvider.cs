/*
 * Carries a player's state and requests between client and server: interior, jail, work,
 * teleports, nickname and reports. Calls from the game go out as commands. What comes back arrives
 * either as synced values, whose hooks raise events, or as target calls, which raise events or
 * complete the pending report. When the client starts, an object with prop slots also gets a
 * visual for the item in its hand, and a remote player is entered among the nearby ones until the
 * client stops.
 */
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.RequestInject;
using Korvane.Game.Meta.Players;
using Korvane.Game.Meta.Skills;
using Korvane.Game.Meta.Work;
using Quillon.Network;

namespace Korvane.Game.Core.Teleport;

/// <inheritdoc cref="INetworkCommonProvider"/>
public sealed partial class NetworkCommonProvider : NetworkComponent, INetworkCommonProvider
{
    private readonly PendingCallback<EReportSubmitResult> _report = new();
    private NearbyPlayersService? _nearby; // null where nobody looks
    private PlayerPropVisual? _handItem; // like the neighbours

    public event Action<PointData, bool>? TeleportStarted;
    public event Action<InteriorData>? InteriorChanged;
    public event Action<DemorganState>? DemorganChanged;
    public event Action<WorkData>? WorkDataChanged;
    public event Action<string>? NicknameChangeRequested;
    public event Action<string>? OwnNicknameChanged;
    public event Action<Vector3?>? PointerChanged;
    public event Action<Vector3?>? NavigationPathChanged;

    // In this order on the wire.
    [SyncVar(nameof(OnChangeInterior))] public partial InteriorData CurrentInterior { get; private set; }
    [SyncVar(nameof(OnChangeDemorgan))] public partial DemorganState Demorgan { get; private set; }
    [SyncVar(nameof(OnWorkDataChanged))] public partial WorkData WorkData { get; private set; }

    public bool IsWorking => WorkData.IsWorking;
    public EWorkType WorkType => WorkData.WorkType;
    /// <summary>
    /// Kept in SyncDataFromServer on the same object; this only reads it there.
    /// </summary>
    public EPlayerProp HandItem => Object.Get<IPlayer>().SyncDataFromServer.HandItem;

    /// <summary>
    /// OnStartClient relies on this having run when RequestInject returns, as it uses the service
    /// right after. It asks for no injection for the local player.
    /// </summary>
    public void Construct(NearbyPlayersService nearby) => _nearby = nearby;

    public void TeleportEnded() => CmdTeleportEnded();
    public void RequestTeleportToPoint(Vector3 position, Vector3 rotation) => CmdTeleportToPoint(position, rotation);
    public void TeleportToOrderId(uint orderId) => CmdTeleportToOrderId(orderId);
    public void RequestUnstuck() => CmdRequestUnstuck();
    public void EnableCarMegaphone(bool isEnabled) => CmdEnableCarMegaphone(isEnabled);
    public void SubmitNewNickname(string firstName, string lastName) => CmdSubmitNewNickname(firstName, lastName);
    public void ReleaseFromDemorgan(uint targetCharacterId) => CmdReleaseFromDemorgan(targetCharacterId);

    public void SendToDemorgan(uint targetCharacterId, float durationSeconds, string reason) =>
        CmdSendToDemorgan(targetCharacterId, durationSeconds, reason);

    public void SetPlayerSkillLevel(uint targetCharacterId, ESkillType skillType, int level) =>
        CmdSetPlayerSkillLevel(targetCharacterId, skillType, level);

    public void SetPlayerSkillProgress(uint targetCharacterId, ESkillType skillType, long progress) =>
        CmdSetPlayerSkillProgress(targetCharacterId, skillType, progress);

    public void SubmitReport(string message, Action<EReportSubmitResult> callback)
    {
        // Without an active client the report is dropped and the callback isn't called, so a
        // caller can't count on an answer.
        if (!ClientActive())
            return;

        // Stored before the command goes out, so that the callback is in place however soon the
        // answer comes.
        _report.Replace(callback);
        CmdSubmitReport(message);
    }

    protected override void OnStartClient()
    {
        // Without prop slots nothing below happens: no item is shown, and the player isn't entered
        // among the nearby ones.
        if (Object.Find<PlayerPropSlots>() is not { } hands)
            return;

        // Made before the subscription, since ShowHandItem uses it without a null check.
        _handItem = new PlayerPropVisual(hands);
        var state = Object.Get<SyncDataFromServer>();
        state.HandItemChanged += ShowHandItem;
        // An item that is in the hand already raises no change for this new handler, so it is
        // shown once by hand.
        ShowHandItem(state.HandItem);
        // The item in the hand concerns every player, the rest only the others: the local player
        // is not their own neighbour.
        if (IsLocalPlayer)
            return;

        RequestInjectUtils.RequestInject(this);
        _nearby!.Add(Object.Get<IPlayer>());
    }

    protected override void OnStopClient()
    {
        // Entered as a player, but removed by NetId. The null checks cover a start that returned
        // early, and taking off a handler that was never added does nothing.
        _nearby?.Remove(NetId);
        _handItem?.Dispose();
        Object.Get<SyncDataFromServer>().HandItemChanged -= ShowHandItem;
    }

    private void ShowHandItem(EPlayerProp item)
    {
        // The holding service and the visual must hear of the same item, so both the first showing
        // and later changes come through here.
        Object.Get<IPlayer>().HoldingService.SetHandItem(item);
        _handItem!.Set(item);
    }

    /// <summary>
    /// RequiresOwner isn't switched off for these commands, as it is in SkySystem. Where somebody
    /// else is meant, a character id names them.
    /// </summary>
    [Command] private partial void CmdSendToDemorgan(uint targetCharacterId, float durationSeconds, string reason);
    [Command] private partial void CmdReleaseFromDemorgan(uint targetCharacterId);
    [Command] private partial void CmdSetPlayerSkillLevel(uint targetCharacterId, ESkillType skillType, int level);
    [Command] private partial void CmdSetPlayerSkillProgress(uint targetCharacterId, ESkillType skillType, long progress);
    [Command] private partial void CmdTeleportEnded();
    [Command] private partial void CmdTeleportToOrderId(uint orderId);
    [Command] private partial void CmdTeleportToPoint(Vector3 position, Vector3 rotation);
    [Command] private partial void CmdRequestUnstuck();
    [Command] private partial void CmdEnableCarMegaphone(bool isEnabled);
    [Command] private partial void CmdSubmitReport(string message);
    [Command] private partial void CmdSubmitNewNickname(string firstName, string lastName);

    [TargetRpc] private void TargetBeginTeleport(PointData targetPoint, bool withVehicle) => TeleportStarted?.Invoke(targetPoint, withVehicle);
    /// <summary>
    /// Setting and removing are two calls on the wire but one event here, with null for removal.
    /// The pointer below works likewise.
    /// </summary>
    [TargetRpc] private void TargetSetNavigationMarkerPath(Vector3 position) => NavigationPathChanged?.Invoke(position);
    [TargetRpc] private void TargetRemoveNavigationMarkerPath() => NavigationPathChanged?.Invoke(null);
    [TargetRpc] private void TargetSetPointer(Vector3 position) => PointerChanged?.Invoke(position);
    [TargetRpc] private void TargetRemovePointer() => PointerChanged?.Invoke(null);
    [TargetRpc] private void TargetReportSubmitted(EReportSubmitResult result) => _report.Complete(result);
    [TargetRpc] private void TargetRequestNicknameChange(string adminNickname) => NicknameChangeRequested?.Invoke(adminNickname);
    [TargetRpc] private void TargetUpdateOwnNickname(string nickname) => OwnNicknameChanged?.Invoke(nickname);

    private void OnChangeInterior(InteriorData old, InteriorData interior)
    {
        // The value is synced on the objects of other players too. Without this check, a neighbour
        // who enters a room would be announced as if the local player had.
        if (IsLocalPlayer)
            InteriorChanged?.Invoke(interior);
    }

    private void OnChangeDemorgan(DemorganState old, DemorganState state)
    {
        if (IsLocalPlayer)
            DemorganChanged?.Invoke(state);
    }

    /// <summary>
    /// Raised for any player, and the event doesn't say whose data it is; a listener has to know
    /// which provider it subscribed to.
    /// </summary>
    private void OnWorkDataChanged(WorkData old, WorkData data) => WorkDataChanged?.Invoke(data);
}
