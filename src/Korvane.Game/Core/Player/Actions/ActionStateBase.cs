using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>One thing that the local player can be doing. Others only see its animation state.</summary>
public abstract class ActionStateBase(ActionStateConfig config, IPlayer player, PlayerActionStateMachine machine)
    : StateBase(machine), IEnterableState
{
    public EAnimationState Type => config.Type;

    protected IPlayer Player => player;
    protected PlayerActionStateMachine Machine => machine;

    /// <summary>The world is as this action needs it.</summary>
    public virtual bool CheckConditions() => true;

    /// <summary>The server lets the player do it.</summary>
    public virtual bool CheckPossibility() => true;

    /// <summary>What follows what is said by the state that is left.</summary>
    public bool CanEnter() => CheckPossibility() && CheckConditions() && CheckTransitionFromCurrent();

    public abstract void Enter();

    private bool CheckTransitionFromCurrent() =>
        !machine.TryGetCurrentState(out var current) || current.AllowsNext(config.Type);

    private bool AllowsNext(EAnimationState type) => Array.IndexOf(config.Transitions, type) >= 0;
}

/// <summary>The same, with the animation state that shows it.</summary>
public abstract class ActionStateBase<TState> : ActionStateBase where TState : CharacterState
{
    protected ActionStateBase(ActionStateConfig config, IPlayer player, PlayerActionStateMachine machine)
        : base(config, player, machine)
    {
        AnimationState = player.Animation.StateMap.GetValueOrDefault(config.Type) as TState
            ?? throw new InvalidOperationException($"The body has no {typeof(TState).Name} for {config.Type}");
        AnimationState.InitializeOnLocalPlayer();
    }

    protected TState AnimationState { get; }

    /// <summary>Shows the animation, here and on all other machines.</summary>
    public override void Enter()
    {
        Player.Animation.AnimationStateMachine.ForceSetState(AnimationState);
        Player.SyncClientData.AnimationState = AnimationState.Type;
    }
}
