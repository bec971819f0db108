using Korvane.Game.Infrastructure.Update;

namespace Korvane.Game.Infrastructure.StateMachine;

public interface IState;

public interface IEnterableState : IState
{
    void Enter();
}

public interface IPayloadEnterableState<in TPayload> : IState
{
    void Enter(TPayload payload);
}

public interface IExitableState : IState
{
    void Exit();
}

/// <summary>Updated by the machine's owner while it is active.</summary>
public interface IUpdatableState : IUpdatable, IState;

/// <summary>A state that moves its machine on by itself.</summary>
public abstract class StateBase(IStateMachine stateMachine) : IState
{
    protected IStateMachine StateMachine => stateMachine;
}
