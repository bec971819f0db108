using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Maths;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>One thing that the local player can be doing. Others only see its animation state.</summary>
public abstract class ActionStateBase(PlayerActionStateMachine machine, EAnimationState type) : StateBase(machine), IEnterableState
{
    private const float MinInput = 1e-10f;

    private readonly ActionStateConfig _config = machine.Config.GetConfigFor(type);

    public EAnimationState Type => type;

    protected PlayerActionStateMachine Machine => machine;
    protected IPlayer Player => machine.Player;
    protected ISyncDataFromClient State => machine.Player.SyncClientData;

    /// <summary>The player wants to go somewhere.</summary>
    protected bool HasInput => State.MovementDirection.LengthSquared() >= MinInput;

    /// <summary>The world is as this action needs it.</summary>
    public virtual bool CheckConditions() => true;

    /// <summary>The server lets the player do it.</summary>
    public virtual bool CheckPossibility() => true;

    /// <summary>What follows what is said by the state that is left.</summary>
    public bool CanEnter() => CheckPossibility() && CheckConditions() && CheckTransitionFromCurrent();

    public abstract void Enter();

    protected bool HasPossibility(EPossibility possibility) => Player.Possibility.HasPossibility(possibility);

    protected void StandUpright() => Player.Transform.Rotation = Rotations.FromEuler(0, Player.Transform.Euler.Y, 0);

    private bool CheckTransitionFromCurrent() =>
        !machine.TryGetCurrentState(out var current) || current.AllowsNext(type);

    private bool AllowsNext(EAnimationState next) => Array.IndexOf(_config.Transitions, next) >= 0;
}

/// <summary>The same, with the animation state that shows it.</summary>
public abstract class ActionStateBase<TState> : ActionStateBase where TState : CharacterState
{
    protected ActionStateBase(PlayerActionStateMachine machine, EAnimationState type) : base(machine, type)
    {
        AnimationState = machine.Player.Animation.StateMap.GetValueOrDefault(type) as TState
            ?? throw new InvalidOperationException($"The body has no {typeof(TState).Name} for {type}");
        AnimationState.InitializeOnLocalPlayer();
    }

    protected TState AnimationState { get; }

    /// <summary>Shows the animation, here and on all other machines.</summary>
    public override void Enter()
    {
        Player.Animation.AnimationStateMachine.ForceSetState(AnimationState);
        State.AnimationState = AnimationState.Type;
    }
}
