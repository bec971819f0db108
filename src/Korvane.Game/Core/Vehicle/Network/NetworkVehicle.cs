/*
 * Holds the synced state of a vehicle and turns its changes into events for the rest of the
 * client. A synced property with a hook calls it with the old and the new value, and the hook
 * passes on only the new one. Requests go the other way as commands, and the honk comes back as a
 * client call instead of a synced property.
 */
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>What the server decides about a vehicle, and its owner's report that it sinks.</summary>
public partial class NetworkVehicle : NetworkComponent
{
    /// <summary>The number in its papers, not the one of the network object.</summary>
    [SyncVar] public partial uint Id { get; private set; }

    /// <summary>0 for private vehicles.</summary>
    [SyncVar] public partial uint FractionId { get; private set; }

    [SyncVar(nameof(OnEngineStateChanged))] public partial bool IsEngineRunning { get; private set; }
    [SyncVar(nameof(OnLockStateChanged))] public partial bool IsLocked { get; private set; }
    [SyncVar(nameof(OnEmergencyStateChanged))] public partial bool IsEmergencyLightsActive { get; private set; }
    [SyncVar(nameof(OnInventoryLockStateChanged))] public partial bool IsInventoryLocked { get; private set; }
    /// <summary>
    /// True means locked, although the hook is named after opening. HoodLockedStateChanged passes
    /// the same value on, not its opposite.
    /// </summary>
    [SyncVar(nameof(OnHoodOpenedStateChanged))] public partial bool IsHoodLocked { get; private set; }
    [SyncVar(nameof(OnDriftModeChanged))] public partial bool IsDriftModeActive { get; private set; }
    [SyncVar(nameof(OnSunkenChanged))] public partial bool IsSunken { get; private set; }

    /// <summary>As long as the driver leans on the horn.</summary>
    public bool IsHonking { get; private set; }

    public bool HasFraction => FractionId != 0;

    /// <summary>
    /// Tells of changes only. Whoever subscribes late has to read the property as well, as
    /// Motorcycle does with IsEngineRunning when its model stands.
    /// </summary>
    public event Action<bool>? EngineStateChanged;
    public event Action<bool>? LockStateChanged;
    public event Action<bool>? EmergencyStateChanged;
    public event Action<bool>? InventoryLockStateChanged;
    public event Action<bool>? HoodLockedStateChanged;
    public event Action<bool>? DriftModeChanged;
    public event Action<bool>? SunkenChanged;
    public event Action? ClientStarted;
    public event Action? ClientStopped;

    /// <summary>False, and nothing sent, on a client that doesn't own the vehicle.</summary>
    public bool TrySendSinkToServer(bool isActive)
    {
        if (!IsOwned)
            return false;

        // True means that the request was sent, not that the vehicle has sunk. IsSunken isn't
        // touched here, so wait for SunkenChanged to learn the outcome.
        CmdSink(isActive);
        return true;
    }

    protected override void OnStartClient() => ClientStarted?.Invoke();

    protected override void OnStopClient() => ClientStopped?.Invoke();

    [Command] public partial void CmdHonk(bool isHonking);
    [Command] private partial void CmdSink(bool isActive);

    /// <summary>
    /// Sets a plain property, with no event and no hook, so whoever needs the horn has to look at
    /// IsHonking again and again.
    /// </summary>
    [ClientRpc] private void RpcHonk(bool isHonking) => IsHonking = isHonking;

    private void OnEngineStateChanged(bool before, bool now) => EngineStateChanged?.Invoke(now);
    private void OnLockStateChanged(bool before, bool now) => LockStateChanged?.Invoke(now);
    private void OnEmergencyStateChanged(bool before, bool now) => EmergencyStateChanged?.Invoke(now);
    private void OnInventoryLockStateChanged(bool before, bool now) => InventoryLockStateChanged?.Invoke(now);
    private void OnHoodOpenedStateChanged(bool before, bool now) => HoodLockedStateChanged?.Invoke(now);
    private void OnDriftModeChanged(bool before, bool now) => DriftModeChanged?.Invoke(now);
    private void OnSunkenChanged(bool before, bool now) => SunkenChanged?.Invoke(now);
}
