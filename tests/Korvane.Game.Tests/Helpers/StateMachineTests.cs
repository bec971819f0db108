/*
 * Checks the order of exits and entries when states change, including a change made while a state
 * is still being entered. The states write into a list on their shared machine, and the test
 * compares that list at the end.
 */
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Tests.Helpers;

public sealed class StateMachineTests
{
    [Fact]
    public void A_state_may_enter_the_next_one_from_within_its_own_entry()
    {
        var machine = new Doors();
        Assert.False(machine.TryGetCurrentStateType(out _));

        machine.Enter<Opening>();
        Assert.True(machine.TryGetCurrentStateType(out var state));
        // The inner change must win: when the outer entry returns, the machine may not set its
        // state back to the one it began with.
        Assert.Equal(typeof(Open), state);
        // Entering the current state again counts as a full change, so it closes before it opens
        // with 7.
        machine.Enter<Open, int>(7);

        Assert.Equal("enter opening, exit opening, open 90, close, open 7", string.Join(", ", machine.Calls));
    }

    private sealed class Doors : StateMachine
    {
        public Doors()
        {
            // States are stored under their own type, the same type that is named when entering
            // them.
            States.Add(typeof(Opening), new Opening(this));
            States.Add(typeof(Open), new Open(this));
        }

        public List<string> Calls { get; } = [];
    }

    private sealed class Opening(Doors doors) : StateBase(doors), IEnterableState, IExitableState
    {
        public void Enter()
        {
            doors.Calls.Add("enter opening");
            // The machine must already regard this state as current here, or its exit wouldn't be
            // called before the next one opens.
            StateMachine.Enter<Open, int>(90);
        }

        public void Exit() => doors.Calls.Add("exit opening");
    }

    private sealed class Open(Doors doors) : StateBase(doors), IPayloadEnterableState<int>, IExitableState
    {
        public void Enter(int angle) => doors.Calls.Add($"open {angle}");
        public void Exit() => doors.Calls.Add("close");
    }
}
