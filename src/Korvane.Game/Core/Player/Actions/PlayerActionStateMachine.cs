using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.Infrastructure.Update;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>
/// Decides what the local player is doing, and what may follow. Entering asks nobody: whoever needs the rules asks
/// <see cref="CanEnter{TState}"/> first. A state may enter the next from within its own entry or tick.
/// </summary>
public sealed class PlayerActionStateMachine(IPlayer player, PlayerActionStateMachineConfig config) : StateMachine, IUpdatable
{
    private static readonly Type[] Calm = [typeof(IdleState), typeof(StartLocomotionState), typeof(LocomotionState), typeof(EndLocomotionState)];

    private ActionStateBase[]? _motionStates; // looked up when first needed: by then all states are there

    /// <summary>After every entry, with the class of the state.</summary>
    public event Action<Type>? Changed;

    public IPlayer Player => player;
    public PlayerActionStateMachineConfig Config => config;

    /// <summary>Stands or walks. Anything else needs the whole body.</summary>
    public bool IsCalm => Array.Exists(Calm, CurrentStateIs);

    /// <summary>Calm, and neither carries a load nor eats, calls or waves.</summary>
    public bool HasFreeHands => IsCalm && player.SyncClientData is { CarryState: ECarryState.None, AdditiveAnimationId: null or "" };

    private ActionStateBase[] MotionStates =>
        _motionStates ??= [.. config.MotionStates.Select(type => (ActionStateBase)States[type])];

    public override void Enter<TState>()
    {
        base.Enter<TState>();
        Changed?.Invoke(typeof(TState));
    }

    public override void Enter<TState, TPayload>(TPayload payload)
    {
        base.Enter<TState, TPayload>(payload);
        Changed?.Invoke(typeof(TState));
    }

    public void Enter(ActionStateBase state)
    {
        (ActiveState as IExitableState)?.Exit();
        ActiveState = state;
        state.Enter();
        Changed?.Invoke(state.GetType());
    }

    public bool CanEnter<TState>() where TState : ActionStateBase => GetState<TState>().CanEnter();

    /// <summary>Without asking what the player may do, and what is active.</summary>
    public bool CheckConditions<TState>() where TState : ActionStateBase => GetState<TState>().CheckConditions();

    public bool TryGetState<TState>([NotNullWhen(true)] out TState? state) where TState : class, IState =>
        (state = States.GetValueOrDefault(typeof(TState)) as TState) is not null;

    public bool TryGetCurrentState([NotNullWhen(true)] out ActionStateBase? state) =>
        (state = ActiveState as ActionStateBase) is not null;

    public bool CurrentStateIs(Type type) => ActiveState?.GetType() == type;

    /// <summary>Back to ordinary movement: the first other state of the list that may be entered.</summary>
    public bool TryEnterMotionStates()
    {
        foreach (var state in MotionStates)
        {
            if (state == ActiveState || !state.CanEnter())
                continue;

            Enter(state);
            return true;
        }

        return false;
    }

    /// <summary>Catches an edge within reach, whatever may follow what.</summary>
    public bool TryGrabEdge()
    {
        if (!TryGetState<ParkourState>(out var parkour) || !parkour.CanParkourGrab)
            return false;

        Enter(parkour);
        return true;
    }

    public void BatchedUpdate() => (ActiveState as IUpdatableState)?.BatchedUpdate();

    internal void Add(ActionStateBase state) => States.Add(state.GetType(), state);
}
