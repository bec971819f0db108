/*
 * Carries what a player's own machine reports, and turns each arriving change into an event. The
 * owner sets the properties; on the receiving side a value first passes the method named as its
 * Check, then the hook named beside it raises the matching event. Variables without a hook raise
 * nothing and have to be read when needed. For players of other machines, NetworkPlayerBehaviour
 * subscribes to the animation events here and passes state changes on to StateReplay.
 */
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Weapon.System;
using Quillon.Network;
using VehicleState = Korvane.Game.Core.Player.States.VehicleState.VehicleState;

namespace Korvane.Game.Core.Player.Network;

/// <summary>
/// What the owner's machine decides. All others check each value before anybody sees it. The order of the variables is
/// protocol.
/// </summary>
public sealed partial class SyncDataFromClient : NetworkComponent, ISyncDataFromClient
{
    /// <summary>
    /// The ids start empty, not null, because ShowAdditive reads the length of AdditiveAnimationId
    /// as soon as another player starts on a client.
    /// </summary>
    public SyncDataFromClient()
    {
        SyncDirection = SyncDirection.ClientToServer;
        (isJumpAvailable, ScriptedAnimationId, AdditiveAnimationId) = (true, "", "");
    }

    public event Action<byte>? MeleeCombatChanged;
    /// <summary>
    /// Passes old and new, since StateReplay delays a change only when both states are steps and
    /// otherwise shows it at once.
    /// </summary>
    public event Action<EAnimationState, EAnimationState>? AnimationStateChanged;
    public event Action<string>? ScriptedAnimationChanged;
    public event Action<string>? AdditiveAnimationChanged;
    public event Action<VehicleState.SyncData>? VehicleStateChanged;
    public event Action<EWeaponAnimationStateType, EWeaponAnimationStateType>? WeaponStateTypeChanged;
    public event Action<bool>? ObstacleDetectedChanged;
    public event Action<EItemState>? ItemStateChanged;
    public event Action<ECarryState>? CarryStateChanged;
    public event Action<EActiveRagdollAnimation>? RagdollAnimationChanged;
    public event Action<ESwimmingState>? SwimmingStateChanged;

    /// <summary>
    /// Directions no longer than 1 pass unchanged, so a half-pushed stick keeps its strength.
    /// Longer ones are cut to length 1: (3, 0, 4) is divided by 4, then normalized to (0.6, 0,
    /// 0.8). A component that is not finite makes the whole vector zero.
    /// </summary>
    [SyncVar(Check = nameof(CheckDirection))] public partial Vector3 MovementDirection { get; set; }
    /// <summary>
    /// Kept within 0 to 100: 130 becomes 100, while -5 and NaN become 0.
    /// </summary>
    [SyncVar(Check = nameof(CheckForwardSpeed))] public partial float ForwardSpeed { get; set; }
    [SyncVar(Check = nameof(CheckForwardSpeed))] public partial float DesiredForwardSpeed { get; set; }
    [SyncVar] public partial bool isJumpAvailable { get; set; }
    [SyncVar] public partial bool IsGrounded { get; set; }
    [SyncVar] public partial bool IsJumping { get; set; }
    [SyncVar] public partial bool IsSwimming { get; set; }
    [SyncVar(Check = nameof(CheckTurn))] public partial int TurnDirection { get; set; }
    /// <summary>
    /// Keeps its sign, unlike the forward speeds: -250 becomes -200.
    /// </summary>
    [SyncVar(Check = nameof(CheckVerticalSpeed))] public partial float VerticalSpeed { get; set; }
    [SyncVar(Check = nameof(CheckEnum))] public partial EParkourType ParkourType { get; set; }
    /// <summary>
    /// An id above 31 becomes 0, not 31.
    /// </summary>
    [SyncVar(nameof(OnMeleeCombat), Check = nameof(CheckMeleeCombat))] public partial byte MeleeCombatAnimationId { get; set; }
    /// <summary>
    /// Private so that other classes must go through AnimationState, whose setter also tells the
    /// owner's listeners.
    /// </summary>
    [SyncVar(nameof(OnAnimationState), Check = nameof(CheckEnum))] private partial EAnimationState SharedAnimationState { get; set; }
    /// <summary>
    /// An id of more than 64 characters is dropped for an empty one, not shortened.
    /// </summary>
    [SyncVar(nameof(OnScriptedAnimation), Check = nameof(CheckId))] public partial string ScriptedAnimationId { get; set; }
    [SyncVar(nameof(OnAdditiveAnimation), Check = nameof(CheckId))] public partial string AdditiveAnimationId { get; set; }
    /// <summary>
    /// State and animation id are checked separately, so a bad id does not cost the state.
    /// </summary>
    [SyncVar(nameof(OnVehicleState), Check = nameof(CheckVehicle))] public partial VehicleState.SyncData VehicleStateData { get; set; }
    /// <summary>
    /// The check is a range from None to Reload, so it depends on the order of the enum: a member
    /// inserted between them would be let through.
    /// </summary>
    [SyncVar(nameof(OnWeaponState), Check = nameof(CheckWeapon))] public partial EWeaponAnimationStateType WeaponAnimationState { get; set; }
    [SyncVar(nameof(OnObstacle))] private partial bool SharedObstacle { get; set; }
    [SyncVar(nameof(OnItemState), Check = nameof(CheckEnum))] public partial EItemState CarryItemState { get; set; }
    [SyncVar(nameof(OnCarryState), Check = nameof(CheckEnum))] public partial ECarryState CarryState { get; set; }
    [SyncVar(nameof(OnRagdollAnimation), Check = nameof(CheckEnum))] private partial EActiveRagdollAnimation SharedRagdollAnimation { get; set; }
    [SyncVar(nameof(OnSwimmingState), Check = nameof(CheckEnum))] public partial ESwimmingState SwimmingState { get; set; }
    [SyncVar] public partial bool IsMicrophoneEnabled { get; set; }

    // These three are also heard on the owner's machine, with each set.

    public EAnimationState AnimationState
    {
        get => SharedAnimationState;
        set
        {
            // Read before the write, or listeners would get the new state twice and StateReplay
            // would misjudge the change.
            var old = SharedAnimationState;
            SharedAnimationState = value;
            AnimationStateChanged?.Invoke(old, value);
        }
    }

    public bool IsObstacleDetected
    {
        get => SharedObstacle;
        set
        {
            // Stored before the event, so a listener that reads the property sees the new value.
            // Nothing compares it with the old one: setting true twice raises the event twice.
            SharedObstacle = value;
            ObstacleDetectedChanged?.Invoke(value);
        }
    }

    public EActiveRagdollAnimation RagdollAnimation
    {
        get => SharedRagdollAnimation;
        set
        {
            SharedRagdollAnimation = value;
            RagdollAnimationChanged?.Invoke(value);
        }
    }

    private void OnMeleeCombat(byte old, byte id) => MeleeCombatChanged?.Invoke(id);
    /// <summary>
    /// Raises the same event as the AnimationState setter, so a listener need not know whether the
    /// change was made here or arrived.
    /// </summary>
    private void OnAnimationState(EAnimationState old, EAnimationState state) => AnimationStateChanged?.Invoke(old, state);
    private void OnScriptedAnimation(string old, string id) => ScriptedAnimationChanged?.Invoke(id);
    private void OnAdditiveAnimation(string old, string id) => AdditiveAnimationChanged?.Invoke(id);
    private void OnVehicleState(VehicleState.SyncData old, VehicleState.SyncData state) => VehicleStateChanged?.Invoke(state);
    private void OnWeaponState(EWeaponAnimationStateType old, EWeaponAnimationStateType state) => WeaponStateTypeChanged?.Invoke(old, state);
    private void OnObstacle(bool old, bool isDetected) => ObstacleDetectedChanged?.Invoke(isDetected);
    private void OnItemState(EItemState old, EItemState state) => ItemStateChanged?.Invoke(state);
    private void OnCarryState(ECarryState old, ECarryState state) => CarryStateChanged?.Invoke(state);
    private void OnRagdollAnimation(EActiveRagdollAnimation old, EActiveRagdollAnimation pose) => RagdollAnimationChanged?.Invoke(pose);
    private void OnSwimmingState(ESwimmingState old, ESwimmingState state) => SwimmingStateChanged?.Invoke(state);
}
