using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Quillon.Network;
using FishingAction = Korvane.Game.Core.Player.Actions.FishingState;

namespace Korvane.Game.Core.Fishing.System;

/// <summary>
/// What a player and the server tell each other about a fish. The server allows the cast, says when something bites, and
/// decides what it was; everybody else sees rod, line and float.
/// </summary>
public interface INetworkFishingSystem : INetworkSystem
{
    EInteractionState CurrentState { get; }

    /// <summary>On the player's own machine only.</summary>
    event Action<EInteractionState>? StateChanged;

    /// <summary>The fish's speed, the player's skill and the rod's item.</summary>
    event Action<float, byte, uint>? FishBit;

    /// <summary>The server ends it.</summary>
    event Action? StopRequested;

    void StartFishing(uint zoneId, uint triggerId);
    void WaitForFish(uint zoneId);
    void GiveUp();
    void SendResult(bool success);

    /// <summary>Empty lets the player walk again.</summary>
    void ChangeStateType(EInteractionState state);
}

/// <inheritdoc cref="INetworkFishingSystem"/>
public sealed partial class NetworkFishingSystem : NetworkComponent, INetworkFishingSystem
{
    private FishingState? _body; // null where players have none

    public NetworkFishingSystem() => SyncDirection = SyncDirection.ClientToServer;

    [SyncVar(nameof(OnStateTypeChanged))] public partial EInteractionState CurrentState { get; private set; }

    public event Action<EInteractionState>? StateChanged;
    public event Action<float, byte, uint>? FishBit;
    public event Action? StopRequested;

    private PlayerActionStateMachine? Actions => Object.Get<IPlayer>().ActionStateMachine;

    public void StartFishing(uint zoneId, uint triggerId) => CmdStartFishing(zoneId, triggerId);
    public void WaitForFish(uint zoneId) => CmdStartMinigame(zoneId);
    public void GiveUp() => CmdClearWaitMinigameSource();
    public void SendResult(bool success) => CmdMinigameResult(success);

    public void ChangeStateType(EInteractionState state)
    {
        if (CurrentState == state)
            return;

        if (state == EInteractionState.Empty && Actions is { } actions && actions.CurrentStateIs(typeof(FishingAction)))
            actions.TryEnterMotionStates(); // which the body reports
        if (CurrentState == state)
            return;

        CurrentState = state;
        Show();
        StateChanged?.Invoke(state);
    }

    protected override void OnStartClient()
    {
        _body = Object.Find<FishingState>();
        _body?.Entered += Show;
        _body?.Disabled += OnFishingStateDisabled;
        Show();
    }

    [Command] private partial void CmdStartFishing(uint zoneId, uint triggerId);
    [Command] private partial void CmdClearWaitMinigameSource();
    [Command] private partial void CmdStartMinigame(uint zoneId);
    [Command] private partial void CmdMinigameResult(bool success);

    [TargetRpc]
    private void TargetSetCastRodState()
    {
        if (Actions is not { } actions || !actions.CanEnter<FishingAction>())
        {
            CmdClearWaitMinigameSource(); // the player has jumped or been hit meanwhile
            return;
        }

        CurrentState = EInteractionState.CastFishingRod;
        actions.Enter<FishingAction>();
        StateChanged?.Invoke(CurrentState);
    }

    [TargetRpc]
    private void TargetStartMinigame(float fishSpeed, byte skillLevel, uint rodId)
    {
        if (CurrentState == EInteractionState.Idle)
            FishBit?.Invoke(fishSpeed, skillLevel, rodId);
        else
            CmdMinigameResult(false); // given up at the very moment of the bite
    }

    [TargetRpc]
    private void TargetStopFishing()
    {
        StopRequested?.Invoke();
        ChangeStateType(EInteractionState.Empty);
    }

    private void OnStateTypeChanged(EInteractionState old, EInteractionState state) => Show();

    private void Show()
    {
        var playback = _body?.SetSubState(CurrentState == EInteractionState.Pull ? EInteractionState.StartPull : CurrentState);
        if (CurrentState == EInteractionState.Pull)
            playback?.Ended = KeepPulling;
        else if (IsLocalPlayer && CurrentState == EInteractionState.CastFishingRod)
            playback?.Ended = OnCast;
    }

    private void KeepPulling()
    {
        if (CurrentState == EInteractionState.Pull)
            _body?.SetSubState(EInteractionState.Pull);
    }

    private void OnCast()
    {
        if (CurrentState == EInteractionState.CastFishingRod) // the clip ends while it fades into something else
            ChangeStateType(EInteractionState.Idle);
    }

    private void OnFishingStateDisabled()
    {
        if (!IsLocalPlayer || CurrentState == EInteractionState.Empty)
            return;

        CurrentState = EInteractionState.Empty;
        StateChanged?.Invoke(CurrentState);
    }
}
