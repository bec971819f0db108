using System.Diagnostics.CodeAnalysis;

namespace Korvane.Game.Infrastructure.StateMachine;

public interface IStateMachine
{
    void Enter<TState>() where TState : class, IEnterableState;
    void Enter<TState, TPayload>(TPayload payload) where TState : class, IPayloadEnterableState<TPayload>;
    bool TryGetCurrentStateType([NotNullWhen(true)] out Type? stateType);
}

/// <summary>
/// One instance of each state, entered by its class. The old state's exit comes first, then the new one's entry, also
/// when both are the same. A state may enter the next one from within its own entry.
/// </summary>
public class StateMachine : IStateMachine
{
    /// <summary>Filled by the constructor of the derived class.</summary>
    protected Dictionary<Type, IState> States { get; } = [];

    /// <summary>Null until the first one is entered.</summary>
    protected IState? ActiveState { get; set; }

    public virtual bool TryGetCurrentStateType([NotNullWhen(true)] out Type? stateType) =>
        (stateType = ActiveState?.GetType()) is not null;

    public virtual void Enter<TState>() where TState : class, IEnterableState => ChangeState<TState>().Enter();

    public virtual void Enter<TState, TPayload>(TPayload payload) where TState : class, IPayloadEnterableState<TPayload> =>
        ChangeState<TState>().Enter(payload);

    protected virtual TState ChangeState<TState>() where TState : class, IState
    {
        (ActiveState as IExitableState)?.Exit();
        var state = GetState<TState>();
        ActiveState = state;
        return state;
    }

    protected TState GetState<TState>() where TState : class, IState => (TState)States[typeof(TState)];
}
