using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.VehicleSystem.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>The local player's way into a vehicle and out of it, step by step. On foot it rests in the last one.</summary>
public sealed class VehicleInteractionStateMachine : StateMachine
{
    public VehicleInteractionStateMachine(VehicleInteractionServiceConfig config, VehicleInteractionService service, IPlayer player)
    {
        (Service, Player) = (service, player);
        Add(new OpenDoorState(this));
        Add(new GetInState(this));
        Add(new CloseDoorInsideState(this));
        Add(new GotInState(this));
        Add(new GetOutState(this));
        Add(new CloseDoorState(this));
        Add(new GotOutState(this));
        Add(new FallOutState(this, config.FallOutConfig));
    }

    public VehicleInteractionService Service { get; }
    public IPlayer Player { get; }

    public bool IsOnFoot => ActiveState is null or GotOutState;
    public bool IsSeated => ActiveState is GotInState;

    /// <summary>Comes before the new state does anything.</summary>
    public event Action<IState>? StateChanged;

    /// <summary>Lets go of the vehicle without telling the server, which has already put the player somewhere else.</summary>
    public void Forget()
    {
        (ActiveState as IExitableState)?.Exit();
        ActiveState = null;
    }

    protected override TState ChangeState<TState>()
    {
        var state = base.ChangeState<TState>();
        StateChanged?.Invoke(state);
        return state;
    }

    private void Add(IState state) => States.Add(state.GetType(), state);
}
