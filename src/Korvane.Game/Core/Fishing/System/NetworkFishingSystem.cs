using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Quillon.Network;
using FishingAction = Korvane.Game.Core.Player.Actions.FishingState;

namespace Korvane.Game.Core.Fishing.System;

/// <summary>A player casts a line when the server says so, and waits; the others see it.</summary>
public interface INetworkFishingSystem : INetworkSystem;

/// <inheritdoc cref="INetworkFishingSystem"/>
public sealed partial class NetworkFishingSystem : NetworkComponent, INetworkFishingSystem
{
    private FishingState? _body; // null where players have none

    public NetworkFishingSystem() => SyncDirection = SyncDirection.ClientToServer;

    [SyncVar(nameof(OnStateTypeChanged))] public partial EInteractionState CurrentState { get; private set; }

    private PlayerActionStateMachine? Actions => Object.Get<IPlayer>().ActionStateMachine;

    protected override void OnStartClient()
    {
        _body = Object.Find<FishingState>();
        _body?.Entered += Show;
        _body?.Disabled += OnFishingStateDisabled;
        Show();
    }

    [TargetRpc]
    private void TargetSetCastRodState()
    {
        if (Actions is not { } actions || !actions.CanEnter<FishingAction>())
            return;

        CurrentState = EInteractionState.CastFishingRod;
        actions.Enter<FishingAction>();
    }

    [TargetRpc]
    private void TargetStopFishing()
    {
        if (Actions is { } actions && actions.CurrentStateIs(typeof(FishingAction)))
            actions.TryEnterMotionStates();
    }

    private void OnStateTypeChanged(EInteractionState old, EInteractionState state) => Show();

    private void Show()
    {
        if (_body?.SetSubState(CurrentState) is { } playback && IsLocalPlayer && CurrentState == EInteractionState.CastFishingRod)
            playback.Ended = OnCast;
    }

    private void OnCast()
    {
        if (CurrentState != EInteractionState.CastFishingRod)
            return; // the clip ends while it fades into something else

        CurrentState = EInteractionState.Idle;
        Show();
    }

    private void OnFishingStateDisabled()
    {
        if (IsLocalPlayer)
            CurrentState = EInteractionState.Empty;
    }
}
