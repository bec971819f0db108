using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Plays an animation by its name, to the end or until something else begins.</summary>
public sealed class ScriptedAnimationState(PlayerActionStateMachine machine)
    : ActionStateBase<States.ScriptedAnimationState>(machine, EAnimationState.ScriptedAnimation),
        IPayloadEnterableState<ScriptedAnimationData>, IExitableState
{
    private ScriptedAnimationData _data;

    public void Enter(ScriptedAnimationData data)
    {
        _data = data;
        AnimationState.AnimationEnded += OnAnimationEnded;
        Enter();
        AnimationState.Play(data.Id);
    }

    public void Exit()
    {
        AnimationState.AnimationEnded -= OnAnimationEnded;
        _data = default;
    }

    private void OnAnimationEnded()
    {
        var (_, ended, returnsToMotion) = _data; // the caller may enter another state and so end this one
        ended?.Invoke();
        if (returnsToMotion)
            Machine.TryEnterMotionStates();
    }
}
