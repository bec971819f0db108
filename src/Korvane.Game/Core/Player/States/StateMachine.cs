namespace Korvane.Game.Core.Player.States;

/// <summary>Keeps a body in exactly one state.</summary>
public sealed class StateMachine
{
    /// <summary>Null until the body has been created.</summary>
    public CharacterState? CurrentState { get; private set; }

    public event Action<CharacterState>? Changed;

    /// <summary>Also leaves and enters again the state that is current.</summary>
    public void ForceSetState(CharacterState state)
    {
        CurrentState?.Exit();
        CurrentState = state;
        state.Enter();
        Changed?.Invoke(state);
    }
}
