/*
 * Takes a player's guard duty and wall repair requests to the server and brings the answers back
 * as events. A public request sends its command if ClientActive() holds and otherwise does
 * nothing, without telling the caller. OnGuard and GuardRequested are synced state that no request
 * here sets, so a caller must not expect them to change as soon as the method returns.
 */
using Korvane.Game.Meta.Fraction.Army;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Guard duty, and the repair of the army's walls.</summary>
public interface INetworkArmyFractionProvider : INetworkProvider
{
    /// <summary>The player stands at a post that the server has confirmed.</summary>
    bool OnGuard { get; }

    /// <summary>The player has asked for a post and has none yet.</summary>
    bool GuardRequested { get; }

    event Action? GuardPointRequested;
    event Action<GuardPostData>? GuardConfirmed;
    event Action<EGuardStopReason>? GuardStoped;

    void RequestRepairArmyWall(int index);
    void RequestGuardDuty();
    void LeaveGuardDuty();
    void SetGuardPoint(string pointId);
    void SetGuardReportCode(EGuardDutyCode code);
}

public sealed partial class NetworkArmyFractionProvider : NetworkComponent, INetworkArmyFractionProvider
{
    /// <summary>
    /// Raised only by the target calls at the end of the class and not repeated: who subscribes
    /// after an answer has come does not hear it.
    /// </summary>
    public event Action? GuardPointRequested;
    public event Action<GuardPostData>? GuardConfirmed;
    public event Action<EGuardStopReason>? GuardStoped;

    // In this order on the wire.
    [SyncVar] public partial bool OnGuard { get; private set; }
    [SyncVar] public partial bool GuardRequested { get; private set; }

    /// <summary>
    /// The index goes out as given, and no event here reports how the repair went.
    /// </summary>
    public void RequestRepairArmyWall(int index)
    {
        if (ClientActive())
            CmdRequestRepairArmyWall(index);
    }

    public void RequestGuardDuty()
    {
        if (ClientActive())
            CmdRequestGuardDuty();
    }

    public void LeaveGuardDuty()
    {
        if (ClientActive())
            CmdLeaveGuardDuty();
    }

    public void SetGuardPoint(string pointId)
    {
        if (ClientActive())
            CmdSetGuardPoint(pointId);
    }

    public void SetGuardReportCode(EGuardDutyCode code)
    {
        if (ClientActive())
            CmdSetGuardReportCode(code);
    }

    [Command] private partial void CmdRequestRepairArmyWall(int index);
    [Command] private partial void CmdRequestGuardDuty();
    [Command] private partial void CmdLeaveGuardDuty();
    [Command] private partial void CmdSetGuardPoint(string pointId);
    [Command] private partial void CmdSetGuardReportCode(EGuardDutyCode code);

    /// <summary>
    /// These three only raise events. They leave the synced flags alone, so a listener should take
    /// what it needs from the argument.
    /// </summary>
    [TargetRpc] private void TargetRequestGuardPoint() => GuardPointRequested?.Invoke();
    [TargetRpc] private void TargetConfirmGuardDuty(GuardPostData data) => GuardConfirmed?.Invoke(data);
    [TargetRpc] private void TargetStopGuard(EGuardStopReason reason) => GuardStoped?.Invoke(reason);
}
